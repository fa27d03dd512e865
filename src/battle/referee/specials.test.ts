/*
 * Checks what a hit sets off besides damage: further skills released by triggers, by tornadoes and
 * by the fire dragon, and the bonuses for a kill or a lone target. Each test opens a match, places
 * enemies and a bullet by hand, then steps it with explicit hit checks or `MyTS.run`. `match` is
 * shared, so a test has to open it before it touches anything else.
 */
import { afterEach, expect, test } from 'vitest';
import { FlightType } from '../../config/kinds.ts';
import { MyTS } from '../core/my-ts.ts';
import { type Match, openMatch } from './testing.ts';

/** Skills that others release. They stay where they start. */
const RELEASED = [1, 2, 3].map(
  (id) =>
    ({
      id,
      type: 99,
      isActive: 1,
      attackRange: 0,
      bulletPosition: 4,
      collisionType: FlightType.ground,
      collision: 9,
      damageFrames: 9999,
      damageFrequency: 9999,
    }) as const,
);

let match: Match;

afterEach(() => match.close());

async function open(blood = 10_000): Promise<void> {
  match = await openMatch({ kinds: [{ blood, speedY: 0 }], skills: RELEASED });
}

/** Released skills with their start points. */
const released = () =>
  match.bullets.flatMap(({ bulletTabel: { id }, startPosX, startPosY }) =>
    id <= 3 ? [[id, startPosX, startPosY]] : [],
  );

test('hits release skills at the bullet: on the first hit, on each hit, and on a kill', async () => {
  await open(100);
  match.enemy(10, 30);
  match.enemy(20, 30);
  match.bullet(
    {
      id: 7,
      collisionType: FlightType.blast,
      firstHitTriggerArr: [1],
      hitTriggerArr: [2],
      animalDieArr: [3],
    },
    5,
    6,
  );
  // Both enemies have 100 blood and take 100 damage, so this single check yields one first hit,
  // two hits and two kills.
  match.checkHits();
  expect(released()).toEqual([
    [1, 5, 6],
    [2, 5, 6],
    [2, 5, 6],
  ]);
  // Releases on a kill are delayed: 19 frames bring none, and the 20th brings one for each dead
  // enemy, at the bullet's point.
  for (let i = 0; i < 19; i++) MyTS.run();
  expect(released()).toHaveLength(3);
  MyTS.run();
  expect(released().slice(3)).toEqual([
    [3, 5, 6],
    [3, 5, 6],
  ]);
});

test('tornadoes release a small one after a common number of hits', async () => {
  await open();
  MyTS.releaseTormadoWhenHitAnimal = 2;
  for (const x of [0, 10, 20]) match.enemy(x);
  const tornado = { id: 10180, collisionType: FlightType.blast, specialSkillArr: [1] };
  const { bulletTabel } = match.bullet(tornado);
  // Three enemies are touched and two are needed: 3 = 1 × 2 + 1 gives one release and carries 1
  // over.
  match.checkHits();
  expect([released().length, bulletTabel.tormadoHitAnimalCounts]).toEqual([1, 1]);
  // The carried 1 plus the same three enemies make 4, so two more are released and nothing
  // remains.
  match.checkHits();
  expect([released().length, bulletTabel.tormadoHitAnimalCounts]).toEqual([3, 0]);
});

test('the fire dragon releases a big fire at its target and small ones on its way', async () => {
  await open();
  const skill = {
    id: 10250,
    collisionType: FlightType.fireDragon,
    specialSkillArr: [1, 2],
    otherSetting: 'lockType:2_damageOnce:1',
  };
  const dragon = match.bullet(skill);
  match.checkHits();
  expect(released()).toEqual([]);
  dragon.setPosition(10, 20);
  // This flag releases the first entry of `specialSkillArr`; `subsidiaryBulletActive` below
  // releases the second.
  dragon.isActivation = true;
  match.checkHits();
  dragon.subsidiaryBulletActive = true;
  match.checkHits();
  // Nothing new may come from this check: `breatheFire` clears `subsidiaryBulletActive` once it
  // has released the small fire.
  match.checkHits();
  expect(released()).toEqual([
    [1, 10, 170],
    [2, 10, 170],
  ]);
});

const STRIKE = { id: 10140, collisionType: FlightType.strike, otherSetting: 'lockType:1' } as const;
const NOVA = { id: 10210, collisionType: FlightType.blast } as const;
const SUSTAINED = {
  id: 10160,
  collisionType: FlightType.strike,
  otherSetting: 'lockType:1_isSustain:1',
} as const;

// A hit does 100 damage, so 100 blood means a kill and 101 a survivor.
test.each([
  [
    'a strike that kills brings the next one nearer',
    STRIKE,
    100,
    1,
    'skill 10140 kill animal, cd reduce',
    300,
  ],
  ['one that does not kill has to wait', STRIKE, 101, 1, undefined, undefined],
  ['so does a nova that hits somebody alone', NOVA, 999, 1, 'skill 10210 target only one, cd reduce', 300],
  ['but not one that hits two', NOVA, 999, 2, undefined, undefined],
  ['a beam lasts longer with a kill', SUSTAINED, 100, 1, 'sustain skill kill animal, add sutain frame', 30],
])('%s', async (_, skill, blood, enemies, type, value) => {
  const own = { ...skill, type: 3, isActive: 1, specialSkill: 300, attackFrequency: 50 } as const;
  match = await openMatch({ kinds: [{ blood }], skills: [own] });
  const owner = match.data.getPetById(skill.id)!;
  Object.assign(owner, { totalFrames: 0, sutianFrames: 30 });
  for (let i = 0; i < enemies; i++) match.enemy();
  const bullet = match.bullet(own, 0, 0, match.field.animals[0]);
  // `match.bullet` puts the bullet in flight without a shot by its owner, so its shooting fields
  // are filled in here.
  Object.assign(bullet, { petLifeType: 1, petIsFirstAttack: true, leftFrames: 5 });
  match.checkHits();
  const [message] = match.field.sentMessages('C2S_BulletSpecialThing');
  expect([message?.type, message?.value]).toEqual([type, value]);
  // A reduced wait moves `totalFrames` from 0 to 15, which is 300 thousandths of the frequency 50;
  // a longer beam has 5 + 30 = 35 frames left.
  expect([owner.totalFrames, bullet.leftFrames]).toEqual([value === 300 ? 15 : 0, value === 30 ? 35 : 5]);
});
