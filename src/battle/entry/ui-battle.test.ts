/*
 * Runs the real `UIBattle` with fake parts and checks when its frame loop runs, stands still and
 * ends. The fakes write every recorded step into one shared list, so the tests can compare the
 * order of calls across parts. `open` must come first in each test: it builds a fresh battle and
 * empties the list. After that a test releases the loop with `shootersAreThere`, steps it with
 * `frames`, or reports a result with `end`.
 */
import { afterEach, beforeEach, expect, test, vi } from 'vitest';
import { loadRows } from '../../config/testing.ts';
import { APP } from '../../core/app.ts';
import { clock } from '../../engine/clock/clock.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { Cue } from '../core/cue.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { UIBattle } from './ui-battle.ts';

/** Calls of the battle's parts, in order. */
const calls = vi.hoisted(() => [] as string[]);

/** A fake part that records its calls. */
const part = vi.hoisted(() => (name: string, steps: string[], fields: object = {}) => {
  // Hoisted like `calls`, because the `vi.mock` factories run before the module's ordinary
  // constants exist.
  return class {
    constructor() {
      const write = (step: string) => [
        step,
        (first?: unknown) => {
          // Only a string as first argument is recorded, so `battleOver('win', …)` gives
          // `screen.battleOver win`, while `init(node, …)` gives just `screen.init`.
          calls.push(typeof first === 'string' ? `${name}.${step} ${first}` : `${name}.${step}`);
          // `UIBattle` chains `.catch` to the result of `reset`, so a fake step must return a
          // promise.
          return Promise.resolve();
        },
      ];
      // The copy is shallow: a nested object such as `uiCue` is shared by all instances, so a test
      // that changes it must change it back.
      Object.assign(this, Object.fromEntries(steps.map(write)), fields);
    }
  };
});

vi.mock('../hud/ui-battle-main.ts', () => ({
  UIBattleMain: part(
    'screen',
    ['init', 'reset', 'run', 'runForEver', 'addDamage', 'battleOver', 'classOver'],
    {
      isAnimalTableLoadOver: true,
      isShowSkillTips: false,
      uiCue: { isUICueOpening: false },
    },
  ),
}));
vi.mock('../referee/battle-manager.ts', () => ({
  BattleManager: part('referee', ['init', 'reset', 'run', 'battleOver', 'classOver']),
}));
vi.mock('../referee/pet-bullet-manager.ts', () => ({
  PetBulletManager: part('firing', ['init', 'run', 'bulletDelletCheck', 'clasOver'], {
    petBulletData: { role: { battleOver: () => {} } },
  }),
}));

let sent: ReturnType<typeof beginBattle>;
let battle: UIBattle;

const NODES = [
  ...[
    'animalSceneGround',
    'animalSceneFly',
    'digitNode',
    'bulletSceneGround',
    'bulletSceneTank',
    'bulletScene',
  ],
  ...['mouseTouchScene', 'role', 'robot', 'pet1', 'pet2', 'pet20', 'aimLine'],
];

async function open(battleType = 1): Promise<void> {
  resetEngine();
  sent = beginBattle(battleType);
  Cue.init(new Node().addComponent(Label));
  const node = new Node('uiBattle');
  for (const name of NODES) node.addChild(new Node(name));
  battle = node.addComponent(UIBattle);
  stage.addChild(node);
  // This pass starts the component. Its parts and its listener for `GameOver` don't exist earlier.
  await pass(0);
  // Drops the `init` and `reset` calls of the start, so that tests see only what follows.
  calls.length = 0;
}

/** The frame loop waits for this. */
function shootersAreThere(): void {
  MyTS.isPetBulletDataLoadOver = true;
}

async function frames(count: number): Promise<number> {
  for (let i = 0; i < count; i++) await pass(0);
  return MyTS.frame;
}

/**
 * Goes through the event, as `battleOver` is private.
 */
const end = (result: number) => GameEvent.dispathEvent(EventString.GameOver, result);

beforeEach(async () => {
  Object.assign(APP, { GUIDE: null });
  // A battle that is left stores its result.
  await loadRows({ battleInfoTable: [{ id: 1010, functionId: 1 }] });
  MyTS.battleId = 1010;
});

