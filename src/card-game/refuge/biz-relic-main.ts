/*
 * Runs the factory screen, where machines are built step by step while guests wait. `makeRecord`
 * turns the current part and the front guest into texts, rows and one main action, and
 * `UpdateScene` then draws the same part and guest into the view. Turning the wrench and opening
 * the box both go through `APP.DATA.Factory`, which leaves bonus goods in `ReportAwards` for
 * `bonusesOf` to read. The guest in front is looked up anew each time, so no guest object is kept
 * when guests leave.
 */
import type { Evn, Factory, Part } from '../data/refuge/factory.ts';
import { EventKind } from '../data/refuge/factory-events.ts';
import type { PanelRow, PlaceRecord } from '../panels/panel.ts';
import { withPlace } from '../panels/place.ts';
import { PARTS_OF_A_MACHINE } from '../rules/factory.ts';
import { PartsFactoryConfig } from '../tables/camp.ts';
import {
  APP,
  canPay,
  eachSecond,
  GetAwardsByDropId,
  type Goods,
  GoodsRow,
  ItemIDEnum,
  Label,
  Node,
  PriceButton,
  put,
  registerController,
  Sprite,
  showGain,
  Thing,
  toast,
  tween,
} from '../toolbox/index.ts';
import { eventRows } from './factory-events.ts';
import { currentPart, Plan, planRow, stepsOf } from './machine-plans.ts';

const { Stamina } = ItemIDEnum;

/**
 * Merges the goods of all reports into one list; a cleared `ReportAwards` gives an empty one.
 */
const bonusesOf = ({ ReportAwards }: Factory): Goods[] =>
  Object.values(ReportAwards ?? {}).flatMap(({ awards }) => awards);

/** Events of the factory that aren't over. */
function currentEvents(): Evn[] {
  const { Factory } = APP.DATA;
  // The countdown runs before the events are read, so that the list reflects it.
  Factory.CountDown();
  // Entries without `focus` add nothing, as their empty list vanishes in the flattening.
  return Factory.GetAllEvns().flatMap(({ focus }) => focus ?? []);
}

/** Height of the machine's last part: on the crane, and in its place. */
const [ON_CRANE, IN_PLACE] = [175, -10];

/**
 * The parts factory: the player builds machines step by step. Meanwhile, guests come with fights, questions and offers.
 * Steps and goods: `content/card-game/tables/modes/factory.ts`; how often guests come:
 * `server/card-game/refuge/factory.ts`. No daily limit. Each step costs stamina, and is done at once. Unlock level:
 * `Factory` in `content/card-game/tables/functions.ts`.
 */
