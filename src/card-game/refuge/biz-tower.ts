import type { TowerStage } from '../data/refuge/tower.ts';
import { withPlace } from '../panels/place.ts';
import type { PlaceRecord } from '../panels/record.ts';
import {
  APP,
  at,
  copies,
  GoodsRow,
  ImageChange,
  Label,
  Node,
  put,
  registerController,
  ScrollView,
  Sprite,
  sleeperOf,
  Thing,
  Walker,
} from '../toolbox/index.ts';
import { towerRecord } from './tower-record.ts';

/** From one floor of the view to the next. */
const FLOOR = 226;
/** So much of the floor above the next one is in sight. */
const SEEN = 226;
const LADDER = -174;
const BOX = 50;
/** Of the pictures for floors. */
const TOP = 2;

/** Where the climber was last seen, by towers: he climbs from there. */
const seen: Record<number, number> = {};

export class BIZTower extends withPlace({
  name: 'UITower',
  sync: (then) => APP.DATA.Tower.Init(then),
  ui: {
    foe: Thing,
    chest: Thing,
    climber: Thing,
    sweep: Thing,
    pass: Thing,
    again: Thing,
    prints: Thing,
    tower: [Thing],
    walker: at('scene/climb/view/shaft/climber', Walker),
    climb: ScrollView,
    shaft: Node,
    floors: copies({
      room: ImageChange,
      closed: Node,
      asleep: Node,
      who: at('asleep/sleeper/moving/body/picture', Sprite),
      box: ImageChange,
      ropes: Node,
      sign: ImageChange,
      number: Label,
    }),
    hall: Node,
    ahead: Node,
    next: Node,
    here: Node,
    below: Node,
    beside: Node,
    reward: GoodsRow,
  },
}) {
  /** The tower and the floor to which the view has scrolled. */
  private shown = '';

  override OnOpen(): void {
    this.shown = '';
  }

  protected override makeRecord(): PlaceRecord {
    return towerRecord(this);
  }

  private showFloors(stages: readonly TowerStage[], now: number): void {
    const all = stages.length;
    const rows = Array.from({ length: all + 1 }, (_, i) => all + 1 - i);
    this.ui.floors.show(rows, ({ room, closed, asleep, who, box, ropes, sign, number }, floor) => {
      const stage = stages[floor - 1];
      const isNext = floor === now + 1;
      room.ShowImage(stage ? floor % 2 : TOP);
      closed.active = stage !== undefined && floor > now + 1;
      asleep.active = stage !== undefined && floor <= now;
      if (stage) put(who, sleeperOf(stage.imageID));
      // The one that waits to be opened is an object of its own
      box.node.active = !!stage?.chest && !(floor === now && !stage.chest.open);
      box.ShowImage(stage?.chest?.open ? 1 : 0);
      box.node.x = isNext ? LADDER - 10 : BOX;
      ropes.active = stage !== undefined;
      sign.node.active = stage !== undefined;
      sign.ShowImage(isNext ? 1 : 0);
      number.text = `${floor}层`;
    });
  }

  protected override UpdateScene({ state }: PlaceRecord): void {
    const { ui } = this;
    const { Tower } = APP.DATA;
    const tower = Tower.selected;
    const { now, all } = state.progress!;
    this.showFloors(Tower.GetStage(tower), now);
    const height = (floor: number) => -FLOOR * (all - floor + 1.5);
    ui.shaft.height = FLOOR * (all + 1) + 400;
    ui.hall.y = height(0) + FLOOR / 2 - ui.hall.height / 2;
    ui.ahead.y = height(Math.min(now + 2, all + 1));
    ui.next.y = height(now + 1);
    ui.here.y = height(now);
    // Before the door, as long as there is no floor below
    ui.below.y = now ? height(now - 1) : height(0) - 130;
    // Where no chest stands
    const hasRoom = now > 0 && !Tower.GetStage(tower)[now - 1]!.chest;
    ui.beside.y = hasRoom ? ui.here.y : ui.below.y;
    ui.reward.Show(state.next!.goods);
    ui.walker.Show(Tower.towerData?.find(({ difficult }) => difficult === tower)?.team[0] ?? 0);
    const from = seen[tower] ?? now;
    seen[tower] = now;
    if (from === now && ui.walker.isWalking) return;
    ui.walker.StandAt([LADDER, height(from)]);
    if (from !== now) ui.walker.Go([[LADDER, height(now)]]);
    const offset = now ? FLOOR / 2 - SEEN - height(now + 2) : ui.shaft.height;
    if (this.shown !== `${tower} ${now}`)
      ui.climb.scrollToOffset(0, offset, this.shown && from !== now ? 0.8 : 0);
    this.shown = `${tower} ${now}`;
  }
}

registerController('BIZTower', BIZTower);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTower: BIZTower;
  }
}
