import { APP } from '../../ground/app.ts';
import type { PoolRow, SeasonDraws, SeasonPool } from '../../rules/draws.ts';
import { SpecialRuleConfig } from '../../tables/draws.ts';
import { DrawCardType, DrawType } from '../../tables/enums/cards.ts';
import type { DrawResult, PoolRecord } from '../../wire/draws.ts';
import type { Pair } from '../../wire/records.ts';
import { findDrawPool } from './draw-pool.ts';

const core = DrawType.exclusice;

/** The limited-time pools of cores that are open now, and whether there are any. */
export function GetExclusiveCorePool(): [pools: SeasonPool[], isAnyOpen: boolean] {
  const pools = APP.DATA.CardDraws.seasonPools(core);
  return [pools, pools.length > 0];
}
export const GetActExclusiveCoreData = (id: number): SeasonPool | undefined =>
  GetExclusiveCorePool()[0].find(({ ID }) => ID === id);

/** The cores in limited-time pools, and the chances there. */
export const GetExclusiveWeaponConfig = (): SeasonDraws['ExclusiveWeapon'] | undefined =>
  APP.DATA.CardDraws.GMData?.ExclusiveWeapon;
export const GetWeaponShow = (): SeasonDraws['Weap'] | undefined => APP.DATA.CardDraws.GMData?.Weap;

// Counts that pools with the same `SpecialPool` share

function setCount(counts: Pair[] | undefined, key: number, value: number): void {
  const count = counts?.find((each) => each.key === key);
  if (count) count.value = value;
  else counts?.push({ key, value });
}
export const UpdateExclu_num = ({ SpecialPool }: PoolRow, { curRound }: DrawResult): void =>
  setCount(APP.DATA.CardDraws.info?.exclu_num, SpecialPool, curRound);
export const UpdateExclu_total = ({ SpecialPool }: PoolRow, { total }: DrawResult): void =>
  setCount(APP.DATA.CardDraws.info?.exclu_total, SpecialPool, total);
export const GetCoreCountSpecial = ({ SpecialPool }: PoolRow): number =>
  APP.DATA.CardDraws.countOf(core, SpecialPool).total;

/** The guarantee that the first draws have. */
export const GetGuaranteedCfg = ({ SpecialPool }: PoolRow) => SpecialRuleConfig.Get(1, SpecialPool);

// Wishes

type Wished = Pick<SeasonPool, 'ID' | 'PoolType'>;

/** Gives a pool without wishes its default ones. `records` are those of the common or of the shining pool. */
export function PreInitWish(
  records: PoolRecord[],
  { DefaultGirl = [], SuperDefaultGirl = [] }: { DefaultGirl?: number[]; SuperDefaultGirl?: number[] },
): Pair[] | undefined {
  if (!records.length) {
    const hopegirls = [...DefaultGirl, ...SuperDefaultGirl].map((value, key) => ({ key, value }));
    records.push({ gachaid: 1, drawid: 1, curRound: 0, total: 0, hopegirls });
  }
  return records[0]!.hopegirls;
}
export const GetWishList = ({ ID, PoolType }: Wished): readonly Pair[] =>
  APP.DATA.CardDraws.wishesOf(core, PoolType, ID);
export function UpdateWishList({ ID, PoolType }: Wished, wishes: readonly Pair[]): void {
  for (const record of APP.DATA.CardDraws.info?.excludraw ?? [])
    if (record.drawid === ID && record.gachaid === PoolType) record.hopegirls = [...wishes];
}

/** Whether the common pool has cores that the player hasn't looked at in his wish list. */
export const ShowCoreWishRedot = (): boolean => findDrawPool(core, 1, 1)?.hasNewCandidates ?? false;

/** Drops the counts and wishes of the common and the shining pool until the server sends them again. */
export function ClearCore(): void {
  const { info } = APP.DATA.CardDraws;
  if (info) info.excludraw = info.excludraw.filter(({ gachaid }) => gachaid === DrawCardType.ActPool);
}
