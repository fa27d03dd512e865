import { equipOf, gemOf, item, runeOf, supplies } from '../../content/tables/ids.ts';
import { APP } from '../../src/core/app.ts';
import { ItemIDEnum } from '../../src/core/enums/item-id.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { resourceManager } from '../../src/core/resources/resource-manager.ts';
import { Button } from '../../src/engine/controls/button.ts';
import { ScrollView } from '../../src/engine/controls/scroll-view.ts';
import { Node } from '../../src/engine/node/node.ts';
import { registerController } from '../../src/ui/controller/registry.ts';
import { onClick } from '../../src/ui/nodes/clicks.ts';
import { ShowAssets, ShowItem } from '../../src/ui/toolbox/cells.ts';
import { at } from '../../src/ui/view/parts.ts';
import { rows } from '../../src/ui/view/rows.ts';
import { withView } from '../../src/ui/view/screen.ts';
import { Dropdown } from '../../src/ui/widgets/dropdown.ts';
import { ImageChange } from '../../src/ui/widgets/image-change.ts';
import { ItemUnit } from '../../src/ui/widgets/item-unit.ts';
import { RankTypeDropdown } from '../../src/ui/widgets/rank-type-dropdown.ts';
import { RoleHead } from '../../src/ui/widgets/role-head.ts';
import { TapGroup } from '../../src/ui/widgets/tap-group.ts';
import { TextChange } from '../../src/ui/widgets/text-change.ts';
import { UIRoleHead } from '../../src/ui/widgets/ui-role-head.ts';
import './page.ts';

const QUALITIES = [1, 2, 3, 4, 5, 6, 7];
const THINGS = [item.diamonds, item.coins, item.energy, supplies(1), supplies(3)];
const KINDS = [
  [...THINGS, 101010, 101030, item.weapon, item.wall, item.weaponWood],
  QUALITIES.map((quality) => equipOf(quality, 1 + (quality % 6), quality)),
  QUALITIES.map((quality) => gemOf(1, 1 + (quality % 6), quality)),
  QUALITIES.map((quality) => runeOf(1, quality, quality)),
];

/** The common widgets, to look at and to try: `/tools/page.html?tools/screens/widgets.ts`. */
class BIZWidgets extends withView({
  name: 'UIWidgets',
  load: async () => {
    const { resPrefabCommon, resPrefabHome } = resourceManager;
    const paths = ['home/UIAssets', 'home/UIRoleHead'];
    resPrefabHome.prefabPushToDic(paths, await assetLoader.loadResArray(paths, null, 'ui', 'prefab'));
    const view = await assetLoader.loadRes('demo/UIWidgets', 'prefab', null, 'common');
    resPrefabCommon.singlePrefabPushToDic(view.name, view);
  },
  layer: 1,
  ui: {
    UIRoleInfo: UIRoleHead,
    assets: Node,
    tabs: TapGroup,
    goods: rows({ item: at('', ItemUnit) }),
    mark: [ItemUnit],
    head: [RoleHead],
    btnUp: Button,
    tint: ImageChange,
    rankType: RankTypeDropdown,
    qualityScreen: Dropdown,
    few: ScrollView,
  },
}) {
  override OnOpen(): void {
    const { assets, tabs, goods, mark, head, btnUp, tint, rankType, qualityScreen, few } = this.ui;
    ShowAssets(this.ui, assets, [ItemIDEnum.DIAMOND, ItemIDEnum.COIN, ItemIDEnum.POWER]);
    const say = (what: unknown) => APP.Tips.Show_AutoClose(String(what), 1);
    const shown = (tab: number) => (tab ? KINDS[tab]! : KINDS.flat());
    tabs.OnClick = (tab) =>
      goods.show(shown(tab), (row, id, i) => row.item.Show(id, i % 4 ? 3 ** i : 0, say));
    tabs.SetTags(0);
    for (const [i, unit] of mark.entries()) unit.Show(KINDS[i % 4]![i]!, 10 * i, say);
    mark[0]!.SetLock(true);
    mark[1]!.SetSelect(true);
    mark[2]!.SetRedShow(true);
    mark[3]!.ShowEffect(true);
    mark[4]!.SetLevel(12);
    for (const [i, each] of head.entries()) {
      each.Show([0, 101010, 101030, 905030, 905040][i], 4800000 + (i % 3), 10 * i + 1, () =>
        each.SetRed(true),
      );
    }
    for (const target of [btnUp, tint]) {
      let state = 0;
      onClick(target, () => {
        state = 1 - state;
        target.node.getComponent(ImageChange)?.ShowImage(state);
        target.node.getComponent(TextChange)?.ChangeStatus(state);
      });
    }
    rankType.Init(say, ['战力榜', '关卡榜', '公会榜'], 1);
    qualityScreen.Bind(say);
    for (const id of THINGS.slice(0, 3)) ShowItem(few.content!, id, 5, say);
  }
}

registerController('BIZWidgets', BIZWidgets);

const { ItemBag, Role } = APP.DATA;
Object.assign(Role, { name: '守城的阿狸', level: 23, exp: 300 });
const held = { [item.diamonds]: 12880, [item.coins]: 45_678_901, [item.energy]: 12 };
ItemBag.SetData({ items: Object.entries(held).map(([id, num]) => ({ id: Number(id), num })) });
APP.BIZ.Active('BIZWidgets');
