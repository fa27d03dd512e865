import { mkdirSync, writeFileSync } from 'node:fs';
import { users } from '../../server/features/user.ts';
import { startServers } from '../../server/index.ts';
import { findOrCreateAccount, takeRole } from '../../server/login/accounts.ts';
import { areas } from '../../server/login/areas.ts';
import { pastOf } from '../../server/pasts/pasts.ts';
import type { World } from '../../server/world/world.ts';
import { Node } from '../../src/engine/node/node.ts';
import { Game } from '../../test/browser/game.ts';
import type { ScreenCall } from '../../test/game/try-screens.ts';
import { PageBrowser } from '../page-browser.ts';

/** Milliseconds until a screen has opened and its replies have arrived. */
const OPENED = 900;

/** The home screen opens only after the first battle. */
function passFirstBattle(world: World, account: string): void {
  const { player } = takeRole(world, findOrCreateAccount(world, account), areas.at(-1)!.ServerId);
  world.act(() => Object.assign(users.of(world.player(player)), { level: 2 }));
}

/**
 * An argument of a screen as JSON. Callbacks, nodes and records that refer to themselves can't be sent to the page, and
 * become null; without taps, most screens don't need them.
 */
function sendable(argument: unknown): string {
  try {
    return JSON.stringify(argument, (_, value) => (value instanceof Node ? null : value)) ?? 'null';
  } catch {
    return 'null';
  }
}

/** Saves pictures of these screens, as an account sees them, in `build/screens/live/ACCOUNT` or `cards/ACCOUNT`. */
export async function takePictures(
  account: string,
  screens: readonly ScreenCall[],
  ofCards: boolean,
): Promise<void> {
  const folder = `build/screens/${ofCards ? 'cards' : 'live'}/${account}`;
  mkdirSync(folder, { recursive: true });
  const servers = await startServers({ loginPort: 0, gamePort: 0, debug: true });
  if (!pastOf(account)) passFirstBattle(servers.world, account);
  const browser = await PageBrowser.start();
  try {
    const game = await Game.open(browser, servers, `/?account=${account}${ofCards ? '&game=cards' : ''}`);
    await game.signIn(ofCards ? 'btnLeave' : undefined);
    for (const [how, name, ...args] of screens) {
      // The home screen shows the idle reward each time that it opens.
      if (await game.run('APP.BIZ.Focus.Name !== APP.BIZ.HOME && !!APP.BIZ.Active(APP.BIZ.HOME)'))
        await game.page.waitForTimeout(OPENED);
      await game.run('(APP.BIZ.Focus.CloseAllAddtive(), APP.DIALOG.Passive())');
      const given = `...[${args.map(sendable)}].map((each) => each ?? undefined)`;
      if (name !== screens[0]![1]) await game.run(`APP.BIZ.${how}('${name}', ${given})`);
      await game.page.waitForTimeout(OPENED);
      writeFileSync(`${folder}/${name}.png`, await game.screenshot());
      for (const problem of browser.problems.splice(0)) console.info(`${name}: ${problem.split('\n')[0]}`);
    }
  } finally {
    await browser.stop();
    await servers.close();
  }
}
