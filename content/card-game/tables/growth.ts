import { CardRole, PassiveTarget, PassiveType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute } from '../../../src/core/enums/game.ts';
import { allCards, type Member } from './cast.ts';
import { item } from './ids.ts';

// Growth of cards: attributes and prices of levels, stars and talents. How cards grow: `src/card-game/rules/levels.ts`
// and `talents.ts`.

export const MAX_LEVEL = 60;
/** Most stars of a card. Each awakening adds one. */
export const MAX_AWAKE = 5;

/** Life, attack and defence: the attributes that cards and enemies gain with each level. */
export const MAIN_ATTRIBUTES = [Attribute.HP, Attribute.ATK, Attribute.DEF];
const BASE = [800, 130, 60] as const;

/** Factors of each role on life, attack and defence. */
const ROLE_FACTORS: Readonly<Record<CardRole, readonly [number, number, number]>> = {
  [CardRole.Wall]: [1.3, 0.8, 1.3],
  [CardRole.Striker]: [0.88, 1.2, 0.85],
  [CardRole.Nuisance]: [1, 1, 1],
  [CardRole.Helper]: [1.05, 0.95, 1.05],
};

/** Factors on the attributes: blue, purple, golden, and rarest cards. */
const CLASS_FACTORS = [1, 1.13, 1.3, 1.38] as const;
type Class = 1 | 2 | 3 | 4;
const classes = [1, 2, 3, 4] as const satisfies readonly Class[];
const classOf = ({ rarity, isRare }: Member): Class => (isRare ? 4 : ((rarity - 1) as Class));

/** Attributes grow by 4.5% per level, so lower levels never catch up by themselves. */
export const growthFactor = (level: number): number => 1.045 ** (level - 1);

const roles = [CardRole.Wall, CardRole.Striker, CardRole.Nuisance, CardRole.Helper];
export const curveOf = (member: Member): number => member.role * 10 + classOf(member);
const curves = roles.flatMap((role) =>
  classes.map((rank) => ({
    id: role * 10 + rank,
    base: BASE.map((value, i) => value * ROLE_FACTORS[role][i]! * CLASS_FACTORS[rank - 1]!),
  })),
);

/** Attributes at a level, without any bonuses. */
export const valuesAt = (base: readonly number[], level: number): number[] =>
  base.map((value) => Math.round(value * growthFactor(level)));

/** Numbers in a row: `range(3)` is `[1, 2, 3]`, `range(3, 0)` is `[0, 1, 2]`. */
export const range = (count: number, first = 1): number[] =>
  Array.from({ length: count }, (_, i) => first + i);

/** Hundredths of a yuan that a player must pay for a VIP rank. */
export const vipPrice = (rank: number): number => 500 * rank ** 2;

/** The highest level of a card with this many stars. */
export const levelCap = (awake: number): number => Math.min(MAX_LEVEL, 10 * (awake + 1));

/** Experience for the next level. It grows with the card's rarity. */
const experienceFor = (rarity: number, level: number): number =>
  Math.round((0.6 + 0.1 * rarity) * level ** 1.5) * 10;

const rarities = [Rarity.Plain, Rarity.Blue, Rarity.Purple, Rarity.Gold];

const awakeItem = (awake: number): number =>
  awake < 2 ? item.toothbrush : awake < 4 ? item.alarmClock : item.sunbeam;

/** Awakening items for each star. Golden cards need three times as many, purple ones twice. */
const AWAKE_ITEMS = [4, 8, 8, 16, 8];

/** Pieces of other cards of the same race and rarity that a golden card's last star costs. */
const SAME_KIND_PIECES = 20;
const needsSameKind = (rarity: Rarity, awake: number) => rarity === Rarity.Gold && awake === MAX_AWAKE - 1;

