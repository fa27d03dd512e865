/*
 * Builds the static view for `refuge/UISanctuary`, the menu of the refuge. A picture with a
 * caption is at the top, a column of rooms on the left, and on the right two scrolling lists of
 * places under a tab bar. Card sizes are kept in constants, and the columns' positions and the
 * length of the lists are calculated from them. Locks and dots are built into every entry.
 */
import {
  bottomBar,
  button,
  label,
  layout,
  lockSign,
  morning,
  morningScreen,
  node,
  panel,
  pictureStates,
  press,
  purse,
  rarities,
  ribbon,
  SIDE_MARGIN,
  scrollView,
  sprite,
  tabBar,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Width between the side margins of the 750 wide layout.
 */
const WIDTH = 750 - 2 * SIDE_MARGIN;

/**
 * The frame is listed after the scene and the caption so that it covers their edges, and the
 * ribbon after the frame because it sits across its upper edge: y 152 of a half height of 158.
 */
const head = node('head', { width: WIDTH, height: 316, hold: { top: 112, centerX: 0 } }, [
  sprite('scene', 'card-game:scene/shelter', { width: 674, height: 248, y: 29 }),
  panel('caption', 'card-game:panel/caption', { width: 672, height: 60, y: -116 }, [
    label('line', '屋顶有了，就是有点漏', { look: 'count', fontSize: 28, width: 640, height: 44, y: 1 }),
  ]),
  panel('frame', 'card-game:panel/mount', { width: WIDTH, height: 316 }),
  ribbon('ribbon', '庇护所', { y: 152, textName: 'title' }),
]);

/**
 * Starts inactive. Every dot has the same name, so it has to be looked up through its room, entry
 * or tab.
 */
const dot = (x: number, y: number): ViewNode => sprite('dot', 'card-game:icon/dot', { x, y, active: false });

/**
 * Size of a room's card. Four of them with three gaps of 13 are 711 high, which just fits the 712
 * of `btnLeft`.
 */
const ROOM = { width: 176, height: 168 };

/** A room of the refuge. */
const room = (name: string, picture: string, rarity: number): ViewNode =>
  panel(name, 'card-game:panel/card', { ...ROOM, with: [press] }, [
    sprite(
      'Icon',
      `card-game:tile/${rarity}`,
      {
        width: 108,
        height: 108,
        y: 20,
        with: [pictureStates(`card-game:tile/${rarity}`, 'card-game:tile/0')],
      },
      [sprite('picture', `card-game:item/${picture}`, { width: 80, height: 80, y: 2 })],
    ),
    label('Text', '', { look: 'heading', fontSize: 26, width: 160, height: 38, y: -56 }),
    lockSign('lock', { x: 40, y: 62 }),
    dot(66, 62),
  ]);

/**
 * Size of an entry's card. An entry's lock keeps its right edge at 238 whatever its width: 92 wide
 * gives x 192, and 146 wide gives 165.
 */
const ENTRY = { width: 508, height: 138 };

/** A place outside that the refuge leads to. */
const way = (
  name: string,
  picture: string,
  text: string,
  line: string,
  tile: number,
  lockWidth = 92,
): ViewNode =>
  panel(name, 'card-game:panel/card', { ...ENTRY, with: [press] }, [
    sprite('tile', `card-game:tile/${tile % rarities.length}`, { width: 104, height: 104, x: -186 }, [
      sprite('picture', `card-game:item/${picture}`, { width: 78, height: 78, y: 2 }),
    ]),
    label('name', text, {
      look: 'heading',
      fontSize: 30,
      horizontalAlign: 'left',
      width: 320,
      height: 42,
      x: 38,
      y: 22,
    }),
    label('line', line, {
      fontSize: 25,
      horizontalAlign: 'left',
      width: 336,
      height: 36,
      x: 46,
      y: -24,
      color: morning.textSoft,
    }),
    lockSign('lock', { width: lockWidth, x: 238 - lockWidth / 2, y: 26 }),
    dot(240, 54),
  ]);

// Both columns are positioned from the centre, so that they stay together on wide screens.
const ROOMS_X = SIDE_MARGIN - 4 + (ROOM.width - 750) / 2;
/**
 * Mirror image of `ROOMS_X`: each column's outer edge is `SIDE_MARGIN - 4` inside the 750 wide
 * layout. With the present widths, 74 minus twice `SIDE_MARGIN` is left between the columns, so a
 * wider card on either side can make them overlap.
 */
const WAYS_X = -(SIDE_MARGIN - 4 + (ENTRY.width - 750) / 2);

/**
 * Size of both lists before their holds apply. The width has to stay that of an entry.
 */
const LIST = { width: ENTRY.width, height: 650 };
/**
 * Space between entries. It is counted once for each entry, so the content ends with one gap below
 * the last.
 */
const GAP = 10;

/**
 * A list held between the tab bar and the bottom bar; the scroll view inside is held at all four
 * sides and follows it. The content's height comes from the number of entries: 8 give 1184, more
 * than the 650 of the list, and 4 give 592.
 */
const ways = (name: string, scroller: string, entries: ViewNode[]): ViewNode =>
  node(name, { ...LIST, hold: { centerX: WAYS_X, top: 530, bottom: 152 } }, [
    scrollView(
      scroller,
      { ...LIST, hold: { left: 0, right: 0, top: 0, bottom: 0 } },
      layout(
        'content',
        {
          width: ENTRY.width,
          height: entries.length * (ENTRY.height + GAP),
          kind: 'vertical',
          spacingY: GAP,
        },
        entries,
      ),
    ),
  ]);

/**
 * `snsPanel` and `chaPanel` share one place and both are active here, so one has to be hidden to
 * make the other readable. The tab bar calls its function to put a dot into the tabs. Each way is
 * found by its button name, while its texts are fixed here; the rooms' texts and that of `btnNext`
 * start empty.
 */
const sanctuary = morningScreen([
  purse('ui_asset', { hold: { top: 10, centerX: 0 }, alignX: 'center' }),
  head,
  layout(
    'btnLeft',
    {
      width: ROOM.width,
      height: 712,
      kind: 'vertical',
      spacingY: 13,
      hold: { centerX: ROOMS_X, top: 440 },
    },
    [
      room('btn_reLive', 'steaming-bowl', 1),
      room('btn_gzc', 'bell', 2),
      room('btn_gf', 'hammer', 1),
      room('btn_sns', 'toolbox', 3),
    ],
  ),
  tabBar('btnRoot', ['每天的事', '跟人比比'], { tabWidth: 246, hold: { centerX: WAYS_X, top: 442 } }, () => [
    dot(106, 22),
  ]),
  ways('snsPanel', 'loopsns', [
    way('btnTower', 'ladder', '云梯塔', '一层一层往上打', 2),
    way('btnTraining', 'soap', '训练室', '练的是起床，练完有钱拿', 1),
    way('btnHotSpring', 'bathtub', '温泉', '泡一泡，好感慢慢往上冒', 3),
    way('btnShelter', 'umbrella', '屋顶保卫战', '漏雨的地方，挨个去堵', 2),
    way('btnPartsFactory', 'gear', '零件厂', '流水线醒了，工人还没有', 1),
    way('btnPatrol', 'flashlight', '巡逻', '派个醒着的去转一圈', 2),
    way('btnExpedition', 'locomotive', '远足', '火车准点，乘客不一定', 3),
    way('btnMemories', 'notebook', '回忆', '金卡们年轻时也赖床', 3),
  ]),
  ways('chaPanel', 'loopcha', [
    way('btnEnterRaceBattle', 'crossed-swords', '三队擂台', '三局两胜，中间可以打盹', 3),
    // Its lock names the other game's level
    way('btnEnter', 'trophy', '城墙竞技场', '在夜里那一边，记得带外套', 3, 146),
    way('btnInvade', 'megaphone', '蚊子来袭', '它们比闹钟还准时', 1),
    way('btnElite', 'alarm-clock', '加班副本', '他们连闹钟都不用', 2),
  ]),
  bottomBar(
    [button('btnNext', '', { tone: 'gold', width: 400, height: 108, hold: { centerX: 0, top: 24 } })],
    {
      back: 'BtnBack',
    },
  ),
]);

/**
 * The key is the name under which the finished screen is registered.
 */
export const sanctuaryViews = views('card-game', { 'refuge/UISanctuary': sanctuary });
