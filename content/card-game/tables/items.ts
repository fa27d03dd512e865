/*
 * Builds the item table from two sources: the hand-written texts for currencies, materials, gifts
 * and boxes, and the cast, which gives three items for each card. The ids come from ids.ts, so a
 * text is tied to its id only through the key they share. Both lists are computed once when the
 * module loads and end up in one table. The order of the entries matters, because the ordering
 * column is derived from it.
 */
import { ItemMinorType as Minor, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { cast } from './cast.ts';
import { chipOf, corePieceOf, item } from './ids.ts';

/**
 * The table is optional in CardRows, so NonNullable comes first, and [number] then picks the type
 * of a single row.
 */
type ItemRow = NonNullable<CardRows['ItemConfig']>[number];

/**
 * Short names for the table of texts below. Cards don't use them: they bring their rarity from the
 * cast.
 */
const { Plain, Blue, Purple, Gold } = Rarity;
/** Minor type of currencies and tickets. */
const CURRENCY = 1001;
/** Minor type of materials that improve cards and cores. */
const MATERIAL = 1002;

/**
 * Name, picture, rarity, kind, description. The last one is the item's effect, and replaces "%s" in the description.
 */
type ItemTexts = readonly [string, string, Rarity, number, string, number?];

/** Stamina that a drink restores. A question of the camp's quiz asks for it. */
export const DRINK_STAMINA = 60;

/**
 * The Record type demands exactly one entry for each key of item, so a new id without texts, or
 * texts without an id, fails to compile. Entries are listed in the order that the ordering column
 * follows, not by id: goldenPieces has the id 144 but stands last. An effect needs no "%s": the
 * screw has the effect 10, and its description doesn't show it.
 */
const itemTexts: Readonly<Record<keyof typeof item, ItemTexts>> = {
  coin: ['金币', 'coin', Blue, CURRENCY, '花出去的时候最响。'],
  diamond: ['钻石', 'gem-stone', Purple, CURRENCY, '比起床铃还亮。'],
  stamina: ['体力', 'high-voltage', Blue, CURRENCY, '打一关少一点，睡一觉回一点。'],
  experience: ['经验', 'glowing-star', Blue, CURRENCY, '摔过的跤，换个说法。'],
  payTicket: ['礼包券', 'money-bag', Purple, CURRENCY, '能换礼包。面值很小，字印得很大。'],
  lotteryTicket: ['抽奖券', 'slot-machine', Blue, CURRENCY, '谢谢参与，再来一张。'],
  cloneTicket: ['分身券', 'dna', Purple, CURRENCY, '一个去上班，一个继续睡。'],
  redEquipTicket: ['衣柜券', 'coat', Purple, CURRENCY, '开一次衣柜，翻出什么算什么。'],
  petTicket: ['宠物券', 'feather', Purple, CURRENCY, '凭票逗一次宠物。它们不跟人走，但会给点东西。'],
  battleCard: ['战斗卡', 'joker', Blue, CURRENCY, '打架前先出示。'],
  oil: ['机油', 'oil-drum', Blue, CURRENCY, '工厂的早餐。'],
  spirit: ['精神头', 'fire', Blue, CURRENCY, '早上最缺的东西。'],
  factoryTicket: ['工票', 'label', Blue, CURRENCY, '凭票进厂，下班归还。'],

  drawTicket: ['早餐券', 'ticket', Blue, CURRENCY, '香味一飘，总有人起床。抽卡用。'],
  shineTicket: ['豪华早餐券', 'admission-tickets', Gold, CURRENCY, '有虾饺。抽“豪华早餐”用。'],
  raceTicket: ['同乡会请柬', 'scroll', Purple, CURRENCY, '上面写着：自带板凳。抽“同乡会”用。'],
  coreTicket: ['箱子钥匙', 'key', Blue, CURRENCY, '开锁着的箱子用，里面是核心。'],
  shineCoreTicket: ['老钥匙', 'old-key', Gold, CURRENCY, '开里屋那只箱子用，里面是更好的核心。'],
  stamp: ['印花', 'flower-stamp', Blue, CURRENCY, '每抽一次给一枚，攒够了换豪华早餐券。'],

  arenaCoin: ['奖牌', 'sports-medal', Blue, CURRENCY, '擂台当天赢够场数就发。枕头赢的不算。'],
  campCoin: ['营地币', 'tent', Blue, CURRENCY, '营地小卖部收，拍卖也收。'],
  abyssCoin: ['深渊贝壳', 'spiral-shell', Purple, CURRENCY, '放耳边能听见下面有人打呼。'],
  friendCoin: ['友情点', 'red-heart', Blue, CURRENCY, '一起泡过温泉，就是朋友。'],
  cookie: ['夜宵饼干', 'cookie', Blue, CURRENCY, '夜宵摊只收这个。掉渣的也收。'],
  clover: ['四叶草', 'four-leaf-clover', Blue, CURRENCY, '打赢一关长一棵。换东西用，别真吃。'],

  sameCard: ['同名碎片', 'puzzle-piece', Purple, 0, '要几片它自己的碎片。'],
  sameKind: ['同族同色碎片', 'joker', Purple, 0, '同族、同颜色的卡牌，谁的碎片都行。'],
  sameCore: ['同类核心', 'crystal-ball', Purple, 0, '要一枚一样的核心。'],

  bread: ['白面包', 'bread', Plain, MATERIAL, '顶饱，不顶嘴。卡牌经验+%s。', 50],
  pancakes: ['松饼', 'pancakes', Blue, MATERIAL, '上面那块黄油谁也别动。卡牌经验+%s。', 200],
  friedEgg: ['煎蛋', 'cooking', Purple, MATERIAL, '大厨难得没煎糊的一只。卡牌经验+%s。', 1000],
  honey: ['整罐蜂蜜', 'honey-pot', Gold, MATERIAL, '勺子已经不见了。卡牌经验+%s。', 5000],

  toothbrush: ['旧牙刷', 'toothbrush', Blue, MATERIAL, '刷过的人都醒了。觉醒用。'],
  alarmClock: ['响过的闹钟', 'alarm-clock', Purple, MATERIAL, '被拍过三次，依然准时。觉醒用。'],
  sunbeam: ['第一缕阳光', 'sun', Gold, MATERIAL, '从窗帘缝里挤进来的。觉醒用。'],
  thankYouCard: ['感谢信', 'love-letter', Purple, MATERIAL, '“谢谢你叫我起床。”没有署名。羁绊用。'],
  screw: ['小螺丝', 'nut-and-bolt', Blue, MATERIAL, '拧完总会多出来一颗。核心升级、装备精炼都用它。', 10],
  magnet: ['磁铁', 'magnet', Purple, MATERIAL, '把散落的螺丝都叫回来。核心升级、装备精炼都用它。', 50],

  tulip: ['郁金香', 'tulip', Blue, Minor.Girl_Gift, '早市上还带着露水。'],
  teddyBear: ['旧玩具熊', 'teddy-bear', Purple, Minor.Girl_Gift, '哄人入睡十二年，从没失手。'],
  lollipop: ['棒棒糖', 'lollipop', Blue, Minor.Girl_Gift, '早饭之前不许吃。'],

  staminaDrink: [
    '一杯热豆浆',
    'glass-of-milk',
    Blue,
    Minor.StaminaRecover,
    '喝下去，体力+%s。',
    DRINK_STAMINA,
  ],
  coinBag: ['存钱罐', 'money-bag', Blue, Minor.Box_Random, '摇一摇就知道不多。', 901],
  breakfastBox: ['早餐盒', 'package', Purple, Minor.Box_Random, '打开之前，什么馅都有可能。', 902],
  spareCore: ['备用核心', 'battery', Purple, MATERIAL, '紫色核心升级缺同类时，用它顶上。'],
  goldenCore: ['金色备用核心', 'crystal-ball', Gold, MATERIAL, '金色核心升级缺同类时，用它顶上。'],
  anyArmsPiece: ['通用零件', 'toolbox', Gold, Minor.Piece_ResArm, '哪儿都装得上，哪儿都不太合适。'],
  frosting: ['糖霜', 'sparkles', Blue, Minor.Gem_Exp, '撒一点，宝石就长一点。', 100],
  goldenPieces: ['拼图盒', 'puzzle-piece', Gold, Minor.GIRL_Choose, '自己挑一位金卡，拿它的碎片。', 903],
};

/** Boxes to open: the bag marks them with a red point. */
const BOXES: readonly number[] = [Minor.Box_Random, Minor.GIRL_Choose];

/**
 * The effect defaults to 0 and fills the first "%s" only, so bread ends with "+50" and a text
 * without the mark stays as it is. The ordering falls from 1000 by one for each entry: coin gets
 * 1000, diamond 999. That keeps these items above the cards, which start at 500. Object.entries
 * widens the keys to string, hence the cast when looking up the id.
 */
const plainItems = Object.entries(itemTexts).map(
  ([key, [name, picture, Rare, MinorType, desc, effect = 0]], ordering): ItemRow => ({
    ID: item[key as keyof typeof item],
    MajorType: Major.Item,
    MinorType,
    Icon: `item/${picture}`,
    Rare,
    ItemEffect: effect,
    Decompose: MinorType === Minor.Girl_Gift ? 1 : 0,
    RedPoint: Number(BOXES.includes(MinorType)),
    ordering: 1000 - ordering,
    name,
    desc: desc.replace('%s', String(effect)),
  }),
);

/** Cards, their pieces and the pieces of their cores are items, too. */
const cardItems = Object.entries(cast).flatMap(
  ([key, { name, figure, rarity, isRare, intro }], i): ItemRow[] => {
    // The cast is keyed by card id, but object keys arrive as strings. Without the conversion,
    // chipOf would join text instead of adding.
    const card = Number(key);
    // The three items of a card share one ordering value. Integer-like keys are listed in
    // ascending order, so i follows the card ids, not the order in which the cast was written.
    const shared = { Icon: `face/${figure}`, Rare: rarity, Rare2: isRare ? 1 : 0, ordering: 500 - i };
    // Card 91003 gives the items 91003, 92003 for its pieces and 66003 for the pieces of its core.
    // The effect of the first two is the card, that of the last is the core, 65003, which has to
    // agree with coreOf. The spread stands first so that the later Icon replaces the face.
    return [
      { ...shared, ID: card, MajorType: Major.Card, ItemEffect: card, name, desc: intro },
      {
        ...shared,
        Icon: `piece/${figure}`,
        ID: chipOf(card),
        MajorType: Major.Item,
        MinorType: Minor.Piece_Card,
        ItemEffect: card,
        name: `${name}碎片`,
        desc: `拼起来是${name}，多的能喂给天赋。`,
      },
      {
        ...shared,
        Icon: `part/${figure}`,
        ID: corePieceOf(card),
        MajorType: Major.Item,
        MinorType: Minor.Piece_Exclusive,
        ItemEffect: card - 26000,
        name: `${name}的零件`,
        desc: '凑够了能拼一枚核心，通常还剩两颗螺丝。',
      },
    ];
  },
);

/**
 * Pieces and cores are numbered by offsets from the card id, so a new plain item needs an id
 * outside those ranges.
 */
export const itemRows: CardRows = { ItemConfig: [...plainItems, ...cardItems] };
