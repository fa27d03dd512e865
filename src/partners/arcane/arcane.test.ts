/*
 * Drives the arcane skill screens as a player would: presses buttons by their path, then compares
 * the texts on screen with the state in `APP.DATA`. A new level 40 game starts before each test,
 * so nothing is carried over. `open` has to come first in a test, because the skills must be in
 * the game before the hub shows its lists.
 */
import { beforeEach, expect, it } from 'vitest';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { find, press, textOf } from '../../../test/game/on-screen.ts';
import { APP } from '../../core/app.ts';
import { ArrangeType } from '../../core/enums/game.ts';
import { pass } from '../../engine/testing.ts';
import { TextLook } from '../../engine/text/text-look.ts';

const [ARROWS, LIGHTNING, FROST] = [401010, 401020, 401030] as const;

let game: HomeGame;

/**
 * Hidden rows are left out, so the expected lists name just what the player sees.
 */
const rows = (list: string) => find(`${list}/view/content`).children.filter(({ active }) => active);
const listed = (list: string) =>
  rows(list).map((row) => row.getChild('skillName')!.getComponent(TextLook)!.text);

async function open(...skills: [id: number, copies: number][]): Promise<void> {
  game.give(...skills.map(([id, count]): [number, number, number] => [0, id, count]));
  await game.popUp('BIZArcaneSkill');
  await pass(POPPED);
}

beforeEach(async () => {
  game = await HomeGame.start({ level: 40 });
});

it('equips a skill in either place and takes it off', async () => {
  await open([LIGHTNING, 1], [FROST, 1]);
  const all = 'UIArcaneSkillShow/content/down/list';
  // The two owned skills come first, and the third one, of which no copy was given, shows its
  // lock.
  expect([listed(all), rows(all).map((row) => row.getChild('lock')!.active)]).toEqual([
    ['天罚', '极寒吐息', '万箭齐发'],
    [false, false, true],
  ]);
  const placed = () => [...(APP.DATA.PetData.Arrangement.get(ArrangeType.ArcaneSkill) ?? [])];
  const owned = 'UIArcaneSkillEquip/content/list';
  const button = 'UIArcaneSkillEquip/content/btnEquip';

  await press('UIArcaneSkillShow/content/up/btnAdd2');
  await press(button);
  // With nothing selected, the press on the button changes nothing.
  expect([listed(owned), placed()]).toEqual([['天罚', '极寒吐息'], []]);
  await press(rows(owned)[0]!);
  await press(button);
  // The skill stays selected after it was equipped, so the same button now offers to take it off.
  expect([placed(), textOf(`${button}/label`)]).toEqual([[[2, LIGHTNING]], '卸下']);
  await press(rows(owned)[0]!);
  expect(textOf(`${button}/label`)).toBe('装备');
  await press('UIArcaneSkillEquip/content/boarder/btnClose');

  await press('UIArcaneSkillShow/content/up/btnAdd1');
  // Place 2 holds the other skill, so place 1 offers just one.
  expect(listed(owned)).toEqual(['极寒吐息']);
  await press('UIArcaneSkillEquip/content/boarder/btnClose');
  await press('UIArcaneSkillShow/content/up/btnAdd2');
  await press(rows(owned)[0]!);
  await press(button);
  expect(placed()).toEqual([]);
});

it('upgrades a skill with its copies, up to the highest level', async () => {
  // One copy is the skill itself; the levels cost 1 + 2 + 3 + 4 more.
  await open([ARROWS, 11]);
  await press(rows('UIArcaneSkillShow/content/down/list')[0]!.getChild('btnUp')!);
  // Unused labels are empty, and the spaces between them remain: "1级 2级 " is level 1 with a next
  // level, "  5级" the highest level in the third label alone.
  const shown = () => [
    ['curLevel', 'nextLevel', 'same']
      .map((side) => textOf(`UIArcaneSkillUp/content/levelBoost/${side}`))
      .join(' '),
    find('UIArcaneSkillUp/content/costRoot').active &&
      textOf('UIArcaneSkillUp/content/costRoot/costItem1/num'),
    find('UIArcaneSkillUp/content/btnUp').active,
  ];
  // Of the 11 copies, 10 are left to spend and the first step costs 1. Four presses use 1 + 2 + 3
  // + 4 = 10 of them, which leaves 0 beside the last price of 4.
  expect(shown()).toEqual(['1级 2级 ', '10/1', true]);
  for (let i = 0; i < 4; i++) await press('UIArcaneSkillUp/content/btnUp');
  expect([shown(), APP.DATA.PetData.PetBag.get(ARROWS)!.star]).toEqual([['  5级', '0/4', false], 5]);
});
