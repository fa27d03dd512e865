/*
 * Checks the difficulty of stages by simulated battles, measured as the share of the player's
 * attack that wins: below 1 there is strength to spare.
 */
import { expect, test } from 'vitest';
import { tableRows } from '../content/tables.ts';
import { Armoury } from './armoury.ts';
import { needs } from './battle.ts';
import { playerAt } from './player.ts';
import { seeded } from './seeded.ts';

const tables = tableRows();
/**
 * Seeded by the stage number, so a repeated call draws the same luck.
 */
const needed = (number: number) =>
  needs(tables, 1000 + 10 * number, playerAt(tables, number), seeded(number));

test('everybody wins the first stage', () => {
  expect(needed(1)).toBeLessThan(0.3);
});

test.each([10, 20, 30])('stage %i is a wall, and its neighbours are not', (wall) => {
  // Wall 30 is compared with 29 and 28 instead of 31.
  const neighbours = [wall - 1, wall < 30 ? wall + 1 : wall - 2].map(needed);
  expect(Math.max(...neighbours)).toBeLessThan(0.8);
  expect(needed(wall)).toBeGreaterThan(Math.max(...neighbours) + 0.1);
  expect(needed(wall)).toBeLessThan(1.1);
});

test('no main skill is worth twice another', () => {
  // No cards are applied, so this compares the skills' plain table values.
  const armoury = new Armoury(tables.skillTable);
  const powers = Object.values(tables.skillTable)
    .filter(({ type }) => type === 3)
    .map(({ id }) => armoury.power(id));
  expect(Math.max(...powers)).toBeLessThan(2 * Math.min(...powers));
});
