import { SystemConfig } from '../../../config/legacy/SystemConfig.ts';
import type { BattleHandler } from './battle-handler.ts';

/** How long the light lasts on those whose talents have awakened. */
const AWAKENING = 0.8;
/** Where each camp comes from. */
const COMING = { 1: 3, 2: 4 } as const;

/** Both camps run to their places, and the greatest show what they are. */
export function openBattle(battle: BattleHandler, done: () => void): void {
  const { Arena, Director, Emiters } = battle;
  for (const { GO, Camp, Pos } of Arena.fighters) {
    const { x, y } = Arena.Formation.Search(COMING[Camp], Pos - 1);
    GO.setPosition(x, y);
  }
  Director.ExecuteDrama('0001', () => {
    const [least = Number.POSITIVE_INFINITY] = SystemConfig.Get('ShowBattleLogo') ?? [];
    const awake = Arena.fighters.filter(({ TalentLv }) => TalentLv >= least);
    for (const { GO } of awake) Emiters.Show('awaken', GO, AWAKENING);
    battle.wait(awake.length ? AWAKENING : 0, done);
  });
}
