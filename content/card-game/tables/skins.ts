/*
 * Builds the rows for skins, chat emojis and portrait frames from three short lists. Each entry
 * yields a row in its own table and another in `ItemConfig`, which holds its name, icon and
 * description as an item; both must carry the same id. The shop tables read the finished skin and
 * emoji rows to put them on sale.
 */
import { ItemMinorType as Minor, Rarity } from '../../../src/card-game/tables/enums/cards.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { ItemMajorType as Major } from '../../../src/core/enums/game.ts';
import { cast } from './cast.ts';
import { frame, item, skinOf } from './ids.ts';

// Skins and emojis. Reduced prices: `server/card-game/shops/skins.ts`.

/** Skins: card, name, figure that the card looks like, description, price in diamonds. */
const skins: readonly (readonly [card: number, name: string, figure: string, says: string, price: number])[] =
  [
    [91003, '微服出巡', 'detective', '没有人认出她，除了那张床。', 680],
    [91005, '调到早班', 'rooster', '第一天就迟到了十二小时。', 280],
    [91006, '去了南方', 'duck', '围巾还戴着，以防万一。', 280],
    [91009, '没戴墨镜', 'bear', '原来那不是黑眼圈。', 280],
    [91012, '周一到周五', 'teacher', '拯救世界之前先批作业。', 680],
    [91018, '换个睡法', 'koala', '树还是那棵树。', 280],
    [91022, '便宜替身', 'goat', '角是对的，数量不对。', 480],
    [91023, '替太阳代班', 'sun', '亮了一整天，气色不错。', 880],
    [91024, '下午茶时间', 'coffee', '五点整，还是很准。', 880],
  ];

/** The cards whose skins the shop marks as collector's editions. */
const collectorCards = [91023, 91024];

/** Emojis for the chat: name, picture, and whether the picture hops. */
const emojis: readonly (readonly [name: string, picture: string, hops?: boolean])[] = [
  ['起不来', 'bed'],
  ['再睡五分钟', 'alarm-clock', true],
  ['吃了没', 'steaming-bowl'],
  ['干杯', 'glass-of-milk', true],
  ['谢谢', 'red-heart'],
  ['恭喜', 'party-popper', true],
];
/**
 * Position 0 gives 97001. Skins, emojis and items all refer to an emoji through this number, so
 * add new ones at the end: an insertion would shift the ids of those behind it.
 */
const emojiId = (i: number) => 97001 + i;

/** Frames for a player's portrait. */
const frames: readonly (readonly [id: number, name: string, picture: string, says: string])[] = [
  [frame.bagel, '面包圈', 'bagel', '趁热戴。'],
  [frame.sunflower, '向日葵圈', 'sun', '会自己转，但很慢。'],
  [frame.champion, '冠军圈', 'trophy', '早起杯的冠军，下午一点领的奖。'],
];

/**
 * A skin's id depends on its card alone, so a card can have one skin here. The card must exist in
 * `cast`, or loading fails when its rarity is read. Position matters as well: the first skin ranks
 * highest, the last gets the red point, and the first six come with the emoji at the same
 * position, as there are only six. `ReturnItems` gives a fifth of the price in diamonds: 136 for
 * 680.
 */
export const skinRows: CardRows = {
  SkinConfig: skins.map(([card, name, figure, says, price], i) => ({
    SkinID: skinOf(card),
    GirlID: card,
    Rare: cast[card]!.rarity,
    Rank: skins.length - i,
    EmojiID: i < emojis.length ? [emojiId(i)] : [],
    ReturnItems: [item.diamond, Math.round(price / 5)],
    Theme: 1,
    BuyCost: item.diamond,
    BuyPrice: price,
    RedPoint: i === skins.length - 1 ? 1 : 0,
    Ultimate: Number(collectorCards.includes(card)),
    name,
    desc: says,
    figure,
  })),
  EmojiConfig: emojis.map(([name, , hops], i) => ({
    EmojiID: emojiId(i),
    IsDynamic: hops ? 1 : 0,
    Theme: 1,
    Rare: Rarity.Blue,
    Order: i + 1,
    BuyCost: item.diamond,
    BuyPrice: 60,
    RedPoint: i === emojis.length - 1 ? 1 : 0,
    name,
  })),
  HeroFrameConfig: frames.map(([ID]) => ({ ID, IsAction: 1 })),
  ItemConfig: [
    ...skins.map(([card, name, figure, says]) => ({
      ID: skinOf(card),
      MajorType: Major.SKIN,
      Icon: `face/${figure}`,
      Rare: cast[card]!.rarity,
      ItemEffect: card,
      name,
      desc: says,
    })),
    ...emojis.map(([name, picture], i) => ({
      ID: emojiId(i),
      MajorType: Major.Emoji,
      Icon: `item/${picture}`,
      Rare: Rarity.Blue,
      name,
      desc: '聊天时用，不用解释。',
    })),
    ...frames.map(([ID, name, picture, says]) => ({
      ID,
      MajorType: Major.Item,
      MinorType: Minor.Head_Frame,
      Icon: `item/${picture}`,
      Rare: ID === frame.champion ? Rarity.Gold : Rarity.Purple,
      name,
      desc: says,
    })),
  ],
};
