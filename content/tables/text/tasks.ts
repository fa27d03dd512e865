/*
 * Makes task texts with consecutive ids, so the order within a list decides which id a text gets.
 */
import { textsById } from '../texts.ts';

const numbered = (first: number, texts: string[]) =>
  Object.fromEntries(texts.map((text, i) => [first + i, text]));

const days = [1, 2, 3, 4, 5, 6, 7];
/**
 * Takes ten ids: 8002011 to 8002017 for the days, then up to 8002020 for the counts. The next
 * block begins right after.
 */
const payments = (first: number, yuan: number) =>
  numbered(first, [
    ...days.map((day) => `第${day}天充值${yuan}元`),
    ...[2, 4, 6].map((count) => `累计${count}天充值${yuan}元`),
  ]);

export const tasks = textsById({
  ...numbered(3101, [
    '消耗100钻石',
    '消耗80体力',
    '合成1次宝石',
    '完成5次装备锻造',
    '开启高级宝石箱2次',
    '领取3次双倍奖励',
    '公会商店购买1次商品',
    '公会捐献1次',
  ]),
  ...numbered(
    3201,
    [5, 10, 15, 20, 25, 30, 35, 40, 45, 50].map((level) => `武器强化到${level}级`),
  ),
  ...payments(8002011, 6),
  ...payments(8002021, 30),
  ...numbered(
    8002031,
    [6, 30, 68, 128, 328, 888].map((yuan) => `累计充值${yuan}元`),
  ),
});
