import { waitingUntil } from '../panels/record.ts';
import { leaderOf } from '../rules/enemy.ts';
import { type PatrolArea, secretReward } from '../rules/patrol.ts';
import type { PatrolRecord, PatrolTime } from '../rules/refuge-replies.ts';
import { PATROLSTATUS as Status } from '../tables/enums/modes.ts';
import {
  APP,
  bindParts,
  CardFigure,
  type Goods,
  ImageChange,
  ItemIDEnum,
  itemPath,
  Label,
  Node,
  type Point,
  put,
  Sprite,
  Thing,
  Walker,
} from '../toolbox/index.ts';

/** An area is locked until the server sends its record. */
export const statusOf = (record: PatrolRecord | undefined): Status =>
  record ? APP.DATA.Patrol.CheckStatus(record) : Status.LOCK;

/**
 * Whether the player has the level for an area. If it is locked nevertheless, the area before it must be cleared
 * first.
 */
export const hasLevelFor = (record: PatrolRecord | undefined): boolean =>
  record !== undefined &&
  APP.Helper.ConditionHelper.IsConditionEnough(record.condition, record.param1, record.param2);

const secretOf = ({ occupy }: PatrolRecord): PatrolTime | undefined =>
  Object.values(occupy?.secrettask ?? {})[0]?.secrettask_endTime;

const goodsOf = (area: PatrolArea, record: PatrolRecord | undefined): Goods =>
  record && APP.DATA.Patrol.secretTaskOf(record)
    ? secretReward(area)
    : { value: ItemIDEnum.Coin, size: area.coins };

/** Walking speed of guards, in units per second. */
const WALKING_SPEED = 34;

/** How far a guard walks from his post to either side, by area. */
const WALKS: readonly Point[] = [
  [74, 12],
  [66, 4],
  [26, -22],
  [42, 12],
];

/** The place of an area's boss or guard; it may be empty. */
export class Post extends Thing {
  private readonly parts = bindParts(this.node, {
    figure: CardFigure,
    free: Node,
    shade: Node,
    torch: Node,
    fight: Node,
    wait: Node,
    time: Label,
  });
  private readonly walker = Walker.make(this.node);
  private readonly middle: Point = [this.node.x, this.node.y];
  private isOut = false;

  Lay(area: PatrolArea, record: PatrolRecord): void {
    const { figure, free, shade, torch, fight, wait, time } = this.parts;
    const status = statusOf(record);
    const { uid = 0, dailytask_endTime } = record.occupy ?? {};
    const isOut = status === Status.DOING || status === Status.SPECIALDOING;
    const isFree = status === Status.FREE;
    free.active = isFree;
    shade.active = figure.node.active = !isFree;
    if (!isFree) figure.Show(uid || leaderOf(area.battle));
    torch.active = uid > 0;
    fight.active = status === Status.BOSS;
    wait.active = isOut;
    if (isOut) time.text = waitingUntil(Number(secretOf(record) ?? dailytask_endTime), area.patrolTime).text!;
    if (isOut === this.isOut) return;
    this.isOut = isOut;
    if (isOut) this.walk(WALKS[area.id - 1]!);
    else this.walker.StandAt(this.middle);
  }

  /** Walks to and fro until the patrol is over. */
  private walk([x, y]: Point): void {
    const [middleX, middleY] = this.middle;
    this.walker.Go([[middleX + x, middleY + y]], () => this.walk([-x, -y]), WALKING_SPEED);
  }
}

/** The sign of an area: its name and reward, or the level that unlocks it. */
export class Sign extends Thing {
  private readonly parts = bindParts(this.node, {
    open: ImageChange,
    closed: Node,
    area: Label,
    closedArea: Label,
    pay: Sprite,
    coins: Label,
    level: Label,
  });

  Lay(area: PatrolArea, record: PatrolRecord | undefined): void {
    const { open, closed, pay, coins, level, ...names } = this.parts;
    const status = statusOf(record);
    closed.active = status === Status.LOCK;
    open.node.active = !closed.active;
    open.ShowImage(status === Status.COMPLETE ? 1 : 0);
    names.area.text = names.closedArea.text = area.name;
    level.text = hasLevelFor(record) ? '先清前面' : `${area.level}级`;
    const { value, size } = goodsOf(area, record);
    put(pay, itemPath(value));
    coins.text = String(size);
  }
}
