import type { CDPSession } from 'playwright-core';
import { startServers } from '../../server/index.ts';
import { Game } from '../../test/browser/game.ts';
import type { ScreenCall } from '../../test/game/try-screens.ts';
import { PageBrowser } from '../page-browser.ts';

/** Seconds until a screen shows its pictures. */
const SHOWN = 0.5;
/** Seconds after which the engine has unloaded unused texture pages. */
const SWEPT = 40;
/** Share of the screens that must open; some open only at certain times. */
const MOST = 0.9;

/**
 * Opens all screens several times in a real page. Returns the number of textures on the home screen after each round.
 */
export async function texturesAfter(rounds: number, screens: readonly ScreenCall[]): Promise<number[]> {
  const servers = await startServers({ loginPort: 0, gamePort: 0 });
  const browser = await PageBrowser.start();
  try {
    const game = await Game.open(browser, servers, '/?account=grown', { width: 375, height: 667 });
    for (const button of ['btnClose', 'chBtn', 'startGame']) await game.tap(button);
    await game.see('btn_battle');
    const session = await game.page.context().newCDPSession(game.page);
    const counts: number[] = [];
    for (let round = 0; round < rounds; round++) {
      let opened = 0;
      for (const screen of screens) {
        await open(game, screen);
        await game.pass(SHOWN);
        if (await isOpen(game, screen)) opened++;
      }
      if (opened < screens.length * MOST)
        throw new Error(`only ${opened} of ${screens.length} screens opened`);
      await open(game, ['Active', 'BIZHome']);
      await game.pass(SWEPT);
      counts.push(await countTextures(session));
    }
    return counts;
  } finally {
    await browser.stop();
    await servers.close();
  }
}

/** Opens a screen over the home screen, without any other. */
async function open({ page }: Game, [how, name, ...args]: ScreenCall): Promise<void> {
  await page.evaluate(`import('/src/core/app.ts').then(({ APP: { BIZ } }) => {
    BIZ.Focus.CloseAllAddtive();
    if (BIZ.Focus.Name !== 'BIZHome') BIZ.Active('BIZHome');
    if ('${name}' !== 'BIZHome') BIZ.${how}('${name}', ...${JSON.stringify(args)});
  })`);
}

async function isOpen(game: Game, [how, name]: ScreenCall): Promise<boolean> {
  if (how === 'Active') return (await game.run('APP.BIZ.Focus.Name')) === name;
  return (await game.page.evaluate(() => window.inside.closePopUps())) > 0;
}

/** Number of textures in the page after a garbage collection. */
async function countTextures(session: CDPSession): Promise<number> {
  const { result: type } = await session.send('Runtime.evaluate', { expression: 'WebGLTexture.prototype' });
  const { objects } = await session.send('Runtime.queryObjects', { prototypeObjectId: type.objectId! });
  const { result: count } = await session.send('Runtime.callFunctionOn', {
    objectId: objects.objectId!,
    functionDeclaration: 'function () { return this.length; }',
    returnByValue: true,
  });
  await session.send('Runtime.releaseObject', { objectId: objects.objectId! });
  return count.value;
}
