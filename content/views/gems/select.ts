/*
 * Builds the rune bag, a pop-up with a scrolling list of runes, a text for an empty list and a
 * button that leads to merging. Each row is a copy of the `rune` template.
 */
import { button, itemCell, label, list, node, panel, popup, ribbon, views } from '../kit/index.ts';
import { lockButton } from './facts.ts';

/**
 * Size of the card and the initial size of its row. The title is held to the row's top and the
 * card to its bottom, so a row with a title must be made taller, or the ribbon covers the card.
 */
const CARD = { width: 620, height: 124 };

/** A rune in the list. The first one that fits only this slot has a title above it. */
const rune = node('rune', CARD, [
  ribbon('titleBg', '', { width: 440, height: 60, hold: { top: 0, centerX: 0 } }),
  panel('card', 'common:panel/card', { ...CARD, hold: { bottom: 0, centerX: 0 } }, [
    itemCell('ItemUnit', { x: -246 }),
    label('attr_title', '', { width: 236, height: 100, x: -62, horizontalAlign: 'left' }),
    lockButton({ x: 84 }),
    button('btnUp', '装配', { color: ['blue', 'green'], width: 164, height: 76, x: 210 }),
  ]),
]);

/**
 * Five rows with their gaps take 660 of the list's 720, and a sixth needs scrolling. `NoData` has
 * the same y as the list, so it appears in its middle.
 */
export const runeSelect = views('ui', {
  'weapon/UIWeaponSkillSelect': popup({ width: 690, height: 900, title: '符文背包' }, [
    list('scroll', { width: 634, height: 720, spacingY: 10, y: 34 }, rune),
    label('NoData', '空空如也', { look: 'soft', y: 34, active: false }),
    button('btnSynthesis', '合成', { y: -380 }),
  ]),
});
