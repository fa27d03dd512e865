import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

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

/** Lists the files that are being replaced together. After a crash, the next start completes the replacement. */
const JOURNAL = 'journal';

export function folderStorage(folder: string): Storage {
  const pathOf = (name: string) => join(folder, `${name}.json`);
  const writeNew = (name: string, text: string) => writeFileSync(`${pathOf(name)}.new`, text);
  const replace = (name: string) => renameSync(`${pathOf(name)}.new`, pathOf(name));

  function read(name: string): string | null {
    try {
      return readFileSync(pathOf(name), 'utf8');
    } catch (error) {
      if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
      throw error;
    }
  }

  mkdirSync(folder, { recursive: true });
  const unfinished = read(JOURNAL);
  if (unfinished) {
    const names: string[] = JSON.parse(unfinished);
    for (const name of names) if (existsSync(`${pathOf(name)}.new`)) replace(name);
    rmSync(pathOf(JOURNAL));
  }

  return {
    read,
    write(texts) {
      for (const [name, text] of texts) writeNew(name, text);
      if (texts.size > 1) {
        writeNew(JOURNAL, JSON.stringify([...texts.keys()]));
        replace(JOURNAL);
      }
      for (const name of texts.keys()) replace(name);
      if (texts.size > 1) rmSync(pathOf(JOURNAL));
    },
  };
}
