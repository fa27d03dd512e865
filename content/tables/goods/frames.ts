import { item } from '../ids.ts';
import { items, itemType } from '../items.ts';
import { textBlock } from '../texts.ts';

const { say, texts } = textBlock(25);

const hidden = { showBag: 0 };

export const frames = [
  items(say, itemType.frame, [
    [item.frame, '素木头像框', '朴素、结实、不收钱。', 1, hidden],
    [item.frame + 1, '麦穗头像框', '献给每一天都好好吃饭的人。', 3, hidden],
    [item.frame + 2, '星轨头像框', '守过许多个夜晚的人，星星都认得他。', 5, hidden],
    [item.frame + 3, '龙鳞头像框', '竞技场登顶的纪念，龙说它自愿的。', 6, hidden],
  ]),
  texts,
];
