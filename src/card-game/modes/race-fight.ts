import { showFight } from '../data/modes/show-fight.ts';
import { type RaceMatch, winnerOf } from '../rules/race-battle.ts';
import { BattleConfig } from '../tables/stages.ts';
import { APP, ifStaying } from '../toolbox/index.ts';
import { nameOf } from './race-players.ts';

/** The replay needs a battlefield; any will do. */
const anyBattle = () => BattleConfig.rows()[0]?.ID ?? 0;

/** Replays the last fight of a decided match. */
export function watchMatch(race: number, match: RaceMatch): void {
  const { id, uid, match_uid } = match;
  const words = `${nameOf(winnerOf(match))}还醒着`;
  const names = [nameOf(uid), nameOf(match_uid)];
  const show = ifStaying(showFight);
  APP.DATA.RaceBattle.GetRaceBattleReport(race, id, (report) =>
    show(anyBattle(), report, { result: 'BIZBattleResult_PK', skipRound: 0, names, words }),
  );
}
