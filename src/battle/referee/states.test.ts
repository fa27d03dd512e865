/*
 * Checks which lasting effects, pushes and pulls a hit passes on to an enemy, and with which
 * arguments. `hit` opens a match, replaces the enemy's effect methods with recorders, feeds fixed
 * random numbers to one hit check and returns the recorded calls. Durations, chances, resistances
 * and halving rules therefore show up as plain numbers in the expected lists. Tests that need
 * several bullets, enemies or checks set up the match themselves.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import type { tabelOf } from '../bullets/testing.ts';
import { MyTS } from '../core/my-ts.ts';
import type { Animal } from '../enemies/animal.ts';
import { type Match, openMatch } from './testing.ts';

type Skill = Parameters<typeof tabelOf>[0];

/** Effects of a hit, each with a chance of a quarter. Below them are random numbers on both sides of that chance. */
const state = {
  stateFrames: 41,
  stateFrequency: 20,
  stateProbability: 250,
  stateHitType: 1,
  combustionoValue: 200,
};
const slow = { speedScale: 600, speedSFrames: 60, speedSProbability: 250, speedSHitType: 1 };
const bleed = {
  bloodValue: 100,
  bloodFrames: 60,
  bloodFrequency: 10,
  bloodProbability: 250,
  bloodHitType: 1,
};
const drain = {
  blood2Value: 10,
  blood2Frames: 80,
  blood2Frequency: 20,
  blood2Probability: 250,
  blood2HitType: 1,
};
/**
 * The two neighbouring numbers on either side of the limit for a chance of 250 thousandths: 2501
 * still passes, 2502 is the first to fail.
 */
const PASSES = 2501;
const FAILS = 2502;

/**
 * The hit's own damage doesn't go through these methods, so the recorded lists hold nothing but
 * side effects.
 */
const LEFT = ['addState', 'addSpeedScale', 'changeBlood', 'addRepel', 'addTraction'] as const;

let match: Match;

afterEach(() => match.close());

/** Collects the effects that hits have on an enemy. */
function leavings(animal: Animal): unknown[][] {
  const left: unknown[][] = [];
  for (const name of LEFT) {
    // The replacement only records, so the enemy never really gets the state, and an effect can't
    // influence a later one.
    vi.spyOn(animal, name).mockImplementation((...args: unknown[]) => left.push([name, ...args]));
  }
  return left;
}

/** The effects of one hit with 100 damage, when states last half as long again. */
async function hit(skill: Skill, number: number, kind = {}, rules: number[] = []): Promise<unknown[][]> {
  match = await openMatch({ kinds: [{ blood: 10_000, ...kind }] });
  // 500 thousandths more makes the factor 1.5. `rules` holds ids of 200 plus a state's number,
  // such as 201 for frost.
  Object.assign(MyTS, { badStateFramesUp: 500, type2ModeIdArr: rules });
  // The recorders have to be in place before the check; the array keeps filling while it runs.
  const left = leavings(match.enemy());
  match.bullet({ collisionType: FlightType.blast, id: 7, bulletName: 'x', ...skill });
  // Three numbers are used up before the effects are rolled, so the fourth decides about the
  // effect.
  match.checkHits(10_000, 1, 1, number, 1, 1);
  return left;
}

/**
 * The last arguments of `changeBlood`: the bullet's server id, the skill's id and name, and
 * `belongBulletId`, here 0.
 */
const BLOOD = [expect.any(Number), 7, 'x', 0];

