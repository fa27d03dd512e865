import { seed } from '../seed.ts';

/** What others hear of: rare finds in the normal and in the advanced chest, and at the lucky wheel. */
export const notices = seed('TableNotify', [
  { id: 101, text: '401' },
  { id: 102, text: '402' },
  { id: 103, text: '403' },
]);
