import type { Folder } from '../seed.ts';
import { parameters } from './parameters.ts';

/** Parameters, functions and their unlocking, tutorial, red points, mails and notices. */
export const system: Folder = { seeds: [parameters] };
