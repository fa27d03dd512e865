import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';

/** Functions whose arguments are ids of texts, as in `toast(10849, 1)`. */
const CALL =
  /\b(?:toast|tell|textOf|text|word|showText|showDialog|confirm|getMoreStr)\((?:null, )?(\d{3,})(?=[,)])/g;
/** Longer texts may be cut in a comment, with "…" behind what is left. */
const MOST = 40;

type Texts = Readonly<Record<number, { tp: string }>>;

/**
 * Finds lines that give the id of a text without the text itself in a comment behind or below it, and comments that
 * differ from the text: `toast(10849, 1); // 退出成功`. Several texts are separated by " / ".
 */
export function checkTextComments(texts: Texts): string[] {
  const files = readdirSync('src', { recursive: true, encoding: 'utf8' })
    .map((file) => join('src', file).replaceAll('\\', '/'))
    .filter((file) => file.endsWith('.ts') && !/generated|\.(test|bench)\.ts$/.test(file));
  return files.flatMap((file) =>
    readFileSync(file, 'utf8')
      .split('\n')
      .flatMap((line, i, lines) => {
        const wanted = missingComment(line, texts);
        if (wanted && lines[i + 1]?.trim() === `// ${wanted}`) return [];
        return wanted ? [`${file}:${i + 1} needs the comment "// ${wanted}"`] : [];
      }),
  );
}

/** The comment that `line` should have, or undefined if it has it or names no text. */
export function missingComment(line: string, texts: Texts): string | undefined {
  const [code = '', comment = ''] = line.split(/ \/\/ (.*)/);
  if (/^\s*(\*|\/\*|\/\/)/.test(code)) return undefined;
  const named = [...code.matchAll(CALL)].map(([, id]) => (texts[Number(id)]?.tp ?? '?').trim());
  const wanted = named.map((text) => (text.length > MOST ? `${text.slice(0, MOST)}…` : text)).join(' / ');
  return comment === wanted || !named.length ? undefined : wanted;
}
