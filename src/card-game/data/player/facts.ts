/*
 * Collects the player's state in one shared object, which condition checks read instead of the
 * records themselves. Most entries are getters or functions that ask `APP` at the moment of
 * reading, so loading this module needs no records and a later reading sees the newest state.
 */
import { APP } from '../../ground/app.ts';
import type { Facts } from '../../rules/conditions.ts';

/** The player's state as conditions read it. Other records add their part by `addFacts`. */
export const facts: Partial<Facts> = {};

/** Adds facts. A getter runs at each reading: `addFacts({ get stars() { return APP.DATA.Dungeons.totalStar; } })`. */
export function addFacts(more: Partial<Facts>): void {
  // Copies descriptors, not values: `Object.assign` would run each getter once, while the module
  // loads, and freeze its result.
  Object.defineProperties(facts, Object.getOwnPropertyDescriptors(more));
}

addFacts({
  get level() {
    return APP.DATA.Player.level;
  },
  get vip() {
    return APP.DATA.Player.viplevel;
  },
  get militaryRank() {
    return APP.DATA.Player.military_rank;
  },
  get serverDay() {
    return APP.TIME.GetServerOpenDay();
  },
  get roleDay() {
    return APP.TIME.GetRoleCreateDay();
  },
  get recharged() {
    return APP.DATA.CardPayments.GetAllRecharge();
  },
  get hasAllFirstRecharges() {
    return APP.Helper.OperationHelper.HasFirstRechargeAllGet();
  },
  get isInCamp() {
    return APP.DATA.Campsite.GetSelfCampsite() !== null;
  },
  get campDay() {
    return APP.TIME.GetCampsiteCreatDays();
  },
  get abyssScore() {
    return APP.DATA.Abysm.AbysmPlayerData?.player.score ?? 0;
  },
  // A missing rank or 0 becomes infinity, since 0 would otherwise compare as better than first
  // place.
  get arenaRank() {
    return APP.DATA.TeamArena.rank || Number.POSITIVE_INFINITY;
  },
  loveLevel: (card) => APP.DATA.CardBag.Get(card)?.loveLevel ?? 0,
  hasRareCards: (rarity, count) => APP.DATA.CardBag.RarityGirlNum(rarity, count),
  wearsPieces: (count, rarity) => APP.DATA.Team.EquipCountEnough(count, rarity),
  hasAwakened: (level, count) => APP.DATA.Team.AllLineupAwakeLevel(level, count),
  hasEverHad: (id) => APP.DATA.CollectionBag.IsHave(id),
  // Silent, because merely reading a fact must not show a toast. The check reads these facts
  // again, so one function's condition can depend on another function.
  isFunctionOpen: (id) => APP.Helper.ConditionHelper.IsFunctionOpen(id, true),
});
