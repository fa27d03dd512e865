/*
 * Registers a hub of five tabs, fills the role and the item bag with sample data, and opens the
 * hub. The bare imports count: each runs a file that registers its controller, under the names
 * that the hub lists here.
 */
import { item } from '../../content/tables/ids.ts';
import { APP } from '../../src/core/app.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { withTabs } from '../../src/ui/hub/hub.ts';
import './page.ts';
import './widgets/controls.ts';
import './widgets/goods.ts';
import './widgets/growth.ts';
import './widgets/people.ts';
import './widgets/popup.ts';
import './widgets/tasks.ts';
import { loadWidgets } from './widgets/load.ts';

/** Shows the common widgets: `/tools/page.html?tools/screens/widgets.ts`. */
registerController(
  'BIZWidgets',
  class extends withTabs({
    name: 'UIWidgets',
    load: loadWidgets,
    tabs: ['BIZWidgetGoods', 'BIZWidgetGrowth', 'BIZWidgetControls', 'BIZWidgetTasks', 'BIZWidgetPeople'],
  }) {},
);

const { ItemBag, Role } = APP.DATA;
Object.assign(Role, { name: '守城的阿狸', level: 23, exp: 300 });
const held = { [item.diamonds]: 12880, [item.coins]: 45_678_901, [item.energy]: 12 };
// Object keys are strings, so the ids become numbers again for the bag.
ItemBag.SetData({ items: Object.entries(held).map(([id, num]) => ({ id: Number(id), num })) });
APP.BIZ.Additive('BIZWidgets');
