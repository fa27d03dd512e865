/*
 * Looks for buttons that send a request twice when tapped twice, or that stop working after the
 * server has refused. It opens one screen after another and taps each button that a finger can
 * reach, while every request is refused. Problems are collected instead of thrown, so that one run
 * names all of them.
 */
import { expect, test, vi } from 'vitest';
import { APP } from '../../src/core/app.ts';
import { VipManager } from '../../src/data/shop/vip-manager.ts';
import { Button } from '../../src/engine/controls/button.ts';
import { middleOf } from '../../src/engine/input/finger.ts';
import { topmost } from '../../src/engine/input/hit.ts';
import { takesTouches, touches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { pass } from '../../src/engine/testing.ts';
import { HomeGame } from './home-game.ts';

/** Where goods are spent or claimed. */
const SCREENS = [
  'BIZShop',
  'BIZDrawCard',
  'BIZCanteen',
  'BIZZhuanPan',
  'BIZLevelFund',
  'BIZSevenDay',
  'BIZWeaponUpgrade',
  'BIZEquipForge',
  'BIZChapterAfk',
  'BIZGangBoss',
];

const USED_UP = 1005;

/** Those that a finger can reach. */
function buttons(node: Node = stage): Node[] {
  // An inactive node hides everything below it, so its children aren't searched.
  if (!node.active) return [];
  const below = node.children.flatMap((child) => buttons(child));
  const { x, y } = middleOf(node);
  // A button counts only if a touch in its middle would reach the button itself. One that is
  // covered there is left out, but its children are still searched.
  return node.getComponent(Button) && topmost(stage, x, y, takesTouches) === node ? [node, ...below] : below;
}

function tap(node: Node): void {
  const { x, y } = middleOf(node);
  touches.start(1, x, y);
  touches.end(1, x, y);
}

/** Opens it anew over the home screen, and returns what can be tapped in it. */
async function open(game: HomeGame, name: string): Promise<Node[]> {
  // Requests made while the screen opens are answered normally. Afterwards each one is refused, so
  // taps can't use up the goods.
  const refusal = vi.spyOn(game.refusing, 'get').mockReturnValue(undefined);
  await game.popUp(name);
  refusal.mockReturnValue(USED_UP);
  game.asked.length = 0;
  return buttons();
}

test('a button that is tapped twice asks once, and asks again after a refusal', async () => {
  vi.spyOn(console, 'log').mockImplementation(() => {});
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const game = await HomeGame.start({ past: 'grown' });
  // What costs real money is ordered elsewhere.
  vi.spyOn(VipManager.Ins, 'testChongZhi').mockReturnValue();
  const asked = () => game.asked.splice(0).map(({ name, body }) => `${name} ${body}`);
  const problems: string[] = [];
  const asking = new Set<string>();
  for (const name of SCREENS) {
    let found = await open(game, name);
    for (let i = 0; i < found.length; i++) {
      const button = found[i]!;
      // Both before the next frame brings the answer.
      tap(button);
      tap(button);
      const first = asked();
      await pass(0.05);
      APP.Tips.Passive();
      // Compares name and body together. Two equal entries leave a set of 1 for a list of 2, which
      // is a problem, but two different requests are allowed.
      if (new Set(first).size < first.length) problems.push(`${name}: ${button.name} asks twice: ${first}`);
      // The first tap may have closed the screen or covered the button. Then there is nothing to
      // try again.
      if (first.length && buttons().includes(button)) {
        asking.add(first[0]!.split(' ')[0]!);
        asked();
        tap(button);
        if (!asked().length) problems.push(`${name}: ${button.name} is dead after a refusal`);
        await pass(0.05);
        APP.Tips.Passive();
      }
      // Compares the nodes themselves, not their names. If a tap has changed what can be reached,
      // the screen is opened anew and the loop goes on at the next index of the new list.
      const now = buttons();
      if (now.length !== found.length || now.some((node, at) => node !== found[at]))
        found = await open(game, name);
    }
  }
  // Makes sure that the taps really reached buttons with requests. Without this, a run that found
  // none would pass.
  expect([...asking]).toEqual(
    expect.arrayContaining(['C2S_CardLuckDraw', 'C2S_PetEquipStren', 'C2S_SwpStage']),
  );
  expect(problems).toEqual([]);
  expect(error.mock.calls).toEqual([]);
});
