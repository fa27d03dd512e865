/*
 * Answers the clients' requests about the abyss: fights, score rewards, boxes, rankings and the
 * camp's notice. Two states meet here: the descent, which a camp's members share, and the player's
 * own progress of the week. Handlers get the player's progress through `progressOf`, which first
 * closes a week that has ended; the ranking reads other players' progress without closing it. A
 * real fight checks the limits, lets `challenge` build both line-ups, and scores the harm before
 * `damageMonster` takes it from the shared life, because that call can already move the camp to
 * the next layer.
 */
import { depthScore, RANKED_PLAYERS } from '../../../src/card-game/rules/abyss.ts';
import { finalValue } from '../../../src/card-game/rules/attributes.ts';
import {
  AbyssLayerConfig,
  AbyssMonsterConfig,
  AbyssScoreRewardConfig,
} from '../../../src/card-game/tables/camp.ts';
import { TeamType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { CampsiteThrones as Right } from '../../../src/card-game/tables/enums/modes.ts';
import { SystemConfig, settingOf } from '../../../src/config/legacy/system-config.ts';
import { AttibuteName } from '../../../src/core/enums/game.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { neighbours } from '../../features/people/people.ts';
import { mendText } from '../../features/texts.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { addFacts, checkFunction } from '../conditions.ts';
import { fight } from '../fights.ts';
import { teamFor } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { answerNamed, tellNamed } from '../named.ts';
import type { LineUp } from '../report/fight.ts';
import { battleLineUp } from '../report/line-up.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import {
  damageMonster,
  descentOf,
  fullLife,
  hasBox,
  isBox,
  letMadeUpMembersFight,
  lifeOf,
  mondayOf,
  monstersOf,
  noteStage,
  openBox,
  weeklyProgress,
} from './abyss-state.ts';
import { campOf, campsOnServer, checkRight, memberships, ownCamp, sendCamp } from './camps.ts';
import { damageDone, formOf, rankingFields } from './damage.ts';

// A player can fight each monster, also a layer's boss, once a week, and `AbyssAttackTimes` monsters a day. Lost fights
// count, too; test fights don't. Fights are free. The abyss starts again each Monday, and players then get the rewards
// for their score that they haven't taken. The numbers are in `content/card-game/tables/camp.ts`.

/** Score for a monster's whole life, times the stage. */
const MONSTER_SCORE = 100;
/** Share of its attack that the layer's boss loses with each of the other monsters that is defeated. */
const WEAKENING = 0.12;

/** The notice that each camp's leader has set for the abyss. */
const notices = part<Record<number, string>, World>(
  'card abyss signs',
  () => ({}),
  (kept) => {
    for (const [camp, sign] of Object.entries(kept)) kept[Number(camp)] = mendText(sign);
  },
);

/**
 * Returns the player's progress after bringing it up to date, so callers never see last week's
 * score or yesterday's strikes. There is no weekly job for this: the first call in a new week does
 * the reset and hands over what is due.
 */
function progressOf(player: Player) {
  const climb = weeklyProgress.of(player);
  const week = mondayOf(player.world);
  const day = player.world.clock.day();
  if (climb.week !== week) {
    // The ended week's values are taken out before the reset. `Object.assign` puts in new arrays,
    // so `drawn` still refers to the old list when the due rows are filtered.
    const { week: ended, score, drawn, stage } = climb;
    Object.assign(climb, { week, stage: 1, score: 0, struck: [], beaten: [], seen: [], drawn: [] });
    // Rows of all stages up to the highest one count, not just those of the last. After a week
    // with stage 2 and score 250, a row of chapter 2 for 200 is due unless 200 was drawn, but a
    // row for 300 or of chapter 3 isn't.
    const due = AbyssScoreRewardConfig.rows().filter(
      ({ ChapterID, AllScore }) => ChapterID <= stage && AllScore <= score && !drawn.includes(AllScore),
    );
    // If the stored week lies ahead of the clock's, the progress is still reset, but nothing is
    // given.
    if (ended < week)
      giveUnclaimed(
        player,
        FunctionType.Abysm,
        due.flatMap(({ ItemGroup }) => goodsOf(player, ItemGroup)),
      );
  }
  if (climb.day !== day) Object.assign(climb, { day, strikes: 0 });
  const camp = campOf(player);
  // Has to come after the reset: `noteStage` ignores a descent whose week differs from the one in
  // the progress.
  if (camp) noteStage(player, descentOf(player.world, camp));
  return climb;
}

