/*
 * Searches the source text for mentions of red point kinds and compares them with the keys of
 * `rules`, so a rule that nobody asks for fails by name.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { expect, test } from 'vitest';
import { RedPointType } from '../../tables/enums/red-points.ts';
import { rules } from './red-points.ts';

const SOURCES = 'src/card-game';
/** Where a rule stands, not where a screen asks for it. */
const DEFINITION = /\[Type\.\w+\]:/g;

test('a screen asks for each red point; others stand in `red-points-uncalled.ts`', () => {
  // Definitions are cut out first, or each rule would count as its own use.
  const sources = readdirSync(SOURCES, { recursive: true, encoding: 'utf8' })
    .filter((file) => /(?<!\.test|-uncalled)\.ts$/.test(file))
    .map((file) => readFileSync(`${SOURCES}/${file}`, 'utf8').replace(DEFINITION, ''))
    .join();
  const asked = new Set([...sources.matchAll(/\b(?:Type|RedPointType)\.(\w+)/g)].map(([, name]) => name));
  // Object keys are strings, so they become numbers before the enum's reverse mapping gives their
  // names.
  const unused = Object.keys(rules)
    .map((type) => RedPointType[Number(type)]!)
    .filter((name) => !asked.has(name));
  expect(unused).toEqual([]);
});
