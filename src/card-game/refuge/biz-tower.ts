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

/** Height of a floor in the view. */
const FLOOR_HEIGHT = 226;
/** Height that stays visible above the next floor. */
const VISIBLE_ABOVE = 226;
const LADDER = -174;
const BOX = 50;
/** Frame of `room` for the top floor. */
const TOP = 2;

/** For each tower, the floor where the climber was last shown: he climbs from there. */
const lastFloors: Record<number, number> = {};

/**
 * The towers. Prices and limits: `src/card-game/rules/tower.ts`; number of floors, what opens the towers of races,
 * enemies and rewards: `content/card-game/tables/modes/tower.ts`. Limits start again at midnight. In a race's tower,
 * the player's six strongest cards of that race fight. Unlock level of the first tower: `Tower` in
 * `content/card-game/tables/functions.ts`.
 */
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
  /** Offset that shows the climber's floor and the objects around it. */
  private offset = 0;

  override OnOpen(): void {
    const { climb } = this.ui;
    this.shown = '';
    // When the phone is turned, fewer floors fit.
    climb.node.on('size-changed', () => climb.scrollToOffset(0, this.offset));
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
      // The chest that can be opened now is an object of its own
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
    const height = (floor: number) => -FLOOR_HEIGHT * (all - floor + 1.5);
    ui.shaft.height = FLOOR_HEIGHT * (all + 1) + 400;
    ui.hall.y = height(0) + FLOOR_HEIGHT / 2 - ui.hall.height / 2;
    ui.ahead.y = height(Math.min(now + 2, all + 1));
    ui.next.y = height(now + 1);
    ui.here.y = height(now);
    // On the lowest floor, outside of the door
    ui.below.y = now ? height(now - 1) : height(0) - 130;
    // On the climber's floor, unless a chest stands there
    const hasRoom = now > 0 && !Tower.GetStage(tower)[now - 1]!.chest;
    ui.beside.y = hasRoom ? ui.here.y : ui.below.y;
    ui.reward.Show(state.next!.goods);
    ui.walker.Show(Tower.towerData?.find(({ difficult }) => difficult === tower)?.team[0] ?? 0);
    const from = lastFloors[tower] ?? now;
    lastFloors[tower] = now;
    if (from === now && ui.walker.isWalking) return;
    ui.walker.StandAt([LADDER, height(from)]);
    if (from !== now) ui.walker.Go([[LADDER, height(now)]]);
    this.offset = now ? FLOOR_HEIGHT / 2 - VISIBLE_ABOVE - height(now + 2) : ui.shaft.height;
    if (this.shown !== `${tower} ${now}`)
      ui.climb.scrollToOffset(0, this.offset, this.shown && from !== now ? 0.8 : 0);
    this.shown = `${tower} ${now}`;
  }
}

registerController('BIZTower', BIZTower);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTower: BIZTower;
  }
}
