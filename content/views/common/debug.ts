/*
 * Builds two developer views: a scrolling screen whose title and content start empty, and a small
 * "GM" button with a panel of commands. The panel's `content` starts inactive, so at first there
 * is just the button. Small helpers make the inputs, the buttons and the groups around them.
 * `btnClear` exists in two groups, so it must be looked up within its group.
 */
import {
  button,
  COVER,
  column,
  component,
  editBox,
  label,
  node,
  panel,
  row,
  screen,
  scrollView,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Returns two siblings instead of a wrapper, so that callers can spread several fields into one
 * row. Two fields take 2 * (110 + 190) + 3 * 10 = 630 of the column's 640.
 */
const field = (name: string, text: string, placeholder: string): ViewNode[] => [
  label(`${name}Text`, text, { look: 'light', horizontalAlign: 'right', width: 110, height: 40 }),
  editBox(name, placeholder, { width: 190 }),
];

/**
 * Captions of more than four characters get the wider button. The tutorial's row has two of 170
 * and one of 230, which makes 598 with its gaps.
 */
const command = (name: string, text: string): ViewNode =>
  button(name, text, { width: text.length > 4 ? 230 : 170, height: 76, color: 'blue' });

/**
 * Three groups with gaps of 20 are 640 high and fit the layout's 700; a fourth would not.
 */
const group = (name: string, fields: ViewNode[], buttons: ViewNode[]): ViewNode =>
  panel(name, 'common:panel/cave', { width: 660, height: 200 }, [
    column('lines', { width: 640, height: 190, gap: 12 }, [
      row('fields', { gap: 10 }, fields),
      row('buttons', { gap: 14 }, buttons),
    ]),
  ]);

/** Developer tools: add goods, play the tutorial, and switch on red points. */
export const debug = views('ui', {
  UIAtlasDebug: screen([
    panel('mask', 'common:panel/night', { ...COVER, with: [component('TouchBlocker')] }),
    scrollView('root', { width: 700, height: 1100 }, node('', { width: 700, height: 0 })),
    label('title', '', { look: 'light', hold: { top: 30, centerX: 0 } }),
    button('btnBack', '返回', { width: 240, hold: { bottom: 20, centerX: 0 } }),
  ]),
  'common/UITestGM': screen([
    button('btnShow', 'GM', { width: 90, height: 64, hold: { left: 10, centerY: 120 }, color: 'purple' }),
    node('content', { ...COVER, active: false }, [
      node('mask', { ...COVER, with: [component('Button')] }),
      panel('panel', 'common:panel/night', { width: 720, height: 720, with: [component('TouchBlocker')] }, [
        column('layout', { width: 700, height: 700, gap: 20 }, [
          group(
            'getItem',
            [...field('itemId', '道具ID:', 'itemID'), ...field('num', '数量:', '数量')],
            [command('btnCommit', '获取')],
          ),
          group('guideDebug', field('entryId', '引导ID:', 'entryID'), [
            command('btnStart', '开始'),
            command('btnClear', '清除引导'),
            command('btnClearRecord', '清除引导记录'),
          ]),
          group(
            'redDebug',
            [...field('id', '红点ID:', 'ID'), ...field('args', '参数:', 'Args')],
            [command('btnLit', '点亮'), command('btnClear', '清除')],
          ),
        ]),
      ]),
    ]),
  ]),
});
