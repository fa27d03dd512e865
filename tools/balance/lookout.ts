import { MyTS } from '../../src/battle/core/my-ts.ts';
import type { Animal } from '../../src/battle/enemies/animal.ts';

/** Height of the display along the upper edge, which hides who stands behind it. */
const DISPLAY = 80;

/** What the player saw of the enemies, glance by glance. */
export interface Sight {
  /** Enemies in view on average, and at most. */
  crowd: number;
  most: number;
  /** Share of the time in which nobody was in view. */
  empty: number;
  /** How far down the foremost enemy was, as a share of the way to the wall: on average, and at most. */
  way: number;
  farthest: number;
  /** Share of the enemies that died behind the upper display. */
  hidden: number;
  /** The least that was left of the wall's life, as a share: cards and partners mend it. */
  wall: number;
}

/** Watches the enemies of one battle. */
export class Lookout {
  private readonly crowds: number[] = [];
  private readonly ways: number[] = [];
  private readonly dead = new Map<number, boolean>();

  private wall = 1;

  glance(): void {
    this.wall = Math.min(this.wall, MyTS.leftBlood / MyTS.wallBlood);
    const all = [MyTS.animalSceneGround, MyTS.animalSceneFly].flatMap(({ children }) => children) as Animal[];
    for (const enemy of all) if (!enemy.isLive) this.dead.set(enemy.serverId, isHidden(enemy));
    const seen = all.filter((enemy) => enemy.isLive && !isHidden(enemy));
    this.crowds.push(seen.length);
    if (seen.length) this.ways.push(Math.max(...seen.map(wayOf)));
  }

  get sight(): Sight {
    return {
      crowd: mean(this.crowds),
      most: Math.max(0, ...this.crowds),
      empty: mean(this.crowds.map((count) => Number(count === 0))),
      way: mean(this.ways),
      farthest: Math.max(0, ...this.ways),
      hidden: mean([...this.dead.values()].map(Number)),
      wall: this.wall,
    };
  }
}

const isHidden = (enemy: Animal) => enemy.getCollisionPosY() > MyTS.rootHeight / 2 - DISPLAY;

function wayOf({ y }: Animal): number {
  const top = MyTS.rootHeight / 2;
  return (top - y) / (top - MyTS.minPosY);
}

function mean(values: number[]): number {
  return values.length ? values.reduce((sum, value) => sum + value, 0) / values.length : 0;
}
