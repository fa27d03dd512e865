/*
 * Checks what `fightUser` calculates for a battle, first for a new player and then for one with
 * many upgrades at once. The upgrades are written straight into the player's records, without
 * paying for them. `sideOf` turns the lists of the result into objects by name or id, so that the
 * order of attributes and skills doesn't matter.
 */
import { expect, test } from 'vitest';
import { equipOf, gemOf, item, runeOf } from '../../../content/tables/ids.ts';
import { tables } from '../../tables.ts';
import { TestPlayer } from '../../testing.ts';
import { cores } from '../core.ts';
import { character, gemPlans, lineUp, pets } from '../pets.ts';
import { coreSkins } from '../skins.ts';
import { walls } from '../wall.ts';
import { fightUser } from './fight-user.ts';

const MAIN = 10110;
const PHYSICAL = 5;
const CHARIOT = 10230;
const SHOT = 10010;
const SUPER = 10020;
const COIN_SUIT = 2001001;
const COIN_BOMB = 30270;

/** What a battle reads of the player's side: attributes by name, and changed columns by skill. */
function sideOf({ player }: TestPlayer) {
  const { pets = [], skillInfos = [], ...rest } = fightUser(player);
  const named = (attrs: { k?: string; v?: number }[] = []) =>
    Object.fromEntries(attrs.map(({ k, v }) => [k, v]));
  // Skills without changes are missing from `changes` but not from `levels`, so an undefined
  // change means that no upgrade touched the skill.
  return {
    ...rest,
    fighters: pets.map(({ baseid, pos, attrs }) => ({ baseid, pos, ...named(attrs) })),
    slots: pets[0]?.skillSlot,
    levels: Object.fromEntries(skillInfos.map(({ id, lv }) => [id, lv])),
    changes: Object.fromEntries(
      skillInfos.flatMap(({ id, eft = [] }) =>
        eft.length ? [[id, Object.fromEntries(eft.map(({ tp, val }) => [tp, val]))]] : [],
      ),
    ),
  };
}

test("a new player fights with the character's attributes, and all main skills at level 1", () => {
  const { fighters, levels, changes, user, wall } = sideOf(new TestPlayer());
  // Attributes that are 0 after rounding down are left out of a fighter, so these three are all
  // that a new character has.
  expect(fighters).toEqual([
    { baseid: item.character, pos: 0, attack: 100, wallBlood: 1000, showSkillSelectCounts: 1 },
  ]);
  expect(Object.keys(levels)).toHaveLength(13);
  expect(levels[MAIN]).toBe(1);
  expect({ changes, user, wall }).toMatchObject({ changes: {}, user: { level: 1 }, wall: { lv: 0 } });
});

test('every upgrade changes attributes or skills', () => {
  const client = new TestPlayer();
  const { player, world } = client;
  const PARTNER = 101010;
  client.give([24, PARTNER, 1]);
  // The line-up refers to a pet by its record's own id, not by `baseId`, so the record has to be
  // looked up first.
  const partner = Object.values(pets.of(player)).find(({ baseId }) => baseId === PARTNER)!;
  world.act(() => {
    const hat = {
      id: 5,
      base_id: equipOf(1, 1, 3),
      num: 1,
      quality: 3,
      lv: 1,
      attrkey: [{ k: 1, v: PHYSICAL }],
    };
    // `slotPos` 1 selects the second set of runes; the rune at position 0 must not show up in the
    // result.
    Object.assign(character(player), {
      equips: [hat],
      stren: [{ k: 1, v: 2 }],
      wpStren: 12,
      schPid: 2,
      slotPos: 1,
      skillSlot: [
        { pos: 0, skills: [{ K: runeOf(1, 1, 1), V: 1 }] },
        { pos: 1, skills: [{ K: runeOf(1, 2, 1), V: 2 }] },
      ],
    });
    const plan = (idx: number, gem: number) => ({ idx, jewells: [{ pos: 1, data: [{ k: 1, v: gem }] }] });
    gemPlans.of(player).push(plan(1, gemOf(1, 1, 7)), plan(2, gemOf(2, 1, 1)));
    walls.of(player).lv = 10;
    cores.of(player).skills.push({ K: MAIN, V: 3 });
    coreSkins.of(player)[COIN_SUIT] = { id: COIN_SUIT, star: 2, on: 0, ac: 1 };
    lineUp.of(player).push({ kind: 2, place: 2, id: partner.id });
  });

  const { fighters, slots, levels, changes } = sideOf(client);
  // The expected gains of the hat are read from its row in the table, the one for grade 1, quality
  // 3 and level 1.
  const step = Object.values(tables.TableEquipQualityUp).find(
    ({ grade, quality, level }) => grade === 1 && quality === 3 && level === 1,
  )!;
  const attack = 100 + step.base_attr[0]![2] + 2 * 2;
  // The partner's sum is rounded down as a whole: an attack of 111 would give 33.3 + 60, so 93.
  // Critical damage is passed on to the partner, the wall's attributes are not.
  expect(fighters).toEqual([
    {
      baseid: item.character,
      pos: 0,
      attack,
      wallBlood: 1000 + 200 + 500,
      showSkillSelectCounts: 1,
      wallDefence: 2 + 1,
      critDamage: 200,
    },
    // A share of the character's attack, plus the partner's own
    { baseid: PARTNER, pos: 2, attack: Math.floor(0.3 * attack + 50 + 10), critDamage: 200 },
  ]);
  // A rune is sent as the card it stands for, with the number of its slot unchanged.
  expect(slots).toEqual([{ k: tables.TableRune[runeOf(1, 2, 1)]!.attr[0]![1], v: 2 }]);
  expect(levels[MAIN]).toBe(3);
  // Damage from two levels of the skill, from eleven levels of the weapon (the tenth changes a super bullet instead),
  // and from the hat's extra attribute
  const more = step.extra_attr[0]![1];
  // Values are sent as strings. The base is 1000, so the skill's two levels add 100; the hat's
  // extra attribute doesn't reach this skill.
  expect(changes[MAIN]).toEqual({ damageUp: '1100' });
  expect(changes[SHOT]).toEqual({ damageUp: String(1000 + 11 * 50 + more) });
  expect(changes[CHARIOT]).toEqual({ damageUp: String(1000 + more) });
  expect(changes[SUPER]).toEqual({ damageUp: String(1000 + more) });
  expect(changes[12020]).toMatchObject({ isActive: '1' });
  // Owned, but not equipped
  expect(changes[COIN_BOMB]).toBeUndefined();

  // The second number of the suit's first entry is the card that has to be equipped for the bomb
  // to become active.
  const [[, card]] = tables.TableCoreSkin[COIN_SUIT]!.add_attrs as [[number, number, number]];
  world.act(() => Object.assign(character(player), { coreSkinSkills: [{ K: card, V: 1 }] }));
  expect(sideOf(client).changes[COIN_BOMB]).toEqual({ isActive: '1' });
});
