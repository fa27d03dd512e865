/*
 * Keeps the enemies of one kind, on the field and idle, so that dead ones can be used again.
 * `addAnimal()` takes the longest idle enemy or builds one, and `born()` sets it up at its place.
 * `run()` advances those on the field and moves each to the idle list once its death is complete.
 */
import type { Prefab } from '../../engine/assets/asset.ts';
import type { Node } from '../../engine/node/node.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Animal } from './animal.ts';
import type { AnimalTabel } from './animal-tabel.ts';
import type { BattleAnimalStru } from './battle-animal-stru.ts';

/** Most dead enemies of one kind kept for reuse. */
const MOST_IDLE = 101;

/** All enemies of one kind. */
export class AnimalHandle {
  /** Enemies on the field, alive or dying, the newest last. */
  readonly animalArr: Animal[] = [];
  private readonly animalPoneArr: Animal[] = [];

  constructor(
    readonly animalTabel: AnimalTabel,
    private readonly prefab: Prefab | null,
    private readonly effects: Node,
  ) {
    GameEvent.addEventListener(EventString.ResetSkeTimeScale, this.resetSkeTimeScale, this);
  }

  classOver(): void {
    GameEvent.removeListenersOf(this);
    for (const animal of this.animalPoneArr) animal.destroy();
    this.animalPoneArr.length = 0;
  }

  addAnimal(spawn: BattleAnimalStru, x: number, y: number, isDieAddAnimal: boolean): void {
    const animal = this.animalPoneArr.shift() ?? new Animal(this.animalTabel, this.prefab, this.effects);
    this.animalArr.push(animal);
    animal.born(spawn, x, y, isDieAddAnimal);
  }

  run(): void {
    // Backwards, so removals skip nobody. An enemy added during this loop lands behind `i` and
    // first runs in the next frame.
    for (let i = this.animalArr.length - 1; i >= 0; i--) {
      const animal = this.animalArr[i]!;
      animal.run();
      // A dying enemy stays in `animalArr`, and so in the manager's count, until this is set.
      if (!animal.isDieComplete) continue;
      this.animalArr.splice(i, 1);
      if (this.animalPoneArr.length < MOST_IDLE) this.animalPoneArr.push(animal);
      else animal.destroy();
    }
  }

  killCurBattleLevAnimal(): void {
    // Killed enemies leave the list later, in `run()`.
    for (let i = this.animalArr.length - 1; i >= 0; i--) this.animalArr[i]!.killAnimal();
  }

  private resetSkeTimeScale(): void {
    for (const animal of this.animalArr) animal.setSkeScale(MyTS.getTimeScale());
  }
}