class BIZRelicMain extends withPlace({
  name: 'UIFactory',
  ui: {
    plan: [Thing],
    sheet: [Plan],
    worker: Thing,
    wrench: Node,
    crane: Node,
    machine: Sprite,
    piece: Sprite,
    product: Sprite,
    gap: Node,
    lamp: [Node],
    stepsText: Label,
    yieldText: Label,
    yield: GoodsRow,
    guest: Thing,
    deal: PriceButton,
    loot: GoodsRow,
    answer: [PriceButton],
    offer: [Thing],
    queue: PriceButton,
    cable: Node,
    nap: Node,
    hurry: Node,
    leaves: Label,
  },
  sync: (then) => APP.DATA.Factory.RequestFactory(then),
}) {
  /** The guest that the player has called to the front. Without him, the first one stands there. */
  private called = 0;

  /**
   * A `called` of 0, or the uid of a guest who has left, matches nobody and falls back to the
   * first guest. Without guests this is undefined.
   */
  private get front(): Evn | undefined {
    const all = currentEvents();
    return all.find(({ uid }) => uid === this.called) ?? all[0];
  }

  protected override makeRecord(): PlaceRecord {
    const { Factory } = APP.DATA;
    const part = currentPart();
    const steps = stepsOf(part);
    const isDone = part.value >= part.max;
    const { front } = this;
    const guest = front ? eventRows(this, front) : [];
    // Shared by the worker and the large button, so both do the same: open the box when all steps
    // are done, otherwise build.
    const go = () => (isDone ? this.Open(part) : this.Build(part));
    const { DropId = 0 } = PartsFactoryConfig.Get(part.id) ?? {};
    return {
      title: '零件厂',
      line: guest[0]?.text ?? '拧满步数，机器就造好了',
      purse: [Stamina, ItemIDEnum.Gem],
      state: {
        text: part.name,
        progress: { now: part.value, all: part.max, text: `${part.value}/${part.max}步` },
        next: {
          text: '造好一台可得',
          goods: [{ value: part.imageID, size: PARTS_OF_A_MACHINE }, ...GetAwardsByDropId(DropId)].slice(
            0,
            3,
          ),
        },
      },
      rows: [
        ...guest,
        ...this.queueRow(currentEvents().length - 1),
        { thing: 'worker', name: '工人', text: '手醒着，人还没醒', action: { text: '', go } },
        ...Factory.GetAllParts().map((one) => planRow(this, one)),
      ],
      next: {
        text: isDone ? '验收开箱' : steps > 1 ? `连拧${steps}步` : '拧一步',
        price: isDone ? undefined : { value: Stamina, size: steps * Factory.MachiningCost },
        go,
        thing: 'worker',
      },
    };
  }

  private queueRow(others: number): PanelRow[] {
    // The caller passes the number of events minus one, which is -1 without guests, so the test is
    // for less than 1 and not for 0.
    if (others < 1) return [];
    const go = () => {
      const all = currentEvents();
      // Moves to the guest after the front one and wraps around: of three guests, index 2 leads to
      // (2 + 1) % 3 = 0. If all have left meanwhile, the remainder is NaN, nothing is found and
      // `called` returns to 0.
      this.called = all[(all.findIndex(({ uid }) => uid === this.front?.uid) + 1) % all.length]?.uid ?? 0;
      this.Show();
    };
    return [{ thing: 'queue', name: '', text: '', action: { text: `还有${others}位`, tone: 'teal', go } }];
  }

  private Build(part: Part): void {
    const { Factory } = APP.DATA;
    // Without stamina for a single step, neither the animation nor a request starts.
    if (!canPay([[Stamina, Factory.MachiningCost]])) return;
    this.Work();
    const shown = (event: object | null) => {
      // Read now and not inside the callback below, which may run later, when `Open` may have
      // cleared the reports.
      const goods = bonusesOf(Factory);
      if (event) toast('车间里有动静');
      // Shows the goods one after the other, without interrupting the player
      showGain(() =>
        APP.BIZ.Additive('BIZAbysmTips')?.ShowWithItems(
          goods.map(({ value }) => value),
          goods.map(({ size }) => size),
        ),
      );
      this.Refresh();
    };
    // A part that was passed before takes all steps of `stepsOf` in one request and shows the
    // sorted goods together. Any other part takes one step per request and may report an event.
    if (part.passed)
      Factory.SweepRelic(part.id, stepsOf(part), (...lists) => {
        // The reply comes as several lists whose entries each hold a list of goods; both levels
        // are flattened into one.
        const goods = lists.flatMap((list) => list.flatMap(({ award }) => award));
        this.ShowTaken(Factory.DeadSort(goods, part.lastStep));
      });
    else Factory.RequestMachiningNEW(part.id, shown);
  }

  private Open(part: Part): void {
    const { Factory } = APP.DATA;
    // Cleared before the request, so that goods left from an earlier step aren't shown as the
    // content of this box.
    Factory.ReportAwards = null;
    this.source = this.ui.machine.node;
    Factory.GetBox(part.id, () => this.ShowTaken(bonusesOf(Factory)));
  }

  /** Turns the wrench and lowers the crane. */
  private Work(): void {
    // Both movements start together and end at rest at nearly the same time: 0.1 + 0.16 + 0.14 =
    // 0.4 for the wrench, 0.16 + 0.26 = 0.42 for the crane.
    const { wrench, crane, machine } = this.ui;
    this.source = machine.node;
    tween(wrench)
      .to(0.1, { angle: 24 }, 'quadOut')
      .to(0.16, { angle: -34 }, 'quadIn')
      .to(0.14, { angle: 0 }, 'backOut')
      .start();
    tween(crane).to(0.16, { y: -46 }, 'quadOut').to(0.26, { y: 0 }, 'quadInOut').start();
  }

  protected override UpdateScene({ state, rows }: PlaceRecord): void {
    const { ui, front } = this;
    const part = currentPart();
    const isDone = part.value >= part.max;
    // Parts beyond the number of sheets in the view are skipped.
    for (const [i, each] of APP.DATA.Factory.GetAllParts().entries()) ui.sheet[i]?.Show(each);
    // The node's name is also part of the picture's path: part 3 uses `factory/machine3` and
    // `factory/piece3`.
    for (const name of ['machine', 'piece'] as const) put(ui[name], `factory/${name}${part.id}`);
    put(ui.product, `factory/thing${part.id}`);
    // The last piece hangs on the crane until every step is done; then it sits in the machine and
    // the gap disappears.
    ui.piece.node.y = isDone ? IN_PLACE : ON_CRANE;
    ui.gap.active = !isDone;
    // Rounded down, so the last lamp lights only with the last step: with 5 lamps, 7 of 20 steps
    // give floor(35 / 20) = 1 lamp, and 19 steps give 4.
    const lit = Math.floor((ui.lamp.length * part.value) / part.max);
    for (const [i, lamp] of ui.lamp.entries()) lamp.active = i < lit;
    ui.stepsText.text = state.progress?.text ?? '';
    ui.yieldText.text = state.next?.text ?? '';
    ui.yield.Show(state.next?.goods ?? []);
    ui.loot.Show(rows.find(({ thing }) => thing === 'deal')?.goods ?? []);
    ui.cable.active = front?.type === EventKind.Stage;
    ui.nap.active = !front;
    ui.hurry.active = front !== undefined;
    // Keeps the guest of this drawing. When his time is up, the screen is shown again, which picks
    // a new front. Minutes are rounded up, so 61 seconds left read as 2.
    eachSecond(ui.leaves, () => {
      const left = front ? front.endTime - APP.TIME.Now() : 0;
      if (front && left <= 0) this.Show();
      else ui.leaves.text = `${Math.ceil(left / 60)}分后走`;
    });
  }
}

registerController('BIZRelicMain', BIZRelicMain);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRelicMain: BIZRelicMain;
  }
}
