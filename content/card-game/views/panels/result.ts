/*
 * Declares the screen after a fight, registered under panels/UICardResult: stars and title on top,
 * the team in the middle, a sheet with the rewards and the buttons below. One tree serves victory
 * and defeat, so goods and advice share the lower part of the sheet, and the ribbon has a picture
 * for either mood. Confetti is the first child and lies behind the rest; cover is the last and
 * lies in front.
 */
import { figureView } from '../../../figures/kit/figure.ts';
import { COVER, component } from '../../../views/kit/index.ts';
import {
  button,
  crew,
  goodsRow,
  label,
  layout,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  pictureStates,
  press,
  progressBar,
  ribbon,
  sprite,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * The states are listed unlit first, then lit, in the same order as in threeStars of the map. The
 * angle lets the outer stars lean in opposite directions.
 */
const star = (place: number, size: number, x: number, y: number, angle: number): ViewNode =>
  sprite(`star${place}`, 'card-game:result/star', {
    width: size,
    height: size,
    x,
    y,
    angle,
    with: [pictureStates('card-game:result/star-off', 'card-game:result/star')],
  });

/**
 * The large middle star reaches 56 + 30 + 95 = 181 above the banner's middle, 16 beyond its upper
 * edge. With the banner held at 20, that leaves 4 to the screen's edge, so neither the star nor
 * its y can grow much.
 */
const banner = node('banner', { width: 750, height: 330, hold: { top: 20, centerX: 0 } }, [
  node('stars', { width: 560, height: 200, y: 56 }, [
    star(0, 142, -186, -14, 12),
    star(1, 190, 0, 30, 0),
    star(2, 142, 186, -14, -12),
  ]),
  ribbon('ribbon', '', {
    width: 500,
    height: 120,
    y: -98,
    textName: 'title',
    with: [pictureStates('card-game:band/teal', 'card-game:band/coral')],
  }),
]);

/** The team that has fought. */
const team = crew('team', { hold: { centerX: 0, centerY: 0 } }, [
  sprite('zzz', 'card-game:icon/zzz', { x: 240, y: 136, active: false }),
]);

/**
 * Size of a reward and height of the grid with a single row. Five fit in a row, as 5 * 110 + 4 *
 * 12 = 598 is within 620. A sixth starts a second row and needs 110 + 10 = 120 more height. The
 * grid is held at the bottom, so without a taller sheet it would grow into the player's part.
 */
const GOODS = 110;

/** Rewards. The controller adapts the sheet's height to the number of items. */
const spoils = paper('spoils', { width: 692, height: 360, hold: { bottom: 184, centerX: 0 } }, [
  node('player', { width: 692, height: 230, hold: { top: 0, centerX: 0 } }, [
    sprite('tile', 'card-game:tile/3', { width: 108, height: 108, x: -264, y: 39 }, [
      sprite('face', null, { width: 84, height: 84, y: 2 }),
    ]),
    label('level', '', { look: 'heading', horizontalAlign: 'left', width: 240, height: 44, x: -70, y: 65 }),
    label('gain', '', { horizontalAlign: 'right', width: 220, height: 40, x: 192, y: 65, color: 0x2d7d22 }),
    progressBar('exp', { width: 492, height: 40, text: '', x: 56, y: 17 }),
    label('lesson', '', { horizontalAlign: 'left', fontSize: 27, width: 492, height: 72, x: 56, y: 7 }),
    panel('line', 'card-game:line', { width: 608, height: 4, y: -33 }),
    label('caption', '战利品', {
      horizontalAlign: 'left',
      width: 140,
      height: 38,
      x: -234,
      y: -61,
      color: morning.textSoft,
    }),
    label('words', '', {
      horizontalAlign: 'right',
      width: 440,
      height: 38,
      x: 84,
      y: -61,
      color: morning.textSoft,
    }),
  ]),
  goodsRow('goods', {
    width: 620,
    height: GOODS,
    size: GOODS,
    kind: 'grid',
    resize: 'container',
    spacingX: 12,
    spacingY: 10,
    hold: { bottom: 40, centerX: 0 },
  }),
  // After a defeat: screens where the player can strengthen the team
  layout('advice', { width: 620, height: 120, spacingX: 12, hold: { bottom: 36, centerX: 0 } }, [
    panel('place', 'card-game:panel/key', { width: 146, height: 118, with: [press] }, [
      sprite('picture', null, { width: 84, height: 62, y: 24 }),
      label('name', '', { width: 134, height: 36, y: -23 }),
    ]),
  ]),
]);

/** Catches leftover taps from the fight until the result has been seen. */
const cover = node('cover', { ...COVER, with: [component('TouchBlocker')] });

/**
 * The buttons and gaps take 166 + 166 + 316 + 28 = 676 of the 692. The row ends 32 + 130 = 162
 * above the screen's lower edge, below the sheet that is held at 184.
 */
const ways = layout('ways', { width: 692, height: 130, spacingX: 14, hold: { bottom: 32, centerX: 0 } }, [
  button('btnDetail', '统计', { width: 166, height: 100 }),
  button('btnReplay', '重播', { width: 166, height: 100, tone: 'teal' }),
  button('btnBack', '继续', { width: 316, height: 118, tone: 'gold' }),
]);

/**
 * cover starts active, so the buttons in ways cannot be reached until it is switched off. It has
 * to stay the last child, as it only shields what is drawn beneath it.
 */
export const result = views('card-game', {
  'panels/UICardResult': morningScreen(
    [figureView('card-game:figure/confetti', 'confetti', 'idle'), banner, team, spoils, ways, cover],
    { sun: [0, 340] },
  ),
});
