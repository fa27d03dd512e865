/*
 * Checks how chosen cards get places and how a formation is sorted by role, using a small card
 * table for the role lookups.
 */
import { beforeEach, expect, it } from 'vitest';
import { CardRole } from '../tables/enums/cards.ts';
import { fillCardTables } from '../tables/fill.ts';
import { fillPlaces, orderByRole } from './formation.ts';

const [WALL, STRIKER, HELPER, OTHER] = [1, 2, 3, 4];

beforeEach(() => {
  fillCardTables({
    CharacterConfig: [
      { ID: WALL, Type: CardRole.Wall },
      { ID: STRIKER, Type: CardRole.Striker },
      { ID: HELPER, Type: CardRole.Helper },
      { ID: OTHER, Type: CardRole.Helper },
    ],
  });
});

/**
 * Also serves as a formation, where each 0 falls back to the spot's own number.
 */
const nobody = [0, 0, 0, 0, 0, 0];

it.each([
  ['an empty team from the front, walls first', nobody, nobody, 6, [WALL, STRIKER, HELPER, 0, 0, 0]],
  ['around those who are there', [0, HELPER, 0, 0, 0, 0], nobody, 6, [WALL, HELPER, STRIKER, 0, 0, 0]],
  ['in place of somebody weaker', [OTHER, 0, 0, 0, 0, 0], nobody, 6, [WALL, STRIKER, HELPER, 0, 0, 0]],
  [
    'the front, whichever place stands there',
    nobody,
    [4, 5, 6, 1, 2, 3],
    6,
    [0, 0, 0, WALL, STRIKER, HELPER],
  ],
  ['no place that is closed', nobody, nobody, 2, [WALL, STRIKER, 0, 0, 0, 0]],
])('fills %s', (_, places, formation, open, expected) => {
  // The chosen cards come in reverse order of role, so walls lead only through sorting.
  expect(fillPlaces(places, formation, [HELPER, STRIKER, WALL], open)).toEqual(expected);
});

// In the first case places 4, 3 and 1 hold wall, striker and helper; the empty 2, 5 and 6 tie and
// keep their order.
it.each([
  ['a helper in front of the wall', [HELPER, 0, STRIKER, WALL, 0, 0], nobody, [4, 3, 1, 2, 5, 6]],
  ['two of the same role as they stood', [HELPER, OTHER, 0, 0, 0, 0], [2, 1, 3, 4, 5, 6], [2, 1, 3, 4, 5, 6]],
])('the formation orders %s, and nobody changes places', (_, places, formation, expected) => {
  expect(orderByRole(places, formation)).toEqual(expected);
});
