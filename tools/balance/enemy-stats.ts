import { MyTS } from '../../src/battle/core/my-ts.ts';
import type { Animal } from '../../src/battle/enemies/animal.ts';

/** Height of the bar along the upper edge, which hides the enemies behind it. */
const DISPLAY = 80;

/** Statistics of the enemies that a player has seen in a battle. */
export interface EnemyStats {
  /** Number of enemies in view: on average, and at most. */
  average: number;
  most: number;
  /** Share of the time without an enemy in view. */
  empty: number;
  /** Distance that the foremost enemy has covered, as a share of the way to the wall: on average, and at most. */
  distance: number;
  farthest: number;
  /** Share of the enemies that died behind the upper bar. */
  hidden: number;
  /** Lowest share of the wall's life during the battle. Cards and partners repair the wall. */
  wall: number;
}

/** Collects `EnemyStats` during a battle. */
export class EnemyWatcher {
  private readonly crowds: number[] = [];
  private readonly ways: number[] = [];
  private readonly dead = new Map<number, boolean>();

  private wall = 1;

  sample(): void {
    this.wall = Math.min(this.wall, MyTS.leftBlood / MyTS.wallBlood);
    const all = [MyTS.animalSceneGround, MyTS.animalSceneFly].flatMap(({ children }) => children) as Animal[];
    for (const enemy of all) if (!enemy.isLive) this.dead.set(enemy.serverId, isHidden(enemy));
    const seen = all.filter((enemy) => enemy.isLive && !isHidden(enemy));
    this.crowds.push(seen.length);
    if (seen.length) this.ways.push(Math.max(...seen.map(distanceOf)));
  }

  get stats(): EnemyStats {
    return {
      average: mean(this.crowds),
      most: Math.max(0, ...this.crowds),
      empty: mean(this.crowds.map((count) => Number(count === 0))),
      distance: mean(this.ways),
      farthest: Math.max(0, ...this.ways),
      hidden: mean([...this.dead.values()].map(Number)),
      wall: this.wall,
    };
  }
}

const isHidden = (enemy: Animal) => enemy.getCollisionPosY() > MyTS.rootHeight / 2 - DISPLAY;

function distanceOf({ y }: Animal): number {
  const top = MyTS.rootHeight / 2;
  return (top - y) / (top - MyTS.minPosY);
}

function mean(values: number[]): number {
  return values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : 0;
}
