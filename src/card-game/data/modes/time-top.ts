/*
 * Keeps the player's progress in a mode of tile maps that open one after another, on top of the
 * walking, fighting and box logic in `TileRun`. Three requests fill it: one for the chosen and the
 * passed maps, one for the tile states of a map, and one for the cards' health and anger. Choosing
 * another map drops the tile states, so `SyncMapInfo` has to run afterwards to bring in the
 * server's. The cards' health then decides whether enemy tiles still count as something to do.
 */
import { EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { BIBehaviourEnum } from '../../../net/report/behaviour.ts';
import { ShowType } from '../../../ui/dialog/biz-dialog.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord, resetData } from '../../ground/records.ts';
import { ask, askWithRetry, C2S } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { LastingLife } from '../../rules/tile-replies.ts';
import type { TileRow } from '../../rules/tiles.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { TileMainType as Tile } from '../../tables/enums/modes.ts';
import { TimeTopMapConfig, TimeTopOpenConfig } from '../../tables/modes.ts';
import { type Done, TileRun } from './tile-run.ts';

const TEAM_ID = 1;

/**
 * Maps that are walked one after the other. The cards' health carries over from fight to fight. When they start again,
 * and what tea heals: `server/card-game/modes/time-top.ts`.
 */
export class TimeTop extends TileRun {
  protected readonly requests = 'toptime.TopTime';
  protected readonly tiles = TimeTopMapConfig;
  protected readonly levels = TimeTopOpenConfig;
  protected override readonly skipRound = 2;

  /** By card id. */
  private cards: Record<number, LastingLife> = {};
  /**
   * `StageUnlock` looks for a map's predecessor here. Before the first `SyncSelectMapInfo` the
   * list is empty, so a map that has a predecessor stays locked.
   */
  private passID: number[] = [];

  Begin(): void {
    resetData(this);
  }

  SyncSelectMapInfo(done?: Done): void {
    ask(C2S('toptime.GetTopTimeMapId'), {}, ({ map_id, pass_maps }) => {
      this.chooseMap(map_id);
      this.passID = pass_maps;
      done?.();
    });
  }

  SyncMapInfo(map: number, done?: Done): void {
    ask(C2S('toptime.TopTimeInfo'), this.placeOn(map), (state) => {
      this.applyState(state);
      done?.();
    });
  }

  SyncCardInfo(done?: Done): void {
    ask(C2S('toptime.TopTimeKnights'), {}, ({ knights }) => {
      // The whole dictionary is replaced: a card that the reply leaves out counts as unhurt again.
      this.cards = Object.fromEntries(knights.map((card) => [card.base_id, card]));
      done?.();
    });
  }

  GetPassMap = (): readonly number[] => this.passID;

  StageUnlock(map: number): boolean {
    const row = TimeTopOpenConfig.Get(map);
    // A `LastRound` of 0 means that no map comes before. With 3, map 3 must have been passed
    // before the row's own conditions are even checked.
    if (!row || (row.LastRound && !this.passID.includes(row.LastRound))) return false;
    return APP.Helper.ConditionHelper.IsCompositeConditionEnough(row.OpenCond, row.Param1, row.Param2);
  }

  CharacterBattle(tile: number, done?: Done): void {
    // With no limit of rounds, `showFight` doesn't call `SetMaxRoundCount`.
    this.fight(tile, {}, () => undefined, done);
  }

  /** From this tile on, the player can change his team. */
  AdjustTeam(tile: number, done?: Done): void {
    // Taken before the request, because tile ids repeat between maps: if the player has moved to
    // another map when the reply comes, `finish` changes nothing.
    const map = this.selectMapID;
    askWithRetry(C2S('toptime.TopTimeDeploy'), { ...this.placeOn(map), unique_id: tile }, () => {
      this.finish(map, tile);
      done?.();
    });
  }

  TimeTopBlood(tile: number, state: number, done?: Done): void {
    const body = { ...this.placeOn(this.selectMapID), unique_id: tile, state };
    // This changes neither `cards` nor the tile's state. `done` runs before the listeners are
    // told.
    askWithRetry(C2S('toptime.TopTimeBlood'), body, () => {
      done?.();
      EventManager.TriggerListener(EventType.OnTimeTopHP, state);
    });
  }

  ResetMap(map: number, done?: Done): void {
    this.reset(map, done);
  }

  /** Asks first if the map has unopened boxes. */
  ArriveDestination(tile: number, done?: Done): void {
    const map = this.selectMapID;
    const end = () =>
      this.finishMap(map, tile, () => {
        // Without stored states, `GetTileState` goes back to each tile's `InitState`. The states
        // of a map chosen in the meantime are left alone.
        if (map === this.selectMapID) this.unique_state = {};
        done?.();
      });
    // The large box counts too. A map without boxes ends at once.
    if (this.GetAllReward()) end();
    else APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, word('not_get_all_reward'), end);
  }

  // --- The team

  GetCardStatus(baseId: number): LastingLife & { first: boolean } {
    const known = this.cards[baseId];
    if (known) return { ...known, first: false };
    const anger = APP.DATA.CardBag.Dic.get(baseId)?.baseRage ?? 0;
    return { base_id: baseId, hp_per: 1, anger, first: true };
  }

  private get members(): number[] {
    return (APP.DATA.Team.GetTeamInfo(TeamType.TOPTIME_TEAM, TEAM_ID)?.baseids ?? []).filter(Boolean);
  }

  /** Whether a card of the team has health left. */
  CanChallengeEnemy(): boolean {
    // A card without an entry passes, as `undefined` isn't 0. An empty team gives false.
    return this.members.some((id) => this.cards[id]?.hp_per !== 0);
  }

  /** A fight needs a card with health left. An empty team may start one: the player is then asked to fill it. */
  override hasAction(tile: TileRow): boolean {
    // With cards 11 and 12 both at 0, enemies are skipped; if 12 has no entry yet, they stay open.
    const isAsleep = this.members.length > 0 && !this.CanChallengeEnemy();
    return super.hasAction(tile) && !(isAsleep && tile.TileMainType === Tile.Enemy);
  }

  // Not called in this client

  IsSelectMap = (): boolean => this.selectMapID > 0;

  SendBI = (first: number, second: number): void =>
    APP.Helper.BIHelper.Send(BIBehaviourEnum.TimeTopBattle, first, second);
}

registerRecord('TimeTop', TimeTop);

declare module '../../ground/app.ts' {
  interface CardRecords {
    TimeTop: TimeTop;
  }
}
