/*
 * Stores what the server tells about the trip and builds the list of cards to choose from for a
 * fight. Trip, knights and helpers are loaded by separate requests, each filling its own field
 * before its callback. The card list takes two steps: `CreateCardListData` makes it from the
 * player's cards, then `CreateExpeditionCardData` appends the helpers, which needs the helper data
 * loaded. Built helper cards are kept for reuse until `Clear`.
 */
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { askForFight, askWithRetry, C2S, load } from '../../ground/requests.ts';
import type { Fought, RailwayInfo, SupportKnight } from '../../rules/refuge-replies.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { RailwayStructureConfig } from '../../tables/modes.ts';
import { EnemyConfig, FunctionOpenConfig } from '../../tables/stages.ts';
import { Card } from '../cards/card.ts';

/** A card on the trip: one of the player's, or a helper. */
export interface RouteCard {
  card: Card;
  isSupport: 0 | 1;
  /**
   * The number by which the server and `EnemyConfig` know the helper; 0 for the player's own
   * cards.
   */
  support_id: number;
  anger: number;
  Race: number;
  Type: number;
}

/** Race and type of a helper without a row in `CharacterConfig`. */
const STRANGER = { Race: 4, Type: 1 };
/** Anger of a helper at the start of a fight. */
const HELPER_ANGER = 2;

/**
 * The daily trip by train: a fight at each station, with a helper. Stations, helpers and rewards:
 * `server/card-game/refuge/railway.ts`.
 */
export class NewCommonBattleData {
  /**
   * Read once when the record is created. Without a row it is 0, which keeps nobody out.
   */
  readonly challenge_level = FunctionOpenConfig.Get(FunctionType.Expedition)?.OpenParam1 ?? 0;
  /**
   * An empty object before the first load, so each field may be missing.
   */
  BaseData: Partial<RailwayInfo> | null = {};
  KnightsData: { knights: readonly number[] } | null = null;
  SupportData: { Support_knights: SupportKnight[]; support_pos: number } | null = null;
  cardList: RouteCard[] | null = null;
  /**
   * Helpers built so far. A rebuilt `cardList` gets the same objects again instead of new cards.
   */
  private readonly SupportCardList: RouteCard[] = [];

  GetData(done?: (data: Partial<RailwayInfo>) => void): void {
    // Below the required level nothing is sent and `done` doesn't run.
    if (APP.DATA.Player.level < this.challenge_level) return;
    load(C2S('railway.RailwayInfo'), (info) => {
      const area = Object.values(RailwayStructureConfig.Get(info.area_id) ?? {});
      // Keeps the entries whose key is among the values of the area's row. If the row holds 11 and
      // 12, an entry with key 21 is dropped. An area without a row leaves the map empty.
      const stage_enemy_map = info.stage_enemy_map.filter(({ key }) => area.includes(key));
      this.BaseData = { ...info, stage_enemy_map };
      done?.(this.BaseData);
    });
  }

