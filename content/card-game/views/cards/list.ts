/*
 * Lays out the collection of cards: tabs for the races, a scrolling list and a bar with the total.
 * The list repeats `row`, which holds enough cards for the widest screen and also a heading that
 * can take their place. In `girl` the card's own components are removed and `press` sits on the
 * node around it, so the whole cell is the target for taps.
 */
import {
  bottomBar,
  button,
  cardCell,
  label,
  layout,
  list,
  morningScreen,
  node,
  panel,
  press,
  progressBar,
  ribbon,
  sprite,
  tabBar,
  tag,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * The frame inside is 184 wide but scaled by 0.94, which gives about 173 and so fits into 176.
 */
const CELL = { width: 176, height: 306 };
/**
 * Used both between the cards and in the width of a row, so the two stay in step.
 */
const GAP = 5;
/** Cards side by side on a phone, and on a tablet. */
const ACROSS = { usual: 4, most: 5 };

/** A card that the player has, or the pieces of one that he lacks. */
const girl = (name: string): ViewNode =>
  node(name, { ...CELL, with: [press] }, [
    node('frame', { width: 184, height: 262, y: 20, scaleX: 0.94, scaleY: 0.94 }, [
      { ...cardCell('card', { x: 0, y: 0 }), components: [] },
      sprite('veil', 'card-game:card/veil', { active: false }),
    ]),
    sprite('core', 'card-game:medal', { width: 50, height: 50, x: 66, y: 2, active: false }, [
      sprite('coreIcon', null, { width: 32, height: 32 }),
    ]),
    tag('fights', '上阵', { width: 64, height: 36, x: -50, y: 2, active: false }),
    progressBar('pieces', { width: 158, height: 34, tone: 'gold', text: '', y: -132 }),
    button('btnRecruit', '合成', { tone: 'green', width: 140, height: 72, y: 14, active: false }),
  ]);

/**
 * Four cards with a gap each: 4 * (176 + 5) = 724. That is also the list's width, 750 without its
 * margins of 13.
 */
const ROW = { width: ACROSS.usual * (CELL.width + GAP), height: CELL.height };

/**
 * The heading lies over the lower part of the cards, so a row is meant to show one or the other.
 * It starts hidden.
 */
const row = node('row', ROW, [
  // The controller sets its width to as many cards as fit
  layout(
    'girls',
    { ...ROW, alignX: 'left', spacingX: GAP, hold: { top: 0, centerX: 0 } },
    Array.from({ length: ACROSS.most }, (_, i) => girl(`girl${i}`)),
  ),
  node('division', { width: 700, height: 56, hold: { bottom: 0, centerX: 0 }, active: false }, [
    panel('line', 'card-game:line', { width: 690, height: 4 }),
    panel('sign', 'card-game:panel/tag', { width: 240, height: 44 }, [
      label('divisionText', '还没报到的', { look: 'count', fontSize: 26, width: 220, height: 36 }),
    ]),
  ]),
]);

/**
 * The position links a name to its icon: the first gets the star, and the others get `race1` to
 * `race4` in this order. Insert a race in both places.
 */
const RACES = ['全部', '青草', '星夜', '齿轮', '海浪'] as const;

/**
 * Five tabs of 138 take 690 of the screen's 750, so a sixth would need narrower ones.
 */
export const cardList = views('card-game', {
  'cards/UICardList': morningScreen([
    ribbon('ribbon', '卡牌', { width: 420, textName: 'title', hold: { top: 30, centerX: 0 } }),
    tabBar('selected_bar', RACES, {
      tabWidth: 138,
      icons: ['card-game:icon/star', ...[1, 2, 3, 4].map((race) => `card-game:card/race${race}`)],
      hold: { top: 134, centerX: 0 },
    }),
    list(
      'scroller',
      { width: 724, height: 960, spacingY: 8, hold: { left: 13, right: 13, top: 222, bottom: 140 } },
      row,
    ),
    node('nobody', { width: 600, height: 300, active: false }, [
      sprite('zzz', 'card-game:icon/zzz', { y: 60 }),
      label('nobodyText', '这一族的人都还在床上', { look: 'heading', width: 580, height: 60, y: -40 }),
    ]),
    bottomBar([
      panel('total', 'card-game:panel/pill', { width: 300, height: 52, hold: { centerX: -20, top: 48 } }, [
        label('count', '', { look: 'count', fontSize: 28, width: 270, height: 40, y: 1 }),
      ]),
      button('btnSell', '碎片', { tone: 'blue', width: 170, hold: { right: 24, top: 28 } }),
    ]),
  ]),
});
