/*
 * Builds the static view for `places/UIHotSpring`: a pool with five seats, and a rack with five
 * towels below it. `SEATS` gives the position for three separate objects of a seat, namely the
 * free mark, the bather and the water around it. All of them exist from the start under numbered
 * names, and the bathers' pictures are still empty.
 */
import {
  label,
  moving,
  node,
  panel,
  placeScreen,
  priceButton,
  speech,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Full path of a picture in the spring folder. It is also used with a number in the name, as in
 * `towel0` to `towel4`.
 */
const picture = (name: string) => `card-game:spring/${name}`;

/**
 * Middle of each seat, from the back of the pool to the front. The order matters: the first two
 * seats are listed before the petals and the duck, the others after them.
 */
const SEATS = [
  [220, 552],
  [530, 552],
  [186, 704],
  [564, 704],
  [375, 786],
] as const;

/** A card in the water. */
const seat = (i: number): ViewNode => {
  // The index must be from 0 to 4. The assertion only satisfies the compiler; another index would
  // fail when the pair is unpacked.
  const [x, y] = SEATS[i]!;
  return thing(`seat${i}`, [sprite('picture', null, { width: 132, height: 132, y: -2 })], {
    ...spot(x, y),
    width: 140,
    height: 128,
    tagY: 6,
  });
};

/**
 * Mark of a free seat, 14 lower than the bather's middle, so seat 0 has it at 220, 566.
 */
const free = (i: number): ViewNode => {
  const [x, y] = SEATS[i]!;
  return sprite(`free${i}`, picture('free'), spot(x, y + 14));
};

/**
 * The water in front of a bather, and the heart above. They aren't children of the bather, because they don't move
 * with it.
 */
const waterAround = (i: number): ViewNode => {
  // Same spot as the bather, so the two match until one of them moves.
  const [x, y] = SEATS[i]!;
  return node(`around${i}`, spot(x, y), [
    sprite('wave', picture('wave'), { y: -60, width: 166, height: 56 }),
    moving('love', 'beckon', { y: 92 }, [
      sprite('heart', picture('heart')),
      label('fond', '', { look: 'count', fontSize: 30, y: 3 }),
    ]),
    sprite('flown', picture('heart'), { active: false }),
  ]);
};

/** A towel with a card that can be invited. */
const towel = (i: number): ViewNode =>
  thing(
    `towel${i}`,
    [
      sprite('cloth', picture(`towel${i}`)),
      sprite('picture', null, { width: 72, height: 72, y: 18 }),
      sprite('plus', 'card-game:btn/plus', { width: 36, height: 36, x: 34, y: 58 }),
      sprite('fondness', 'card-game:icon/heart', { width: 22, height: 22, x: -37, y: -52 }),
    ],
    { ...spot(91 + i * 101, 1056), width: 100, height: 148, motion: 'breathe', amountY: -53 },
  );

/**
 * Even numbers bob and odd ones sway, which keeps the wisps out of step.
 */
const steam = (i: number, x: number, y: number): ViewNode =>
  moving(`steam${i}`, i % 2 ? 'sway' : 'bob', spot(x, y), [sprite('wisp', picture('steam'))]);

/**
 * Even numbers bob and odd ones drift.
 */
const petal = (i: number, x: number, y: number): ViewNode =>
  moving(`petal${i}`, i % 2 ? 'drift' : 'bob', spot(x, y), [sprite('bloom', picture('petal'))]);

/**
 * The indices 0 to 4. The towels use them too, so a further seat would also add a towel, 101 to
 * the right of the last, and need a picture for it.
 */
const seats = SEATS.map((_, i) => i);

/**
 * The free marks come first, so that every bather is listed after them. `flatMap` keeps each
 * bather directly before its own water, which has to lie in front of it. Seats 0 and 1 come before
 * the floating petals and the duck, seats 2 to 4 after them, so things float between the two rows.
 */
export const springPlace = views('card-game', {
  'places/UIHotSpring': placeScreen(
    [
      sprite('hills', picture('hills'), spot(375, 265)),
      sprite('fence', picture('fence'), spot(375, 335)),
      sprite('ground', 'card-game:place/ground', spot(375, 676)),
      moving('tree', 'sway', spot(62, 470), [sprite('crown', picture('tree'), { y: 72 })]),
      ...[300, 450].map((x, i) => sprite(`peg${i}`, picture('peg'), spot(x, 310))),
      panel('sign', picture('sign'), { width: 252, height: 66, ...spot(375, 266) }, [
        label('today', '', { look: 'heading', fontSize: 27, width: 226, height: 40, y: 2 }),
      ]),
      sprite('pool', picture('pool'), spot(375, 665)),
      sprite('spout', picture('spout'), spot(386, 436)),
      steam(0, 376, 540),
      steam(1, 62, 612),
      steam(2, 692, 612),
      ...seats.map(free),
      ...seats.slice(0, 2).flatMap((i) => [seat(i), waterAround(i)]),
      node('petals', {}, [
        petal(0, 232, 650),
        petal(1, 456, 600),
        petal(2, 500, 640),
        petal(3, 300, 736),
        petal(4, 474, 796),
      ]),
      moving('duck', 'drift', spot(456, 662), [sprite('swimmer', picture('duck'))]),
      ...seats.slice(2).flatMap((i) => [seat(i), waterAround(i)]),
      steam(3, 252, 760),
      steam(4, 512, 770),
      thing(
        'teller',
        [
          sprite('picture', null, { width: 110, height: 110 }),
          speech('secret', { width: 136, height: 58, y: 104 }),
        ],
        {
          ...spot(664, 432),
          width: 120,
          height: 120,
          motion: 'breathe',
          // Includes the speech bubble in the speaker's touch area
          tagY: 0,
          amountY: 116,
        },
      ),
      sprite('deck', picture('deck'), spot(375, 1222)),
      sprite('rack', picture('rack'), spot(294, 1058)),
      ...seats.map(towel),
      label('line', '', { look: 'count', fontSize: 25, width: 500, height: 36, ...spot(294, 1160) }),
      priceButton('heat', '', { width: 156, height: 98, ...spot(660, 1006) }),
      priceButton('scatter', '', { width: 156, height: 98, ...spot(660, 1110) }),
    ],
    { hasSpeaker: true, sun: [-245, 215] },
  ),
});
