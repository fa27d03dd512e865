/*
 * Runs controllers made with `withView` against a real node tree and steps time by hand with
 * `pass`. Three screens are registered: a stall that pops up on layer 2, a street that lies below
 * it on layer 1, and a full-screen town whose loading ends only when a test calls `openTown`.
 * Before each test the engine, the prefabs, the layers and `APP.BIZ` are built anew and the street
 * is opened, so branches have a screen to attach to. The tests then open, leave and reopen
 * screens, and look at the layers, the animation times and what stays behind.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { collectGarbage } from '../../../tools/bench/collect-garbage.ts';
import { APP } from '../../core/app.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import type { NodeData } from '../../engine/assets/node-data.ts';
import { countTimers } from '../../engine/clock/scheduler.ts';
import { countTweens } from '../../engine/clock/tween.ts';
import { Button } from '../../engine/controls/button.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine, tap } from '../../engine/testing.ts';
import { Label } from '../../engine/text/label.ts';
import { HIMBIZ } from '../controller/him-biz.ts';
import { registerController } from '../controller/registry.ts';
import { onClick } from '../nodes/clicks.ts';
import './biz-gui-manager.ts';
import { rows } from './rows.ts';
import { withView } from './screen.ts';

const box = { width: 100, height: 60 };
const label = (name: string): NodeData => ({ name, components: [['Label']] });
const button = (name: string): NodeData => ({ name, ...box, components: [['Button']] });
/**
 * Registers a node tree under the name by which a view finds its prefab, so nothing has to be
 * fetched.
 */
const prefab = (name: string, children: NodeData[]) =>
  new ResLoadBase().prefabPushToDic(
    [name],
    [{ type: 'prefab', name, address: name, data: { name, children } }],
  );

/** Loads the prefab; tests replace it to delay that. */
let loading = async () => {};

/** A shop that sells things one by one. */
class BIZStall extends withView({
  name: 'UIStall',
  // Calls through the variable at each opening, so a test can replace `loading` after the class
  // has been defined.
  load: () => loading(),
  layer: 2,
  pop: 'content',
  back: ['mask'],
  ui: { title: Label, goods: rows({ num: Label, btnBuy: Button }) },
}) {
  stock = [3, 1];
  refreshed = 0;

  override OnOpen(title = '小店'): void {
    this.ui.title.text = title;
  }

  override OnRefresh(): void {
    this.refreshed++;
    // Binds the button again at each fill, because a reused cell may now stand for another index.
    this.ui.goods.show(this.stock, ({ num, btnBuy }, count, index) => {
      num.text = String(count);
      onClick(btnBuy, () => this.buy(index));
    });
  }

  private buy(index: number): void {
    this.stock[index]!--;
    this.Refresh();
  }
}
registerController('BIZStall', BIZStall);
registerController(
  'BIZStreet',
  class extends withView({ name: 'UIStreet', load: async () => {}, layer: 1, ui: {} }) {},
);

/** Ends the loading of the town. */
let openTown = () => {};
registerController(
  'BIZTown',
  class extends withView({
    name: 'UITown',
    // Each load overwrites `openTown`, so it ends only the latest one.
    load: () => new Promise<void>((resolve) => (openTown = resolve)),
    layer: 2,
    isFull: true,
    ui: {},
  }) {},
);

const layer = (index: number) => APP.GUI.getGUILayers(index).children;
/**
 * The list's template is itself a child of `content`, and cells may be kept for reuse, so only
 * active children count as rows.
 */
const rowsOf = (stall: BIZStall) => stall.ui.goods.list.content!.children.filter((row) => row.active);

/**
 * 0.4 seconds outlast the opening animation, which takes 0.2 seconds to overshoot and 0.1 to
 * settle.
 */
async function openStall(...args: unknown[]): Promise<BIZStall> {
  const stall = APP.BIZ.Additive('BIZStall', ...args) as BIZStall;
  await pass(0.4);
  return stall;
}

beforeEach(async () => {
  resetEngine();
  // A test may have left a loader here that never resolves.
  loading = async () => {};
  const row: NodeData = { name: 'row', ...box, children: [label('num'), button('btnBuy')] };
  const content: NodeData = { name: 'content', width: 100, height: 300, children: [row] };
  const list: NodeData['components'] = [
    ['List', { content: { node: 'content' }, template: { node: 'content/row' } }],
  ];
  prefab('UIStall', [
    { ...button('mask'), children: [{ name: 'Image' }] },
    {
      name: 'content',
      children: [
        label('title'),
        { name: 'goods', width: 100, height: 300, components: list, children: [content] },
      ],
    },
  ]);
  prefab('UIStreet', []);
  prefab('UITown', []);
  const container = new Node('GUIContainer');
  for (let i = 0; i < 7; i++) container.addChild(new Node(String(i)));
  stage.addChild(container);
  APP.BIZ = new HIMBIZ();
  Object.assign(APP, { GUI: APP.BIZ.Achieve('BIZGUIManager', container) });
  APP.BIZ.Active('BIZStreet');
  await pass(0);
});

