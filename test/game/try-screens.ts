import { afterAll, beforeAll, expect, test, vi } from 'vitest';
import { decode } from '../../src/card-game/wire/messages.ts';
import { APP } from '../../src/core/app.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { VipManager } from '../../src/data/shop/vip-manager.ts';
import { topmostAt } from '../../src/engine/input/hit-test.ts';
import { takesTouches } from '../../src/engine/input/touches.ts';
import { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import { screen } from '../../src/engine/platform/screen.ts';
import { pass, tapTwice } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { RichText } from '../../src/engine/text/rich-text.ts';
import { SDKHandle } from '../../src/net/login/sdk-handle.ts';
import { GameSocket } from '../../src/net/socket/game-socket.ts';
import { WAITS } from '../../src/net/socket/link-state.ts';
import { TapGroup } from '../../src/ui/widgets/tap-group.ts';
import { buttons, pathOf, tap, untried } from './buttons.ts';
import { deadNames } from './dead-names.ts';
import type { HomeGame } from './home-game.ts';
import { smallTexts } from './small-texts.ts';

/** How a screen was opened: in place of the one before it, or over it. */
export type Way = [how: 'Active' | 'Additive', name: string, ...args: unknown[]];

export interface Share {
  part: number;
  parts: number;
}

export interface Trial {
  /** With all views loaded. */
  start(): Promise<HomeGame>;
  /** Whatever opens from there is looked at, too. */
  first: Way[];
  /** Opens it anew over the home screen. */
  open(game: HomeGame, way: Way): Promise<void>;
  /** Buttons that lead away from all that is tried. */
  outside?: RegExp;
  /** Something that happens while a screen is open, each time something else. */
  news?(game: HomeGame, time: number): void;
  /** All that is written can be read. */
  isReadable?: boolean;
  /** Some requests that are met on the way: without them nobody has got around. */
  asks: string[];
  /** Tries one of several parts of the screens, counted from 0: files run side by side. */
  share?: Share;
}

/** They celebrate what has come, wherever the player is by then. */
const EVERYWHERE = ['BIZGetItemNew', 'BIZGachaGetNewItem', 'BIZCapChange', 'BIZLevelUp'];
/** Texts of what other people do, which are as old as the screen, and of what has just been reached. */
const OTHERS = /^(online|contribution|temp_notify|risen|mutter) /;
const ROWS = 2;
const USED_UP = 1005;

/** Each request of the card game has a serial of its own, also when the rest is the same. */
const withoutSerial = (body: Uint8Array) => JSON.stringify({ ...decode(body), serial: undefined });

/**
 * Tests of all screens that a tap leads to: with refusals and lost answers, with late ones, at midnight, and while
 * something happens.
 */
export function tryScreens({
  start,
  first,
  open: openAnew,
  outside,
  news,
  isReadable,
  asks,
  share,
}: Trial): void {
  let game: HomeGame;
  const ways = [...first];
  const problems: string[] = [];
  let where = '';
  const below = new Node('below');
  /** What the server answers to everything, in place of doing it. */
  let refusal: number | undefined;

  beforeAll(async () => {
    for (const method of ['log', 'warn'] as const) vi.spyOn(console, method).mockImplementation(() => {});
    vi.spyOn(console, 'error').mockImplementation(
      (...args) => void problems.push(`${where}: ${args.join(' ')}`),
    );
    game = await start();
    below.setSize(2000, 4000);
    below.on('touch-start', () => {});
    APP.GUI.getGUILayers(0).addChild(below);
    // Keep-alives go out by the clock, whatever is tapped.
    vi.spyOn(game.refusing, 'get').mockImplementation((name) =>
      name === 'C2S_KeepAlive' ? undefined : refusal,
    );
    // The login server isn't there, and each advertisement has been seen long ago.
    vi.spyOn(VipManager.Ins, 'testChongZhi').mockReturnValue();
    vi.spyOn(SDKHandle, 'GetALLServerList').mockReturnValue(undefined as never);
    vi.spyOn(APP.DATA.Energy, 'TryAdRecovery').mockReturnValue(true);
    vi.spyOn(APP.BIZ, 'Achieve');
    vi.spyOn(APP.BIZ, 'Active');
  });
  afterAll(() => {
    vi.restoreAllMocks();
  });

  /** All that can be read, countdowns apart. */
  function texts(node: Node = stage): string[] {
    if (!node.active) return [];
    const text = (node.getComponent(Label) ?? node.getComponent(RichText))?.text ?? '';
    const below = node.children.flatMap((child) => texts(child));
    return text && !/\d(:\d\d|秒)/.test(text) ? [`${node.name} "${text}"`, ...below] : below;
  }

  function asked(): string[] {
    const wishes = game.asked.splice(0).filter(({ name }) => name !== 'C2S_KeepAlive');
    return wishes.map(({ name, body }) => `${name} ${name.includes('.') ? withoutSerial(body) : body}`);
  }

  /** What has been opened since the last call. */
  function opened(): Way[] {
    const take = (how: Way[0], { mock }: { mock: { calls: unknown[][] } }) =>
      mock.calls.splice(0).map((args) => [how, ...args] as Way);
    const calls = [
      ...take('Additive', vi.mocked(APP.BIZ.Achieve)),
      ...take('Active', vi.mocked(APP.BIZ.Active)),
    ];
    return calls.filter(([, name]) => name !== 'BIZSmallLoading');
  }

  /** Whether something can be touched that lies below all screens. */
  function isOpenBelow(): boolean {
    for (let x = 15; x < screen.width; x += 90)
      for (let y = 15; y < screen.height; y += 90)
        if (topmostAt(stage, x, y, takesTouches) === below) return true;
    return false;
  }

  /** Decided by name: each part finds all screens, but perhaps in another order. */
  const isMine = ([, name]: Way) =>
    !share || [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % share.parts === share.part;

  const reachable = () => buttons().filter((node) => !outside?.test(pathOf(node)));

  /** Back to the home screen, as soon as the player can tap. */
  function leave([how]: Way): void {
    APP.BIZ.Focus?.CloseAllAddtive();
    if (how === 'Active' && APP.BIZ.Focus?.Name !== APP.BIZ.HOME) void APP.BIZ.FallBack(APP.BIZ.HOME);
  }

  /** Opens it anew over the home screen, and returns what can be tapped in it. */
  async function open(way: Way): Promise<Node[]> {
    refusal = undefined;
    APP.BIZ.Focus?.CloseAllAddtive();
    await openAnew(game, way);
    APP.Tips.Passive();
    game.asked.length = 0;
    opened();
    return reachable();
  }

  /** What a screen shows that was open all the time has to be what it shows when it is opened. */
  async function compareWithNew(way: Way, what: string): Promise<void> {
    // A late answer may have shown what it brought.
    const shown = opened().map(([, other]) => other);
    for (const other of [...EVERYWHERE, ...shown]) if (other !== way[1]) APP.BIZ.Focus?.CloseBranch(other);
    // Toasts are news, not what the screen shows.
    APP.Tips.Passive();
    await pass(0.3);
    const before = texts();
    await open(way);
    await pass(1);
    const now = texts();
    const old = before.filter((text) => !now.includes(text) && !OTHERS.test(text));
    if (old.length) problems.push(`${where} still shows ${old.slice(0, 5)} ${what}`);
  }

  test('a button that is tapped twice asks once, and whatever becomes of the answer, the screen goes on', async () => {
    const asking = new Set<string>();
    for (const way of ways) {
      const [, name] = way;
      const tried = new Set<string>();
      let found = await open(way);
      for (let next = untried(found, tried, ROWS); next; next = untried(found, tried, ROWS)) {
        const [, button] = next;
        const path = pathOf(button);
        where = `${name} ${path}`;

        refusal = USED_UP;
        // Both before the next frame brings the answer.
        tap(button);
        tap(button);
        const first = asked();
        await pass(first.length ? 0.3 : 0.1);
        APP.Tips.Passive();
        for (const other of opened()) {
          if (!ways.some(([, known]) => known === other[1]) && !other.some((arg) => arg instanceof Node))
            ways.push(other);
        }
        if (new Set(first).size < first.length) problems.push(`${where} asks twice: ${first}`);
        if (first.length && buttons().includes(button)) {
          asking.add(first[0]!.split(' ')[0]!);
        }
        if (isMine(way) && first.length && buttons().includes(button)) {
          asked();
          refusal = undefined;
          game.isDeaf = true;
          tap(button);
          if (!asked().length) problems.push(`${where} is dead after a refusal`);
          game.loseLink();
          await pass(0.1);
          game.isDeaf = false;
          game.connect();
          await pass(1);
          // It lasts: a link that broke at each button would be given up.
          GameSocket.Ins.update(WAITS.logins);
          const isThere = APP.BIZ.Focus?.Name === name || APP.BIZ.GetBranch(name)?.IsActive;
          if (isThere && !button.parent?.getComponent(TapGroup))
            await compareWithNew(way, 'after the link has come back');

          const again = (await open(way)).find((node) => pathOf(node) === path);
          if (again) tap(again);
          leave(way);
          opened();
          await pass(0.3);
          const late = opened().filter(([, other]) => !EVERYWHERE.includes(other));
          if (late.length) problems.push(`${where} opens ${late} though the player has closed ${name}`);
        }
        const now = reachable();
        if (now.length !== found.length || now.some((node, at) => node !== found[at]))
          found = await open(way);
      }
    }
    expect(problems).toEqual([]);
    expect([...asking]).toEqual(expect.arrayContaining(asks));
  });

  /** Each tap is one more step: whoever taps quickly wants them all. */
  const STEPS = /^C2S_(\w+Stren|CoreSkillUpLv|EquipQualityUp|AddFriend) /;
  /** One comes between the taps of a quick finger, the others while it is down for the second time. */
  const DELAYS = [0.04, 0.08, 0.15];

  test('a quick double tap gets and pays once, however late the answer', async () => {
    problems.length = 0;
    let count = 0;
    for (const way of ways.filter(isMine)) {
      const tried = new Set<string>();
      let found = await open(way);
      for (let next = untried(found, tried, ROWS); next; next = untried(found, tried, ROWS)) {
        const [name, button] = next;
        game.delay = DELAYS[count++ % DELAYS.length]!;
        where = `${way[1]} ${name}, answered after ${game.delay} s,`;
        await tapTwice(button);
        await pass(0.2);
        game.delay = 0;
        // The others may be one tab of a screen.
        const isScreenOpen =
          first.includes(way) && way[0] === 'Additive' && APP.BIZ.Focus?.activeBranches().length;
        if (isScreenOpen && isOpenBelow()) problems.push(`${where} leaves the screen below open to taps`);
        const wishes = asked().filter((wish) => !STEPS.test(wish));
        if (new Set(wishes).size < wishes.length) problems.push(`${where} asks twice: ${wishes}`);
        await pass(0.2);
        const now = reachable();
        if (now.length !== found.length || now.some((node, at) => node !== found[at]))
          found = await open(way);
      }
    }
    expect(problems).toEqual([]);
  });

  test('a screen that is open at midnight shows the new day', async () => {
    const { clock } = game.world;
    problems.length = 0;
    for (const way of ways.filter(isMine)) {
      where = way[1];
      const midnight = clock.midnight() + DAY;
      clock.set(new Date((midnight - 2) * 1000));
      GameSocket.Ins.sendKeepAlive();
      await open(way);
      await pass(3);
      GameSocket.Ins.sendKeepAlive();
      await pass(1);
      await compareWithNew(way, 'after midnight');
    }
    expect(problems).toEqual([]);
  });

  test.runIf(isReadable)(
    'all texts are large enough to read, and names answer as their buttons',
    async () => {
      const small = new Set<string>();
      const dead = new Set<string>();
      for (const way of ways.filter(isMine)) {
        await open(way);
        await pass(0.5);
        for (const text of smallTexts()) small.add(`${way[1]} ${text}`);
        for (const name of deadNames()) dead.add(`${way[1]} ${name}`);
      }
      expect([...small]).toEqual([]);
      expect([...dead]).toEqual([]);
    },
  );

  test.runIf(news)('an open screen shows what happens meanwhile', async () => {
    problems.length = 0;
    for (const [time, way] of ways.filter(isMine).entries()) {
      where = way[1];
      // Idle rewards pile up by the second.
      if (where === 'BIZChapterAfk') continue;
      await open(way);
      game.world.act(() => news!(game, time));
      await pass(1);
      await compareWithNew(way, 'after something new');
    }
    expect(problems).toEqual([]);
  });
}
