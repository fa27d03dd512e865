/*
 * Lays out the two views for a player without a camp: a screen to find one and a popup to found
 * one. The screen shows a list built from a single pattern row, with the chosen camp's words and
 * buttons on a paper below it. Both trees are registered by name at the end.
 */
import {
  bottomBar,
  button,
  editBox,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  pictureStates,
  popup,
  press,
  purse,
  ribbon,
  richText,
  sprite,
  tag,
  views,
} from '../kit/index.ts';

/**
 * The list is held 25 from either side, which on a screen 750 wide leaves exactly this width.
 */
const ROW = { width: 700, height: 132 };
/**
 * The order gives each tent its index among the row's pictures, so adding one at the end keeps the
 * others as they are.
 */
const TENTS = ['tentBlue', 'tentGreen', 'tentPurple', 'tentCoral'].map((name) => `card-game:camp/${name}`);
/**
 * A constant tuple, so its first entry is known to exist, unlike that of TENTS, which needs an
 * exclamation mark.
 */
const ROWS = ['card-game:panel/card', 'card-game:panel/next'] as const;

/**
 * The text group has the size of the whole row, so its children use the same coordinates as the
 * row's. The tag for a sent request lies outside the group and starts hidden.
 */
const entry = panel('camp_units', ROWS[0], { ...ROW, with: [press, pictureStates(...ROWS)] }, [
  sprite('tent', TENTS[0]!, { x: -286, y: 2, with: [pictureStates(...TENTS)] }),
  node('textGroup', ROW, [
    label('camp_name', '', {
      look: 'heading',
      horizontalAlign: 'left',
      width: 270,
      height: 44,
      x: -78,
      y: 22,
    }),
    label('camp_boss', '', {
      fontSize: 25,
      horizontalAlign: 'left',
      width: 270,
      height: 36,
      x: -78,
      y: -22,
      color: morning.textSoft,
    }),
    tag('level', '', { width: 96, height: 40, x: 134, y: 20 }),
    richText('camp_count', '', { fontSize: 28, width: 170, height: 38, x: 134, y: -24 }),
  ]),
  tag('label_bg', '已申请', { width: 104, height: 42, x: 280, y: 0, color: 'news', active: false }),
]);

/**
 * The list ends 466 from the bottom, 16 above the paper, which begins at 158 and is 292 high. The
 * message for no camps lies in the list's area and starts inactive, so it has to be switched on
 * when the list is empty.
 */
const join = morningScreen(
  [
    purse(),
    ribbon('ribbon', '找个营地', { width: 420, textName: 'title', hold: { top: 104, centerX: 0 } }),
    list(
      'scroller',
      { ...ROW, height: 600, spacingY: 10, hold: { left: 25, right: 25, top: 212, bottom: 466 } },
      entry,
    ),
    node('no_camp_img', { width: 600, height: 300, hold: { centerX: 0, centerY: 60 }, active: false }, [
      sprite('tent', 'card-game:camp/small1', { y: 40 }),
      label('nobody', '这里还没有营地。风倒是有。', { look: 'heading', width: 580, height: 50, y: -90 }),
    ]),
    paper('recruit_panel', { width: 716, height: 292, hold: { bottom: 158, centerX: 0 } }, [
      ribbon('head', '营地宣言', { color: 'coral', width: 340, height: 74, hold: { top: -34, centerX: 0 } }),
      label('recruit_infotext', '', { fontSize: 28, width: 610, height: 90, y: 42 }),
      button('btnApplication', '', { tone: 'green', width: 290, height: 100, x: -100, y: -74 }),
      button('btnConnect', '问问营主', { width: 220, height: 100, x: 180, y: -74 }),
    ]),
    bottomBar([
      button('btnCreat', '自己搭一个', {
        tone: 'gold',
        width: 400,
        height: 108,
        hold: { centerX: 0, top: 24 },
      }),
    ]),
  ],
  { sun: [-230, 190] },
);

/**
 * Parts are placed by hand from the popup's centre. The two buttons differ in width, 230 and 250,
 * yet sit at 128 to either side, which leaves 16 between them.
 */
const create = popup({ width: 640, height: 640, title: '搭帐篷', gap: 10 }, [
  sprite('tent', 'card-game:camp/lobby', { width: 272, height: 233, x: 0, y: 142 }),
  label('line', '名字写在门上，天亮了也看得见', {
    fontSize: 26,
    width: 540,
    height: 40,
    x: 0,
    y: 4,
    color: morning.textSoft,
  }),
  editBox('camp_name', '', { width: 440, x: 0, y: -58 }),
  layout('spend_info', { width: 300, height: 48, spacingX: 8, x: 0, y: -124 }, [
    sprite('icon', null, { width: 44, height: 44 }),
    label('spend_num', '', { look: 'heading', height: 40 }),
  ]),
  button('btnCancle', '先睡露天', { tone: 'coral', width: 230, height: 96, x: -128, y: -214 }),
  button('btnOK', '打桩', { tone: 'gold', width: 250, height: 96, x: 128, y: -214 }),
]);

export const joining = views('card-game', { 'camp/UICamp_Join': join, 'camp/UICamp_Creat': create });
