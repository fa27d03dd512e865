import type { TableFolder } from '../seed.ts';
import { attributes } from './attributes.ts';
import { functions } from './functions.ts';
import { guide } from './guide.ts';
import { mailTemplates } from './mails.ts';
import { notices } from './notices.ts';
import { parameters } from './parameters.ts';
import { placesExist } from './red-dot-places.ts';
import { redDots } from './red-dots.ts';

/** Parameters, functions and their unlocking, tutorial, red points, mails and notices. */
export const system: TableFolder = {
  seeds: [parameters, notices, guide, ...attributes, ...functions, ...mailTemplates, ...redDots],
  rules: [placesExist],
};
