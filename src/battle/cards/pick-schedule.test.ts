/*
 * Drives `PickSchedule` by hand: a pick opens as a recorded call of `addSkillSelect`, and is over
 * when the test calls `closed`. `schedule` sets up the battle, the nodes and the bar that `state`
 * reads, so it has to run first in each test.
 */
import { expect, test, vi } from 'vitest';
import { ProgressBar } from '../../engine/controls/progress-bar.ts';
import { Node } from '../../engine/node/node.ts';
import { resetEngine } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { MyTS } from '../core/my-ts.ts';
import { beginBattle } from '../core/testing.ts';
import { PickSchedule } from './pick-schedule.ts';
import type { UICue } from './ui-cue.ts';

let bar: ProgressBar;
const addSkillSelect = vi.fn();
/**
 * Opening a pick doesn't change `isUICueOpening` here. A test that sets it must also set it back,
 * because `schedule` clears only `addSkillSelect`.
 */
const uiCue = { isUICueOpening: false, addSkillSelect, addType2Mode: vi.fn() };

function schedule(battleType: number, kills: number[] = []): PickSchedule {
  resetEngine();
  beginBattle(battleType);
  // `startNextPick` takes entries off the front of this array, so each test needs its own.
  MyTS.selectSkillNeedAnimalCountsArr = kills;
  addSkillSelect.mockClear();
  const view = new Node();
  for (const name of ['value1', 'valueLine', 'selectSkill']) view.addChild(new Node(name));
  view.getChild('value1')!.addComponent(Label);
  bar = view.getChild('selectSkill')!.addComponent(ProgressBar);
  const picks = new PickSchedule(view, uiCue as unknown as UICue);
  picks.reset();
  picks.begin();
  return picks;
}

/** The number of picks opened so far, and the progress toward the next one. */
const state = () => [addSkillSelect.mock.calls.length, bar.progress];

test('picks at the start of a battle open one after the other, the next ones after a number of kills', () => {
  const picks = schedule(1, [0, 0, 2, 4]);
  expect(state()[0]).toBe(1);
  picks.closed();
  expect(state()).toEqual([2, 0]);
  picks.closed();
  picks.killed(false);
  expect(state()).toEqual([2, 0.5]);
  picks.killed(false);
  expect(state()).toEqual([3, 0]);
  // The fourth of these kills opens the last pick. The array is then empty, so the bar stays full
  // and the other five kills change nothing.
  for (let i = 0; i < 9; i++) picks.killed(false);
  expect(state()).toEqual([4, 1]);
});

test('a pick that is due while another is open follows it', () => {
  const picks = schedule(1, [1, 1]);
  picks.killed(false);
  uiCue.isUICueOpening = true;
  picks.killed(false);
  uiCue.isUICueOpening = false;
  // The second kill made its pick due, but it was only counted as waiting. The first `closed`
  // opens it, and the second finds none left.
  expect(state()).toEqual([1, 1]);
  picks.closed();
  picks.closed();
  expect(state()).toEqual([2, 1]);
});

test('no pick opens after the end of the battle', () => {
  const picks = schedule(1, [1]);
  MyTS.isBattleOver = true;
  picks.killed(false);
  expect(addSkillSelect).not.toHaveBeenCalled();
});

test('a level of the abyss begins with its picks', () => {
  const picks = schedule(2);
  // Only the first five calls open a pick. The other four find `skillSelectLeftOpenCounts` at 0.
  for (let i = 0; i < 9; i++) picks.closed();
  expect(addSkillSelect.mock.calls).toEqual([1, 2, 3, 4, 5].map((order) => [5, order]));
  // Ten picks are more than none but fewer than `ENOUGH_PICKS`, so `reset` grants two.
  MyTS.mainBulletUpCounts = 10;
  picks.reset();
  for (let i = 0; i < 9; i++) picks.closed();
  expect(addSkillSelect.mock.calls.slice(5)).toEqual([
    [2, 1],
    [2, 2],
  ]);
});
