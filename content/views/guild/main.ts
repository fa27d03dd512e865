/*
 * Declares the guild's main screen, where three pages share the space below the hall: members,
 * history and all guilds. The heights of sign and news determine `TOP`, from which the pages and
 * the paper behind them take their place. Members, events and guilds each have a row factory whose
 * node serves as the list's template. The pages and the menu for managing members start inactive,
 * so nothing of them shows until a controller activates it.
 */
import { palette } from '../../style.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  editBox,
  iconButton,
  label,
  layout,
  list,
  node,
  panel,
  personRow,
  pictureStates,
  progressBar,
  ribbon,
  richText,
  SAFE,
  sprite,
  tabBar,
  textStates,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { GUILD_CARD, guildCard } from './card.ts';
import { hall, hallMembers, LOWER } from './great-hall.ts';

const WIDTH = 700;
/**
 * Sign and news add up to a `TOP` of 66 + 76 + 16 = 158. The paper begins 10 above that and the
 * pages 10 below.
 */
const SIGN = 66;
const NEWS = 76;
/** Distance of the tabs from the upper edge, below the guild's name and announcement. */
const TOP = SIGN + NEWS + 16;
const ROW = { width: WIDTH, height: 104 };

const page = (name: string, children: ViewNode[]): ViewNode => {
  // Held at both edges, a page follows the height of `lower`; the 600 is just its initial size.
  const hold = { centerX: 0, top: TOP + 10, bottom: 4 };
  return node(name, { width: WIDTH, height: 600, hold, active: false }, children);
};
/**
 * Hold for content over the page's full width, with distances kept free above and below.
 */
const below = (top: number, bottom = 0) => ({ left: 0, right: 0, top, bottom });

const words = { horizontalAlign: 'left', height: 42 } as const;

const sign = panel(
  'sign',
  'common:panel/night',
  { width: 724, height: SIGN + 12, hold: { top: -6, centerX: 0 } },
  [
    label('lv_txt', 'Lv.10', { look: 'light', ...words, fontSize: 32, width: 92, x: -286 }),
    progressBar('progress', { width: 256, height: 34, x: -102, color: 'green' }),
    label('exp_txt', '', { look: 'count', fontSize: 26, width: 240, height: 32, x: -102 }),
    label('caption', '编号：', { look: 'softLight', ...words, fontSize: 28, width: 84, x: 86 }),
    label('id_txt', '', { look: 'light', ...words, fontSize: 28, width: 150, x: 202 }),
    iconButton('copy_btn', 'ui:settings/copy', { x: 318 }),
    sprite('flag', null, { width: 236, height: 244, y: 308 }),
    ribbon('nameBg', '', { textName: 'guildName', width: 384, height: 78, y: 444 }),
  ],
);

/**
 * It starts at 66 - 34 = 32, whereas the sign ends at 72. The sign thus covers its upper 40, and
 * the texts sit below the middle to stay visible.
 */
const news = panel(
  'news',
  'common:panel/paper',
  { width: 724, height: NEWS + 44, hold: { top: SIGN - 34, centerX: 0 } },
  [
    label('newsCaption', '公会公告', { color: palette.bad, x: -284, y: -14 }),
    panel('line', 'common:panel/well', { width: 4, height: 38, x: -214, y: -14 }),
    label('announcement', '', { horizontalAlign: 'left', width: 528, height: NEWS - 14, x: 72, y: -14 }),
  ],
);

/**
 * Widths of the two columns at the right of a member's row. The headings use them too, so that
 * they stand above their values.
 */
const LOGIN = 140;
const GIFTS = 180;

/**
 * `right` is the distance from the page's right edge. The gifts' heading covers 16 to 196 and the
 * login heading 208 to 348, which leaves the same gap of 12 that `member` adds to its `room`.
 */
const column = (name: string, text: string, right: number, width: number) =>
  label(name, text, { look: 'soft', width, height: 32, hold: { right, top: 4 } });

