/*
 * Lays out the abyss views as trees of nodes: the main screen with its four monsters, the popups
 * for details, chests, ranking and the layers below, and a small note. The trees hold only sizes,
 * places, fixed words and starting pictures. Parts that depend on the state of play start inactive
 * or carry a set of pictures to switch between. Small helpers build the pieces that repeat, and
 * shared size constants keep a list and its rows the same width. At the end the trees are
 * registered under their view names.
 */
import {
  bottomBar,
  button,
  component,
  goodsCell,
  goodsRow,
  guest,
  label,
  layout,
  list,
  morning,
  node,
  type Place,
  panel,
  pictureStates,
  popup,
  press,
  priceButton,
  progressBar,
  ribbon,
  roundFace,
  SAFE,
  screen,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** A monster of the layer with its remaining life. The chest that it leaves is shown once it is defeated. */
function monster(name: string, size: number, place: Place): ViewNode {
  // Keeps room for the name and life bar under small monsters: size 140 still gives a width of 186
  // and a bar of 176, while size 230 gives 230 and 220.
  const width = Math.max(186, size);
  // The node is 60 higher than the figure, which leaves a strip below the feet for name and bar.
  // Offsets follow half the size: at size 140 the feet are at -40, the name at -58 and the bar at
  // -88. The place is spread after the size and so could override it, but it can't replace the
  // press component.
  return node(name, { width, height: size + 60, ...place, with: [press] }, [
    node('figure', { width: size, height: size, anchorY: 0, y: 30 - size / 2 }),
    node('chest', { width: 110, height: 104, y: 80 - size / 2, active: false }, [
      sprite('light', 'card-game:sky/sun', { width: 190, height: 190 }),
      sprite('picture', 'card-game:map/box2', { width: 100, height: 92 }),
    ]),
    label('name', '', { look: 'count', fontSize: 24, width, height: 34, y: 12 - size / 2 }),
    progressBar('life', { width: width - 10, height: 32, tone: 'red', text: '', y: -18 - size / 2 }),
    tag('struck', '打过了', { width: 106, height: 40, x: width / 2 - 40, y: size / 2, active: false }),
  ]);
}

/**
 * Takes no place, because the row that holds the signs spaces them. The picture is given without
 * its card-game: prefix, which is added here. The dot starts hidden.
 */
const sign = (name: string, text: string, picture: string): ViewNode =>
  node(name, { width: 108, height: 112, with: [press] }, [
    sprite('ring', 'card-game:medal', { y: 10 }),
    sprite('picture', `card-game:${picture}`, { width: 56, height: 56, y: 11 }),
    label('text', text, { look: 'count', fontSize: 25, width: 108, height: 36, y: -37 }),
    sprite('dot', 'card-game:icon/dot', { x: 34, y: 44, active: false }),
  ]);

/**
 * The background stays outside the content node, so it isn't bound to the placing that SAFE gives
 * the rest. Its three pictures are in layer order. The fixed strips are stacked tightly: the
 * reward panel begins 154 from the bottom and is 104 high, so it ends at 258, and the signs begin
 * at 268. Six signs of 108 with gaps of 8 take 688 of the 720 wide row, so a seventh wouldn't fit.
 * Side monsters at 240, each 186 wide, reach 333 of the 375 on either side.
 */
const main = screen(
  [
    sprite('img_Bg', 'card-game:abyss/layer1', {
      hold: { centerX: 0, centerY: 0 },
      with: [pictureStates(...[1, 2, 3].map((layer) => `card-game:abyss/layer${layer}`))],
    }),
    node('content', SAFE, [
      node('Boss_Root', { width: 750, height: 760, hold: { centerX: 0, centerY: 40 } }, [
        monster('boss3', 230, { y: 154 }),
        monster('boss0', 140, { x: -240, y: -134 }),
        monster('boss1', 140, { y: -186 }),
        monster('boss2', 140, { x: 240, y: -134 }),
        node('talk', { width: 250, height: 76, active: false }, [
          panel('bubble', 'card-game:panel/bubble', { width: 250, height: 76 }),
          label('mutter', '', { fontSize: 25, width: 228, height: 64, y: 2 }),
        ]),
      ]),
      ribbon('ribbon', '', { width: 420, textName: 'stateText', hold: { top: 14, centerX: 0 } }),
      label('txt_CountDown', '', {
        look: 'count',
        fontSize: 26,
        width: 560,
        height: 38,
        hold: { top: 106, centerX: 0 },
      }),
      panel(
        'NoticeInfo',
        'card-game:panel/bubble',
        { width: 690, height: 68, hold: { top: 148, centerX: 0 } },
        [
          tag('mark', '告示', { width: 82, height: 44, x: -288 }),
          label('notice', '', { fontSize: 26, horizontalAlign: 'left', width: 480, height: 44, x: 10 }),
          button('btnModify', '改', { tone: 'teal', width: 84, height: 68, x: 296 }),
        ],
      ),
      layout('signs', { width: 720, height: 112, spacingX: 8, hold: { bottom: 268, centerX: 0 } }, [
        sign('btn_Box', '箱子', 'map/box2'),
        sign('btn_Integral', '积分', 'item/star'),
        sign('btn_Rank', '排行', 'item/trophy'),
        sign('btn_Preview', '往下看', 'item/ladder'),
        sign('btn_Shop', '小卖部', 'item/basket'),
        sign('btn_Team', '换人', 'icon/power'),
      ]),
      panel(
        'DemageReward',
        'card-game:panel/next',
        { width: 710, height: 104, hold: { bottom: 154, centerX: 0 } },
        [
          label('tips', '', {
            look: 'heading',
            fontSize: 28,
            horizontalAlign: 'left',
            width: 260,
            height: 42,
            x: -202,
          }),
          goodsRow('loop', { size: 76, width: 220, x: 62 }),
          priceButton('btnGet', '', { width: 150, height: 86, x: 264 }),
        ],
      ),
      bottomBar([
        label('txt_LastNumber', '', {
          look: 'count',
          fontSize: 30,
          width: 460,
          height: 46,
          hold: { centerX: 0, top: 32 },
        }),
        label('nextStage', '', {
          look: 'count',
          fontSize: 25,
          width: 460,
          height: 38,
          hold: { centerX: 0, top: 82 },
        }),
        sprite('btnDes', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
      ]),
    ]),
  ],
  { with: [component('TouchBlocker')] },
);

const DEBUFF = { width: 560, height: 46 };

/**
 * The parts carry their own x and y, so changing one height means moving its neighbours by hand.
 * The figure is anchored at its feet and stands at 208, a little above the middle of the platform
 * at 188. The states panel leaves room for three lines of 48 in its 150. The two reward rows
 * mirror each other at 146 to either side, each with its caption above.
 */
const detail = popup({ width: 680, height: 996, title: '', gap: 0 }, [
  sprite('platform', 'card-game:race/platform2', { width: 340, height: 116, x: 0, y: 188 }),
  node('figure', { width: 300, height: 250, anchorY: 0, x: 0, y: 208 }),
  label('StageDes', '', { fontSize: 26, width: 580, height: 38, x: 0, y: -16, color: morning.textSoft }),
  progressBar('life', { width: 460, height: 40, tone: 'red', text: '', x: 0, y: 110 }),
  layout('facts', { width: 600, height: 48, spacingX: 26, x: 0, y: 60 }, [
    label('txt_times', '', { look: 'heading', fontSize: 28, height: 42 }),
    label('txt_Power', '', { look: 'heading', fontSize: 28, height: 42 }),
  ]),
  label('txt_AttackTip', '', { fontSize: 26, width: 580, height: 38, x: 0, y: 20, color: morning.textSoft }),
  panel('states', 'card-game:panel/card', { width: 600, height: 170, x: 0, y: -126 }, [
    layout('debuffs', { width: 570, height: 150, kind: 'vertical', spacingY: 0 }, [
      label('debuff', '', { fontSize: 26, ...DEBUFF, height: 48, color: morning.textTeal }),
    ]),
  ]),
  panel('rewards', 'card-game:panel/next', { width: 600, height: 130, x: 0, y: -284 }, [
    label('caption', '打了就有', { fontSize: 24, width: 270, height: 34, x: -146, y: 40 }),
    goodsRow('goods', { size: 76, width: 270, x: -146, y: -16 }),
    label('first', '头一次打赢再给', { fontSize: 24, width: 270, height: 34, x: 146, y: 40 }),
    goodsRow('firstGoods', { size: 76, width: 270, x: 146, y: -16 }),
  ]),
  button('btn_Attack_Test', '先比划一下', { width: 260, height: 104, x: -148, y: -412 }),
  button('btn_Attack', '动手', { tone: 'gold', width: 280, height: 108, x: 144, y: -412 }),
]);

/**
 * Five of these with four gaps of 6 take 654, which just fits the list's width of 660.
 */
const BOX = { width: 126, height: 142 };
/**
 * Closed comes first, then open, and the chest starts with the first. As a constant tuple it can
 * be indexed without a check for undefined and spread into pictureStates.
 */
const BOXES = ['card-game:map/box2', 'card-game:map/box2-open'] as const;
/**
 * Five faces with gaps of 6 would need 664, slightly more than the strip's 660, so the strip
 * scrolls sideways. The height of 140 must stay within the strip's 144.
 */
const FACE = { width: 128, height: 140 };

/**
 * The upper strip picks a boss and the grid below shows chests; each list is given one item as its
 * pattern. The message for having no chests lies over the middle of the grid and starts inactive.
 * It has a guest of its own, inside its node, so that this one appears and disappears with the
 * message.
 */
const boxes = popup({ width: 716, height: 1060, title: '他们留下的箱子', gap: 0 }, [
  list(
    'bosses',
    { width: 660, height: 144, spacingX: 6, horizontal: true, vertical: false, x: 0, y: 402 },
    panel(
      'boss',
      'card-game:panel/card',
      { ...FACE, with: [press, pictureStates('card-game:panel/card', 'card-game:panel/next')] },
      [
        sprite('face', null, { width: 78, height: 78, y: 18 }),
        label('layer', '', { look: 'count', fontSize: 24, width: 116, height: 34, y: -44 }),
        sprite('img_Red', 'card-game:icon/dot', { x: 48, y: 54, active: false }),
      ],
    ),
  ),
  label('txt_Tips', '', { fontSize: 27, width: 620, height: 40, x: 0, y: 300, color: morning.textTeal }),
  list(
    'boxes',
    { width: 660, height: 780, columns: 5, spacingX: 6, spacingY: 6, x: 0, y: -116 },
    node('Item_Box', { ...BOX, with: [press] }, [
      sprite('chest', BOXES[0], { width: 100, height: 92, y: 14, with: [pictureStates(...BOXES)] }),
      goodsCell('award', { size: 64, x: 26, y: 34 }),
      label('txt_Name', '', { fontSize: 22, width: 124, height: 32, y: -52 }),
    ]),
  ),
  guest({ hold: { centerX: 0, bottom: 24 } }),
  node('img_NoBox', { width: 600, height: 400, x: 0, y: 0, active: false }, [
    guest({ y: -9 }),
    label('nobody', '还没有谁认输，也就没有箱子', {
      look: 'heading',
      fontSize: 30,
      width: 580,
      height: 46,
      y: -40,
    }),
    button('btnStrike', '去劝一个', { tone: 'gold', width: 280, height: 100, y: -140 }),
  ]),
]);

/**
 * Shared by the list and both kinds of row, so that the player's own row lines up with the others.
 */
const ROW = { width: 620, height: 104 };
/**
 * Index 0 is first place, so the picture's index is the place minus one. There are three pictures,
 * and lower places have none.
 */
const MEDALS = [1, 2, 3].map((place) => `card-game:rank/${place}`);

/**
 * Serves both as the pattern for the list and as the player's own row. The place comes after ROW,
 * so it can add a hold or override the size. Medal and number lie on nearly the same spot, one
 * meant to stand in for the other.
 */
const ranked = (name: string, look: string, place: Place = {}): ViewNode =>
  panel(name, look, { ...ROW, ...place }, [
    sprite('img_Rank', MEDALS[0]!, { width: 62, height: 62, x: -262, with: [pictureStates(...MEDALS)] }),
    label('img_Rank_N', '', { look: 'heading', fontSize: 30, width: 70, height: 44, x: -260 }),
    roundFace('headRoot', { size: 80, x: -176, with: [press] }),
    label('txt_name', '', { look: 'heading', horizontalAlign: 'left', width: 250, height: 42, x: 6 }),
    label('txt_Score', '', {
      look: 'heading',
      fontSize: 28,
      horizontalAlign: 'right',
      width: 170,
      height: 42,
      x: 206,
      color: 0xb5482a,
    }),
  ]);

/**
 * The first picture is teal and the second gold. At 136 to either side, two tabs of 250 leave a
 * gap of 22, and they end at 150, above the list that starts at 166.
 */
const tab = (name: string, text: string, centerX: number): ViewNode =>
  panel(
    name,
    'card-game:btn/teal',
    {
      width: 250,
      height: 84,
      hold: { centerX, top: 66 },
      with: [press, pictureStates('card-game:btn/teal', 'card-game:btn/gold')],
    },
    [label('label', text, { look: 'button', width: 210, height: 46, y: 4 })],
  );

/**
 * The own row is held 56 from the bottom and is 104 high, so it ends at 160. The list stops at 172
 * and therefore doesn't run beneath it.
 */
const rank = popup({ width: 700, height: 1000, title: '谁下得最深', gap: 0 }, [
  tab('tab1', '个人', -136),
  tab('tab2', '营地', 136),
  guest({ hold: { centerX: 0, bottom: 176 } }),
  list(
    'members',
    { ...ROW, height: 650, spacingY: 8, hold: { centerX: 0, top: 166, bottom: 172 } },
    ranked('MemberUnit', 'card-game:panel/card'),
  ),
  ranked('MemberUnit_Mine', 'card-game:panel/next', { hold: { centerX: 0, bottom: 56 } }),
]);

/**
 * The list spreads this and then overrides the height with 860. Six rows with gaps of 8 take 784,
 * and a seventh would need 916, so longer lists scroll.
 */
const LAYER = { width: 620, height: 124 };

/**
 * Each row has room for five drops: five times 76 and four gaps of 4 make 396 of the 400. The
 * number is a child of the drop, so both move together when the row is laid out.
 */
const preview = popup({ width: 700, height: 1000, title: '往下看', gap: 0 }, [
  list(
    'loopScroll',
    { ...LAYER, height: 860, spacingY: 8, x: 0, y: -16 },
    panel(
      'Template',
      'card-game:panel/card',
      { ...LAYER, with: [pictureStates('card-game:panel/card', 'card-game:panel/next')] },
      [
        label('state', '', { look: 'heading', fontSize: 30, width: 190, height: 44, x: -202, y: 16 }),
        tag('now', '在这儿', { width: 110, height: 40, x: -202, y: -30, color: 'news' }),
        layout('loop', { width: 400, height: 110, spacingX: 4, x: 100 }, [
          node('drops', { width: 76, height: 106 }, [
            goodsCell('cell', { size: 70, y: 14 }),
            label('num', '', { fontSize: 21, width: 80, height: 32, y: -38, color: morning.textSoft }),
          ]),
        ]),
      ],
    ),
  ),
]);

/**
 * A single pressable note, held 180 off the centre. Unlike the main screen it adds no
 * TouchBlocker.
 */
const tips = screen([
  panel(
    'note',
    'card-game:panel/power',
    { width: 440, height: 92, hold: { centerX: 0, centerY: 180 }, with: [press] },
    [
      sprite('icon', null, { width: 66, height: 66, x: -160 }),
      label('text', '', { look: 'count', fontSize: 30, width: 300, height: 48, x: 36 }),
    ],
  ),
]);

/**
 * A view is known by its key here and not by its constant, so a constant can be renamed freely,
 * but a changed key must also change wherever the view is opened.
 */
export const abyss = views('card-game', {
  'camp/UIAbysmMain': main,
  'camp/UIAbysmBossDetail': detail,
  'camp/UIAbysmBox': boxes,
  'camp/UIAbysmRank': rank,
  'camp/UIAbysmPreview': preview,
  'camp/UITips_Abysm': tips,
});
