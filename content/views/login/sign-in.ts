/*
 * Declares the login screen as one tree of nodes, together with the two looping clips that it
 * plays. The agreement row, the server plate and the account plate are built first as constants
 * and then placed in groups that are pinned to the screen's edges. Clips, toggle marks and
 * pictures are tied together by names and paths, so renaming a node or changing its nesting can
 * cut such a tie. The tree holds the loading, sign-in and start states side by side; the SDK group
 * and the battle cover begin inactive.
 */
import { assetTable } from '../../asset-table.ts';
import { palette, TOUCH, typeSize } from '../../style.ts';
import { battleCover } from '../common/battle-cover.ts';
import { TITLE } from '../common/start.ts';
import {
  button,
  COVER,
  component,
  iconButton,
  label,
  node,
  nodeWith,
  panel,
  press,
  progressBar,
  ref,
  row,
  screen,
  sprite,
  views,
} from '../kit/index.ts';
import { livingScene } from './scene.ts';

/**
 * Keys are pairs of time in seconds and value, and a path counts from the node that carries the
 * animation, with '' for that node itself. The streak crosses from -130 to 130 in 0.8 s, is
 * brightest halfway at 0.4 s, and stays invisible for the other 2.2 s of the 3 s loop, which also
 * hides its jump back. The glow starts and ends at 120, so its loop has no visible seam.
 */
export const shining = assetTable('login', 'clip', {
  /** A streak of light that runs over the start button. */
  'clips/start': {
    length: 3,
    loop: true,
    tracks: [
      {
        path: 'ray',
        property: 'x',
        keys: [
          [0, -130],
          [0.8, 130],
        ],
      },
      {
        path: 'ray',
        property: 'opacity',
        keys: [
          [0, 0],
          [0.4, 255],
          [0.8, 0],
        ],
      },
    ],
  },
  'clips/glow': {
    length: 2,
    loop: true,
    tracks: [
      {
        path: '',
        property: 'opacity',
        keys: [
          [0, 120],
          [1, 255],
          [2, 120],
        ],
      },
    ],
  },
});

/**
 * Gives the settings of an Animation component that starts by itself: 'glow' becomes the asset
 * `login:clips/glow` with autoplay 'glow'. The name has to match a key of the clip table after
 * `clips/`; as a plain string it isn't checked here.
 */
const clip = (name: string) => ({ clips: [{ asset: `login:clips/${name}` }], autoplay: name });

/**
 * The pressable node is TOUCH high although the text is small, so the link is easy to hit. The
 * line lies 16 below the middle as an underline.
 */
const link = (name: string, text: string) =>
  node(name, { width: 100, height: TOUCH, with: [press] }, [
    label('text', text, { fontSize: typeSize.small, color: palette.gold }),
    panel('line', 'login:lineBelow', { width: 88, height: 3, y: -16 }),
  ]);

/**
 * The toggle finds its tick through the path `box/mark`, counted from the toggle node, so both
 * names and the nesting must stay. The links are nodes of their own, so pressing one is separate
 * from ticking the box.
 */
const agreement = row('_ysLabG', { width: 640, height: TOUCH, gap: 4, hold: { bottom: 112, centerX: 0 } }, [
  nodeWith('chBtn', 'Toggle', { width: TOUCH, height: TOUCH, mark: ref('box/mark') }, [
    sprite('box', 'login:tickBox', {}, [sprite('mark', 'login:tick')]),
  ]),
  label('text', '我已详细阅读并同意', { look: 'light', fontSize: typeSize.small }),
  link('_ysLab0', '隐私政策'),
  link('_ysLab1', '用户协议'),
]);

/**
 * Also fixes the start of the light on the bar: x is -BAR / 2 = -280, the bar's left end, which
 * fits a progress of 0.
 */
const BAR = 560;
const START = { width: 400, height: 128 };

/**
 * Shared by the server and account plates, so both have the same size and place. The start button
 * reaches up to 190 + 128 = 318, which leaves 12 below the plates.
 */
const PLATE = { width: 440, height: 72, hold: { bottom: 330, centerX: 0 } };

/**
 * The three state pictures lie on one spot and all start inactive. Their numbers come from the
 * array's order (0 smooth, 1 busy, 2 closed), so reordering the array changes what `bzImg0` shows.
 * The inner node takes only the plate's size: its `hold` already applies to the outer panel.
 */
