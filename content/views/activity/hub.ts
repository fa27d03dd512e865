/*
 * Builds screens that consist of a strip of tabs, where each tab stands for one or more
 * activities. `activityHub` turns a list of tabs into a view, and hands each tab's activity ids to
 * an `ActivitySign` component on that tab.
 */
import { activityId } from '../../tables/activity/tasks.ts';
import { component, currencyBar, hub, sprite, type ViewNode, views } from '../kit/index.ts';

interface ActivityTab {
  /**
   * Name of the tab's node. `leiji_btn` occurs in two screens, so the name alone doesn't tell
   * which activity is meant.
   */
  name: string;
  text: string;
  icon: string;
  activities: number[];
}

function activityHub(tabs: ActivityTab[]): ViewNode {
  const root = hub(
    tabs.map(({ text, icon }) => [text, `ui:activity/tab/${icon}`]),
    {
      strip: 'bottom',
      back: 'closeBtn',
      isFlat: true,
      bar: 'act_btn_parent',
      // `hub` asks by position, so the index must be that of the same tab in `tabs`.
      tabName: (i) => tabs[i]!.name,
      tabWidth: 118,
      tabWith: (i) => [component('ActivitySign', { act_ids: tabs[i]!.activities })],
      tabMarks: () => [sprite('RedDot1', 'common:icon/dot', { x: 44, y: 38, active: false })],
    },
  );
  // Appended to the tree that `hub` returned, which must therefore have a list of children.
  root.children!.push(currencyBar());
  return root;
}

const { battlePass, warPlan, levelFund, totalRecharge, dailyRecharge, dayGifts, weekGifts } = activityId;
/**
 * Seven consecutive ids, from `challenge` to `challenge` + 6, which share a single tab.
 */
const challenges = [0, 1, 2, 3, 4, 5, 6].map((day) => activityId.challenge + day);

/** Screens with a tab for each activity of a group: paid tracks, gifts, and the challenge of the day. */
export const activityHubs = views('ui', {
  'activity/UIActCom': activityHub([
    { name: 'zhanling_btn', text: '通行证', icon: 'pass', activities: [battlePass] },
    { name: 'zuozhan_btn', text: '作战计划', icon: 'plan', activities: [warPlan] },
    { name: 'levelfund_btn', text: '等级基金', icon: 'fund', activities: [levelFund] },
    { name: 'leiji_btn', text: '累计充值', icon: 'total', activities: [totalRecharge] },
    { name: 'meiri_btn', text: '每日充值', icon: 'daily', activities: [dailyRecharge] },
  ]),
  'activity/UIActGift': activityHub([
    { name: 'day_btn', text: '日礼包', icon: 'day', activities: [dayGifts] },
    { name: 'week_btn', text: '周礼包', icon: 'week', activities: [weekGifts] },
  ]),
  'activity/UIActLimitChalleng': activityHub([
    { name: 'leiji_btn', text: '限时挑战', icon: 'challenge', activities: challenges },
  ]),
});
