/*
 * Builds the static view for `places/UIMorningRun`, a race track with six lanes. For each index
 * there is a stake with the gains and a lane that holds a runner and a cheer chip. Stakes and
 * lanes step by the same 9.7 across and 119 down, which keeps them side by side. Runner and chip
 * are children of the lane, so their positions count from its start and not from the screen.
 */
import {
  autoplayClip,
  label,
  layout,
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

/**
 * Full path of a picture in the run folder; `picture('tree')` gives `card-game:run/tree`.
 */
const picture = (name: string) => `card-game:run/${name}`;

/**
 * Tilt of the cheer chip in a lane. The runner beside it gets no angle and stays upright.
 */
const SLOPE = 14.7;

/** A lane. Its origin is the start, from which the controller moves the runner. */
const lane = (i: number): ViewNode =>
  node(`lane${i}`, { ...spot(115.8 + 9.7 * i, 539 + 119 * i), width: 0, height: 0 }, [
    thing(
      `runner${i}`,
      [
        sprite('shade', 'card-game:place/shade', { width: 116, height: 24, y: -54 }),
        sprite('dust', picture('dust'), { x: -78, y: -46 }),
        node('run', { width: 0, height: 0, with: [autoplayClip('card-game:place/run')] }, [
          node('foot1', { x: -24 }, [sprite('left', picture(`foot${i}`), { y: -46 })]),
          node('foot2', { x: 24 }, [sprite('right', picture(`foot${i}`), { y: -46 })]),
          node('body', {}, [
            sprite('head', picture(`awake${i}`), {
              with: [pictureStates(picture(`awake${i}`), picture(`asleep${i}`))],
            }),
          ]),
        ]),
        node('beside', { width: 0, height: 0 }, [
          sprite('carried', null, { width: 46, height: 46, y: 4 }),
          sprite('zzz', 'card-game:icon/zzz', { width: 44, height: 44, y: 44 }),
        ]),
      ],
      { width: 112, height: 116, motion: 'breathe' },
    ),
    thing(
      `cheer${i}`,
      [
        panel(
          'chip',
          'card-game:place/chip/green',
          {
            width: 178,
            height: 54,
            with: [pictureStates(...['green', 'gold', 'grey'].map((tone) => `card-game:place/chip/${tone}`))],
          },
          [
            sprite('horn', 'card-game:item/megaphone', { width: 34, height: 34, x: -66, y: 3 }),
            label('who', '', { look: 'button', fontSize: 25, width: 126, height: 40, x: 16, y: 3 }),
          ],
        ),
      ],
      { width: 178, height: 80, angle: SLOPE, motion: 'breathe' },
    ),
  ]);

/**
 * The board beside a lane's start, 53.8 to the left of the lane's origin and 19 above it. Stake 5
 * is at 110.5, 1115 and lane 5 at 164.3, 1134. If the step of one changes, the other has to
 * follow. `gifts` holds a single row of height 32 but has room for two.
 */
const stake = (i: number): ViewNode =>
  thing(
    `stake${i}`,
    [
      sprite('board', picture('board'), { with: [pictureStates(picture('board'), picture('board-gold'))] }),
      layout('gifts', { kind: 'vertical', width: 92, height: 64, y: 8 }, [
        node('gift', { width: 92, height: 32 }, [
          sprite('gain', null, { width: 30, height: 30, x: -24 }),
          label('size', '', { look: 'count', fontSize: 25, width: 46, height: 32, x: 18 }),
        ]),
      ]),
    ],
    { ...spot(62 + 9.7 * i, 520 + 119 * i), width: 110, height: 96, motion: 'breathe' },
  );

/**
 * One index for each lane. Stakes and lanes are both made from this list, so neither can exist
 * without the other.
 */
const all = [0, 1, 2, 3, 4, 5];

/**
 * All stakes come before all lanes, so a runner is listed after every stake and not only after its
 * own. `golden` has no spot: its light is shifted by 398.2 and 142 from the node's own origin, and
 * that shift has to be counted in when the node is placed. The confetti starts inactive. The horn
 * is mirrored by its negative scale, with the waves on its left.
 */
export const runPlace = views('card-game', {
  'places/UIMorningRun': placeScreen(
    [
      sprite('ground', 'card-game:place/ground', { ...spot(375, 950), width: 1080, height: 1180 }),
      sprite('tree', picture('tree'), spot(302, 336)),
      sprite('fir', picture('fir'), spot(372, 336)),
      sprite('bunting', picture('bunting'), spot(465, 265)),
      moving('flag', 'sway', spot(680, 190), [sprite('chequered', picture('flag'))]),
      sprite('track', picture('track'), spot(511, 707)),
      node('golden', { width: 0, height: 0 }, [sprite('light', picture('golden'), { x: 398.2, y: 142 })]),
      sprite('finish', picture('finish'), spot(666, 595)),
      ...all.map(stake),
      ...all.map(lane),
      sprite('confetti', picture('confetti'), { active: false }),
      sprite('tulip1', picture('tulip'), spot(34, 1140)),
      sprite('tulip2', picture('tulip'), spot(470, 1146)),
      sprite('mushroom', picture('mushroom'), spot(424, 1154)),
      sprite('fan', picture('bed'), spot(646, 1128)),
      moving('megaphone', 'beckon', spot(562, 1092), [
        sprite('horn', picture('horn'), { scaleX: -1 }),
        sprite('waves', picture('waves'), { x: -54, y: -8, scaleX: 0.8, scaleY: 0.8 }),
      ]),
    ],
    { sun: [-217, 278], next: { width: 476 } },
  ),
});
