// Frames around players' heads. They come from shops (`shops.ts`) and gift codes (`server/features/gift-codes.ts`), and
// never expire.

import { item } from '../ids.ts';
import { items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

const { textId, texts } = textBlock(25);

const hidden = { showBag: 0 };

export const frames = [
  items(textId, itemType.frame, [
    [item.frame, '素木头像框', '朴素、结实、不收钱。', 1, hidden],
    [item.frame + 1, '星轨头像框', '守过许多个夜晚的人，星星都认得他。', 5, hidden],
    [item.frame + 2, '龙鳞头像框', '竞技场老将的纪念，龙说它是自愿的。', 6, hidden],
  ]),
  texts,
];