/** Bonus for each star, by role: an attribute and a share. */
const STAR_BONUSES: Readonly<Record<CardRole, readonly (readonly number[])[]>> = {
  [CardRole.Wall]: [
    [Attribute.HPPercent, 0.06],
    [Attribute.BLK, 0.08],
    [Attribute.DEFPercent, 0.1],
    [Attribute.DamageGetReduce, 0.06],
  ],
  [CardRole.Striker]: [
    [Attribute.ATKPercent, 0.05],
    [Attribute.CRT, 0.08],
    [Attribute.HPPercent, 0.06],
    [Attribute.CRD, 0.25],
  ],
  [CardRole.Nuisance]: [
    [Attribute.HIT, 0.08],
    [Attribute.HPPercent, 0.06],
    [Attribute.AVD, 0.06],
    [Attribute.ATKPercent, 0.08],
  ],
  [CardRole.Helper]: [
    [Attribute.CureAdd, 0.08],
    [Attribute.HPPercent, 0.06],
    [Attribute.AVD, 0.06],
    [Attribute.FinalCureAdd, 0.08],
  ],
};

/** Bonus for the last star: an attribute, a share, and a share for each card of the same race in the line-up. */
const LAST_STAR_BONUS = [Attribute.ATKPercent, 0.03, 0.02];

const starPower = (star: number) => 60 * star * star;

type Passives = NonNullable<CardRows['CharacterAwakePassiveConfig']>;

/** A star's bonus after the card's rarity was raised: half as much again. */
const raised = ([attribute = 0, ...shares]: readonly number[]): number[] => [
  attribute,
  ...shares.map((share) => Math.round(1500 * share) / 1000),
];

const starPassives = (card: number, { role }: Member): Passives =>
  range(MAX_AWAKE).map((star) => {
    const bonus = star < MAX_AWAKE ? STAR_BONUSES[role][star - 1]! : LAST_STAR_BONUS;
    return {
      ID: card,
      Level: star,
      PassiveType: star < MAX_AWAKE ? PassiveType.AttChange : PassiveType.RaceAttChange,
      PassiveTarget: PassiveTarget.Self,
      PassiveParams: [...bonus],
      CE: starPower(star),
      RareUpPassiveParams: raised(bonus),
      RareUpCE: 1.5 * starPower(star),
    };
  });

/** Number of talents by rarity: plain, blue, purple, golden. */
export const TALENTS = [0, 2, 2, 4] as const;

/** Talents of each role: name, attribute and share, and target. All cards have the first two, golden cards all four. */
const talents: Readonly<Record<CardRole, readonly (readonly [string, readonly number[], PassiveTarget?])[]>> =
  {
    [CardRole.Wall]: [
      ['皮厚', [Attribute.HPPercent, 0.1]],
      ['站得稳', [Attribute.BLK, 0.1]],
      ['枕头缝进衣服', [Attribute.DamageGetReduce, 0.08]],
      ['大家往后站', [Attribute.DEFPercent, 0.06], PassiveTarget.SelfTeam],
    ],
    [CardRole.Striker]: [
      ['空腹更凶', [Attribute.ATKPercent, 0.08]],
      ['专挑痒处', [Attribute.CRT, 0.1]],
      ['先下手', [Attribute.Rage, 1]],
      ['跟我冲', [Attribute.ATKPercent, 0.04], PassiveTarget.SelfTeam],
    ],
    [CardRole.Nuisance]: [
      ['吵醒专家', [Attribute.HIT, 0.1]],
      ['溜得快', [Attribute.AVD, 0.08]],
      ['先下手', [Attribute.Rage, 1]],
      ['一起起哄', [Attribute.HIT, 0.06], PassiveTarget.SelfTeam],
    ],
    [CardRole.Helper]: [
      ['手艺好', [Attribute.CureAdd, 0.1]],
      ['先尝一口', [Attribute.HPPercent, 0.1]],
      ['先下手', [Attribute.Rage, 1]],
      ['人人有份', [Attribute.HPPercent, 0.05], PassiveTarget.SelfTeam],
    ],
  };