addFacts((player) => ({
  get abyssScore() {
    return progressOf(player).score;
  },
}));

const ownDescent = (player: Player) => descentOf(player.world, ownCamp(player));

/** Sends the monsters' remaining life to the camp's members after each fight. */
tellNamed([memberships], 'abysm.S2C_AbysmNotifyBoss', (player) => {
  const camp = campOf(player);
  if (!camp) return {};
  const descent = descentOf(player.world, camp);
  // Monsters that nobody has attacked have no entry and are left out. The test is for the key, not
  // the value, so that a defeated monster is still sent with life 0.
  const struck = monstersOf(descent).filter((id) => id in descent.left);
  const monsters = struck.map((monsterid) => ({ monsterid, lasthp: [{ Value: descent.left[monsterid]! }] }));
  return { monster: { stage: descent.stage, layer: descent.layer, monsters } };
});

asTimePasses((player) => {
  // Called for its side effect: an ended week is closed and its rewards are given even if the
  // player never opens the abyss again.
  if (player.has(weeklyProgress.name)) progressOf(player);
  const camp = player.has(memberships.name) ? campOf(player) : null;
  if (camp) letMadeUpMembersFight(player.world, camp);
});

const rowOf = (monster: number) => AbyssMonsterConfig.Get(monster) ?? refuse(Code.NOT_FOUND);

answerNamed('abysm.C2S_AbysmGetData', (player) => {
  const { fallen, week } = ownDescent(player);
  const { strikes, score, beaten, struck, seen } = progressOf(player);
  const rows = AbyssLayerConfig.rows().map(({ Diff, Layer, Monster }) => ({
    ...{ Diff, Layer },
    open: Monster.filter((id) => fallen[id]),
  }));
  const stages = [...new Set(rows.filter(({ open }) => open.length).map(({ Diff }) => Diff))];
  return {
    player: {
      atkcnt: strikes,
      receivecnt: 0,
      score,
      sucboss: beaten.map((bossid) => ({ bossid, difficuty: 1 })),
      atkboss: struck,
      playcarton_mid: seen,
    },
    notify: notices.of(player.world)[ownCamp(player).id] ?? '',
    st: week,
    stages: stages.map((stage) => {
      const layers = rows.filter(({ Diff, open }) => Diff === stage && open.length);
      const monsters = layers.flatMap(({ open }) => open);
      // Runs parallel to `monsters`, not to `floor`. If 11 and 12 have fallen on layer 1 and 21 on
      // layer 2, `floor` is [1, 2] and both other lists have three entries.
      const monstertm = monsters.map((id) => fallen[id]!.until);
      return { stage, floor: layers.map(({ Layer }) => Layer), monsters, monstertm };
    }),
  };
});

// --- Fights

