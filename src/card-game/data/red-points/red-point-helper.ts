/*
 * Publishes the calls of `RedMarks` and the two relation checks of `of-cards.ts` as one helper,
 * whose type on `CardHelpers` is taken from the same object.
 */
import { addToHelper, callsOf } from '../../ground/records.ts';
import { ShowRelationRedot_Resonance, ShowRelationRedot_Team } from './of-cards.ts';

/** The marks of `RedMarks`, as functions of `APP.Helper.RedPointHelper`. */
const functions = {
  ...callsOf('RedMarks', 'InitRedPointMask', 'SetRedPointMask', 'InitNetInfo', 'RecordSee', 'IsSee'),
  ShowRelationRedot_Team,
  ShowRelationRedot_Resonance,
};

addToHelper('RedPointHelper', functions);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    RedPointHelper: typeof functions;
  }
}
