/*
 * Lays out the screen for taking equipment apart: above, what the player gets for it; below, the
 * bag with ticks for choosing pieces, two filters and the button. Both panels hang on the screen's
 * edges, and the lower one takes the height that is left.
 */
import {
  BACK_HEIGHT,
  bagCell,
  bottomBack,
  button,
  dropdown,
  itemCell,
  label,
  list,
  node,
  panel,
  SAFE,
  section,
  views,
} from '../kit/index.ts';
import { smithy } from './smithy.ts';

/** The option for this quality or grade "and all below". The first one has none below. */
const upTo = (name: string, place: number) => (place ? `${name}及以下` : name);

/**
 * `map` passes the index as `place`, so only the first entry stays bare: "1阶", then "2阶及以下". The
 * dropdown puts "no limit" in front, which makes the option's index equal to the grade.
 */
const GRADES = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10].map((grade) => `${grade}阶`).map(upTo);
const QUALITIES = ['白色', '绿色', '蓝色', '紫色', '橙色', '红色', '金色'].map(upTo);

/**
 * Place of the upper panel. The lower one starts 20 below its end, at 66 + 196 + 20 = 282, so both
 * move together when these change.
 */
const GAINS = { top: 66, height: 196 };
/** The lower panel reaches this far below the back button's strip, so that nothing shows between them. */
const SUNK = 40;
/**
 * The filters stand near the lower edge, so their options open upwards. At 212 wide, the first
 * ends at 230, 10 before the second.
 */
const CHOICE = { opens: 'up', width: 212 } as const;

/**
 * Distances from the lower panel's bottom add `SUNK`, because that edge lies behind the back
 * button's strip; without it, the controls would sink by 40. `bottomBack` comes last, to be drawn
 * in front of the panel.
 */
export const decomposeViews = views('ui', {
  'bag/UIEquipDecompose': node('', SAFE, [
    smithy(),
    section(
      'getRoot',
      '分解可得',
      {
        width: 718,
        height: GAINS.height,
        hold: { left: 16, right: 16, top: GAINS.top },
      },
      [
        label('hint', '请选择要分解的装备', { look: 'soft', y: 0 }),
        list(
          'list',
          { width: 670, height: 116, columns: 5, spacingX: 20, hold: { centerX: 0, top: 56 } },
          itemCell('ItemUnit'),
        ),
      ],
    ),
    panel(
      'bottom',
      'common:panel/paper',
      {
        width: 750,
        height: 800,
        hold: { left: 0, right: 0, top: GAINS.top + GAINS.height + 20, bottom: BACK_HEIGHT - SUNK },
      },
      [
        panel('well', 'common:panel/well', { hold: { left: 18, right: 18, top: 26, bottom: 118 + SUNK } }),
        label('NoData', '空空如也', { look: 'soft', active: false }),
        list(
          'list',
          {
            width: 698,
            height: 384,
            columns: 6,
            spacingX: 5,
            spacingY: 6,
            hold: { left: 26, right: 26, top: 34, bottom: 126 + SUNK },
          },
          bagCell(undefined, {}, 'common:icon/check'),
        ),
        dropdown('gradeScreen', ['不限品阶', ...GRADES], {
          ...CHOICE,
          hold: { left: 18, bottom: 28 + SUNK },
        }),
        dropdown('qualityScreen', ['不限品质', ...QUALITIES], {
          ...CHOICE,
          hold: { left: 240, bottom: 28 + SUNK },
        }),
        button('btnDecompose', '分解', {
          color: 'green',
          width: 250,
          hold: { right: 18, bottom: 16 + SUNK },
        }),
      ],
    ),
    bottomBack(),
  ]),
});