it('opens its view, fills it, and refreshes it while it is open', async () => {
  // `refreshed` is 1 because opening runs `OnRefresh` once, straight after `OnOpen`.
  const stall = await openStall('水果');
  expect([layer(2)[0]?.ui, stall.ui.title.text, stall.refreshed]).toEqual([stall.ui, '水果', 1]);
  const counts = () => rowsOf(stall).map((row) => row.getChild('num')!.getComponent(Label)!.text);
  expect(counts()).toEqual(['3', '1']);
  // The tap lowers the first stock from 3 to 2, and `Refresh` draws the rows again.
  await tap(rowsOf(stall)[0]!.getChild('btnBuy')!);
  expect(counts()).toEqual(['2', '1']);
});

it('opens above all pop-ups', async () => {
  const { ui } = await openStall();
  // The second stall asks for layer 2 but must still end up above the first, which now lies in
  // layer 4. After both have been closed, a further stall stays in layer 2.
  APP.GUI.SetLayer(4, ui);
  const second = await openStall();
  expect(layer(4).map((node) => node.ui)).toEqual([ui, second.ui]);
  for (const view of [ui, second.ui]) view.Close();
  await openStall();
  expect(layer(2)).toHaveLength(1);
});

it('grows when it opens, and shrinks without taking touches when it closes', async () => {
  const stall = APP.BIZ.Additive('BIZStall') as BIZStall;
  await pass(0);
  const content = stall.ui.node.getChild('content')!;
  expect(content.scaleX).toBe(0);
  await pass(0.2);
  expect(content.scaleX).toBeCloseTo(1.02);
  await pass(0.1);
  expect(content.scaleX).toBeCloseTo(1);
  stall.Leave();
  // The second call must do nothing, since the controller is no longer active. Otherwise it would
  // close a branch twice.
  stall.Leave();
  // After 0.1 of the 0.2 seconds the view is still shrinking and its node is valid; after 0.25 it
  // is gone.
  await pass(0.1);
  expect(stall.ui.node.isValid).toBe(true);
  await pass(0.15);
  expect(layer(2)).toEqual([]);
});

it('calls back exactly at the end of the opening and closing animations', async () => {
  const { ui } = await openStall();
  const told: string[] = [];
  ui.OnPopOver = () => told.push('grown');
  ui.OnHide = () => told.push('hidden');
  ui.onUIClose = () => told.push('closed');
  // Stops one millisecond early to count the calls so far, then passes the rest. `[0, 'grown']`
  // thus means that nothing was called before 0.3 seconds and `OnPopOver` exactly then.
  const at = async (seconds: number) => {
    await pass(seconds - 0.001);
    const before = told.length;
    await pass(0.001);
    return [before, told.at(-1)];
  };
  ui.Show();
  expect([ui.popMask!.opacity, await at(0.3)]).toEqual([0, [0, 'grown']]);
  ui.Hide();
  // `Hide` deactivates the node at once and calls back after the animation, whereas `Close` keeps
  // the node active while it shrinks.
  expect([ui.node.active, await at(0.2)]).toEqual([false, [1, 'hidden']]);
  ui.Show();
  await pass(0.3);
  ui.Close();
  expect([ui.node.active, await at(0.2)]).toEqual([true, [3, 'closed']]);
});

it('opens no view after the player has left, and only one after coming back', async () => {
  let finish = () => {};
  loading = () => new Promise((resolve) => (finish = resolve));
  const stall = APP.BIZ.Active('BIZStall')!;
  // The next load replaces `finish`, so the first one is kept here to be ended after the player
  // has left.
  const first = finish;
  stall.Passive();
  first();
  await pass(0.1);
  expect(layer(2)).toEqual([]);

  stall.Active();
  const second = finish;
  stall.Passive();
  stall.Active();
  // Ends the load of the opening that was given up, then that of the current one. The controller
  // is active in both cases, so only its count of openings tells them apart.
  second();
  finish();
  await pass(0.1);
  expect(layer(2)).toHaveLength(1);
});

