/*
 * Builds the home screen and the animation clips that move its parts. The clips find nodes by
 * path, starting from the node that carries the Animation component, so the names in the tracks
 * and in the tree must change together. Shared sizes and holds keep the two side columns alike,
 * while the larger parts are built as constants and put together at the end in drawing order. Most
 * clips start by themselves; the unlocking one is only attached and waits to be played.
 */
import { assetTable } from '../../asset-table.ts';
import { figureView } from '../../figures/kit/figure.ts';
import { palette } from '../../style.ts';
import {
  asset,
  autoplayClip,
  COVER,
  component,
  currencyBar,
  FILL,
  iconButton,
  itemCell,
  label,
  layout,
  list,
  node,
  nodeWith,
  type Place,
  panel,
  press,
  progressBar,
  ref,
  roleInfo,
  SAFE,
  scrollView,
  sprite,
  textStates,
  touchableDownTo,
  track,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { LEDGE } from './background.ts';

/** Size of the chapters' pictures. */
const LAND = { width: 620, height: 470 };
/**
 * Applied as a scale and not to the width and height, so that it shrinks the children too. A land
 * is drawn about 539 by 409, while positions inside it, such as those in `DWELLERS`, stay in the
 * unscaled 620 by 470.
 */
const LAND_SIZE = 0.87;

/** Heights of a floating island, at equal intervals. */
const FLOAT = [0, 4, 7, 8, 7, 4, 0, -4, -7, -8, -7, -4, 0];

/**
 * `home/unlock` moves x and opacity of the two lands while `home/float` moves only their y, so
 * both can run at once. The float spreads 13 heights over 12 intervals of 0.5 seconds, for example
 * height 8 at 1.5 seconds, and ends at its first height to loop without a jump. Both clouds drift
 * 16 units per second; the near one jumps back at 30 seconds, out at the side, and ends at 160,
 * where it began. The ray is transparent after 0.8 seconds, which leaves a pause of 2.6.
 */
export const clips = assetTable('ui', 'clip', {
  /** The completed chapter moves away, the next one appears, and its lock falls off. */
  'home/unlock': {
    length: 2.6,
    loop: false,
    tracks: [
      track('actPreContent', 'x', [0, 0], [0.5, 0], [1.2, -700]),
      track('actPreContent', 'opacity', [0, 255], [0.6, 255], [1.2, 0]),
      track('content', 'x', [0, 700], [0.6, 700], [1.3, 0]),
      track('content', 'opacity', [0, 0], [0.6, 0], [1.1, 255]),
      track('content/lock', 'angle', [0, 0], [1.5, 0], [1.6, 14], [1.7, -14], [1.8, 10], [1.9, 0], [2.6, 50]),
      track('content/lock', 'y', [0, 0], [1.9, 0], [2.05, 40], [2.6, -200]),
      track('content/lock', 'opacity', [0, 255], [2.1, 255], [2.6, 0]),
    ],
  },
  /** A streak of light that runs over the main button. */
  'home/shine': {
    length: 3.4,
    loop: true,
    tracks: [track('ray', 'x', [0, -130], [0.8, 130]), track('ray', 'opacity', [0, 0], [0.4, 255], [0.8, 0])],
  },
  'home/float': {
    length: 6,
    loop: true,
    tracks: ['build/content', 'build/actPreContent'].map((land) =>
      track(land, 'y', ...FLOAT.map((y, i) => [(i * 6) / (FLOAT.length - 1), y] as [number, number])),
    ),
  },
  'home/drift': {
    length: 80,
    loop: true,
    tracks: [
      track('far', 'x', [0, -640], [80, 640]),
      track('near', 'x', [0, 160], [30, 640], [30.01, -640], [80, 160]),
    ],
  },
});

/**
 * Size of one icon at the sides, caption included: the 78 high medal sits 6 above the middle, and
 * the text covers its lower edge.
 */
const ICON = { width: 92, height: 92 };
/** Size of the icon columns at the sides. They end above the chests on every screen. */
const COLUMN = { width: ICON.width, height: 476 };
/**
 * Holding both top and bottom ties the column's height to the screen instead of to the 476 above.
 * `as const` keeps the percentage a literal type, not a plain string.
 */
const COLUMN_HOLD = { top: 112, bottom: '55.9%' } as const;
/**
 * Five icons with four gaps make 5 * 92 + 4 * 4 = 476, the height in `COLUMN`. Changing the gap or
 * the icon size calls for a new height there.
 */
const GAP = 4;

/**
 * The name serves as node name and as picture name, so `setting` needs a picture
 * `ui:home/setting`. The chat button repeats this layout by hand because its node name and picture
 * name differ.
 */
const side = (name: string, text: string): ViewNode =>
  node(name, { ...ICON, with: [press] }, [
    sprite('medal', `ui:home/${name}`, { width: 78, height: 78, y: 6 }),
    label('text', text, { look: 'count', y: -32 }),
  ]);

/** A reward chest of the stage. Its text says how many hit points the wall must have left. */
const chest = (place: 1 | 2 | 3, x: number, text: string): ViewNode => {
  // Closed picture first, open one second. This order is the index that `ImageChange` selects by,
  // and the first entry is also the one shown at the start.
  const pictures = [`ui:home/chest/${place}`, `ui:home/chest/${place}-open`];
  // The component sits on the box and reaches its child by the name `picture`, which must match
  // the sprite below. `map` also passes an index to `asset`, which ignores it; a second parameter
  // there would receive that index.
  const states = { image: ref('picture', 'Sprite'), sprites: pictures.map(asset) };
  const words = textStates('desc', [palette.textSoftOnDark, palette.gold]);
  // The touch area reaches down over the caption: 90 / 2 + 80 = 125 high, with the anchor at 80 /
  // 125 = 0.64, so children are still placed from the middle of the chest.
  const box = { width: 96, ...touchableDownTo(80, 90), x, y: 2 };
  return node(`box_${place}`, { ...box, with: [press, component('ImageChange', states), words] }, [
    node('effect', { y: 4, active: false }, [
      sprite('rays', 'ui:home/rays', { width: 170, height: 170, with: [autoplayClip('common:clips/turn')] }),
    ]),
    sprite('picture', pictures[0]!, { width: 90, height: 84 }),
    sprite('achieve', 'common:icon/check', { width: 34, height: 34, x: 36, y: -26, active: false }),
    label('desc', text, { look: 'count', hasOutline: false, y: -62 }),
  ]);
};

/**
 * The chests are placed along this length at -225, -18 and 225, which is the start, 46% and the
 * end of the bar.
 */
const BAR = 450;

/**
 * `hpLeft` and `goal` lie on almost the same line, at 68 and 62, so showing text in both at once
 * would make them overlap. `hpLeft` starts empty. The chests come after the bar in order to cover
 * it.
 */
const passInfo = panel(
  'passInfo',
  'common:panel/night',
  { width: 590, height: 204, hold: { centerX: 0, centerY: -22 } },
  [
    label('hpLeft', '', { look: 'light', y: 68 }),
    label('goal', '城墙守得越好，宝箱越多', { look: 'softLight', width: 520, height: 40, y: 62 }),
    progressBar('chapter_progress', { width: BAR, height: 26, y: -26, color: 'green', progress: 0 }),
    chest(1, -BAR / 2, '通关'),
    chest(2, BAR * (0.46 - 0.5), '剩余50%'),
    chest(3, BAR / 2, '无伤'),
  ],
);

/**
 * The picture is null until a chapter is set. `place` is spread last, so a caller can override the
 * size and the scale.
 */
const land = (name: string, place: Place = {}, children?: ViewNode[]): ViewNode =>
  sprite(name, null, { ...LAND, scaleX: LAND_SIZE, scaleY: LAND_SIZE, ...place }, children);

/** Positions of a chapter's monsters on their path to the wall, the strongest first. */
const DWELLERS = [
  [6, 76, 112],
  [-66, 20, 80],
  [68, 24, 80],
] as const;

/**
 * `actPreContent` holds the chapter that leaves and starts inactive; `content` holds the current
 * one and lies in front. The unlock clip is attached without `autoplay`, so it has to be started
 * by name. The tracks expect `lock` directly inside `content`.
 */
const build = node(
  'build',
  {
    width: 560,
    height: 400,
    hold: { centerX: 0, centerY: 268 },
    with: [component('Animation', { clips: [{ asset: 'ui:home/unlock' }] }), component('Button')],
  },
  [
    land('actPreContent', { active: false }),
    land('content', {}, [
      ...DWELLERS.map(([x, y, size], i) => node(`dweller${i}`, { x, y, width: size, height: size })),
      sprite('lock', 'common:icon/lock', { width: 110, height: 110 }),
      node('burst', { active: false }, [figureView('resources:Effect/gain', 'gain')]),
    ]),
  ],
);

/**
 * The covering button comes first, behind the paper, and catches taps beside it. Three cells with
 * two gaps take 3 * 112 + 2 * 8 = 352 of the list's 400.
 */
const preview = node('awardPreview', { ...COVER, active: false }, [
  node('mask', { ...COVER, with: [component('Button')] }),
  panel('bg', 'common:panel/paper', { width: 440, height: 170, hold: { centerY: 130 } }, [
    list('list', { width: 400, height: 130, columns: 3, spacingX: 8 }, itemCell('ItemUnit')),
  ]),
]);

/** Distance from the robot's middle down to the end of its sign. */
const SIGN_END = 128;
/**
 * Size of the robot without its sign. Half of this height is the distance from its middle to its
 * feet.
 */
const ROBOT = { width: 150, height: 130 };

/**
 * `touchableDownTo` must follow `ROBOT`, as its height of 65 + 128 = 193 replaces the 130. The
 * node's lower edge is then the end of the sign, so the hold subtracts `SIGN_END` to put the
 * robot's feet, not the sign, on `LEDGE`. The sign is centred at -108 and 40 high, which gives the
 * 128.
 */
const idle = node(
  'btnAfk',
  {
    ...ROBOT,
    ...touchableDownTo(SIGN_END, ROBOT.height),
    hold: { centerX: -240, bottom: LEDGE + ROBOT.height / 2 - SIGN_END },
    with: [press],
  },
  [
    node('spine', { x: -14, y: 10, width: 150, height: 150 }),
    sprite('loot', 'ui:home/loot', { width: 128, height: 68, x: 48, y: -46 }),
    panel('plate', 'common:panel/tip', { width: 142, height: 40, y: -108 }, [
      label('text', '挂机奖励', { look: 'count' }),
    ]),
  ],
);

/**
 * The ray lies between the button's picture and its texts, so it never covers the words. It starts
 * at opacity 0, the same as the first key of its clip.
 */
const start = sprite(
  'btnStart',
  'ui:home/start',
  {
    width: 376,
    height: 122,
    hold: { centerX: 0, bottom: 184 },
    with: [press, autoplayClip('ui:home/shine')],
  },
  [
    sprite('ray', 'ui:home/shine', { y: 7, opacity: 0 }),
    label('label', '开始战斗', { look: 'title', fontSize: 46, y: 18 }),
    panel('price', 'common:panel/tip', { width: 96, height: 34, y: -25 }, [
      sprite('icon', 'common:icon/energy', { width: 34, height: 34, x: -22, y: 1 }),
      label('cost', '5', { look: 'button', fontSize: 26, x: 14 }),
    ]),
  ],
);

/**
 * The origin is the upper edge and the container resizes to its icons, so the column grows
 * downwards from a fixed top.
 */
const COLUMN_CONTENT = {
  ...COLUMN,
  anchorY: 1,
  kind: 'vertical',
  resize: 'container',
  spacingY: GAP,
} as const;

/**
 * `ICON` is spread after `COLUMN_CONTENT` and replaces the column's height, so the empty content
 * starts at one icon's size. Its empty name becomes `content` in `scrollView`. The `more` button
 * hangs below the column: with a height of 72 and a bottom of -66, only 6 of it overlap the icons.
 */
const activities = node('left', { ...COLUMN, hold: { left: 8, ...COLUMN_HOLD } }, [
  scrollView('left_area', { ...COLUMN, hold: FILL }, layout('', { ...COLUMN_CONTENT, ...ICON })),
  node('more', { width: ICON.width, height: 72, hold: { bottom: -66 }, active: false, with: [press] }, [
    panel('plate', 'common:panel/tip', { width: 50, height: 40 }),
    sprite('arrow', 'common:guide/next'),
    sprite('red', 'common:icon/dot', { x: 22, y: 18, active: false }),
  ]),
]);

/**
 * The order of the children is the drawing order. The glow shares the centre 268 with `build` and
 * so lies behind the land. `preview` must stay last in the game area, and `inputBlock` last of
 * all, to cover the rest once activated. The next arrow is mirrored on a child sprite, which
 * leaves the scale of the pressable node itself alone.
 */
export const home = views('ui', {
  'home/UIHomeNewNew': node('', SAFE, [
    node(
      'clouds',
      { width: 750, height: 300, hold: { centerX: 0, top: 120 }, with: [autoplayClip('ui:home/drift')] },
      [
        sprite('far', 'ui:home/cloud', { scaleX: 0.7, scaleY: 0.7, y: 60, opacity: 90 }),
        sprite('near', 'ui:home/cloud', { y: -110, opacity: 130 }),
      ],
    ),
    nodeWith('stars', 'Skeleton', {
      figure: asset('ui:home/nightSky'),
      autoplay: 'idle',
      hold: { top: 120, centerX: 0 },
      opacity: 170,
    }),
    sprite('glow', 'ui:home/glow', {
      width: 760,
      height: 620,
      hold: { centerX: 0, centerY: 268 },
      opacity: 120,
    }),
    activities,
    node('right_area', { ...COLUMN, hold: { right: 8, ...COLUMN_HOLD } }, [
      layout('content', { ...COLUMN_CONTENT, hold: { top: 0 } }, [
        side('setting', '设置'),
        side('email', '邮件'),
        side('mission', '任务'),
        side('friend', '好友'),
      ]),
    ]),
    roleInfo(),
    currencyBar('top_area'),
    // In front of everything else, as it shows the content of the chests.
    node('main_game_area', { ...COVER, with: [autoplayClip('ui:home/float')] }, [
      build,
      panel('titleBg', 'common:title-blue', { width: 330, hold: { centerX: 0, centerY: 488 } }),
      label('chapter_title', '', {
        look: 'title',
        width: 220,
        height: 52,
        hold: { centerX: 0, centerY: 494 },
      }),
      iconButton('btnTip', 'common:btn/help', { hold: { centerX: 200, centerY: 490 } }),
      passInfo,
      iconButton('btnPreChapter', 'ui:home/arrow', { hold: { centerX: -328, centerY: -22 } }),
      node('btnNextChapter', { width: 76, height: 76, hold: { centerX: 328, centerY: -22 }, with: [press] }, [
        sprite('arrow', 'ui:home/arrow', { scaleX: -1 }),
      ]),
      idle,
      node('hero', { width: 200, height: 200, hold: { centerX: 0, bottom: LEDGE } }, [
        node('spine', { width: 200, height: 200 }),
      ]),
      start,
      node('chat_btn', { ...ICON, hold: { left: 14, bottom: 158 }, with: [press] }, [
        sprite('medal', 'ui:home/chat', { width: 78, height: 78, y: 6 }),
        label('text', '聊天', { look: 'count', y: -32 }),
      ]),
      node(
        'btnLimitAct',
        { width: 140, height: 110, hold: { right: 14, bottom: 158 }, active: false, with: [press] },
        [
          sprite('medal', 'ui:home/limited', { y: 10 }),
          label('time', '', { look: 'count', width: 140, height: 28, y: -40 }),
        ],
      ),
      preview,
    ]),
    node('inputBlock', { ...COVER, active: false, with: [component('TouchBlocker')] }),
  ]),

  'activity/ActNormalIcon': node('', { ...ICON, with: [press] }, [
    sprite('btn', null, { width: 76, height: 76, y: 6 }, [
      label('Text', '', { look: 'count', width: 100, height: 28, y: -38 }),
    ]),
    sprite('red', 'common:icon/dot', { x: 31, y: 31, active: false }),
  ]),
});
