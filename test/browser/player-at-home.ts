/*
 * Brings a player to the home screen through the real sign-in, and returns the page together with
 * the server's view of the same player, so that tests can compare both.
 */
import { users } from '../../server/features/user.ts';
import type { Servers } from '../../server/index.ts';
import { findOrCreateAccount } from '../../server/login/accounts.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

/** Signs in, and closes the pop-ups on the home screen. */
export async function signInAtHome(servers: Servers, account: string) {
  const game = await Game.open(await pageBrowser(), servers, `/?account=${account}`);
  await game.tap('btnClose');
  await game.tap('chBtn');
  await game.tap('startGame');
  await game.see('挂机奖励');
  await game.tap('btnClose');
  // Comes after the sign-in, because `roles[0]` must exist.
  const player = servers.world.player(findOrCreateAccount(servers.world, account).roles[0]!.player);
  return { game, player, name: users.of(player).name };
}

export async function fillIn(game: Game, field: string, text: string): Promise<void> {
  // The tap gives the field the focus; Enter ends the input.
  await game.tap(field);
  await game.page.keyboard.type(text);
  await game.page.keyboard.press('Enter');
}
