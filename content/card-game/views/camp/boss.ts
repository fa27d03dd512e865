/*
 * Lays out the camp boss: the fight with other players gathered around, the timetable shown while
 * the boss is away, and the damage ranking. Positions are mostly computed from a list, an index or
 * a size, so that pieces which belong together move together. In the fight, the reward chests are
 * placed from the same bar length as the damage bar beneath them. Alternatives that share a spot,
 * such as the two attack buttons, are both present in the tree. The finished trees are registered
 * by name at the end.
 */
import {
  bottomBar,
  button,
  goodsRow,
  label,
  layout,
  morning,
  morningScreen,
  node,
  type Place,
  panel,
  paper,
  pictureStates,
  plate,
  popup,
  press,
  progressBar,
  ribbon,
  roundFace,
  sprite,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** Places of other players around the player, who stands in front of them. */
const PLACES = [
  ...[-300, -180, 180, 300].map((x) => [x, -104]),
  ...[-318, -191, -64, 64, 191, 318].map((x) => [x, -212]),
  ...[-324, -216, -108, 0, 108, 216, 324].map((x) => [x, -316]),
] as const;

/**
 * Everything scales with the size. The figure is anchored at its feet, at the same height as the
 * middle of the shadow, so it stands on it at any size: size 100 puts both at -46 and the name at
 * -62. The name is 26 wider than the figure. At size 76 that makes 102, which just fits the
 * closest places, 108 apart.
 */
const fighter = (name: string, place: Place, size = 96): ViewNode =>
  node(name, { width: size, height: size + 30, ...place }, [
    sprite('shadow', 'card-game:shadow', { width: size * 0.8, height: size * 0.2, y: -size * 0.46 }),
    node('girl', { width: size, height: size, anchorY: 0, y: -size * 0.46 }),
    label('role_name', '', { look: 'count', fontSize: 22, width: size + 26, height: 32, y: -size * 0.62 }),
  ]);

/**
 * At 208 to either side, a group 80 wide starts 8 beyond the edge of the plate, which is 320 wide.
 */
const buffIcons = (name: string, place: Place): ViewNode =>
  layout(name, { width: 80, height: 66, spacingX: 8, ...place }, [
    sprite('buff', null, { width: 66, height: 66, with: [press] }),
  ]);

/**
 * Length of the damage bar. The chests are placed by it too, so changing it here moves both.
 */
const BAR = 580;
/** Each box's position on the bar, as a share of its length. */
const BOXES = [0.4, 0.7, 1];

/**
 * Turns a share of the bar into an x: the middle of the bar is share 0.5, and the -20 is the bar's
 * own shift. Shares 0.4, 0.7 and 1 give -78, 96 and 270, the last being the bar's right end. Nodes
 * count from 0 but pictures from 1, so reward0 shows box1, and a further share would need another
 * pair of pictures, closed and open.
 */
const box = (share: number, i: number): ViewNode =>
  node(`reward${i}`, { width: 104, height: 120, x: (share - 0.5) * BAR - 20, y: -8, with: [press] }, [
    sprite('rays', 'card-game:draw/sparkle', { width: 110, height: 110, y: 12, active: false }),
    sprite('chest', `card-game:map/box${i + 1}`, {
      width: 82,
      height: 76,
      y: 12,
      with: [pictureStates(`card-game:map/box${i + 1}`, `card-game:map/box${i + 1}-open`)],
    }),
    tag('goal', '', { width: 100, height: 38, y: -46, color: 'night' }),
    sprite('dot', 'card-game:icon/dot', { x: 40, y: 44, active: false }),
  ]);

/**
 * The slider's x of -20 must equal the shift used for the chests, or they no longer mark their
 * shares. The chests come after the bar in the list of children.
 */
const damage = paper('damage_reward', { width: 720, height: 214, hold: { bottom: 154, centerX: 0 } }, [
  label('nowflag', '', { look: 'heading', fontSize: 28, width: 640, height: 42, y: 76 }),
  progressBar('slider', { width: BAR, height: 34, tone: 'gold', x: -20, y: -16 }),
  ...BOXES.map(box),
]);

/**
 * The other players become pos1 to pos17 in the order of PLACES, so inserting a place in the
 * middle renumbers those after it. They start inactive and are smaller than the player, 76 against
 * 112. The outermost, at 324 with a name 102 wide, reach exactly to the edge of the field, 375
 * from its centre. The two attack buttons have the same size and place, so that switching from one
 * to the other doesn't move anything.
 */
const fight = morningScreen(
  [
    node('field', { width: 750, height: 840, hold: { centerX: 0, centerY: 36 } }, [
      sprite('clearing', 'card-game:camp/clearing'),
      node('boss', { width: 330, height: 290, anchorY: 0, y: 54, with: [press] }),
      plate('plate', '', { width: 320, height: 62, y: 12 }),
      buffIcons('enemyBuffGroup', { x: 208, y: 12 }),
      buffIcons('playerBuffGroup', { x: -208, y: 12 }),
      ...PLACES.map(([x, y], i) => fighter(`pos${i + 1}`, { x, y, active: false }, 76)),
      fighter('player_unit', { y: -84 }, 112),
    ]),
    ribbon('ribbon', '营地老大', { width: 380, textName: 'title', hold: { top: 16, centerX: 0 } }),
    panel(
      'challenge_time_bg',
      'card-game:panel/power',
      { width: 300, height: 58, hold: { top: 116, centerX: 0 } },
      [
        sprite('clock', 'card-game:icon/clock', { width: 40, height: 40, x: -112 }),
        label('time_number', '', { look: 'count', fontSize: 30, width: 210, height: 42, x: 22 }),
      ],
    ),
    sprite('btn_help', 'card-game:btn/help', { hold: { left: 18, top: 20 }, with: [press] }),
    node('btn_reward', { width: 110, height: 112, hold: { right: 12, top: 14 }, with: [press] }, [
      sprite('ring', 'card-game:medal', { y: 10 }),
      sprite('cup', 'card-game:item/trophy', { width: 56, height: 56, y: 11 }),
      label('text', '伤害榜', { look: 'count', fontSize: 25, width: 110, height: 36, y: -38 }),
    ]),
    damage,
    bottomBar([
      button('btn_attack', '上', { tone: 'gold', width: 340, height: 108, hold: { centerX: -18, top: 24 } }),
      button('btn_attack_CD', '', { tone: 'grey', width: 340, height: 108, hold: { centerX: -18, top: 24 } }),
      button('btn_turn', '', { tone: 'teal', width: 160, height: 92, hold: { right: 18, top: 30 } }),
    ]),
  ],
  { sun: [-220, 210] },
);

/**
 * Two columns at 178 to either side leave a gap of 16, and two rows at 206 leave 12. Together the
 * cards take 696 by 812 and fit the 700 by 820 field.
 */
const CARD = { width: 340, height: 400 };

/**
 * Odd indexes go right and the first two go on top: 0 is top left, 1 top right, 2 bottom left and
 * 3 bottom right. This works for four cards only, since index 4 would land on top of 2.
 */
const bossCard = (i: number): ViewNode =>
  panel(
    `boss${i}`,
    'card-game:panel/card',
    {
      ...CARD,
      x: i % 2 ? 178 : -178,
      y: i < 2 ? 206 : -206,
      with: [pictureStates('card-game:panel/card', 'card-game:panel/next')],
    },
    [
      sprite('light', 'card-game:race/back1', {
        width: 300,
        height: 300,
        y: 34,
        with: [pictureStates('card-game:race/back4', 'card-game:race/back3')],
      }),
      sprite('shadow', 'card-game:shadow', { width: 190, height: 44, y: -58 }),
      node('figure', { width: 260, height: 220, anchorY: 0, y: -56 }),
      plate('name', '', { width: 290, height: 60, y: -98 }),
      label('opentext', '', { fontSize: 26, width: 300, height: 40, y: -150, color: morning.textTeal }),
      sprite('zzz', 'card-game:icon/zzz', { width: 62, height: 62, x: 116, y: 138 }),
      tag('now', '下一个', { width: 110, height: 44, x: -104, y: 168, color: 'news' }),
    ],
  );

/**
 * The cards are made from the indexes 0 to 3, which also name them boss0 to boss3. The dot for the
 * auction is a child of its button, so it moves with it, and it starts hidden.
 */
const closed = morningScreen(
  [
    ribbon('ribbon', '老大的班表', { width: 420, textName: 'title', hold: { top: 30, centerX: 0 } }),
    panel('wait', 'card-game:panel/power', { width: 400, height: 66, hold: { top: 134, centerX: 0 } }, [
      label('lastTime', '', { look: 'count', fontSize: 32, width: 370, height: 46 }),
    ]),
    node(
      'bossContent',
      { width: 700, height: 820, hold: { centerX: 0, centerY: 18 } },
      [0, 1, 2, 3].map(bossCard),
    ),
    panel('reward', 'card-game:panel/next', { width: 704, height: 116, hold: { bottom: 158, centerX: 0 } }, [
      label('note', '上榜前三名，另得', { look: 'heading', fontSize: 29, width: 280, height: 44, x: -186 }),
      goodsRow('goods', { size: 84, width: 320, x: 160 }),
    ]),
    bottomBar([
      button('btnRank', '上次谁最猛', { width: 270, height: 108, hold: { left: 134, top: 24 } }),
      button('btnAuction', '拍卖', { tone: 'gold', width: 210, height: 108, hold: { right: 122, top: 24 } }, [
        sprite('auctionDot', 'card-game:icon/dot', { x: 92, y: 44, active: false }),
      ]),
      sprite('btnNotice', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
    ]),
  ],
  { sun: [-220, 180] },
);

/**
 * Three rows with gaps of 10 take 554 of the group's 590. A fourth wouldn't fit, and the group is
 * a plain layout, not a list.
 */
const ROW = { width: 610, height: 178 };

/**
 * Medal and number share one spot, with pictures for the first three places. The team's row has
 * room for seven faces: seven times 72 and six gaps of 8 make 552 of 560.
 */
const rankRow = panel(
  'place',
  'card-game:panel/card',
  { ...ROW, with: [pictureStates('card-game:panel/card', 'card-game:panel/next')] },
  [
    sprite('medal', 'card-game:rank/1', {
      width: 64,
      height: 64,
      x: -260,
      y: 34,
      with: [pictureStates('card-game:rank/1', 'card-game:rank/2', 'card-game:rank/3')],
    }),
    label('number', '', { look: 'heading', fontSize: 38, width: 64, height: 50, x: -260, y: 34 }),
    roundFace('head', { size: 84, x: -180, y: 34, with: [press] }),
    label('name', '', { look: 'heading', horizontalAlign: 'left', width: 230, height: 42, x: -14, y: 36 }),
    label('damage', '', {
      look: 'heading',
      fontSize: 34,
      color: 0xc2452c,
      horizontalAlign: 'right',
      width: 170,
      height: 44,
      x: 200,
      y: 36,
    }),
    layout('team', { width: 560, height: 72, spacingX: 8, y: -44 }, [roundFace('card', { size: 72 })]),
  ],
);

/**
 * Rows are aligned to the top, so one or two of them don't float in the middle. The message for an
 * empty ranking lies within the same area and starts inactive.
 */
const rank = popup({ width: 690, height: 860, title: '伤害榜', gap: 0 }, [
  layout(
    'playerGroup',
    { width: ROW.width, height: 590, kind: 'vertical', alignY: 'top', spacingY: 10, x: 0, y: 70 },
    [rankRow],
  ),
  node('noRankInfo', { width: 560, height: 300, x: 0, y: 100, active: false }, [
    sprite('zzz', 'card-game:icon/zzz', { y: 50 }),
    label('nobody', '还没有人动手，它自己先睡着了', {
      look: 'heading',
      fontSize: 28,
      width: 540,
      height: 44,
      y: -40,
    }),
  ]),
  panel('rewards', 'card-game:panel/next', { width: 610, height: 120, x: 0, y: -326 }, [
    label('rewardText', '收工时前三名各得', { fontSize: 27, width: 240, height: 44, x: -170 }),
    goodsRow('rewardGroup', { size: 84, width: 310, x: 130 }),
  ]),
]);

/**
 * The keys are the names by which these views are opened; the constants are private to this
 * module.
 */
export const bosses = views('card-game', {
  'camp/UICampsiteBoss': fight,
  'camp/UICampBossclose': closed,
  'camp/UICampBossDamageRank': rank,
});
