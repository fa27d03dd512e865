/*
 * Builds the view trees for choosing a chapter, reading its details and collecting idle rewards,
 * plus a general popup for long explanations. The code runs once when the module loads: the card
 * and cell constants come first, the popups are assembled from them, and `views` finally takes
 * them all under the "ui" bundle. The trees hold only layout and starting values, so empty texts
 * and null pictures are places to be filled by node name. Renaming a node therefore changes the
 * path by which other code can reach it.
 */
import { palette, typeSize } from '../../style.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  COVER,
  column,
  component,
  costCell,
  iconButton,
  itemCell,
  label,
  layout,
  list,
  node,
  type Place,
  panel,
  pictureStates,
  popup,
  press,
  progressBar,
  richText,
  row,
  SAFE,
  scrollView,
  sprite,
  textStates,
  type ViewNode,
  views,
} from '../kit/index.ts';

/** A chapter's picture, scaled to a width. */
const land = (name: string, width: number, place: Place = {}): ViewNode =>
  sprite(name, null, { width, height: (width * 470) / 620, ...place });

/**
 * The 272 wide picture on the card comes out 272 * 470 / 620 = 206 high, so it fits inside the 236
 * with a margin of 15 above and below.
 */
const CARD = { width: 700, height: 236 };
/**
 * Length of the progress bar, also used to place the chests. The bar is centred at x = -6, so it
 * runs from -171 to 159, and the chest positions carry the same -6. Moving the bar means changing
 * them too.
 */
const BAR = 330;

/**
 * Returns two siblings instead of one node, so the caller spreads them into its children. The glow
 * comes first and so lies behind the box; it starts inactive. The place number ends both node
 * names and selects the picture.
 */
const chest = (place: 1 | 2 | 3, x: number): ViewNode[] => {
  const picture = `ui:home/chest/${place}`;
  return [
    sprite(`effect_${place}`, 'common:item/glow', { width: 76, height: 72, x, y: -30, active: false }),
    sprite(`box_${place}`, picture, {
      width: 64,
      height: 60,
      x,
      y: -30,
      with: [pictureStates(picture, `${picture}-open`)],
    }),
  ];
};

/**
 * Row template of the chapter list. The picture covers x from -340 to -68 and `passInfo` from -52
 * to 328, so the two don't overlap. `textStates` sits on `passInfo` but colours its child
 * `hpLeft`, so the name given there must match the label's. The chests stand at -171, -15.9 and
 * 159: the two ends of the bar and 47% of its length.
 */
const chapter = panel('chapter', 'common:panel/card', { ...CARD, with: [press] }, [
  land('chapterShow', 272, { x: -204 }),
  sprite('lock', 'common:icon/lock', { width: 64, height: 64, x: -204, y: 14 }),
  label('title', '', { look: 'heading', width: 330, height: 44, horizontalAlign: 'left', x: 110, y: 78 }),
  iconButton('btnTip', 'common:btn/help', { x: 306, y: 74 }),
  node(
    'passInfo',
    {
      width: 380,
      height: 130,
      x: 138,
      y: -28,
      with: [textStates('hpLeft', [palette.text, palette.gold], [palette.ink, palette.ink])],
    },
    [
      label('hpLeft', '', { horizontalAlign: 'left', x: -190, y: 50 }),
      sprite('perfectClear', 'common:icon/star', { width: 44, height: 44, x: 160, y: 50 }),
      progressBar('chapter_progress', { width: BAR, height: 22, y: -40, x: -6, color: 'green', progress: 0 }),
      ...chest(1, -BAR / 2 - 6),
      ...chest(2, -6 - BAR * 0.03),
      ...chest(3, BAR / 2 - 6),
    ],
  ),
]);

/**
 * Cell of the monster list in the chapter's details. Four cells with gaps of 8 take 4 * 146 + 3 *
 * 8 = 608 of the list's 628, so a fifth has to be scrolled to.
 */
const monster = panel('monster', 'common:panel/card', { width: 146, height: 190, with: [press] }, [
  node('spine', { width: 124, height: 124, y: 18 }),
  label('monsterName', '', { fontSize: typeSize.small, width: 134, height: 30, y: -70 }),
]);

/**
 * Both lists are called `list` and differ only by their parents, `monsterList` and `itemList`, so
 * a search by the bare name is ambiguous. The monster details are pushed onto this popup's
 * children afterwards, which has to happen before `views` receives the popup below.
 */