/** The monster's line-up with its remaining life. The layer's boss is weaker for each defeated monster. */
function defenders(player: Player, monster: number): LineUp {
  const descent = ownDescent(player);
  const all = monstersOf(descent);
  const left = lifeOf(descent, monster);
  // Another member has defeated it, and perhaps opened the next layer
  if (left === 0) refuse(Code.OPPONENT_GONE);
  // Must follow the check for life 0: once the next layer is open, a defeated monster is no longer
  // in `all`, and the player would get NOT_FOUND instead of OPPONENT_GONE.
  if (!all.includes(monster)) refuse(Code.NOT_FOUND);
  const share = left / fullLife(monster);
  // The boss is the last monster in its layer's list. With two of the others defeated, its attack
  // is multiplied by 1 - 0.12 * 2 = 0.76. Other monsters keep their full attack.
  const gone = all.at(-1) === monster ? all.filter((id) => lifeOf(descent, id) === 0).length : 0;
  const { fighters } = battleLineUp(rowOf(monster).BattleID);
  return {
    fighters: fighters.map((fighter) => {
      const attributes = { ...fighter.attributes };
      for (const id of [AttibuteName.ATK, AttibuteName.MAT]) attributes[id]! *= 1 - WEAKENING * gone;
      // Each fighter starts with the same share of his life: with 3000 of 12000 left, all have a
      // quarter. The minimum of 1 keeps rounding from sending in a fighter without life.
      return {
        ...fighter,
        attributes,
        life: Math.max(1, Math.round(finalValue(AttibuteName.HP, attributes) * share)),
      };
    }),
  };
}

/**
 * Shared by test fights and real ones. It leaves score, strikes and the monster's remaining life
 * alone; the caller has to store those.
 */
function challenge(player: Player, teamID: number, monster: number) {
  checkFunction(player, FunctionType.Abysm);
  const attack = teamFor(player, TeamType.ABYSM_TEAM, teamID).lineUp();
  const [maxRounds] = SystemConfig.Get('AbyssBattleRound') ?? [];
  return fight(player, { attack, defense: defenders(player, monster), maxRounds });
}

answerNamed('abysm.C2S_AbysmTestChanllenge', (player, { teamID, monsterid }) => ({
  report: challenge(player, teamID, monsterid),
}));

answerNamed('abysm.C2S_AbysmChanllengeData', (player, { teamID, monsterid }) => {
  const climb = progressOf(player);
  if (climb.struck.includes(monsterid)) refuse(Code.DONE);
  if (climb.strikes >= settingOf('AbyssAttackTimes')) refuse(Code.USED_UP);
  // Fought before anything is counted, so a fight that is refused, for example because the monster
  // is gone, costs no strike.
  const report = challenge(player, teamID, monsterid);
  const camp = ownCamp(player);
  const descent = ownDescent(player);
  const { RewardID, FirstWinReward } = rowOf(monsterid);
  // A win takes all the life that is left, whatever damage the report adds up to, so a beaten
  // monster surely falls.
  const harm = report.is_win ? lifeOf(descent, monsterid) : damageDone(report);
  climb.strikes++;
  climb.struck.push(monsterid);
  // Needs the stage and life from before `damageMonster`. Taking 2500 of 10000 on stage 2 gives
  // 100 * 2 * 2500 / 10000 = 50 points. Rounding up makes even the smallest harm worth a point.
  climb.score += Math.ceil((MONSTER_SCORE * descent.stage * harm) / fullLife(monsterid));
  const isFirst = report.is_win && !climb.beaten.includes(monsterid);
  if (isFirst) climb.beaten.push(monsterid);
  damageMonster(player.world, camp, descent, monsterid, harm);
  return {
    report,
    awards: gain(player, goodsOf(player, RewardID)),
    firstAwards: isFirst ? gain(player, goodsOf(player, FirstWinReward)) : [],
  };
});

answerNamed('abysm.C2S_AbysmPlayCarton', (player, { monsterid }) => {
  const { seen } = progressOf(player);
  // Only ids from the table are kept, and each once, so a client can't make the list grow without
  // end.
  if (AbyssMonsterConfig.Get(monsterid) && !seen.includes(monsterid)) seen.push(monsterid);
});

// --- Rewards, boxes and rankings

answerNamed('abysm.C2S_AbysmGetTask', (player) => ({ hasdraw_score: progressOf(player).drawn }));

answerNamed('abysm.C2S_AbysmDrawTaskReward', (player, { source }) => {
  checkFunction(player, FunctionType.Abysm);
  const climb = progressOf(player);
  // `source` is the score that the row asks for. The row is that of the camp's present stage, but
  // `drawn` keeps only the score, so the same score can't be drawn again after the camp reaches
  // another stage.
  const row = AbyssScoreRewardConfig.Get(ownDescent(player).stage, source) ?? refuse(Code.NOT_FOUND);
  if (climb.drawn.includes(source)) refuse(Code.TAKEN);
  if (climb.score < source) refuse(Code.NOT_YET);
  climb.drawn.push(source);
  return { source, awards: gain(player, goodsOf(player, row.ItemGroup)) };
});

