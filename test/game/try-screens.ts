import { afterAll, beforeAll, expect, type Mock, test, vi } from 'vitest';
import { item } from '../../content/tables/ids.ts';
import { decode } from '../../src/card-game/wire/messages.ts';
import { APP } from '../../src/core/app.ts';
import { DAY } from '../../src/core/time/calendar.ts';
import { TimeUtil } from '../../src/core/time/time-util.ts';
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
import { showAwards } from '../../src/ui/rewards/show-ui-rewards.ts';
import { View } from '../../src/ui/view/view.ts';
import { TapGroup } from '../../src/ui/widgets/tap-group.ts';
import { buttons, nextUntried, pathOf, tap } from './buttons.ts';
import { captionsOutsideButtons } from './captions.ts';
import type { HomeGame } from './home-game.ts';
import { smallTexts } from './small-texts.ts';

/** How to open a screen: in place of the current one or over it, its name and arguments. */
export type ScreenCall = [how: 'Active' | 'Additive', name: string, ...args: unknown[]];

export interface TestPart {
  part: number;
  parts: number;
}

export interface ScreenTestOptions {
  /** Starts the game with all views loaded. */
  start(): Promise<HomeGame>;
  /** Screens to start from. The test finds all others by taps. */
  first: ScreenCall[];
  /** Opens a screen anew over the home screen. */
  open(game: HomeGame, call: ScreenCall): Promise<void>;
  /** Paths of buttons that lead out of the tested game. */
  exits?: RegExp;
  /** Names of screens that show what the player has gained. Like rewards, they may open wherever he is. */
  gains?: RegExp;
  /** Uses up the day's limits, which start again at midnight. */
  useUp?(game: HomeGame): void;
  /** Changes something while a screen is open. `time`: number of calls before. */
  change?(game: HomeGame, time: number): void;
  /** Also checks that all texts are large enough to read. */
  isReadable?: boolean;
  /** Requests that the taps must have caused. They prove that the test has reached most screens. */
  expectedRequests: string[];
  /** Tests only one of several parts of the screens, counted from 0, so that several files run in parallel. */
  share?: TestPart;
}

/** Screens without a button that leads to another one. */
const DEAD_ENDS = ['BIZResolve'];
/** Pop-ups for rewards and new levels. They open over any screen. */
const EVERYWHERE = ['BIZGetItemNew', 'BIZGachaGetNewItem', 'BIZCapChange', 'BIZLevelUp'];
/** Texts about other players, which are only updated when a screen opens, and about recent progress. */
const OTHERS = /^(online|contribution|temp_notify|risen|mutter) /;
const ROWS = 2;
const REFUSAL = 1005;

/** Card game requests have a serial number, even if the rest is the same. */
const withoutSerial = (body: Uint8Array) => JSON.stringify({ ...decode(body), serial: undefined });

/**
 * Tests all screens that taps can reach: with refusals, lost and late replies, double taps, at midnight, and while
 * something changes.
 */
