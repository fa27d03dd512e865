/*
 * Declares the login bundle's pop-ups for signing in, picking a server and reading notices. The
 * last two share a form: a narrow list of tabs at the left and a wider content area at the right.
 * Their lists each receive one sample row, built by the helpers above the table, with empty texts
 * to be filled while the game runs.
 */
import { palette } from '../../style.ts';
import {
  button,
  editBox,
  label,
  list,
  node,
  panel,
  popup,
  press,
  richText,
  row,
  scrollView,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** A tab in the list at the left. */
const tab = (textName: string): ViewNode =>
  panel('tab', 'common:tab/off', { width: 186, height: 80, with: [press] }, [
    panel('select', 'common:tab/on', { width: 186, height: 80, active: false }),
    label(textName, '', { look: 'button', fontSize: 26, width: 160, height: 54, x: 0, y: 4 }),
  ]);

/**
 * Without a `place`, the lamp has neither `x` nor `y`, which lets the row in `legend` position it;
 * `server` passes both to fix it at the left.
 */
const lamp = (name: string, state: string, place: { x?: number; y?: number } = {}) =>
  sprite(name, `login:server/${state}`, place);

/**
 * The two arrays are paired by index: `smooth` goes to `statusNew`, `busy` to `statusMang`,
 * `closed` to `statusHui`. Reordering one alone would put the wrong picture under a name. The
 * lamps share one position, left of the text, which starts at 20 - 160 = -140.
 */
const server = panel('server', 'common:panel/card', { width: 424, height: 110, with: [press] }, [
  ...(['smooth', 'busy', 'closed'] as const).map((state, i) =>
    lamp(['statusNew', 'statusMang', 'statusHui'][i]!, state, { x: -176, y: 0 }),
  ),
  richText('serverName', '', { width: 320, height: 90, horizontalAlign: 'left', x: 20, y: 0 }),
]);

/**
 * `state` is both the row's name and the picture's, so it has to match a picture below
 * `login:server/`.
 */
const legend = (text: string, state: string) =>
  row(state, { gap: 6 }, [lamp('lamp', state), label('text', text, { look: 'soft' })]);

const column = { width: 200, height: 800 };

/**
 * The sign-in form leaves its children to the pop-up, with `gap` as a spacer; the other two give
 * `x` and `y` to each direct child. There, the left area ends at -226 + 107 = -119 and the right
 * one starts at 112 - 224 = -112, so widening either means moving the other. The notice text has a
 * width but no height, so it wraps and grows downwards inside `_scroll`.
 */
export const panels = views('login', {
  UIAccountLogin: popup({ width: 600, height: 420, title: '账号登陆', close: null }, [
    row('account', { gap: 18 }, [
      label('caption', '账号', { look: 'heading' }),
      editBox('inputUsername', '请输入账号', { width: 380, height: 76, maxLength: 20 }),
    ]),
    node('gap', { width: 1, height: 10 }),
    button('btnLogin', '登陆', { width: 260 }),
  ]),

  UIPickServer: popup({ width: 720, height: 1040, title: '服务器选择' }, [
    label('heading', '服务器列表', { look: 'heading', x: 112, y: 430 }),
    panel('tabs', 'common:panel/well', { width: 214, height: 850, x: -226, y: -10 }, [
      list('tapList', { ...column, height: 830, spacingY: 8 }, tab('groupName')),
    ]),
    panel('servers', 'common:panel/well', { width: 448, height: 780, x: 112, y: 16 }, [
      list('serverList', { width: 432, height: 760, spacingY: 8 }, server),
    ]),
    row('legend', { gap: 28, x: 112, y: -410 }, [
      legend('流畅', 'smooth'),
      legend('维护', 'closed'),
      legend('火爆', 'busy'),
    ]),
  ]),

  UIGameNotice: popup(
    {
      width: 720,
      height: 1000,
      content: 'ctx',
      mask: 'anyClick',
      frame: 'boarder',
      title: '',
      titleName: 'title',
    },
    [
      richText('words', '<size=46>游</size>戏公告', { look: 'title', x: 0, y: 500 }),
      label('heading', '公告', { look: 'heading', x: -226, y: 430 }),
      panel('titles', 'common:panel/well', { width: 214, height: 850, x: -226, y: -20 }, [
        list('btnList', { ...column, height: 830, spacingY: 8 }, tab('text')),
      ]),
      panel('page', 'common:panel/card', { width: 448, height: 850, x: 112, y: -20 }),
      richText('_rightLab', '', {
        look: 'heading',
        color: palette.bad,
        width: 410,
        height: 70,
        x: 112,
        y: 355,
      }),
      scrollView(
        '_scroll',
        { width: 400, height: 700, x: 112, y: -40 },
        richText('', '', { width: 400, horizontalAlign: 'left', lineHeight: 40 }),
      ),
    ],
  ),
});
