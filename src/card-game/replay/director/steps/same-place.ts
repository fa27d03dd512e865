/*
 * Compares places by their fields, as equal ones can be separate objects.
 */
import type { MemberRef } from '../../../rules/report.ts';

export const isSamePlace = (a: MemberRef, b: MemberRef): boolean => a.order === b.order && a.pos === b.pos;
