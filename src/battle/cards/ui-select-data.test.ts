/*
 * Checks which skill cards are offered, how they are drawn and what taking one does, against small
 * tables. `deal` loads the rows, begins a battle and builds its skills and cards anew; `offered`
 * then draws once and gives the ids, or false if no pick opens. Numbers put into `vipStream.queue`
 * fix the draws where a result depends on them, and `sent` holds the messages to the server. The
 * drawing code reads `MyTS` at each pick, so a test sets battle values after `deal` and before
 * `offered`.
 */
import { beforeEach, expect, test } from 'vitest';
import type { RowOf } from '../../config/tables/index.ts';
import { loadRows } from '../../config/testing.ts';
import { Node } from '../../engine/node/node.ts';
import { PetBulletData } from '../bullets/pet-bullet-data.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { vipStream } from '../core/random-stream.ts';
import { RandomStru } from '../core/random-stru.ts';
import { beginBattle } from '../core/testing.ts';
import { UISelectData } from './ui-select-data.ts';

/**
 * Both the `nature` of skill 10110 and the key of the effect `2_damage_500_2`, which therefore
 * raises the level of this skill alone.
 */
const FIRE = 2;

/** Two skills that release the same explosion, one that isn't active yet, and the character's shot. */
const SKILLS: Partial<RowOf<'skillTable'>>[] = [
  { id: 10010, type: 1, isActive: 1 },
  { id: 10110, type: 3, isActive: 1, nature: FIRE, hitTriggerArr: [12110] },
  { id: 10120, type: 3, isActive: 1, overTriggerArr: [12110] },
  { id: 10130, type: 3, isActive: 0, roleLevel: 5 },
  { id: 12110, type: 99, isActive: 1, damage: 100, damageUp: 1000, otherSetting: 'isBomb:1' },
];

type Card = Partial<RowOf<'skillSelectTable'>>;

const card = (id: number, columns: Card = {}): Card => ({
  ...{
    id,
    skillId: 10110,
    title: `${id}`,
    content: '',
    weight: 100,
    counts: 1,
    toSkill: ['10110_damage_1_2'],
  },
  ...columns,
});
/**
 * Counts as a card for a new skill in the draw. Skill 10130 asks for `roleLevel` 5, which `myLev`
 * 5 just meets, and `condition2` holds only while the skill isn't active.
 */
const unlocking = card(3, {
  skillId: 10130,
  toSkill: ['10130_id_0_1'],
  condition2: [[101, 10130, 0]],
});

let sent: ReturnType<typeof beginBattle>;
let data: UISelectData;

async function deal(cards: Card[], skillSelectCounts = 1): Promise<void> {
  // Must come first: the constructor of `UISelectData` turns the rows into cards once.
  await loadRows({ skillTable: SKILLS, skillSelectTable: cards });
  sent = beginBattle();
  const ids = [10110, 10120, 10130];
  // `skillIdArr` and `skillLevArr` belong together by index. All three skills are at level 3,
  // which is compared with `minLev` and `maxLev` of a card.
  Object.assign(MyTS, {
    skillSelectCounts,
    myLev: 5,
    maxMainSkillCounts: 5,
    skillIdArr: ids,
    skillLevArr: [3, 3, 3],
  });
  const petData = new PetBulletData();
  petData.robotNode = new Node('robot');
  petData.initBulletTabel();
  for (const skill of petData.mainBulletTabelArr) petData.addMainBulletByBulletTabel(skill);
  data = new UISelectData(petData);
}

const offered = () => {
  // Each call draws anew. Drawing doesn't lower `counts`, so a card can come up again until it is
  // taken.
  const isOpen = data.getSkillSelectTabel();
  return isOpen && data.fineSSTScreenResultArr.map(({ id }) => id);
};

beforeEach(() => deal([]));

test('cards are drawn by their weights, and the draw is reported', async () => {
  await deal([card(1), card(2, { weight: 400 })]);
  // One number from each tenth of the server's range
  vipStream.queue = Array.from({ length: 10 }, (_, i) => new RandomStru(i + 1, 1000 * i + 500));
  const times = [0, 0, 0];
  for (let i = 0; i < 10; i++) times[(offered() as number[])[0]!]!++;
  // The weights add up to 500. The values 500 and 1500 give points near 25 and 75, below the 100
  // of card 1; from 2500 on, the points are near 125 and more and fall to card 2.
  expect(times).toEqual([0, 2, 8]);
  expect(sent[0]).toMatchObject({
    name: 'C2S_UseRandom',
    body: { data: [{ tp: 2, useTo: 'skill select weight', randomStruId: 1, compareValue2: 500 }] },
  });
});

test.each([
  [0, 1],
  [2, 0.85],
  [4, 0.75],
])(
  'with %i active skills, a card unlocks a new one with a chance of %f',
  async (activeMainSkillCounts, chance) => {
    await deal([card(1), unlocking]);
    MyTS.activeMainSkillCounts = activeMainSkillCounts;
    const isNew = (value: number) => {
      // The second number draws the card.
      vipStream.queue = [new RandomStru(1, value), new RandomStru(2, 1)];
      return (offered() as number[])[0] === 3;
    };
    // The highest value that still passes: 8501 for a chance of 0.85, while 8502 fails. For a
    // chance of 1 it is capped at 10000, and the value after it passes too.
    const last = Math.min(10_000, 10_000 * chance + 1);
    expect([isNew(last), isNew(last + 1)]).toEqual([true, chance === 1]);
  },
);

