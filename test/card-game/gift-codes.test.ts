/*
 * Types codes into the pop-up for gift codes and counts the tickets that the player owns on the
 * server after each.
 */
import { expect, test } from 'vitest';
import { count } from '../../server/card-game/goods.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { pass } from '../../src/engine/testing.ts';
import { POPPED } from '../game/home-game.ts';
import { press } from '../game/on-screen.ts';
import { CardGame } from './card-game.ts';

test('a gift code works once, in any spelling', async () => {
  const game = await CardGame.start();
  const TICKET = 21;
  const say = async (cdk: string) => {
    // The pop-up may still be open from the last code, and is added only if it is not.
    if (!APP.BIZ.GetBranch('BIZCDK')) APP.BIZ.Additive('BIZCDK');
    await game.until(() => APP.GUI.Search('UICDK'));
    await pass(POPPED);
    APP.BIZ.GetBranch('BIZCDK')!.ui.input.text = cdk;
    await press('UICDK/content/btnOK');
    await pass(1);
    return count(game.player, TICKET);
  };
  const before = count(game.player, TICKET);
  // The entries run one after another. The first code gives nothing, "Zaoan " gives one ticket in
  // spite of its capital and its space, and "ZAOAN" counts as the same code, so the number stays
  // at before + 1.
  expect([await say('wan an'), await say('Zaoan '), await say('ZAOAN')]).toEqual([
    before,
    before + 1,
    before + 1,
  ]);
});
