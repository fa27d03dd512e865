import { ConditionType as Kind } from '../tables/enums/conditions.ts';
import { ChapterConfig, StageConfig } from '../tables/stages.ts';

// What each kind of condition in a table checks. The level that unlocks a function:
// `content/card-game/tables/functions.ts`.

/** The facts about a player that conditions check. Client and server fill them from their own records. */
export interface Facts {
  /** The player's level in the card game. */
  level: number;
  vip: number;
  militaryRank: number;
  /** Days since the server opened, and since the account was created; the first day is 1. */
  serverDay: number;
  roleDay: number;
  /** The sum of all payments. */
  recharged: number;
  hasAllFirstRecharges: boolean;

  isChapterPassed(chapter: number, difficulty: number): boolean;
  isStageOpen(stage: number, difficulty: number): boolean;
  isStagePassed(stage: number, difficulty: number): boolean;
  stars: number;

  loveLevel(card: number): number;
  /** Whether the player has at least `count` cards of at least this rarity. */
  hasRareCards(rarity: number, count: number): boolean;
  wearsPieces(count: number, rarity: number): boolean;
  hasAwakened(level: number, count: number): boolean;
  hasEverHad(id: number): boolean;

  arenaRank: number;
  towerStars: number;
  towerStage(tower: number): number;
  abyssScore: number;
  isInCamp: boolean;
  campDay: number;
  isFunctionOpen(id: number): boolean;
}

type Test = (facts: Partial<Facts>, first: number, second: number) => boolean | undefined;

const TESTS: Partial<Record<Kind, Test>> = {
  // Checks the player's level: the name comes from an older rule.
  [Kind.OpenServerDay]: ({ level = 0 }, first) => level >= first,
  [Kind.VIPLevel]: ({ vip = 0 }, first) => vip >= first,
  [Kind.MilitaryRank]: ({ militaryRank = 0 }, first) => militaryRank >= first,
  [Kind.OpenTakeDays]: ({ serverDay = 0 }, first) => serverDay > first,
  [Kind.BeforServerDay]: ({ serverDay = Number.POSITIVE_INFINITY }, first) => serverDay < first,
  [Kind.RoleCreatDays]: ({ roleDay = 0 }, first) => roleDay >= first,
  [Kind.Recharge]: ({ recharged = 0 }, first) => recharged >= first,
  [Kind.FirstRecharge]: ({ hasAllFirstRecharges }) => hasAllFirstRecharges === false,

  [Kind.ChapterPass]: (facts, first, second) => facts.isChapterPassed?.(first, second),
  [Kind.StagePass]: (facts, first, second) => facts.isStagePassed?.(first, second),
  [Kind.StageOpen]: (facts, first, second) => {
    const chapter = ChapterConfig.Get(StageConfig.Get(first, second)?.ChapterID ?? 0, second);
    return facts.isStageOpen?.(first, second) && (facts.level ?? 0) >= (chapter?.UnlockLevel ?? 0);
  },
  [Kind.StageStarCount]: ({ stars = 0 }, first) => stars >= first,

  [Kind.LoveLevel]: (facts, first, second) => (facts.loveLevel?.(first) ?? 0) >= second,
  [Kind.LoveStageOpen]: () => true,
  [Kind.LoveStagePass]: () => true,
  [Kind.RarityGirlNum]: (facts, first, second) => facts.hasRareCards?.(first, second),
  [Kind.EquipCountEnough]: (facts, first, second) => facts.wearsPieces?.(first, second),
  [Kind.TeamAwakeLevel]: (facts, first, second) => facts.hasAwakened?.(second, first),
  [Kind.HadThisPet]: (facts, first) => facts.hasEverHad?.(first),

  [Kind.PVPBestRank]: ({ arenaRank = Number.POSITIVE_INFINITY }, first) => arenaRank <= first,
  [Kind.TowerBestRank]: ({ towerStars = 0 }, first) => towerStars >= first,
  [Kind.TowerMaxStage]: (facts, first, second) => (facts.towerStage?.(second) ?? 0) >= first,
  [Kind.AbysmShop]: ({ abyssScore = 0 }, first) => abyssScore >= first,
  [Kind.InCamp]: ({ isInCamp }) => isInCamp,
  [Kind.CampCreatDays]: ({ campDay = 0 }, first) => campDay > first,
  [Kind.ByFunctype]: (facts, first) => facts.isFunctionOpen?.(first),
};

/** Whether a condition is met. A fact that is missing counts as not met: this client has no pets, houses or storms. */
export function isMet(facts: Partial<Facts>, kind: number, first = 0, second = 0): boolean {
  return TESTS[kind as Kind]?.(facts, first, second) ?? false;
}

/** Whether all conditions of a row are met: kinds and parameters are parallel lists. */
export function areMet(
  facts: Partial<Facts>,
  kinds: readonly number[] | undefined,
  first: readonly number[] = [],
  second: readonly number[] = [],
): boolean {
  return kinds?.every((kind, i) => isMet(facts, kind, first[i], second[i])) ?? false;
}
