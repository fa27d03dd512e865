import { SystemConfig, settingOf } from '../../config/legacy/SystemConfig.ts';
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
import { DrawCardType, DrawType, Rarity } from '../tables/enums/cards.ts';
import { ExclusiveConfig, ItemDecomposeConfig } from '../tables/goods.ts';
import { type Amount, sideBySide } from './goods.ts';

// Pools of cards and of cores. The server draws by the same shares that the screens show.

/** What all pools' rows tell, those of the tables and those that the server sets up for a while. */
export interface PoolRow {
  /** What is given with each draw. */
  Item: number;
  ItemNumber: number;
  /** The ticket, and what is taken in its place. */
  CostItemID: number[];
  CostItemNum: number[];
  /** Libraries of what lies in it. */
  CardPool: number[];
  HopeNum: number;
  /** The last draw of a round of so many is of the rank of a library. */
  Guaranteed: number;
  GoalRarity: number;
  /** Pools of one number count together. */
  SpecialPool: number;
  /** Of cores: up to which rarity they may be broken down at once. */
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

/** Whoever has just begun isn't hurried: pools for a while wait some days of the server. */
export const seasonHasBegun = (day: number): boolean => day > settingOf('CalendarActivityOpenDay2');

/** A pool that the server opens for a while. */
export interface SeasonPool extends PoolRow {
  ID: number;
  PoolType: number;
  OpenCondition: number[];
  OpenParam1: number[];
  OpenParam2: number[];
  /** 1 by the server's days, 2 by dates. */
  OpenTimeType: number;
  OpenTime: number | string;
  CloseTime: number | string;
  UpGirlID: number[];
  Displaypro: number;
  PV: string;
  name: string;
}

/** All that the server sets up of draws. */
export interface SeasonDraws {
  OnlyDraw: SeasonPool[];
  OnlyLottery: LibraryRow[];
  Probabili: (ChanceRow & { ID: number })[];
  SkinPo: {
    ID: number;
    PoolType?: number;
    GirlPositon: number[];
    GirlScale: number[];
    LogoPositon: number[];
  }[];
  OnlyWeapon: SeasonPool[];
  ExclusiveWeapon: LibraryRow[];
  Weap: (ChanceRow & { ID: number })[];
}

/** Festivals: so many draws in these pools, and there is something for it. */
export interface DrawFestival {
  ActivityID: number;
  /** 1 in rounds of several tasks, 2 one after the other. */
  ActivityType: 1 | 2;
  OpenCondition: number[];
  OpenParam1: number[];
  OpenParam2: number[];
  TimeType: number;
  OpenTime: number | string;
  EndTime: number | string;
  /** Kinds of pools whose draws count, of cards and of cores. */
  GirlEffect: number[];
  WeaponEffect: number[];
  /** Who invites to it. */
  GirlSkinID: number;
  SpineLocation: number[];
}

export interface DrawTasks {
  ActivityID: number;
  /** So many draws, and what each step brings. */
  DrawTimes: number[];
  RewardItemID: number[];
  RewardItemNumber: number[];
  /** Steps of each round. */
  TimesPerTesk: number[];
  JumpTo: string;
  JumpParm1: number;
  JumpParm2: number;
}

/** As the server sets them up. */
export interface DrawFestivals {
  DrawActivity: DrawFestival[];
  DrawActivityTesk: DrawTasks[];
}

export interface Prize {
  id: number;
  /** Against the others of its kind. */
  weight: number;
  rarity: number;
  /** Of the rarest class. */
  isRare: boolean;
  /** A core that is nobody's own. */
  isGeneral: boolean;
}

export interface Pool {
  row: PoolRow;
  prizes: readonly Prize[];
  kinds: readonly Kind[];
  /** By the numbers of the kinds, for all kinds on one scale. */
  chances: ReadonlyMap<number, number>;
}

/** Prizes that share a chance. */
export interface Kind {
  /** The chance's number, and that of those whom the player has wished for. */
  rate: number;
  wished?: number;
  holds(prize: Prize): boolean;
}

const ofRarity =
  (rarity: Rarity, isGeneral?: boolean) =>
  (prize: Prize): boolean =>
    !prize.isRare && prize.rarity === rarity && (isGeneral ?? prize.isGeneral) === prize.isGeneral;
const isRare = (prize: Prize): boolean => prize.isRare;

/** From the best to the most frequent. */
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

/** A pool by what is drawn, its kind and its number; nothing when there is none. */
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

export function libraryOf(type: DrawType, kind: number, season?: SeasonDraws): LibraryRow[] {
  if (kind !== DrawCardType.ActPool)
    return (type === DrawType.card ? LotteryConfig : ExclusiveWeaponConfig).rows();
  return (type === DrawType.card ? season?.OnlyLottery : season?.ExclusiveWeapon) ?? [];
}

/** Prizes that are drawn with one chance: those of a kind, or the wished ones of it. */
export interface Share {
  chance: number;
  prizes: readonly Prize[];
}

/** Without a wish of a kind, its other prizes have the whole chance; and so have the wishes when there is nothing else. */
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

/** What the screens tell of a kind: its chance in percent, what can come, and which part of it falls to the wishes. */
export interface Odds {
  /** Its place among the pool's kinds, the best being 0. */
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

/** Whom one can wish for, and how many in all and of each class. */
export interface WishRule {
  candidates: readonly Prize[];
  all: number;
  rare: number;
  others: number;
}

export function wishRuleOf(type: DrawType, kind: number, { row, prizes }: Pool): WishRule {
  const {
    HopeNum,
    UpGirlID,
    SuperHopeNum = 0,
  } = row as Partial<SeasonPool> & { HopeNum: number; SuperHopeNum?: number };
  const golden = prizes.filter(({ rarity, isGeneral }) => rarity === Rarity.Gold && !isGeneral);
  if (kind === DrawCardType.ActPool) {
    const candidates = golden.filter(({ id }) => UpGirlID!.includes(id));
    return { candidates, all: HopeNum, rare: HopeNum, others: HopeNum };
  }
  if (type === DrawType.exclusice)
    return { candidates: golden, all: HopeNum + SuperHopeNum, rare: SuperHopeNum, others: HopeNum };
  if (kind !== DrawCardType.ShiningPool)
    return { candidates: golden, all: HopeNum, rare: HopeNum, others: HopeNum };
  const rares = golden.filter((prize) => prize.isRare);
  return { candidates: rares, all: SuperHopeNum, rare: SuperHopeNum, others: 0 };
}

export function fitsWishes({ candidates, all, rare, others }: WishRule, ids: readonly number[]): boolean {
  const chosen = candidates.filter(({ id }) => ids.includes(id));
  const rares = chosen.filter((prize) => prize.isRare).length;
  return (
    chosen.length === ids.length && ids.length <= all && rares <= rare && chosen.length - rares <= others
  );
}

/** What a pool promises only once: at the latest, the draw of that number is at least so rare. */
export interface FirstPromise {
  draws: number;
  rarity: number;
  isRare: boolean;
}

/** In the order in which they come due. Pools that count together have a rule, that of all cards has parameters. */
export function firstPromises({ row }: Pool, type: DrawType, kind: number): FirstPromise[] {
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

export const keeps = ({ rarity, isRare }: FirstPromise, prize: Prize): boolean =>
  prize.rarity >= rarity && (prize.isRare || !isRare);

/** At least of the rank of the pool's goal. */
export function isGoalOf({ row }: Pool, type: DrawType, kind: number, season?: SeasonDraws) {
  const first = libraryOf(type, kind, season).find(({ LibName }) => LibName === row.GoalRarity);
  const goal = first && prizeOf(first);
  return (prize: Prize): boolean =>
    goal !== undefined && prize.rarity >= goal.rarity && (prize.isRare || !goal.isRare);
}

/** Tickets pay for as many draws as they can, the substitute for the rest. */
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

/** What becomes of a core that is nobody's own, when the player wants no more such cores. */
export function resolved(id: number, { Autoresolutonrarity = 0 }: PoolRow): Amount[] | undefined {
  const core = ExclusiveConfig.Get(id);
  const row = ItemDecomposeConfig.Get(id);
  if (!core || core.CharactorID || core.Rare > Autoresolutonrarity || !row) return undefined;
  return sideBySide(row.AcquiredItemID, row.AcquiredItemCount);
}

/** The people whose pool is open on a day of the server by itself. */
export function raceOfDay(day: number, firstDay: number, races: number): number {
  return (day - firstDay + 1) % races || 4;
}
