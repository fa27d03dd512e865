import { Act_BigType, ActivityManager } from '../data/index.ts';
import {
  APP,
  bindParts,
  GetActivityIcon,
  Label,
  Node,
  onClick,
  Parameter,
  Platform,
  ResLoadBase,
  ResTablesConfig,
  type ScrollView,
  Sprite,
  textOf,
} from '../ui/index.ts';
import type { ScrollHint } from './scroll-hint.ts';

const { Act_FanPai, Act_FirstPay, Act_XianShiHuoDong } = Act_BigType;
const SURVEY = 99;

/** The controller of each group of activities. It receives the group. */
const SCREENS: Record<number, string> = {
  [Act_BigType.Act_FuLiHuoDong]: 'BIZActivityLayer',
  [Act_BigType.Act_DayOrWeekHuodong]: 'BIZActivityLayer',
  [Act_BigType.Act_XianShiTiaoZhan]: 'BIZActivityLayer',
  [Act_BigType.Act_QiRiShengDian]: 'BIZSevenDay',
  [Act_BigType.Act_ZuanPan]: 'BIZZhuanPan',
  [Act_BigType.Act_QiRiDengLu]: 'BIZSevenDayLoginAward',
  [Act_BigType.Act_PerfectClear]: 'BIZActPerfectClear',
};

export function HandChooseActivity(bigType: number): void {
  if (bigType === Act_FirstPay) APP.BIZ.Additive('BIZFirstPay');
  else if (bigType === Act_XianShiHuoDong) APP.BIZ.Additive('BIZZhanLinMainLayer');
  else if (bigType === Act_FanPai) APP.BIZ.Active('BIZFanpai', bigType);
  else if (bigType === SURVEY)
    Platform.platform.jumpToSurvey(ResTablesConfig.Ins.getTableParaById(Parameter.SurveyPage));
  else if (SCREENS[bigType]) APP.BIZ.Additive(SCREENS[bigType], bigType);
}

/**
 * An icon for each group of activities with an open one. The first ones stand below the fixed buttons, the rest in a
 * second column. Order: `bigTypeSort` in `content/tables/activity/activities.ts`, with the dates of each.
 */
export class ActivityIcons {
  private icons: { bigType: number; red: Node; node: Node }[] = [];
  private shown: string | null = null;

  /** `room`: number of buttons that fit into the first column. */
  constructor(
    private readonly first: Node,
    private readonly room: number,
    private readonly others: ScrollView,
    private readonly more: ScrollHint,
  ) {
    more.watch(others);
  }

  /** Recreates the icons only if other groups are open now, since the player may be touching one. */
  refresh(): void {
    const activities = ActivityManager.getInstance();
    const open = activities.topBigTypes.filter((bigType) => activities.checkCityActIcon(bigType));
    if (String(open) === this.shown) return;
    this.shown = String(open);
    activities.setValidBigTypes(open);
    for (const { node } of this.icons) {
      node.removeFromParent();
      node.destroy();
    }
    const rows = open.flatMap((bigType) => ResTablesConfig.Ins.getTableActivityByBigType(bigType)?.[0] ?? []);
    rows.sort((a, b) => b.bigTypeSort - a.bigTypeSort);
    this.icons = rows.map(({ bigType, bigIcon, bigName }) => {
      const node = ResLoadBase.getNode('ActNormalIcon')!;
      const { btn, Text, red } = bindParts(node, { btn: Sprite, Text: Label, red: Node });
      GetActivityIcon(Number(bigIcon), btn);
      Text.text = textOf(bigName);
      onClick(node, () => HandChooseActivity(bigType));
      const isFull = this.first.children.length >= this.room;
      (isFull ? this.others.content! : this.first).addChild(node);
      return { bigType, red, node };
    });
    this.refreshRed();
  }

  refreshRed(): void {
    for (const { bigType, red } of this.icons) {
      red.active = APP.Helper.RedPointHelper.ckActRedBigType(bigType);
    }
    this.more.show(this.icons.filter(({ node }) => node.parent === this.others.content));
  }
}
