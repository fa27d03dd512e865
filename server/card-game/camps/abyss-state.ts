import { BOXES_OF_A_BOSS } from '../../../src/card-game/rules/abyss.ts';
import { battleLife } from '../../../src/card-game/rules/camp.ts';
import { asGained } from '../../../src/card-game/rules/goods.ts';
import { AbyssLayerConfig, AbyssMonsterConfig } from '../../../src/card-game/tables/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import type { AbyssBox } from '../../../src/card-game/wire/camp.ts';
import { activeHourOf } from '../../features/people/boss-damage.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { onReset, part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { type Amount, goodsOf } from '../goods.ts';
import { partOfRun } from '../modes/runs.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { addPopularity, type Camp } from './camps.ts';

// How deep a camp is in the abyss, and the boxes of its defeated monsters. Both start again each Monday. Members can
// open boxes until `BoxTime` is over, and get the others on Monday. Monsters, life and goods:
// `content/card-game/tables/camp.ts`.

/** A camp's progress in the abyss in one week. */
interface Descent {
  /** The number of the week's Monday, in days. */
  week: number;
  stage: number;
  layer: number;
  /** Remaining life of the monsters that were attacked. */
  left: Record<number, number>;
  /** Defeated monsters, with their opened boxes and the time until which the others can be opened. */
  fallen: Record<number, { until: number; boxes: AbyssBox[] }>;
  /** The last hour, in hours since 1970, for which computer players have fought. */
  helped: number;
}

/** Popularity that a camp gains with each fight in the abyss. */
const FIGHT_POPULARITY = 50;
/** Share of a monster's life that a computer player takes in a fight. */
const MADE_UP_DAMAGE = 0.2;

const descents = part<Record<number, Descent>, World>('card abyss', () => ({}));

/** The number of the current week's Monday, in days since 1970. Day 0 was a Thursday. */
export const mondayOf = ({ clock }: World): number => {
  const day = clock.day();
  return day - ((day + 3) % 7);
};

/** Defeated monsters whose box a player hasn't opened this week. They stay his if he leaves the camp. */
const closedBoxes = partOfRun(
  'card abyss boxes',
  ({ world }) => mondayOf(world),
  () => ({ monsters: [] as number[] }),
);

/** The player's progress of a week. `strikes` is counted by the day. */
export const weeklyProgress = part('card climb', ({ world }) => ({
  week: mondayOf(world),
  day: 0,
  strikes: 0,
  /** The highest stage that his camps have reached. He gets the rewards up to it, also if he has left them. */
  stage: 1,
  score: 0,
  struck: [] as number[],
  beaten: [] as number[],
  seen: [] as number[],
  drawn: [] as number[],
}));

/** Stores the camp's stage in a member's progress, for his rewards at the end of the week. */
export function noteStage(member: Player, { week, stage }: Descent): void {
  const climb = weeklyProgress.of(member);
  if (climb.week === week) climb.stage = Math.max(climb.stage, stage);
}

const boxGoods = (player: Player, monster: number): Amount[] =>
  goodsOf(player, AbyssMonsterConfig.Get(monster)!.BoxReward);

onReset(closedBoxes, (player, { monsters }) =>
  giveUnclaimed(
    player,
    FunctionType.Abysm,
    monsters.flatMap((monster) => boxGoods(player, monster)),
  ),
);

export const monstersOf = ({ stage, layer }: Pick<Descent, 'stage' | 'layer'>): readonly number[] =>
  AbyssLayerConfig.Get(stage, layer)?.Monster ?? [];

export const fullLife = (monster: number): number =>
  battleLife(AbyssMonsterConfig.Get(monster)?.BattleID ?? 0);

export const lifeOf = ({ left }: Descent, monster: number): number => left[monster] ?? fullLife(monster);

