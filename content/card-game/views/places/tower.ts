/*
 * Builds the static view for `places/UITower`, a shaft of floors that scrolls up and down, with
 * four medals beside it. The `floors` column holds one model floor. Things that belong to a
 * certain floor, such as the foe, the chest or the ladder, are not part of that model but sit in
 * separate nodes of a floor's size. A position inside such a node therefore means the same as
 * inside a floor, once the node has been moved there.
 */
import {
  goodsRow,
  label,
  layout,
  moving,
  node,
  panel,
  pictureStates,
  placeScreen,
  scrollView,
  sleeper,
  spot,
  sprite,
  thing,
  type ViewNode,
  views,
} from '../kit/index.ts';

/**
 * Full path of a picture in the tower folder. It is also handed straight to `map` for the room
 * pictures, which passes the index as a second argument, so it must keep a single parameter.
 */
const picture = (name: string) => `card-game:tower/${name}`;

/** Height of a floor. The controller uses the same number. */
const FLOOR = 226;
/** Distance from a floor's middle down to its boards. */
const BOARDS = 91;

/** A floor: closed if it is above the player, with a sleeping enemy if it is below. */
const floor = node('floor', { width: 750, height: FLOOR }, [
  sprite('ropes', picture('ropes'), { x: -284, y: 74 }),
  sprite('room', picture('room1'), {
    x: -59,
    y: -10,
    with: [pictureStates(...['room1', 'room2', 'top'].map(picture))],
  }),
  sprite('closed', picture('closed'), { x: -65, y: -32 }),
  node('asleep', { x: -61, y: -40 }, [
    sprite('pane', picture('pane')),
    sleeper('sleeper', null, { width: 88, height: 88, y: -14 }),
    sprite('sill', picture('sill'), { y: -54 }),
  ]),
  sprite('box', picture('chest'), {
    x: 50,
    y: 52 - BOARDS,
    with: [pictureStates(picture('chest'), picture('open'))],
  }),
  panel(
    'sign',
    'card-game:place/board',
    {
      ...{ width: 104, height: 66, x: -302, y: 24 },
      with: [pictureStates('card-game:place/board', 'card-game:place/board-gold')],
    },
    [label('number', '', { look: 'button', fontSize: 28, width: 86, height: 40, y: 3 })],
  ),
]);

/** Objects that the controller moves to the same floor. */
const onSameFloor = (name: string, children: ViewNode[]): ViewNode =>
  node(name, { width: 750, height: FLOOR }, children);

/**
 * One of the four medals at the right edge. It starts without a picture. From top to bottom come
 * the tag at 92, the name at 51 and the amount at -77, so the 152 between two medals has to hold
 * the lower one's tag and the upper one's amount.
 */
const medal = (name: string, y: number): ViewNode =>
  thing(name, null, { ...spot(672, y), width: 104, height: 108, amountY: -77, nameY: 51, tagY: 92 });

/**
 * `floors` has its anchor at the top and takes its height from its children, so added floors
 * extend it downward. Standing things get half their height minus `BOARDS` as y: the chest is 104
 * high, 52 - 91 gives -39, and its lower edge lands on the boards at -91. The same chest position
 * is used for the box in a floor, so the two match. The climber has no y here and isn't in a floor
 * node, so it can move between floors. The medals are named `tower1` to `tower4`, counted from 1.
 */
export const towerPlace = views('card-game', {
  'places/UITower': placeScreen(
    [
      scrollView(
        'climb',
        { width: 1080, height: 950, hold: { top: 200, bottom: 130, centerX: 0 } },
        node('shaft', { width: 1080, height: 2000 }, [
          layout('floors', { width: 750, anchorY: 1, kind: 'vertical', resize: 'container' }, [floor]),
          sprite('hall', picture('hall')),
          onSameFloor('ahead', [
            thing('pass', 'card-game:item/ticket', {
              width: 92,
              height: 92,
              x: -137,
              y: 44 - BOARDS,
              tagY: 52,
            }),
          ]),
          onSameFloor('next', [
            thing(
              'foe',
              [
                sprite('glow', picture('glow')),
                sprite('lit', picture('lit')),
                sprite('picture', null, { width: 132, height: 132, y: -8 }),
                sprite('sill', picture('sillLit'), { y: -74 }),
                sprite('swords', picture('swords'), { x: 92, y: 58 }),
              ],
              { width: 232, height: 156, x: -20, y: 78 - BOARDS, motion: 'beckon' },
            ),
          ]),
          onSameFloor('below', [
            thing('sweep', 'card-game:item/broom', {
              width: 92,
              height: 92,
              x: -160,
              y: 44 - BOARDS,
              motion: 'sway',
              tagY: 52,
            }),
          ]),
          onSameFloor('beside', [
            thing('again', 'card-game:item/hourglass-not-done', {
              width: 84,
              height: 84,
              x: 40,
              y: 42 - BOARDS,
              tagY: 50,
            }),
          ]),
          onSameFloor('here', [
            sprite('ladder', picture('ladder'), { x: -174, y: 28 }),
            goodsRow('reward', { width: 230, size: 66, spacingX: 6, x: 36, y: 82 }),
            thing('chest', picture('chest'), {
              width: 104,
              height: 104,
              x: 50,
              y: 52 - BOARDS,
              motion: 'beckon',
              tagY: 66,
            }),
          ]),
          thing('climber', [node('figure', { width: 150, height: 160, anchorY: 0, y: -80 })], {
            ...{ width: 130, height: 160, x: -174, motion: 'breathe' },
          }),
        ]),
      ),
      moving('cloud1', 'drift', { width: 0, height: 0, hold: { top: 176, centerX: -245 } }, [
        sprite('cloud', picture('cloud1')),
      ]),
      moving('cloud2', 'drift', { width: 0, height: 0, hold: { top: 202, centerX: 65 } }, [
        sprite('cloud', picture('cloud2')),
      ]),
      sprite('mist1', 'card-game:sky/cloud1', { hold: { bottom: 112, centerX: -330 } }),
      sprite('mist2', 'card-game:sky/cloud3', { hold: { bottom: 104, centerX: 250 } }),
      ...[318, 470, 622, 774].map((y, i) => medal(`tower${i + 1}`, y)),
    ],
    {
      sun: [240, 230],
      next: { width: 476, x: 6 },
      buttons: [
        thing(
          'prints',
          [sprite('medal', 'card-game:medal'), sprite('picture', null, { width: 56, height: 56, y: 4 })],
          {
            ...{ width: 92, height: 92, hold: { right: 20, top: 14 }, nameY: 40 },
          },
        ),
      ],
    },
  ),
});
