import { Act_BigType, Act_Id, ActivityManager } from '../../data/index.ts';
import { Label, registerController, resourceManager, textOf, withTabs } from '../../ui/index.ts';

/** The tab that shows at first, when there are as many. */
const FIRST = 2;

/** Where the server runs the battle pass among special offers: a tab for each of them. */
class BIZZhanLinMainLayer extends withTabs({
  name: 'TonMainLayer',
  load: () => resourceManager.resPrefabHome.loadUITonMainLayer(),
  tabs: [],
  bar: 'bottom/tap_group',
  back: 'bottom/closeBtn',
}) {
  override OnOpen(): void {
    const offers = ActivityManager.getInstance().getActInfoByBigType(Act_BigType.Act_XianShiHuoDong) ?? {};
    const activities = Object.values(offers);
    const { tabs } = this.ui;
    tabs.SetCount(activities.length);
    for (const [i, activity] of activities.entries()) {
      const caption = tabs.items[i]!.node.getChild('label')!.getComponent(Label)!;
      caption.text = textOf(activity.actName()!);
    }
    this.tabs = activities.map(({ actId }) =>
      actId === Act_Id.Act_ZhanZhengShiZhe ? 'BIZZhanLingPower' : '',
    );
    super.OnOpen(Math.min(FIRST, activities.length - 1));
  }
}

registerController('BIZZhanLinMainLayer', BIZZhanLinMainLayer);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZZhanLinMainLayer: BIZZhanLinMainLayer;
  }
}
