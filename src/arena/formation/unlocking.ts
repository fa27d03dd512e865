import {
  APP,
  canPay,
  ItemIDEnum,
  ResTablesConfig,
  type RowOf,
  textOf,
  tinted,
  toast,
  tonesFor,
} from '../../ui/index.ts';

export type FormationRow = RowOf<'TableArenaFormation'>;

/** Values of `unlockType`: a main stage passed, a number of arena challenges, or a price in diamonds. */
export const BY_STAGE = 1;
const BY_CHALLENGES = 2;
export const BY_DIAMONDS = 3;

/** "have/need" as rich text for a light background, coloured by whether it is enough. */
function owned(have: number, need: number): string {
  const { enough, lacking } = tonesFor(0);
  return `${tinted(have, have >= need ? enough : lacking)}/${need}`;
}

/** The condition that unlocks a slot or a monster, as text. Conditions and prices: `content/tables/social/arena.ts`. */
export function conditionOf({ unlockType, param }: FormationRow): string {
  if (unlockType === BY_STAGE) {
    return textOf(10859, ResTablesConfig.Ins.getTableByName('battleInfoTable')[param]?.levId ?? 1); // 通关主线第{0}章节
  }
  if (unlockType === BY_CHALLENGES) return textOf(10860, owned(APP.DATA.Arena.Info?.num ?? 0, param)); // 挑战竞技场{0}次
  return textOf(10861, diamonds(param)); // 花费{0}钻石
}

export const diamonds = (price: number): string =>
  owned(APP.DATA.ItemBag.GetCount(ItemIDEnum.DIAMOND), price);

/** Pays to unlock a slot or a monster. */
export function pay({ id }: FormationRow, price: number, done?: () => void): void {
  if (!canPay(ItemIDEnum.DIAMOND, price)) return;
  APP.DATA.Arena.UnlockIllust(id, () => {
    done?.();
    toast(10873, 1); // 解锁成功
  });
}

const CONFIRM_OR_CANCEL = 0;
const LARGE = 1;

/** Opens the large confirmation box. */
export function confirm(title: number | null, message: string, onConfirm: () => void): void {
  APP.DIALOG.ShowMsg(CONFIRM_OR_CANCEL, message, onConfirm, null, null, null, null, LARGE);
  if (title) APP.DIALOG.SetTitle(textOf(title));
}
