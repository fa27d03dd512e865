import { withPanel } from '../panels/panel.ts';
import { asGained } from '../rules/goods.ts';
import { Board } from '../tables/enums/events.ts';
import { APP, registerController } from '../toolbox/index.ts';
import { type BoardLook, boardRows, takeAll } from './board-rows.ts';

const sign: BoardLook = {
  board: Board.MonthSign,
  name: (day) => `本月第${day}天`,
  texts: ['睁眼就领，不用下床', '一天一份，补签不补觉'],
  rows: 4,
};
const first: BoardLook = {
  board: Board.SevenLogin,
  name: (day) => `新来的第${day}天`,
  texts: ['前七天，特别照顾', '住下就是自己人'],
  rows: 4,
};
export const signBoards = [sign, first];

/** Signing in: each day of the month, and the first seven of all. */
export class BIZSevenDays extends withPanel((panel) => {
  const { EventBoards } = APP.DATA;
  const month = EventBoards.steps(Board.MonthSign);
  const days = Math.max(...month.map(({ now }) => now));
  const next = month[days];
  const isNew = EventBoards.steps(Board.SevenLogin).some(({ state }) => state !== 'over');
  return {
    title: '签到',
    line: '七天早起，第八天随意',
    scene: 'draws',
    state: {
      text: `本月来了${days}天`,
      progress: { now: days, all: month.length },
      next: next && {
        text: '下次来',
        goods: asGained(next.goods),
      },
    },
    rows: [
      ...boardRows(panel, sign),
      ...(isNew ? boardRows(panel, first) : []),
      ...boardRows(panel, { board: Board.MonthShop, texts: ['签到的顺手带一份'] }),
      ...boardRows(panel, { board: Board.MonthMystery, texts: ['为什么便宜？别问', '来路清楚，就是不说'] }),
    ],
    next: takeAll(panel, signBoards),
  };
}) {}

registerController('BIZSevenDays', BIZSevenDays);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSevenDays: BIZSevenDays;
  }
}
