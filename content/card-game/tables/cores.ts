/*
 * Builds all tables about cores from two lists: one core for each card, and general cores that fit
 * everybody. Both are merged into `allCores`, where `card` is 0 for a general core, and each row
 * about a single core is mapped from there. Attributes and prices of levels depend on the rank
 * alone, so they are built from `ranks` instead and shared by all cores of a rank.
 */
import { PassiveTarget, PassiveType, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as Attribute, ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { type CardId, cast } from './cast.ts';
import { MAIN_ATTRIBUTES, range, valuesAt } from './growth.ts';
import { coreOf, item } from './ids.ts';

// Cores, and the prices of their levels. Their highest levels: `src/card-game/rules/cores.ts`.

/** Each card's own core: name, picture from `pictures/items.ts`, description. */
const cores: Readonly<Record<CardId, readonly [string, string, string]>> = {
  91001: ['隔夜法棍', 'baguette-bread', '放得越久越锋利。'],
  91002: ['祖传刀叉', 'fork-and-knife', '传了三代，没人学会煎蛋。'],
  91003: ['皇家大床', 'bed', '出征时由十二人抬着。'],
  91004: ['单片眼镜', 'glasses', '还有一片在草原上。'],
  91005: ['手电筒', 'flashlight', '照自己用的，好让别人知道他在上班。'],
  91006: ['长围巾', 'scarf', '十二米，绕完天就亮了。'],
  91007: ['止嗝茶', 'teacup-without-handle', '喝完嗝更响，但更香。'],
  91008: ['漏电麦克风', 'microphone', '唯一肯陪他唱完的。'],
  91009: ['私人饭碗', 'bowl-with-spoon', '别人碰过的不要。'],
  91010: ['空篮子', 'basket', '秋天会满的。秋天又过了一个。'],
  91011: ['深色墨镜', 'sunglasses', '看不清高度，就不算高。'],
  91012: ['正义扫帚', 'broom', '也能骑，但她不承认。'],
  91013: ['小抄魔杖', 'magic-wand', '咒语刻在把手上，字太小。'],
  91014: ['保温茶壶', 'teapot', '火再大，茶不能凉。'],
  91015: ['指南针', 'compass', '它一直指着南，她一直往北。'],
  91016: ['吸管杯', 'beverage-box', '少冰，不加蒜。'],
  91017: ['安眠蜡烛', 'candle', '点上就睡，睡着就出刀。'],
  91018: ['沙漏', 'hourglass-not-done', '他等它漏完，它等他看完。'],
  91019: ['望远镜', 'telescope', '数到一半有颗星眨了眼，重来。'],
  91020: ['心爱的贝壳', 'spiral-shell', '敲坏过三块石头。'],
  91021: ['工具箱', 'toolbox', '打开是午饭。'],
  91022: ['彩虹毛线', 'yarn', '织了一半的翅膀套。'],
  91023: ['浓咖啡', 'hot-beverage', '第十二杯，潮汐都乱了。'],
  91024: ['备用铃铛', 'bell', '拍掉一个还有一个。'],
  91025: ['大喇叭', 'megaphone', '其实用不着。'],
};

/** General cores, which fit every card: name, picture, rarity, description. */
const generalCores: Readonly<Record<number, readonly [string, string, Rarity, string]>> = {
  65101: ['备用电池', 'battery', Rarity.Blue, '谁都能用，谁都忘了充。'],
  65102: ['半截蜡烛', 'candle', Rarity.Blue, '另外半截在过生日。'],
  65103: ['会叫的水壶', 'teapot', Rarity.Purple, '水开了叫，没开也叫。'],
  65104: ['借来的雨伞', 'umbrella', Rarity.Purple, '从来没有还过，也从来没有下雨。'],
  65105: ['金汤勺', 'spoon', Rarity.Gold, '含着它出生的人都起得很晚。'],
};

/**
 * Base values in the order of `MAIN_ATTRIBUTES`, since the two lists are matched by position. Each
 * rank scales them by 0.6 + 0.2 × rank: rank 5 gives 1.6, thus 384, 64 and 28.8, before `valuesAt`
 * applies the level.
 */
const BASE = [240, 40, 18] as const;
/** Highest level: that of red cores. The parameter `ExclusiveLevelLimit` has the limits of all others, by rarity. */
const MAX_LEVEL = 30;

/** Passives that a core adds from a level on: an attribute and a share. Every other one is listed as special. */
const BONUSES: readonly (readonly [level: number, name: Attribute, share: number])[] = [
  [3, Attribute.HPPercent, 0.05],
  [6, Attribute.ATKPercent, 0.05],
  [10, Attribute.CRT, 0.06],
  [15, Attribute.DamageOutputAdd, 0.08],
  [20, Attribute.DamageGetReduce, 0.08],
  [25, Attribute.FinalDamageAdd, 0.1],
];

/** All cores. A card's own core is at least purple. */
const allCores = [
  ...Object.entries(cores).map(([key, [name, picture, desc]]) => {
    // `Object.entries` yields keys as strings, while `coreOf` and the column `CharactorID` take
    // numbers.
    const card = Number(key);
    // The lookup cannot miss, because `cores` is keyed by `CardId` and so has only ids of the
    // cast. `isRare` is optional there and needs its default, as all entries of `allCores` carry a
    // plain boolean.
    const { rarity, isRare = false } = cast[card]!;
    return { id: coreOf(card), card, name, picture, desc, rarity: Math.max(Rarity.Purple, rarity), isRare };
  }),
  ...Object.entries(generalCores).map(([id, [name, picture, rarity, desc]]) => ({
    id: Number(id),
    card: 0,
    name,
    picture,
    desc,
    rarity,
    isRare: false,
  })),
];
/**
 * The 5 is written as a number because `Rarity` ends at 4. It is the rank of red cores; no core
 * starts with it, but its levels need attributes and prices too.
 */
const ranks = [Rarity.Blue, Rarity.Purple, Rarity.Gold, 5];

/**
 * Attributes cover levels 0 to 30, prices only 0 to 29, because a price belongs to the level being
 * left. At rank 5, leaving level 9 costs 50 screws, 15,000 coins and one `sameCore`; leaving level
 * 10 costs 5 magnets and 16,500 coins, as the count starts again with each ten. `NeedItems` and
 * `NeedCnts` are matched by position, so their conditions for the third entry must stay equal.
 */
export const coreRows: CardRows = {
  ItemConfig: allCores.map(({ id, name, picture, desc, rarity, isRare }, i) => ({
    ID: id,
    MajorType: Major.Exclusive,
    Icon: `item/${picture}`,
    Rare: rarity,
    Rare2: isRare ? 1 : 0,
    ordering: 700 - i,
    name,
    desc,
  })),
  ExclusiveConfig: allCores.map(({ id, card, name, rarity, isRare }, ordering) => ({
    ID: id,
    CharactorID: card,
    Rare: rarity,
    Rarity2: isRare ? 1 : 0,
    LevelQ: rarity + (isRare ? 1 : 0),
    IsRareUp: isRare ? 1 : 0,
    ordering,
    name,
  })),
  ExclusiveDataConfig: ranks.flatMap((ID) =>
    range(MAX_LEVEL + 1, 0).map((Level) => ({
      ID,
      Level,
      PropTypes: MAIN_ATTRIBUTES,
      PropValues: valuesAt(
        BASE.map((value) => value * (0.6 + 0.2 * ID)),
        2 * Level + 1,
      ),
    })),
  ),
  ExclusiveCostConfig: ranks.flatMap((ID) =>
    range(MAX_LEVEL, 0).map((Level) => ({
      ID,
      Level,
      // Every tenth level also costs another core of the same kind
      NeedItems: [
        Level < 10 ? item.screw : item.magnet,
        item.coin,
        ...(Level % 10 === 9 ? [item.sameCore] : []),
      ],
      NeedCnts: [ID * (1 + (Level % 10)), 300 * ID * (Level + 1), ...(Level % 10 === 9 ? [1] : [])],
    })),
  ),
  ExclusivePassiveConfig: allCores.flatMap(({ id }) =>
    BONUSES.map(([Level, attribute, share], i) => ({
      ID: id,
      Level,
      PassiveType: PassiveType.AttChange,
      PassiveTarget: PassiveTarget.Self,
      PassiveParams: [attribute, share],
      CE: 100 * (i + 1) ** 2,
      IsSpecial: i % 2,
    })),
  ),
  ItemDecomposeConfig: allCores.map(({ id, rarity }) => ({
    ID: id,
    AcquiredItemID: [item.screw],
    AcquiredItemCount: [5 * rarity ** 2],
  })),
};