it('leaves what has opened while it was loading above it', async () => {
  APP.BIZ.Active('BIZTown');
  APP.BIZ.Additive('BIZStall');
  APP.BIZ.Additive('BIZStreet');
  await pass(0.1);
  expect(layer(1).map(({ name }) => name)).toEqual(['UIStreet']);
  openTown();
  await pass(0.1);
  // The town was requested first but loads last. It goes in beneath the stall, and the street is
  // lifted out of layer 1 so that the town doesn't cover it.
  expect(layer(2).map(({ name }) => name)).toEqual(['UITown', 'UIStreet', 'UIStall']);
});

it('does not open as a full screen after the player has chosen another one', async () => {
  const stall = await openStall();
  const [one, other] = rowsOf(stall).map((row) => row.getChild('btnBuy')!);
  onClick(one!, () => APP.BIZ.Additive('BIZTown'));
  onClick(other!, () => APP.BIZ.Additive('BIZStreet'));
  const names = () => APP.BIZ.Focus!.activeBranches().map(({ Name }) => Name);
  // Nothing else is chosen while the town loads, so it opens.
  await tap(one!);
  openTown();
  await pass(0.1);
  expect(names()).toContain('BIZTown');
  APP.BIZ.BranchClose(APP.BIZ.GetBranch('BIZTown')!);
  await tap(one!);
  // This tap comes while the town is loading again. The town then closes its own branch instead of
  // covering the street.
  await tap(other!);
  openTown();
  await pass(0.1);
  expect([names().includes('BIZTown'), names().includes('BIZStreet')]).toEqual([false, true]);
});

it('accepts late changes without showing them', async () => {
  const stall = await openStall();
  const { refreshed } = stall;
  stall.Leave();
  // Both rounds begin while the view is closing, at 0 and at 0.1 seconds. If `Show` took effect
  // there, it would stop the shrinking tween, whose end destroys the view.
  for (const seconds of [0.1, 0.3]) {
    stall.Refresh();
    stall.ui.title.text = 'late';
    stall.ui.Show();
    await pass(seconds);
  }
  expect([layer(2).length, stall.refreshed]).toEqual([0, refreshed]);
});

it('closes in the way it was opened', async () => {
  APP.BIZ.Active('BIZStall', 'x');
  await pass(0.4);
  expect(layer(1)).toEqual([]);
  // `Active` made the stall the main screen, so `Leave` falls back to the street instead of
  // closing a branch.
  (APP.BIZ.Focus as BIZStall).Leave();
  await pass(0.4);
  expect([APP.BIZ.Focus?.Name, layer(1).length, layer(2).length]).toEqual(['BIZStreet', 1, 0]);
});

it('closes with the screen below it', async () => {
  await openStall();
  APP.BIZ.Active('BIZStreet');
  await pass(0.4);
  expect([layer(1).length, layer(2).length]).toEqual([1, 0]);
});

it('leaves nothing behind', async () => {
  const count = () => [countTimers(), countTweens(), [...stage.descendants()].length];
  const before = count();
  for (let i = 0; i < 50; i++) {
    const stall = await openStall();
    // This timer is never stopped by the test, so it has to end with its view.
    stall.ui.schedule(() => {}, 1);
    stall.Leave();
    // Every other round goes on at once, so the next stall opens while the last one is still
    // shrinking.
    await pass(i % 2 ? 0.3 : 0);
  }
  await pass(0.3);
  expect(count()).toEqual(before);
});

it('leaves memory once it has closed, even if a tap on it has opened the next screen', async () => {
  const views: WeakRef<Node>[] = [];
  await openStall();
  for (let i = 0; i < 5; i++) {
    const stall = APP.BIZ.GetBranch('BIZStall') as BIZStall;
    // Only weak references are kept, so the test itself doesn't hold the views in memory.
    views.push(new WeakRef(stall.ui.node));
    const button = rowsOf(stall)[0]!.getChild('btnBuy')!;
    // The handler refers to its own stall and opens the next one during the tap, so a tap that is
    // remembered too long would keep the old view alive.
    onClick(button, () => {
      stall.Leave();
      APP.BIZ.Additive('BIZStall');
    });
    await tap(button);
    await pass(0.4);
  }
  collectGarbage();
  // The last tapped button may still be known.
  expect(views.slice(0, -1).filter((view) => view.deref())).toHaveLength(0);
});

it('is called once in each frame while it subscribes to that', async () => {
  const stall = APP.BIZ.Active('BIZStall')!;
  await pass(0.1);
  const update = vi.fn();
  stall.OnUpdate = update;
  await pass(0);
  expect(update).toHaveBeenCalledOnce();
  stall.Passive();
  await stall.Active();
  stall.OnUpdate = update;
  await pass(0);
  // One call comes from each of the two frames; a subscription left over from before `Passive`
  // must not add a third.
  expect(update).toHaveBeenCalledTimes(2);
});
