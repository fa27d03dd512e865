/*
 * Checks how red points reach the buttons of open views. A test sets points through `APP.REDOT`,
 * applies them with `Execute` or by opening a view, which triggers it, and asks `dotOn` for the
 * visible point's name. The tests share one set of points and views, so each starts by closing the
 * views and clearing the points.
 */
import { afterEach, beforeAll, beforeEach, expect, test, vi } from 'vitest';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP } from '../core/app.ts';
import { RedPointType as Type } from '../core/enums/red-point-type.ts';
import { EventManager } from '../core/events/event-manager.ts';
import { EventType } from '../core/events/event-type.ts';
import { resourceManager } from '../core/resources/resource-manager.ts';
import { pass, until } from '../engine/testing.ts';
import { startGame } from '../start/testing.ts';
import type { UIViewBase } from '../ui/view/ui-view-base.ts';

beforeAll(async () => {
  await startGame();
  await until(resourceManager.resPrefabHome.load());
});
beforeEach(async () => {
  for (const view of opened.splice(0)) view.Close();
  // The start and closed views still trigger some updates.
  await pass(0.5);
  APP.REDOT.Clean();
});
afterEach(() => vi.restoreAllMocks());

const opened: UIViewBase[] = [];
function open(name: string): UIViewBase {
  const view = APP.GUI.Get(name, 2)!.ui!;
  view.Show();
  opened.push(view);
  return view;
}

/** The red point of a button, if it shows. */
const dotOn = (path: string) => {
  const [view, ...names] = path.split('/');
  const dots = APP.GUI.Search(view!, names.join('/'))!.children.filter(({ name }) =>
    name.startsWith('RedDot'),
  );
  // A point that was switched off stays in the tree as an inactive child, so only an active one
  // counts.
  return dots.find(({ active }) => active)?.name;
};
const SHOP = 'UIBottom/bottom_area/btn_shop';
const BATTLE = 'UIBottom/bottom_area/btn_battle';
const MAIL = 'UIHomeNewNew/right_area/content/email';

test('a point waits for its view, and appears where the table says', async () => {
  const { REDOT } = APP;
  // Only the sign of the value matters: 5 lights the point just as 1 does. It is kept until the
  // view opens.
  REDOT.SetTips(Type.Shop_Tap, 5, 3);
  REDOT.AddTips(Type.Email);
  open('UIBottom');
  expect([dotOn(SHOP), dotOn(BATTLE)]).toEqual(['RedDot2', 'RedDot2']);
  await pass(0.1);
  const dot = APP.GUI.Search('UIBottom', 'bottom_area/btn_shop/RedDot2')!;
  expect([dot.x, dot.y, dot.children.length]).toEqual([50, 40, 1]);
  open('UIHomeNewNew');
  expect(dotOn(MAIL)).toBe('RedDot1');
});

test('the last call for a place counts, until everything is cleared', () => {
  const { REDOT } = APP;
  open('UIBottom');
  const say = (value: number) => {
    REDOT.SetTips(Type.Email, value);
    REDOT.Execute();
    return dotOn(BATTLE);
  };
  // Each call adds an entry, and `Execute` applies them in order, so the last one decides.
  expect([say(1), say(-7), say(1)]).toEqual(['RedDot2', undefined, 'RedDot2']);
  expect(REDOT.IsVisible(Type.Email)).toBe(true);
  REDOT.Clean();
  expect([dotOn(BATTLE), REDOT.IsVisible(Type.Email)]).toEqual([undefined, false]);
  const error = vi.spyOn(console, 'error').mockImplementation(() => {});
  // A value of 0 is reported but still stored as off. Type 123 has no row in the table and is
  // skipped silently, hence the single error.
  REDOT.SetTips(Type.Email, 0);
  REDOT.SetTips(123, 1);
  REDOT.Execute();
  expect([dotOn(BATTLE), error.mock.calls]).toEqual([undefined, [['value must ! [0]']]]);
});

test('a view that opens again shows its points at once, even while the previous one is closing', async () => {
  APP.REDOT.AddTips(Type.Email);
  const first = open('UIBottom');
  first.Close();
  await pass(0.1);
  open('UIBottom');
  expect(dotOn(BATTLE)).toBe('RedDot2');

  const leaving = open('UIHomeNewNew');
  leaving.popRoot = leaving.node;
  leaving.Close();
  await pass(0.1);
  open('UIHomeNewNew');
  // Every controller that opens triggers such an update.
  APP.REDOT.Clean();
  APP.REDOT.AddTips(Type.Email);
  // `Clean` dropped the stored node, so this looks it up by its path again and has to find the new
  // view's, not the closing one's.
  APP.REDOT.Execute();
  expect(dotOn(MAIL)).toBe('RedDot1');
  await pass(0.5);
  expect(dotOn(MAIL)).toBe('RedDot1');
});

test('a shared place shows the point of the selected object', () => {
  const tables = ResTablesConfig.Ins;
  // `args` must not be empty here: only then does `SetTips` keep the pet number 2, which is
  // compared with the selected pet.
  const place = { ...tables.getTableByName('TableRedDotCtrl')[10010]!, id: 1, share: 1, args: [1, 2] };
  Object.assign(tables.getTableByName('TableRedDotCtrl'), { 1: place });
  Object.assign(tables.getTableByName('TableRedDot'), { Pet_CanLvUp: { dots: [1], ctrls: ['RedDot1'] } });
  open('UIBottom');
  const select = (pet: number) => {
    EventManager.TriggerListener(EventType.OnPetSelected, pet);
    return dotOn(SHOP);
  };
  APP.REDOT.AddTips('Pet_CanLvUp', 2);
  APP.REDOT.Execute();
  // No pet is selected at first, so nothing shows. Selecting 1 hides the point of 2, and selecting
  // 2 again brings it back.
  expect([dotOn(SHOP), select(2), select(1), select(2)]).toEqual([
    undefined,
    'RedDot1',
    undefined,
    'RedDot1',
  ]);
});
