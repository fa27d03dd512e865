import { morning } from '../../style.ts';
import {
  button,
  editBox,
  label,
  layout,
  list,
  morningScreen,
  node,
  panel,
  pictureStates,
  popup,
  press,
  ribbon,
  richText,
  shelf,
  sprite,
  views,
} from '../kit/index.ts';

const ROW = { width: 700, height: 138 };
const LEFT = -ROW.width / 2;
const TABS = { width: 694, height: 76 };
/** What others say, what the player says, and news. */
const PAPERS = ['card-game:panel/card', 'card-game:panel/next'] as const;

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
]);

const tab = panel(
  'tab',
  'card-game:btn/teal',
  { width: 166, height: 74, with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')] },
  [label('tabText', '', { look: 'button', fontSize: 28, width: 150, height: 42, y: 4 })],
);

const ASKING = { width: 580, height: 112 };

/** Who wants to be a friend. */
const requests = popup({ width: 660, height: 760, title: '有人敲门', gap: 10 }, [
  list(
    'rows',
    { ...ASKING, height: 560, spacingY: 10, x: 0, y: -20 },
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
  node('nobody', { width: 500, height: 200, x: 0, y: 0 }, [
    sprite('zzz', 'card-game:icon/zzz', { y: 40 }),
    label('line', '门口没有人。猫也没有', { look: 'heading', fontSize: 30, width: 500, height: 44, y: -50 }),
  ]),
]);

export const talk = views('card-game', {
  'talk/UIFriendReuest': requests,
  'talk/UICardChat': morningScreen([
    ribbon('ribbon', '喊话', { width: 360, textName: 'title', hold: { top: 20, centerX: 0 } }),
    layout('tabs', { ...TABS, spacingX: 8, hold: { top: 128, centerX: 0 } }, [tab]),
    list(
      'rows',
      { ...ROW, height: 900, spacingY: 10, hold: { left: 25, right: 25, top: 220, bottom: 152 } },
      entry,
    ),
    node('nobody', { width: 600, height: 200, hold: { centerX: 0, centerY: 0 }, active: false }, [
      sprite('zzz', 'card-game:icon/zzz', { y: 40 }),
      label('nobodyText', '', { look: 'heading', fontSize: 30, width: 600, height: 44, y: -50 }),
    ]),
    shelf([
      editBox('input', '早安要说得有气无力', {
        width: 420,
        height: 84,
        maxLength: 40,
        hold: { left: 128, top: 34 },
      }),
      button('btnSend', '说', { tone: 'gold', width: 160, height: 100, hold: { right: 20, top: 26 } }),
    ]),
  ]),
});
