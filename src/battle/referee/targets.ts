// Which enemy a skill, a partner or the character aims at: a random one, bosses and near ones more often. The player
// can't choose it. What the character walks to: `src/battle/bullets/role2.ts`.

import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';

/**
 * The `positionType` that an `attackType` can't hit: 2 doesn't hit flying enemies (3), 3 doesn't hit walking ones
 * (2).
 */
const CANNOT_HIT: Readonly<Record<number, number | undefined>> = { 2: 3, 3: 2 };

/** Whether a skill with this `attackType` can hit the enemy. */
export function canHit({ animalTabel }: Animal, attackType: number): boolean {
  return animalTabel.positionType !== CANNOT_HIT[attackType];
}

/** Among ordinary enemies, the character aims only at the lowest: this share of them, plus one. */
const LOWEST_SHARE = 0.15;

/**
 * Weight of an enemy in the random choice, by its way to its goal as a share of the field. The first entry with a
 * longer way counts.
 */
type Weights = readonly (readonly [way: number, weight: number])[];
const ANYWHERE = Number.POSITIVE_INFINITY;

const FOR_CHARACTER: { boss: Weights; other: Weights } = {
  boss: [
    [0.2, 50],
    [0.3, 40],
    [0.4, 30],
    [0.5, 20],
    [ANYWHERE, 10],
  ],
  other: [
    [0.1, 12],
    [0.2, 8],
    [0.3, 6],
    [0.4, 4],
    [0.5, 2],
    [ANYWHERE, 1],
  ],
};
const FOR_OTHERS: typeof FOR_CHARACTER = {
  boss: [
    [0.1, 20],
    [ANYWHERE, 10],
  ],
  other: [
    [0.2, 3],
    [0.3, 2],
    [ANYWHERE, 1],
  ],
};

/** Chooses targets. Range 1 is the whole field; a lower range is that share of it, from the wall up. */
export class Targets {
  constructor(private readonly animalManager: AnimalManager) {}

  /** All living enemies that the `attackType` can hit, including bottles. */
  getAllAnimal(attackType = 0): Animal[] {
    const found: Animal[] = [];
    for (const { animalArr } of this.animalManager.animalHandleArr) {
      for (const animal of animalArr) if (animal.isLive && canHit(animal, attackType)) found.push(animal);
    }
    return found;
  }

  /** Whether there is an enemy to aim at within this range. */
  isFindAnimal(range: number, attackType: number): boolean {
    const top = topOf(range);
    return this.animalManager.animalHandleArr.some(
      ({ animalTabel, animalArr }) =>
        !animalTabel.isBottle() &&
        animalArr.some((animal) => animal.isLive && animal.y < top && canHit(animal, attackType)),
    );
  }

  /** A random target. Bosses and enemies near their goal are the most likely. */
  getTargetAnimal(range: number, attackType: number, isForRole = false): Animal | null {
    const top = topOf(range);
    const all = this.getAllAnimal(attackType).filter(
      ({ animalTabel, y }) => !animalTabel.isBottle() && y <= top,
    );
    const bosses = all.filter(isBoss);
    let others = all.filter((animal) => !isBoss(animal));
    if (isForRole) {
      others.sort((a, b) => a.y - b.y);
      others = others.slice(0, Math.floor(LOWEST_SHARE * others.length) + 1);
    }
    const chances = isForRole ? FOR_CHARACTER : FOR_OTHERS;
    return draw([...bosses, ...others], (animal) =>
      weightOf(animal, isBoss(animal) ? chances.boss : chances.other),
    );
  }

  /** A random enemy between these two distances from the point. */
  getAnimalAround(
    x: number,
    y: number,
    nearest: number,
    farthest: number,
    attackType: number,
  ): Animal | null {
    const found = this.getAllAnimal(attackType).filter((animal) => {
      const way = Math.hypot(animal.getCollisionPosX() - x, animal.getCollisionPosY() - y);
      return way >= nearest && way <= farthest;
    });
    return draw(found, () => 1);
  }
}

function topOf(range: number): number {
  return range === 1 ? ANYWHERE : MyTS.minPosY + (MyTS.maxPosY - MyTS.minPosY) * range;
}

/** World bosses are as likely to be chosen as ordinary enemies. */
function isBoss({ animalTabel }: Animal): boolean {
  return animalTabel.isSmalllBoss() || animalTabel.isBigBoss();
}

function weightOf(animal: Animal, weights: Weights): number {
  const way = animal.getAttackDistance() / (MyTS.maxPosY - MyTS.minPosY);
  return weights.find(([farthest]) => way < farthest)![1];
}

function draw(animals: readonly Animal[], weigh: (animal: Animal) => number): Animal | null {
  if (animals.length === 0) return null;
  const weights = animals.map(weigh);
  let point = fightRandom.next() * weights.reduce((sum, weight) => sum + weight);
  for (const [i, animal] of animals.entries()) {
    point -= weights[i]!;
    if (point < 0) return animal;
  }
  return null;
}
