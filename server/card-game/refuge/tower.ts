/*
 * Lets players climb towers floor by floor, sweep floors again and collect boxes and pass rewards.
 * The progress of a tower is the id of the last floor won, from which the next floor, the sweep,
 * the boxes and the facts for conditions are all derived. Victories of the day are counted in the
 * profile, while sweeps and bought attempts lie in a daily part. Handlers refuse before they
 * change anything, and take payment before they give.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import {
  canClimbOn,
  FIRST_TOWER,
  floorOf,
  sweptStages,
  TOWER_LIMITS,
  TOWER_PRICES,
  towerStages,
  victoryLimit,
} from '../../../src/card-game/rules/tower.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { TowerBattlePassConfig, TowerRaceConfig } from '../../../src/card-game/tables/modes.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { dailyPart, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { addFacts, areAllMet, checkFunction } from '../conditions.ts';
import { fight } from '../fights.ts';
import { cardsLineUp, firstTeam, strongestCards } from '../first-team.ts';
import { type Amount, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed, pairsOf } from '../named.ts';
import { profiles } from '../player.ts';
import { battleLineUp } from '../report/line-up.ts';
import { resetDailyCounters } from './day.ts';

// The towers. Prices and daily limits, which start again at midnight, are in `src/card-game/rules/tower.ts`. Fights are
// free, boxes open once, and the pass is bought for ever. Floors and rewards:
// `content/card-game/tables/modes/tower.ts`.

export const climbs = part('card tower', () => ({
  /** Progress by tower. */
  towers: {} as Record<number, { lastsid: number; boxes: number[] }>,
  /** Claimed rewards by level of the pass, as bits. */
  claimed: {} as Record<number, number>,
  isPassBought: false,
}));
/**
 * Sweeps and purchases of the day. The number of victories isn't here but in racetowercount of the
 * profile, which is why some handlers call resetDailyCounters first.
 */
const today = dailyPart('card tower today', () => ({ sweeps: 0, moreTimes: 0 }));

function towerOf(player: Player, id: number) {
  // Checked before the record is made, so an unknown id leaves no entry in the player's progress.
  if (!TowerRaceConfig.Get(id)) refuse(Code.NOT_FOUND);
  const { towers } = climbs.of(player);
  towers[id] ??= { lastsid: 0, boxes: [] };
  return towers[id];
}

addFacts((player) => {
  // Reads without towerOf, so that checking a condition neither creates a record nor refuses; an
  // unvisited tower counts as 0.
  const reached = (tower: number) => climbs.of(player).towers[tower]?.lastsid ?? 0;
  return { towerStage: reached, towerStars: floorOf(reached(FIRST_TOWER)) };
});

const PASS = 1;
const passOf = (player: Player) => ({
  battleid: PASS,
  geted: pairsOf(climbs.of(player).claimed),
});

answerNamed('mainchapter.C2S_GetTowerInfo', (player) => {
  resetDailyCounters(player);
  const { isPassBought } = climbs.of(player);
  const { sweeps, moreTimes } = today.of(player);
  return {
    tower: TowerRaceConfig.rows().map(({ ID, Race }) => {
      const { lastsid, boxes } = towerOf(player, ID);
      const team = Race ? ofRace(player, Race) : [];
      return { difficult: ID, lastsid, getedbox: boxes.map((key) => ({ key, value: 1 })), team };
    }),
    battlepass: { geted: [passOf(player)], buyed: isPassBought ? [PASS] : [] },
    sweeps,
    moretimes: moreTimes,
  };
});

/**
 * Sunday is 0 in JavaScript and becomes 7 here, so the week runs from Monday as 1 to Sunday as 7.
 */
const weekday = ({ world }: Player) => world.clock.date().getDay() || 7;

const ofRace = (player: Player, race: number): number[] =>
  strongestCards(player, (id) => CharacterConfig.Get(id)!.Race === race);

/** The line-up for a tower. Those of a people admit only its cards. */
const climbers = (player: Player, race: number) =>
  race ? cardsLineUp(player, ofRace(player, race)) : firstTeam(player);

const isOpen = (player: Player, row: InstanceType<typeof TowerRaceConfig>) =>
  areAllMet(player, row.OpenCondition, row.OpenParam1, row.OpenParam2);

