import { SystemConfig, settingOf } from '../../config/legacy/system-config.ts';
import { CharacterConfig } from '../tables/cards.ts';
import {
  ExclusiveWeaponConfig,
  LotteryConfig,
  LuckDrawConfig,
  OnlyWeaponConfig,
  ProbabilityShow,
  SpecialRuleConfig,
  WeaponShow,
} from '../tables/draws.ts';
import { DrawCardType, DrawType, RACES, Rarity } from '../tables/enums/cards.ts';
import { ExclusiveConfig, ItemDecomposeConfig } from '../tables/goods.ts';
import { type Amount, amountsOf } from './goods.ts';

// Draws of cards and cores: prices, chances, wishes and guarantees. The server draws with the chances that the screens
// show. Prices are `CostItemID` and `CostItemNum` in `content/card-game/tables/draws.ts`, those of the month's pools in
// `server/card-game/draws/season.ts`. Draws have no daily limit, and none is free. A card that the player already has
// becomes pieces (`receiveCard` in `server/card-game/goods.ts`).
//
// Guarantees: in the pool of all cards, a player's tenth draw guarantees a purple card and the twentieth a golden one
// (`firstGuarantees`, parameter `FirstDraws`). In every pool, a prize of its best rank comes at the latest with the
// draw of the number `Guaranteed` after the last such prize (`isGoalOf`). Only such a prize starts the count again, not
// a new day or month.
//
// Wishes: the wished prizes of a rank share a fixed part of the rank's chance, and the others share the rest (`chances`
// and `coreChances` in `content/card-game/tables/draws.ts`). `tools/content/check-wishes.ts` checks that this part is
// large enough. If all prizes of a rank are wished, or it has only one, wishes change nothing. Changing them is free.

/** The columns that all pools have: those of the tables and those that the server opens for a while. */
export interface PoolRow {
  /** The item that each draw gives in addition. */
  Item: number;
  ItemNumber: number;
  /** Two prices: the ticket, and the item that pays when tickets are missing. */
  CostItemID: number[];
  CostItemNum: number[];
  /** The libraries (`LibName`) whose prizes are in the pool. */
  CardPool: number[];
  /** How many prizes the player can wish for: of the rarest class, and of the others. */
  SuperHopeNum?: number;
  HopeNum: number;
  /** At the latest this draw after the last prize of `GoalRarity` gives another one. */
  Guaranteed: number;
  GoalRarity: number;
  /** Pools with the same number share their draw counts. */
  SpecialPool: number;
  /** For cores: up to this rarity they can be broken down automatically. */
  Autoresolutonrarity?: number;
}

interface LibraryRow {
  LibName: number;
  ItemID: number;
  Weight: number;
}

interface ChanceRow {
  Rare: number;
  Probability: number;
}

/**
 * Season pools open some days after the server (`CalendarActivityOpenDay2` in
 * `content/card-game/tables/parameters.ts`), so that new players aren't overwhelmed.
 */
export const areSeasonPoolsOpen = (day: number): boolean => day > settingOf('CalendarActivityOpenDay2');

/** A pool that the server opens for a limited time. */
export interface SeasonPool extends PoolRow {
  ID: number;
  PoolType: number;
  OpenCondition: number[];
  OpenParam1: number[];
  OpenParam2: number[];
  /** 1: times are days since the server opened; 2: dates. */
  OpenTimeType: number;
  OpenTime: number | string;
  CloseTime: number | string;
  UpGirlID: number[];
  Displaypro: number;
  PV: string;
  name: string;
}

/** All season pools with their libraries and chances, as the server sends them. */
export interface SeasonDraws {
  OnlyDraw: SeasonPool[];
  OnlyLottery: readonly LibraryRow[];
  Probabili: (ChanceRow & { ID: number })[];
  SkinPo: {
    ID: number;
    PoolType?: number;
    GirlPositon: number[];
    GirlScale: number[];
    LogoPositon: number[];
  }[];
  OnlyWeapon: SeasonPool[];
  ExclusiveWeapon: readonly LibraryRow[];
  Weap: (ChanceRow & { ID: number })[];
}

