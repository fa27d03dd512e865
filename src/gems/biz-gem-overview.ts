import {
  APP,
  EventType,
  groupBy,
  Label,
  Node,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withPopUp,
} from '../ui/index.ts';

/** The summed attributes of all gems in the plan in use, a line for each attribute. */
class BIZGemOverview extends withPopUp({
  name: 'UIGemOverview',
  load: () => resourceManager.resPrefabBag.loadUIGemOverview(),
  ui: { itemList: rows({ text: Label }), NoData: Node },
  refreshOn: [EventType.OnPetDataChange],
}) {
  override OnRefresh(): void {
    const { GemHelper } = APP.Helper;
    const types = Object.values(groupBy(GemHelper.GetInlayGems(), typeOf));
    this.ui.NoData.active = types.length === 0;
    this.ui.itemList.show(types, ({ text }, gems) => {
      text.text = GemHelper.GetGemDescByArr(gems);
    });
  }
}

/** Key of a gem's attributes, without their values. */
const typeOf = (gem: number): string =>
  ResTablesConfig.Ins.getTableByName('TableGem')
    [gem]!.attr.map(([kind, id]) => `${kind}_${id}`)
    .join('_');

registerController('BIZGemOverview', BIZGemOverview);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGemOverview: BIZGemOverview;
  }
}
