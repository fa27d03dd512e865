/*
 * Checks how views are created on layers, found, covered, refreshed and closed. Each test gets a
 * fresh engine, small prefabs registered by hand and a container with seven layers, so no game
 * start is needed. The views are opened through `APP.GUI`, as the manager looks up its layers when
 * it is created with the container.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { APP } from '../../core/app.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { List } from '../../engine/controls/list.ts';
import { callMethod, type MethodRef } from '../../engine/controls/method-ref.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine } from '../../engine/testing.ts';
import { HIMBIZ } from '../controller/him-biz.ts';
import './biz-gui-manager.ts';
import type { UIViewBase } from './ui-view-base.ts';
import './ui-view-base-uncalled.ts';

const NAMES = ['UIWallUp', 'UIHomeNewNew', 'UIBottom', 'UITouchLayer', 'UITips'];

function open(name: string, layer: number): UIViewBase {
  const { ui } = APP.GUI.Get(name, layer)!;
  ui!.Show();
  return ui!;
}

beforeEach(() => {
  resetEngine();
  for (const name of NAMES) {
    const data = { name, children: [{ name: 'content', children: [{ name: 'button' }] }] };
    new ResLoadBase().prefabPushToDic([name], [{ type: 'prefab', name, address: name, data }]);
  }
  const container = new Node('GUIContainer');
  // The manager finds its layers by these names, "0" to "6", so they must be there before it is
  // created.
  for (let i = 0; i < 7; i++) container.addChild(new Node(String(i)));
  stage.addChild(container);
  APP.BIZ = new HIMBIZ();
  Object.assign(APP, { GUI: APP.BIZ.Achieve('BIZGUIManager', container) });
});

it('finds out whether a view is on top', () => {
  open('UIHomeNewNew', 1);
  open('UIWallUp', 1);
  expect([APP.GUI.CheckIsOnTop('UIWallUp'), APP.GUI.CheckIsOnTop('UIHomeNewNew')]).toEqual([true, false]);
  // Inactive views cover nothing, so the home screen counts as on top again, although `UIWallUp`
  // is still on the layer.
  APP.GUI.Search('UIWallUp')!.active = false;
  open('UIBottom', 2);
  open('UITouchLayer', 6);
  // The tabs' screens lie below the tab bar.
  expect([APP.GUI.CheckIsOnTop('UIWallUp'), APP.GUI.CheckIsOnTop('UIHomeNewNew')]).toEqual([false, true]);
  // A search with a path also finds inactive views. Without one it would return null here.
  APP.GUI.Search('UIWallUp', '/')!.active = true;
  // `UIBottom` is ignored only for the tabs' screens, so it covers `UIWallUp`. An empty name
  // matches no view.
  expect([APP.GUI.CheckIsOnTop('UIWallUp'), APP.GUI.CheckIsOnTop('')]).toEqual([false, false]);
});

it('finds open views and nodes in them', () => {
  open('UIWallUp', 1);
  // The same view on a higher layer wins the search, whichever was opened first.
  const upper = open('UIWallUp', 5);
  expect(APP.GUI.Search('UIWallUp')).toBe(upper.node);
  expect(APP.GUI.Search('UIWallUp', 'content/button')?.name).toBe('button');
  expect(APP.GUI.Search('UIWallUp', 'content/none')).toBeNull();
  upper.Hide();
  expect([APP.GUI.Search('UIWallUp'), APP.GUI.Search('UIWallUp', 'content')?.name]).toEqual([
    null,
    'content',
  ]);
  upper.Close();
  expect(APP.GUI.Search('UITips')).toBeNull();
});

it('calls the hooks for each view that opens or closes, and for views inside it', async () => {
  const told: string[] = [];
  // A key holds one hook, so the next line replaces this one and "replaced" must never be told.
  APP.GUI.AddOnUIShowEvent('REDOT', () => told.push('replaced'));
  APP.GUI.AddOnUIShowEvent('REDOT', (view) => told.push(`show ${view.node.name}`));
  APP.GUI.AddOnUICloseEvent('GUIDE', (view) => told.push(`close ${view.node.name}`));
  const view = open('UIWallUp', 1);
  const refresh = vi.fn();
  for (const name of ['UITips', 'UIBottom']) {
    const inner = view.Additive(name, view.node, 3)!;
    inner.OnRefresh = (value) => refresh(name, value);
  }
  view.Refresh('x');
  expect(refresh.mock.calls).toEqual([
    ['UITips', 'x'],
    ['UIBottom', 'x'],
  ]);
  view.Close();
  await pass(0.1);
  // Views inside another one are closed first, in the order they were added, and the outer view
  // last. Adding them isn't reported as showing.
  expect(told).toEqual(['show UIWallUp', 'close UITips', 'close UIBottom', 'close UIWallUp']);
  expect(APP.GUI.getGUILayers(1).children).toEqual([]);
});

it('draws the rows of several lists of a view by their slots', () => {
  const view = open('UIWallUp', 1);
  const lists = [1, 2].map((slot) => {
    const [list, draw] = [new List(), vi.fn()];
    view.BindLoop$(view, list, draw, slot);
    // Calls the list's render event as the list would for a row. Index 10 must reach only the
    // first slot's callback and 20 only the second's, so neither binding replaces the other.
    callMethod(list.renderEvent as MethodRef, view.node, 10 * slot);
    return draw.mock.calls.map(([, index]) => index);
  });
  expect(lists).toEqual([[10], [20]]);
});