/** A festival rewards a number of draws from some pools. */
export interface DrawFestival {
  ActivityID: number;
  /** 1: rounds of several tasks; 2: one task after the other. */
  ActivityType: 1 | 2;
  OpenCondition: number[];
  OpenParam1: number[];
  OpenParam2: number[];
  TimeType: number;
  OpenTime: number | string;
  EndTime: number | string;
  /** The kinds of card pools and of core pools whose draws count. */
  GirlEffect: number[];
  WeaponEffect: number[];
  /** The character on the festival's page. */
  GirlSkinID: number;
  SpineLocation: number[];
}

export interface DrawTasks {
  ActivityID: number;
  /** The number of draws that each step needs, and its reward. */
  DrawTimes: number[];
  RewardItemID: number[];
  RewardItemNumber: number[];
  /** The number of steps in each round. */
  TimesPerTesk: number[];
  JumpTo: string;
  JumpParm1: number;
  JumpParm2: number;
}

export interface DrawFestivals {
  DrawActivity: DrawFestival[];
  DrawActivityTesk: DrawTasks[];
}

export interface Prize {
  id: number;
  /** Its share among the prizes of the same kind. */
  weight: number;
  rarity: number;
  /** It belongs to the rarest class. */
  isRare: boolean;
  /** A core that fits every card. */
  isGeneral: boolean;
}

export interface Pool {
  row: PoolRow;
  prizes: readonly Prize[];
  kinds: readonly Kind[];
  /** By the numbers of the kinds' `rate` and `wished`. */
  chances: ReadonlyMap<number, number>;
}

/** Prizes that are drawn with a common chance. */
export interface Kind {
  /** The key of the chance in `Pool.chances`; `wished` is the key for prizes on the player's wish list. */
  rate: number;
  wished?: number;
  holds(prize: Prize): boolean;
}

const ofRarity =
  (rarity: Rarity, isGeneral?: boolean) =>
  (prize: Prize): boolean =>
    !prize.isRare && prize.rarity === rarity && (isGeneral ?? prize.isGeneral) === prize.isGeneral;
const isRare = (prize: Prize): boolean => prize.isRare;

/** From the best down. */
const KINDS: Readonly<Record<DrawType, readonly Kind[]>> = {
  [DrawType.card]: [
    { wished: 1, rate: 2, holds: isRare },
    { wished: 3, rate: 4, holds: ofRarity(Rarity.Gold) },
    { rate: 5, holds: ofRarity(Rarity.Purple) },
    { rate: 6, holds: ofRarity(Rarity.Blue) },
    { rate: 7, holds: ofRarity(Rarity.Plain) },
  ],
  [DrawType.exclusice]: [
    { wished: 1, rate: 2, holds: isRare },
    { wished: 3, rate: 4, holds: ofRarity(Rarity.Gold, false) },
    { rate: 5, holds: ofRarity(Rarity.Gold, true) },
    { rate: 6, holds: ofRarity(Rarity.Purple, false) },
    { rate: 7, holds: ofRarity(Rarity.Purple, true) },
    { rate: 8, holds: ofRarity(Rarity.Blue, true) },
  ],
};

export function prizeOf({ ItemID, Weight }: LibraryRow): Prize {
  const core = ExclusiveConfig.Get(ItemID);
  const { rarity, rare } = core
    ? { rarity: core.Rare, rare: core.Rarity2 }
    : { rarity: CharacterConfig.Get(ItemID)?.Rarity ?? 0, rare: CharacterConfig.Get(ItemID)?.Rarity2 ?? 0 };
  return {
    id: ItemID,
    weight: Weight,
    rarity,
    isRare: rare === 1,
    isGeneral: Boolean(core && !core.CharactorID),
  };
}

/** Finds a pool by what is drawn, the pool's kind and its id. */
export function poolOf(type: DrawType, kind: number, id: number, season?: SeasonDraws): Pool | undefined {
  const isOfCards = type === DrawType.card;
  const isOfSeason = kind === DrawCardType.ActPool;
  const ofPool = ({ ID }: { ID: number }) => ID === id;
  const row: PoolRow | null | undefined = isOfSeason
    ? (isOfCards ? season?.OnlyDraw : season?.OnlyWeapon)?.find(ofPool)
    : (isOfCards ? LuckDrawConfig : OnlyWeaponConfig).Get(kind, id);
  if (!row) return undefined;
  const chances: ChanceRow[] = isOfSeason
    ? (isOfCards ? season!.Probabili : season!.Weap).filter(ofPool)
    : Object.values((isOfCards ? ProbabilityShow : WeaponShow).data?.[kind] ?? {});
  return {
    row,
    prizes: libraryOf(type, kind, season)
      .filter(({ LibName }) => row.CardPool.includes(LibName))
      .map(prizeOf),
    kinds: KINDS[type],
    chances: new Map(chances.map(({ Rare, Probability }) => [Rare, Probability])),
  };
}

