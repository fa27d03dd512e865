import type { Point } from '../../../engine/node/matrix.ts';
import { Node, Sprite, tween } from '../../../ui/index.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { itemPath, put } from '../../toolbox/widgets/index.ts';
import type { Actor } from './actor.ts';

export interface Drop {
  /** Number of the item. */
  value: number;
  size: number;
}

/** Gold and experience, which only the result shows. */
const HIDDEN_ITEMS: readonly number[] = [ItemIDEnum.Coin, ItemIDEnum.UserExp];
const FLIGHT = {
  floorOffsetY: 14,
  highest: 110,
  duration: 0.28,
  flyDuration: 0.45,
  flyDelay: 0.25,
  minRangeX: 20,
  maxRangeX: 70,
};
const SIZE = 54;
/** Chance that a fallen enemy drops something, and that it drops a second item. */
const DROP_CHANCE = 0.5;

/** Lets fallen enemies drop the fight's awards, which then fly to the bag. The last enemy drops all that are left. */
export class DropManager {
  private willShowItems: Drop[] = [];

  constructor(
    private readonly parent: Node,
    private readonly endPos: Point,
    /** Called when an item has arrived at the bag. */
    private readonly OnItemPlayEnd: () => void,
  ) {}

  Init(rewards: readonly Drop[]): void {
    this.willShowItems = rewards.filter(({ value }) => !HIDDEN_ITEMS.includes(value));
  }

  UnitDie(actor: Actor, enemiesLeft: number): void {
    if (!enemiesLeft) this.ShowDrop(actor, this.willShowItems.length);
    else if (Math.random() >= DROP_CHANCE) this.ShowDrop(actor, Math.random() >= DROP_CHANCE ? 2 : 1);
  }

  private ShowDrop(actor: Actor, count: number): void {
    for (let i = 0; i < count && this.willShowItems.length; i++) {
      const which = Math.floor(Math.random() * this.willShowItems.length);
      this.play(actor, this.willShowItems.splice(which, 1)[0]!);
    }
  }

  private play({ GO: { x, y } }: Actor, { value }: Drop): void {
    const node = new Node('drop');
    node.setSize(SIZE, SIZE);
    put(node.addComponent(Sprite), itemPath(value));
    this.parent.addChild(node);
    const { floorOffsetY, highest, duration, flyDuration, flyDelay, minRangeX, maxRangeX } = FLIGHT;
    node.setPosition(x, y + 30 + 2 * (Math.random() - 0.5) * floorOffsetY);
    const aside = (minRangeX + Math.random() * (maxRangeX - minRangeX)) * (Math.random() > 0.5 ? -1 : 1);
    tween(node)
      .to(duration, { x: x + aside, y: y + highest }, 'quadOut')
      .to(duration, { y: y + 10 }, 'bounceOut')
      .delay(Math.random() * flyDelay)
      .to(flyDuration, { x: this.endPos.x, y: this.endPos.y }, 'quadIn')
      .call(() => {
        node.destroy();
        this.OnItemPlayEnd();
      })
      .start();
  }
}
