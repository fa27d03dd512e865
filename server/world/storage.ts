import { existsSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';
import { prepareFolder } from './format.ts';

/** Stores texts by name, so that accounts survive a restart of the servers. */
export interface Storage {
  read(name: string): string | null;
  /** Stores all texts or none, even if the process dies meanwhile. */
  write(texts: ReadonlyMap<string, string>): void;
}

/** For tests. Servers that start with the same storage continue where the previous ones ended. */
export function memoryStorage(texts = new Map<string, string>()): Storage {
  return {
    read: (name) => texts.get(name) ?? null,
    write(changed) {
      for (const [name, text] of changed) texts.set(name, text);
    },
  };
}

/** Lists the files that are being replaced together. As soon as it exists, they count as stored. */
const JOURNAL = 'journal';

export function folderStorage(folder: string): Storage {
  const pathOf = (name: string) => join(folder, `${name}.json`);
  const newPathOf = (name: string) => `${pathOf(name)}.new`;
  const writeNew = (name: string, text: string) => writeFileSync(newPathOf(name), text);
  const replace = (name: string) => renameSync(newPathOf(name), pathOf(name));
  /** Files listed in the journal whose replacement isn't finished. */
  let unfinished: readonly string[] = [];

  function read(name: string): string | null {
    const isNew = unfinished.includes(name) && existsSync(newPathOf(name));
    try {
      return readFileSync(isNew ? newPathOf(name) : pathOf(name), 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
      throw error;
    }
  }

  /** Also completes a replacement that a crash or an error of the system has interrupted. */
  function finish(): void {
    if (unfinished.length === 0) return;
    for (const name of unfinished) if (existsSync(newPathOf(name))) replace(name);
    rmSync(pathOf(JOURNAL));
    unfinished = [];
  }

  prepareFolder(folder);
  unfinished = JSON.parse(read(JOURNAL) ?? '[]');
  finish();

  return {
    read,
    write(texts) {
      // The journal must not list new files of another act
      finish();
      for (const [name, text] of texts) writeNew(name, text);
      if (texts.size === 1) {
        for (const name of texts.keys()) replace(name);
        return;
      }
      writeNew(JOURNAL, JSON.stringify([...texts.keys()]));
      replace(JOURNAL);
      unfinished = [...texts.keys()];
      try {
        finish();
      } catch (error) {
        console.error('servers: some files can only be replaced before the next change is stored:', error);
      }
    },
  };
}
