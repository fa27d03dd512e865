/*
 * Checks the order in which the manager calls the lifecycle methods of screens and branches, and
 * what remains on the back stack. Controllers derived from `Witness` write each call into the
 * shared list `steps`, and `taken` returns that list as one string and empties it, so an
 * expectation covers just what happened since the last call. Two more shared variables steer the
 * openings: `loaded` holds them up while it is pending, and `failing` makes them fail by name.
 * Each test starts with a new `HIMBIZ`, and so with an empty back stack.
 */
import { afterEach, beforeEach, describe, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { platform } from '../../engine/platform/services.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { BIZBase } from './biz-base.ts';
import { HIMBIZ } from './him-biz.ts';
import { registerController } from './registry.ts';
import './him-biz-uncalled.ts';

const steps: string[] = [];
const taken = () => steps.splice(0).join(', ');

/** Every activation awaits this, in place of a prefab. */
let loaded: Promise<unknown> = Promise.resolve();
/** Names of the controllers whose prefabs fail to load. */
const failing = new Set<string>();

class Witness extends BIZBase {
  private note(step: string, args: unknown[] = []): void {
    steps.push([step, this.Name, ...args].join(' '));
  }
  override OnAwake(): void {
    this.note('awake');
  }
  /**
   * The step is noted before the wait, so it shows when the opening began, even if that is still
   * pending or fails afterwards.
   */
  override async OnActive(...args: unknown[]): Promise<void> {
    this.note('active', args);
    await loaded;
    if (failing.has(this.Name)) throw new Error('no such prefab');
  }
  override OnRefresh(...args: unknown[]): void {
    this.note('refresh', args);
  }
  override OnPassive(): void {
    this.note('passive');
  }
  override OnFallBack(): void {
    this.note('fallback');
  }
  override OnClose(): void {
    this.note('close');
  }
}

for (const name of ['BIZLogin', 'BIZHome', 'BIZLoading', 'A', 'B', 'C', 'F', 'G'])
  registerController(name, class extends Witness {});

/**
 * Marks the end of a successful opening, as `BIZBase.Active` triggers this event after `OnActive`
 * has finished. The callback gets the event's arguments as one array.
 */
const tell = ([name]: string[]) => steps.push(`told ${name}`);
const stack = () => APP.BIZ.RecordArray.map(({ Name }) => Name).join(' ');

/**
 * Lets each opening finish before the next begins, then drops the steps, so that a test only sees
 * what follows its preparation.
 */
async function open(...names: string[]): Promise<void> {
  for (const name of names) {
    APP.BIZ.Active(name);
    await pass(0);
  }
  taken();
}

beforeEach(() => {
  resetEngine();
  APP.BIZ = new HIMBIZ();
  loaded = Promise.resolve();
  failing.clear();
  EventManager.AddListener(EventType.OnBIZActive, tell);
});

afterEach(() => {
  EventManager.RemoveListener(EventType.OnBIZActive, tell);
  vi.restoreAllMocks();
  taken();
});

it('opens a screen and closes the one below it', async () => {
  await open('BIZLogin');
  APP.BIZ.Active('folder/A', 7);
  // The folder in front of the name is ignored. The older screen becomes passive before the new
  // one is activated, and `told A` is still absent because the activation is awaited.
  expect(taken()).toBe('awake A, passive BIZLogin, active A 7, refresh A 7');
  await pass(0);
  expect(taken()).toBe('told A');
  expect([stack(), APP.BIZ.Focus?.Name, APP.BIZ.GetPreBIZ()?.Name]).toEqual(['BIZLogin A', 'A', 'BIZLogin']);
});

it('receives events while it is active', async () => {
  class Listener extends BIZBase {
    heard: unknown[] = [];
    override OnActive(): void {
      this.Listen('news', ([what]) => this.heard.push(what));
    }
    override OnPassive(): void {
      // An opening that goes on after the controller was closed may still subscribe.
      this.Listen('news', () => this.heard.push('asleep'));
    }
  }
  registerController('Listener', Listener);
  await open('BIZLogin', 'Listener');
  const listener = APP.BIZ.Focus as Listener;
  EventManager.TriggerListener('news', 1);
  APP.BIZ.Active('A');
  EventManager.TriggerListener('news', 2);
  await pass(0);
  await APP.BIZ.FallBack();
  EventManager.TriggerListener('news', 3);
  // Event 2 is missed because A has taken over. Coming back runs `OnActive` again, which
  // subscribes anew for event 3. The subscription in `OnPassive` has no effect, since `IsActive`
  // is already false by then.
  expect(listener.heard).toEqual([1, 3]);
});

it('opens a screen once during its opening, and a new one later', async () => {
  await open('BIZLogin');
  let finish = () => {};
  loaded = new Promise<void>((resolve) => (finish = resolve));
  const first = APP.BIZ.Active('A');
  // While `loaded` is pending, A is still opening, so another request gets null, whether by its
  // plain name, with a folder or as a branch.
  expect([APP.BIZ.Active('A'), APP.BIZ.Active('folder/A'), APP.BIZ.Additive('A')]).toEqual([
    null,
    null,
    null,
  ]);
  finish();
  await pass(0);
  taken();
  const second = APP.BIZ.Active('A');
  expect(second).not.toBe(first);
  // `awake A` belongs to the new controller and `passive A` to the old one, which it replaces on
  // the back stack.
  expect(taken()).toBe('awake A, passive A, active A, refresh A');
  expect(stack()).toBe('BIZLogin A');
});

it('goes back one step, or to a screen by its name', async () => {
  await open('BIZLogin', 'BIZHome', 'A', 'B');
  await APP.BIZ.FallBack();
  // Unlike a first opening, a return waits for the activation before it refreshes, so `told A`
  // comes before `refresh A`.
  expect(taken()).toBe('passive B, active A, told A, fallback A, refresh A');
  expect(stack()).toBe('BIZLogin BIZHome A');

  await open('B', 'C');
  await APP.BIZ.FallBack('BIZHome');
  // A and B were passive already, so only C is closed on the way, although all three leave the
  // back stack.
  expect(taken()).toBe('passive C, active BIZHome, told BIZHome, fallback BIZHome, refresh BIZHome');
  expect(stack()).toBe('BIZLogin BIZHome');

  // Neither the screen that is already open nor a name that isn't on the back stack changes
  // anything.
  await APP.BIZ.FallBack('BIZHome');
  await APP.BIZ.FallBack('nowhere');
  expect([taken(), stack()]).toEqual(['', 'BIZLogin BIZHome']);
});

it('moves a name that is opened again to the top of the back stack', async () => {
  await open('BIZLogin', 'A', 'B', 'A');
  expect(stack()).toBe('BIZLogin B A');
});

it('keeps the last screen open if there is none to go back to', async () => {
  await open('A');
  await APP.BIZ.FallBack();
  expect([taken(), stack(), APP.BIZ.Focus?.IsActive]).toEqual(['', '', true]);
});

it('opens fall-back branches again with their screen, but not other branches', async () => {
  await open('BIZLogin', 'A');
  APP.BIZ.AdditiveFallBack('F', 1);
  APP.BIZ.Additive('G', 2);
  await pass(0);
  taken();
  await open('B');
  await APP.BIZ.FallBack();
  // F opens again without its argument 1, because `BIZBase.FallBack` activates branches without
  // arguments, and it does so before `OnFallBack` of A. F is refreshed twice: on opening, and
  // again as an active branch when A is refreshed. G is gone, since `Active` clears the ordinary
  // branches.
  expect(taken()).toBe(
    'passive B, active A, told A, active F, refresh F, fallback F, fallback A, refresh F, refresh A',
  );
  await pass(0);

  // Closing F itself also ends its registration with A, so the next return opens A alone.
  APP.BIZ.BranchClose(APP.BIZ.Cache.get('F')!);
  await open('B');
  await APP.BIZ.FallBack();
  expect(taken()).toBe('passive B, active A, told A, fallback A, refresh A');
});

it('closes active branches with their screen, each once', async () => {
  await open('BIZLogin', 'A');
  const closed = APP.BIZ.Additive('F');
  APP.BIZ.Additive('G');
  closed?.Passive();
  taken();
  APP.BIZ.Active('B');
  // F was made passive by hand but is still registered with A. It is skipped because only active
  // branches are passed on to, and G comes before A because branches go first.
  expect(taken()).toBe('awake B, passive G, passive A, active B, refresh B');
});

it('keeps a newer branch of the same name', async () => {
  await open('A');
  const first = APP.BIZ.Additive('F')!;
  // The first F must finish opening, or the second request would return null.
  await pass(0);
  const second = APP.BIZ.Additive('F');
  APP.BIZ.BranchClose(first);
  expect(APP.BIZ.GetBranch('F')).toBe(second);
});

it('does not open branches of a screen that the player has left meanwhile', async () => {
  await open('BIZLogin', 'A');
  APP.BIZ.AdditiveFallBack('F');
  await open('B');
  let finish = () => {};
  loaded = new Promise<void>((resolve) => (finish = resolve));
  const back = APP.BIZ.FallBack();
  APP.BIZ.Active('C');
  finish();
  await back;
  await pass(0);
  // A's activation ends only after C has taken over, so its fall-back branch must stay closed.
  expect(taken()).not.toContain('F');
  expect(APP.BIZ.Focus?.Name).toBe('C');
});

it('does not open a branch twice if it was opened while its screen came back', async () => {
  await open('BIZLogin', 'A', 'B');
  let finish = () => {};
  loaded = new Promise<void>((resolve) => (finish = resolve));
  const back = APP.BIZ.FallBack();
  // F becomes active while A is still loading. When A then goes through its fall-back branches, it
  // has to skip F.
  APP.BIZ.AdditiveFallBack('F');
  finish();
  await back;
  expect(taken().match(/active F/g)).toHaveLength(1);
});

describe('if screens can not be opened', () => {
  type Answer = 'retry' | 'goBack';
  let ShowMsg: ReturnType<typeof vi.fn>;
  const answer = async (choice: Answer) => {
    // The third and fourth arguments of the latest dialog are its two callbacks. The fourth is
    // undefined where going back isn't offered.
    const [, , retry, goBack] = ShowMsg.mock.calls.at(-1)!;
    await { retry, goBack }[choice]?.();
    await pass(0);
  };
  const shown = () => [APP.BIZ.Focus?.Name, APP.BIZ.Focus?.IsActive, stack()];

  beforeEach(() => {
    vi.spyOn(console, 'error').mockImplementation(() => {});
    ShowMsg = vi.fn();
    Object.assign(APP, { DIALOG: { ShowMsg } });
  });

  it('goes back from all of them at once', async () => {
    await open('BIZLogin', 'BIZHome');
    failing.add('A').add('F').add('G');
    APP.BIZ.Active('A');
    const branches = [APP.BIZ.Additive('F'), APP.BIZ.Additive('G')];
    await pass(0);
    expect([APP.BIZ.IsLoadingBIZ('A'), APP.BIZ.IsLoadingBIZ('F')]).toEqual([false, false]);
    // One answer is enough for three failures: it leaves A and closes both of its branches.
    await answer('goBack');
    expect(shown()).toEqual(['BIZHome', true, 'BIZLogin BIZHome']);
    expect(branches.map((branch) => branch?.IsActive)).toEqual([false, false]);
  });

  it('closes only the branch that failed', async () => {
    await open('BIZLogin', 'BIZHome');
    failing.add('F');
    APP.BIZ.Additive('F');
    APP.BIZ.Additive('G');
    await pass(0);
    await answer('goBack');
    expect([APP.BIZ.IsAdditived('F'), APP.BIZ.IsAdditived('G')]).toEqual([false, true]);
  });

  it('retries the same controllers with the same arguments', async () => {
    await open('BIZLogin', 'BIZHome');
    failing.add('A').add('F');
    const trunk = APP.BIZ.Active('A', 7);
    const branch = APP.BIZ.Additive('F', 8);
    await pass(0);
    failing.clear();
    taken();
    await answer('retry');
    // The screen is opened before its branch, each with its first arguments. Both are told last,
    // since their activations wait for `loaded`.
    expect(taken()).toContain('active A 7, refresh A 7, active F 8, refresh F 8, told A, told F');
    expect([APP.BIZ.Focus === trunk, APP.BIZ.GetBranch('F') === branch]).toEqual([true, true]);
  });

  // The columns after the title are: whether a restart is possible, what the search for the
  // battle's view finds, and the expected numbers of restarts and dialogs after the answer.
  it.each([
    ['restarts the game', true, null, 1, 1],
    ['asks again without a connection', false, null, 0, 2],
    ['asks again during a battle', true, {}, 0, 2],
  ])('after a failed retry %s', async (_, isOnline, battle, restarts, dialogs) => {
    const restart = vi.spyOn(platform, 'restart');
    vi.spyOn(platform, 'canRestart').mockResolvedValue(isOnline);
    Object.assign(APP, { GUI: { Search: () => battle } });
    await open('BIZLogin', 'BIZHome');
    failing.add('A');
    await open('A');
    expect([restart.mock.calls.length, ShowMsg.mock.calls.length]).toEqual([0, 1]);
    // A is still in `failing`, so this retry fails too. That leads either to a restart with no
    // further dialog, or to a second dialog.
    await answer('retry');
    expect([restart.mock.calls.length, ShowMsg.mock.calls.length]).toEqual([restarts, dialogs]);
    Object.assign(APP, { GUI: undefined });
  });

  it.each([
    ['home', ['BIZLogin'], 'BIZHome'],
    ['the sign-in, whatever the player did before', ['BIZLogin', 'BIZHome', 'A'], 'BIZLogin'],
  ])('offers only a retry for %s', async (_, before, name) => {
    await open(...before);
    failing.add(name);
    await open(name);
    expect(ShowMsg.mock.calls[0]![3]).toBeUndefined();
    failing.clear();
    await answer('retry');
    expect(taken()).toContain(`active ${name}, refresh ${name}, told ${name}`);
    expect(ShowMsg).toHaveBeenCalledTimes(1);
  });
});

it('refreshes before it reports a failed opening, even if that fails at once', async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  class Hasty extends Witness {
    override OnActive(): Promise<void> {
      throw new Error('no such row');
    }
  }
  registerController('Hasty', Hasty);
  Object.assign(APP, { DIALOG: { ShowMsg: () => steps.push('asked') } });
  await open('BIZLogin');
  APP.BIZ.Additive('Hasty');
  await pass(0);
  // The error is thrown before `OnActive` returns a promise. `BIZBase.Active` still handles it
  // only after an await, which leaves time for the refresh. There is no `active` step because the
  // override doesn't note one.
  expect(taken()).toBe('awake Hasty, refresh Hasty, asked');
});

