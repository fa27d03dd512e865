/*
 * Lays out the cup: a podium with the sleeping champion at the top and a board below it, which
 * carries either a `bracket` of matches or a `list` of notes. Seats, wires, swords and buttons are
 * separate nodes that belong together only through the numbers in their names. Matches 0 to 3 are
 * the first round, 4 and 5 the second, and 6 the last. Frames and notes switch pictures by state,
 * and the other texts and pictures start empty.
 */
import {
  goodsRow,
  label,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:cup/${name}`;

/** Frames of a contender: still in the cup, out, the player's own, not known yet. */
const frames = pictureStates(...['alive', 'out', 'own', 'unknown'].map(picture));
/**
 * The first three states match those of `frames`, so the same index fits both. `frames` has a
 * fourth one, `unknown`, for which there is no note.
 */
const notes = pictureStates(...['note-alive', 'note-out', 'note-own'].map(picture));

/** A contender of the quarter-finals. The name runs from top to bottom. For the widget `Contender`. */
const quarterfinalist = (i: number): ViewNode =>
  thing(
    `seat${i}`,
    [
      panel('plate', picture('note-alive'), { width: 54, height: 176, y: -42, with: [notes] }, [
        label('who', '', { look: 'heading', fontSize: 25, width: 34, height: 156, y: 1 }),
      ]),
      sprite('frame', picture('alive'), { width: 80, height: 80, y: 76, with: [frames] }),
      sprite('picture', null, { width: 58, height: 58, y: 78 }),
    ],
    { ...spot([77, 157, 249, 329, 421, 501, 593, 673][i]!, 1028), width: 78, height: 240, motion: 'breathe' },
  );

/** A contender of a later round. */
const laterContender = (i: number, x: number, y: number): ViewNode =>
  thing(
    `seat${i}`,
    [
      sprite('frame', picture('unknown'), { width: 118, height: 118, y: 10, with: [frames] }),
      sprite('picture', null, { width: 86, height: 86, y: 13 }),
      panel('plate', picture('note-alive'), { width: 130, height: 44, y: -50, with: [notes] }, [
        label('who', '', { look: 'heading', fontSize: 24, width: 110, height: 32, y: 2 }),
      ]),
    ],
    { ...spot(x, y), width: 126, height: 142, motion: 'breathe' },
  );

/** Lines from both sides of a match to its winner. The controller lights the winner's half. */
const matchLines = ([kind, x, y]: (typeof MATCHES)[number], i: number): ViewNode =>
  sprite(`wire${i}`, picture(`${kind}0`), {
    ...spot(x, y),
    with: [pictureStates(...[0, 1, 2].map((winner) => picture(`${kind}${winner}`)))],
  });

/**
 * The index is the number of the match and must stay in step with the `versus` and `matchButton`
 * calls. Match m of the first round stands between seats 2m and 2m + 1, and its winner's seat is 8
 * + m: match 0 joins seats 0 and 1 at x 77 and 157, so its wire and seat 8 are at 117. Match 4
 * joins seats 8 and 9 at 117 and 289, and leads to seat 12 at 203. The names in the first column
 * are the beginnings of the picture names, to which `matchLines` adds 0, 1 or 2.
 */
const MATCHES = [
  ['eight', 117, 878],
  ['eight', 289, 878],
  ['eight', 461, 878],
  ['eight', 633, 878],
  ['four', 203, 684],
  ['four', 547, 684],
  ['two', 375, 551],
] as const;

/** A match's button, for watching it or cheering. `versus` adds crossed swords while it runs. */
const matchButton = (i: number, x: number, y: number): ViewNode =>
  thing(`match${i}`, [], { ...spot(x, y), width: 150, height: 60, tagY: 0, amountY: 0 });
/**
 * Shares its number with the button but is a node of its own at another point, so it can be shown
 * or hidden while the button stays. In match 0 the swords are at y 954, between the two seats, and
 * the button at 888, on the wire. The size is a parameter because the seats of the first round
 * leave less room: 44 there, 74 and 70 later.
 */
const versus = (i: number, x: number, y: number, size: number): ViewNode =>
  moving(`versus${i}`, 'beckon', spot(x, y), [
    sprite('swords', picture('versus'), { width: size, height: size }),
  ]);

/** A note on the board with a team, a rival or a champion. The controller sets its position. */
const boardNote = (i: number): ViewNode =>
  thing(
    `entry${i}`,
    [
      panel('plate', picture('note-alive'), { width: 162, height: 214, with: [notes] }, [
        label('who', '', { look: 'heading', fontSize: 25, width: 134, height: 34, y: -26 }),
        label('worth', '', { fontSize: 23, width: 134, height: 32, y: -60 }),
      ]),
      sprite('frame', picture('alive'), { width: 96, height: 96, y: 46, with: [frames] }),
      sprite('picture', null, { width: 70, height: 70, y: 48 }),
      sprite('pin', picture('pin'), { y: 100 }),
    ],
    { width: 162, height: 214, angle: i % 2 ? 1.6 : -1.6, motion: 'breathe', tagY: 106, amountY: 0 },
  );

/**
 * `right` is the distance from the right edge of the screen, so the buttons keep to that edge on
 * wider screens. At 16 and 114, with a width of 92, they are 6 apart.
 */
const round = (name: string, icon: string, right: number): ViewNode =>
  thing(name, [sprite('medal', 'card-game:medal'), sprite('sign', icon, { width: 54, height: 54, y: 4 })], {
    ...{ width: 92, height: 92, hold: { right, top: 14 }, nameY: 40 },
  });

/**
 * Drawing order matters in the bracket: the wires come first and run under the seats, and the
 * buttons come last. Button 0 covers y 858 to 918, while the seats below it begin at 908, so the
 * strip they share belongs to the button. A button has no picture of its own, since the wire under
 * it is what the player sees. In the list, all eight notes start at the same point, with tilts of
 * 1.6 to alternate sides. The flags on the right are mirrored copies: 106 and 644 lie equally far
 * from 375.
 */
export const cupPlace = views('card-game', {
  'places/UICup': placeScreen(
    [
      sprite('light', picture('light'), spot(375, 340)),
      // The outer ones are only visible on tablets
      ...[-110, 106].map((x, i) => sprite(`flags${i}`, picture('bunting'), spot(x, 236))),
      ...[644, 860].map((x, i) =>
        sprite(`flags${i + 2}`, picture('bunting'), { ...spot(x, 236), scaleX: -1 }),
      ),
      goodsRow('award', { ...spot(375, 236), width: 300, size: 68 }),
      sprite('grass', 'card-game:place/ground', { ...spot(375, 1460), width: 1080 }),
      sprite('podium', picture('podium'), spot(376, 442)),
      label('first', '1', { look: 'button', fontSize: 38, ...spot(375, 438) }),
      label('second', '2', { look: 'button', fontSize: 34, ...spot(228, 462) }),
      label('third', '3', { look: 'button', fontSize: 32, ...spot(522, 466) }),
      moving('sleep', 'breathe', spot(375, 400), [
        sprite('bed', picture('bed'), { y: 52 }),
        sprite('champion', null, { width: 62, height: 62, x: -30, y: 72 }),
        sprite('crown', picture('crown'), { x: -34, y: 104, angle: 10 }),
      ]),
      sprite('board', picture('board'), spot(375, 966)),
      moving('umpire', 'breathe', spot(655, 490), [sprite('referee', picture('referee'), { y: 39 })]),
      moving('dreams', 'bob', spot(716, 402), [
        sprite('zzz', 'card-game:icon/zzz', { width: 50, height: 50 }),
      ]),
      thing('trophy', picture('trophy'), {
        ...{ ...spot(92, 414), width: 110, height: 110, motion: 'breathe', nameY: 62 },
      }),
      node('bracket', {}, [
        ...MATCHES.map(matchLines),
        ...[0, 1, 2, 3, 4, 5, 6, 7].map(quarterfinalist),
        laterContender(8, 117, 782),
        laterContender(9, 289, 782),
        laterContender(10, 461, 782),
        laterContender(11, 633, 782),
        laterContender(12, 203, 600),
        laterContender(13, 547, 600),
        versus(0, 117, 954, 44),
        versus(1, 289, 954, 44),
        versus(2, 461, 954, 44),
        versus(3, 633, 954, 44),
        versus(4, 203, 774, 74),
        versus(5, 547, 774, 74),
        versus(6, 375, 594, 70),
        matchButton(0, 117, 888),
        matchButton(1, 289, 888),
        matchButton(2, 461, 888),
        matchButton(3, 633, 888),
        matchButton(4, 203, 692),
        matchButton(5, 547, 692),
        matchButton(6, 375, 536),
        label('soon', '', { look: 'count', fontSize: 25, ...spot(375, 668), width: 200, height: 72 }),
      ]),
      node('list', {}, [
        sprite('clock', 'card-game:item/alarm-clock', { ...spot(156, 562), width: 56, height: 56 }),
        label('stage', '', { look: 'button', fontSize: 32, ...spot(390, 544), width: 560, height: 42 }),
        label('hint', '', { look: 'count', fontSize: 25, ...spot(390, 584), width: 560, height: 36 }),
        ...[0, 1, 2, 3, 4, 5, 6, 7].map(boardNote),
      ]),
    ],
    {
      sun: [0, 340],
      next: { width: 380, x: -44 },
      buttons: [
        round('schedule', 'card-game:item/alarm-clock', 114),
        round('report', 'card-game:item/scroll', 16),
      ],
    },
  ),
});
