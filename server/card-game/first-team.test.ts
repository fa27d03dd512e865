/*
 * Tests which cards and which equipment fight when a mode has no team of its own, and how the
 * strongest cards are chosen. The teams are set by the same requests that a client sends, then the
 * stored teams or the report of a fight are compared. The abyss uses the main team until a change
 * there makes a copy, while the maze copies it when it is opened.
 */
import { expect, test } from 'vitest';
import { keyOf, PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { cards, pieceAt } from './belongings.ts';
import { strongestCards } from './first-team.ts';
import { Limited } from './limits-testing.ts';
import { lineup, teamsOf } from './teams.ts';

const { MAIN_TEAM, ABYSM_TEAM, TOPTIME_TEAM } = TeamType;

test('the towers of a people choose cards by their borrowed levels', () => {
  const me = Limited.begin();
  // Keys that are whole numbers are listed in rising order, so this is the card with the highest
  // id.
  const guest = Object.keys(cards.of(me.player)).map(Number).at(-1)!;
  const { Race } = CharacterConfig.Get(guest)!;
  const best = () => strongestCards(me.player, (id) => CharacterConfig.Get(id)!.Race === Race);
  // The guest becomes the weakest of its people. It is found at the end only if the player has at
  // most six cards of that people, as the list is cut there.
  me.change(() => Object.assign(cards.of(me.player)[guest]!, { level: 1, awake: 0 }));
  expect(best().at(-1)).toBe(guest);
  me.change(() => {
    for (const card of Object.values(cards.of(me.player)))
      if (card.id !== guest && CharacterConfig.Get(card.id)!.Race === Race) card.level = 20;
  });
  // Resonance lends the guest a level while its own stays at 1. Cards of equal worth keep the
  // order of their ids, which would put the guest last, so it comes first only by being stronger.
  me.named('cultivate.C2S_ResonanceOnBattle', { pos: 1, baseid: guest });
  expect(best()[0]).toBe(guest);
});

test('the main team fights in the abyss until the player sets a team for it', () => {
  const me = Limited.begin();
  const fighters = () => {
    const fight = me.named('abysm.C2S_AbysmTestChanllenge', { teamID: 1, monsterid: 111 });
    return fight.report.attack_members.map(({ base_id }) => base_id).sort();
  };
  const [first, second, third] = Object.keys(cards.of(me.player)).map(Number);
  const set = (type: TeamType, ...ids: number[]) => {
    // Fills the team up to six places with zeros: two ids become two cards and four empty places.
    const all = [...ids, 0, 0, 0, 0, 0, 0].slice(0, 6);
    me.named('cultivate.C2S_KnightOnBattle', { teamtype: type, teamid: 1, tarpos: 0, baseid: 0, all });
  };
  set(MAIN_TEAM, first!);
  me.named('abysm.C2S_AbysmGetData', {});
  expect(fighters()).toEqual([first]);
  // The main team changes after the abyss was opened, and the abyss must follow. This would fail
  // if opening it had already made a copy.
  set(MAIN_TEAM, first!, second!);
  expect(fighters()).toEqual([first, second]);
  set(ABYSM_TEAM, third!);
  expect(fighters()).toEqual([third]);
});

test('a change of the team in the abyss begins with the main team and what it wears', () => {
  const me = Limited.begin();
  const main = teamsOf(me.player, MAIN_TEAM);
  const [first = 0, ...others] = lineup(me.player);
  // The guest must not be in the main team, or the change would move a card instead of bringing in
  // a new one.
  const guest = Object.keys(cards.of(me.player))
    .map(Number)
    .find((id) => !lineup(me.player).includes(id))!;
  // Places 0 and 1 exchange their equipment first, so that a copy of the main team can be told
  // from equipment in its original order.
  me.named('cultivate.C2S_ChangeEquipmentPos', {
    ...{ teamtype: MAIN_TEAM, teamid: 1, equiptype: 0, isall: true, oldteampos: 0, newteampos: 1 },
  });
  const swap = (baseid: number) =>
    me.named('cultivate.C2S_KnightOnBattle', { teamtype: ABYSM_TEAM, teamid: 1, tarpos: 0, baseid });
  swap(guest);
  const { teams, equipment_team } = teamsOf(me.player, ABYSM_TEAM);
  // Only place 0 differs from the main team, and the main team itself must stay as it was.
  expect(teams[0]!.baseids).toEqual([guest, ...others]);
  expect(equipment_team).toEqual(main.equipment_team);
  expect(lineup(me.player)).toEqual([first, ...others]);
});

test('the maze copies the main team with its equipment', () => {
  const me = Limited.begin();
  // After this exchange, place 0 wears the pieces made for place 1. Finding them in the maze
  // proves that the equipment was copied along with the cards.
  me.named('cultivate.C2S_ChangeEquipmentPos', {
    ...{ teamtype: MAIN_TEAM, teamid: 1, equiptype: 0, isall: true, oldteampos: 0, newteampos: 1 },
  });
  me.named('toptime.C2S_TopTimeInfo', { map_id: 1 });
  const worn = ({ equipment_team }: ReturnType<typeof teamsOf>) =>
    PARTS.map((part) => {
      const key = keyOf({ teamId: 1, position: 0, part });
      return equipment_team.find(({ Key }) => Key === key)!.Value;
    });
  expect(worn(teamsOf(me.player, TOPTIME_TEAM))).toEqual(PARTS.map((part) => pieceAt(1, part)));
  expect(teamsOf(me.player, TOPTIME_TEAM).teams[0]!.baseids).toEqual(lineup(me.player));
});
