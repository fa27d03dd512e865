import { expect, test } from 'vitest';
import { isLit } from '../../src/card-game/data/red-points/red-points.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { RedPointType as Type } from '../../src/card-game/tables/enums/red-points.ts';
import { CardGame } from './CardGame.ts';

test('an empty place of the line-up calls until somebody stands there, and only that one', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const { Team } = APP.DATA;
  const [first] = Team.lineup;
  const calls = () => [0, 1].map((place) => isLit(Type.Girl_CanLineUp, place));
  expect(calls()).toEqual([false, false]);
  Team.SetLineUp(0, null);
  await game.until(() => !Team.lineup[0]);
  expect(calls()).toEqual([true, false]);
  Team.SetLineUp(0, first!);
  await game.until(() => Team.lineup[0]);
  expect(calls()).toEqual([false, false]);
});

test('the arena calls once a day, until the player has been there', async () => {
  const game = await CardGame.start({ past: 'grown' });
  const calls = () => isLit(Type.Today_Enter_Team_Arena);
  expect(calls()).toBe(true);
  APP.BIZ.Active('BIZTeamArenaMain');
  await game.until(() => !calls());
});