export function libraryOf(type: DrawType, kind: number, season?: SeasonDraws): readonly LibraryRow[] {
  if (kind !== DrawCardType.ActPool)
    return (type === DrawType.card ? LotteryConfig : ExclusiveWeaponConfig).rows();
  return (type === DrawType.card ? season?.OnlyLottery : season?.ExclusiveWeapon) ?? [];
}

/** Prizes with a common chance: those of a kind, or those of them that the player has wished for. */
export interface Share {
  chance: number;
  prizes: readonly Prize[];
}

/**
 * The chances of a pool. A kind without wishes gives its whole chance to its other prizes, and one with nothing but
 * wishes to those.
 */
export function sharesOf({ kinds, prizes, chances }: Pool, wishes: readonly number[]): Share[] {
  const chanceOf = (rate = 0) => chances.get(rate) ?? 0;
  return kinds.flatMap(({ wished, rate, holds }) => {
    const all = prizes.filter(holds);
    const wanted = wished ? all.filter(({ id }) => wishes.includes(id)) : [];
    const others = all.filter((prize) => !wanted.includes(prize));
    if (wanted.length && others.length)
      return [
        { chance: chanceOf(wished), prizes: wanted },
        { chance: chanceOf(rate), prizes: others },
      ];
    return all.length ? [{ chance: chanceOf(wished) + chanceOf(rate), prizes: all }] : [];
  });
}

/** The chance of a kind as the screens show it. */
export interface Odds {
  /** Index in the pool's kinds; 0 is the best. */
  kind: number;
  percent: number;
  prizes: readonly Prize[];
  wishes: readonly Prize[];
  wishPercent: number;
}

export function oddsOf(pool: Pool, wishes: readonly number[]): Odds[] {
  const shares = sharesOf(pool, wishes);
  const all = shares.reduce((sum, { chance }) => sum + chance, 0);
  return pool.kinds.flatMap(({ holds }, kind) => {
    const own = shares.filter(({ prizes }) => holds(prizes[0]!));
    const chance = own.reduce((sum, share) => sum + share.chance, 0);
    if (!chance) return [];
    const prizes = own.flatMap((share) => share.prizes);
    const wished = own.find((share) => share.prizes.every(({ id }) => wishes.includes(id)));
    return {
      kind,
      percent: (100 * chance) / all,
      prizes,
      wishes: wished?.prizes ?? [],
      wishPercent: (100 * (wished?.chance ?? 0)) / chance,
    };
  });
}

/** Whether wishes change the chances. Without effect if no rank of prizes has both wished ones and others. */
export function doWishesCount({ kinds, prizes }: Pool, wishes: readonly number[]): boolean {
  const isWished = ({ id }: Prize) => wishes.includes(id);
  return kinds.some(({ wished, holds }) => {
    const all = wished ? prizes.filter(holds) : [];
    return all.some(isWished) && !all.every(isWished);
  });
}

/**
 * The prizes that a player can wish for, and how many of them: in all, of the rarest class, and of the others. The
 * numbers are `HopeNum` (others) and `SuperHopeNum` (rarest) in `content/card-game/tables/draws.ts`.
 */
export interface WishRule {
  candidates: readonly Prize[];
  all: number;
  rare: number;
  others: number;
}

export function wishRuleOf(type: DrawType, kind: number, { row, prizes }: Pool): WishRule {
  const { HopeNum, UpGirlID, SuperHopeNum = 0 } = row as Partial<SeasonPool> & PoolRow;
  const golden = prizes.filter(({ rarity, isGeneral }) => rarity === Rarity.Gold && !isGeneral);
  if (kind === DrawCardType.ActPool) {
    const candidates = golden.filter(({ id }) => UpGirlID!.includes(id));
    return { candidates, all: HopeNum, rare: HopeNum, others: HopeNum };
  }
  // The pool of all cards follows the wish lists of all peoples
  const lists = type === DrawType.card && kind === DrawCardType.Normal ? RACES.length : 1;
  const others = HopeNum * lists;
  const candidates = golden.filter(({ isRare }) => (isRare ? SuperHopeNum : others) > 0);
  return { candidates, all: SuperHopeNum + others, rare: SuperHopeNum, others };
}

