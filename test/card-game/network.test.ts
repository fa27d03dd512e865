/*
 * Runs the client's network helper against a freshly started card game: one test stores notes
 * before and after the cards are opened and reads them back, the other asks for players of a
 * ranking.
 */
import { expect, test } from 'vitest';
import { APP } from '../../src/card-game/ground/app.ts';
import { CardGame, openCards } from './card-game.ts';

test('data that the client stores before its earlier data has loaded is added to these', async () => {
  const game = await CardGame.start();
  const { DataEnum } = APP.Helper.NetworkHelper;
  const note = (key: string, value: number) =>
    game.done((done) => APP.Helper.NetworkHelper.SetClietDataNew(key, value, done));
  // The final read must hold this note beside the later one, both as strings.
  await note(DataEnum.entry_team, 1);
  await openCards(game);
  await note(DataEnum.Aybsm, 1);
  const helper = APP.Helper.NetworkHelper;
  await game.done((done) => helper.GetClientDataNew(done));
  expect(helper.RecordData).toMatchObject({ 8: '1', 16: '1' });
});

test('other players are requested once each, and have a rank', async () => {
  const game = await CardGame.start();
  const { id, name } = APP.DATA.Role;
  let found: unknown;
  // The player's own ID is asked for twice and 99 once, yet a single row must come back.
  await game.done((done) =>
    APP.Helper.NetworkHelper.GetRankListUserInfos(1, [id, id, 99], (users) => {
      found = users.map((user) => [user.uid, user.name, user.military_rank]);
      done();
    }),
  );
  expect(found).toEqual([[id, name, 1]]);
});
