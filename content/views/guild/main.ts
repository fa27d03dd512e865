import { palette } from '../../style.ts';
import { room } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  component,
  editBox,
  label,
  layout,
  list,
  node,
  PERSON_ROW,
  panel,
  personRow,
  pictureStates,
  richText,
  SAFE,
  sprite,
  tabBar,
  textStates,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { GUILD_CARD, guildCard } from './card.ts';
import { guildSign } from './sign.ts';

const WIDTH = 700;
const SIGN = 156;
const NEWS = 84;
/** Below the guild itself. */
const TOP = 14 + SIGN + 6 + NEWS + 12;

const page = (name: string, children: ViewNode[]): ViewNode => {
  const hold = { centerX: 0, top: TOP, bottom: BACK_HEIGHT + 8 };
  return node(name, { width: WIDTH, height: 900, hold, active: false }, children);
};
const below = (top: number, bottom = 0) => ({ left: 0, right: 0, top, bottom });

const LOGIN = 140;
const GIFTS = 180;

const column = (name: string, text: string, right: number, width: number) =>
  label(name, text, { look: 'count', width, height: 32, hold: { right, top: 4 } });

/** With the marks of the leader and of his right hand. */
function member(): ViewNode {
  const row = personRow('member', { ...PERSON_ROW, width: WIDTH, room: LOGIN + GIFTS + 12 }, [
    label('online', '', { look: 'soft', width: LOGIN, height: 34 }),
    richText('contribution', '', { width: GIFTS, height: 36 }),
  ]);
  const states = [
    pictureStates('ui:guild/leader', 'ui:guild/vice'),
    textStates('place', [palette.gold, 0xcfe6ff]),
  ];
  row.children!.push(
    sprite('placeMark', 'ui:guild/leader', { x: 24 - WIDTH / 2, y: 40, with: states }, [
      label('place', '', { look: 'count', x: 0, y: -24 }),
    ]),
  );
  return row;
}

const tool = (name: string, text: string, color: 'blue' | 'green' | 'red') =>
  button(name, text, { color, look: 'count', width: 210, height: 68 });

/** What can be done about a member, beside his row. */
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

const event = (): ViewNode =>
  panel('event', 'common:panel/cave', { width: WIDTH, height: 76 }, [
    label('date', '', { look: 'softLight', horizontalAlign: 'left', width: 126, height: 34, x: -266 }),
    richText('text', '', { look: 'light', horizontalAlign: 'left', width: 530, height: 64, x: 72 }),
  ]);

export const main = views('ui', {
  'gang/UIGangMain': node('', { ...SAFE, with: [...SAFE.with, component('TouchBlocker')] }, [
    room('hall'),
    guildSign('sign', { width: WIDTH, height: SIGN, hold: { top: 14, centerX: 0 } }, [
      button('mgr_btn', '管理', { color: 'blue', width: 130, height: 68, x: 268, y: 38 }),
    ]),
    panel(
      'news',
      'common:panel/night',
      { width: WIDTH, height: NEWS, hold: { top: 20 + SIGN, centerX: 0 } },
      [
        label('newsCaption', '公会公告', { look: 'light', color: palette.gold, x: 84 - WIDTH / 2 }),
        label('announcement', '', {
          look: 'light',
          horizontalAlign: 'left',
          width: WIDTH - 180,
          height: NEWS - 18,
          x: 66,
        }),
      ],
    ),
    page('xiangqing_root', [
      label('count', '', { look: 'count', horizontalAlign: 'left', hold: { left: 10, top: 4 } }),
      column('loginCaption', '上次登入', GIFTS + 28, LOGIN),
      column('giftCaption', '今日/历史贡献', 16, GIFTS),
      list('members', { ...PERSON_ROW, width: WIDTH, height: 800, spacingY: 8, hold: below(42) }, member()),
      tools,
    ]),
    page('record_root', [
      list('log', { width: WIDTH, height: 800, spacingY: 6, hold: below(0, 44) }, event()),
      richText(
        'limit',
        '<color=#dfdee9>公会动态最多保留</color><color=#f8a96a>50</color><color=#dfdee9>条</color>',
        { look: 'softLight', hold: { bottom: 4, centerX: 0 } },
      ),
    ]),
    page('all_gang_root', [
      editBox('search_edit', '点击输入ID', { width: 510, hold: { left: 0, top: 4 } }),
      button('search_btn', '搜索', { color: 'blue', width: 176, height: 72, hold: { right: 0, top: 2 } }),
      list('guilds', { ...GUILD_CARD, height: 700, spacingY: 8, hold: below(84) }, guildCard()),
    ]),
    bottomBack([tabBar('tapGroup', ['详情', '历史', '全服公会'], { hold: { right: 50, top: 20 } })]),
  ]),
});
