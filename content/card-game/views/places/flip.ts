/*
 * Builds the static view for `places/UIFlip`, a table laid for tea with six cards on it. Each row
 * of `CARDS` goes through `card`, which takes the row's index for the names `card0` to `card5` and
 * `side0` to `side5`. Back, front, goods and words share one `sheet`, so whatever turns the sheet
 * turns them together. The goods picture and the texts start empty and are only reserved places
 * here.
 */
import {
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

/**
 * Full path of a picture in this place's folder, so `picture('back')` gives `card-game:flip/back`.
 * Pictures shared with other places are written out in full instead.
 */
const picture = (name: string) => `card-game:flip/${name}`;

/** Position, scale and angle of the cards. The front row is larger. */
const CARDS = [
  [160, 524, 0.93, 2],
  [374, 521, 0.93, -1.5],
  [590, 524, 0.93, -2.5],
  [145, 853, 0.99, -2],
  [375, 846, 0.99, 0],
  [606, 853, 0.99, 2],
] as const;

/** A card that is turned over to show its other side. For the widget `Card`. */
const card = ([x, y, scale, angle]: (typeof CARDS)[number], i: number): ViewNode =>
  thing(
    `card${i}`,
    [
      node(`side${i}`, {}, [
        node('sheet', {}, [
          sprite('back', picture('back')),
          sprite('front', picture('front0'), {
            with: [pictureStates(...[0, 1, 2, 3].map((rarity) => picture(`front${rarity}`)))],
          }),
          sprite('goods', null, { width: 112, height: 112, y: 46 }),
          label('words', '', { look: 'heading', fontSize: 30, width: 164, height: 42, y: -86 }),
        ]),
      ]),
    ],
    { ...spot(x, y), width: 200, height: 290, scaleX: scale, scaleY: scale, angle, tagY: -144, amountY: 0 },
  );

/**
 * The cards come after the table and the light, and the hand after the cards, so keep new objects
 * in the right part of the list. The hand has no spot of its own; only its picture is shifted.
 */
export const flipPlace = views('card-game', {
  'places/UIFlip': placeScreen(
    [
      sprite('far', 'card-game:sky/far2', spot(92, 168)),
      sprite('table', picture('table'), spot(375, 868)),
      sprite('teapot', picture('teapot'), spot(76, 310)),
      sprite('honey', picture('honey'), spot(170, 314)),
      sprite('croissant', picture('croissant'), spot(588, 330)),
      moving('steam', 'sway', spot(672, 268), [sprite('puff', picture('steam'), { y: 14 })]),
      sprite('cup', picture('cup'), spot(680, 318)),
      panel('until', picture('tag'), { ...spot(412, 322), width: 200, height: 46 }, [
        label('untilText', '', { look: 'count', fontSize: 25, width: 156, height: 36, x: 12, y: 2 }),
      ]),
      moving('timer', 'sway', spot(302, 352), [sprite('hourglass', picture('hourglass'), { y: 42 })]),
      sprite('plate', picture('plate'), spot(106, 1106)),
      sprite('cutlery', picture('cutlery'), spot(240, 1112)),
      sprite('light', picture('light')),
      ...CARDS.map(card),
      moving('hand', 'sway', {}, [sprite('shadow', picture('hand'), { x: 440, y: -440 })]),
    ],
    { sun: [243, 190], next: { width: 476, x: 0 } },
  ),
});
