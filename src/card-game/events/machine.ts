import type { Panel, PanelRecord, PanelRow } from '../panels/panel.ts';
import { MOST_DRAWS, machines } from '../rules/events/machines.ts';
import type { Board } from '../tables/enums/events.ts';
import {
  type Action,
  APP,
  confirm,
  type Goods,
  ifStaying,
  itemPath,
  plainName,
  showAwards,
  toast,
} from '../toolbox/index.ts';
import { type BoardLook, payOr, showTaken } from './board-rows.ts';

export interface MachineLook {
  machine: Board;
  /** What else the event gives and sells. */
  boards: readonly BoardLook[];
}

/** Many at once stand in a list. A great prize has a moment of its own, and so has a new box. */
const showDrawn = (panel: Panel, machine: Board) =>
  ifStaying((award: readonly Goods[]) => {
    const { capsules, plain, left } = APP.DATA.EventBoards.box(machine);
    const isGreat = ({ value, size }: Goods) =>
      capsules.slice(plain).some(([item, count]) => item === value && count === size);
    const great = award.find(isGreat);
    const showGreat = () => great && APP.BIZ.Additive('BIZLotteryBigAward', [great]);
    if (award.length > 1) APP.BIZ.Additive('BIZGetItem_Ten', award, showGreat);
    else if (great) showGreat();
    else showAwards(award);
    if (left === capsules.length) toast('抽空了，换了一箱新的', 2);
    panel.Refresh();
  });

/** Draws, or offers the tickets that lie beside the machine. */
function draw(panel: Panel, { machine, boards }: MachineLook, count: number): () => void {
  const { EventBoards } = APP.DATA;
  const [ticket, price] = EventBoards.drawPrice(machine, count);
  const missing = price - APP.DATA.ItemBag.GetCount(ticket);
  const offers = boards.flatMap(({ board }) => EventBoards.steps(board).map((step) => ({ board, ...step })));
  const offer = offers
    .filter(({ state, goods }) => state === 'open' && goods[0]?.[0] === ticket)
    .sort((a, b) => Math.abs(a.goods[0]![1] - missing) - Math.abs(b.goods[0]![1] - missing))[0];
  if (missing <= 0 || !offer?.price) {
    return payOr(ticket, price, () => EventBoards.Draw(machine, count, showDrawn(panel, machine)));
  }
  const [money, amount] = offer.price;
  const buy = () => EventBoards.Take(offer.board, offer.id, 1, showTaken(panel));
  const text = `${plainName(ticket)}不够。花${amount}${plainName(money)}换${offer.goods[0]![1]}张？`;
  return () => confirm(text, payOr(money, amount, buy));
}

/** What is left in the box, and ten draws at once. */
export function machineRows(panel: Panel, look: MachineLook): PanelRow[] {
  const { EventBoards } = APP.DATA;
  const { machine } = look;
  const { ticket, capsules, plain, left, prizes } = EventBoards.box(machine);
  const [value, size] = capsules[plain]!;
  const free = EventBoards.freeDraws(machine);
  const today = EventBoards.drawsLeft(machine);
  const drawing = (text: string, count: number): Action => {
    if (today < count) return { text: today > 0 ? `只剩${today}次` : '明天再来' };
    const [value, size] = EventBoards.drawPrice(machine, count);
    return { text, price: size ? { value, size } : undefined, go: draw(panel, look, count) };
  };
  const forDiamonds = EventBoards.diamondDrawsLeft(machine);
  const limit = Number.isFinite(today)
    ? `今天还能抽${today}次`
    : forDiamonds > 0
      ? `还有${forDiamonds}次收钻石，之后收券`
      : '抽空一箱，自动换新的';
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
          : drawing(free ? '免费' : '一次', 1),
    },
    {
      picture: itemPath(ticket),
      rarity: 2,
      name: '连抽十次',
      text: limit,
      progress: { now: left, all: capsules.length, text: `剩${left}个` },
      action: drawing('十次', MOST_DRAWS),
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

export function drawButton(panel: Panel, look: MachineLook): PanelRecord['next'] {
  const { EventBoards } = APP.DATA;
  if (EventBoards.drawsLeft(look.machine) < 1) return undefined;
  return {
    text: EventBoards.freeDraws(look.machine) > 0 ? '免费抽一次' : '抽一次',
    go: draw(panel, look, 1),
  };
}