answerNamed('mainchapter.C2S_ChallengeTower', (player, { difficult, sid }) => {
  checkFunction(player, FunctionType.Tower);
  resetDailyCounters(player);
  const tower = towerOf(player, difficult);
  const row = TowerRaceConfig.Get(difficult)!;
  if (!isOpen(player, row)) refuse(Code.NOT_YET);
  // The first floor with a higher id than the last one won, which relies on towerStages being in
  // ascending order. A new tower has 0 and begins with its first floor. At the top there is no
  // next floor, and the comparison below refuses.
  const next = towerStages(difficult).find(({ ID }) => ID > tower.lastsid);
  if (next?.ID !== sid) refuse(Code.NOT_YET);
  // The limit depends on the weekday and counts victories across the towers together, since the
  // profile holds one number.
  if (profiles.of(player).racetowercount >= victoryLimit(weekday(player))) refuse(Code.USED_UP);
  const report = fight(player, {
    attack: climbers(player, row.Race),
    defense: battleLineUp(next.BattleID),
  });
  // A defeat returns before any count changes, so a floor can be tried again freely.
  if (!report.is_win) return { report, awards: [], suc: false };
  tower.lastsid = sid;
  profiles.of(player).racetowercount++;
  return { report, awards: gain(player, goodsOf(player, next.Drop)), suc: true };
});

answerNamed('mainchapter.C2S_GetBoxAward', (player, { difficult, sid }) => {
  checkFunction(player, FunctionType.Tower);
  const { lastsid, boxes } = towerOf(player, difficult);
  const stage = towerStages(difficult).find(({ ID }) => ID === sid);
  if (!stage?.BoxDrop) refuse(Code.NOT_FOUND);
  // Boxes can be opened later and in any order, as long as their floor isn't above the last one
  // won.
  if (sid > lastsid) refuse(Code.NOT_YET);
  if (boxes.includes(sid)) refuse(Code.TAKEN);
  boxes.push(sid);
  return { awards: gain(player, goodsOf(player, stage.BoxDrop)) };
});

answerNamed('refuge.C2S_TowerSweep', (player, { difficult }) => {
  checkFunction(player, FunctionType.Tower);
  // Sweeping neither moves the progress nor uses up a victory of the day; it has its own limit.
  const stages = sweptStages(difficult, towerOf(player, difficult).lastsid);
  if (!stages.length) refuse(Code.NOT_YET);
  const day = today.of(player);
  if (day.sweeps >= TOWER_LIMITS.sweep) refuse(Code.USED_UP);
  spend(player, [[item.diamond, TOWER_PRICES.sweep]]);
  day.sweeps++;
  return {
    awards: gain(
      player,
      stages.flatMap(({ Drop }) => goodsOf(player, Drop)),
    ),
  };
});

answerNamed('refuge.C2S_TowerMoreTimes', (player) => {
  checkFunction(player, FunctionType.Tower);
  resetDailyCounters(player);
  const day = today.of(player);
  if (day.moreTimes >= TOWER_LIMITS.moreTimes) refuse(Code.USED_UP);
  const lastWon = (tower: number) => towerOf(player, tower).lastsid;
  // Refuses the sale when no further climb is possible, so that diamonds aren't spent on an
  // attempt without use.
  if (!canClimbOn((row) => isOpen(player, row), lastWon)) refuse(Code.AT_THE_TOP);
  spend(player, [[item.diamond, TOWER_PRICES.moreTimes]]);
  day.moreTimes++;
  // An attempt is added by lowering the count of victories, not by raising the limit. With a limit
  // of 3, a count of 3 becomes 2 and allows one more; bought before the first victory, 0 becomes
  // -1 and allows 4.
  profiles.of(player).racetowercount--;
  return {};
});

answerNamed('refuge.C2S_TowerBuyPass', (player) => {
  checkFunction(player, FunctionType.Tower);
  const climb = climbs.of(player);
  if (climb.isPassBought) refuse(Code.OWNED);
  spend(player, [[item.diamond, TOWER_PRICES.pass]]);
  climb.isPassBought = true;
  return {};
});

/**
 * Bits of the claimed value of a level: 1 means that the free reward was taken, 2 the paid one, 3
 * both.
 */
const [FREE, PAID] = [1, 2];

answerNamed('mainchapter.C2S_TowerBattlePassGetAward', (player, { level, allget }) => {
  checkFunction(player, FunctionType.Tower);
  const { claimed, isPassBought } = climbs.of(player);
  const goods: Amount[] = [];
  for (const row of TowerBattlePassConfig.rows()) {
    const { RewardLvl, OpenCondition, OpenParam1, OpenParam2 } = row;
    // With allget the level is ignored and the loop gathers what waits on the whole pass.
    if (!allget && RewardLvl !== level) continue;
    if (!areAllMet(player, OpenCondition, OpenParam1, OpenParam2)) continue;
    const taken = claimed[RewardLvl] ?? 0;
    if (!(taken & FREE)) goods.push(...amountsOf(row.FreeReward, row.FreeCount));
    // Someone who took the free reward before buying the pass has 1 stored. Afterwards the free
    // part is skipped, the paid one is added, and the value becomes 3.
    if (isPassBought && !(taken & PAID)) goods.push(...amountsOf(row.PaidReward, row.PaidCount));
    claimed[RewardLvl] = taken | FREE | (isPassBought ? PAID : 0);
  }
  if (!goods.length) refuse(Code.NOTHING_WAITS);
  return { geted: passOf(player), awards: gain(player, goods) };
});
