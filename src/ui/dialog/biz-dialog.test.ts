/*
 * Tests the message dialog in a running game. `heard` records closing events and callbacks in one
 * list, so a single comparison also proves their order: the dialog closes first, then calls back.
 * The first three tests open dialogs directly through `APP.DIALOG`. The last two tap a button on a
 * pop-up of the home game instead, to check how the dialog and the screens below it affect each
 * other.
 */
import { afterEach, beforeEach, expect, it, vi } from 'vitest';
import { coins } from '../../../content/tables/ids.ts';
import { HomeGame } from '../../../test/game/home-game.ts';
import { press } from '../../../test/game/on-screen.ts';
import { APP } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { pass, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { startGame } from '../../start/testing.ts';
import { watchScreen } from '../toolbox/staying.ts';
import { ShowType } from './biz-dialog.ts';

/**
 * Seconds that the tests let pass after a dialog opens or closes, before they tap it or count the
 * views.
 */
const POPPED = 0.35;
let heard: string[];
const hear = ([name]: string[]) => heard.push(`closed ${name}`);
const say = (word: string) => () => heard.push(word);

function nodeOf(path: string, view = 'UIDialog') {
  return APP.GUI.Search(view, path)!;
}

const dialogs = () => APP.GUI.getGUILayers(5).children.filter(({ name }) => name === 'UIDialog');

beforeEach(async () => {
  vi.spyOn(console, 'error').mockImplementation(() => {});
  await startGame();
  heard = [];
  EventManager.AddListener(EventType.OnBIZPassive, hear);
});

afterEach(() => {
  EventManager.RemoveListener(EventType.OnBIZPassive, hear);
  vi.restoreAllMocks();
});

it('asks a question; a tap beside the dialog cancels', async () => {
  APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, '再来一次？', say('yes'), say('no'), '好');
  await pass(POPPED);
  expect(nodeOf('Content/btnEnsure/txtEnsure').getComponent(Label)?.text).toBe('好');
  expect(nodeOf('Content/btnClose').active).toBe(false);
  await tap(nodeOf('Content/btnEnsure'));
  expect(heard).toEqual(['closed BIZDialog', 'yes']);

  APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, '再来一次？', say('yes'), say('no'));
  await pass(POPPED);
  // Moves the content out of the way, so that the tap lands on the mask behind it.
  nodeOf('Content').setPosition(0, 2000);
  // It has opened by itself, so the tap may have been meant for the screen below.
  await tap(nodeOf('bgMask'));
  // Still the two entries of the first dialog: about 0.35 seconds have passed, and the mask
  // ignores taps for 0.5.
  expect(heard).toHaveLength(2);
  await pass(0.5);
  await tap(nodeOf('bgMask'));
  expect(heard.slice(2)).toEqual(['closed BIZDialog', 'no']);
});

it('shows a message with one button', async () => {
  // The last argument selects the second layout, `UIDialogBig`. The nulls keep the default cancel
  // text and layer.
  APP.DIALOG.ShowMsg(ShowType.OnlyEnsure, '网络异常', say('yes'), say('no'), '好', null, null, 1);
  await pass(POPPED);
  const find = (path: string) => nodeOf(path, 'UIDialogBig');
  // The custom text `好` goes to the confirm button, which is hidden here. The single button keeps
  // its standard text.
  expect(find('Content/btnClose/txtClose').getComponent(Label)?.text).toBe('确定');
  // The mask gets a click handler only in a dialog with two buttons, so this tap does nothing.
  await tap(find('bgMask'));
  expect(heard).toEqual([]);
  await tap(find('Content/btnClose'));
  expect(heard).toEqual(['closed BIZDialog', 'yes']);
});

it('closes without a callback for a newer dialog, and calls back once', async () => {
  APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, '第一', say('first'));
  await pass(POPPED);
  APP.DIALOG.ShowMsg(ShowType.EnsureAndCancel, '第二', say('second'));
  await pass(POPPED);
  expect(dialogs()).toHaveLength(1);
  const button = nodeOf('Content/btnEnsure');
  await tap(button);
  await tap(button);
  // There is one closing event for two dialogs, since `ShowMsg` closes the older view directly and
  // not through `Passive`. The second tap on the button adds nothing.
  expect(heard).toEqual(['closed BIZDialog', 'second']);
  await pass(POPPED);
  expect(dialogs()).toHaveLength(0);
});

it('keeps screens back that were requested before', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZFanpai', 6);
  // The watch starts before the tap, so the dialog which that tap opens ends it.
  const isStaying = watchScreen();
  expect(isStaying()).toBe(true);
  await press('UIActFanpai/main/btnRefresh');
  expect(isStaying()).toBe(false);
});

it('closes with the screen that opened it, but stays while that is refreshed', async () => {
  const game = await HomeGame.start({ past: 'grown' });
  await game.popUp('BIZFanpai', 6);
  await press('UIActFanpai/main/btnRefresh');
  // Changes the player's items while the dialog is open, which must not count as leaving the
  // screen.
  game.give(coins(5));
  await pass(POPPED);
  expect(dialogs()).toHaveLength(1);
  // Closes the pop-up on which the button was tapped. The dialog isn't closed directly: its
  // `OnUpdate` finds that the tapped screen is gone.
  APP.BIZ.Focus!.CloseAllAddtive();
  await pass(POPPED);
  expect(dialogs()).toHaveLength(0);
});
