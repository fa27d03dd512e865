/*
 * Checks that red points appear and vanish along with the data behind them, using the real home
 * controller. The setup starts a game, lets nine hours pass on the server, signs in again and
 * creates the main layer, which the cleanup takes down so that the next test begins without it.
 * The tests then follow a mail, the messages that the server sends at sign-in, and the idle
 * rewards.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { coins } from '../../content/tables/ids.ts';
import { sendMail } from '../../server/features/mail.ts';
import { decode } from '../../server/wire/bodies.ts';
import { copies } from '../../server/world/copies.ts';
import { World } from '../../server/world/world.ts';
import { APP } from '../../src/core/app.ts';
import { RedPointType } from '../../src/core/enums/red-point-type.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { HOUR } from '../../src/core/time/calendar.ts';
import { Act_BigType } from '../../src/data/activity/activity-ids.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { pass, tap, until } from '../../src/engine/testing.ts';
import { BIZHome } from '../../src/home/biz-home.ts';
import { BIZBase } from '../../src/ui/controller/biz-base.ts';
import { replaceController } from '../../src/ui/controller/registry.ts';
import { HomeGame } from './home-game.ts';
import { find } from './on-screen.ts';
import { storageOfPast } from './past-storage.ts';

replaceController('BIZHome', BIZHome);
for (const name of ['BIZMail', 'BIZGetItemNew']) replaceController(name, class extends BIZBase {});

const NOTE = 101;

let game: HomeGame;

beforeEach(async () => {
  for (const method of ['log', 'warn', 'error'] as const)
    vi.spyOn(console, method).mockImplementation(() => {});
  game = await HomeGame.start({ level: 12 });
  // Idle rewards need time to fill up; the sign-in below then tells the client about them.
  game.world.clock.skip(9 * HOUR);
  await until(resourceManager.loadPrefabsInLogin());
  await game.signIn(game.player);
  APP.MainLayer = APP.BIZ.Achieve('BIZMainLayer') as typeof APP.MainLayer;
  await pass(0.5);
});
afterEach(() => {
  APP.MainLayer?.Passive();
  APP.MainLayer = null;
  vi.restoreAllMocks();
});

/**
 * Looks at direct children only. A path that isn't on screen throws instead of counting as
 * unmarked.
 */
const isMarked = (path: string) =>
  find(path).children.some(({ name, active }) => name.startsWith('RedDot') && active);

test('a mail puts a red point on the mailbox until its items are claimed', async () => {
  const mailbox = 'UIHomeNewNew/right_area/content/email';
  const claim = async () => {
    await game.ask('C2S_GetMail', {});
    APP.DATA.MailCenter.GetAllMailAnnex();
    await pass(0.3);
  };
  // Clears mails that the player may have from the start, which would keep the mailbox marked.
  await claim();
  expect(isMarked(mailbox)).toBe(false);
  game.world.act(() => sendMail(game.player, NOTE, {}, [coins(5)]));
  await pass(0.3);
  expect(isMarked(mailbox)).toBe(true);
  await claim();
  expect(isMarked(mailbox)).toBe(false);
});

/** All visible red points, and activity groups that have one. */
function lit(): string[] {
  // The object of a numeric enum also maps values back to names, so its values contain both. Only
  // the numbers are wanted here.
  const types = Object.values(RedPointType).filter((type) => typeof type === 'number');
  const groups = Object.values(Act_BigType).filter((type) => typeof type === 'number');
  return [
    ...types.filter((type) => APP.REDOT.IsVisible(type)).map((type) => RedPointType[type]),
    ...groups
      .filter((type) => APP.Helper.RedPointHelper.ckActRedBigType(type))
      .map((type) => `group ${type}`),
  ];
}

test('after every server message, the red points are up to date', async () => {
  // Lives in a world of its own but shares the clock, so its times fit those of the running game.
  const grown = new World(storageOfPast('grown', game.world.clock), 1, true, game.world.clock).player(1);
  const beginner = game.player;
  const late: string[] = [];
  const changing = new Set<string>();
  for (const player of [grown, beginner]) {
    for (const { atSignIn } of copies) {
      const { name, body } = player.world.act(() => atSignIn(player));
      // The profile of another player would change who is signed in.
      if (name === 'S2C_GetUser') continue;
      const before = lit();
      // Data of both players goes to the one signed-in client, so its points change without
      // anything being played.
      game.world.act(() => game.player.push(name, decode(name, body)));
      await pass(0.3);
      const shown = lit();
      // Recalculates the points. If that changes what is lit, the message alone had failed to
      // bring them up to date.
      APP.Helper.RedPointHelper.RealRefresh();
      if (String(lit()) !== String(shown)) late.push(`${name}: ${shown} / ${lit()}`);
      if (String(lit()) !== String(before)) changing.add(name);
    }
  }
  expect(late).toEqual([]);
  // Without this, the test would also pass if the messages changed nothing; at least six kinds
  // must.
  expect(changing.size).toBeGreaterThan(5);
});

test('full idle rewards show red points until they are claimed', async () => {
  const way = 'UIHomeNewNew/main_game_area/btnAfk';
  const button = 'UIChapterAfk/content/btnGet';
  // The first time, the pop-up opens by itself.
  for (let i = 0; i < 3; i++) {
    // Three rounds of closing and reopening show that merely looking at the rewards doesn't clear
    // the points.
    expect([isMarked(way), isMarked(button)]).toEqual([true, true]);
    APP.BIZ.BranchClose(APP.BIZ.GetBranch('BIZChapterAfk')!);
    await pass(0.3);
    await tap(find(way));
    await pass(0.3);
  }
  await tap(find(button));
  await pass(0.3);
  expect([isMarked(way), isMarked(button)]).toEqual([false, false]);
  // Rewards also accumulate while the phone sleeps and no frame runs.
  clock.step(0, 12 * 3600);
  await pass(1.1);
  expect([isMarked(way), isMarked(button)]).toEqual([true, true]);
});
