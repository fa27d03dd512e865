import { Act_BigType, Act_Id, ActivityManager } from '../../data/index.ts';
import { Label, registerController, resourceManager, textOf, withTabs } from '../../ui/index.ts';

/** The tab that opens first, if there are enough tabs. */
const FIRST_TAB = 2;

/** Hub for servers that run the battle pass as a special offer: a tab for each offer. */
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
    super.OnOpen(Math.min(FIRST_TAB, activities.length - 1));
  }
}

registerController('BIZZhanLinMainLayer', BIZZhanLinMainLayer);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZZhanLinMainLayer: BIZZhanLinMainLayer;
  }
}
