import { readdirSync, readFileSync } from 'node:fs';
import { join, resolve } from 'node:path';
import { type CodeSymbol, LanguageServer, type Range, SymbolKind } from './language-server.ts';

/**
 * Lists functions, methods and getters without a caller outside of tests, unless they are marked as uncalled already:
 * methods by a place at the end of their class, under the line `MARK`, functions by a file named `…-uncalled.ts`.
 *
 *     npx tsx tools/uncalled.ts src/card-game
 *
 * Takes about 20 seconds.
 */
const MARK = '// Not called in this client';
const TESTS = /\.(test|bench)\.ts$|testing[^/]*\.ts$|\/test\//;
const SKIPPED = /-uncalled\.ts$|\/generated\//;

const sourcesIn = (folder: string): string[] =>
  readdirSync(folder, { recursive: true, encoding: 'utf8' })
    .map((file) => join(folder, file))
    .filter((file) => file.endsWith('.ts') && !TESTS.test(file));

const sources = ['src', 'server'].flatMap(sourcesIn).map((file) => readFileSync(file, 'utf8'));
const server = await LanguageServer.start();
let count = 0;
for (const file of process.argv.slice(2).flatMap(sourcesIn)) {
  if (SKIPPED.test(file)) continue;
  const lines = readFileSync(file, 'utf8').split('\n');
  const marked = lines.findIndex((line) => line.includes(MARK));
  const isLive = ({ selectionRange: { start } }: CodeSymbol) => marked < 0 || start.line < marked;
  const functions = functionsIn(await server.symbols(file), lines).filter(isLive);
  const uncalled = await Promise.all(functions.map((each) => isUncalled(file, each)));
  for (const [i, { name, selectionRange }] of functions.entries()) {
    if (!uncalled[i]) continue;
    console.log(`${file}:${selectionRange.start.line + 1} ${name}`);
    count++;
  }
}
console.log(`${count} without a caller`);
server.stop();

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
    // The base class calls an override, and a callback has no name of its own.
    if (name === 'constructor' || /\boverride\b/.test(line) || !/^[\w$]+$/.test(name)) return [];
    const isCallable = isClass
      ? kind === SymbolKind.method || /^\s*(static )?[gs]et |=>/.test(line)
      : kind === SymbolKind.function || /^export const \w+ = (async )?(\(|\w+ =>)/.test(line);
    return isCallable ? [symbol] : [];
  });
}

async function isUncalled(file: string, symbol: CodeSymbol): Promise<boolean> {
  const references = await server.references(file, symbol);
  const isCall = (reference: { file: string; range: Range }) =>
    !TESTS.test(reference.file) &&
    !(reference.file === resolve(file) && isWithin(reference.range, symbol.range));
  return !references.some(isCall) && !isCalledByName(symbol.name);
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
