/*
 * Builds the mailbox and the popup for a single letter. The mailbox shows a list of `letter` rows
 * or, in the same box, a picture for no mail. The single letter stacks sender and date, the
 * scrolling words on their paper, signature and validity, a sideways row of goods and one button.
 */
import {
  button,
  itemCell,
  label,
  layout,
  list,
  node,
  panel,
  pictureStates,
  popup,
  press,
  richText,
  scrollView,
  sprite,
  views,
} from '../kit/index.ts';

const WIDTH = 710;
const HEIGHT = 1080;
const ROW = { width: 650, height: 116 };
/**
 * Spans y 483 to -407, which leaves 17 above the buttons at the bottom. `noMail` uses the same
 * box, so it replaces the list in place.
 */
const LIST = { width: ROW.width, height: HEIGHT - 190, x: 0, y: 38 };

/**
 * Takes the left edge of a text and returns the position of its centre. For a title, `text(380,
 * -219)` gives x -219 + 190 = -29.
 */
const text = (width: number, x: number) => ({ horizontalAlign: 'left', width, x: x + width / 2 }) as const;
/**
 * Texts begin 106 from the row's left edge, beside the picture centred at 56.
 */
const start = 106 - ROW.width / 2;

/**
 * The states are closed, gift and open, in this order; code that picks one by index depends on it.
 */
const letter = panel('letter', 'common:panel/card', { ...ROW, with: [press] }, [
  sprite('picture', 'ui:mail/closed', {
    x: 56 - ROW.width / 2,
    with: [pictureStates('ui:mail/closed', 'ui:mail/gift', 'ui:mail/open')],
  }),
  label('title', '', { look: 'heading', fontSize: 28, height: 42, y: 20, ...text(380, start) }),
  label('age', '', { look: 'soft', height: 32, y: -24, ...text(380, start) }),
  label('state', '', { look: 'soft', width: 90, height: 34, x: 256 }),
  sprite('red', 'common:icon/dot', { x: ROW.width / 2 - 24, y: ROW.height / 2 - 24 }),
]);

const SINGLE = 640;
/**
 * Leaves 35 at either side of the popup.
 */
const INNER = SINGLE - 70;
/**
 * The scroll view and its layout share this height, so there is nothing to scroll vertically.
 */
const GOODS = 132;

/**
 * Both popups name their content `mailRoot`. The words have the same centre as the paper but are
 * 40 narrower and 30 lower in height, which forms its margin.
 */
export const mail = views('ui', {
  'email/UIEmail': popup({ width: WIDTH, height: HEIGHT, title: '邮件', content: 'mailRoot' }, [
    list('mailList', { ...LIST, spacingY: 10 }, letter),
    node('noMail', { ...LIST, active: false }, [
      sprite('mailbox', 'ui:backdrops/waiting/mail'),
      label('noMailText', '暂无邮件', { look: 'title', hold: { centerX: 0, top: 210 } }),
    ]),
    label('count', '0/100', { horizontalAlign: 'left', x: 40 - WIDTH / 2, y: 78 - HEIGHT / 2 }),
    button('btnDelete', '删除已读', { color: 'red', width: 200, height: 76, x: 10, y: 78 - HEIGHT / 2 }),
    button('btnGetAll', '一键领取', { color: 'green', width: 200, height: 76, x: 224, y: 78 - HEIGHT / 2 }),
  ]),

  'email/UIEmailSingle': popup({ width: SINGLE, height: 860, title: '', content: 'mailRoot' }, [
    label('sender', '', { look: 'soft', height: 34, y: 356, ...text(320, -INNER / 2) }),
    label('date', '', { look: 'soft', horizontalAlign: 'right', x: INNER / 2, y: 356 }),
    panel('paper', 'common:panel/card', { width: INNER, height: 420, x: 0, y: 120 }),
    scrollView(
      'words',
      { width: INNER - 40, height: 390, x: 0, y: 120 },
      richText('content', '', { horizontalAlign: 'left', width: INNER - 40 }),
    ),
    label('signature', '', { horizontalAlign: 'right', x: INNER / 2, y: -120 }),
    label('validity', '', { look: 'soft', horizontalAlign: 'left', x: -INNER / 2, y: -120 }),
    scrollView(
      'goods',
      { width: INNER, height: GOODS, x: 0, y: -216, horizontal: true, vertical: false },
      layout('', { height: GOODS, resize: 'container', spacingX: 12 }, [itemCell('item')]),
    ),
    button('btnDeal', '领取', { color: ['green', 'red'], width: 240, x: 0, y: -346 }),
  ]),
});