const server = panel('serverPanel', 'login:plate', { ...PLATE, with: [press] }, [
  node('serverPanel0', { width: PLATE.width, height: PLATE.height }, [
    ...['smooth', 'busy', 'closed'].map((state, i) =>
      sprite(`bzImg${i}`, `login:server/${state}`, { x: -182, active: false }),
    ),
    label('serverText', '点击选服', { look: 'light', width: 300, height: 48, x: 0, y: 0 }),
    sprite('next', 'login:next', { x: 184 }),
  ]),
]);

/**
 * The glow is 32 larger than the plate each way, so 16 show on every side once its opacity is
 * raised from 0. It comes before the plate to lie behind it.
 */
const account = node('userPanel', PLATE, [
  panel('accountGlow', 'login:lit', { width: PLATE.width + 32, height: PLATE.height + 32, opacity: 0 }),
  panel('bgUser', 'login:plate', { width: PLATE.width, height: PLATE.height, with: [press] }, [
    label('nameText', '账号登录', { look: 'light', width: 230, height: 48, x: -70, y: 0 }),
    label('change', '切换账号', { look: 'softLight', color: palette.gold, x: 138 }),
  ]),
]);

/**
 * The streak starts at opacity 0 and gets its x and opacity from the clip, while y stays at 7
 * because no track touches it. The battle cover is last, above the rest, and needs both its active
 * flag and its opacity changed to be seen.
 */
export const login = views('login', {
  UILogin: screen([
    livingScene(),
    sprite('title', 'load:title', { hold: { top: TITLE, centerX: 0 } }),
    node('up', { width: 750, height: 120, hold: { left: 0, right: 0, top: 16 } }, [
      iconButton('_16Btn', 'login:age', { hold: { left: 20, top: 10 } }),
      iconButton('_ggBtn', 'login:notice', { hold: { right: 20, top: 10 } }, [
        label('text', '公告', { look: 'count', y: -40 }),
      ]),
    ]),
    node('btnRandTip', {
      width: 700,
      height: 80,
      hold: { bottom: 230, centerX: 0 },
      with: [component('Button')],
    }),
    node('loginInfoPanel', COVER, [
      sprite('_logPanelBg', 'login:glow', {
        width: 640,
        height: 300,
        hold: { bottom: 110, centerX: 0 },
        with: [component('Animation', clip('glow'))],
      }),
      panel(
        'startGame',
        'login:start',
        {
          ...START,
          hold: { bottom: 190, centerX: 0 },
          with: [press, component('Animation', clip('start'))],
        },
        [
          sprite('ray', 'login:shine', { y: 7, opacity: 0 }),
          label('label', '开始游戏', { look: 'title', fontSize: typeSize.huge, y: 8 }),
        ],
      ),
    ]),
    node('loginInfoPanel0', COVER, [agreement, account]),
    node('bottomArea', { width: 750, height: 500, hold: { left: 0, right: 0, bottom: 0 } }, [
      server,
      label('tip', '', { look: 'light', width: 690, height: 70, hold: { bottom: 236, centerX: 0 } }),
    ]),
    node('loadG', { width: BAR, height: 160, hold: { bottom: 90, centerX: 0 } }, [
      progressBar('ProgressBar', { width: BAR, height: 34, y: 20, progress: 0 }),
      sprite('log_jinduguang', 'load:bar/sign', { x: -BAR / 2, y: 20 }),
      label('progressText', '加载中...0%', { look: 'light', width: 640, height: 40, y: -36 }),
    ]),
    node('sdkGroup', { width: 300, height: 96, active: false, hold: { bottom: 210, centerX: 0 } }, [
      button('_sdkBtn', '登录', { width: 300, height: 96 }),
    ]),
    node('legal', { width: 750, height: 100, hold: { bottom: 14, centerX: 0 } }, [
      label('health0', '抵制不良游戏，拒绝盗版游戏。注意自我保护，谨防受骗上当。', {
        look: 'softLight',
        y: 30,
      }),
      label('health1', '适度游戏益脑，沉迷游戏伤身。合理安排时间，享受健康生活。', {
        look: 'softLight',
        y: 0,
      }),
      label('_verSion', '', { look: 'softLight', y: -30 }),
    ]),
    battleCover('battleCover', { ...COVER, opacity: 0, active: false }),
  ]),
});
