import { showFight } from '../data/modes/show-fight.ts';
import type { RaceMatch } from '../rules/race-battle.ts';
import { BattleConfig } from '../tables/stages.ts';
import { APP, ifStaying } from '../toolbox/index.ts';
import { nameOf } from './race-players.ts';

/** On what is fought: any field will do. */
const field = () => BattleConfig.rows()[0]?.ID ?? 0;

/** Shows the last fight of a match that is decided. */
export function watchMatch(race: number, { id, uid, match_uid }: RaceMatch): void {
  const names = [nameOf(uid), nameOf(match_uid)];
  const show = ifStaying(showFight);
  APP.DATA.RaceBattle.GetRaceBattleReport(race, id, (report) =>
    show(field(), report, { result: 'BIZBattleResult_PK', skipRound: 0, names }),
  );
}
