import type { PlaceRecord } from '../panels/panel.ts';
import { withPlace } from '../panels/place.ts';
import { Board } from '../tables/enums/events.ts';
import { ItemConfig } from '../tables/goods.ts';
import {
  APP,
  type Goods,
  ImageChange,
  ItemIDEnum,
  itemPath,
  Label,
  madeOf,
  Node,
  PriceButton,
  put,
  rarityIndex,
  registerController,
  Sprite,
  Thing,
  tween,
} from '../toolbox/index.ts';
import { lookOf, nameOf } from './events.ts';
import { drawButton, machineRows, machineState } from './machine.ts';

/** Machines in the order of the view's pictures. */
const LOOKS = [Board.Gashapon, Board.Lottery, Board.Clone, Board.RedEquip, Board.Pet];

const GOLD = 3;
/** Great prizes that are visible in the machine. */
const VISIBLE_PRIZES = 2;

/** A capsule with the item in it. */
class Capsule extends madeOf({ icon: Sprite, half: ImageChange }) {
  Show(item: number | undefined, isGreat = false): void {
    this.node.active = item !== undefined;
    if (item === undefined) return;
    put(this.ui.icon, itemPath(item));
    this.ui.half.ShowImage(isGreat ? GOLD : rarityIndex(ItemConfig.Get(item)?.Rare ?? 1));
  }
}

/** `count` elements of a list, at even distances. */
const evenSample = <T>(all: readonly T[], count: number): T[] =>
  Array.from(
    { length: Math.min(count, all.length) },
    (_, i) => all[Math.floor((i * all.length) / count) % all.length]!,
  );

/**
 * The capsule machine of an event: its draws come out of a box with a fixed content. The event's tasks and shops open
 * in `BIZEvent`. Prices and daily limits: `src/card-game/rules/events/machines.ts`. These start again at midnight.
 */
export class BIZCapsules extends withPlace({
  name: 'UICapsules',
  ui: {
    prize: Thing,
    crank: Thing,
    ten: PriceButton,
    slot: Thing,
    drawn: Thing,
    notice: Thing,
    capsule: [Capsule],
    rolled: Capsule,
    fare: Sprite,
    heap: Node,
    glitter: Node,
    left: Label,
    prizeCount: Label,
    prizesLeft: Label,
    // Parts that have other colours on each machine
    head: ImageChange,
    cap: ImageChange,
    ring: ImageChange,
    shell: ImageChange,
    foot: ImageChange,
    handle: ImageChange,
  },
}) {
  private event = 'gashapon';

  override OnOpen(event = this.event): void {
    this.event = event;
  }

  protected override makeRecord(): PlaceRecord {
    const look = lookOf(this.event);
    const machine = look.machine!;
    const parts = { machine, boards: look.boards };
    const { ticket } = APP.DATA.EventBoards.box(machine);
    const openBoards = () => void APP.BIZ.Active('BIZEvent', this.event);
    return {
      title: nameOf(look),
      line: look.line,
      purse: ticket > ItemIDEnum.Gem ? [ItemIDEnum.Gem, ticket] : undefined,
      state: machineState(machine),
      rows: machineRows(this, parts, openBoards),
      next: drawButton(this, parts),
      isDone: true,
    };
  }

  protected override UpdateScene({ state }: PlaceRecord): void {
    const { ui } = this;
    const machine = lookOf(this.event).machine!;
    const { rest, prizes, drawn, capsules, ordinary, ticket } = APP.DATA.EventBoards.box(machine);
    const look = LOOKS.indexOf(machine);
    for (const each of [ui.head, ui.cap, ui.ring, ui.shell, ui.foot, ui.handle]) each.ShowImage(look);
    put(ui.fare, itemPath(ticket));
    ui.left.text = `${state.text}，${state.note}`;
    ui.prizeCount.text = `×${capsules[ordinary]![1]}`;
    ui.prizesLeft.text = prizes ? `大奖还有${prizes}个` : '大奖拿完了';
    const great = rest.slice(rest.length - prizes).slice(0, VISIBLE_PRIZES);
    const others = evenSample(rest.slice(0, rest.length - prizes), ui.capsule.length - great.length);
    for (const [i, capsule] of ui.capsule.entries())
      capsule.Show([...great, ...others][i]?.[0], i < great.length);
    const last = drawn.at(-1);
    ui.rolled.Show(last?.[0], capsules.indexOf(last!) >= ordinary);
    ui.glitter.active = last !== undefined;
  }

  /** Turns the handle and shakes the capsules; then one rolls out and opens. */
  override RaiseAwards(awards: readonly Goods[] | undefined, show: () => void): void {
    const { heap, handle, rolled, drawn } = this.ui;
    tween(handle.node).by(0.5, { angle: -360 }, 'quadInOut').start();
    const shake = [7, -6, 5, -3, 0];
    const rock = tween(heap);
    for (const x of shake) rock.to(0.08, { x, y: Math.abs(x) });
    rock.start();
    const { y } = rolled.node;
    rolled.node.y = y + 90;
    rolled.node.angle = 200;
    tween(rolled.node)
      .to(0.45, { y, angle: 0 }, 'bounceOut')
      .call(() => {
        this.source = drawn.node;
        super.RaiseAwards(awards, show);
      })
      .start();
  }
}

registerController('BIZCapsules', BIZCapsules);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCapsules: BIZCapsules;
  }
}
