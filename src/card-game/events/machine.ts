/*
 * Builds what a capsule machine shows: the rows for its parts, the state of its box and the button
 * that draws. Each is worked out from `EventBoards` when it is built, so after a draw the place
 * has to be refreshed. A press goes through `draw`, which either draws or offers tickets, and the
 * result arrives at `showDrawn`.
 */
import type { PanelRow, PlaceRecord, RecordScreen } from '../panels/panel.ts';
import { MOST_DRAWS, machines } from '../rules/events/machines.ts';
import type { MachineBoard } from '../tables/enums/events.ts';
import {
  type Action,
  APP,
  confirm,
  FastGet,
  type Goods,
  itemPath,
  plainName,
  ShowHowToPlay,
  ShowItemDetails,
  showAwards,
  toast,
  word,
} from '../toolbox/index.ts';
import { type BoardLook, payOrShowSource } from './board-rows.ts';

interface MachineLook {
  machine: MachineBoard;
  /** The event's other boards, with tasks and offers. */
  boards: readonly BoardLook[];
}

/** Shows drawn items: several in a list, a great prize in a screen of its own. Also says when a new box has started. */
const showDrawn =
  (place: RecordScreen, machine: MachineBoard) =>
  (award: readonly Goods[]): void => {
    // Read when the award arrives, not when the button is built, so that `left` already tells
    // about the box after the draw.
    const { capsules, ordinary, left } = APP.DATA.EventBoards.box(machine);
    // Great prizes stand behind the ordinary ones: with 10 entries and `ordinary` at 8, they are
    // entries 8 and 9. Item and count must both match, so a smaller amount of the same item is no
    // great prize.
    const isGreat = ({ value, size }: Goods) =>
      capsules.slice(ordinary).some(([item, count]) => item === value && count === size);
    const great = award.find(isGreat);
    const showGreat = () => great && APP.BIZ.Additive('BIZLotteryBigAward', [great]);
    place.ShowAfter(
      (then) => place.RaiseAwards(award, then),
      () => {
        // The list comes first and gets `showGreat` to call later, which does nothing if no great
        // prize was drawn.
        if (award.length > 1) APP.BIZ.Additive('BIZGetItem_Ten', award, showGreat);
        else if (great) showGreat();
        else showAwards(award);
        // A draw takes something out, so a box that is full right after one must be new.
        if (left === capsules.length) toast('抽空了，换了一箱新的', 2);
      },
    );
    place.Refresh();
  };

/** Draws. If tickets are missing, offers the event's package of tickets that fits best. */
function draw(place: RecordScreen, { machine, boards }: MachineLook, count: number): () => void {
  const { EventBoards } = APP.DATA;
  const [ticket, price] = EventBoards.drawPrice(machine, count);
  // With a price of 10 tickets and 6 held, 4 are missing. Of packages with 1, 5 and 10 tickets,
  // the one with 5 is nearest and is offered. This choice is made when the button is built, not
  // when it is pressed.
  const missing = price - APP.DATA.ItemBag.GetCount(ticket);
  const offers = boards.flatMap(({ board }) => EventBoards.steps(board).map((step) => ({ board, ...step })));
  const offer = offers
    .filter(({ state, goods }) => state === 'open' && goods[0]?.[0] === ticket)
    .sort((a, b) => Math.abs(a.goods[0]![1] - missing) - Math.abs(b.goods[0]![1] - missing))[0];
  // With enough tickets, or without a package to offer, the press draws or shows where to get
  // tickets.
  if (missing <= 0 || !offer?.price) {
    return payOrShowSource(ticket, price, () => EventBoards.Draw(machine, count, showDrawn(place, machine)));
  }
  const [money, amount] = offer.price;
  const buy = () => EventBoards.Take(offer.board, offer.id, 1, place.ShowTaken);
  const text = `${plainName(ticket)}不够。花${amount}${plainName(money)}换${offer.goods[0]![1]}张？`;
  const pay = payOrShowSource(money, amount, buy);
  // The money is checked twice: here, so that nobody is asked about a package they can't pay for,
  // and again in `pay`, as the amount held may change while the question is open.
  return payOrShowSource(money, amount, () => confirm(text, pay));
}

/** Lists what was drawn from the present box, the latest first. */
const historyOf = (drawn: readonly (readonly [number, number])[]): string =>
  ['这一箱抽出来的：', ...drawn.toReversed().map(([item, count]) => `${plainName(item)} ×${count}`)].join(
    '\n',
  );

