/*
 * Builds the screen for equipping runes, with the rune slots in the upper half and the player's
 * runes in the lower one. Both halves are placed by distances from the upper edge, and `RUNES` is
 * the border between them. An empty node in the lower half reaches up over the slots to hold a
 * rune's details. The head with the role and currencies comes last and so lies on top.
 */
import { room } from '../common/rooms.ts';
import {
  BACK_HEIGHT,
  bagList,
  button,
  component,
  currencyBar,
  iconButton,
  label,
  list,
  node,
  panel,
  planBar,
  press,
  ribbon,
  roleInfo,
  SAFE,
  screen,
  sprite,
  views,
} from '../kit/index.ts';

// Distances from the upper edge of the screen
const SLOTS = 130;
/**
 * The height of the upper half and the place of the details both follow from this, so moving the
 * border keeps them aligned.
 */
const RUNES = 660;

const WIDE = 700;
const SLOT = { width: 674, height: 100 };
const PLACE = { width: 84, height: 84, x: -284 };

/**
 * A row of the slot list. `mask` comes last because it has to cover the whole row while the slot
 * is locked, and its lock sits at x 246, right over the button.
 */
const slot = panel('slot', 'common:panel/well', SLOT, [
  sprite('place', 'ui:growth/slot', PLACE),
  sprite('level', null, { x: PLACE.x, width: 52, height: 52 }),
  node('rune', PLACE, [
    sprite('icon', null, { width: 72, height: 72, with: [press] }),
    sprite('slot', null, { width: 34, height: 34, x: 28, y: 28 }),
  ]),
  label('desc', '', { width: 380, height: 80, x: -36, horizontalAlign: 'left' }),
  button('btnUp', '', { color: ['blue', 'green'], width: 148, height: 72, x: 246 }, [
    sprite('red', 'common:icon/dot', { x: 66, y: 28, active: false }),
  ]),
  node('mask', SLOT, [
    panel('shade', 'ui:growth/block', { ...SLOT, opacity: 130 }),
    label('unlockDesc', '', { look: 'button', fontSize: 26, width: 400, height: 44, x: -20 }),
    sprite('lock', 'common:icon/lock', { width: 52, height: 52, x: 246 }),
  ]),
]);

const up = node('up', { width: 750, height: RUNES - SLOTS, hold: { left: 0, right: 0, top: SLOTS } }, [
  panel('slots', 'common:panel/card', { width: WIDE, height: 516, hold: { top: 0, centerX: 0 } }, [
    ribbon('titleBg', '符文槽位', { hold: { top: -18, centerX: 0 } }),
    iconButton('btnTip', 'common:btn/help', { hold: { top: -10, right: 4 } }),
    list('list', { width: 674, height: 446, spacingY: 6, hold: { top: 54, bottom: 16, centerX: 0 } }, slot),
  ]),
]);

/**
 * `Items` begins 100 below this panel's top, at 760 on the screen. `RootDetailInfo` has a top of
 * 130 - 660 - 120 = -650 within it, so it starts at 110 and, being 550 high, ends exactly at 660,
 * where this panel begins. The sides of -18 undo the margins of `Items`.
 */
const down = panel(
  'down',
  'common:panel/paper',
  { width: 750, height: 560, hold: { left: 0, right: 0, top: RUNES, bottom: BACK_HEIGHT - 14 } },
  [
    ...planBar('套装'),
    node('Items', { width: 714, height: 430, hold: { left: 18, right: 18, top: 100, bottom: 18 } }, [
      ...bagList(),
      // Covers the slots, so that the other runes can still be tapped.
      node('RootDetailInfo', {
        width: 750,
        height: RUNES - SLOTS + 20,
        hold: { left: -18, right: -18, top: SLOTS - RUNES - 120 },
      }),
    ]),
  ],
);

export const runeSlots = views('ui', {
  'weapon/UIWeaponSkillEquip': screen(
    [room('shrine'), node('content', SAFE, [up, down]), node('head', SAFE, [roleInfo(), currencyBar()])],
    { with: [component('TouchBlocker')] },
  ),
});
