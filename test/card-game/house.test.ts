/*
 * Checks how the card game takes over from the live game and gives way to it again: on leaving, on
 * signing out, on a sign-in elsewhere and after a failed first load. Both games share the one APP,
 * whose HOME, open screens and DATA change with the game that is running. The tests therefore look
 * at what has been removed as well as at what has been opened.
 */
import { afterEach, expect, it, vi } from 'vitest';
import { users } from '../../server/features/user.ts';
import { APP } from '../../src/card-game/ground/app.ts';
import { Sprite } from '../../src/engine/look/sprite.ts';
import { pass } from '../../src/engine/testing.ts';
import { HomeGame } from '../game/home-game.ts';
import { press, textOf } from '../game/on-screen.ts';
import { CardGame, openCards } from './card-game.ts';

afterEach(() => {
  // The sign-in screen would subscribe to the next test's link.
  APP.BIZ.Focus?.Passive();
  // Some tests replace console.error and do not restore it themselves.
  vi.restoreAllMocks();
});

it('opens in place of the live game, and returns to it', async () => {
  const game = await CardGame.start();
  expect(game.sent[0]!.name).toBe('cs.C2S_Flush');
  expect(APP.BIZ.HOME).toBe('BIZCardGame');
  await press('UICardGame/content/btnLeave');
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIBottom'));
  expect([APP.BIZ.HOME, APP.GUI.Search('UICardGame')]).toEqual(['BIZHome', null]);
  // The record holds only the home of the live game, so going back cannot lead to a screen of the
  // card game.
  expect(APP.BIZ.RecordArray.map(({ Name }) => Name)).toEqual(['BIZHome']);
  await openCards(game);
  expect(APP.GUI.Search('UIBottom')).toBeNull();
});

it('gives test accounts the progress of their past in the card game, too', async () => {
  const seen = [];
  // Each round starts a game of its own, and the data are taken from APP.DATA again after every
  // start. The rows are gathered first and compared in one go, so a failure shows all three.
  for (const past of [undefined, 'week', 'grown'] as const) {
    await CardGame.start({ past });
    const { Player, Team, Dungeons } = APP.DATA;
    seen.push([
      Player.level > 1,
      Team.lineupCount,
      Dungeons.IsStageClear(302, 1),
      Dungeons.IsStageClear(401, 1),
    ]);
  }
  expect(seen).toEqual([
    [false, 0, false, false],
    [true, 5, true, false],
    [true, 6, true, true],
  ]);
});

it("repaints the live game's pop-ups until the player leaves", async () => {
  const game = await CardGame.start({ past: 'grown' });
  // The background of the player's page, and the level on it, which differs between the games
  const look = async () => {
    APP.BIZ.Additive('BIZSettings');
    await game.until(() => APP.GUI.Search('UISettings'));
    const { picture } = APP.GUI.Search('UISettings', 'content')!.getComponent(Sprite)!;
    // The label may hold more than the number, so everything but its digits is dropped.
    const level = textOf('UISettings/content/card/level/level').replace(/\D/g, '');
    APP.BIZ.Focus!.CloseAllAddtive();
    await pass(1);
    return [picture!.address, Number(level)];
  };
  expect(await look()).toEqual(['card-game:panel/paper', 23]);
  await press('UICardGame/content/btnLeave');
  await press('UIDialog/Content/btnEnsure');
  await game.until(() => APP.GUI.Search('UIBottom'));
  // The expected level comes from the live game's own user record, not from the card game's
  // profile, where it was 23.
  expect(await look()).toEqual(['common:panel/paper', users.of(game.player).level]);
});

it('ends when the player signs out, and opens again after the next sign-in', async () => {
  const game = await CardGame.start();
  const error = vi.spyOn(console, 'error');
  // Kept to show below that the next sign-in creates a new object and does not fill the old one
  // again.
  const { Player } = APP.DATA;
  APP.BIZ.Active('BIZLogin');
  await game.until(() => APP.GUI.Search('UILogin'));
  expect([APP.BIZ.Focus?.Name, APP.BIZ.Focus?.IsActive, APP.MainLayer]).toEqual(['BIZLogin', true, null]);
  // The key itself must be gone from DATA, not just its value.
  expect('Player' in APP.DATA).toBe(false);

  // A different player signs in, so data left over from the first would show up as a wrong roleId.
  await game.signIn(game.world.player(2));
  await openCards(game);
  expect([APP.DATA.Player === Player, APP.DATA.Player.roleId]).toEqual([false, 2]);
  expect(error).not.toHaveBeenCalled();
});

it('ends when the account signs in on another device', async () => {
  const game = await CardGame.start();
  // Errors are collected as well as silenced, because exactly one is expected at the end.
  const errors: unknown[] = [];
  vi.spyOn(console, 'error').mockImplementation((what) => void errors.push(what));
  APP.DATA.kickOut(APP.DATA.Role.id);
  await game.until(() => APP.BIZ.Focus?.Name === 'BIZLogin');
  await pass(1);
  expect('Player' in APP.DATA).toBe(false);
  // This test has no login server.
  expect(errors).toEqual(['[getServerList] error:']);
});

it('requests all data again when the first reply is refused or lost', async () => {
  const game = await HomeGame.start();
  game.refusing.set('cs.C2S_Flush', 0);
  // Not awaited here: with the first request refused, opening can finish only after the link has
  // been renewed below.
  const coming = openCards(game);
  await pass(1);
  game.loseLink();
  // The refusal has to end before the link returns, or the repeated request would be refused as
  // well.
  game.refusing.clear();
  game.connect();
  await coming;
  expect(APP.DATA.Player.level).toBe(1);
});
