import { existsSync, mkdirSync, readdirSync, readFileSync, renameSync, writeFileSync } from 'node:fs';
import { join } from 'node:path';

/**
 * Number of the format of all stored data. Raise it with each change that stored data wouldn't fit: then the servers put
 * the old folder aside, and no code reads it. That holds until the first release. From then on, a new format converts
 * older folders here instead, as players keep their accounts.
 */
export const FORMAT = 1;

/** Creates the folder if it's missing. One of another format is renamed, never deleted, and a new one takes its place. */
export function prepareFolder(folder: string): void {
  const file = join(folder, 'format.json');
  mkdirSync(folder, { recursive: true });
  if (existsSync(file) && readFileSync(file, 'utf8') === String(FORMAT)) return;
  if (readdirSync(folder).length > 0) {
    let number = 1;
    while (existsSync(`${folder}-${number}`)) number++;
    renameSync(folder, `${folder}-${number}`);
    console.log(
      `servers: the accounts in ${folder} have another format. They are now in ${folder}-${number}, and a new folder begins.`,
    );
    mkdirSync(folder);
  }
  writeFileSync(file, String(FORMAT));
}
