import { item } from '../../../content/card-game/tables/ids.ts';
import type { InfectionBoss } from '../../../src/card-game/rules/refuge-replies.ts';
import { DamageRewardTimesConfig } from '../../../src/card-game/tables/modes.ts';
import { RandomBossConfig } from '../../../src/card-game/tables/stages.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { madeUpNeighbours, neighbours } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { DAY } from '../../world/clock.ts';
import { dailyPart } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { campOf } from '../camps/camps.ts';
import { damageIn, formOf } from '../camps/strikes.ts';
import { challenge } from '../first-team.ts';
import { gain, goodsOf } from '../goods.ts';
import { isPassed } from '../map/progress.ts';
import { answerNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { beginDay } from './day.ts';

/** One moves in with the player each day, once he has a city behind him, and two with his neighbours. */
const BOSSES = 3;
const [CITY, NORMAL] = [1, 1];
const [HERE, BEATEN] = [1, 2];
/** Whoever goes all out strikes harder, and is as tired as after two fights. */
const BLOWS = [0, 1, 2.5];
const TIRED = [0, 1, 2];

function moveIn(player: Player): InfectionBoss[] {
  const { clock } = player.world;
  const hosts = madeUpNeighbours(player);
  const isHome = isPassed(player, CITY, NORMAL);
  return Array.from({ length: BOSSES }, (_, i) => {
    const host = i || !isHome ? hosts[(clock.day() + 7 * i) % hosts.length]! : player;
    const { level } = profiles.of(player);
    const life = 4000 * (i + 1) + 600 * (i + 1) * level;
    return {
      id: clock.day() * 10 + i + 1,
      uid: host.id,
      name: users.of(host).name,
      eventid: RandomBossConfig.rows()[i]!.ID,
      ...{ level, military: 1, totalhp: life, status: HERE, isshare: host !== player },
      lefthp: host !== player ? Math.round(life * (1 - formOf(host, clock.midnight()) / 3)) : life,
      overtime: clock.midnight() + DAY,
    };
  });
}

const today = dailyPart('card infection', (player: Player) => ({
  bosses: moveIn(player),
  hurt: 0,
  claimed: [] as number[],
  counts: 0,
}));

const MISSIONS = 15;
/** Of the damage of a day, each some more than the one before. */
const needed = (id: number) => Math.round(10 * id ** 1.5) * 100;

const missionsOf = (player: Player) => {
  const { hurt, claimed } = today.of(player);
  return Array.from({ length: MISSIONS }, (_, i) => i + 1).map((id) => ({
    id,
    status: claimed.includes(id) ? 1 : hurt >= needed(id) ? 2 : 0,
    now: Math.min(hurt, needed(id)),
    all: needed(id),
  }));
};

answerNamed('refuge.C2S_InvasionInfo', (player) => {
  beginDay(player);
  const { bosses, counts } = today.of(player);
  return { bosses, missions: missionsOf(player), countaward: counts };
});

const bossAt = (player: Player, id: number) =>
  today.of(player).bosses.find((boss) => boss.id === id) ?? refuse(Code.NOT_FOUND);

/** The best of the neighbours. */
function ranking(player: Player) {
  const start = player.world.clock.midnight();
  return neighbours(player)
    .map((one) => ({
      uid: one.id,
      name: users.of(one).name,
      score: isMadeUp(one.id)
        ? Math.round(needed(MISSIONS) * formOf(one, start))
        : one.has(today.name)
          ? today.of(one).hurt
          : 0,
    }))
    .filter(({ score }) => score > 0)
    .sort((a, b) => b.score - a.score);
}

answerNamed('cs.C2S_InfectionInvasionBattle', (player, { id, battletype }) => {
  beginDay(player);
  const boss = bossAt(player, id);
  const [blow, cost] = [BLOWS[battletype], TIRED[battletype]];
  if (!blow || !cost) refuse(Code.NOT_FOUND);
  if (boss.status === BEATEN) refuse(Code.DONE);
  const profile = profiles.of(player);
  if (profile.infectioncount < cost) refuse(Code.USED_UP);
  const { BattleID } = RandomBossConfig.Get(boss.eventid)!;
  const report = challenge(player, BattleID);
  const hurt = Math.round(damageIn(report) * blow);
  profile.infectioncount -= cost;
  boss.lefthp = Math.max(0, boss.lefthp - hurt);
  if (!boss.lefthp) boss.status = BEATEN;
  today.of(player).hurt += hurt;
  const nowrank = ranking(player).findIndex(({ uid }) => uid === player.id);
  return { boss, nowrank, report, hurt, awards: gain(player, [[item.coin, 1000 * cost]]) };
});

answerNamed('cs.C2S_InfectionInvasionShare', (player, { id }) => {
  bossAt(player, id).isshare = true;
});

const DRIVEN_OUT = 540003;
const STRUCK = 540001;

answerNamed('cs.C2S_InfectionInvasionGetAward', (player, { id }) => {
  const boss = bossAt(player, id);
  if (boss.status !== BEATEN) refuse(Code.NOT_YET);
  const { bosses } = today.of(player);
  bosses.splice(bosses.indexOf(boss), 1);
  return { award: gain(player, goodsOf(player, DRIVEN_OUT)) };
});

answerNamed('cs.C2S_InfectionInvasionRankAward', (player, { taskid }) => {
  const mission = missionsOf(player).find(({ id }) => id === taskid) ?? refuse(Code.NOT_FOUND);
  if (mission.status === 1) refuse(Code.TAKEN);
  if (mission.status !== 2) refuse(Code.NOT_YET);
  today.of(player).claimed.push(taskid);
  return { award: gain(player, goodsOf(player, STRUCK)) };
});

answerNamed('cs.C2S_InfectionInvasionRankCountAward', (player, { awardid }) => {
  const row = DamageRewardTimesConfig.Get(awardid) ?? refuse(Code.NOT_FOUND);
  const state = today.of(player);
  const bit = 1 << (awardid - 1);
  if (state.claimed.length < row.Times) refuse(Code.NOT_YET);
  if (state.counts & bit) refuse(Code.TAKEN);
  state.counts |= bit;
  return { award: gain(player, goodsOf(player, row.Drop)), countaward: state.counts };
});

const CAMPS = 2;

answerNamed('cs.C2S_InfectionInvasionRank', (player, { type }) => {
  const all = ranking(player);
  if (type !== CAMPS) return { rank: all };
  const camps = new Map<number, { uid: number; name: string; score: number }>();
  for (const { uid, score } of all) {
    const camp = campOf(player.world.player(uid));
    if (!camp) continue;
    const known = camps.get(camp.id) ?? { uid: camp.id, name: camp.name, score: 0 };
    camps.set(camp.id, { ...known, score: known.score + score });
  }
  return { rank: [...camps.values()].sort((a, b) => b.score - a.score) };
});
