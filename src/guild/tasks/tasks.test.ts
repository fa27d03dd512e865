/*
 * Checks the progress bar's arithmetic, and that a chest asks for its reward once.
 */
import { expect, it } from 'vitest';
import { progress } from '../../../server/features/tasks.ts';
import { HomeGame } from '../../../test/game/home-game.ts';
import { TaskTarget } from '../../core/enums/task-target.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP } from '../../ui/index.ts';
import { shareOf } from './chests.ts';

// For 4 tasks one goal is reached. The bar goes from 0.35 to 0.54 between goals 3 and 5, and half
// of that way is 0.445.
it.each([
  [0, 0],
  [3, 0.35],
  [4, 0.445],
  [8, 1],
  [9, 1],
])('fills the bar for %i tasks up to %d', (done, share) => {
  expect(shareOf(done, [3, 5, 8])).toBeCloseTo(share);
});

it('opens a chest once, even if it is tapped repeatedly', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  game.world.act(() => progress(game.player, TaskTarget.Tasks, 3, 4));
  await game.popUp('BIZGangMission');
  const chest = (i: number) => APP.GUI.Search('UIGangMission', `content/track/boxes/box_${i}`)!;
  const shine = () => [0, 1].map((i) => chest(i).getChild('effect')!.active);
  expect(shine()).toEqual([true, false]);
  game.sent.length = 0;
  // The first chest is ready and the second isn't: of three taps only one may send a request, as
  // an unready chest just shows its item.
  await tap(chest(0));
  await tap(chest(0));
  await tap(chest(1));
  await pass(0.1);
  expect(game.sent.filter(({ name }) => name === 'C2S_GetAchTaskAward')).toHaveLength(1);
  expect(shine()).toEqual([false, false]);
});
