import { BattleMemberType } from '../../tables/enums/fights.ts';
import type { BattleHandler } from './battle-handler.ts';

const { ATTACK, DEFENSE } = BattleMemberType;

/** The opening: both camps run to their places, then fighters with high talents show an effect. */
export function AC001({ Arena, Director }: BattleHandler, done: () => void): void {
  Arena.Set2Board(3, Arena.BattleMembers[ATTACK]);
  Arena.Set2Board(4, Arena.BattleMembers[DEFENSE]);
  Director.ExecuteDrama('0001', () => Director.ShowAwakeningAnim(done));
}
