/*
 * Tests the level-up view and the counting of power without a server or a real screen. Each test
 * starts a new game on a plain controller, and activating that controller again stands for the
 * player leaving. Level-ups go through the record in `held-level-up.ts`, while power is read from
 * the labels and from a fake character. The expected numbers follow from the delays and steps in
 * `biz-cap-change.ts`.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { pass, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import type { BIZCapChange } from './biz-cap-change.ts';
import { TryRecordLevelUp, TryShowLevelUp } from './held-level-up.ts';

registerController('BIZPlain', class extends BIZBase {});

const textsOf = (view: string, ...paths: string[]) =>
  paths.map((path) => APP.GUI.Search(view, path)!.getComponent(Label)!.text);

beforeEach(async () => {
  await startGame();
  APP.BIZ.Active('BIZPlain');
  await pass(0);
});
afterEach(() => {
  vi.restoreAllMocks();
});

it('lists what a new level opens, and when other functions open', async () => {
  // Fixes the server's day, so that functions that wait for one don't depend on when the test
  // runs.
  vi.spyOn(APP.TIME, 'GetServerOpenDay_ByTwelve').mockReturnValue(4);
  APP.DATA.Role.level = 28;
  TryRecordLevelUp(27);
  // Showing the level-up uses up the record, so the second call finds nothing.
  expect([TryShowLevelUp()?.Name, TryShowLevelUp()]).toEqual(['BIZLevelUp', null]);
  await pass(0.1);
  expect(textsOf('UILevelUp', 'content/levels/oldLevel', 'content/levels/level/newLevel')).toEqual([
    '27',
    '28',
  ]);
  const rows = APP.GUI.Search('UILevelUp', 'content/funcInfo/view/content')!.children;
  const states = rows.map((row) => row.getChild('state')!.getComponent(Label)!);
  expect(states.map(({ text }) => text)).toEqual(['已开启', '29级开启', '32级开启']);
  expect(states[0]!.color).not.toBe(states[2]!.color);
  // The second of two quick taps doesn't close it unread.
  for (const place of ['content', 'content/next']) await tap(APP.GUI.Search('UILevelUp', place)!);
  expect(APP.GUI.Search('UILevelUp')).not.toBeNull();
  await pass(0.5);
  await tap(APP.GUI.Search('UILevelUp', 'content/next')!);
  expect(APP.GUI.Search('UILevelUp')).toBeNull();
});

const openings = () =>
  APP.GUI.Search('UILevelUp', 'content/funcInfo/view/content')!.children.map((row) =>
    ['funcName', 'state'].map((name) => row.getChild(name)!.getComponent(Label)!.text),
  );

it('also lists functions of skipped levels, and those that wait for a day of the server', async () => {
  vi.spyOn(APP.TIME, 'GetServerOpenDay_ByTwelve').mockReturnValue(2);
  APP.DATA.Role.level = 24;
  // Without a second argument, the new level is the role's, 24. Levels 20 to 23 add only what
  // opens exactly there, then comes the whole list of level 24, with its previews of level 25.
  // Seven rows are also the most that the view lists.
  APP.BIZ.Additive('BIZLevelUp', 19);
  await pass(0.1);
  expect(openings()).toEqual([
    ['新技能·龙卷风', '已开启'],
    ['伙伴招募', '已开启'],
    ['变异作战', '已开启'],
    ['竞技', '已开启'],
    ['公会BOSS', '开服第3天开启'],
    ['城墙', '25级开启'],
    ['新技能·闪电链', '25级开启'],
  ]);
});

it('shows a new level on the next screen if the player leaves while it loads', async () => {
  // The view only records an unseen level again while the player is in the game.
  APP.DATA.IsInGame = true;
  APP.DATA.Role.level = 28;
  TryRecordLevelUp(27);
  TryShowLevelUp();
  // Leaves before any time has passed, so `OnOpen` hasn't run and level 27 is recorded again. The
  // second time the view has opened, and nothing is left to show.
  APP.BIZ.Active('BIZPlain');
  expect(TryShowLevelUp()?.Name).toBe('BIZLevelUp');
  await pass(0.1);
  APP.BIZ.Active('BIZPlain');
  expect(TryShowLevelUp()).toBeNull();
});

const count = () => textsOf('UICapChange', 'content/numbers/text', 'content/numbers/changeText');

/**
 * The view writes to this same object when it closes, so tests can see when the new power is
 * applied.
 */
function strong(power: number): { power: number } {
  const character = { power };
  vi.spyOn(APP.DATA.PetData, 'GetCharacter').mockReturnValue(character as never);
  return character;
}

it('counts the power up, and on if it rises again', async () => {
  const character = strong(1000);
  const news = APP.BIZ.Additive('BIZCapChange', 1025, 1000) as BIZCapChange;
  await pass(0.3);
  // After the delay of 0.2 s, 0.1 of 0.8 s has passed. That rounds to step 1 of 10, and 25 / 10
  // rounds up to 3. At 0.6 s it is step 5, and 12.5 becomes 13.
  expect(count()).toEqual(['1003', '+25']);
  await pass(0.3);
  expect(count()).toEqual(['1013', '+25']);
  // Counts on from the 1013 on display, not from 1000 or 1025, hence the change of -10.
  news.StartTween(1003);
  await pass(1.2);
  // The same value again must not restart the count, which takes 1.5 s in all. The view is still
  // open after 1.45 s and gone after 1.55 s, and only then does the character have the new power.
  news.StartTween(1003);
  await pass(0.25);
  expect([count(), character.power]).toEqual([['1003', '-10'], 1000]);
  await pass(0.1);
  expect([APP.GUI.Search('UICapChange'), character.power]).toEqual([null, 1003]);
});

it('applies the latest power if the player closes the view early', async () => {
  const character = strong(1000);
  const news = APP.BIZ.Additive('BIZCapChange', 1025, 1000) as BIZCapChange;
  // Nothing has been counted yet, so the change is measured from 1000.
  news.StartTween(1100);
  await pass(0.1);
  expect(count()).toEqual(['1000', '+100']);
  APP.BIZ.Active('BIZPlain');
  // Waits longer than the whole count would have taken, to show that the power stays at 1100
  // afterwards.
  await pass(2);
  expect([APP.GUI.Search('UICapChange'), character.power]).toEqual([null, 1100]);
});
