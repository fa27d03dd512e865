import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDERS = ['src', 'server', 'content', 'tools', 'test', 'docs'];
const IN_ROOT = readdirSync('.').filter((file) => /\.(ts|md|json)$/.test(file));

/** A file's name or path in backticks, such as `net/messages.ts`. */
const NAMED = /`([\w./-]+\.(?:ts|md|txt|json))`/g;
const COMMENT = /\/\*[\s\S]*?\*\/|\/\/.*/g;
const CODE_BLOCK = /```[\s\S]*?```/g;

/** Files that comments and documents name but that don't exist, one line each. */
export function checkReferences(): string[] {
  const files = [
    ...IN_ROOT,
    ...FOLDERS.flatMap((folder) =>
      readdirSync(folder, { recursive: true, encoding: 'utf8' }).map((file) =>
        join(folder, file).replaceAll('\\', '/'),
      ),
    ),
  ];
  const known = endsOf(files);
  return files
    .filter((file) => /\.(ts|md)$/.test(file) && !/generated|\.test\.ts$/.test(file))
    .flatMap((file) =>
      missingFiles(file, readFileSync(file, 'utf8'), known).map(
        (name) => `${file} names ${name}, which doesn't exist`,
      ),
    );
}

/** The names that `text` gives and `known` lacks. Code, and code blocks of documents, may name anything. */
export function missingFiles(file: string, text: string, known: ReadonlySet<string>): string[] {
  const prose = file.endsWith('.md') ? text.replace(CODE_BLOCK, '') : (text.match(COMMENT) ?? []).join('\n');
  return [...prose.matchAll(NAMED)]
    .map(([, name]) => name!.replace(/^(\.\.?\/)+/, ''))
    .filter((name) => !known.has(name));
}

/** All ways to name the files: `src/net/frame.ts`, `net/frame.ts` and `frame.ts`. */
export function endsOf(files: readonly string[]): Set<string> {
  return new Set(files.flatMap((file) => file.split('/').map((_, i, parts) => parts.slice(i).join('/'))));
}
