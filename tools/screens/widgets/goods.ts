/*
 * Registers a tab that shows item cells of several kinds, in a list switched by tabs, in a row of
 * single units with different marks, and in a scroll view. Ids come from the shared lists at the
 * top, and the callback given to the cells shows its argument as a tip.
 */
import { equipOf, gemOf, item, runeOf, supplies } from '../../../content/tables/ids.ts';
import { APP } from '../../../src/core/app.ts';
import { ItemIDEnum } from '../../../src/core/enums/item-id.ts';
import { ScrollView } from '../../../src/engine/controls/scroll-view.ts';
import { Node } from '../../../src/engine/node/node.ts';
import { registerController } from '../../../src/ui/controller/registry.ts';
import { ShowAssets, ShowItem } from '../../../src/ui/toolbox/cells.ts';
import { at } from '../../../src/ui/view/parts.ts';
import { rows } from '../../../src/ui/view/rows.ts';
import { withView } from '../../../src/ui/view/screen.ts';
import { ItemUnit } from '../../../src/ui/widgets/item-unit.ts';
import { TapGroup } from '../../../src/ui/widgets/tap-group.ts';
import { UIRoleHead } from '../../../src/ui/widgets/ui-role-head.ts';
import { loadWidgets } from './load.ts';

const QUALITIES = [1, 2, 3, 4, 5, 6, 7];
const THINGS = [item.diamonds, item.coins, item.energy, supplies(1), supplies(3)];
/**
 * The position of a group is the number of its tab. The second argument of the equipment and gems
 * runs through 2 to 6, then 1, and at quality 7 is 2 again.
 */
const KINDS = [
  [...THINGS, 101010, 101030, item.weapon, item.wall, item.weaponWood],
  QUALITIES.map((quality) => equipOf(quality, 1 + (quality % 6), quality)),
  QUALITIES.map((quality) => gemOf(1, 1 + (quality % 6), quality)),
  QUALITIES.map((quality) => runeOf(1, quality, quality)),
];

class BIZWidgetGoods extends withView({
  name: 'UIWidgetGoods',
  load: loadWidgets,
  layer: 1,
  ui: {
    UIRoleInfo: UIRoleHead,
    assets: Node,
    tabs: TapGroup,
    goods: rows({ item: at('', ItemUnit) }),
    mark: [ItemUnit],
    few: ScrollView,
  },
}) {
  override OnOpen(): void {
    const { assets, tabs, goods, mark, few } = this.ui;
    ShowAssets(this.ui, assets, [ItemIDEnum.DIAMOND, ItemIDEnum.COIN, ItemIDEnum.POWER]);
    const say = (what: unknown) => APP.Tips.Show_AutoClose(String(what), 1);
    // Tab 0 stands for all groups together, so the first group never appears alone.
    const shown = (tab: number) => (tab ? KINDS[tab]! : KINDS.flat());
    tabs.OnClick = (tab) =>
      goods.show(shown(tab), (row, id, i) => row.item.Show(id, i % 4 ? 3 ** i : 0, say));
    tabs.SetTags(0);
    // Unit 5 takes entry 5 of group 1. Groups 1 to 3 have seven entries each, so an eighth unit
    // would find none. The lines below need at least five units.
    for (const [i, unit] of mark.entries()) unit.Show(KINDS[i % 4]![i]!, 10 * i, say);
    mark[0]!.SetLock(true);
    mark[1]!.SetSelect(true);
    mark[2]!.SetRedShow(true);
    mark[3]!.ShowEffect(true);
    mark[4]!.SetLevel(12);
    for (const id of THINGS.slice(0, 3)) ShowItem(few.content!, id, 5, say);
  }
}

registerController('BIZWidgetGoods', BIZWidgetGoods);
