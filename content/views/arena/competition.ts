/*
 * Builds the screen where a player chooses between two battle modes. The stands with the winners
 * fill the upper part, and a scroll view with two cards fills the lower part. Both parts are split
 * by shares of the screen's height, so the three numbers that describe the split, 54.6%, 0.546 and
 * 45.4%, have to change together. One function builds both cards, and only names, titles and
 * colours differ.
 */
import { TOUCH } from '../../style.ts';
import { modeScreen } from '../common/modes.ts';
import { PODIUM, podium } from '../common/podium.ts';
import {
  BACK_HEIGHT,
  button,
  COVER,
  component,
  FILL,
  goodsList,
  iconButton,
  label,
  layout,
  node,
  nodeWith,
  panel,
  press,
  ref,
  ribbon,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Share of the screen's height that the cards take, at the bottom. The stands fill the rest, so both grow on tall
 * phones.
 */
const CARDS = '54.6%';
/**
 * The same share in units, for settings that need a number instead of a percentage.
 */
const HEIGHT = Math.round(COVER.height * 0.546);
/** Distance from the upper edge of the cards down to the end of the ring's picture. */
const BELOW = 42;

/** Figures on the podium until players have taken the places. */
const winners = podium((index, step) =>
  node('place', { width: 150, height: 0 }, [
    sprite('winner', `ui:backdrops/winner${index + 1}`, { y: step + 54 }),
  ]),
);

/**
 * The ring ends where the cards begin, and its picture hangs 42 lower, behind their upper edge, so
 * no gap opens there. The sand starts at 46%, just below the split at 45.4%, and continues past
 * the lower edge of the screen. Touches stop here through TouchBlocker.
 */
const stands = node('stands', { ...COVER, with: [component('TouchBlocker')] }, [
  panel('sand', 'ui:backdrops/sand', { width: 1020, hold: { top: '46%', bottom: -100, centerX: 0 } }),
  node('ring', { ...COVER, hold: { ...FILL, bottom: CARDS } }, [
    sprite('picture', 'ui:backdrops/stands', { hold: { bottom: -BELOW, centerX: 0 } }),
    node('winners', { ...PODIUM, hold: { bottom: 6, centerX: 0 } }, winners),
  ]),
]);

/**
 * The ribbon takes color and the challenge button takes button, which is why the arena can have a
 * red ribbon with a yellow button.
 */
interface Look {
  title: string;
  color: 'red' | 'blue';
  button: 'yellow' | 'blue';
}

/** A battle mode, filled by `ModeCard`. Its height depends on the screen. */
const card = (name: string, look: Look): ViewNode => {
  // Shared by the challenge button and the lock, so the lock covers exactly the button's area.
  // Both are active at first, and what fills the card has to choose. The button's upper edge is at
  // 24 + 100 = 124, and the remaining attempts stand just above it, at 128. The name of the card
  // also selects its background picture.
  const action = { width: 258, height: 100, hold: { right: 20, bottom: 24 } };
  return panel(name, `ui:backdrops/duel/${name}`, { width: 716, height: 290 }, [
    ribbon('titleBg', look.title, {
      color: look.color,
      width: 292,
      height: 70,
      hold: { left: -8, top: -16 },
    }),
    label('productionTip', '', {
      look: 'count',
      fontSize: 26,
      horizontalAlign: 'left',
      width: 220,
      height: 38,
      hold: { right: 84, top: 28 },
    }),
    iconButton('btnTip', 'common:btn/help', { width: TOUCH, height: TOUCH, hold: { right: 20, top: 20 } }),
    node('productions', { width: 280, height: 80, hold: { right: 24, top: 70 } }, [
      goodsList('layout', { size: 78, alignX: 'left', anchorX: 0, x: -140 }),
    ]),
    panel(
      'stage',
      'common:panel/pill',
      { width: 196, height: TOUCH, hold: { left: 22, bottom: 22 }, with: [press] },
      [
        sprite('cup', 'ui:rank/crown', { width: 38, height: 38, x: -70 }),
        label('text', '', { look: 'light', width: 138, height: 42, x: 20, y: 0 }),
      ],
    ),
    label('challengeTime', '', {
      look: 'light',
      fontSize: 22,
      width: 170,
      height: 34,
      hold: { right: 100, bottom: 128 },
    }),
    iconButton('btnAdd', 'common:btn/plus', {
      width: TOUCH,
      height: TOUCH,
      hold: { right: 20, bottom: 116 },
    }),
    button('btnChallenge', '挑战', { ...action, look: 'call', color: look.button }, [
      sprite('red', 'common:icon/dot', { x: 118, y: 40, active: false }),
    ]),
    panel('lock', 'common:panel/pill', action, [
      sprite('sign', 'common:icon/lock', { width: 48, height: 48, x: -88 }),
      label('unlockLevel', '', { look: 'light', width: 170, height: 42, x: 26, y: 0 }),
    ]),
  ]);
};

/**
 * Begins at the split and stops above the back bar, so the last card is not hidden by it. The top
 * is the remainder of CARDS: 100 - 54.6 = 45.4.
 */
const window = {
  width: 750,
  height: HEIGHT,
  hold: { left: 0, right: 0, top: '45.4%', bottom: BACK_HEIGHT },
} as const;

/**
 * The layout fills the window and resizes its children, so the cards share what padding and
 * spacing leave. In a window 700 high that is 700 - 20 - 14 - 26 = 640, or 320 for each card,
 * whatever height the card names itself.
 */
export const competition = views('ui', {
  'bases/competition/UICompetition': modeScreen(
    [stands],
    nodeWith('actScroll', 'ScrollView', { ...window, content: ref('layout') }, [
      layout(
        'layout',
        {
          width: 716,
          height: HEIGHT,
          kind: 'vertical',
          resize: 'children',
          spacingY: 26,
          paddingTop: 20,
          paddingBottom: 14,
          hold: FILL,
        },
        [
          card('arena', { title: '竞技场', color: 'red', button: 'yellow' }),
          card('battlefield', { title: '战场争霸', color: 'blue', button: 'blue' }),
        ],
      ),
    ]),
  ),
});
