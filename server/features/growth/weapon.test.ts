/*
 * Plays the upgrades of the weapon and of a main skill through a test client, from the request to
 * the reply, the pushed messages and the counts of tasks. Each test starts with a fresh player, so
 * it first meets the refusal for missing goods, then gives exactly what the upgrades need.
 */
import { beforeEach, expect, test } from 'vitest';
import { item, scrollOf } from '../../../content/tables/ids.ts';
import { TestPlayer } from '../../testing.ts';
import { character } from '../pets.ts';
import { taskTeam } from '../tasks.ts';

const HERO = 1;
/** Groups of the weapon's achievements and of the daily task to raise a skill. */
const WEAPON_TEAM = 6001;
const SKILL_TEAM = 1009;

let client: TestPlayer;
beforeEach(() => {
  client = new TestPlayer();
});

test('upgrading the weapon costs what the table says, counts for achievements and gives power', () => {
  const strengthen = () => client.ask('C2S_WeaponStren', { petId: HERO });
  expect(strengthen).toThrow('code 1002');
  // Two upgrades use up these 20 pieces, so the second one reports the wood as deleted, not
  // updated.
  client.give([0, item.weaponWood, 20]);
  const { power } = character(client.player);
  strengthen();
  expect(strengthen()).toEqual({ petId: HERO, wpLv: 2 });
  expect(client.heard[0]!.body).toMatchObject({
    item: { update: [{ id: item.coins, num: 900 }], delete: [item.weaponWood] },
    pet: { update: [{ wpStren: 2 }] },
  });
  expect(character(client.player).power).toBeGreaterThan(power);
  expect(taskTeam(client.player, WEAPON_TEAM).counts).toEqual({ 0: 2 });
  // No row follows level 100. The handler looks for it before it takes the cost, so the refusal is
  // 1015 even though the wood is gone.
  client.world.act(() => Object.assign(character(client.player), { wpStren: 100 }));
  expect(strengthen).toThrow('code 1015');
});

test("a main skill is upgraded by one level once the player's level suffices", () => {
  const [first, late, shot] = [10130, 10150, 10010];
  const raise = (skillId: number, lv = 1) => client.ask('C2S_CoreSkillUpLv', { lv, skillId });
  expect(() => raise(first)).toThrow('code 1002');
  client.give([0, scrollOf(first), 75], [0, scrollOf(late), 75]);
  // The level in the request doesn't count: asking for 9 still raises the skill from 1 to 2.
  expect(raise(first, 9)).toEqual({ lv: 2, skillId: first });
  const { core } = client.heard[0]!.body as { core: { update: [{ skills: { K: number; V: number }[] }] } };
  // All 13 skills are sent again, though only one has changed.
  expect(core.update[0].skills).toHaveLength(13);
  expect(core.update[0].skills.filter(({ V }) => V > 1)).toEqual([{ K: first, V: 2 }]);
  expect(taskTeam(client.player, SKILL_TEAM).counts).toEqual({ 0: 1 });
  expect(() => raise(late)).toThrow('code 1022');
  expect(() => raise(shot)).toThrow('code 1003');
});
