import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type CodeSymbol, LanguageServer, type Range, SymbolKind } from './language-server.ts';

/**
 * Lists functions, methods and getters without a caller outside of tests, unless they are marked as uncalled already:
 * methods by a place at the end of their class, under the line `MARK`, functions by a file named `…-uncalled.ts`. Then
 * it lists those that are marked, though code outside of such places calls them.
 *
 *     npx tsx tools/uncalled.ts src/card-game
 *
 * Takes about 20 seconds.
 */
const MARK = '// Not called in this client';
const TESTS = /\.(test|bench)\.ts$|testing[^/]*\.ts$|\/test\//;
const GENERATED = /\/generated\//;
/** For each file that was asked for: its lines under a mark, from 0. */
const markedLines: Record<string, Set<number>> = {};

const sourcesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => join(folder, file))
    .filter((file) => file.endsWith('.ts') && !TESTS.test(file));

const sources = ['src', 'server'].flatMap(sourcesIn).map((file) => readFileSync(file, 'utf8'));
const server = await LanguageServer.start();
const uncalled: string[] = [];
const called: string[] = [];
for (const file of process.argv.slice(2).flatMap(sourcesIn)) {
  if (GENERATED.test(file)) continue;
  const lines = readFileSync(file, 'utf8').split('\n');
  const functions = functionsIn(await server.symbols(file), lines);
  await Promise.all(
    functions.map(async (symbol) => {
      const { line } = symbol.selectionRange.start;
      const isMarked = isUncalledLine(resolve(file), line);
      const callers = await callersOf(file, symbol);
      const entry = `${file}:${line + 1} ${symbol.name}`;
      if (isMarked && callers.some((caller) => !isUncalledLine(caller.file, caller.range.start.line)))
        called.push(entry);
      // Calls of an override are often calls of the base class's method.
      const isOverride = /\boverride\b/.test(lines[line]!);
      if (!isMarked && !isOverride && !callers.length && !isCalledByName(symbol.name)) uncalled.push(entry);
    }),
  );
}
console.log([...uncalled, `${uncalled.length} without a caller`, ''].join('\n'));
console.log([...called, `${called.length} marked as uncalled, but called`].join('\n'));
server.stop();

/** Whether the line is in an `…-uncalled.ts` file, or under the mark of its class. */
function isUncalledLine(file: string, line: number): boolean {
  if (/-uncalled\.ts$/.test(file)) return true;
  markedLines[file] ??= findMarkedLines(readFileSync(file, 'utf8').split('\n'));
  return markedLines[file].has(line);
}

/** Lines from each mark to the end of its class, which is the first line with a smaller indentation. */
function findMarkedLines(lines: readonly string[]): Set<number> {
  const found = new Set<number>();
  let indentation = Number.POSITIVE_INFINITY;
  for (const [i, line] of lines.entries()) {
    if (line.trim() && line.search(/\S/) < indentation) indentation = Number.POSITIVE_INFINITY;
    if (line.includes(MARK)) indentation = line.indexOf(MARK);
    if (Number.isFinite(indentation)) found.add(i);
  }
  return found;
}

/** Functions of a file, and the methods and accessors of its classes. */
function functionsIn(
  symbols: readonly CodeSymbol[],
  lines: readonly string[],
  isClass = false,
): CodeSymbol[] {
  return symbols.flatMap((symbol) => {
    const { kind, name, selectionRange, children = [] } = symbol;
    const line = lines[selectionRange.start.line]!;
    if (kind === SymbolKind.class) return functionsIn(children, lines, true);
    // A callback has no name of its own.
    if (name === 'constructor' || !/^[\w$]+$/.test(name)) return [];
    const isCallable = isClass
      ? kind === SymbolKind.method || /^\s*(static )?[gs]et |=>/.test(line)
      : kind === SymbolKind.function || /^export const \w+ = (async )?(\(|\w+ =>)/.test(line);
    return isCallable ? [symbol] : [];
  });
}

/** References to a function outside of itself, imports and tests. */
async function callersOf(file: string, symbol: CodeSymbol): Promise<{ file: string; range: Range }[]> {
  const references = await server.references(file, symbol);
  return references.filter(
    (reference) =>
      !TESTS.test(reference.file) &&
      !(reference.file === resolve(file) && isWithin(reference.range, symbol.range)),
  );
}

/**
 * The language server doesn't find calls by a string, or through a type that the class matches without `implements`.
 * Any access to a member of that name counts as such a call, so a few uncalled methods with common names aren't listed.
 */
function isCalledByName(name: string): boolean {
  const call = new RegExp(`(\\.|['"\`]|\\{ )${name}\\b`);
  return sources.some((text) => call.test(text));
}

function isWithin(inner: Range, outer: Range): boolean {
  return inner.start.line >= outer.start.line && inner.end.line <= outer.end.line;
}
