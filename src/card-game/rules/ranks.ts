import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { VipPrivilege } from '../tables/enums/shops.ts';
import { VIPConfig } from '../tables/shops.ts';

// VIP ranks: payments raise them, and they raise the limits of many things (`VIPConfig` in
// `content/card-game/tables/shops.ts`). Ranks are never lost. Each rank's gift: `Board.Ranks` in `event-steps.ts`
// there.

type Rank = InstanceType<typeof VIPConfig>;

/** The rank of a player who has paid this much in all. The rows count in hundredths of a yuan. */
export const vipAt = (yuan: number): number =>
  VIPConfig.rows().findLast(({ RechargeAmount }) => RechargeAmount <= 100 * yuan)?.Level ?? 0;

export const yuanFor = (vip: number): number => (VIPConfig.Get(vip)?.RechargeAmount ?? 0) / 100;

/** The next rank with a higher limit, and by how much it is higher. */
export function nextRank(
  vip: number,
  countAt: (vip: number) => number,
): { level: number; more: number } | null {
  const next = VIPConfig.rows().find(({ Level }) => Level > vip && countAt(Level) > countAt(vip));
  return next ? { level: next.Level, more: countAt(next.Level) - countAt(vip) } : null;
}

/** The privileges that this client knows, and their columns. */
export const counts: Partial<Record<VipPrivilege, (rank: Rank) => number>> = {
  [VipPrivilege.Vip_GJMoney]: ({ LineGoldBonus }) => LineGoldBonus,
  [VipPrivilege.Vip_SDBoss]: ({ SkipLevel }) => SkipLevel,
  [VipPrivilege.Vip_FastFight]: ({ OneRoundCombat }) => OneRoundCombat,
  [VipPrivilege.Vip_TJLBuy]: ({ BuyTimes: [stamina = 0] }) => stamina,
  [VipPrivilege.Vip_SDMazz]: ({ DailyTrainingSweeps }) => DailyTrainingSweeps,
  [VipPrivilege.Vip_PVPTime]: ({ TeamPVPBuyTimes }) => TeamPVPBuyTimes,
  [VipPrivilege.Vip_ShopRefush]: ({ ShopItemRefreshTimes: [, times = 0] }) => times,
  [VipPrivilege.Vip_GameFast]: ({ Speedup }) => Speedup,
  [VipPrivilege.Vip_28]: ({ MainChapterResetTimes }) => MainChapterResetTimes,
  [VipPrivilege.Vip_29]: ({ GirlMemoryTime }) => GirlMemoryTime,
};

export function privilegeOf(vip: number, type: VipPrivilege): number {
  const row = VIPConfig.Get(vip);
  return (row && counts[type]?.(row)) ?? 0;
}

/**
 * Number of team fights that can be bought in a day, until midnight: `TeamPVPBuyTimes` of the rank, and at least
 * `TeamArenaNumber` (`content/card-game/tables/social.ts`).
 */
export const teamFightsFor = (vip: number): number =>
  Math.max(settingOf('TeamArenaNumber'), privilegeOf(vip, VipPrivilege.Vip_PVPTime));

/**
 * The price of the nth team fight that is bought in a day: `TeamBuyTimes` in `content/card-game/tables/social.ts`. From
 * the last step on it stays the same.
 */
export function teamFightPrice(nth: number): number {
  const prices = SystemConfig.Get('TeamBuyTimes') ?? [];
  return prices[nth - 1] ?? prices.at(-1) ?? 0;
}