/** A member in the list, with a mark for the leader and the vice leader. */
function member(): ViewNode {
  // Two pictures for the row's card, the second one for the player's own row.
  const own = pictureStates('common:panel/card', 'common:panel/own');
  const row = personRow('member', { ...ROW, room: LOGIN + GIFTS + 12, with: [own] }, [
    richText('online', '', { look: 'soft', width: LOGIN, height: 34 }),
    richText('contribution', '', { width: GIFTS, height: 36 }),
  ]);
  // Picture and text colour list their states in the same order, leader before vice leader, so one
  // index fits both. `place` has to match the name of the label inside the mark.
  const states = [
    pictureStates('ui:guild/leader', 'ui:guild/vice'),
    textStates('place', [palette.gold, 0xcfe6ff]),
  ];
  // Appended afterwards because the mark belongs on the row itself and not among the columns. It
  // changes only the node that this call has just made. The mark's centre is 22 inside the left
  // edge, at 22 - 350 = -328.
  row.children!.push(
    sprite('placeMark', 'ui:guild/leader', { x: 22 - WIDTH / 2, y: 30, with: states }, [
      label('place', '', { look: 'count', x: 0, y: -24 }),
    ]),
  );
  return row;
}

const tool = (name: string, text: string, color: 'blue' | 'green' | 'red') =>
  button(name, text, { color, look: 'count', width: 210, height: 68 });

/** Buttons for managing a member, beside the member's row. */
const tools = layout(
  'tools',
  {
    width: 250,
    height: 300,
    kind: 'vertical',
    resize: 'container',
    spacingY: 8,
    paddingTop: 20,
    paddingBottom: 20,
    x: 140,
    active: false,
    with: [
      component('Sprite', { picture: { asset: 'common:panel/night' }, mode: 'sliced' }),
      component('TouchBlocker'),
    ],
  },
  [
    tool('btnInfo', '玩家信息', 'blue'),
    tool('btnTransfer', '转让会长', 'green'),
    tool('btnAppoint', '任命副会长', 'green'),
    tool('btnDismiss', '罢免', 'red'),
    tool('btnKick', '踢出公会', 'red'),
    tool('btnImpeach', '弹劾', 'red'),
  ],
);

/**
 * The date ends at -203 and the text begins at -193, so a longer date format needs both moved.
 */
const event = (): ViewNode =>
  panel('event', 'common:panel/cave', { width: WIDTH, height: 76 }, [
    label('date', '', { look: 'softLight', horizontalAlign: 'left', width: 126, height: 34, x: -266 }),
    richText('text', '', { look: 'light', horizontalAlign: 'left', width: 530, height: 64, x: 72 }),
  ]);

/**
 * `sign` comes after `news` to lie over its upper part, and `tools` after the member list for the
 * same reason. The list tops leave room for what is above them: 42 for the headings, 84 for the
 * search field. The log keeps 44 free at the bottom for the line about its limit. The tabs have
 * the same order as the pages.
 */
export const main = views('ui', {
  'gang/UIGangMain': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    node('lower', { width: 750, height: LOWER, hold: { left: 0, right: 0, bottom: BACK_HEIGHT } }, [
      hall,
      news,
      sign,
      hallMembers(),
      panel('paper', 'common:panel/paper', {
        width: 738,
        hold: { centerX: 0, top: TOP - 10, bottom: -40 },
      }),
      page('xiangqing_root', [
        label('count', '', { horizontalAlign: 'left', hold: { left: 12, top: 2 } }),
        column('loginCaption', '上次登入', GIFTS + 28, LOGIN),
        column('giftCaption', '今日/历史贡献', 16, GIFTS),
        list('members', { ...ROW, height: 500, spacingY: 6, hold: below(42) }, member()),
        tools,
      ]),
      page('record_root', [
        list('log', { width: WIDTH, height: 800, spacingY: 6, hold: below(0, 44) }, event()),
        richText('limit', '公会动态最多保留<color=#a02f23>50</color>条', {
          look: 'soft',
          hold: { bottom: 4, centerX: 0 },
        }),
      ]),
      page('all_gang_root', [
        editBox('search_edit', '点击输入ID', { width: 510, hold: { left: 0, top: 4 } }),
        button('search_btn', '搜索', { color: 'blue', width: 176, height: 72, hold: { right: 0, top: 2 } }),
        list('guilds', { ...GUILD_CARD, height: 700, spacingY: 8, hold: below(84) }, guildCard()),
      ]),
    ]),
    button('mgr_btn', '管理', { color: 'blue', width: 130, height: 70, hold: { right: 14, top: 20 } }),
    bottomBack([tabBar('tapGroup', ['详情', '历史', '全服公会'], { hold: { right: 50, top: 20 } })]),
  ]),
});
