/*
 * Fights the battles of the real tables and measures balance, with the tables loaded by the bare
 * import.
 */
import { expect, test } from 'vitest';
import { measureFights } from '../../../tools/balance/card-fights.ts';
import '../tables.ts';
import { BattleConfig } from '../../../src/card-game/tables/stages.ts';
import { checkReport } from './check-testing.ts';
import { makeReport } from './fight.ts';
import { battleLineUp } from './line-up.ts';

test('every battle of the tables can be fought, with a consistent report', () => {
  const battles = BattleConfig.rows();
  expect(battles.length).toBeGreaterThan(0);
  for (const { ID } of battles) {
    const line = battleLineUp(ID);
    // `every` also holds for an empty list, so the length is what fails a battle without fighters.
    expect(
      line.fighters.every(({ skills }) => skills.length > 0) && line.fighters.length,
      String(ID),
    ).toBeTruthy();
    // The line-up fights itself, seeded with the battle's ID, which also labels a failure.
    expect(checkReport(makeReport({ attack: line, defense: line, seed: ID })), String(ID)).toEqual([]);
  }
});

test('fights between equal teams last four to twelve rounds, with equal chances', () => {
  const { rounds, shareOfAttackers } = measureFights(25);
  const usual = Object.entries(rounds).filter(([count]) => Number(count) >= 4 && Number(count) <= 12);
  expect(usual.reduce((sum, [, share]) => sum + share, 0)).toBeGreaterThan(90);
  // Passes while the attackers' share lies between 0.35 and 0.65.
  expect(Math.abs(shareOfAttackers - 0.5)).toBeLessThan(0.15);
});
