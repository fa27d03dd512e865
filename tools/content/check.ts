/*
 * Rebuilds the content, then runs the checks on tables, texts and views and gathers their findings
 * in one list. The order matters: `KnownAssets` reads the index files of the built bundles in its
 * constructor, so it has to come after `buildContent`. Table rules look up assets through
 * `isThere`, which answers true, false, or undefined where it can't tell. Started as a script, the
 * code prints the list and ends with exit code 1 if there are findings.
 */
import { fileURLToPath } from 'node:url';
import { cardGameRows } from '../../content/card-game/tables/index.ts';
import { folders } from '../../content/tables/index.ts';
import { tableRows } from '../../content/tables/rows.ts';
import type { AssetKind } from '../../src/config/cells.ts';
import { buildContent, TARGET } from './build.ts';
import { checkCardGame } from './check-card-rows.ts';
import { checkGoods, checkReaders } from './check-goods.ts';
import { checkNumbers } from './check-numbers.ts';
import { checkOffers, offersOf } from './check-offers.ts';
import { checkTextComments } from './check-text-comments.ts';
import { checkNames, checkViews } from './check-views.ts';
import { checkWishes } from './check-wishes.ts';
import { checkWords } from './check-words.ts';
import { itemAssets } from './item-assets.ts';
import { KnownAssets } from './known-assets.ts';
import { checkTables } from './table-check.ts';

/**
 * Finds errors in the content, one line each, such as references to missing assets. Missing views that tables refer
 * to are only printed.
 */
export async function checkContent(): Promise<string[]> {
  try {
    await buildContent();
  } catch (error) {
    // The later checks read the built bundles, so after a failed build its error is the only line
    // returned.
    return [String(error)];
  }
  const known = new KnownAssets(TARGET);
  const rules = [...folders.flatMap((folder) => folder.rules ?? []), itemAssets];
  const awaited = new Set<string>();
  const rows = tableRows();
  const breaches = checkTables(rows, rules, (kind, name) => {
    const found = isThere(known, kind, name);
    // For a node, undefined means that a view doesn't exist yet, which is no breach to print here
    // but a name to remember. `UIShop/tap1` without such a view adds `UIShop`, and the set keeps
    // repeated names from being printed twice.
    if (kind === 'node' && found === undefined) awaited.add(name.split('/')[0]!);
    return found;
  });
  if (awaited.size) console.log(`Tables lead into views to come: ${[...awaited].sort().join(', ')}`);
  return [
    ...breaches.map(({ table, row, column, what }) => `${table} ${row} ${column}: ${what}`),
    ...checkCardGame(known),
    ...checkGoods(cardGameRows),
    ...checkReaders(cardGameRows),
    ...checkOffers(offersOf(cardGameRows)),
    ...checkWishes(),
    ...checkWords(),
    ...checkNumbers(),
    ...checkTextComments(rows.TableLanager),
    ...checkNames(known),
    ...(await checkViews(known, TARGET)),
  ];
}

/** Looks up an asset that a table names without its bundle. */
function isThere(known: KnownAssets, kind: AssetKind, name: string): boolean | undefined {
  if (kind === 'picture') return known.has('picture', `resources:${name}`);
  if (kind === 'figure') return known.has('prefab', `resources:${name}`);
  if (kind === 'sound') return known.has('sound', `music:${name}`);
  if (kind === 'view') return known.has('prefab', `ui:${name}`);
  // `hasNode` may itself answer undefined; kinds not listed here aren't looked up at all.
  return kind === 'node' ? known.hasNode(name) : undefined;
}

// Holds only if Node was started with this file, so a mere import doesn't run the check.
if (process.argv[1] === fileURLToPath(import.meta.url)) {
  const problems = await checkContent();
  console.log([...problems, `${problems.length} problems`].join('\n'));
  process.exit(problems.length ? 1 : 0);
}
