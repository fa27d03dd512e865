import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

const FOLDERS = ['content/card-game', 'src/card-game'];
/** Files without texts for players. The timeline's labels are for developers. */
const UNREAD = /(\.test|testing)\.ts$|timeline/;
const COMMENT = /^\s*(\/\/|\*|\/\*).*$/gm;
const INNERMOST = /\$\{[^{}]*\}/g;
const TEXT = /'[^'\n]*'|`[^`]*`/g;

/**
 * Finds digits in the card game's texts. A number in a text must come from the row or constant that decides it, or
 * one day the two differ. Only dialogues write numbers, in words, such as "再睡五分钟".
 */
export function checkNumbers(): string[] {
  return FOLDERS.flatMap((folder) =>
    readdirSync(folder, { recursive: true, encoding: 'utf8' })
      .filter((file) => file.endsWith('.ts') && !UNREAD.test(file))
      .flatMap((file) => {
        const path = join(folder, file);
        return numbersIn(readFileSync(path, 'utf8')).map((text) => `${path} counts by hand: ${text}`);
      }),
  );
}

/** Texts for players that contain digits. */
export function numbersIn(code: string): string[] {
  let rest = code.replace(COMMENT, '');
  for (let before = ''; before !== rest; ) {
    before = rest;
    rest = rest.replace(INNERMOST, '');
  }
  return [...rest.matchAll(TEXT)]
    .map(([text]) => text)
    .filter((text) => /\p{Script=Han}/u.test(text) && /\d/.test(text));
}
