/*
 * Builds the chat popup: tabs, messages, an input row, a panel of faces and the area for private
 * chats. The message area is computed once from HEIGHT and INPUT, and the ground, the private area
 * and the lists all take their size from it. There are two lists named `msgList`, a full one in
 * `root` and a shorter one in `_slG` below the row of partners, so look them up through their
 * parent. `_slG` and the faces start hidden.
 */
import { TOUCH } from '../../style.ts';
import {
  button,
  component,
  editBox,
  iconButton,
  label,
  layout,
  list,
  node,
  panel,
  popup,
  press,
  richText,
  roleHead,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

const WIDTH = 736;
const HEIGHT = 1160;
const INNER = WIDTH - 60;
const TABS = ['跨服', '世界', '私聊', '公会'];
/**
 * Number of face pictures, named from 1. The panel fits eight in a row (8 * 64 + 7 * 16 = 624 of
 * 636), so 23 need three rows, 208 of its 220. A 25th would start a fourth row that has no room.
 */
const FACES = 23;

const HEAD = 88;
/** Distance from the message's edge to its text, beside the head. */
const BESIDE = HEAD + 18;
/**
 * Width at which a message wraps. Beside the head's 106 it leaves 676 - 106 - 440 = 130 free on
 * the far side.
 */
const LONGEST = 440;
/**
 * Strip at the bottom for the input row. The controls are centred at y -512, and the send button's
 * upper edge at -474 stays 14 below the messages.
 */
const INPUT = 96;
const PARTNERS = 148;

/** Upper and lower end of the messages, between the tabs and the input field. */
const TOP = HEIGHT / 2 - 142;
/**
 * With the present sizes the messages run from 438 down to -460.
 */
const BOTTOM = INPUT + 24 - HEIGHT / 2;

/**
 * A chat message. `side` is 1 for the player's own, at the right, and -1 for others. Positions are relative to the
 * upper edge, and the controller fits the bubble to the text.
 */
function message(name: string, side: 1 | -1): ViewNode {
  const align = side < 0 ? 'left' : 'right';
  // The edge beside the head, 338 - 106 = 232 from the centre: x -232 for others and 232 for the
  // player's own.
  const x = side * (INNER / 2 - BESIDE);
  // The bubble is anchored at the edge next to the head, so a wider one grows away from the head
  // and towards the middle.
  const anchorX = side < 0 ? 0 : 1;
  const sender = [
    label('roleName', '', { look: 'soft', horizontalAlign: align }),
    label('server', '', { look: 'soft', horizontalAlign: align }),
  ];
  // A height of 0 puts the node's origin on the upper edge, which is why the children have
  // negative y. Both kinds start inactive, since a cell contains one of each and should show the
  // one that fits its sender.
  return node(name, { width: INNER, height: 0, y: 0, active: false }, [
    roleHead('head', { size: HEAD, x: side * (INNER / 2 - HEAD / 2 - 4), y: -HEAD / 2 - 6 }),
    layout('info', { width: 480, height: 32, anchorX, x, y: -18, alignX: align, spacingX: 4 }, sender),
    panel('bg', side < 0 ? 'ui:chat/other' : 'ui:chat/mine', {
      width: 96,
      height: 68,
      anchorX,
      anchorY: 1,
      x,
      y: -38,
    }),
    richText('text', '', { horizontalAlign: 'left', width: LONGEST, anchorX: 0, anchorY: 1, x: 0, y: -52 }),
  ]);
}

/**
 * The cell is anchored at its upper edge, like the messages in it, so a taller message extends
 * downwards.
 */
const messages = (height: number, y: number) =>
  list(
    'msgList',
    { width: INNER, height, y, spacingY: 12 },
    node('chatCell', { width: INNER, height: 110, anchorY: 1 }, [
      message('ChatCellType0', -1),
      message('ChatCellType1', 1),
    ]),
  );

/** A friend in the row of private chats, or the button for more of them. */
const partner = node('head', { width: 112, height: PARTNERS - 8, with: [press] }, [
  sprite('select', 'common:item/glow', { width: 118, height: 118, y: 14, active: false }),
  node('somebody', {}, [
    roleHead('face', { size: 88, y: 16 }),
    label('roleName', '', { look: 'soft', width: 108, height: 30, y: -50 }),
    node('close', { width: TOUCH, height: TOUCH, x: 34, y: 46, with: [press] }, [
      sprite('cross', 'common:btn/close', { width: 42, height: 42 }),
    ]),
  ]),
  iconButton('add', 'ui:growth/add', { width: 80, height: 80, y: 16, active: false }),
]);

/**
 * Called by `Array.from`, which passes an undefined element first; just the index matters.
 */
const face = (_: unknown, i: number) =>
  iconButton(`face${i + 1}`, `ui:chat/face${i + 1}`, { width: 64, height: 64 });

const height = TOP - BOTTOM;
/**
 * Centre of the message area, (438 - 460) / 2 = -11. The list in `root` needs it because `root` is
 * centred on the popup; `_slG` is already placed there, so its children count from 0.
 */
const middle = (TOP + BOTTOM) / 2;

export const chat = views('ui', {
  'chat/UIChat': popup({ width: WIDTH, height: HEIGHT, title: '聊天' }, [
    tabBar('tapRoot', TABS, { x: 0, y: HEIGHT / 2 - 92 }),
    panel('ground', 'common:panel/well', { width: INNER + 24, height: height + 8, x: 0, y: middle }),
    node('_slG', { width: INNER, height, x: 0, y: middle, active: false }, [
      list(
        '_headScroll',
        {
          width: INNER,
          height: PARTNERS,
          y: (height - PARTNERS) / 2,
          horizontal: true,
          vertical: false,
          spacingX: 8,
        },
        partner,
      ),
      messages(height - PARTNERS, -PARTNERS / 2),
      label('nobody', '点“+”找好友聊聊吧', { look: 'soft', x: 0 }),
    ]),
    node('root', { width: INNER, height: HEIGHT, x: 0, y: 0 }, [
      messages(height, middle),
      iconButton('btnEmoji', 'ui:chat/faces', { x: 36 - INNER / 2, y: 68 - HEIGHT / 2 }),
      editBox('EditBox', '点击输入聊天内容', { width: 420, x: -44, y: 68 - HEIGHT / 2 }),
      button('btnSend', '发送', { width: 160, height: 76, color: 'green', x: 258, y: 68 - HEIGHT / 2 }),
    ]),
    panel(
      'emojiPanel',
      'common:panel/paper',
      {
        width: INNER,
        height: 250,
        anchorY: 0,
        x: 0,
        y: BOTTOM - 6,
        active: false,
        with: [component('TouchBlocker')],
      },
      [
        layout(
          'layout',
          { width: INNER - 40, height: 220, y: 125, kind: 'grid', spacingX: 16, spacingY: 8 },
          Array.from({ length: FACES }, face),
        ),
      ],
    ),
  ]),
});