export function descentOf(world: World, camp: Camp): Descent {
  const all = descents.of(world);
  const week = mondayOf(world);
  if (all[camp.id]?.week !== week) {
    const helped = Math.floor(world.clock.now() / HOUR);
    all[camp.id] = { week, stage: 1, layer: 1, left: {}, fallen: {}, helped };
  }
  return all[camp.id]!;
}

/**
 * Lets each computer player of a camp fight once a day, at an hour of his own, against the first monster that is
 * left.
 */
export function letMadeUpMembersFight(world: World, camp: Camp): void {
  const descent = descentOf(world, camp);
  const hour = Math.floor(world.clock.now() / HOUR);
  const since = Math.max(descent.helped, hour - DAY / HOUR);
  descent.helped = hour;
  for (let past = since + 1; past <= hour; past++) {
    const time = new Date(past * HOUR * 1000).getHours();
    for (const member of world.readable(camp.members.map(({ id }) => id))) {
      const { id } = member;
      const foe = monstersOf(descent).find((monster) => lifeOf(descent, monster) > 0);
      if (isMadeUp(id) && foe && activeHourOf(member) === time)
        damageMonster(world, camp, descent, foe, MADE_UP_DAMAGE * fullLife(foe));
    }
  }
}

/** Takes life from a monster. A defeated one leaves boxes, and the last of a layer opens the next layer. */
export function damageMonster(
  world: World,
  camp: Camp,
  descent: Descent,
  monster: number,
  harm: number,
): void {
  const left = Math.max(0, Math.round(lifeOf(descent, monster) - harm));
  descent.left[monster] = left;
  if (left === 0 && !descent.fallen[monster]) {
    const until = world.clock.now() + (AbyssMonsterConfig.Get(monster)?.BoxTime ?? 0);
    descent.fallen[monster] = { until, boxes: [] };
    for (const member of world.readable(camp.members.map(({ id }) => id))) {
      const { id } = member;
      // Computer players open their boxes at once
      if (isMadeUp(id)) openBox(world, descent, monster, id, freeBox(world, descent, monster));
      else if (!hasBox(world, monster, id)) {
        const kept = closedBoxes.of(member);
        kept.monsters = [...new Set([...kept.monsters, monster])];
      }
    }
  }
  const isCleared = monstersOf(descent).every((one) => lifeOf(descent, one) === 0);
  const next = [
    { stage: descent.stage, layer: descent.layer + 1 },
    { stage: descent.stage + 1, layer: 1 },
  ].find((place) => monstersOf(place).length);
  if (isCleared && next) {
    Object.assign(descent, next);
    for (const member of world.readable(camp.members.map(({ id }) => id)))
      if (member.has(weeklyProgress.name)) noteStage(member, descent);
  }
  addPopularity(world, camp, FIGHT_POPULARITY);
}

function freeBox(world: World, { fallen }: Descent, monster: number): number {
  const taken = fallen[monster]!.boxes.map(({ pos }) => pos);
  const free = Array.from({ length: BOXES_OF_A_BOSS }, (_, i) => i).filter((pos) => !taken.includes(pos));
  return free[world.random.from(0, free.length - 1)]!;
}

/** Whether a player has opened his box of this monster this week. He gets only one, even after changing camps. */
export const hasBox = (world: World, monster: number, uid: number): boolean =>
  Object.values(descents.of(world)).some(
    ({ week, fallen }) => week === mondayOf(world) && fallen[monster]?.boxes.some((box) => box.uid === uid),
  );

export const isBox = (pos: number): boolean => Number.isInteger(pos) && pos >= 0 && pos < BOXES_OF_A_BOSS;

/** Opens a box for a player and returns its goods. */
export function openBox(world: World, { fallen }: Descent, monster: number, uid: number, pos: number) {
  const player = world.player(uid);
  const goods = boxGoods(player, monster);
  const awards = asGained(goods);
  fallen[monster]!.boxes.push({ uid, pos, awards });
  if (player.has(closedBoxes.name)) {
    const kept = closedBoxes.of(player);
    kept.monsters = kept.monsters.filter((id) => id !== monster);
  }
  return goods;
}
