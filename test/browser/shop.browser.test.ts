/*
 * Buys diamonds and takes a free draw through the shop's screens, while the page's phone shell is
 * told how to answer. Each offer first meets silence and refusal, then success, so the successful
 * answer must work after failed ones. Payments are checked twice, in the server's count and in the
 * amounts on the screen.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { count } from '../../server/features/goods.ts';
import { type Servers, startServers } from '../../server/index.ts';
import type { Player } from '../../server/world/player.ts';
import type { PhoneShell, ShellAnswer } from '../../src/net/shell/phone-shell.ts';
import { createBeginner, openGame } from './beginner.ts';
import type { Game } from './game.ts';
import './page.ts';

vi.setConfig({ testTimeout: 180_000 });

let servers: Servers;
let player: Player;
let game: Game;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
  player = createBeginner(servers);
  game = await openGame(servers);
  for (const button of ['startGame', 'btn_shop']) await game.tap(button);
});
afterEach(() => servers.close());

/**
 * The function runs inside the page and can't see this scope, so both values travel as its
 * argument. An answer must be set before the tap that asks for it.
 */
const answer = (to: 'ad' | 'pay', how: ShellAnswer) =>
  game.page.evaluate(
    ([to, how]) => {
      (globalThis as unknown as { phoneShell: PhoneShell }).phoneShell.answers[to] = how;
    },
    [to, how] as const,
  );

test('a payment brings diamonds, and an advertisement brings a draw', async () => {
  const diamonds = () => count(player, item.diamonds);
  const before = diamonds();
  await game.tap('tapBtn2');
  for (const [how, said] of [
    ['silence', '支付没有响应'],
    ['refusal', '支付已取消'],
  ] as const) {
    await answer('pay', how);
    await game.tap('￥30');
    await game.see(said);
    // Neither failure may change the balance, on the server or on the screen.
    expect([diamonds(), await game.read('assets')]).toEqual([before, [String(before), '0', '0']]);
  }
  await answer('pay', 'success');
  await game.tap('￥30');
  await game.see('ItemUnit');
  expect(await game.read('ItemUnit')).toContain('600');
  await game.tapUntilGone('点击继续');
  // The purchase adds exactly 600 to the balance from before the two failed attempts.
  expect([diamonds(), await game.read('assets')]).toEqual([before + 600, [String(before + 600), '0', '0']]);
  expect((await game.read('columeRoot')).filter((text) => text.startsWith('首次'))).toHaveLength(5);

  await game.tap('tapBtn0');
  for (const [how, said] of [
    ['silence', '暂时没有广告'],
    ['refusal', '广告没有看完'],
  ] as const) {
    await answer('ad', how);
    await game.tap('btnFree');
    await game.see(said);
  }
  await answer('ad', 'success');
  await game.tap('btnFree');
  await game.see('恭喜获得');
  await game.tapUntilGone('点击继续');
  // `includes` looks for a text that is exactly 免费, so longer texts with this word don't matter.
  expect((await game.read('advanced')).includes('免费')).toBe(false);
});
