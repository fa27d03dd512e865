/*
 * Lays out the morning quiz as one screen with two states: `question_Open` shows a single question
 * with four answers, and `question_Close` shows the time and a list of results. Both lie in the
 * same region above the bottom bar, so just one of them can be seen properly at a time. They share
 * the pictures in `MARKS`, which switch by state through `pictureStates`.
 */
import {
  bottomBar,
  label,
  layout,
  list,
  morning,
  morningScreen,
  node,
  panel,
  paper,
  pictureStates,
  press,
  ribbon,
  sprite,
  views,
} from '../kit/index.ts';

/**
 * Size of an answer's button. At x -174 and 174, two of them leave a gap of 18 in the middle.
 */
const ANSWER = { width: 330, height: 122 };
/**
 * `as const` makes this a tuple, so the compiler knows that `ANSWERS[1]` exists. `MARKS` is an
 * ordinary array and needs the `!` under strict index checks.
 */
const ANSWERS = ['card-game:btn/gold', 'card-game:panel/key'] as const;
/**
 * The order matters: the answers' marks pick the entries 2 and 3 by index, while the other signs
 * take all four as their states.
 */
const MARKS = ['card-game:quiz/open', 'card-game:quiz/now', 'card-game:quiz/right', 'card-game:quiz/wrong'];

/**
 * Even numbers go left and odd ones right, and 0 and 1 form the upper row. Answer 2 thus lands at
 * (-174, -68). The button starts with the second picture of `ANSWERS`.
 */
const answer = (i: number) =>
  panel(
    `btn${i}`,
    ANSWERS[1],
    { ...ANSWER, x: i % 2 ? 174 : -174, y: i < 2 ? 70 : -68, with: [press, pictureStates(...ANSWERS)] },
    [
      label('answer', '', { look: 'heading', fontSize: 30, width: ANSWER.width - 60, height: 82, y: 4 }),
      sprite('mark', MARKS[2]!, {
        x: 146,
        y: 44,
        active: false,
        with: [pictureStates(MARKS[2]!, MARKS[3]!)],
      }),
    ],
  );

/**
 * `paperIcon` holds one sheet as a template for the row of questions. Ten fit, with 10 * 60 + 9 *
 * 6 = 654 of 710, but eleven would need 720. The ribbon's negative `top` lets it stick out above
 * the paper.
 */
const open = node('question_Open', { width: 750, height: 700, hold: { centerX: 0, bottom: 156 } }, [
  layout('paperIcon', { width: 710, height: 66, spacingX: 6, y: 318 }, [
    sprite('paper', MARKS[0]!, { width: 60, height: 60, with: [pictureStates(...MARKS)] }, [
      label('num', '', { look: 'count', fontSize: 26, width: 44, height: 36, y: 1 }),
    ]),
  ]),
  paper('page', { width: 718, height: 250, y: 128 }, [
    ribbon('head', '', {
      color: 'coral',
      width: 300,
      height: 76,
      textName: 'questionNum',
      hold: { top: -32, centerX: 0 },
    }),
    label('questionDesc', '', { look: 'heading', fontSize: 40, width: 620, height: 140, y: -8 }),
  ]),
  node('btnGroup', { width: 710, height: 270, y: -146 }, [0, 1, 2, 3].map(answer)),
]);

/**
 * The width is what remains of 750 after the list's margins of 25 on both sides.
 */
const ROW = { width: 700, height: 112 };

/**
 * Held at top and bottom, so the list gets longer on a taller screen. Its top of 420 clears the
 * maid's node, which ends at 118 + 300 = 418.
 */
const closed = node(
  'question_Close',
  { width: 750, height: 700, hold: { left: 0, right: 0, top: 420, bottom: 156 } },
  [
    panel('timeBG', 'card-game:panel/power', { width: 520, height: 62, hold: { top: 0, centerX: 0 } }, [
      label('time', '', { look: 'count', fontSize: 28, width: 490, height: 44 }),
    ]),
    list(
      'loop',
      { ...ROW, height: 600, spacingY: 8, hold: { left: 25, right: 25, top: 78, bottom: 0 } },
      panel('unit', 'card-game:panel/card', ROW, [
        sprite('sign', MARKS[0]!, { width: 62, height: 62, x: -300, with: [pictureStates(...MARKS)] }),
        label('question', '', {
          look: 'heading',
          fontSize: 28,
          horizontalAlign: 'left',
          width: 560,
          height: 42,
          x: 36,
          y: 22,
        }),
        label('result', '', {
          fontSize: 27,
          horizontalAlign: 'left',
          width: 560,
          height: 40,
          x: 36,
          y: -22,
          color: morning.textTeal,
        }),
      ]),
    ),
  ],
);

export const quiz = views('card-game', {
  'camp/UIBaseAnswer': morningScreen(
    [
      ribbon('ribbon', '早读', { width: 360, textName: 'title', hold: { top: 20, centerX: 0 } }),
      node('maid', { width: 750, height: 300, hold: { top: 118, centerX: 0 } }, [
        sprite('board', 'card-game:quiz/board', { x: 130, y: 2 }),
        node('spine', { width: 250, height: 270, anchorY: 0, x: -236, y: -142, with: [press] }),
        node('Chat', { width: 400, height: 130, x: 130, y: 14 }, [
          label('mutter', '', { look: 'heading', fontSize: 32, color: 0xfff6d8, width: 390, height: 120 }),
        ]),
      ]),
      open,
      closed,
      bottomBar([
        label('tally', '', {
          look: 'count',
          fontSize: 30,
          width: 420,
          height: 48,
          hold: { centerX: 0, top: 56 },
        }),
        sprite('btnNotice', 'card-game:btn/help', { hold: { right: 32, top: 34 }, with: [press] }),
      ]),
    ],
    { sun: [260, 120] },
  ),
});
