import { Act_BigType, ActivityManager } from '../data/index.ts';
import {
  APP,
  bindParts,
  GetActivityIcon,
  Label,
  Node,
  onClick,
  Platform,
  ResLoadBase,
  ResTablesConfig,
  type ScrollView,
  Sprite,
  textOf,
} from '../ui/index.ts';
import type { MoreSign } from './more-sign.ts';

const { Act_FanPai, Act_FirstPay, Act_XianShiHuoDong } = Act_BigType;
const SURVEY = 99;

/** The screen of each group of activities; it is told the group. */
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
  else if (bigType === SURVEY) Platform.platform.jumpToSurvey(ResTablesConfig.Ins.getTableParaById(120031));
  else if (SCREENS[bigType]) APP.BIZ.Additive(SCREENS[bigType], bigType);
}

/** The groups of activities that are open, each with an icon: beside the fixed buttons while there is room. */
export class ActivityIcons {
  private icons: { bigType: number; red: Node; node: Node }[] = [];
  private shown: string | null = null;

  /** `room`: how many buttons the first column takes. */
  constructor(
    private readonly first: Node,
    private readonly room: number,
    private readonly others: ScrollView,
    private readonly more: MoreSign,
  ) {
    more.watch(others);
  }

  /** Builds the icons anew if others are open now: a finger may be on one. */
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
