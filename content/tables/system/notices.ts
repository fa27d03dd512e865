import { seed } from '../seed.ts';

/** What all players hear of: rare finds in the normal and in the advanced chest. */
export const notices = seed('TableNotify', [
  { id: 101, text: '401' },
  { id: 102, text: '402' },
]);