answerNamed('abysm.C2S_AbysmGetBoxData', (player, { stage, layer }) => {
  const { fallen } = ownDescent(player);
  // A `layer` of 0, or none, selects all layers of the stage.
  const rows = AbyssLayerConfig.rows().filter(
    ({ Diff, Layer }) => Diff === stage && (!layer || Layer === layer),
  );
  const monsters = rows.flatMap(({ Monster }) => Monster).filter((id) => fallen[id]);
  return { monsters: monsters.map((monster_id) => ({ monster_id, members: fallen[monster_id]!.boxes })) };
});

answerNamed('abysm.C2S_AbysmDrawBox', (player, { monster_id, pos }) => {
  checkFunction(player, FunctionType.Abysm);
  const descent = ownDescent(player);
  const { boxes, until } = descent.fallen[monster_id] ?? refuse(Code.NOT_FOUND);
  if (!isBox(pos)) refuse(Code.NOT_FOUND);
  if (player.world.clock.now() >= until) refuse(Code.CLOSED);
  // Looks through all camps' descents, while the next check covers only this camp's boxes. The two
  // answers tell the player whether he has had his box already or another member was quicker at
  // this place.
  if (hasBox(player.world, monster_id, player.id)) refuse(Code.TAKEN);
  if (boxes.some((box) => box.pos === pos)) refuse(Code.OPPONENT_GONE);
  const awards = gain(player, openBox(player.world, descent, monster_id, player.id, pos));
  sendCamp(player.world, ownCamp(player));
  return { awards };
});

answerNamed('abysm.C2S_AbysmGetRank', (player) => {
  const { world } = player;
  const week = mondayOf(world);
  // Computer players have no stored score, so it grows with the days of the week: on Wednesday,
  // the third day, a form of 0.5 gives 3 * 2 * 100 * 0.5 = 300. For others, progress of an earlier
  // week counts as 0 and is left as it is, since its rewards are still to be given by
  // `progressOf`.
  const scoreOf = (one: Player): number => {
    if (isMadeUp(one.id)) {
      const days = 1 + world.clock.day() - week;
      return campOf(one) ? Math.round(days * 2 * MONSTER_SCORE * formOf(one, week)) : 0;
    }
    const climb = one.has(weeklyProgress.name) ? weeklyProgress.of(one) : null;
    return climb?.week === week ? climb.score : 0;
  };
  const mems = neighbours(player)
    .map((one) => ({ ...rankingFields(one), score: scoreOf(one) }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
  const camps = campsOnServer(player)
    .map((camp) => {
      // Fights that are due come first, so that the depth is current also for camps that nobody
      // has looked at lately.
      letMadeUpMembersFight(world, camp);
      const { stage, layer } = descentOf(world, camp);
      return { cid: camp.id, name: camp.name, cnt: camp.members.length, score: depthScore(stage, layer) };
    })
    .sort((a, b) => b.score - a.score || b.cnt - a.cnt);
  // The player's rank is sought in the whole list, so it can lie beyond the `RANKED_PLAYERS` that
  // are sent. If he isn't in it, as with score 0, `findIndex` gives -1 and the rank becomes 0.
  return {
    rank: { mems: mems.slice(0, RANKED_PLAYERS), camps },
    selfrank: mems.findIndex(({ uid }) => uid === player.id) + 1,
    score: progressOf(player).score,
  };
});

answerNamed('abysm.C2S_AbysmChangeNotify', (player, { notify }) => {
  const camp = checkRight(player, Right.Opreating_AutoAdit);
  // Stored without a week, so unlike the descent it outlasts Monday until someone with the right
  // replaces it.
  notices.of(player.world)[camp.id] = notify;
});
