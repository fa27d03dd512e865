/*
 * Builds the screen for improving worn equipment: a hub with two tabs, and a page for each from
 * the same `growingPart`. A page stacks three layers of full size: the smithy with the piece, the
 * paper with levels and attributes, and the costs with buttons and part tabs. Heights are counted
 * from the lower edge through `toLower`, and the number of attributes decides how high the paper
 * reaches and how far the smithy rises.
 */
import { figureView } from '../../figures/kit/figure.ts';
import { palette } from '../../style.ts';
import {
  BACK_HEIGHT,
  bagCell,
  boostRow,
  button,
  component,
  costBar,
  costList,
  FILL,
  hub,
  label,
  layout,
  list,
  node,
  panel,
  partSilhouette,
  press,
  ref,
  ribbon,
  richText,
  row,
  SAFE,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';
import { tapGroup } from '../kit/tabs.ts';
import { onAnvil, PIECE, smith, smithy } from './smithy.ts';

const SHELF = 158;
const WIDE = 660;
/**
 * Height of an attribute with its gap: the rows are 4 lower than this, and the list puts 4 between
 * them.
 */
const ROW = 62;
const PARTS = [0, 1, 2, 3, 4, 5];

/**
 * Kept in a constant because the smithy is added to its children below, which has to happen before
 * `developViews` takes it.
 */
const develop = hub(
  [
    ['锻造', 'ui:growth/tab/strengthen'],
    ['升品', 'ui:growth/tab/quality'],
  ],
  { strip: 'bottom', back: 'btnBack', tabName: (i) => `tap${i}` },
);
// First in the view, so that the tabs' content is drawn in front of it.
develop.children!.unshift(smithy());

/** The selected piece on the anvil. */
const piece = (rise: number): ViewNode =>
  node('equip', { width: PIECE, height: PIECE, hold: onAnvil(rise) }, [
    sprite('glow', 'ui:growth/glow', { width: 420, height: 420 }),
    partSilhouette({ width: 170, height: 170, y: 20 - PIECE / 2 + 85 }),
    sprite('icon', null, { width: PIECE, height: PIECE }),
    figureView('resources:Effect/10007', '10007'),
  ]);

/**
 * Both pages hold this same object, so changing it in place for one of them would change the other
 * too.
 */
const grade = panel(
  'gradeBg',
  'common:panel/count',
  { width: 108, height: 44, hold: { top: 84, centerX: 0 } },
  [label('grade', '', { look: 'light', fontSize: 28, width: 96, height: 38 })],
);

/** The tab of an equipment part, with the piece that the character wears there. */
const partTab = (part: number): ViewNode => {
  // `select` is the glow at the end of the children below. It starts inactive, and its name must
  // match the one given here.
  const chosen = component('TapGroupItemNormal', { selectedActiveObjs: [ref('select')] });
  // Parts count from 0, their pictures from 1: `equip0` shows `ui:growth/part/1`.
  return node(`equip${part}`, { width: 112, height: 112, with: [press, chosen] }, [
    sprite('slot', 'ui:growth/slot'),
    sprite('part', `ui:growth/part/${part + 1}`),
    bagCell(),
    sprite('select', 'common:item/glow', { active: false }),
  ]);
};

const partTabs = (): ViewNode => {
  // These names must be the ones that `partTab` gives its nodes. Six tabs of 112 with gaps of 8
  // take 712 of the shelf's 750.
  const group = tapGroup(PARTS.map((part) => `equip${part}`));
  const box = { width: 750, height: SHELF, hold: { left: 0, right: 0, bottom: BACK_HEIGHT } };
  return panel('equipBg', 'common:panel/shelf', box, [
    row('root', { gap: 8, with: [group] }, PARTS.map(partTab)),
  ]);
};

/** Distances from the lower edge, above the tabs of the parts. */
const toLower = (bottom: number, centerX = 0) => ({ bottom: BACK_HEIGHT + SHELF + bottom, centerX });
/**
 * The layers of a page share this box, so that a distance from `toLower` means the same height in
 * each of them.
 */
const whole = { width: 750, height: 1334, hold: FILL };
const levelText = { look: 'light', fontSize: 38, width: 180, height: 52 } as const;

interface Page {
  /** Attributes that fit without scrolling. */
  attributes: number;
  /**
   * Template for an entry of the cost list. Its `height` also becomes that of `costRoot`, so it
   * has to have one.
   */
  cost: ViewNode;
  /** Caption of the main button, which does the next upgrade. */
  main: string;
  /**
   * A second button to the left of the main one, which then moves 120 to the right. With the
   * widths used for forging, 13 stays free between them.
   */
  other?: ViewNode;
  /**
   * Added after the three layers, so it is drawn in front of them.
   */
  more?: ViewNode[];
}

/** The page of a selected piece: its next upgrade, with costs and attributes. */
const growingPart = ({ attributes, cost, main, other, more = [] }: Page): ViewNode => {
  // Height at which the level plate is centred: the attributes start at 190, and above them come a
  // gap of 14 and half of the plate, 34. One attribute gives 300, four give 486.
  const paper = 238 + ROW * attributes;
  // A higher panel moves the smithy up, so that it doesn't cover the smith.
  const rise = ROW * (attributes - 1);
  // With one attribute, `rise` is 0 and the hub's own smithy shows through. With four it is 186,
  // and the page draws a raised smithy over that one; piece and smith get the same `rise`, to stay
  // together with it.
  return node('', SAFE, [
    node('up', whole, [
      ...(rise ? [smithy(rise)] : []),
      ribbon('nameBg', '', {
        textName: 'equipName',
        color: 'red',
        height: 78,
        width: 404,
        hold: { top: 24, centerX: 0 },
      }),
      grade,
      piece(rise),
      smith(rise),
    ]),
    panel('paper', 'common:panel/paper', { width: 734, height: paper + 20, hold: toLower(-8) }),
    node('middle', whole, [
      panel('levelBg', 'common:panel/count', { width: 452, height: 68, hold: toLower(paper - 34) }),
      layout('levelBoost', { width: 452, height: 68, spacingX: 24, hold: toLower(paper - 34) }, [
        richText('curLevel', '', levelText),
        sprite('arrow', 'common:icon/next'),
        richText('nextLevel', '', { ...levelText, color: 0x8be25c }),
      ]),
      node('attrBoost', { width: WIDE, height: ROW * attributes, hold: toLower(190) }, [
        list(
          'attrList',
          { width: WIDE, height: ROW * attributes, spacingY: 4 },
          boostRow('row', { width: WIDE, height: ROW - 4 }),
        ),
      ]),
    ]),
    node('down', whole, [
      label('maxLevel', '已达最高等级', { look: 'heading', color: palette.good, hold: toLower(80) }),
      node('costRoot', { width: WIDE, height: cost.height, hold: toLower(118) }, [
        costList('costList', { spacingX: 50 }, cost),
      ]),
      button(
        'btnBoost',
        main,
        {
          look: 'call',
          width: 424,
          height: 94,
          hold: toLower(10, other ? 120 : 0),
        },
        [sprite('redDot', 'common:icon/dot', { x: 200, y: 36, active: false })],
      ),
      ...(other ? [other] : []),
      partTabs(),
    ]),
    ...more,
  ]);
};

/**
 * `attributes` must be the largest number that a page lists at once, since the paper doesn't grow
 * later. The note about a missing piece lies at 200, where the attributes would be.
 */
export const developViews = views('ui', {
  'bag/UIEquipDevelop': develop,
  'bag/UIEquipForge': growingPart({
    attributes: 1,
    cost: costBar('cost'),
    main: '锻造',
    other: button('btnQuickBoost', '一键锻造', {
      color: 'blue',
      width: 226,
      height: 82,
      hold: toLower(12, -218),
    }),
  }),
  'bag/UIEquipQualityUp': growingPart({
    attributes: 4,
    cost: costBar('cost'),
    main: '升品',
    more: [label('nothing', '尚未穿戴装备', { look: 'heading', hold: toLower(200) })],
  }),
});
