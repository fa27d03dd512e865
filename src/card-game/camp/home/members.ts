import { HOUR } from '../../../core/time/calendar.ts';
import { CampsitePostion as Position } from '../../tables/enums/modes.ts';
import { APP, word } from '../../toolbox/index.ts';
import type { CampMember } from '../../wire/camp.ts';

/** How long ago something was. */
export function since(time: number): string {
  const hours = Math.floor((APP.TIME.Now() - time) / HOUR);
  if (hours < 1) return '没多久';
  return hours < 24 ? `${hours}小时` : `${Math.floor(hours / 24)}天`;
}

export const positionOf = ({ pos }: CampMember): number =>
  APP.DATA.Campsite.GetHighestPos(pos) ?? Position.Normal;

/** What is written on the pole of a line of tents. */
export const lineOf = (column: number): string =>
  APP.DATA.Campsite.camp?.column_name[column] || word(`base_team_name_${column + 1}`);
