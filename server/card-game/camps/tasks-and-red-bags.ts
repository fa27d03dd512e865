import { item } from '../../../content/card-game/tables/ids.ts';
import { RED_PACKET_PRICE, RED_PACKETS_A_DAY } from '../../../src/card-game/rules/camp.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import type { CampTask, RedBag } from '../../../src/card-game/wire/camp.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { nameOf } from '../../features/people/people.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { DAY } from '../../world/clock.ts';
import { dailyPart, onReset, part } from '../../world/part.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import type { Random } from '../../world/random.ts';
import type { World } from '../../world/world.ts';
import { type Amount, gain, spend } from '../goods.ts';
import { answerNamed, onAnswered, pushNamed } from '../named.ts';
import { giveUnclaimed } from '../unclaimed.ts';
import { addPopularity, type Camp, campOf, memberships, ownCamp } from './camps.ts';

// The camp's daily tasks, and red bags whose goods are shared among its members. Tasks start again at midnight, and
// players then get the rewards that they haven't taken. A red bag stays for a day; shares that are left then are lost.

/** The daily tasks: a request and how often it must succeed. */
const TASKS = [
  ['campboss.C2S_CampBossChallenge', 1],
  ['abysm.C2S_AbysmChanllengeData', 3],
  ['answer.C2S_AnswerQuestion', 5],
] as const;
const TASK_REWARD: readonly Amount[] = [
  [item.campCoin, 40],
  [item.bread, 3],
];
/** Popularity that the camp gains with each claimed task. */
const TASK_POPULARITY = 100;

const deeds = dailyPart('card camp deeds', () => ({ counts: [0, 0, 0], taken: [] as number[] }));

for (const [i, [request]] of TASKS.entries())
  onAnswered(request, (player) => {
    if (campOf(player)) deeds.of(player).counts[i]!++;
  });

const tasksOf = (player: Player): CampTask[] =>
  TASKS.map(([, target], i) => {
    const { counts, taken } = deeds.of(player);
    const isTaken = taken.includes(i + 1);
    const process = Math.min(counts[i]!, target);
    const awards = TASK_REWARD.map(([value, size]) => ({ value, size }));
    return { taskid: i + 1, process, target, isTaken, awards };
  });

onReset(deeds, (player, { counts, taken }) => {
  const due = TASKS.filter(([, target], i) => counts[i]! >= target && !taken.includes(i + 1));
  // Also to players who have left their camp meanwhile
  giveUnclaimed(
    player,
    FunctionType.Camp,
    due.flatMap(() => TASK_REWARD),
  );
});

answerNamed('camp.C2S_CampTaskInfo', (player) => ({ tasks: tasksOf(player) }));

answerNamed('camp.C2S_CampTaskGetAward', (player, { taskid }) => {
  const camp = ownCamp(player);
  const { process, target, isTaken } = tasksOf(player)[taskid - 1] ?? refuse(Code.NOT_FOUND);
  if (isTaken) refuse(Code.TAKEN);
  if (process < target) refuse(Code.NOT_YET);
  deeds.of(player).taken.push(taskid);
  addPopularity(player.world, camp, TASK_POPULARITY);
  return { tasks: tasksOf(player), awards: gain(player, TASK_REWARD) };
});

// --- Red bags

interface Bag {
  id: number;
  name: string;
  sender: number;
  item: number;
  /** The shares that are left. */
  parts: number[];
  takers: { uid: number; size: number }[];
  /** Members at the time, who get a share each. Later members get none. */
  guests?: number[];
  until: number;
}

/** Red bags by camp. */
const bags = part<Record<number, Bag[]>, World>('card red bags', () => ({}));
/** Coins per member in a computer player's red bag. */
const COINS_PER_MEMBER = 600;
/** Hour from which on it is given. */
const BAG_HOUR = 12;

function openBags(world: World, camp: Camp): Bag[] {
  const now = world.clock.now();
  const open = (bags.of(world)[camp.id] ?? []).filter(({ until }) => until > now);
  bags.of(world)[camp.id] = open;
  return open;
}

