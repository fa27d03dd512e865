/*
 * Builds the static view for `places/UIExpedition`: a train at a platform, with station signs
 * along the track and a row of punched tickets at the bottom. Everything that belongs to the train
 * is inside one `train` node, so it can be moved as a whole, while platform, guard and signs stay
 * where they are. Names, rewards and passengers start empty.
 */
import {
  goodsSign,
  label,
  moving,
  node,
  placeScreen,
  speech,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Full path of a picture in the train folder; `picture('car')` gives `card-game:train/car`.
 */
const picture = (name: string) => `card-game:train/${name}`;

/** A station's sign on two legs, with its name and reward. For the widget `GoodsSign`. */
const station = (name: string, x: number, y: number, isNext = false): ViewNode =>
  node(`${name}Place`, spot(x, y), [
    sprite('legs', picture('legs'), { y: -76 }),
    goodsSign(name, { isNext }),
  ]);

/** The punched ticket of a station that the train has passed. */
const ticket = (i: number): ViewNode =>
  thing(`past${i}`, picture('ticket'), {
    ...spot(66 + i * 123.5, 1158),
    width: 120,
    height: 48,
    motion: 'breathe',
    nameY: 0,
    nameLook: 'heading',
  });

/** A passenger who can help in fights. */
const traveller = (i: number): ViewNode =>
  thing(
    `traveller${i}`,
    [sprite('picture', null, { width: 76, height: 76 }), sprite('sill', picture('sill'), { y: -41 })],
    {
      ...spot(298 + i * 136, 789),
      width: 110,
      height: 84,
      motion: 'breathe',
      tagY: 61,
    },
  );

/**
 * A cloud of smoke. `size` scales both axes alike, so the picture keeps its proportions. Even
 * numbers bob and odd ones drift.
 */
const puff = (i: number, x: number, y: number, size: number): ViewNode =>
  moving(`puff${i}`, i % 2 ? 'drift' : 'bob', { ...spot(x, y), scaleX: size, scaleY: size }, [
    sprite('cloud', picture('puff')),
  ]);

/**
 * Of the four signs only `here` is marked as next, and it comes after the train in the list, as
 * the guard does. Each sign sits in a node with `Place` added to its name, so `here` is found
 * inside `herePlace`. The three travellers are 136 apart, at 298, 434 and 570, and must fit the
 * car at 421. The six tickets are 120 wide and 123.5 apart, from 66 to 683.5, so 3.5 stays free
 * between them.
 */
export const trainPlace = views('card-game', {
  'places/UIExpedition': placeScreen(
    [
      sprite('land', picture('land'), spot(375, 875)),
      sprite('tree1', picture('evergreen'), spot(462, 328)),
      sprite('tree2', picture('evergreen'), spot(566, 340)),
      sprite('tree3', picture('deciduous'), spot(704, 374)),
      sprite('track', picture('track'), spot(315, 746)),
      sprite('bed', picture('bed'), spot(312, 358)),
      moving('dream', 'bob', spot(372, 300), [
        sprite('zzz', 'card-game:icon/zzz', { width: 52, height: 52 }),
      ]),
      moving('ewe', 'sway', spot(616, 530), [sprite('wool', picture('ewe'))]),
      sprite('tulip', picture('tulip'), spot(333, 580)),
      station('last', 124, 334),
      station('ahead1', 470, 516),
      station('ahead0', 196, 520),
      sprite('platform', picture('platform'), spot(301, 979)),
      label('closing', '', { look: 'heading', fontSize: 30, width: 500, height: 44, ...spot(301, 974) }),
      node('train', {}, [
        puff(0, 70, 694, 0.9),
        puff(1, 40, 650, 0.66),
        sprite('car', picture('car'), spot(421, 797)),
        thing(
          'cab',
          [
            sprite('engine', picture('engine')),
            sprite('picture', null, { width: 40, height: 40, x: 44, y: 28 }),
          ],
          { ...spot(112, 800), width: 176, height: 176, motion: 'breathe', tagY: 44 },
        ),
        ...[0, 1, 2].map(traveller),
      ]),
      station('here', 142, 956, true),
      thing(
        'guard',
        [
          sprite('shade', 'card-game:place/shade', { width: 150, height: 26, y: -62 }),
          sprite('picture', null, { width: 132, height: 132 }),
          sprite('fight', 'card-game:place/fight', { x: 62, y: -44 }),
        ],
        { ...spot(330, 966), width: 140, height: 132, motion: 'breathe' },
      ),
      speech('refusal', { ...spot(496, 946), width: 164, height: 60, tail: 'left' }),
      ...[0, 1, 2, 3, 4, 5].map(ticket),
    ],
    { sun: [235, 215] },
  ),
});
