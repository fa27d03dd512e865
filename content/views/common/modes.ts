import { TOUCH } from '../../style.ts';
import {
  BACK_HEIGHT,
  bottomBack,
  button,
  COVER,
  component,
  currencyBar,
  goodsList,
  iconButton,
  label,
  layout,
  node,
  nodeWith,
  panel,
  press,
  ref,
  roleInfo,
  SAFE,
  sprite,
  type ViewNode,
} from '../kit/index.ts';
import { room } from './rooms.ts';

const CARD = { width: 700, height: 280 };
/** Left edge of the texts, where the plain part of a card's picture begins. */
const LEFT = -44;

/** The card of a battle mode, filled by `ModeCard`. */
function modeCard(name: string, title: string): ViewNode {
  const action = { x: 228, y: -84 };
  return sprite(name, `ui:adventure/${name}`, CARD, [
    label('title', title, {
      look: 'title',
      horizontalAlign: 'left',
      width: 280,
      height: 48,
      x: LEFT + 140,
      y: 96,
    }),
    iconButton('btnTip', 'common:btn/help', { width: TOUCH, height: TOUCH, x: 300, y: 94 }),
    label('productionTip', '', {
      look: 'softLight',
      horizontalAlign: 'left',
      width: 370,
      height: 32,
      x: LEFT + 185,
      y: 52,
    }),
    node('productions', { width: 160, height: 72, x: LEFT + 80, y: -10 }, [
      goodsList('layout', { size: 64, alignX: 'left', anchorX: 0, x: -80 }),
    ]),
    panel('stage', 'common:panel/pill', { width: 180, height: TOUCH, x: 36, y: -90, with: [press] }, [
      sprite('cup', 'ui:rank/crown', { width: 38, height: 38, x: -64 }),
      label('text', '', { look: 'light', width: 124, height: 40, x: 18, y: 0 }),
    ]),
    label('challengeTime', '', { look: 'light', fontSize: 20, width: 172, height: 34, x: 194, y: -14 }),
    iconButton('btnAdd', 'common:btn/plus', { width: TOUCH, height: TOUCH, x: 312, y: -12 }),
    button('btnChallenge', '挑战', { ...action, width: 190, height: 84 }, [
      sprite('red', 'common:icon/dot', { x: 84, y: 34, active: false }),
    ]),
    panel('lock', 'common:panel/pill', { ...action, width: 190, height: 64 }, [
      sprite('sign', 'common:icon/lock', { width: 42, height: 42, x: -66 }),
      label('unlockLevel', '', { look: 'light', width: 126, height: 36, x: 22, y: 0 }),
    ]),
  ]);
}

/** A screen of cards with the player's head and currencies on top. */
export const modeScreen = (back: ViewNode[], cards: ViewNode): ViewNode =>
  node('', SAFE, [
    ...back,
    cards,
    roleInfo(),
    currencyBar(),
    bottomBack(),
    button('btnShop', '商店', { color: 'green', width: 190, height: 80, hold: { right: 24, bottom: 20 } }),
  ]);

/**
 * A screen with a card for each battle mode, for controllers made with `withModes`:
 *
 *     modeHub('hall', { maze: '迷宫' })
 */
export function modeHub(
  place: Parameters<typeof room>[0],
  modes: Readonly<Record<string, string>>,
): ViewNode {
  const cards = Object.entries(modes).map(([name, title]) => modeCard(name, title));
  const top = 122;
  const height = COVER.height - top - BACK_HEIGHT - 6;
  const hold = { left: 0, right: 0, top, bottom: BACK_HEIGHT + 6 };
  const scroll = { width: 750, height, hold, with: [component('Mask')] };
  const down = { kind: 'vertical', resize: 'container', spacingY: 12, anchorY: 1, y: height / 2 } as const;
  return modeScreen(
    [
      // Larger than the safe area, to cover notches and round corners too.
      node('back', { ...COVER, hold: { left: -60, right: -60, top: -160, bottom: -100 } }, [room(place)]),
    ],
    nodeWith('actScroll', 'ScrollView', { ...scroll, content: ref('layout') }, [
      layout('layout', { ...CARD, ...down }, cards),
    ]),
  );
}
