// Names of the currencies, and where players get them. What they buy: `shops.ts`. How energy recovers:
// `server/features/energy.ts`.

import { FunctionType as Type } from '../../../src/core/enums/function-type.ts';
import { item } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

/**
 * The block's `textId` goes into each `items` call below, and its `texts` must be exported with
 * them.
 */
const { textId, texts } = textBlock(20);

const hidden = { showBag: 0 };

/**
 * Each row holds id, name, description and quality, then extra columns. `goodsFlow` counts energy
 * and experience as spent without looking for a price.
 */
const main = items(textId, itemType.currency, [
  [item.diamonds, '钻石', '亮得能照见你想买什么。', 5, { ...hidden, ...getWay(Type.Recharge, Type.Mission) }],
  [
    item.coins,
    '金币',
    '到处都收的硬通货，怪物也爱攒。',
    3,
    { ...hidden, ...getWay(Type.Stage, Type.CoinShop) },
  ],
  [
    item.energy,
    '体力',
    '吃饱了，才有力气守城。',
    3,
    { ...hidden, ...getWay(Type.Canteen, Type.MaterialShop) },
  ],
  [item.experience, '经验', '挨过的打，都会变成经验。', 2, { ...hidden, ...getWay(Type.Stage) }],
]);

/**
 * `items` takes one type per call, so this type needs its own.
 */
const guildExperience = items(textId, itemType.guildExperience, [
  [item.guildExperience, '公会经验', '众人拾柴，公会长高。', 3, { ...hidden, ...getWay(Type.Guild) }],
]);

/**
 * These rows leave out `hidden`. `shops.ts` charges in these coins: slot 1 of shop 11 costs 60
 * `bossCoin`.
 */
const modes = items(textId, itemType.currency, [
  [item.luckyCoin, '幸运币', '转盘吐出来的纪念币，攒够了能换真东西。', 4],
  [item.bossCoin, '声望徽章', '从世界BOSS脚下走回来的人，才有资格戴。', 4, getWay(Type.WorldBoss)],
  [item.abyssCoin, '深渊币', '黑得发亮，握久了手心微凉。', 4, getWay(Type.AbyssChallenge)],
  [item.guildCoin, '公会币', '印着自家会徽，别家公会也照收。', 4, getWay(Type.Guild)],
  [item.freeModeCoin, '战徽', '自由模式的凭证，背面刻着你的最高纪录。', 4, getWay(Type.FreeMode)],
  [item.arenaCoin, '竞技币', '赢来的叮当响，输了连个响都没有。', 4, getWay(Type.Arena)],
]);

/**
 * `shops.ts` looks up ware names in these rows too.
 */
export const currencies = [main, guildExperience, modes, texts];
