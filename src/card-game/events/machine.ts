import type { Panel, PanelRecord, PanelRow } from '../panels/panel.ts';
import { machines } from '../rules/events/machines.ts';
import type { Board } from '../tables/enums/events.ts';
import { APP, confirm, itemPath, plainName } from '../toolbox/index.ts';
import { payOr, showTaken } from './board-rows.ts';

const MANY = 10;

function draw(panel: Panel, machine: Board, count: number): () => void {
  const { EventBoards } = APP.DATA;
  const { ticket, cost } = EventBoards.box(machine);
  const paid = Math.max(0, count - EventBoards.freeDraws(machine));
  return payOr(ticket, cost * paid, () => EventBoards.Draw(machine, count, showTaken(panel)));
}

/** What is left in the box, and ten draws at once. */
export function machineRows(panel: Panel, machine: Board): PanelRow[] {
  const { EventBoards } = APP.DATA;
  const { ticket, cost, capsules, plain, left, prizes } = EventBoards.box(machine);
  const [value, size] = capsules[plain]!;
  const free = EventBoards.freeDraws(machine);
  const renew = () =>
    confirm('大奖都拿走了，剩下的不要了，换一箱新的？', () =>
      EventBoards.Renew(machine, () => showTaken(panel)([])),
    );
  return [
    {
      picture: itemPath(value),
      rarity: 4,
      name: `大奖：${plainName(value)}`,
      text: prizes ? '就在这一箱里，没人说在哪' : '都被你抽走了',
      progress: { now: prizes, all: capsules.length - plain, text: `还有${prizes}个` },
      goods: [{ value, size }],
      action:
        prizes === 0 && machines[machine]!.renew
          ? { text: '换一箱', tone: 'teal', go: renew }
          : {
              text: free ? '免费' : '一次',
              price: free ? undefined : { value: ticket, size: cost },
              go: draw(panel, machine, 1),
            },
    },
    {
      picture: itemPath(ticket),
      rarity: 2,
      name: '连抽十次',
      text: '抽空一箱，自动换新的',
      progress: { now: left, all: capsules.length, text: `剩${left}个` },
      action: {
        text: '十次',
        price: { value: ticket, size: cost * (MANY - Math.min(free, MANY)) },
        go: draw(panel, machine, MANY),
      },
    },
  ];
}

export function machineState(machine: Board): PanelRecord['state'] {
  const { draws, left, capsules, plain } = APP.DATA.EventBoards.box(machine);
  const [value, size] = capsules[plain]!;
  return {
    text: `抽过${draws}次`,
    note: '每箱都一样',
    progress: { now: left, all: capsules.length, text: `箱里还有${left}个` },
    next: { text: '大奖', goods: [{ value, size }] },
  };
}

export const drawButton = (panel: Panel, machine: Board): PanelRecord['next'] => ({
  text: APP.DATA.EventBoards.freeDraws(machine) > 0 ? '免费抽一次' : '抽一次',
  go: draw(panel, machine, 1),
});
