/*
 * Builds the two cards from which the shop's lists and the energy popup are made. Both have the
 * same size and start inactive, so whoever places one has to activate it or a copy of it. They
 * share BUTTON for the place of their buttons. The caller chooses the card's name, by which it is
 * later found.
 */
import {
  iconButton,
  label,
  layout,
  type Place,
  panel,
  pictureStates,
  press,
  sprite,
  type ViewNode,
} from '../kit/index.ts';

/** States of a button: enabled, and grey. */
const states = (color: 'yellow' | 'green') => pictureStates(`common:btn/${color}`, 'common:btn/grey');
/**
 * The button spans y -160 to -84 in a card that ends at -172. `btnBuy` and `btnAd` of a shop item
 * both use this place, so they cover each other unless one is hidden.
 */
const BUTTON = { width: 180, height: 76, y: -122 };

/**
 * Picture and text of the discount have the same size and the same hold, which keeps the text on
 * the badge. Change both together.
 */
const SALE = 72;

/** An item in a shop. The controller fills it, and shows the button that fits its price. */
export function shopItem(name: string, place: Place = {}): ViewNode {
  // `place` is spread last, so a caller can override the size or `active` as well as the position.
  // A caller that passes just x and y, as the energy popup does, still gets an inactive card.
  return panel(name, 'common:panel/card', { width: 224, height: 344, active: false, ...place }, [
    label('title', '', { width: 200, height: 36, y: 142 }),
    iconButton('icon', 'common:blank', { width: 112, height: 112, y: 58 }),
    label('num', '', { look: 'count', fontSize: 28, horizontalAlign: 'right', width: 180, height: 36, y: 8 }),
    label('limit', '', { look: 'soft', width: 204, height: 32, y: -48 }),
    panel('btnBuy', 'common:btn/yellow', { ...BUTTON, with: [press, states('yellow')] }, [
      layout('price', { width: 160, height: 60, y: 4, spacingX: 6 }, [
        sprite('icon', null, { width: 42, height: 42 }),
        label('num', '', { look: 'button', fontSize: 28 }),
        label('tip', '已售罄', { look: 'button', fontSize: 28 }),
      ]),
      sprite('redDot', 'common:icon/dot', { x: 84, y: 30 }),
    ]),
    panel('btnAd', 'common:btn/green', { ...BUTTON, with: [press, states('green')] }, [
      sprite('adIcon', 'ui:shop/ad', { y: 4 }),
      label('adTimer', '', { look: 'button', fontSize: 28, y: 4 }),
    ]),
    sprite('discount', 'ui:shop/sale', { width: SALE, height: SALE, hold: { left: -12, top: -4 } }),
    label('discountText', '', { look: 'count', width: SALE, height: SALE, hold: { left: -12, top: -4 } }),
  ]);
}

/** A diamond pack for real money. */
export function diamondPack(name: string): ViewNode {
  // Unlike `shopItem`, this takes no place and its button has no grey state. The bonus strip ends
  // at y -80, 4 above the button.
  return panel(name, 'common:panel/card', { width: 224, height: 344, active: false }, [
    label('title', '', { look: 'heading', fontSize: 28, width: 204, height: 36, y: 142 }),
    sprite('icon', null, { width: 160, height: 160, y: 42 }),
    panel('bonus', 'common:btn/red', { width: 210, height: 44, y: -58 }, [
      label('text', '', { look: 'count', width: 186, height: 30, y: 3 }),
    ]),
    panel('btnBuy', 'common:btn/green', { ...BUTTON, with: [press] }, [
      label('num', '', { look: 'button', width: 150, height: 48, y: 4 }),
    ]),
  ]);
}
