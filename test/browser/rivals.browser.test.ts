/*
 * Plays two prepared players in two pages on one server, first in a guild and then in the arena.
 * `fighter` gives each account a role, a past, a level and a rank before the sign-in, so both find
 * the arena open. After each action the test also looks at the other player's page, which has to
 * follow without a reload. The two arena fights depend on each other: the second starts from the
 * ranks that the first one left.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { takePlace } from '../../server/features/arena/places.ts';
import { count } from '../../server/features/goods.ts';
import { users } from '../../server/features/user.ts';
import { type Servers, startServers } from '../../server/index.ts';
import { findOrCreateAccount, takeRole } from '../../server/login/accounts.ts';
import { areas } from '../../server/login/areas.ts';
import { pastOf } from '../../server/pasts/pasts.ts';
import { playPast } from '../../server/pasts/play-past.ts';
import type { Player } from '../../server/world/player.ts';
import { makeInvincible, pickAutomatically } from './beginner.ts';
import { fillIn, signInAtHome } from './player-at-home.ts';

/** Level from which the arena is open. */
const LEVEL = 40;

/** Time limit for a busy machine. */
const SOON = { timeout: 120_000 };

let servers: Servers;

beforeEach(async () => {
  servers = await startServers({ loginPort: 0, gamePort: 0 });
});
afterEach(async () => {
  vi.restoreAllMocks();
  await servers.close();
});

/** Creates an account with access to the arena and a rank there. */
function fighter(account: string, place: number): Player {
  const { world } = servers;
  const role = world.act(() => takeRole(world, findOrCreateAccount(world, account), areas[1]!.ServerId));
  const player = world.player(role.player);
  playPast(player, pastOf('week'));
  world.act(() => {
    users.of(player).level = LEVEL;
    takePlace(player, place);
  });
  return player;
}

test("two players join a guild and fight in the arena; each sees the other's actions at once", async () => {
  // Players of neighbouring ranks are offered each other as opponents.
  makeInvincible(fighter('anna', 3));
  // Ben starts one rank above Anna, so her victory has a place to take.
  fighter('ben', 2);
  const [anna, ben] = await Promise.all([signInAtHome(servers, 'anna'), signInAtHome(servers, 'ben')]);

  for (const { game } of [anna, ben]) {
    await game.tap('基地');
    await game.tap('btnGuild');
  }
  await anna.game.tap('创建公会');
  await fillIn(anna.game, 'name_edit', '晨光');
  await fillIn(anna.game, 'xuanyan_edit', '来吧');
  await anna.game.tap('允许快速加入');
  await anna.game.tap('get_btn');
  await anna.game.see('公会大厅');

  await fillIn(ben.game, 'search_edit', '晨光');
  await ben.game.tap('搜索');
  await ben.game.tap('申请加入');
  // Ben's page confirms the application before Anna opens the list of applicants.
  await ben.game.see('已申请');
  await anna.game.tap('btnApplication');
  await anna.game.tap('同意', ben.name);
  await anna.game.tap('btnClose');
  // Ben taps nothing here: Anna's consent alone must bring him into the guild hall.
  await ben.game.see('公会大厅');
  for (const { game } of [anna, ben]) {
    expect(await game.read('gang_memnum')).toEqual(['2/20']);
    await game.tap('back_btn');
    await game.tap('btnCompetition');
    await game.tap('btnChallenge');
    await game.see('巅峰榜');
    // Closes the pop-up by a tap beside it, which doesn't count in the first half second
    await game.pass(0.6);
    await game.page.mouse.click(10, 10);
    await game.see('btnRecord', true);
  }

  // Anna wins first and moves from rank 3 to 2, which puts Ben on 3; then Ben wins the place back.
  // So after either fight the winner stands at 2 and the loser at 3.
  for (const [winner, loser] of [
    [anna, ben],
    [ben, anna],
  ] as const) {
    const coins = () => count(winner.player, item.arenaCoin);
    const before = coins();
    await winner.game.tap('btnChallenge');
    // The first tap opens the choice of opponents, and this one picks the button that belongs to
    // the loser.
    await winner.game.tap('btnChallenge', loser.name);
    await pickAutomatically(winner.game);
    await winner.game.waitFor('确定');
    await winner.game.tap('确定');
    // Holds for Ben too, although he was attacked before: only a player's own challenge uses up an
    // attempt.
    await expect.poll(() => winner.game.read('challengeTime'), SOON).toEqual(['今日挑战次数:99/100']);
    expect(coins()).toBeGreaterThan(before);
    // The page must show the same balance as the server.
    await expect.poll(() => winner.game.read('assets'), SOON).toEqual([`${coins()}`]);
    for (const [{ game }, other, report] of [
      [winner, loser, '挑战成功'],
      [loser, winner, '防守失败'],
    ] as const) {
      // Polled, because the loser's page learns of the new ranks from the server, without a tap.
      await expect.poll(() => game.read('pos2'), SOON).toContain(winner.name);
      expect(await game.read('pos3')).toContain(loser.name);
      await game.tap('btnRecord');
      await game.see(report);
      // Each report names the opponent, so the two pages expect different names.
      expect(await game.read('fight')).toContain(other.name);
      // The next round needs the arena screen without this pop-up.
      await game.tap('btnClose');
    }
  }
});