export function tryScreens({
  start,
  first,
  open: openAnew,
  exits,
  gains,
  useUp,
  change,
  isReadable,
  expectedRequests,
  share,
}: ScreenTestOptions): void {
  let game: HomeGame;
  const screens = [...first];
  const problems: string[] = [];
  let where = '';
  const below = new Node('below');
  /** Return code with which the server refuses every request; undefined to handle them. */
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
    // The client sends keep-alives at fixed intervals, whatever is tapped.
    vi.spyOn(game.refusing, 'get').mockImplementation((name) =>
      name === 'C2S_KeepAlive' ? undefined : refusal,
    );
    // Switches off the login server's list, payments, and offers to watch an advertisement.
    vi.spyOn(VipManager.Ins, 'testChongZhi').mockReturnValue();
    vi.spyOn(SDKHandle, 'GetALLServerList').mockReturnValue(undefined as never);
    vi.spyOn(APP.DATA.Energy, 'TryAdRecovery').mockReturnValue(true);
    vi.spyOn(APP.BIZ, 'Achieve');
    vi.spyOn(APP.BIZ, 'Active');
  });
  afterAll(() => {
    vi.restoreAllMocks();
  });

  /** All visible texts without countdowns. */
  function texts(node: Node = stage): string[] {
    if (!node.active) return [];
    const text = (node.getComponent(Label) ?? node.getComponent(RichText))?.text ?? '';
    const below = node.children.flatMap((child) => texts(child));
    return text && !/\d(:\d\d|秒)/.test(text) ? [`${node.name} "${text}"`, ...below] : below;
  }

  function asked(): string[] {
    const wishes = game.sent.splice(0).filter(({ name }) => name !== 'C2S_KeepAlive');
    return wishes.map(({ name, body }) => `${name} ${name.includes('.') ? withoutSerial(body) : body}`);
  }

  /** Screens that were opened since the last call. */
  function opened(): ScreenCall[] {
    const take = (how: ScreenCall[0], spy: Mock) => {
      const { calls } = spy.mock;
      // Also forgets the results: they are screens, which would stay in memory after they were closed.
      spy.mockClear();
      return calls.map((args) => [how, ...args] as ScreenCall);
    };
    const calls = [
      ...take('Additive', vi.mocked(APP.BIZ.Achieve)),
      ...take('Active', vi.mocked(APP.BIZ.Active)),
    ];
    return calls.filter(([, name]) => name !== 'BIZSmallLoading');
  }

  /** Whether a touch can pass all screens and reach the node below them. */
  function isOpenBelow(): boolean {
    for (let x = 15; x < screen.width; x += 90)
      for (let y = 15; y < screen.height; y += 90)
        if (topmostAt(stage, x, y, takesTouches) === below) return true;
    return false;
  }

  /** Decided by the screen's name, because each part may find the screens in another order. */
  const isMine = ([, name]: ScreenCall) =>
    !share || [...name].reduce((sum, letter) => sum + letter.charCodeAt(0), 0) % share.parts === share.part;

  const reachable = () => buttons().filter((node) => !exits?.test(pathOf(node)));

  /** Returns to the home screen, as a player does who doesn't wait for a reply. */
  function leave([how]: ScreenCall): void {
    APP.BIZ.Focus?.CloseAllAddtive();
    if (how === 'Active' && APP.BIZ.Focus?.Name !== APP.BIZ.HOME) void APP.BIZ.FallBack(APP.BIZ.HOME);
  }

  /** Opens a screen anew over the home screen, and returns its buttons. */
  async function open(call: ScreenCall): Promise<Node[]> {
    refusal = undefined;
    APP.BIZ.Focus?.CloseAllAddtive();
    await openAnew(game, call);
    APP.Tips.Passive();
    game.sent.length = 0;
    opened();
    return reachable();
  }

  /** Reports texts of the open screen that are gone when the screen is opened anew: it wasn't updated. */
  async function compareWithNew(call: ScreenCall, what: string): Promise<void> {
    // A late reply may have opened pop-ups.
    const shown = opened().map(([, other]) => other);
    for (const other of [...EVERYWHERE, ...shown]) if (other !== call[1]) APP.BIZ.Focus?.CloseBranch(other);
    // Toasts and messages aren't part of the screen.
    APP.Tips.Passive();
    APP.DIALOG.Passive();
    await pass(0.3);
    const before = texts();
    await open(call);
    await pass(1);
    const now = texts();
    const old = before.filter((text) => !now.includes(text) && !OTHERS.test(text));
    if (old.length) problems.push(`${where} still shows ${old.slice(0, 5)} ${what}`);
  }

  test('two taps send one request, and the screen still works after a refusal, a lost reply and a late reply', async () => {
    const asking = new Set<string>();
    for (const call of screens) {
      const [, name] = call;
      const tried = new Set<string>();
      let found = await open(call);
      for (let next = nextUntried(found, tried, ROWS); next; next = nextUntried(found, tried, ROWS)) {
        const [, button] = next;
        const path = pathOf(button);
        where = `${name} ${path}`;

        refusal = REFUSAL;
        // Both taps happen before the next frame delivers the reply.
        tap(button);
        tap(button);
        const first = asked();
        await pass(first.length ? 0.3 : 0.1);
        APP.Tips.Passive();
        for (const other of opened()) {
          if (!screens.some(([, known]) => known === other[1]) && !other.some((arg) => arg instanceof Node))
            screens.push(other);
        }
        if (new Set(first).size < first.length) problems.push(`${where} asks twice: ${first}`);
        if (first.length && buttons().includes(button)) {
          asking.add(first[0]!.split(' ')[0]!);
        }
        if (isMine(call) && first.length && buttons().includes(button)) {
          asked();
          refusal = undefined;
          game.losesReplies = true;
          tap(button);
          if (!asked().length) problems.push(`${where} is dead after a refusal`);
          game.loseLink();
          await pass(0.1);
          game.losesReplies = false;
          game.connect();
          await pass(1);
          // Lets the connection count as stable: the client gives up one that breaks too often.
          GameSocket.Ins.update(WAITS.logins);
          const isThere = () => APP.BIZ.Focus?.Name === name || APP.BIZ.GetBranch(name)?.IsActive;
          if (isThere() && !button.parent?.getComponent(TapGroup))
            await compareWithNew(call, 'after the link has come back');

          const sameButton = (nodes: Node[]) => nodes.find((node) => pathOf(node) === path);
          const changed = sameButton(await open(call));
          if (changed && !button.parent?.getComponent(TapGroup)) {
            game.delay = 0.5;
            tap(changed);
            APP.BIZ.Focus?.CloseAllAddtive();
            await openAnew(game, call);
            await pass(1);
            game.delay = 0;
            if (isThere()) await compareWithNew(call, 'if it has opened anew before the reply');
          }

          const again = sameButton(await open(call));
          if (again) tap(again);
          leave(call);
          opened();
          await pass(0.3);
          const late = opened().filter(([, other]) => !EVERYWHERE.includes(other) && !gains?.test(other));
          if (late.length) problems.push(`${where} opens ${late} though the player has closed ${name}`);
        }
        const now = reachable();
        if (now.length !== found.length || now.some((node, at) => node !== found[at]))
          found = await open(call);
      }
    }
    expect(problems).toEqual([]);
    expect([...asking]).toEqual(expect.arrayContaining(expectedRequests));
  });

  /** Requests for one more step: every tap counts, even fast ones. */
  const STEPS = /^C2S_(\w+Stren|CoreSkillUpLv|EquipQualityUp|AddFriend) /;
  /**
   * Seconds until replies arrive: one is between the two taps, the others are while the finger is down for the second
   * time.
   */
  const DELAYS = [0.04, 0.08, 0.15];

  test('a fast double tap sends one request, however late the reply', async () => {
    problems.length = 0;
    let count = 0;
    for (const call of screens.filter(isMine)) {
      const tried = new Set<string>();
      let found = await open(call);
      for (let next = nextUntried(found, tried, ROWS); next; next = nextUntried(found, tried, ROWS)) {
        const [name, button] = next;
        game.delay = DELAYS[count++ % DELAYS.length]!;
        where = `${call[1]} ${name}, answered after ${game.delay} s,`;
        // What the button before still loads isn't asked by this one
        asked();
        await tapTwice(button);
        await pass(0.2);
        game.delay = 0;
        // Other screens may be a single tab of a pop-up.
        const isScreenOpen =
          first.includes(call) && call[0] === 'Additive' && APP.BIZ.Focus?.activeBranches().length;
        if (isScreenOpen && isOpenBelow()) problems.push(`${where} leaves the screen below open to taps`);
        const wishes = asked().filter((wish) => !STEPS.test(wish));
        if (new Set(wishes).size < wishes.length) problems.push(`${where} asks twice: ${wishes}`);
        await pass(0.2);
        const now = reachable();
        if (now.length !== found.length || now.some((node, at) => node !== found[at]))
          found = await open(call);
      }
    }
    expect(problems).toEqual([]);
  });

  /** Seconds that each view loads, and after which the reward comes. */
  const LOADING = 0.2;
  const REWARDED = 0.1;

  test('a reward that comes while a screen loads shows above it', async () => {
    problems.length = 0;
    const loads = View.all.map(({ options }) => {
      const { load } = options;
      return vi.spyOn(options, 'load').mockImplementation(async () => {
        await new Promise<void>((resolve) => TimeUtil.setTimeout(LOADING, resolve));
        return load();
      });
    });
    const openSlowly = async (call: ScreenCall) => {
      await open(call);
      await pass(2 * LOADING);
      return reachable();
    };
    for (const call of screens.filter(isMine)) {
      const tried = new Set<string>();
      let found = await openSlowly(call);
      for (let next = nextUntried(found, tried, 1); next; next = nextUntried(found, tried, 1)) {
        const [, button] = next;
        refusal = REFUSAL;
        opened();
        tap(button);
        await pass(REWARDED);
        if (!opened().length) continue;
        showAwards([{ value: item.diamonds, size: 1 }]);
        await pass(1);
        APP.Tips.Passive();
        APP.DIALOG.Passive();
        await pass(0.3);
        // Rewards wait for the end of a battle.
        if (APP.BIZ.Focus?.Name !== 'BIZBattle' && !APP.GUI.CheckIsOnTop('UIGetItemNew'))
          problems.push(`${call[1]} ${pathOf(button)} hides a reward`);
        found = await openSlowly(call);
      }
    }
    refusal = undefined;
    for (const load of loads) load.mockRestore();
    expect(problems).toEqual([]);
  });

  test('a screen shows the same after the player has come back from another one', async () => {
    problems.length = 0;
    const { BIZ } = APP;
    for (const [how, name, ...args] of screens.filter(isMine)) {
      where = name;
      if (how !== 'Active' || name === BIZ.HOME || DEAD_ENDS.includes(name)) continue;
      BIZ.Active(BIZ.HOME);
      await pass(0.5);
      BIZ.Active(name, ...args);
      await pass(1);
      const before = texts();
      BIZ.Active(BIZ.HOME);
      await pass(0.5);
      await BIZ.FallBack();
      await pass(1);
      const now = texts();
      const gone = before.filter((text) => !now.includes(text) && !OTHERS.test(text));
      if (gone.length) problems.push(`${where} has lost ${gone.slice(0, 5)}`);
    }
    expect(problems).toEqual([]);
  });

  test('a screen that is open at midnight updates', async () => {
    const { clock } = game.world;
    problems.length = 0;
    for (const call of screens.filter(isMine)) {
      where = call[1];
      const midnight = clock.midnight() + DAY;
      clock.set(new Date((midnight - 2) * 1000));
      game.world.act(() => useUp?.(game));
      GameSocket.Ins.sendKeepAlive();
      await pass(0.1);
      await open(call);
      await pass(3);
      GameSocket.Ins.sendKeepAlive();
      await pass(1);
      await compareWithNew(call, 'after midnight');
    }
    expect(problems).toEqual([]);
  });

  test.runIf(isReadable)(
    "all texts are large enough to read, and captions belong to their buttons' touch areas",
    async () => {
      const small = new Set<string>();
      const dead = new Set<string>();
      for (const call of screens.filter(isMine)) {
        await open(call);
        await pass(0.5);
        for (const text of smallTexts()) small.add(`${call[1]} ${text}`);
        for (const name of captionsOutsideButtons()) dead.add(`${call[1]} ${name}`);
      }
      expect([...small]).toEqual([]);
      expect([...dead]).toEqual([]);
    },
  );

  test.runIf(change)('an open screen shows changes by other causes', async () => {
    problems.length = 0;
    for (const [time, call] of screens.filter(isMine).entries()) {
      where = call[1];
      // Idle rewards increase every second.
      if (where === 'BIZChapterAfk') continue;
      await open(call);
      game.world.act(() => change!(game, time));
      await pass(1);
      await compareWithNew(call, 'after something new');
    }
    expect(problems).toEqual([]);
  });
}
