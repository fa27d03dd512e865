import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';

/** What an `attackType` leaves out, by the enemies' `positionType`: 2 those that fly, 3 those that walk. */
const SPARED: Readonly<Record<number, number | undefined>> = { 2: 3, 3: 2 };

/** Whether a skill with that `attackType` reaches an enemy at its height. */
export function isReached({ animalTabel }: Animal, attackType: number): boolean {
  return animalTabel.positionType !== SPARED[attackType];
}

/** Of ordinary enemies, the character only looks at the lowest of that share, and one more. */
const LOWEST = 0.15;

/** Chances by how far an enemy still has to walk, in shares of the field: the first that is above it counts. */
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

/** Chooses enemies to aim at. Range 1 is the whole field, less is that share of it from the wall up. */
export class Targets {
  constructor(private readonly animalManager: AnimalManager) {}

  /** Whoever lives, bottles too. */
  getAllAnimal(attackType = 0): Animal[] {
    const found: Animal[] = [];
    for (const { animalArr } of this.animalManager.animalHandleArr) {
      for (const animal of animalArr) if (animal.isLive && isReached(animal, attackType)) found.push(animal);
    }
    return found;
  }

  /** Whether anybody to aim at stands below the range's end. */
  isFindAnimal(range: number, attackType: number): boolean {
    const top = topOf(range);
    return this.animalManager.animalHandleArr.some(
      ({ animalTabel, animalArr }) =>
        !animalTabel.isBottle() &&
        animalArr.some((animal) => animal.isLive && animal.y < top && isReached(animal, attackType)),
    );
  }

  /** By lot: bosses and those near their goal have the best chances. */
  getTargetAnimal(range: number, attackType: number, isForRole = false): Animal | null {
    const top = topOf(range);
    const all = this.getAllAnimal(attackType).filter(
      ({ animalTabel, y }) => !animalTabel.isBottle() && y <= top,
    );
    const bosses = all.filter(isBoss);
    let others = all.filter((animal) => !isBoss(animal));
    if (isForRole) {
      others.sort((a, b) => a.y - b.y);
      others = others.slice(0, Math.floor(LOWEST * others.length) + 1);
    }
    const chances = isForRole ? FOR_CHARACTER : FOR_OTHERS;
    return draw([...bosses, ...others], (animal) =>
      weightOf(animal, isBoss(animal) ? chances.boss : chances.other),
    );
  }

  /** Anybody whose way from that point is between the two. */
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

/** World bosses have no better chances than others. */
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
