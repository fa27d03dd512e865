import {
  C2S_FuwenMerge,
  C2S_JewellLocker,
  C2S_JewellMerge,
  C2S_JewellOff,
  C2S_JewellOn,
  C2S_WearSlotFuwen,
  type Plain,
  type S2C_JewellMerge,
} from '../../codec/index.ts';
import { type WashPrice, washPriceOf } from '../../config/gems.ts';
import { Parameter } from '../../config/parameter-ids.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { ItemMajorType } from '../../core/enums/game.ts';
import { GuidePrefs } from '../../core/enums/guide-prefs.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ask, askOnce, isAsking } from '../../net/messages.ts';
import { showAwards } from '../../ui/rewards/show-ui-rewards.ts';
import { GetItemDes } from '../../ui/toolbox/names.ts';
import { GemPlans } from './gem-plans.ts';
import type { Gem } from './gems-bag.ts';
import { mergeableGems, mergeableRunes } from './merging.ts';

type Done = () => void;
type Merged = Pick<Gem, 'id' | 'num'>;

/** Values in the descriptions of gems. */
const AMOUNT = /\[([\d.]+)\]/g;

/** The player's actions with gems and runes: inserting, removing, locking, merging. */
export class Helper_Gem extends GemPlans {
  /** Filters of the lists: the equipment part (1 to 6) for gems, the slot for runes; 0 for all. */
  screen_Index = 0;
  screen_Index_Rune = 0;

  GetGemLockState(gem: number): boolean | null {
    return APP.DATA.GemsBag.Get(gem)?.locked ?? null;
  }

  /** Runes of the present plan. */
  GetInlayRunes(): number[] {
    return [...APP.DATA.PetData.GetRuneSchema().values()];
  }

  /** Inserts a gem into the first empty place. Returns true if there is none, so that the player must choose one. */
  CheckManualSelect(gem: number): boolean {
    const place = this.GetInlayDetailByGemId(gem).indexOf(0);
    if (place < 0) return true;
    this.SendGemOn(gem, place);
    return false;
  }

  get isInlaying(): boolean {
    return isAsking(C2S_JewellOn);
  }

  SendGemOn(gem: number, place: number, callback?: Done): void {
    this.change(C2S_JewellOn, gem, place, () => {
      callback?.();
      APP.GUIDE.SetGuidePlayerPrefs(GuidePrefs.GUIDE_FIRST_INLAYED_GEM, 1);
    });
  }

  /** `part` starts at 1 here. */
  SendGemOff(part: number, place: number, callback?: Done): void {
    const gem = this.GetInlayDetailByPart(part - 1)[place];
    if (gem && !isAsking(C2S_JewellOff)) this.change(C2S_JewellOff, gem, place, callback);
  }

  private change(
    way: typeof C2S_JewellOn | typeof C2S_JewellOff,
    gem: number,
    place: number,
    done?: Done,
  ): void {
    const character = APP.DATA.PetData.GetCharacter();
    if (!character) return;
    ask(way, { idx: character.schPid + 1, id: gem, pos: place + 1 }, (reply) => {
      const isOn = way === C2S_JewellOn;
      this.SetGemInlayData(reply, isOn);
      EventManager.TriggerListener(EventType.OnGemInlayDataChange, reply, isOn);
      done?.();
      playChange();
    });
  }

  /** The server sends the gem's new state separately. */
  SendGemLock(gem: number, isLocked: boolean, callback?: Done): void {
    ask(C2S_JewellLocker, { id: gem, state: Number(isLocked) }, () => callback?.());
  }

  /** Puts a rune into a slot; 0 empties the slot. */
  SendRuneOn(rune: number, slotLv: number, callback?: Done): void {
    const character = APP.DATA.PetData.GetCharacter();
    if (!character) return;
    if (rune > 0) APP.GUIDE.SetGuidePlayerPrefs(GuidePrefs.GUIDE_FIRST_INLAYED_RUNE, 1);
    ask(C2S_WearSlotFuwen, { fuwenId: rune, slotLv, pos: character.slotPos }, () => {
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
      callback?.();
      playChange();
    });
  }

  // --- Merging five into one

  /** The gems and runes that can be merged now, with their numbers. */
  readonly GetComposeGems = mergeableGems;
  readonly GetComposeRunes = mergeableRunes;

  SendGemCompose(gems: readonly Merged[], callback?: Done): void {
    askOnce(C2S_JewellMerge, { items: gems }, show(callback));
  }

  SendRuneCompose(runes: readonly Merged[], callback?: Done): void {
    askOnce(C2S_FuwenMerge, { items: runes }, show(callback));
  }

  /** Whether a gem can be washed (its attributes drawn again), and the price. */
  CanGemWash(gem: number): [canWash: true, price: WashPrice] | [canWash: false, price: null] {
    const tables = ResTablesConfig.Ins;
    const price = washPriceOf(
      tables.getItemQuality(gem),
      tables.getTableParaById(Parameter.GemWashingPrices),
    );
    return price ? [true, price] : [false, null];
  }

  // --- Filters and descriptions of lists

  SaveScreenIndex(index: number, type = ItemMajorType.Gem): void {
    if (type === ItemMajorType.Gem) this.screen_Index = index;
    if (type === ItemMajorType.Rune) this.screen_Index_Rune = index;
  }

  DeleScreenIndex(type = ItemMajorType.Gem): void {
    this.SaveScreenIndex(0, type);
  }

  GetGemDesc(gem: number): string {
    return this.GetGemDescByArr([gem]);
  }

  /** The summed-up description of gems of the same type. */
  GetGemDescByArr(gems: readonly number[]): string {
    const texts = gems.map(GetItemDes);
    const amounts = texts.map((text) => [...text.matchAll(AMOUNT)].map(([, amount]) => Number(amount)));
    const sums = amounts[0]?.map((_, i) => amounts.reduce((sum, all) => sum + (all[i] ?? 0), 0)) ?? [];
    return texts[0]?.replace(AMOUNT, () => String(Number(sums.shift()!.toFixed(2)))) ?? '';
  }
}

const playChange = () => audioManager.playEffect('sound_change');

const show =
  (callback?: Done) =>
  ({ awards }: Plain<S2C_JewellMerge>): void => {
    showAwards(awards);
    callback?.();
  };

declare module '../../core/app.ts' {
  interface Helpers {
    GemHelper: Helper_Gem;
  }
}
