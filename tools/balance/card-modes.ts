/*
 * Plays the side modes for a simulated player purely by sending requests through `ask` and reading
 * the replies. `playModes` runs the modes in a fixed order, each behind its `isOpen` check. A null
 * reply means a refusal, and the loops here rely on refusals or failed fights to end, so attempts
 * are not counted on this side. State is read from the player or from info requests, whose missing
 * replies fall back to empty lists or zero.
 */
import { PLACES } from '../../server/card-game/belongings.ts';
import { campOf } from '../../server/card-game/camps/camps.ts';
import { cardsByStrength } from '../../server/card-game/first-team.ts';
import type { Player } from '../../server/world/player.ts';
import { fillPlaces } from '../../src/card-game/rules/formation.ts';
import { AREAS } from '../../src/card-game/rules/patrol.ts';
import { dealTeams, roundTeams } from '../../src/card-game/rules/rounds.ts';
import { QuestionConfig } from '../../src/card-game/tables/camp.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { PATROLSTATUS as Status } from '../../src/card-game/tables/enums/modes.ts';
import { ShelterStageConfig } from '../../src/card-game/tables/modes.ts';
import { type Ask, isOpen } from './card-rewards.ts';

/** Plays everything beside the map that is open and has attempts left. The camp's boss comes back every few minutes. */
export function playModes(player: Player, ask: Ask): void {
  if (isOpen(player, FunctionType.Camp)) playCamp(player, ask);
  if (isOpen(player, FunctionType.Patrol)) patrol(player, ask);
  if (isOpen(player, FunctionType.TeamArena)) fightInArena(player, ask);
  if (isOpen(player, FunctionType.Training)) train(ask);
  if (isOpen(player, FunctionType.Recovery)) defendRoof(ask);
}

function playCamp(player: Player, ask: Ask): void {
  // Applies to the first ten camps in turn until one admits the player at once. If none does, the
  // rest of the camp's business is skipped.
  if (!campOf(player)) {
    const { camps = [] } = ask('camp.C2S_CampGetList', { startIndex: 1, length: 10 }) ?? {};
    if (!camps.some(({ id }) => ask('camp.C2S_CampApply', { id, isapply: true })?.autoadd)) return;
  }
  if (ask('campboss.C2S_CampBossChallenge', { teamID: 1 })) {
    const { status = [], maxHurt = 0 } = ask('campboss.C2S_CampBossEnter', {}) ?? {};
    // The key is both the id of the award and the damage to exceed: with a `maxHurt` of 500, the
    // award 400 is claimed and 500 is not.
    for (const { key: stageID, value: isTaken } of status)
      if (!isTaken && maxHurt > stageID) ask('campboss.C2S_CampBossDamgeAward', { stageID });
  }
  const { questions = [] } = ask('answer.C2S_GetAnswerInfo', {}) ?? {};
  for (const { questionNO, questionID } of questions.filter(({ userResult }) => !userResult)) {
    const answerID = QuestionConfig.Get(questionID)!.answer;
    if (!ask('answer.C2S_AnswerQuestion', { questionNO, answerID })) break;
  }
  for (const { id, isRewardGetted } of ask('camp.C2S_GetRedBagInfo', {})?.bags ?? [])
    if (!isRewardGetted) ask('camp.C2S_RecieveRedBag', { id });
  for (const { taskid, process, target, isTaken } of ask('camp.C2S_CampTaskInfo', {})?.tasks ?? [])
    if (process >= target && !isTaken) ask('camp.C2S_CampTaskGetAward', { taskid });
}

/** Fetches cards from their patrols and sends them out again. */
function patrol(player: Player, ask: Ask): void {
  for (const { id: areaid } of AREAS) {
    // Asks anew on each call, so that the status read below already reflects the draw.
    const area = () => ask('useract.C2S_GetPatrol', {})?.areas.find(({ id }) => id === areaid);
    if (area()?.status === Status.COMPLETE) ask('useract.C2S_DrawPatrol', { areaid });
    const { bossChalenged, status } = area()!;
    // A lost or refused boss fight ends the whole round, so later areas are not visited either.
    if (!bossChalenged && !ask('useract.C2S_ChallengePatrol', { areaid })?.suc) return;
    if (status === Status.FREE)
      cardsByStrength(player).some((uid) => ask('useract.C2S_OccuPatrol', { areaid, uid }));
  }
}

/** Fights with the teams that the automatic choice makes, against the first opponent on offer. */
function fightInArena(player: Player, ask: Ask): void {
  const teamtype = TeamType.GROUP_ARENA_TEAM;
  const team_ids = roundTeams(teamtype);
  if (!ask('group_arena.C2S_GroupArenaInfo', {})?.last_count) return;
  const best = cardsByStrength(player).slice(0, team_ids.length * PLACES.length);
  // With fewer cards than teams, at least one team would stay empty.
  if (best.length < team_ids.length) return;
  for (const [i, team] of dealTeams(best, team_ids.length).entries()) {
    const all = fillPlaces(Array(PLACES.length).fill(0), [], team, PLACES.length);
    ask('cultivate.C2S_KnightOnBattle', { teamtype, teamid: team_ids[i]!, tarpos: 0, baseid: 0, all });
  }
  for (let isOver = false; !isOver; ) {
    const { rank = [] } = ask('group_arena.C2S_GroupArenaRankFresh', {}) ?? {};
    const body = { uid: rank[0]?.uid ?? 0, team_ids, team_code: 0, is_ignore: true };
    // Only a refusal ends the loop. A lost fight still gets a reply, so the next opponent is
    // fetched.
    isOver = !ask('group_arena.C2S_GroupArenaChallenge', body);
  }
}

/** Wins the highest lesson of each room that the team can, then repeats it. */
function train(ask: Ask): void {
  // `sid` is read once per room. With 20, each pass tries 30 and falls back to 20 if that isn't
  // won; the room is done when both fail in one pass.
  for (const { id, sid } of ask('mainchapter.C2S_TrainingRoomGetInfo', {})?.info ?? [])
    while (
      [sid + 10, sid].some((lesson) => ask('mainchapter.C2S_TrainingRoomChallenge', { id, sid: lesson })?.suc)
    );
}

function defendRoof(ask: Ask): void {
  for (;;) {
    const { stageid = 0 } = ask('useract.C2S_ShelterInfo', {}) ?? {};
    const last = ShelterStageConfig.rows().at(-1)!.ID;
    // A `stageid` of 0, or no reply, selects the last stage of the table.
    const fought = ask('useract.C2S_ShelterChallenge', { stageid: stageid || last });
    // A fight without an award ends the loop just as a refusal does.
    if (!fought?.award.length) break;
  }
  for (const chapterid of [1, 2]) ask('useract.C2S_ShelterGetChapterAward', { chapterid });
}
