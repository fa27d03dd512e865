/*
 * Follows the damage of one hit through its factors, and the random numbers that are drawn on the
 * way. `hit` opens a match with one enemy and one bullet at the same height, applies the changes
 * that a case asks for and returns the damage of a single hit check. It leaves the match in
 * `match`, where tests can then read the recorded draws in `match.uses` or let the field run on.
 * Without changes the damage is 100, so most expected values read as percentages.
 */
import { afterEach, expect, test } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import { tabelOf } from '../bullets/testing.ts';
import { MyTS } from '../core/my-ts.ts';
import { crowdFactor } from './damage.ts';
import { type Match, openMatch } from './testing.ts';

/**
 * Must agree with the cases below: nature 2 is the key in `fearNature` and `resistNature`, and 100
 * + 2 is the abyss rule 102.
 */
const FIRE = 2;

let match: Match;

afterEach(() => match.close());

/** The damage that one bullet does to one enemy. */
async function hit({
  figures = {},
  kind = {},
  skill = {},
  shooter = {},
  numbers = [5001, 1, 1],
  y = 300,
}: {
  figures?: Partial<typeof MyTS>;
  kind?: object;
  skill?: Parameters<typeof tabelOf>[0];
  shooter?: object;
  /**
   * Used in the order of the draws: here the critical hit, then the range of the damage, then the
   * extra damage. A number n acts as (n − 1) / 10,000, so 5001 is exactly one half and 1 is the
   * lower end.
   */
  numbers?: number[];
  /**
   * The height of the centre of the enemy's hit box. The default is well beyond the border of
   * "near the wall", which lies between 7 and 8 in this field.
   */
  y?: number;
}): Promise<number> {
  match = await openMatch({ kinds: [{ blood: 10_000, ...kind }] });
  // `MyTS` is one object shared with the damage code, which reads these figures from it during the
  // hit.
  Object.assign(MyTS, figures);
  match.enemy(0, y);
  const bullet = match.bullet({ collisionType: FlightType.blast, nature: FIRE, ...skill }, 0, y);
  Object.assign(bullet.petAttriStru, shooter);
  return match.checkHits(...numbers)[0]!;
}

test.each<[string, number, Parameters<typeof hit>[0]]>([
  ['the attack', 100, {}],
  ["the skill's share of it", 250, { skill: { damage: 2500 } }],
  ['a low number of the range', 95, { figures: { damageMin: 0.95, damageMax: 1.05 } }],
  [
    'a middling number of the range',
    100,
    { figures: { damageMin: 0.95, damageMax: 1.05 }, numbers: [1e4, 5001, 1] },
  ],
  ['a critical hit', 180, { shooter: { crit: 500, critDamage: 800 } }],
  ['a missed chance of one', 100, { shooter: { crit: 499, critDamage: 800 } }],
  [
    'an unhurt enemy',
    180,
    { shooter: { crit: 100, critDamage: 800 }, figures: { critUpWhenAnimalBloodFull: 400 } },
  ],
  ['an enemy that fears fire', 130, { kind: { fearNature: '3:900_2:300' } }],
  ['an enemy that resists fire', 50, { kind: { resistNature: '1_2' } }],
  ['an enemy near the wall', 125, { figures: { damageUpWhenAnimalNear: 250 }, y: 7 }],
  ['an enemy that is not near yet', 100, { figures: { damageUpWhenAnimalNear: 250 }, y: 8 }],
  ['a broken wall', 120, { figures: { damageUpWhenWallBloodPercent30: 200, leftBlood: 29 } }],
  ['three main skills', 130, { figures: { damageUpWhenAddNewSkill: 100, activeMainSkillCounts: 3 } }],
  ['an abyss without fire', 40, { figures: { type2ModeIdArr: [102] } }],
  ['an abyss without lightning', 100, { figures: { type2ModeIdArr: [103] } }],
  ['armour, of which some goes through', 25, { kind: { armor: 90 } }],
  [
    'many of these at once',
    Math.ceil(2 * (1 + 0.25 + 0.5) * 1.2 * 0.75 * 1.5 * 100),
    {
      figures: {
        damageUpWhenAnimalNear: 250,
        damageUpWhenWallBloodPercent30: 500,
        leftBlood: 1,
        damageUpWhenAddNewSkill: 250,
        activeMainSkillCounts: 2,
        damageExtraMax: 400,
      },
      kind: { fearNature: '2:250', resistNature: '2' },
      shooter: { crit: 1000, critDamage: 1000 },
      numbers: [1, 1, 5001],
      y: 0,
    },
  ],
])('%s: %i', async (_, damage, scene) => {
  // Some cases sit right on a limit: a `crit` of 500 meets the drawn half and 499 misses it, and
  // armour of 90 takes only 75 of 100. The last case comes to 472.5 before it is rounded up: 2 for
  // the critical hit, 1.75 for wall and nearness, 1.2 extra, 0.75 for nature (250 − 500) and 1.5
  // for two main skills.
  expect(await hit(scene)).toBe(damage);
});