  Begin(): void {
    resetData(this);
    if (APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Expedition, true)) this.GetData();
  }

  /** Whether today's train hasn't reached its last station, or a new one has left. */
  get isWaiting(): boolean {
    const { cur_stage_info, end_time } = this.BaseData ?? {};
    // False while no stage information is loaded. A finished trip waits again once `end_time` has
    // passed, and a missing `end_time` counts as passed.
    return !!cur_stage_info && (!cur_stage_info.is_over || (end_time ?? 0) <= APP.TIME.Now());
  }

  GetKnightsData(done?: (data: NonNullable<NewCommonBattleData['KnightsData']>) => void): void {
    load(C2S('railway.RailwayKnights'), ({ knights }) => {
      this.KnightsData = { knights };
      done?.(this.KnightsData);
    });
  }

  GetSupportData(done?: (data: NonNullable<NewCommonBattleData['SupportData']>) => void): void {
    load(C2S('railway.RailwayGetAllSupport'), ({ knights, support_pos }) => {
      this.SupportData = { Support_knights: knights, support_pos };
      done?.(this.SupportData);
    });
  }

  /** Chooses the helper; 0 for none. */
  TakeAlong(support_id: number, done?: () => void): void {
    askWithRetry(C2S('railway.RailwayOnSupport'), { support_id }, ({ support_pos }) => {
      // Updates the loaded helper data in place. If none is loaded, there is nothing to update and
      // `done` still runs.
      if (this.SupportData) this.SupportData.support_pos = support_pos;
      done?.();
    });
  }

  Fight(stage_id: number, done: (fought: Fought) => void): void {
    // The result goes straight to the caller; `BaseData` stays as it was until `GetData` runs
    // again.
    askForFight(C2S('railway.RailwayStage'), { stage_id }, done);
  }

  /** Whether a stage is on the chosen route and isn't the one to fight now. */
  CheckInRoute4Guild(stage: number): boolean {
    if (!this.BaseData) {
      console.warn('NewCommonBattleData.BaseData为空');
      return false;
    }
    const { sel_sids = [], cur_stage_info: now } = this.BaseData;
    // With stages 11 and 12 chosen and 12 being the current one, 11 gives true and 12 gives false.
    // Once 12 is over, it gives true as well.
    return sel_sids.includes(stage) && !(now?.cur_stage_id === stage && !now.is_over);
  }

  CreateCardListData(): RouteCard[] {
    // Starts a new list, so helpers added to the former one are gone from it.
    this.cardList = APP.DATA.CardBag.Array.map((card) => ({
      ...{
        card,
        isSupport: 0,
        support_id: 0,
        anger: card.baseRage,
        Race: card.cfg.Race,
        Type: card.cfg.Type,
      },
    }));
    return this.cardList;
  }

  CreateExpeditionCardData(): void {
    // Does nothing unless both the card list and the helper data are there. Each run appends the
    // helpers again, so make a new list with `CreateCardListData` first.
    if (!this.cardList || !this.SupportData) return;
    for (const knight of this.SupportData.Support_knights) {
      let known = this.SupportCardList.find(({ support_id }) => support_id === knight.support_id);
      if (!known) {
        // The anger sent by the server replaces the default from `GetSupportDataPre`.
        known = { ...this.GetSupportDataPre(knight.support_id), anger: knight.anger };
        knight.base_id = known.card.id;
        // Race and type come from the character behind the helper, whose id is known only after
        // the card is built.
        const { Race, Type } = CharacterConfig.Get(known.card.id) ?? STRANGER;
        Object.assign(known, { Race, Type });
        this.SupportCardList.push(known);
      }
      this.cardList.push(known);
    }
  }

  /**
   * Helpers are found by `support_id`, own cards by card id, so a helper with the same character
   * isn't mistaken for the player's card. Don't look for helper 0: own cards carry that number.
   */
  GetById(id: number, isSupport = false): RouteCard | undefined {
    return this.cardList?.find((one) =>
      isSupport ? one.support_id === id : !one.isSupport && one.card.id === id,
    );
  }

  GetSupportDataPre(enemy: number): RouteCard {
    // `||` rather than `??`: a level of 0 becomes 1, just like a missing row.
    const card = new Card().InitMagicCubeCardByEnemy(enemy, EnemyConfig.Get(enemy)?.Level || 1);
    return { card, isSupport: 1, support_id: enemy, anger: HELPER_ANGER, ...STRANGER };
  }

  Clear(): void {
    Object.assign(this, { cardList: null, KnightsData: null, SupportData: null });
    // The field is readonly, so the array is emptied in place. `BaseData` isn't touched here.
    this.SupportCardList.length = 0;
  }

  // Not called in this client

  GetStartTime = (): number | undefined => (this.BaseData ? this.BaseData.start_time : APP.TIME.Now());
}

registerRecord('NewCommonBattleData', NewCommonBattleData);

declare module '../../ground/app.ts' {
  interface CardRecords {
    NewCommonBattleData: NewCommonBattleData;
  }
}