const info = popup({ width: 700, height: 600, title: '', gap: 12 }, [
  label('caption', '出没的怪物', { look: 'heading' }),
  panel('monsterList', 'common:panel/well', { width: 644, height: 222 }, [
    list('list', { width: 628, height: 200, spacingX: 8, horizontal: true, vertical: false }, monster),
  ]),
  label('caption2', '胜利奖励', { look: 'heading' }),
  panel('itemList', 'common:panel/well', { width: 644, height: 136 }, [
    list(
      'list',
      { width: 628, height: 116, spacingX: 8, horizontal: true, vertical: false },
      itemCell('ItemUnit'),
    ),
  ]),
]);
/** Details of a monster that the player tapped, in front of the rest. */
info.children!.push(
  node('monsterInfo', { ...COVER, active: false }, [
    node('mask', { ...COVER, with: [component('Button')] }, [panel('Image', 'common:dim', COVER)]),
    panel('panel', 'common:panel/paper', { width: 560, height: 320, with: [component('TouchBlocker')] }, [
      label('monsterName', '', { look: 'heading', y: 100 }),
      scrollView(
        'scroll',
        { width: 490, height: 180, y: -30 },
        label('desc', '', { width: 490, lineHeight: 38 }),
      ),
    ]),
  ]),
);

/**
 * `btnRaid` and `btnRaidByAd` share one position and size, and the second starts inactive: whoever
 * activates one must deactivate the other. The layout beside the picture is 124 high, room for two
 * rows of 60 with a gap of 4. The price's label is named `cost` here, not `num` as `costCell` does
 * by default.
 */
const idle = popup({ width: 700, height: 864, title: '挂机奖励', gap: 12 }, [
  row('stage', { gap: 14 }, [
    column('place', { gap: 0 }, [
      land('chapterShow', 290),
      label('chapterName', '', { width: 300, height: 38 }),
    ]),
    column('rates', { gap: 12 }, [
      panel('timer', 'common:panel/night', { width: 312, height: 100 }, [
        sprite('clock', 'common:icon/clock', { x: -112 }),
        label('raidTimer', '00:00:00', { look: 'button', fontSize: 44, width: 210, height: 60, x: 24 }),
      ]),
      label('maxAfkTime', '', { look: 'soft', width: 300, height: 30 }),
      layout('layout', { width: 300, height: 124, kind: 'vertical', spacingY: 4 }, [
        row('tmp', { width: 300, height: 60, gap: 8, across: 'left' }, [
          sprite('icon', null, { width: 60, height: 60, with: [press] }),
          label('num', '', { horizontalAlign: 'left' }),
        ]),
      ]),
    ]),
  ]),
  label('rule', '收益取决于最高的完美通关关卡', { look: 'soft' }),
  panel('itemList', 'common:panel/well', { width: 644, height: 136 }, [
    list(
      'list',
      { width: 628, height: 116, spacingX: 8, horizontal: true, vertical: false },
      itemCell('ItemUnit'),
    ),
  ]),
  button('btnGet', '领取', { width: 220 }),
  panel('sweep', 'common:panel/card', { width: 640, height: 150 }, [
    label('caption', '快速扫荡', { look: 'heading', horizontalAlign: 'left', x: -290, y: 30 }),
    costCell('price', '5', { icon: 'common:icon/energy', textName: 'cost', x: -110, y: 30 }),
    label('left', '今日剩余', { look: 'soft', horizontalAlign: 'left', x: -290, y: -26 }),
    label('raidCounter', '', { horizontalAlign: 'left', width: 110, height: 36, x: -140, y: -26 }),
    iconButton('btnAdd', 'common:btn/plus', { x: -54, y: -26 }),
    button('btnRaid', '扫荡', { color: 'green', width: 250, x: 168 }),
    button('btnRaidByAd', '看广告扫荡', { color: 'blue', width: 250, x: 168, active: false }),
  ]),
]);

/**
 * Children are listed from back to front, so the wooden background must stay first. The chapter
 * list stops `BACK_HEIGHT` above the lower edge, which keeps its last rows clear of the strip from
 * `bottomBack`. In the description popup the text keeps its own name, so its path is
 * `scroll/view/desc` and not `scroll/view/content`.
 */
export const chapters = views('ui', {
  'home/UIChapterSelect': node('', SAFE, [
    node('mask', { ...COVER, with: [component('TouchBlocker')] }, [
      // Larger than the screen, so that its borders are outside.
      panel('back', 'common:panel/wood', { hold: { left: -60, right: -60, top: -160, bottom: -160 } }),
    ]),
    list(
      'chapterList',
      { width: 730, height: 1100, hold: { top: 110, bottom: BACK_HEIGHT }, spacingY: 12 },
      chapter,
    ),
    panel('titleBg', 'common:title', { width: 440, hold: { top: 16, centerX: 0 } }),
    label('heading', '章节', { look: 'title', hold: { top: 26, centerX: 0 } }),
    bottomBack(),
  ]),
  'home/UIChapterInfo': info,
  'home/UIChapterAfk': idle,
  'common/UIFunctionDesc': popup({ width: 640, title: '', padding: [0, 74] }, [
    scrollView(
      'scroll',
      { width: 550, height: 640, with: [component('HugRows')] },
      richText('desc', '', { width: 550, horizontalAlign: 'left', lineHeight: 42 }),
    ),
  ]),
});
