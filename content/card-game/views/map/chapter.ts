/*
 * Describes three pop-ups of the chapter map and registers them under the keys by which
 * controllers load them. Texts that depend on progress start empty, and the house pictures start
 * as null. The first two pass `close: null` and offer one golden button instead, while the board
 * of chapters leaves `close` at its default and repeats one row in a list.
 */
import { figureView } from '../../../figures/kit/figure.ts';
import {
  button,
  goodsRow,
  guest,
  label,
  layout,
  list,
  morning,
  node,
  panel,
  pictureStates,
  popup,
  press,
  progressBar,
  sprite,
  views,
} from '../kit/index.ts';

/** The star boxes that have opened, and what they contain. */
const boxTip = popup({ width: 600, height: 560, title: '都打开了', close: null, gap: 10 }, [
  layout('stars', { width: 520, height: 250, kind: 'vertical', spacingY: 8, x: 0, y: 90 }, [
    panel('line', 'card-game:panel/card', { width: 500, height: 70 }, [
      sprite('chest', 'card-game:map/box1-open', {
        width: 66,
        height: 60,
        x: -198,
        with: [pictureStates(...[1, 2, 3].map((box) => `card-game:map/box${box}-open`))],
      }),
      label('text', '', { horizontalAlign: 'left', width: 380, height: 40, x: 40 }),
    ]),
  ]),
  button('btnGet', '收下', { tone: 'gold', width: 280, height: 108, x: 0, y: -176 }),
]);

/** Summary after a chapter's last stage. */
const finished = popup({ width: 640, height: 700, title: '通关', close: null, gap: 10 }, [
  sprite('rays', 'card-game:map/glow', { width: 420, height: 400, x: 0, y: 130, opacity: 190 }),
  sprite('house', null, { width: 214, height: 260, x: 0, y: 16, anchorY: 0 }),
  sprite('zzz', 'card-game:icon/zzz', { x: 120, y: 250 }),
  node('confetti', { x: 0, y: 90, active: false }, [figureView('card-game:figure/confetti', 'bits', 'idle')]),
  label('chapterName', '', { look: 'heading', fontSize: 34, width: 540, height: 48, x: 0, y: -26 }),
  label('summary', '', { width: 540, height: 76, x: 0, y: -88, color: morning.textSoft }),
  layout('gain', { width: 400, height: 64, spacingX: 10, x: 0, y: -156 }, [
    sprite('star', 'card-game:item/glowing-star', { width: 52, height: 52 }),
    label('exp', '', { look: 'heading', fontSize: 32, height: 44 }),
  ]),
  button('btnQuit', '继续走', { tone: 'gold', width: 280, height: 108, x: 0, y: -248 }),
]);

/**
 * Six rows with gaps of 8 take 844 of the list's 900; a seventh makes 986.
 */
const ROW = { width: 626, height: 134 };

/**
 * `slider` and `lock` share the same spot and left edge (-179), so show just one of them. Neither
 * these nor `clear` and `dot` start inactive, so whatever fills the row must hide those that don't
 * apply.
 */
const row = panel(
  'row',
  'card-game:panel/card',
  { ...ROW, with: [press, pictureStates('card-game:panel/card', 'card-game:panel/next')] },
  [
    sprite('house', null, { width: 98, height: 118, x: -250, y: 4 }),
    label('name', '', {
      look: 'heading',
      fontSize: 28,
      horizontalAlign: 'left',
      width: 270,
      height: 40,
      x: -44,
      y: 30,
    }),
    progressBar('slider', { width: 250, height: 32, tone: 'gold', text: '', x: -54, y: -24 }),
    label('lock', '', {
      horizontalAlign: 'left',
      width: 270,
      height: 40,
      x: -44,
      y: -24,
      color: morning.textSoft,
    }),
    goodsRow('rewards', { width: 170, size: 76, x: 206 }),
    sprite('clear', 'common:icon/check', { width: 44, height: 44, x: -200, y: -36 }),
    sprite('dot', 'card-game:icon/dot', { x: 298, y: 52 }),
  ],
);

/**
 * The guest stands on -455 and reaches about -187, inside the list's area, which runs from 424
 * down to -476. Four rows take 560 and end at -136, clear of it; a fifth ends at -278 and would
 * overlap it.
 */
const board = popup({ width: 690, height: 1010, title: '走过的路', gap: 10 }, [
  guest({ x: 0, y: -455 }),
  list('chapters', { width: 636, height: 900, spacingY: 8, x: 0, y: -26 }, row),
]);

/**
 * `map/UIGetGeneTemplate` holds the summary of a finished chapter. Change a key only together with
 * the controller that loads it.
 */
export const chapterViews = views('card-game', {
  'map/UIBoxTip': boxTip,
  'map/UIGetGeneTemplate': finished,
  'map/UIChapterBoard': board,
});