it('adds screens to the back stack before a jump', async () => {
  await open('BIZLogin', 'BIZHome', 'A');
  APP.BIZ.SetHistory(['B']);
  // B takes the place of A on the back stack. It is created but not activated until the player
  // comes back to it from C.
  expect([stack(), taken()]).toEqual(['BIZLogin BIZHome B', 'passive A, awake B']);
  await open('C');
  await APP.BIZ.FallBack();
  expect(taken()).toContain('active B');
});

it('opens the target of two simultaneous jumps once', async () => {
  await open('BIZHome', 'A');
  let come = () => {};
  loaded = new Promise<void>((resolve) => {
    come = resolve;
  });
  // The second round runs while B is still opening. It must neither add a second B nor leave the
  // first one closed.
  for (let finger = 0; finger < 2; finger++) {
    APP.BIZ.SetHistory();
    APP.BIZ.Active('B');
  }
  come();
  await pass(0);
  expect([stack(), APP.BIZ.Focus?.Name, APP.BIZ.Focus?.IsActive]).toEqual(['BIZHome B', 'B', true]);
});

it('returns null for an unknown name, and shows a toast', async () => {
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  const Show_AutoClose = vi.fn();
  Object.assign(APP, { Tips: { Show_AutoClose }, moreLanguageMgr: { getMoreStr: (id: number) => id } });
  await open('A');
  expect([APP.BIZ.Active('X'), APP.BIZ.Achieve('X'), APP.BIZ.Additive('X')]).toEqual([null, null, null]);
  // Table cells can be empty, so a null name has to be treated like an unknown one. With the three
  // calls above, that makes five toasts.
  const emptyCell = null as unknown as string;
  expect([APP.BIZ.Active(emptyCell), APP.BIZ.Additive(emptyCell)]).toEqual([null, null]);
  expect([taken(), stack()]).toEqual(['', 'A']);
  expect(error).toHaveBeenCalledWith('[biz] X is not define..');
  expect(Show_AutoClose).toHaveBeenCalledTimes(5);
});

it('closes all branches, and keeps those that open because of it', async () => {
  await open('BIZHome');
  const home = APP.BIZ.Focus!;
  home.Additive('A');
  home.Additive('B');
  await pass(0);
  // Opens C in the middle of closing, as soon as B becomes passive. C survives because
  // `CloseAllAddtive` goes through a copy of the branches and removes them one by one.
  const next = ([name]: string[]) => name === 'B' && home.Additive('C');
  EventManager.AddListener(EventType.OnBIZPassive, next);
  home.CloseAllAddtive();
  EventManager.RemoveListener(EventType.OnBIZPassive, next);
  await pass(0);
  expect(home.activeBranches().map(({ Name }) => Name)).toEqual(['C']);
  taken();
  // C was still registered with its owner, so a second call finds and closes it.
  home.CloseAllAddtive();
  expect(taken()).toBe('passive C, close C');
});