test('a pick offers no card twice, and does not open with too few cards', async () => {
  await deal([card(1), card(2), unlocking], 3);
  // A drawn card leaves its list, so three places use up all three cards. Their order depends on
  // the random numbers, hence the sorting.
  expect((offered() as number[]).toSorted()).toEqual([1, 2, 3]);
  // This reaches `maxMainSkillCounts`, so the unlocking card drops out and two upgrades are left
  // for three places.
  MyTS.activeMainSkillCounts = 5;
  expect(offered()).toBe(false);
});

test.each<[name: string, columns: Card, isOffered: boolean]>([
  ['without weight', { weight: 0 }, false],
  ['for a level above the skill', { minLev: 4 }, false],
  ['for the skill as it is', { minLev: 3, maxLev: 3 }, true],
  ['for a skill of high levels', { ...unlocking, id: 1, toSkill: ['10130_id_0_1'] }, true],
  ['for a skill that is there already', { condition2: [[101, 10110, 0]] }, false],
  ['after one that was not taken', { condition1: [[102, 1, 1]] }, false],
  ['for a wall that is hurt enough', { skillId: 10000, condition1: [[200, 0, 300]] }, true],
  ['for a wall that is not', { skillId: 10000, condition1: [[200, 0, 299]] }, false],
])('a card %s', async (_, columns, isOffered) => {
  await deal([card(1, columns)]);
  // The wall's 300 is the edge for the last two rows: a condition with 300 holds, one with 299
  // doesn't.
  Object.assign(MyTS, { wallBlood: 1000, leftBlood: 300 });
  expect(offered()).toEqual(isOffered && [1]);
});

test('a taken card is not offered again, and a skill that it unlocks fires at once', async () => {
  await deal([unlocking]);
  offered();
  data.upSkillByClickId(1);
  const { petData } = data;
  expect(petData.mainBulletPetArr.map(({ bulletTabel }) => bulletTabel.id)).toEqual([10110, 10120, 10130]);
  // Unlocking a skill doesn't count as an upgrade of it.
  expect(petData.getBulletTabelById(10130, 3)!.skillUpCounts).toBe(0);
  // The report goes out before the pick is counted, hence 0. It names the card, not skill 10130.
  expect(sent.at(-1)).toMatchObject({ name: 'C2S_SkillSelect', body: { selectCounts: 0, selectSkillId: 3 } });
  expect(offered()).toBe(false);
});

// `damageUp` of the explosion starts at 1000. The first effect adds 500 for each of two skills and
// gives 2000, `6_damage_500_2` adds it once and gives 1500, and the fire effect leaves it alone.
test.each<[effect: string, damage: number, levels: number[], bombs: number[]]>([
  // A row that two skills release is raised once for each.
  ['12110_damage_500_2', 2000, [1, 1], [0, 0]],
  ['10_damage_500_2', 2000, [0, 0], [1, 1]],
  ['2_damage_500_2', 1000, [1, 0], [0, 0]],
  ['6_damage_500_2', 1500, [1, 1], [0, 0]],
])('the effect %s raises the right skills', async (effect, damage, levels, bombs) => {
  await deal([card(1, { toSkill: [effect] })]);
  data.upSkillBySkillSelectTabel(data.getSkillSelectById(1)!);
  const skills = data.petData.mainBulletTabelArr.slice(0, 2);
  expect(data.petData.getBulletTabelById(12110, 99)!.damageUp).toBe(damage);
  expect(skills.map(({ skillUpCounts }) => skillUpCounts)).toEqual(levels);
  // A bomb card raises the common bomb level from 0 to 1 and copies it to the skills, while their
  // own `skillUpCounts` stays 0.
  expect(skills.map(({ bombUpCounts }) => bombUpCounts)).toEqual(bombs);
});

test('runes take effect after their number of picks', async () => {
  // Weight 0 keeps card 2 out of the draws, but a rune finds its card by id.
  await deal([card(1, { counts: 9 }), card(2, { weight: 0, toSkill: ['10010_bulletCounts_2_3'] })]);
  MyTS.roleSkillSelectUpArr = [2];
  MyTS.roleSkillSelectUpLevArr = [2];
  const picks: number[] = [];
  const count = () => picks.push(data.petData.getBulletTabelById(10010, 1)!.bulletCounts);
  // The event is sent after the rune has been applied, so the listener already sees its effect in
  // the same pick.
  GameEvent.addEventListener(EventString.MainBulletUp, count);
  for (let i = 0; i < 3; i++) data.upSkillBySkillSelectTabel(data.getSkillSelectById(1)!);
  GameEvent.removeEventListener(EventString.MainBulletUp, count);
  // The first pick is too early, the second adds 2. The rune then leaves both lists, so the third
  // adds nothing.
  expect(picks).toEqual([0, 2, 2]);
});
