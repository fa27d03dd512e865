/*
 * Runs hubs against a small set of made-up views and controllers, and checks what stands on the
 * layers, what the tabs receive and when the main bar is switched. Before a test, the engine is
 * reset, the views are stored as prefabs, and a street with a two-tab hub over it is opened. Tests
 * then tap nodes by path, let engine time pass and compare the names of the views on a layer.
 * `mayLeave`, `opened` and `setBar` are shared between tests, so the setup resets them.
 */
import { beforeEach, expect, it, vi } from 'vitest';
import { hub, hubPage, node, popup, tabBar } from '../../../content/views/kit/index.ts';
import { placeChildren } from '../../../tools/content/place-children.ts';
import { APP } from '../../core/app.ts';
import { ResLoadBase } from '../../core/resources/res-load-base.ts';
import { Node } from '../../engine/node/node.ts';
import { stage } from '../../engine/node/scene.ts';
import { pass, resetEngine, tap } from '../../engine/testing.ts';
import '../components.ts';
import { HIMBIZ } from '../controller/him-biz.ts';
import { registerController } from '../controller/registry.ts';
import '../view/biz-gui-manager.ts';
import { withView } from '../view/screen.ts';
import { withTabs } from './hub.ts';

const page = (name: string) => withView({ name, load: async () => {}, layer: 1, ui: {} });
const inner = popup({ width: 600, height: 500 }, [tabBar('tapRoot', ['升级']), node('root')]);
const pages = { UIStrengthen: hubPage([]), UILooks: hubPage([]), UIStreet: hubPage([]) };
const views = {
  ...pages,
  UIRaise: inner,
  UIFood: node(''),
  UIWeapon: hub([
    ['强化', ''],
    ['外观', ''],
  ]),
  UIArmour: hub([['强化', '']], { strip: 'bottom', bar: 'taps', back: 'btnBack', tabName: (i) => `tap${i}` }),
};

/**
 * What the first tab answers to "back": false keeps the hub open, since `Hub.Leave` stops at
 * exactly that value.
 */
let mayLeave = true;
const opened = vi.fn();
registerController('BIZStreet', page('UIStreet'));
registerController(
  'BIZStrengthen',
  class extends page('UIStrengthen') {
    override OnOpen(...args: unknown[]): void {
      opened(...args);
    }

    OnCheckClickBack(): boolean {
      return mayLeave;
    }
  },
);
registerController('BIZLooks', page('UILooks'));
registerController(
  'BIZWeapon',
  class extends withTabs({ name: 'UIWeapon', load: async () => {}, tabs: ['BIZStrengthen', 'BIZLooks'] }) {
    /**
     * Makes the index visible to the tab: opening tab 0 records `opened('tab 0')`.
     */
    protected override argumentsOf(index: number): unknown[] {
      return [`tab ${index}`];
    }
  },
);
// Its view names the bar and the back button differently, so both paths replace the defaults of
// `withTabs`.
registerController(
  'BIZArmour',
  class extends withTabs({
    name: 'UIArmour',
    load: async () => {},
    tabs: ['BIZStrengthen'],
    bar: 'bottom/bg/taps',
    back: 'bottom/bg/btnBack',
  }) {},
);

registerController(
  'BIZRaise',
  class extends withTabs({
    name: 'UIRaise',
    load: async () => {},
    pop: 'content',
    tabs: ['BIZFood'],
    bar: 'content/tapRoot',
    back: ['mask', 'content/btnClose'],
  }) {
    /**
     * The node goes to `BIZFood` as its opening argument, and `layer` there returns it, so the
     * tab's view lands inside the pop-up instead of on a numbered layer.
     */
    protected override argumentsOf(): unknown[] {
      return [this.ui.node.find('content/root')];
    }
  },
);
registerController(
  'BIZFood',
  class extends page('UIFood') {
    protected override layer(root: Node): Node {
      return root;
    }
  },
);

const setBar = vi.fn();
const shown = (layer: number) => APP.GUI.getGUILayers(layer).children.map((view) => view.name);
/**
 * The path must exist, as the result of the search is used unchecked. The short wait lets views
 * open and close before the test looks.
 */
const press = async (view: string, path: string) => {
  await tap(APP.GUI.Search(view, path)!);
  await pass(0.1);
};

beforeEach(async () => {
  resetEngine();
  mayLeave = true;
  opened.mockClear();
  setBar.mockClear();
  for (const [name, view] of Object.entries(views)) {
    const data = placeChildren({ ...view, name }, () => ({ width: 60, height: 60 }));
    new ResLoadBase().prefabPushToDic([name], [{ type: 'prefab', name, address: name, data }]);
  }
  // Seven children named 0 to 6 serve as the layers. They must be in place before `BIZGUIManager`
  // is given the container.
  const container = new Node('GUIContainer');
  for (let i = 0; i < 7; i++) container.addChild(new Node(String(i)));
  container.setPosition(375, 667);
  stage.addChild(container);
  APP.BIZ = new HIMBIZ();
  Object.assign(APP, {
    GUI: APP.BIZ.Achieve('BIZGUIManager', container),
    MainLayer: { SetBottomVisible: setBar },
  });
  APP.BIZ.Active('BIZStreet');
  APP.BIZ.Additive('BIZWeapon');
  await pass(0.1);
});

