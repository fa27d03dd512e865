/*
 * Builds the camp's views as trees of nodes and registers them in `maps` under the paths by which
 * they are known. Small helpers such as `building`, `person` and `line` turn a few numbers into a
 * subtree, and the views put these subtrees together with parts of the kit. The trees are built
 * once, while the module loads, so a constant has to stand above the view that uses it. Texts
 * given as '' and nodes with `active: false` are starting states, to be filled or shown when the
 * view is in use.
 */
import {
  autoplayClip,
  bottomBar,
  button,
  component,
  label,
  list,
  morning,
  morningScreen,
  node,
  type Place,
  panel,
  paper,
  popup,
  press,
  purse,
  ribbon,
  roundFace,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Size of the ground's picture. `onGround` moves the origin from its corner to its middle and
 * turns y upwards: (375, 196) becomes (0, 349), and (142, 330) becomes (-233, 215).
 */
const GROUND = { width: 750, height: 1090 };
/** Converts a point of the ground's picture, counted from its upper left corner, to a position. */
const onGround = (x: number, y: number): Place => ({ x: x - GROUND.width / 2, y: GROUND.height / 2 - y });

/** Height of the signs with names. */
const SIGN = 52;
/**
 * The text is 20 narrower than the plate, so the default width of 132 leaves 112 for the name. A
 * longer name needs a wider plate.
 */
const sign = (text: string, y: number, width = 132): ViewNode =>
  panel('plate', 'card-game:panel/bubble', { width, height: SIGN, y }, [
    label('text', text, { look: 'heading', fontSize: 27, width: width - 20, height: 38, y: 2 }),
  ]);

/**
 * `at` is the middle of the picture, not of the touch area. `size` goes only into the touch area
 * and isn't passed to the sprite, so it has to be kept in step with the picture by hand.
 */
interface BuildingOptions {
  picture: string;
  text: string;
  at: Place;
  size: readonly [width: number, height: number];
  /** Y of the sign from the middle. */
  plate: number;
}

/** A building that opens a screen, with a sign below and a tag for current events. */
const building = (
  name: string,
  { picture, text, at, size, plate }: BuildingOptions,
  more: ViewNode[] = [],
): ViewNode => {
  // Only the upper half of the picture's height counts here, because the lower edge of the touch
  // area comes from the sign.
  const [width, above] = [size[0], size[1] / 2];
  // The touch area includes the sign
  const height = above + SIGN / 2 - plate;
  // The anchor keeps the picture's middle on `at` although the area reaches further down than up.
  // For the lobby, `above` is 125 and `height` is 125 + 26 + 128 = 279, so `anchorY` is about
  // 0.55: 125 lie above the origin and 154 below it, which is just where the sign ends.
  return node(name, { width, height, anchorY: 1 - above / height, ...at, with: [press] }, [
    sprite('picture', `card-game:camp/${picture}`),
    ...more,
    sign(text, plate),
    tag('active', '', { width: 128, height: 42, y: plate + 46, color: 'news', active: false }),
  ]);
};

/** A sleeper who mumbles when tapped. */
const sleeper = (number: number, at: Place): ViewNode =>
  node(`sleeper${number}`, { width: 190, height: 104, ...at, with: [press] }, [
    sprite('bag', `card-game:camp/bag${number}`),
    sprite('zzz', 'card-game:icon/zzz', { width: 44, height: 44, x: -40, y: 58, opacity: 0 }),
  ]);

/**
 * Children go from back to front: the turf comes first, since it would cover the rest, and the
 * speech bubble last. The campfire consists of separate nodes around x 375: `btnFire` takes the
 * taps, the flames have `anchorY: 0` so that they grow upwards from their foot, and `fire` holds
 * the sign with its tag. `flame2` and both puffs of smoke start at opacity 0, so they stay unseen
 * until something raises it. The boss gets an extra node `root`, which stands between the picture
 * and the sign.
 */
const ground = node(
  'ground',
  { ...GROUND, hold: { centerX: 0, centerY: -14 }, with: [autoplayClip('card-game:camp/night')] },
  [
    sprite('turf', 'card-game:camp/ground'),
    building('btnLobby', {
      picture: 'lobby',
      text: '大帐篷',
      at: onGround(375, 196),
      size: [268, 250],
      plate: -128,
    }),
    building('btnAnswer', {
      picture: 'board',
      text: '早读',
      at: onGround(142, 330),
      size: [210, 200],
      plate: -96,
    }),
    building('btnShop', {
      picture: 'stall',
      text: '小卖部',
      at: onGround(608, 330),
      size: [210, 200],
      plate: -96,
    }),
    sprite('small1', 'card-game:camp/small1', onGround(238, 470)),
    sprite('small2', 'card-game:camp/small2', onGround(520, 470)),
    sleeper(1, onGround(146, 560)),
    sleeper(2, onGround(604, 560)),
    sleeper(3, onGround(292, 680)),
    sleeper(4, onGround(494, 672)),
    node('btnFire', { width: 180, height: 174, ...onGround(375, 560), with: [press] }, [
      sprite('hearth', 'card-game:camp/hearth'),
    ]),
    sprite('smoke1', 'card-game:camp/smoke', { ...onGround(375, 440), opacity: 0 }),
    sprite('smoke2', 'card-game:camp/smoke', { ...onGround(375, 440), opacity: 0 }),
    sprite('flame1', 'card-game:camp/flame1', { ...onGround(375, 572), anchorY: 0 }),
    sprite('flame2', 'card-game:camp/flame2', { ...onGround(375, 572), anchorY: 0, opacity: 0 }),
    node('fire', onGround(375, 620), [
      sign('篝火', 0, 108),
      tag('active', '有红包', { width: 118, height: 42, y: 44, color: 'news', active: false }),
    ]),
    building(
      'btnBoss',
      { picture: 'stump', text: '老大', at: onGround(146, 800), size: [220, 200], plate: -74 },
      [node('root', { width: 170, height: 126, anchorY: 0, y: 22 })],
    ),
    building('btnAbysm', {
      picture: 'hole',
      text: '深渊',
      at: onGround(606, 790),
      size: [220, 190],
      plate: -98,
    }),
    building('btnZombie', {
      picture: 'sign',
      text: '晨跑',
      at: onGround(376, 812),
      size: [168, 160],
      plate: -92,
    }),
    node('talk', { width: 250, height: 74, active: false }, [
      panel('bubble', 'card-game:panel/bubble', { width: 250, height: 74 }),
      label('words', '', { fontSize: 25, width: 226, height: 62, y: 2 }),
    ]),
  ],
);

/**
 * The ground hangs from the middle of the screen, while the ribbon and the bar's line are held to
 * edges. On a taller screen they therefore move apart instead of stretching the picture. The
 * ribbon's label is named `title` through `textName`.
 */
const map = morningScreen(
  [
    ground,
    purse(),
    ribbon('ribbon', '', { width: 430, textName: 'title', hold: { top: 92, centerX: 0 } }),
    bottomBar([
      label('line', '', {
        look: 'count',
        fontSize: 28,
        width: 520,
        height: 48,
        hold: { centerX: 40, top: 56 },
      }),
    ]),
  ],
  { sun: [-250, 150] },
);

/**
 * Size of one row, also spread into the lists, which replace the height with that of their window.
 * Five rows fit whole into 680, as six would need 6 * 108 + 5 * 8 = 688.
 */
const ROW = { width: 590, height: 108 };

/** A row with a person's portrait, name and state. */
const person = (name: string, more: ViewNode[]): ViewNode =>
  panel(name, 'card-game:panel/card', ROW, [
    roundFace('head', { size: 84, x: -240 }),
    label('name', '', { look: 'heading', horizontalAlign: 'left', width: 250, height: 40, x: -60, y: 20 }),
    label('state', '', {
      fontSize: 25,
      horizontalAlign: 'left',
      width: 250,
      height: 34,
      x: -60,
      y: -20,
      color: morning.textSoft,
    }),
    ...more,
  ]);

/**
 * The common part of a row ends at x 65, where the name's label does. The tag spans 79 to 185 and
 * the icon 209 to 263, inside the row's edge at 295.
 */
const member = person('member', [
  tag('rank', '', { width: 106, height: 42, x: 132 }),
  sprite('zzz', 'card-game:icon/zzz', { width: 54, height: 54, x: 236 }),
]);

/**
 * `log` starts at the same left edge as `state`, x -185, and on the same line, and it runs on
 * beneath both buttons. A row is thus readable either with the state and buttons or with the log
 * alone.
 */
const guest = person('guest', [
  label('log', '', {
    fontSize: 25,
    horizontalAlign: 'left',
    width: 450,
    height: 34,
    x: 40,
    y: -20,
    color: morning.textSoft,
  }),
  button('btnReject', '改天', { tone: 'teal', width: 112, height: 80, x: 108 }),
  button('btnAgree', '进来', { tone: 'gold', width: 112, height: 80, x: 226 }),
]);

/**
 * The first picture of `ImageChange` is the one that the panel starts with, so a tab looks
 * unselected until it is switched to the second.
 */
const tab = (name: string, text: string, x: number): ViewNode =>
  panel(
    name,
    'card-game:btn/teal',
    {
      width: 200,
      height: 84,
      x,
      y: 372,
      with: [
        press,
        component('ImageChange', {
          sprites: [{ asset: 'card-game:btn/teal' }, { asset: 'card-game:btn/gold' }],
        }),
      ],
    },
    [label('label', text, { look: 'button', width: 170, height: 46, y: 4 })],
  );

/**
 * Tabs are 200 wide and 208 apart, which leaves gaps of 8. `page` is an empty holder with the same
 * 620 by 740 as the three page views below. Change these sizes together.
 */
const lobby = popup({ width: 680, height: 960, title: '大帐篷', gap: 0 }, [
  sprite('btnDes', 'card-game:btn/help', { width: 64, height: 64, x: -296, y: 444, with: [press] }),
  tab('tab1', '都有谁', -208),
  tab('tab2', '门口', 0),
  tab('tab3', '门上的字', 208),
  node('page', { width: 620, height: 740, x: 0, y: -56 }),
]);

/**
 * The count sits above the list: its lower edge is at y 325 and the list's window begins at 318.
 * `member` serves as the list's template row.
 */
const people = node('', { width: 620, height: 740 }, [
  label('count', '', { fontSize: 26, width: 580, height: 38, y: 344, color: morning.textTeal }),
  list('members', { ...ROW, height: 680, spacingY: 8, y: -22 }, member),
]);

/** Page with applications, and the camp's log below them. */
const applicants = node('', { width: 620, height: 740 }, [
  label('count', '', { fontSize: 26, width: 580, height: 38, y: 344, color: morning.textTeal }),
  list('news', { ...ROW, height: 680, spacingY: 8, y: -22 }, guest),
]);

/**
 * An action's name and explanation on the left, its button on the right. Six of these fill the
 * window of `memberActions` exactly: 6 * 100 + 5 * 8 = 640.
 */
const deed = panel('deed', 'card-game:panel/card', { width: 520, height: 100 }, [
  label('name', '', { look: 'heading', horizontalAlign: 'left', width: 330, height: 40, x: -72, y: 18 }),
  label('text', '', {
    fontSize: 24,
    horizontalAlign: 'left',
    width: 330,
    height: 34,
    x: -72,
    y: -20,
    color: morning.textSoft,
  }),
  button('btnDo', '', { tone: 'teal', width: 132, height: 80, x: 178 }),
]);

/** Actions for a member, such as a new rank. */
const memberActions = popup({ width: 600, height: 800, title: '', gap: 10 }, [
  list('deeds', { width: 520, height: 640, spacingY: 8, y: -24 }, deed),
]);

/**
 * An editable text of the camp. The inner nodes have the same names in each paper, so only the
 * paper's own `name` tells them apart.
 */
const line = (name: string, title: string, y: number): ViewNode =>
  paper(name, { width: 600, height: 196, y }, [
    label('head', title, {
      look: 'heading',
      horizontalAlign: 'left',
      width: 300,
      height: 42,
      x: -118,
      y: 62,
    }),
    label('text', '', { fontSize: 26, width: 540, height: 84, y: -16 }),
    button('btnEdit', '改', { tone: 'teal', width: 108, height: 76, x: 222, y: 56 }),
  ]);

/**
 * The papers are 196 high and 208 apart, leaving gaps of 12. The last one ends at y -252 and the
 * buttons begin at -268, so a fourth paper wouldn't fit.
 */
const settings = node('', { width: 620, height: 740 }, [
  line('name', '营地的名字', 262),
  line('notice', '营主有话', 54),
  line('declaration', '招人的话', -154),
  button('btnOpen', '', { tone: 'blue', width: 290, height: 92, x: -154, y: -314 }),
  button('btnQuit', '卷铺盖走人', { tone: 'coral', width: 270, height: 92, x: 154, y: -314 }),
]);

/**
 * The numbers 1 to 3 at the end of the page paths follow the order of the lobby's tabs: people,
 * applicants, settings.
 */
export const maps = views('card-game', {
  'camp/UICampsiteMap': map,
  'camp/UICampsiteLobby': lobby,
  'camp/UICampHell_1': people,
  'camp/UICampHell_2': applicants,
  'camp/UICampHell_3': settings,
  'camp/UICampMember': memberActions,
});
