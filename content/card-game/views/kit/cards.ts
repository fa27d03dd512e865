/*
 * Builds the card cell and the round portrait, and keeps the picture lists they choose from. The
 * lists are derived from the style tables, and the order of pictures in a list is the order of the
 * states, so reordering them changes what a state shows. Inner parts have fixed positions for the
 * full card size, so smaller cards are made by scaling.
 */
import { press } from '../../../views/kit/controls.ts';
import { layout, node, type Place, row, sprite } from '../../../views/kit/node.ts';
import { pictureStates } from '../../../views/kit/states.ts';
import { label } from '../../../views/kit/text.ts';
import type { ViewNode } from '../../../views/kit/view-node.ts';
import { cardRarities, races } from '../../style.ts';
import { tag } from './frames.ts';

/**
 * Spread before the caller's place in `cardCell`, so a place can override it; the wish list
 * instead keeps it and scales by 0.81.
 */
export const CARD_SIZE = { width: 184, height: 262 };

/** Pictures behind cards, by rarity from 1 to 4. */
const BACK_PICTURES = cardRarities.slice(1).map((_, i) => `card-game:card/${i + 1}`);
/**
 * State numbers start at 0 and picture names at 1, so state 0 shows "race1".
 */
export const RACE_PICTURES = races.map((_, i) => `card-game:card/race${i + 1}`);
/**
 * Off comes first, so state 0 is an empty star and state 1 a lit one.
 */
const STAR_PICTURES = ['card-game:icon/star-off', 'card-game:icon/star'] as const;

/**
 * Built once and used by every card cell, so it must not be changed in place for a single card.
 * All five stars, "star0" to "star4", start empty.
 */
const starRow = row(
  'stars',
  { gap: 0, y: -97 },
  [0, 1, 2, 3, 4].map((i) =>
    sprite(`star${i}`, STAR_PICTURES[0], {
      width: 24,
      height: 24,
      with: [pictureStates(...STAR_PICTURES)],
    }),
  ),
);

/**
 * A card in lists, with its face, race, level, stars, and a diamond for each step of rarity: `cardCell('card')`. For
 * the widget `CardCell`.
 */
export function cardCell(name: string, place: Place = {}): ViewNode {
  // `with` is taken out of the place because spreading it would replace the list and lose `press`.
  // The caller's components are added after it instead.
  const { with: more = [], ...rest } = place;
  // Later children lie on top: the news sign covers much of the level sign, which has nearly the
  // same position.
  return node(name, { ...CARD_SIZE, ...rest, with: [press, ...more] }, [
    sprite('back', BACK_PICTURES[0]!, { with: [pictureStates(...BACK_PICTURES)] }),
    sprite('face', null, { width: 142, height: 142, y: 22 }),
    sprite('foot', 'card-game:card/foot', { y: -77 }),
    label('name', '', { look: 'heading', fontSize: 27, width: 146, height: 36, y: -70 }),
    starRow,
    layout('diamonds', { width: 120, height: 30, y: -122, spacingX: -3 }, [
      sprite('diamond', 'card-game:card/diamond1', {
        width: 26,
        height: 26,
        with: [pictureStates(...BACK_PICTURES.map((_, i) => `card-game:card/diamond${i + 1}`))],
      }),
    ]),
    sprite('race', RACE_PICTURES[0]!, { x: -66, y: 106, with: [pictureStates(...RACE_PICTURES)] }),
    tag('level', '', { x: 50, y: 122, width: 86, height: 38 }),
    tag('news', '新', { x: 62, y: 118, width: 56, color: 'news', active: false }),
    sprite('check', 'common:icon/check', { y: 22, active: false }),
    sprite('dot', 'card-game:icon/dot', { x: 82, y: -108, active: false }),
  ]);
}

/** A round portrait: `roundFace('head', { size: 104, x: -60 })`. For the widget `RoundFace`. */
export function roundFace(name: string, { size = 92, ...place }: Place & { size?: number } = {}): ViewNode {
  // `size` is separated since it is no part of a place. The face takes 0.62 of it, about 64 for a
  // size of 104, which leaves the medal's rim visible.
  return sprite(name, 'card-game:medal', { width: size, height: size, ...place }, [
    sprite('face', null, { width: size * 0.62, height: size * 0.62, y: 1 }),
  ]);
}