/**
 * Divides an amount into random shares, each between half and one and a half of the average: from equal shares, each
 * member hands up to half of his to the next one.
 */
function split(random: Random, all: number, count: number): number[] {
  const equal = Math.floor(all / count);
  const handed = Array.from({ length: count }, () => random.from(0, Math.floor(equal / 2)));
  return handed.map((given, i) => equal + Number(i < all % count) - given + handed.at(i - 1)!);
}

function createBag(camp: Camp, sender: Player, name: string, [item, count]: Amount): void {
  const { world } = sender;
  const all = bags.of(world);
  const id = 1 + Math.max(0, ...Object.values(all).flatMap((one) => one.map((bag) => bag.id)));
  const guests = camp.members.map((member) => member.id);
  const parts = split(world.random, count, guests.length);
  const until = world.clock.now() + DAY;
  const bag: Bag = { id, name, sender: sender.id, item, parts, takers: [], guests, until };
  all[camp.id] = [bag, ...openBags(world, camp)];
  for (const member of world.readable(guests)) {
    const uid = member.id;
    // Computer players take their share at once
    if (isMadeUp(uid)) bag.takers.push({ uid, size: bag.parts.pop()! });
    else if (member.isOnline) pushNamed(member, 'camp.S2C_RedBagNotify', { id });
  }
}

const mayTake = ({ takers, guests }: Bag, { id }: Player): boolean =>
  guests?.includes(id) !== false && !takers.some(({ uid }) => uid === id);

function bagOf(player: Player, id: number): Bag {
  const open = openBags(player.world, ownCamp(player));
  return open.find((bag) => bag.id === id) ?? refuse(Code.NOT_FOUND);
}

/** The number of red bags that the player has sent today. */
const sentBags = dailyPart('card red bags sent', () => ({ count: 0 }));

answerNamed('camp.C2S_GetRedBagInfo', (player) => ({
  sent: sentBags.of(player).count,
  bags: openBags(player.world, ownCamp(player)).map(
    (bag): RedBag => ({
      id: bag.id,
      RedPaperName: bag.name,
      SenderName: nameOf(player.world, bag.sender),
      isRewardGetted: Number(!mayTake(bag, player)),
      left: bag.parts.length,
    }),
  ),
}));

answerNamed('camp.C2S_SendRedBag', (player) => {
  const camp = ownCamp(player);
  const today = sentBags.of(player);
  if (today.count >= RED_PACKETS_A_DAY) refuse(Code.USED_UP);
  spend(player, [RED_PACKET_PRICE]);
  today.count++;
  createBag(camp, player, '请大家吃早饭', RED_PACKET_PRICE);
});

answerNamed('camp.C2S_RecieveRedBag', (player, { id }) => {
  const bag = bagOf(player, id);
  if (!mayTake(bag, player)) refuse(Code.TAKEN);
  const size = bag.parts.pop() ?? refuse(Code.USED_UP);
  bag.takers.push({ uid: player.id, size });
  return { awards: gain(player, [[bag.item, size]]) };
});

answerNamed('camp.C2S_LookRedBag', (player, { id }) => {
  const { item: value, takers } = bagOf(player, id);
  return { takers: takers.map(({ uid, size }) => ({ name: nameOf(player.world, uid), value, size })) };
});

/** The day of the last red bag of a computer player, by camp. There is one a day. */
const bagDays = part<Record<number, number>, World>('card camp treats', () => ({}));

asTimePasses((player) => {
  const camp = player.has(memberships.name) ? campOf(player) : null;
  const { world } = player;
  const host = camp?.members.find(({ id }) => isMadeUp(id));
  const day = world.clock.day();
  const hour = world.clock.date().getHours();
  if (!camp || !host || hour < BAG_HOUR || bagDays.of(world)[camp.id] === day) return;
  bagDays.of(world)[camp.id] = day;
  createBag(camp, world.player(host.id), '睡饱了，请客', [item.coin, COINS_PER_MEMBER * camp.members.length]);
});
