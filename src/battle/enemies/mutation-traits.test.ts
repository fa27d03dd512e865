/*
 * Hits one enemy with chosen random numbers and checks which mutations follow, how strong they are
 * and when they end. `mutate` prepares the field and the hit; the tests then run frames and read
 * the enemy's values.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { fightRandom } from '../core/local-random.ts';
import type { Animal } from './animal.ts';
import { type Field, openField } from './testing.ts';

let field: Field;

afterEach(() => field.close());

/** Hits an enemy once for this damage. `draws`: the next random numbers. */
async function mutate(draws: number[], damage = 10): Promise<Animal> {
  field = await openField({ battleType: 10, kinds: [{ blood: 1000, armor: 10 }] });
  const animal = field.add();
  // Set after the enemy is added, so that its spawning uses up none of the draws. They are taken
  // in the order hardened, raging, dwarf, fire wheel; after them each draw is 0.99, which is above
  // every chance.
  const next = vi.spyOn(fightRandom, 'next').mockReturnValue(0.99);
  for (const draw of draws) next.mockReturnValueOnce(draw);
  animal.attacked(1, -damage, 1, false, false, 1, 10010, '', 10010);
  return animal;
}

const NO = 0.99;

// The draws of the first row equal the chances, which must not be enough. A damage of 801 leaves
// 199 of 1000 blood, just under a fifth, and needs no draw.
test.each<[string, number[], number, object]>([
  ['nothing', [0.1, 0.05, 0.05, 0.05], 10, { speed: 1, share: 1, armor: 10, dodge: 0, scale: 1 }],
  ['a hardened giant', [0.09], 10, { speed: 0.8, share: 0.2, armor: 10, dodge: 0, scale: 1.2 }],
  ['a raging giant', [NO, 0.04], 10, { speed: 4, share: 1, armor: 10, dodge: 0, scale: 1.2 }],
  ['a last giant', [], 801, { speed: 0.5, share: 1, armor: 30, dodge: 0, scale: 1.2 }],
  ['a dwarf', [NO, NO, 0.04], 10, { speed: 1.6, share: 1, armor: 10, dodge: 600, scale: 0.8 }],
  [
    'giant and dwarf',
    [0, 0, 0],
    10,
    { speed: 0.8 * 4 * 1.6, share: 0.2, armor: 10, dodge: 600, scale: 1.4 * 0.8 },
  ],
])('a hit makes it %s', async (_, draws, damage, expected) => {
  const animal = await mutate(draws, damage);
  field.run(10);
  const { y } = animal;
  field.run();
  // An ordinary enemy walks one unit per frame, so the way of one frame is the speed factor. The
  // sizes are those after 10 frames, so the step of the 11th is taken back: 1.22 becomes 1.2.
  const is = {
    speed: y - animal.y,
    share: animal.getDamageCoefficient(),
    armor: animal.getArmor(),
    dodge: animal.getDodge(),
    scale: animal.getAnimalScale() - 0.02 * Math.sign(animal.getAnimalScale() - 1),
  };
  for (const [name, value] of Object.entries(expected))
    expect(is[name as keyof typeof is], name).toBeCloseTo(value, 1);
});

test('a giant returns to its size, and no longer resists states', async () => {
  const animal = await mutate([NO, 0.04]);
  expect(animal.isResistDebuff()).toBe(true);
  // One frame before the 8 seconds of 40 frames end. Shrinking from 2.5 to 1 then takes 75 frames,
  // so 100 more are enough.
  field.run(319);
  expect([animal.getAnimalScale(), animal.isResistDebuff()]).toEqual([2.5, true]);
  field.run(100);
  expect([animal.getAnimalScale(), animal.isResistDebuff()]).toEqual([1, false]);
});

// The field hands out the same object again after the death, so mutations must not outlive the
// enemy.
test('a new enemy has no mutations', async () => {
  const animal = await mutate([0, 0, 0], 801);
  field.run(50);
  animal.killAnimal();
  field.run(30);
  expect(field.add()).toBe(animal);
  expect([animal.getAnimalScale(), animal.getArmor(), animal.getDodge()]).toEqual([1, 10, 0]);
});

// The hit leaves 500 blood and the wheel gives back 15% of 1000, which makes 650. The ride lasts
// 70 + 49 + 1 = 120 frames.
test('on the fire wheel an enemy heals, takes no damage and does not attack', async () => {
  const animal = await mutate([NO, NO, NO, 0.04], 500);
  expect(animal.leftBlood).toBe(650);
  animal.attacked(1, -10, 1, false, false, 1, 10010, '', 10010);
  expect([animal.leftBlood, animal.figure.node.active]).toEqual([650, false]);
  field.run(70);
  expect(animal.y).toBe(-70 * 5);
  field.run(49);
  field.run();
  expect([animal.isInvincible(), animal.figure.node.active]).toEqual([false, true]);
});
