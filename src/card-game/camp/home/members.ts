import { HOUR } from '../../../core/time/calendar.ts';
import { CampsitePostion as Position } from '../../tables/enums/modes.ts';
import { APP, word } from '../../toolbox/index.ts';
import type { CampMember } from '../../wire/camp.ts';

/** Time since `time`, in hours or days. */
export function timeSince(time: number): string {
  const hours = Math.floor((APP.TIME.Now() - time) / HOUR);
  if (hours < 1) return '没多久';
  return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天`;
}

export const positionOf = ({ pos }: CampMember): number =>
  APP.DATA.Campsite.GetHighestPos(pos) ?? Position.Normal;

/** Name of a column of tents: the camp's own, else the usual one. */
export const columnName = (column: number): string =>
  APP.DATA.Campsite.camp?.column_name[column] || word(`base_team_name_${column + 1}`);