/** The row of the great prizes. Once all are drawn, some machines let the player start a new box. */
function prizeRow(place: RecordScreen, machine: MachineBoard): PanelRow {
  const { EventBoards } = APP.DATA;
  const { capsules, ordinary, prizes } = EventBoards.box(machine);
  // Shows the first great prize, so the box must list at least one, even after all are drawn.
  const [value] = capsules[ordinary]!;
  const renew = () =>
    confirm(word('sure_reset_pool'), () => EventBoards.Renew(machine, () => place.ShowTaken([])));
  const canRenew = prizes === 0 && machines[machine].renew;
  return {
    thing: 'prize',
    picture: itemPath(value),
    name: `大奖：${plainName(value)}`,
    text: prizes ? '就在这一箱里，没人说在哪' : '都被你抽走了',
    action: canRenew
      ? { text: '换一箱', tone: 'teal', go: renew }
      : { text: '', go: () => ShowItemDetails(value, true) },
  };
}

/**
 * A row for each part of the machine: prizes, handle, ten draws, coin slot, drawn items, and a notice that opens the
 * event's boards.
 */
export function machineRows(place: RecordScreen, look: MachineLook, openBoards: () => void): PanelRow[] {
  const { EventBoards } = APP.DATA;
  const { machine, boards } = look;
  const { drawn } = EventBoards.box(machine);
  const today = EventBoards.drawsLeft(machine);
  const [ticket, price] = EventBoards.drawPrice(machine, 1);
  // `today` may be infinite, and this keeps the draw within `MOST_DRAWS`. With 3 draws left the
  // button offers 3; with 1 or 0 it has no `go` and only says why.
  const many = Math.min(today, MOST_DRAWS);
  const [value, size] = EventBoards.drawPrice(machine, many);
  const isOpen = EventBoards.isMachineOpen(machine);
  // Undefined while nothing has been drawn from this box; the row then says that the outlet is
  // empty.
  const last = drawn.at(-1);
  return [
    prizeRow(place, machine),
    {
      thing: 'crank',
      name: isOpen ? '今天扭够了' : '收摊了',
      text: isOpen ? '把手也要睡觉，明天再来' : '机器搬走了，下回再摆出来',
      ...(today > 0 && {
        action: {
          text: '',
          price: price ? { value: ticket, size: price } : undefined,
          hasOffer: true,
          go: draw(place, look, 1),
        },
      }),
    },
    {
      thing: 'ten',
      name: '连扭十次',
      text: '',
      action:
        many > 1
          ? { text: `连扭${many}次`, price: { value, size }, hasOffer: true, go: draw(place, look, many) }
          : { text: !isOpen ? '收摊了' : many ? `只剩${many}次` : '明天再来' },
    },
    {
      thing: 'slot',
      picture: itemPath(ticket),
      name: plainName(ticket),
      text: '',
      progress: { now: 0, all: 0, text: price ? String(price) : '免费' },
      action: { text: '', go: boards.length ? openBoards : () => FastGet(ticket) },
    },
    {
      thing: 'drawn',
      picture: last && itemPath(last[0]),
      name: '出口还空着',
      text: '扭一下把手，就会滚出来',
      ...(last && {
        action: { text: `抽过${drawn.length}个`, tone: 'teal', go: () => ShowHowToPlay(historyOf(drawn)) },
      }),
    },
    ...(boards.length
      ? [
          {
            thing: 'notice',
            picture: 'item/wrapped-gift',
            name: '任务和兑换',
            text: '',
            hasNews: boards.some(({ board }) => EventBoards.hasNews(board) || EventBoards.hasNewOffer(board)),
            action: { text: '', go: openBoards } satisfies Action,
          },
        ]
      : []),
  ];
}

/** Items left in the box, and today's limit of draws, if there is one. */
export function machineState(machine: MachineBoard): PlaceRecord['state'] {
  const { EventBoards } = APP.DATA;
  const { left, capsules } = EventBoards.box(machine);
  const today = EventBoards.drawsLeft(machine);
  const forDiamonds = EventBoards.diamondDrawsLeft(machine);
  // The first case that fits wins: a closed machine, then a daily limit, then draws for diamonds.
  // With 5 draws left today, the note says 5 even if diamond draws remain.
  const limit = !EventBoards.isMachineOpen(machine)
    ? '收摊了'
    : Number.isFinite(today)
      ? `今天还能扭${today}次`
      : forDiamonds > 0
        ? `还能花钻石扭${forDiamonds}次`
        : '抽空就换新的';
  return { text: `箱里还有${left}个`, note: limit, progress: { now: left, all: capsules.length } };
}

export function drawButton(place: RecordScreen, look: MachineLook): PlaceRecord['next'] {
  const { EventBoards } = APP.DATA;
  const { machine } = look;
  // Without a draw left there is no large button at all, while `machineRows` still shows the
  // handle without an action.
  if (EventBoards.drawsLeft(machine) < 1) return undefined;
  const [value, size] = EventBoards.drawPrice(machine, 1);
  return {
    text: size ? '扭一次' : '免费扭一次',
    price: size ? { value, size } : undefined,
    go: draw(place, look, 1),
    thing: 'crank',
  };
}