const talentPassives = (card: number, { role, rarity }: Member): CardRows['GiftPassiveConfig'] & object =>
  talents[role].slice(0, TALENTS[rarity - 1]).map(([name, PassiveParams, target], i) => ({
    ID: card,
    GiftType: i + 1,
    Level: 1,
    Icon: role * 10 + i + 1,
    name,
    PassiveType: PassiveType.AttChange,
    PassiveTarget: target ?? PassiveTarget.Self,
    PassiveParams: [...PassiveParams],
    CE: starPower(i + 2),
  }));

export const growthRows: CardRows = {
  CharactorLevelDataConfig: curves.flatMap(({ id, base }) =>
    range(MAX_LEVEL).map((Level) => ({
      ID: id,
      Level,
      PropTypes: MAIN_ATTRIBUTES,
      PropValues: valuesAt(base, Level),
    })),
  ),
  CharactorLevelCostConfig: rarities.flatMap((rarity) =>
    range(MAX_LEVEL - 1).map((Level) => ({ ID: rarity, Level, NeedExp: experienceFor(rarity, Level) })),
  ),
  // Each star gives as much as three levels at the card's highest level
  CharacterAwakeDataConfig: curves.flatMap(({ id, base }) =>
    range(MAX_AWAKE + 1, 0).map((Level) => ({
      ID: id,
      Level,
      PropTypes: MAIN_ATTRIBUTES,
      PropValues: base.map((value) =>
        Math.round(
          value * range(Level, 0).reduce((sum, star) => sum + 0.14 * growthFactor(levelCap(star)), 0),
        ),
      ),
    })),
  ),
  CharacterAwakeCostConfig: rarities.flatMap((rarity) =>
    range(MAX_AWAKE + 1, 0).map((Level) =>
      Level === MAX_AWAKE
        ? { ID: rarity, Level, MaxLevel: MAX_LEVEL }
        : {
            ID: rarity,
            Level,
            MaxLevel: levelCap(Level),
            NeedLevel: levelCap(Level),
            NeedUserLevel: [1, 4, 9, 15, 22][Level]!,
            CostItems: [
              awakeItem(Level),
              item.coin,
              ...(needsSameKind(rarity, Level) ? [item.sameKind] : []),
            ],
            CostItemCnts: [
              (rarity - 1) * AWAKE_ITEMS[Level]!,
              1000 * rarity * (Level + 1) ** 2,
              ...(needsSameKind(rarity, Level) ? [SAME_KIND_PIECES] : []),
            ],
          },
    ),
  ),
  CharacterAwakePassiveConfig: allCards.flatMap(({ id, ...member }) => starPassives(id, member)),
  GiftPassiveConfig: allCards.flatMap(({ id, ...member }) => talentPassives(id, member)),
  GiftCostConfig: [Rarity.Blue, Rarity.Purple, Rarity.Gold].flatMap((Rarity) =>
    (Rarity === 4 ? [0, 1] : [0]).flatMap((Rarity2) =>
      range(TALENTS[Rarity - 1]!).map((GiftType) => ({
        Rarity,
        Rarity2,
        GiftType,
        CostItem: [item.coin, item.sameCard],
        CostNum: [2000 * Rarity * GiftType, (Rarity2 ? 15 : 10) * GiftType],
      })),
    ),
  ),
  // A golden card with all stars rises in three steps. Each row has the price of the next step
  RareUpConfig: range(4, 0).map((Level) => ({
    DataType: 1,
    Level,
    AwakeLevel: MAX_AWAKE,
    CostItem: [item.sunbeam, item.thankYouCard, item.sameCard],
    Costcnt: [10, 20, 20].map((count) => count * (Level + 1)),
    GoldCoin: 100_000 * (Level + 1),
    PropTypes: MAIN_ATTRIBUTES,
    PropValues: BASE.map((value) => value * Math.sign(Level)),
  })),
};
