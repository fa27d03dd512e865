import { existsSync, mkdirSync, readFileSync, renameSync, rmSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Where accounts outlive the servers: one text under each name. */
export interface Storage {
  read(name: string): string | null;
  /** All of them or none, whatever happens meanwhile. */
  write(texts: ReadonlyMap<string, string>): void;
}

/** For tests: servers that start again with the same one go on where the others ended. */
export function memoryStorage(texts = new Map<string, string>()): Storage {
  return {
    read: (name) => texts.get(name) ?? null,
    write(changed) {
      for (const [name, text] of changed) texts.set(name, text);
    },
  };
}

/** Names the files that are being replaced together: whoever dies in between goes on with them at the next start. */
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
