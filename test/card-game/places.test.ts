/*
 * Opens the tower for a grown player with additional diamonds and checks how its objects answer to
 * short taps and long touches. Each test gets a game of its own and starts once the scene is there
 * and pop-ups have had time to settle. The lookups are bound to UITower, so paths are relative to
 * it.
 */
import { beforeEach, expect, test } from 'vitest';
import { item } from '../../content/card-game/tables/ids.ts';
import { count, gain } from '../../server/card-game/goods.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { centerOf } from '../../src/engine/input/hit-test.ts';
import { touches } from '../../src/engine/input/touches.ts';
import { pass } from '../../src/engine/testing.ts';
import { type HomeGame, POPPED } from '../game/home-game.ts';
import { pressText, within } from '../game/on-screen.ts';
import { CardGame, endFight } from './card-game.ts';

const { find, isThere, textOf, press } = within('UITower');
const bubble = 'content/bubble';
let game: HomeGame;

beforeEach(async () => {
  game = await CardGame.start({ past: 'grown' });
  game.world.act(() => gain(game.player, [[item.diamond, 1000]]));
  APP.BIZ.Active('BIZTower');
  await game.until(() => isThere('scene'));
  await pass(POPPED);
});

test('an object without an action shows its text when tapped', async () => {
  await press('scene/climb/view/shaft/climber');
  expect(find(bubble).active).toBe(true);
  expect(textOf(`${bubble}/said/about`)).toBe('你的第一队');
});

test('a short tap runs an object’s action, a long touch only shows its description', async () => {
  await press('scene/climb/view/shaft/next/foe');
  await endFight(game);
  const diamonds = () => count(game.player, item.diamond);
  // Read after the fight, so that its rewards can't disturb the comparison.
  const before = diamonds();
  const broom = find('scene/climb/view/shaft/below/sweep');
  const { x, y } = centerOf(broom);
  touches.start(1, x, y);
  // Holding the touch for 0.6 seconds makes it a long one: the description shows, and nothing is
  // paid.
  await pass(0.6);
  touches.end(1, x, y);
  await pass(1);
  expect([textOf(`${bubble}/said/about`), diamonds()]).toEqual(['扫荡楼梯', before]);
  await press(broom);
  await pass(POPPED);
  // The tap alone only asks. The 20 diamonds are taken once the question is confirmed.
  expect(diamonds()).toBe(before);
  await pressText('确定');
  expect(diamonds()).toBe(before - 20);
  await game.until(() => APP.GUI.Search('UIGetItemNew'));
});