test('each hit reports its random numbers in the order in which they are drawn', async () => {
  const figures = {
    seckillProbabilityWhenDamage: 20,
    transProbabilityWhenDamage: 30,
    minTransDistanceProbability: 200,
    critUpWhenAnimalBloodFull: 50,
    damageMin: 0.95,
    damageMax: 1.05,
    damageExtraMin: 100,
    damageExtraMax: 300,
  };
  // The multiple of 2 doubles the chances of an instant kill, from 0.02 to 0.04, and of moving the
  // enemy, from 0.03 to 0.06.
  const skill = { specialSkillMultiple: 2, stateType: 1, stateProbability: 250, stateHitType: 1 };
  // 601 is exactly the chance of 0.06, so the enemy is moved and a position is drawn as well. Each
  // 10,000 makes a roll fail; an instant kill, for example, would skip the draws for the damage.
  const numbers = [10_000, 10_000, 1, 1, 601, 5001, 10_000];
  await hit({ figures, skill, kind: { dodge: 100 }, shooter: { crit: 100 }, numbers: [10_000, ...numbers] });
  // The enemy's position is 50 below the centre of its hit box.
  const [feet, top] = [250, 667];
  expect(match.uses).toEqual([
    ['is dodge', 0.1],
    ['seckill', 0.04],
    ['crit', 0.15],
    ['damage coefficient', 0.95, 1.05],
    ['damage extra coefficient', 0.1, 0.3],
    ['trans animal', 0.06],
    ['trans animal position', feet + (top - feet) / 5, top],
    ['frost', 0.25],
  ]);
  match.field.run(100);
  // 5001 picks the middle of the range from 333.4 to 667, which is 500.2.
  expect(match.field.animals[0]!.y).toBeCloseTo((feet + (top - feet) / 5 + top) / 2);
});

test.each([
  ['a lucky hit kills at once', 1, 1, 10_000],
  ['without a chance, no number is drawn for it', 1, 0, 100],
  ['but no boss', 5, 1, 100],
])('%s', async (_, animalType, specialSkillMultiple, damage) => {
  // Both chances are certain at a multiple of 1, so a missing draw is due to the boss or to the
  // multiple of 0.
  const figures = { seckillProbabilityWhenDamage: 1000, transProbabilityWhenDamage: 1000 };
  expect(await hit({ figures, kind: { animalType }, skill: { specialSkillMultiple } })).toBe(damage);
  expect(match.uses.map(([useTo]) => useTo).includes('seckill')).toBe(damage === 10_000);
  expect(match.uses.map(([useTo]) => useTo).includes('trans animal')).toBe(false);
});

test.each([
  [1, 50, [1, 0.95, 1.9 / 3, 0.475]],
  [0, 0, [1, 1, 1, 1]],
  [3, 100, [1, 1, 1, (0.9 * 3) / 4]],
])(
  'damage to many enemies: full up to %i, then %i thousandths less for each',
  (maxAnimalCounts, damageReduce, factors) => {
    const row = tabelOf({ maxAnimalCounts, damageReduce });
    // With 1 and 50, `steps` is 1 and `most` is 1 + round(0.5) = 2. Two enemies get 0.95 each;
    // from there on a total of 1.9 is shared, so three get 1.9 / 3. With 3 and 100, `most` is 3,
    // and four enemies share 3 × 0.9. A `damageReduce` of 0 returns 1 before anything is divided
    // by it.
    expect([1, 2, 3, 4].map((touched) => crowdFactor(row, touched))).toEqual(
      factors.map((factor) => expect.closeTo(factor)),
    );
  },
);
