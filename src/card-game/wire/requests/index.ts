import { camp } from './camp.ts';
import { cs } from './cs.ts';
import { cultivate } from './cultivate.ts';
import { events } from './events.ts';
import { mainchapter } from './mainchapter.ts';
import { modes } from './modes.ts';
import { refuge } from './refuge.ts';
import type { Fields } from './shapes.ts';
import { useract } from './useract.ts';

/**
 * The fields of each request. The client takes its types from here, and the server refuses requests with other
 * fields. The client imports only the type. A new name must also be in `UNNUMBERED` (`../messages.ts`).
 */
export const requests = {
  ...camp,
  ...cs,
  ...cultivate,
  ...events,
  ...mainchapter,
  ...modes,
  ...refuge,
  ...useract,
} as const satisfies Record<string, Fields>;

export type Requests = typeof requests;
