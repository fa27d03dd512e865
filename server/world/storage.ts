import { mkdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/** Where accounts outlive the servers: one text under each name. */
export interface Storage {
  read(name: string): string | null;
  write(name: string, text: string): void;
}

/** For tests: servers that start again with the same one go on where the others ended. */
export function memoryStorage(texts = new Map<string, string>()): Storage {
  return {
    read: (name) => texts.get(name) ?? null,
    write: (name, text) => void texts.set(name, text),
  };
}

export function folderStorage(folder: string): Storage {
  mkdirSync(folder, { recursive: true });
  return {
    read(name) {
      try {
        return readFileSync(join(folder, `${name}.json`), 'utf8');
      } catch (error) {
        if ((error as NodeJS.ErrnoException).code === 'ENOENT') return null;
        throw error;
      }
    },
    // Replaced as a whole: whoever dies while writing leaves the old file.
    write(name, text) {
      const file = join(folder, `${name}.json`);
      writeFileSync(`${file}.new`, text);
      renameSync(`${file}.new`, file);
    },
  };
}
