/*
 * Lays out a factory hall: plans of machines on a board, a crane, a machine with a belt and a
 * crate for the yield. The nodes of the current incident form a list of their own, `incident`,
 * which the screen adds last, so they lie over the hall and the belt. Several of them stand in the
 * same place: `deal`, the four answers and the four offers overlap when shown together. Sprites
 * with a null picture and labels with an empty text only reserve their place.
 */
import {
  goodsRow,
  label,
  moving,
  node,
  pictureStates,
  placeScreen,
  press,
  priceButton,
  priceTag,
  speech,
  spot,
  sprite,
  TOUCH,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

const picture = (name: string) => `card-game:factory/${name}`;

/** The plan of a machine on the board. For the widget `Plan`. */
const plan = (i: number): ViewNode =>
  thing(
    `plan${i}`,
    [
      node(`sheet${i}`, {}, [
        sprite('paper', picture('plan'), {
          with: [pictureStates(...['plan', 'chosen', 'locked'].map(picture))],
        }),
        sprite('outcome', null, { width: 70, height: 70, y: 16 }),
        sprite('lock', picture('lock'), { y: 16 }),
        label('words', '', { look: 'count', fontSize: 24, width: 122, height: 32, y: -40 }),
      ]),
    ],
    { ...spot(78 + 148.5 * i, 262), width: 140, height: 130, motion: 'sway' },
  );

/**
 * The lamps stand 27.2 apart along the belt, the first at x 24 and the last at 24 + 27.2 * 19 =
 * 540.8. A different number needs a new distance, or the row no longer fits the belt.
 */
const LAMPS = 20;

/** The current incident, below the left end of the belt, with the objects that resolve it. */
const incident: ViewNode[] = [
  sprite('nap', picture('nap'), spot(190, 1094)),
  thing(
    'guest',
    [sprite('feet', picture('standing'), { y: -66 }), sprite('picture', null, { width: 128, height: 128 })],
    { ...spot(106, 1058), width: 140, height: 130, motion: 'breathe', amountY: -44 },
  ),
  sprite('cable', picture('cable'), spot(132, 1004)),
  node('hurry', spot(34, 1164), [
    sprite('hourglass', 'card-game:item/hourglass-not-done', { width: 40, height: 40 }),
    label('leaves', '', { look: 'count', fontSize: 25, horizontalAlign: 'left', x: 24 }),
  ]),
  priceButton('deal', '', { ...spot(390, 1004), width: 200, height: 108 }),
  goodsRow('loot', { ...spot(380, 1104), width: 270, size: 62 }),
  ...[0, 1, 2, 3].map((i) =>
    priceTag(`answer${i}`, { ...spot(382, 951 + 60 * i), width: 200, height: TOUCH, with: [press] }),
  ),
  ...[0, 1, 2, 3].map((i) =>
    thing(`offer${i}`, [sprite('picture', null, { width: 60, height: 60, y: 9 })], {
      ...spot(i % 2 ? 420 : 272, i < 2 ? 1014 : 1114),
      width: 146,
      height: 62,
    }),
  ),
  speech('line', { ...spot(149, 942), width: 272, height: 88, tail: -40 }),
  priceTag('queue', { ...spot(574, 938), width: 120, height: TOUCH, with: [press] }),
];

/**
 * The order of the children makes the depth. The crane comes before `roof` and `board`, which hide
 * its upper part. `waiting` comes before `machine` and `lip`, so the product disappears behind
 * them as it goes down. The five plans are 148.5 apart and 140 wide, from x 78 to 672, so a sixth
 * wouldn't fit. The wrench has two nodes around its picture: the outer one holds the position, the
 * inner one moves, and the offset of 22, 31 puts the pivot away from the picture's middle.
 */
export const factoryPlace = views('card-game', {
  'places/UIFactory': placeScreen(
    [
      sprite('hall', picture('hall'), spot(375, 920)),
      sprite('pane1', picture('pane'), spot(130, 574)),
      sprite('pane2', picture('pane'), spot(620, 574)),
      sprite('gap', picture('gap'), spot(550, 677)),
      node('crane', {}, [
        sprite('piece', null, { ...spot(534, 492), width: 136, height: 198 }),
        sprite('claw', picture('claw'), spot(528, 303)),
      ]),
      sprite('roof', picture('roof'), spot(375, 18)),
      sprite('board', picture('board'), spot(375, 261)),
      ...[0, 1, 2, 3, 4].map(plan),
      thing('worker', [sprite('who', picture('worker'))], {
        ...spot(112, 676),
        width: 190,
        height: 230,
        motion: 'breathe',
      }),
      sprite('belt', picture('belt'), spot(246, 880)),
      ...Array.from({ length: LAMPS }, (_, i) =>
        sprite(`lamp${i}`, picture('lamp'), spot(24 + 27.2 * i, 846)),
      ),
      moving('waiting', 'bob', spot(358, 545), [sprite('product', null, { width: 116, height: 116 })]),
      sprite('machine', null, { ...spot(357, 675), width: 238, height: 206 }),
      sprite('lip', picture('lip'), spot(360, 587)),
      sprite('foot', picture('foot'), spot(421, 792)),
      node('wrench', spot(186, 736), [
        moving('turning', 'beckon', {}, [sprite('tool', picture('wrench'), { x: 22, y: 31 })]),
      ]),
      sprite(
        'steps',
        'card-game:panel/tag',
        {
          ...spot(440, 894),
          mode: 'sliced',
          width: 170,
          height: 46,
        },
        [label('stepsText', '', { look: 'count', fontSize: 27, width: 150, height: 38, y: 1 })],
      ),
      moving('way', 'bob', spot(690, 866), [sprite('arrow', picture('arrow'))]),
      sprite('crate', picture('crate'), spot(617, 1112)),
      label('yieldText', '', { look: 'button', fontSize: 30, width: 180, height: 44, ...spot(617, 1110) }),
      goodsRow('yield', { ...spot(617, 1022), width: 250, size: 76, spacingX: 4 }),
      ...incident,
    ],
    { hasSpeaker: true, sun: null },
  ),
});
