/*
 * Works out example victories of computer players on a tower floor by simulating fights at rising
 * levels. Nothing is stored: the list, the battle and the cards are three requests that each run
 * climbOf again, and they agree because player, cards and seed follow from the same floor, flag
 * and neighbours.
 */
import type { TowerClimber } from '../../../src/card-game/rules/refuge-replies.ts';
import type { BattleReport } from '../../../src/card-game/rules/report.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { TowerRaceConfig, TowerStageConfig } from '../../../src/card-game/tables/modes.ts';
import { isMadeUp, rankOf } from '../../features/people/made-up.ts';
import { neighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { PLACES } from '../belongings.ts';
import { answerNamed } from '../named.ts';
import { makeReport } from '../report/fight.ts';
import { battleLineUp, madeUpLineUp } from '../report/line-up.ts';

// Shows how computer players have won a floor of a tower, as help for players who are stuck.

/** The two recorded victories: at the lowest level that wins, and at the next one. */
const CLIMBERS = [1, 2];
const [STEP, HIGHEST] = [5, 60];

interface Climb extends TowerClimber {
  baseids: number[];
  report: BattleReport;
}

/** A computer player's victory on a floor, always the same one; null if there is none. */
function climbOf(player: Player, stageid: number, flag: number): Climb | null {
  const { RaceID, BattleID } = TowerStageConfig.Get(stageid) ?? refuse(Code.NOT_FOUND);
  const { Race = 0 } = TowerRaceConfig.Get(RaceID) ?? {};
  const all = neighbours(player).filter(({ id }) => isMadeUp(id));
  // Floor 12 with flag 1 and 10 computer players gives index 13 % 10 = 3. Without computer players
  // the index is NaN, the climber undefined and the result null.
  const climber = all[(stageid + flag) % all.length];
  if (!climber || !CLIMBERS.includes(flag)) return null;
  const cards = CharacterConfig.rows().filter((card) => card.show && (!Race || card.Race === Race));
  // Each rank starts one full team further along the list of cards and wraps round at its end.
  // Limiting the length to the number of cards keeps a card from appearing twice.
  const baseids = Array.from(
    { length: Math.min(PLACES.length, cards.length) },
    (_, i) => cards[(rankOf(climber.id) * PLACES.length + i) % cards.length]!.ID,
  );
  let won = 0;
  // Tries levels 5, 10 and so on up to 60. If 25 and 30 are the first to win, flag 1 returns 25
  // and flag 2 returns 30; with a single winning level flag 2 finds nothing.
  for (let level = STEP; level <= HIGHEST; level += STEP) {
    const [attack, defense] = [madeUpLineUp(baseids, level), battleLineUp(BattleID)];
    const report = makeReport({ attack, defense, seed: stageid + flag });
    if (report.is_win && ++won === flag)
      return { flag, name: users.of(climber).name, level, baseids, report };
  }
  return null;
}

answerNamed('mainchapter.C2S_GetRaceTowerStageHistoryInfo', (player, { stageid }) => ({
  climbers: CLIMBERS.flatMap((flag) => {
    const climb = climbOf(player, stageid, flag);
    return climb ? { flag, name: climb.name, level: climb.level } : [];
  }),
}));

answerNamed('mainchapter.C2S_GetRaceTowerStageBattleInfo', (player, { stageid, flag }) => ({
  report: (climbOf(player, stageid, flag) ?? refuse(Code.NOT_FOUND)).report,
}));

answerNamed('mainchapter.C2S_GetRaceTowerOnBattle', (player, { stageid, flag }) => ({
  baseids: (climbOf(player, stageid, flag) ?? refuse(Code.NOT_FOUND)).baseids,
}));