it('shows one tab at a time, and its own bar instead of the main one', async () => {
  expect([shown(1), shown(2)]).toEqual([['UIStreet', 'UIStrengthen'], ['UIWeapon']]);
  // Tab 0 is already open, so `choose` returns early: `opened` still holds the one call from
  // opening the hub.
  await press('UIWeapon', 'BottomBack/bg/tapRoot/BottomTap0');
  expect(opened.mock.calls).toEqual([['tab 0']]);
  await press('UIWeapon', 'BottomBack/bg/tapRoot/BottomTap1');
  expect(shown(1)).toEqual(['UIStreet', 'UILooks']);
  expect(setBar.mock.calls).toEqual([[false]]);
  await press('UIWeapon', 'BottomBack/bg/CommonBack');
  expect([shown(1), shown(2), setBar.mock.lastCall]).toEqual([['UIStreet'], [], [true]]);
});

it('keeps what opened over it while it was loading', async () => {
  let finish = () => {};
  registerController(
    'BIZTown',
    class extends withTabs({
      name: 'UIWeapon',
      // The view stays unloaded until the test calls `finish`, which leaves time to open a pop-up
      // first.
      load: () => new Promise<void>((resolve) => (finish = resolve)),
      tabs: ['BIZStrengthen', 'BIZLooks'],
    }) {},
  );
  const slow = APP.BIZ.Active('BIZTown')!;
  APP.BIZ.Additive('BIZRaise');
  finish();
  await pass(0.1);
  expect(slow.activeBranches().map(({ Name }) => Name)).toEqual(['BIZRaise', 'BIZStrengthen']);
  await press('UIWeapon', 'BottomBack/bg/tapRoot/BottomTap1');
  // Changing tabs removes just the hub's own tab from the branches, so `BIZRaise` survives and
  // stays first.
  expect(slow.activeBranches().map(({ Name }) => Name)).toEqual(['BIZRaise', 'BIZLooks']);
});

it('keeps a tab below its frame when the player has chosen it while a pop-up was loading', async () => {
  let finish = () => {};
  registerController(
    'BIZStall',
    class extends withView({
      name: 'UIFood',
      load: () => new Promise<void>((resolve) => (finish = resolve)),
      layer: 3,
      ui: {},
    }) {},
  );
  APP.BIZ.Additive('BIZStall');
  await press('UIWeapon', 'BottomBack/bg/tapRoot/BottomTap1');
  finish();
  await pass(0.1);
  // The tab chosen during loading still belongs on layer 1, although a pop-up for layer 3 was
  // pending.
  expect([shown(1), shown(3)]).toEqual([['UIStreet', 'UILooks'], ['UIFood']]);
});

it('lets a tab handle “back” itself', async () => {
  mayLeave = false;
  await press('UIWeapon', 'BottomBack/bg/CommonBack');
  expect(shown(2)).toEqual(['UIWeapon']);
  mayLeave = true;
  await press('UIWeapon', 'BottomBack/bg/CommonBack');
  expect(shown(2)).toEqual([]);
});

it('shows the main bar again when the last hub closes, in any order', async () => {
  APP.BIZ.Additive('BIZArmour');
  await pass(0.1);
  await press('UIArmour', 'bottom/bg/btnBack');
  // One hub is still open beneath, so the bar must remain hidden.
  expect([shown(2), setBar.mock.lastCall]).toEqual([['UIWeapon'], [false]]);
  APP.BIZ.Additive('BIZArmour');
  await pass(0.1);
  // Forgets the calls made so far: closing two hubs at once must show the bar exactly once.
  setBar.mockClear();
  vi.spyOn(console, 'log').mockImplementationOnce(() => {});
  APP.BIZ.Active('BIZStreet');
  await pass(0.1);
  expect([shown(1), shown(2), setBar.mock.calls]).toEqual([['UIStreet'], [], [[true]]]);
});

it('shows its tabs inside a pop-up, and keeps the main bar', async () => {
  // Opening `BIZWeapon` in the setup has already hidden the bar. From here no call is expected,
  // because a hub with `pop` isn't full-screen.
  setBar.mockClear();
  APP.BIZ.Additive('BIZRaise');
  await pass(0.5);
  expect(APP.GUI.Search('UIRaise', 'content/root/UIFood')).not.toBeNull();
  await press('UIRaise', 'content/btnClose');
  await pass(0.3);
  expect([shown(2), setBar.mock.calls]).toEqual([['UIWeapon'], []]);
});
