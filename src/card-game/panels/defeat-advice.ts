import { APP } from '../ground/app.ts';
import { word } from '../ground/words.ts';
import type { BattleReport, MemberRecord } from '../rules/report.ts';
import { teamHint } from './hints.ts';

/** Share of the enemies' total life up to which the text says that the player nearly won. */
const NEARLY_WON = 0.2;

const life = (members: readonly MemberRecord[], key: 'hp' | 'max_hp'): number =>
  members.reduce((sum, member) => sum + member[key], 0);

/** The advice that the player reads after a defeat. */
export function defeatAdvice({
  attack_members,
  defense_members,
  defense_members_final,
}: BattleReport): string {
  const { CardBag, Team } = APP.DATA;
  const empty = Team.openPlaces - attack_members.length;
  if (empty > 0) {
    const isSomebodyFree = CardBag.GetTotalCount() > attack_members.length;
    return word(isSomebodyFree ? 'lesson_places' : 'lesson_draw', empty);
  }
  const left = life(defense_members_final, 'hp') / life(defense_members, 'max_hp');
  const advice = teamHint()?.text ?? word('hint_sweep');
  return left > NEARLY_WON ? advice : `${word('lesson_nearly', Math.ceil(100 * left))}${advice}`;
}