export function fitsWishes({ candidates, all, rare, others }: WishRule, ids: readonly number[]): boolean {
  const chosen = candidates.filter(({ id }) => ids.includes(id));
  const rares = chosen.filter((prize) => prize.isRare).length;
  return (
    chosen.length === ids.length && ids.length <= all && rares <= rare && chosen.length - rares <= others
  );
}

/** A guarantee that a pool gives once: by this draw at the latest, a prize has at least this rank. */
export interface FirstGuarantee {
  draws: number;
  rarity: number;
  isRare: boolean;
}

/**
 * Guarantees for a player's first draws, the earliest first. Pools that share their counts have a row in
 * `SpecialRuleConfig`; the pool of all cards takes the parameter `FirstDraws`: purple by the tenth draw, golden by
 * the twentieth.
 */
export function firstGuarantees({ row }: Pool, type: DrawType, kind: number): FirstGuarantee[] {
  const rule = row.SpecialPool ? SpecialRuleConfig.Get(1, row.SpecialPool) : undefined;
  if (rule?.GuaranteedTips)
    return [{ draws: rule.GuaranteedTips, rarity: Rarity.Gold, isRare: rule.GuaranteedRarityTips === 1 }];
  if (type !== DrawType.card || kind !== DrawCardType.Normal) return [];
  const [purple, golden] = SystemConfig.Get('FirstDraws') ?? [];
  return [
    ...(purple ? [{ draws: purple, rarity: Rarity.Purple, isRare: false }] : []),
    ...(golden ? [{ draws: golden, rarity: Rarity.Gold, isRare: false }] : []),
  ];
}

export const fulfils = ({ rarity, isRare }: FirstGuarantee, prize: Prize): boolean =>
  prize.rarity >= rarity && (prize.isRare || !isRare);

/** Tests whether a prize has at least the rank that the pool guarantees every `Guaranteed` draws. */
export function isGoalOf({ row }: Pool, type: DrawType, kind: number, season?: SeasonDraws) {
  const first = libraryOf(type, kind, season).find(({ LibName }) => LibName === row.GoalRarity);
  const goal = first && prizeOf(first);
  return (prize: Prize): boolean =>
    goal !== undefined && prize.rarity >= goal.rarity && (prize.isRare || !goal.isRare);
}

/**
 * Numbers of the best tickets that stamps buy at a time, without a limit. Price: `1RainbowTicketCost10Stamps` in
 * `content/card-game/tables/parameters.ts`.
 */
export const STAMP_OFFERS = [1, 10, 50];

/** The price of `count` draws. The substitute pays for those that the player's tickets don't cover. */
export function priceOf({ CostItemID, CostItemNum }: PoolRow, count: number, tickets: number) {
  const [ticket = 0, other = 0] = CostItemID;
  const [each = 1, otherEach = 0] = CostItemNum;
  const paid = Math.min(count, Math.floor(tickets / each));
  const missing = count - paid;
  return {
    missing,
    tickets: [ticket, each * paid] as const,
    substitute: other && missing ? ([other, otherEach * missing] as const) : null,
  };
}

/**
 * The goods for a general core that is broken down automatically (`ItemDecomposeConfig` in
 * `content/card-game/tables/cores.ts`); undefined if it stays.
 */
export function decomposedCore(id: number, { Autoresolutonrarity = 0 }: PoolRow): Amount[] | undefined {
  const core = ExclusiveConfig.Get(id);
  const row = ItemDecomposeConfig.Get(id);
  if (!core || core.CharactorID || core.Rare > Autoresolutonrarity || !row) return undefined;
  return amountsOf(row.AcquiredItemID, row.AcquiredItemCount);
}

/**
 * The people whose pool is open on a day of the server by itself. The player can open others until midnight:
 * `server/card-game/draws/races.ts`.
 */
export function raceOfDay(day: number, firstDay: number, races: number): number {
  return (day - firstDay + 1) % races || 4;
}
