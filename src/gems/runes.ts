import { C2S_LockFuwen } from '../codec/index.ts';
import {
  APP,
  ask,
  GemPartIconPath,
  GetAttrName,
  ResTablesConfig,
  resourceManager,
  type Sprite,
  textOf,
  toast,
} from '../ui/index.ts';
import { SynthesisType } from './biz-synthesis.ts';

/** Text ids of a rune's button. */
export const TAKE_OFF = 10072;
export const PUT_ON = 10819;

const NOTHING_TO_MERGE = 10854;
const SLOT = 10889;
const SLOT_CLOSED = 10855;

/** A rune's effect in battle as text; empty for other items. */
export function runeEffect(runeId: number): string {
  const [effect] = ResTablesConfig.Ins.getTableByName('TableRune')[runeId]?.attr ?? [];
  return effect ? GetAttrName(effect[0], effect[1], 1) : '';
}

/** "3号位" */
export const slotName = (slot: number): string => textOf(SLOT, slot);

export function mergeRunes(): void {
  const runes = APP.Helper.GemHelper.GetComposeRunes();
  if (runes.length) APP.BIZ.Additive('BIZSynthesis', runes, null, SynthesisType.Rune);
  else toast(NOTHING_TO_MERGE, 1);
}

export function putSlotIcon(slot: number, sprite: Sprite): void {
  resourceManager.putSprite$(`${GemPartIconPath}lv${slot}`, sprite);
}

export function lockRune(id: number, isLocked: boolean): void {
  ask(C2S_LockFuwen, { id, state: Number(isLocked) });
}

/** Whether a rune slot is unlocked. Shows a toast if it isn't. */
export function isSlotOpen(slot: number): boolean {
  const isOpen = slot <= (APP.DATA.PetData.GetCharacter()?.unlockedMaxSlot ?? 0);
  if (!isOpen) toast(SLOT_CLOSED, 1);
  return isOpen;
}
