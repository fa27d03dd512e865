/*
 * Feeds a source text and a document to `missingFiles`; names inside a string or a code block must
 * stay out of the result.
 */
import { expect, test } from 'vitest';
import { endsOf, missingFiles } from './references.ts';

const known = endsOf(['src/net/frame.ts', 'README.md']);

test.each([
  ['comments', 'a.ts', '// See `net/frame.ts` and `./gone.ts`.\nconst text = "`lost.ts`";', ['gone.ts']],
  ['documents', 'a.md', '`frame.ts`, [`old.ts`](old.ts)\n```\n`any.ts`\n```', ['old.ts']],
])('finds files that %s name and that are gone', (_, file, text, gone) => {
  expect(missingFiles(file, text, known)).toEqual(gone);
});
