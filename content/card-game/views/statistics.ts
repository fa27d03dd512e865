/*
 * Shows what the fighters did in a battle, as two lists side by side under three tabs. Both lists
 * repeat one and the same row pattern, so a change to it shows on both sides.
 */
import {
  label,
  list,
  morning,
  node,
  panel,
  popup,
  progressBar,
  sprite,
  tabBar,
  tag,
  type ViewNode,
  views,
} from './kit/index.ts';

/**
 * The lists and the pop-up's inner width are derived from this size.
 */
const ROW = { width: 322, height: 128 };

/** A fighter with its share of damage, healing or blocked damage, and whether it has survived. */
const member = panel('member', 'card-game:panel/card', ROW, [
  sprite('tile', 'card-game:tile/1', { width: 84, height: 84, x: -110, y: 12 }, [
    sprite('face', null, { width: 68, height: 68 }),
  ]),
  label('name', '', { horizontalAlign: 'left', width: 204, height: 36, x: 44, y: 42 }),
  progressBar('deed', { width: 204, height: 32, x: 44, y: 6, tone: 'red', text: '' }),
  label('facts', '', {
    ...{ fontSize: 22, horizontalAlign: 'left', color: morning.textSoft },
    width: 204,
    height: 46,
    x: 44,
    y: -36,
  }),
  tag('state', '', { width: 84, height: 36, x: -110, y: -42 }),
]);

/**
 * Two rows and a gap of 12 give 2 * 322 + 12 = 656. Six rows with their gaps take 6 * 128 + 5 * 8
 * = 808 of the 820.
 */
const SIDES = { width: 2 * ROW.width + 12, height: 820 };
/**
 * The width after the spread replaces that of both sides together, so a list covers just its own
 * half.
 */
const side = (name: string, place: { left: number } | { right: number }): ViewNode =>
  list(name, { ...SIDES, width: ROW.width, spacingY: 8, hold: { top: 0, bottom: 0, ...place } }, member);

export const statistics = views('card-game', {
  'replay/UIBattleStatistics': popup({ width: 706, title: '谁干了什么', padding: [0, 60], gap: 18 }, [
    tabBar('tabs', ['出力', '手段', '宠物']),
    node('sides', SIDES, [side('ours', { left: 0 }), side('theirs', { right: 0 })]),
  ]),
});