// Durations are multiplied by 1.5, such as 41 to 61.5, except in `addState` for the three holding
// states. Values are thousandths: a burn of 200 takes 0.2 × 100 damage = 20 blood, or the share
// 0.2 for type 5.
test.each<[string, string, Skill, unknown[][]]>([
  [
    'frost',
    'resistFrost',
    { ...state, stateType: 1 },
    [
      ['addState', 1, 41, 0],
      ['addSpeedScale', 0, 61.5, 0],
    ],
  ],
  [
    'vertigo',
    'resistVertigo',
    { ...state, stateType: 2 },
    [
      ['addState', 2, 41, 0],
      ['addSpeedScale', 0, 61.5, 0],
    ],
  ],
  [
    'paralysis',
    'resistParalysis',
    { ...state, stateType: 3 },
    [
      ['addState', 3, 41, 0],
      ['addSpeedScale', 0, 61.5, 0],
    ],
  ],
  [
    'combustiono',
    'resistCombustiono',
    { ...state, stateType: 4 },
    [
      ['addState', 4, 61.5, 0],
      ['changeBlood', 1, 1, -20, 61.5, 20, ...BLOOD],
    ],
  ],
  [
    'combustiono',
    'resistCombustiono',
    { ...state, stateType: 5 },
    [
      ['addState', 5, 61.5, 0],
      ['changeBlood', 1, 2, -0.2, 61.5, 20, ...BLOOD],
    ],
  ],
  ['speed scale', 'resistModerate', slow, [['addSpeedScale', 0.6, 90, 0]]],
  ['reduce blood type 1', 'resistBleed', bleed, [['changeBlood', 1, 1, -10, 90, 10, ...BLOOD]]],
  ['reduce blood type2', 'resistBleed', drain, [['changeBlood', 1, 2, -0.01, 120, 20, ...BLOOD]]],
])('the effect %s depends on its chance and on %s', async (useTo, resistance, skill, left) => {
  expect(await hit(skill, PASSES)).toEqual(left);
  expect(match.uses[3]).toEqual([useTo, 0.25]);
  // `hit` overwrites `match`, so the previous one has to be closed first; `afterEach` closes the
  // last.
  match.close();
  expect(await hit(skill, FAILS)).toEqual([]);
  match.close();
  expect(await hit(skill, PASSES, { [resistance]: 1 })).toEqual([]);
  // Resistance is tested before the roll, so an immune enemy uses no fourth random number.
  expect(match.uses).toHaveLength(3);
});

// Frost: 41 / 2 = 20.5 frames, and 20.5 × 1.5 = 30.75 for the standstill. A burn halves only the
// state; its damage still runs for 41 × 1.5 = 61.5 frames.
test('abyss rules halve states, but not the damage of a burn', async () => {
  expect(await hit({ ...state, stateType: 1 }, PASSES, {}, [201, 204])).toEqual([
    ['addState', 1, 20.5, 0],
    ['addSpeedScale', 0, 30.75, 0],
  ]);
  match.close();
  expect(await hit({ ...state, stateType: 4 }, PASSES, {}, [201, 204])).toEqual([
    ['addState', 4, 30.75, 0],
    ['changeBlood', 1, 1, -20, 61.5, 20, ...BLOOD],
  ]);
});

// The pushes are counted for the old enemy, then the young one, in the first check, then for the
// old one in the second. The young enemy is hit first, so it alone gets an effect of type 2.
test.each([
  ['each hit', 1, [1, 1, 1]],
  ['the first hit', 2, [0, 1, 0]],
  ['the first touch', 3, [1, 1, 0]],
  ['nothing', 0, [0, 0, 0]],
])('an effect of %s', async (_, repelHitType, pushes) => {
  match = await openMatch({ kinds: [{ blood: 10_000 }] });
  const [old, young] = [leavings(match.enemy()), leavings(match.enemy(10))];
  const skill = { damageFrames: 9, damageFrequency: 1, hitRepel: 10, repelHitType };
  match.bullet({ collisionType: FlightType.ground, ...skill });
  match.checkHits();
  const first = [old.length, young.length];
  match.checkHits();
  // `old` goes on growing in the second check, so the first count is subtracted.
  expect([...first, old.length - first[0]!]).toEqual(pushes);
});

test('hits push an enemy back and pull it to the bullet, unless it resists', async () => {
  const skill = { hitRepel: 10, repelHitType: 1, tractionSpeed: 3, damageFrequency: 20 };
  // The pull goes to the bullet's centre, here (0, 0). It has no hit type: a `tractionSpeed` other
  // than 0 is enough.
  expect(await hit(skill, 1)).toEqual([
    ['addRepel', 20],
    ['addTraction', 0, 0, 3, 20],
  ]);
  match.close();
  expect(await hit(skill, 1, { resistRepel: 1, resistTraction: 1 })).toEqual([]);
});

test('a tornado does extra damage to a burning enemy, in six parts', async () => {
  match = await openMatch({ kinds: [{ blood: 10_000 }] });
  MyTS.extraDamageWhenTormadoHitCombustion = 60;
  const animal = match.enemy();
  // The state has to be added before `leavings` replaces `addState`, or the enemy wouldn't burn.
  animal.addState(4, 40, 0);
  const left = leavings(animal);
  match.bullet({ collisionType: FlightType.blast });
  // Only this bullet counts as a tornado, by its `belongBulletId`; the plain one before it must
  // add nothing.
  match.bullet({ collisionType: FlightType.blast }).bulletTabel.belongBulletId = 10180;
  match.checkHits();
  // 60 thousandths are spread over 120 / 20 = 6 parts of 0.01 each.
  expect(left.map((args) => args.slice(0, 6))).toEqual([['changeBlood', 1, 2, -0.01, 120, 20]]);
});
