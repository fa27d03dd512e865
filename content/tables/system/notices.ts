// Notices about rare prizes. Which prizes are announced: `guangbo` in `content/tables/goods/draws.ts`, and
// `server/features/wheel.ts`. Notices before the sign-in: `server/login/notices.ts`.

import { seed } from '../seed.ts';

/** Notices to all players about rare prizes: from the normal gem draw, the advanced one, and the lucky wheel. */
export const notices = seed('TableNotify', [
  { id: 101, text: '401' },
  { id: 102, text: '402' },
  { id: 103, text: '403' },
]);
