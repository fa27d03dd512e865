/*
 * Builds the chat screen and two pop-ups, one for friend requests and one for choosing an emoji.
 * The lists repeat a row or cell pattern, and the notes for an empty list are separate nodes that
 * have to be switched along with the content. Emojis use the same pair of names, a node 'emoji'
 * with a sprite 'emojiIcon' in it, in the chat row, in the picker and in the shop's bonus emoji.
 */
import {
  bottomBar,
  button,
  editBox,
  guest,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  pictureStates,
  popup,
  press,
  ribbon,
  richText,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * Size of one message. The list spreads it and then replaces the height with 900, that of its
 * window. The 25 on both sides is what a screen 750 wide leaves around 700.
 */
const ROW = { width: 700, height: 138 };
/**
 * Left edge of a row, -350, since x counts from the middle. The places below are written as
 * distances from it.
 */
const LEFT = -ROW.width / 2;
/**
 * Room for four tabs: 4 * 166 + 3 * 8 = 688. A fifth would not fit.
 */
const TABS = { width: 694, height: 76 };
/** Sheets behind chat messages: those of others, and the player's own. */
const PAPERS = ['card-game:panel/card', 'card-game:panel/next'] as const;

/**
 * Name and text both begin at x -214: -44 - 340 / 2 and 56 - 540 / 2. The emoji begins there too,
 * at -213, and overlaps the text, so showing both would put the picture on the first letters. The
 * order of the picture states follows the sheets: 0 for others, 1 for the player.
 */
const entry = panel('row', PAPERS[0], { ...ROW, with: [press, pictureStates(...PAPERS)] }, [
  sprite('tile', 'card-game:tile/1', { width: 98, height: 98, x: LEFT + 70 }, [
    sprite('picture', null, { width: 80, height: 80, y: 1 }),
  ]),
  label('name', '', {
    look: 'heading',
    fontSize: 28,
    horizontalAlign: 'left',
    width: 340,
    height: 38,
    x: LEFT + 306,
    y: 38,
  }),
  label('time', '', {
    fontSize: 24,
    horizontalAlign: 'right',
    width: 180,
    height: 34,
    x: ROW.width / 2 - 118,
    y: 38,
    color: morning.textSoft,
  }),
  richText('text', '', {
    fontSize: 27,
    horizontalAlign: 'left',
    width: 540,
    height: 74,
    x: LEFT + 406,
    y: -18,
    color: morning.text,
  }),
  node('emoji', { width: 66, height: 66, x: LEFT + 170, y: -28 }, [
    sprite('emojiIcon', null, { width: 64, height: 64 }),
  ]),
]);

/**
 * State 0 is teal and state 1 is gold, and the panel starts with the teal one.
 */
const tab = panel(
  'tab',
  'card-game:btn/teal',
  { width: 166, height: 74, with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')] },
  [label('tabText', '', { look: 'button', fontSize: 28, width: 150, height: 42, y: 4 })],
);

/**
 * Size of one request. The buttons end at 214 + 61 = 275 of 290, and the name stops at -6, before
 * the first button at 23. Four requests fit whole into the 560 of the list, and a fifth shows in
 * part.
 */
const ASKING = { width: 580, height: 112 };

/** Requests of players who want to be friends. */
const requests = popup({ width: 660, title: '有人敲门', padding: [0, 66] }, [
  list(
    'rows',
    { ...ASKING, height: 560, spacingY: 10 },
    panel('row', 'card-game:panel/card', ASKING, [
      label('name', '', {
        look: 'heading',
        fontSize: 28,
        horizontalAlign: 'left',
        width: 260,
        height: 40,
        x: -136,
        y: 18,
      }),
      label('seen', '', {
        fontSize: 24,
        horizontalAlign: 'left',
        width: 260,
        height: 34,
        x: -136,
        y: -22,
        color: morning.textSoft,
      }),
      button('btnAgree', '进来', { tone: 'green', width: 122, height: 76, x: 84 }),
      button('btnRefuse', '改天', { tone: 'coral', width: 122, height: 76, x: 214 }),
    ]),
  ),
  node('nobody', { width: 500, height: 200 }, [
    sprite('zzz', 'card-game:icon/zzz', { y: 40 }),
    label('line', '门口没有人。猫也没有', { look: 'heading', fontSize: 30, width: 500, height: 44, y: -50 }),
  ]),
]);

/**
 * Four cells with their gaps take 4 * 148 + 3 * 4 = 604 of the list's 608, so the cells can hardly
 * get wider without losing a column.
 */
const EMOJI = { width: 148, height: 176 };

/** Choice of an emoji for the chat. */
const emojis = popup({ width: 660, height: 640, title: '不想说话' }, [
  list(
    'emojis',
    { width: 608, height: 400, columns: 4, spacingX: 4, spacingY: 6, y: 40 },
    panel('cell', 'card-game:panel/card', { ...EMOJI, with: [press] }, [
      node('emoji', { width: 104, height: 104, y: 20 }, [
        sprite('emojiIcon', null, { width: 100, height: 100 }),
      ]),
      label('name', '', { fontSize: 23, width: EMOJI.width - 12, height: 34, y: -62 }),
    ]),
  ),
  label('none', '', { fontSize: 27, width: 560, height: 80, y: 60, color: morning.textSoft }),
  button('btnShop', '去挑几个', { tone: 'gold', width: 280, height: 100, y: -226 }),
]);

/**
 * The note for an empty chat starts switched off, while the one among the requests does not. In
 * the bottom bar the emoji ends at 124 + 74 = 198 and the input runs from 210 to 550. On a screen
 * 750 wide the send button starts at 570, so 20 is all that the input can still grow.
 */
export const talk = views('card-game', {
  'talk/UIEmojis': emojis,
  'talk/UIFriendReuest': requests,
  'talk/UICardChat': morningScreen([
    ribbon('ribbon', '喊话', { width: 360, textName: 'title', hold: { top: 20, centerX: 0 } }),
    layout('tabs', { ...TABS, spacingX: 8, hold: { top: 128, centerX: 0 } }, [tab]),
    list(
      'rows',
      { ...ROW, height: 900, spacingY: 10, hold: { left: 25, right: 25, top: 220, bottom: 152 } },
      entry,
    ),
    guest({ hold: { centerX: 0, bottom: 156 } }),
    node('nobody', { width: 600, height: 200, hold: { centerX: 0, centerY: 0 }, active: false }, [
      sprite('zzz', 'card-game:icon/zzz', { y: 40 }),
      label('nobodyText', '', { look: 'heading', fontSize: 30, width: 600, height: 44, y: -50 }),
    ]),
    bottomBar([
      sprite('btnEmoji', 'card-game:item/party-popper', {
        width: 74,
        height: 74,
        hold: { left: 124, top: 38 },
        with: [press],
      }),
      editBox('input', '早安要说得有气无力', {
        width: 340,
        height: 84,
        maxLength: 40,
        hold: { left: 210, top: 34 },
      }),
      button('btnSend', '说', { tone: 'gold', width: 160, height: 100, hold: { right: 20, top: 26 } }),
    ]),
  ]),
});
