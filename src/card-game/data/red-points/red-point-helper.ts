import { APP } from '../../ground/app.ts';
import { addToHelper } from '../../ground/records.ts';
import { ShowRelationRedot_Resonance, ShowRelationRedot_Team } from './of-cards.ts';

const marks = () => APP.DATA.RedMarks;

/** The marks of `RedMarks`, as functions of `APP.Helper.RedPointHelper`. */
const functions = {
  InitRedPointMask: (mask: number) => marks().InitRedPointMask(mask),
  SetRedPointMask: (id: number, isOn: boolean, isQuiet?: boolean) =>
    marks().SetRedPointMask(id, isOn, isQuiet),
  InitNetInfo: () => marks().InitNetInfo(),
  RecordSee: (key: string) => marks().RecordSee(key),
  IsSee: (key: string) => marks().IsSee(key),
  ShowRelationRedot_Team,
  ShowRelationRedot_Resonance,
};

addToHelper('RedPointHelper', functions);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    RedPointHelper: typeof functions;
  }
}
