/*
 * Checks the core's skill table and its two screens in one game that all tests share. The player's
 * level of 60 is above the highest unlock level, 35, so every skill is open.
 */
import { beforeAll, expect, test, vi } from 'vitest';
import { HomeGame } from '../../../test/game/home-game.ts';
import { find, pressText, textsOf } from '../../../test/game/on-screen.ts';
import { APP } from '../../core/app.ts';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { coreSkills, levelsOf } from './skills.ts';

let game: HomeGame;
beforeAll(async () => {
  game = await HomeGame.start({ level: 60 });
});

test('the core unlocks its skills at fixed player levels', () => {
  // The order is checked too: by unlock level, as the screen lists them.
  expect(coreSkills().map(({ id, roleLevel }) => [id, roleLevel])).toEqual([
    [10110, 1],
    [10130, 1],
    [10140, 1],
    [10230, 1],
    [10250, 1],
    [10150, 8],
    [10210, 12],
    [10160, 15],
    [10180, 20],
    [10170, 25],
    [10120, 29],
    [10200, 32],
    [10220, 35],
  ]);
});

test('a tap on a milestone describes the option that it unlocks', async () => {
  await game.popUp('BIZCoreUp', coreSkills().find(({ id }) => id === 10110)!);
  await pressText('解锁【大风车】选项');
  // Name and description come from one text, split at "_".
  expect(textsOf(find('UIskillDescPanel'))).toEqual(['大风车', '旋风镖变大，伤害+30%']);
});

test("the bar shows what the player has of the next level's cost, and is full at the highest level", async () => {
  const highest = Math.max(...levelsOf(10110).map(({ level }) => level));
  // Puts just the first skill at its highest level; the others report level 1.
  vi.spyOn(APP.DATA.Core, 'GetSkillLevel').mockImplementation((id) => (id === 10110 ? highest : 1));
  await game.popUp('BIZCore');
  const bars = [...find('UICore').descendants()].flatMap((node) => node.getComponent(ProgressBar) ?? []);
  // The bars follow the order of the skills: 10110 has no next level and is full, 10130 has one,
  // and the player holds nothing of its first cost.
  expect(bars.slice(0, 2).map(({ progress }) => progress)).toEqual([1, 0]);
});