afterEach(() => {
  // Removes the battle's listeners, or it would also react to results in later tests. One test has
  // already called `classOver` itself, so a second call must do no harm.
  battle.classOver();
  vi.restoreAllMocks();
});

test('the battle runs once its shooters are loaded, its parts always in the same order', async () => {
  await open();
  expect(await frames(3)).toBe(0);
  shootersAreThere();
  expect(await frames(1)).toBe(1);
  expect(calls).toEqual([
    'referee.reset',
    'screen.runForEver',
    'firing.run',
    'screen.run',
    'referee.run',
    'firing.bulletDelletCheck',
  ]);
});

test('nothing runs after the player has left', async () => {
  await open();
  shootersAreThere();
  await frames(1);
  battle.node.destroy();
  battle.classOver();
  // Leaving records `classOver` calls of its own. Without them, any entry must come from the next
  // frame.
  calls.length = 0;
  await frames(1);
  expect(calls).toEqual([]);
});

test('the battle stands still while the link is lost, and then continues', async () => {
  await open();
  shootersAreThere();
  await frames(5);
  calls.length = 0;
  const isRestoring = vi.spyOn(GameSocket.Ins, 'isRestoring', 'get').mockReturnValue(true);
  expect(await frames(5)).toBe(5);
  // Unlike in a pause, not even `runForEver` is called.
  expect(calls).toEqual([]);
  isRestoring.mockReturnValue(false);
  expect(await frames(1)).toBe(6);
});

// The changes are functions because `battle` is only assigned once `open` has run.
test.each([
  ['a pause', () => (MyTS.isContinue = false), () => (MyTS.isContinue = true)],
  ['a panel', () => (MyTS.isOpeningRoleSkill = true), () => (MyTS.isOpeningRoleSkill = false)],
  [
    'the cards',
    () => (battle.uiBattleMain.uiCue.isUICueOpening = true),
    () => (battle.uiBattleMain.uiCue.isUICueOpening = false),
  ],
  [
    'the guide',
    () => Object.assign(APP, { GUIDE: { IsGuiding: true } }),
    () => Object.assign(APP, { GUIDE: { IsGuiding: false } }),
  ],
])('%s pauses the battle, but not the animation of cards', async (_, hold, letGo) => {
  await open();
  shootersAreThere();
  hold();
  expect(await frames(2)).toBe(0);
  // The level is loaded even while the battle is held, but only once in the two frames.
  expect(calls).toEqual(['referee.reset', 'screen.runForEver', 'screen.runForEver']);
  letGo();
  expect(await frames(1)).toBe(1);
});

test('an abyss chain continues with its next level, with a lower damage bonus each time', async () => {
  await open(2);
  const factors = [MyTS.extraDamageUP];
  for (const next of [2012, 2013]) {
    MyTS.nextBattleId = next;
    end(1);
    expect(MyTS.battleId).toBe(next);
    factors.push(MyTS.extraDamageUP);
  }
  // The first factor is set at the start, the others by the two calls of `nextLevel`.
  expect(factors).toEqual([1.2, 1.1, 1.05]);
  expect(sent.map(({ name }) => name)).toEqual(['C2S_StageNext', 'C2S_StageNext']);
  expect(calls).not.toContain('screen.battleOver win');
  // With no next level, the same result now ends the chain.
  MyTS.nextBattleId = 0;
  end(1);
  expect(MyTS.isBattleOver).toBe(true);
  expect(calls.slice(-2)).toEqual(['referee.battleOver', 'screen.battleOver win']);
});

test.each([
  [0, 1, 'lose', 15],
  [1, 1, 'win', 60],
  [1, 3, 'win', 15],
  [1, 5, 'win', 60],
])('result %i in a battle of type %i: %s', async (result, type, mark, rate) => {
  await open(type);
  end(result);
  // The wall may fall in the frame of the last kill.
  end(1 - result);
  // The opposite result comes second and is ignored, since `isBattleOver` is already set.
  expect(calls.filter((call) => call.startsWith('screen'))).toEqual([`screen.battleOver ${mark}`]);
  expect(clock.frameRate).toBe(rate);
});
