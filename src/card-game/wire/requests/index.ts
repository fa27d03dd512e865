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
 * All requests, with their fields. A new request and its reply get their numbers from here, the client its types, and
 * the server refuses requests with other fields.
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
