import { hasRight, highestPosition, REJOIN_WAIT } from '../../../src/card-game/rules/camp.ts';
import { CampsiteLevelConfig } from '../../../src/card-game/tables/camp.ts';
import {
  CampsitePostion as Position,
  CampsiteThrones as Right,
} from '../../../src/card-game/tables/enums/modes.ts';
import type { CampLogEntry, CampRecord } from '../../../src/card-game/wire/camp.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { madeUpNeighbours, nameOf } from '../../features/people/people.ts';
import { mendText } from '../../features/texts.ts';
import { users } from '../../features/user.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { keepInPast } from '../../world/stored-times.ts';
import type { World } from '../../world/world.ts';
import { addFacts } from '../conditions.ts';
import { tellNamed } from '../named.ts';

// The record of a camp, what raises its level (`addPopularity`), and the camps of computer players. Founding and
// joining: `camp.ts`.

export interface Camp {
  id: number;
  server: number;
  name: string;
  level: number;
  notice: string;
  declaration: string;
  /** Names of the rows of tents. */
  lines: string[];
  /** Whether players join without an application. */
  isOpen: boolean;
  /** `pos`: `CampsitePostion` as bits. */
  members: { id: number; pos: number; line: number }[];
  applications: { id: number; time: number }[];
  founded: number;
  /** Grows with what members do for the camp, and raises its level. */
  popularity: number;
  /** Time of the last application; 0 before the first one. */
  knocked: number;
  /** Who joined, left or was promoted, the latest first. */
  log: CampLogEntry[];
}

const FIRST = 500_001;

/** The last camp number. Numbers aren't used again, since data of deleted camps may remain. */
const campNumbers = part<{ last: number }, World>('card camp numbers', () => ({ last: FIRST - 1 }));

export const camps = part<Record<number, Camp>, World>(
  'card camps',
  () => ({}),
  (kept) => {
    for (const camp of Object.values(kept)) {
      camp.notice = mendText(camp.notice);
      camp.declaration = mendText(camp.declaration);
      camp.lines = camp.lines.map(mendText);
    }
  },
);
/** Servers on which computer players have founded their camps. */
const serversWithCamps = part<number[], World>('card camps settled', () => []);

/**
 * The camp that a player belongs to (0 for none), when he joined it, and from when on he may join another one.
 */
export const memberships = part('card tent', () => ({ camp: 0, joined: 0, nextApply: 0 }));

keepInPast(memberships, (kept, latest) => {
  kept.joined = latest(kept.joined);
  kept.nextApply = latest(kept.nextApply, REJOIN_WAIT);
});

export const campOf = (player: Player): Camp | null =>
  camps.of(player.world)[memberships.of(player).camp] ?? null;
addFacts((player) => ({
  isInCamp: campOf(player) !== null,
  get campDay() {
    const camp = campOf(player);
    const { clock } = player.world;
    return camp ? 1 + clock.day() - clock.day(camp.founded) : 0;
  },
}));

export const ownCamp = (player: Player): Camp => campOf(player) ?? refuse(Code.NO_CAMP);

export const positionBit = (position: Position) => 1 << position;

export const isFull = ({ level, members }: Camp): boolean =>
  members.length >= (CampsiteLevelConfig.Get(level)?.PeopleNum ?? 0);

export const leaderOf = ({ members }: Camp): number => [...members].sort((a, b) => b.pos - a.pos)[0]?.id ?? 0;

const LONGEST_LOG = 20;

export function addToLog(camp: Camp, { id, world }: Player, LogContent: string): void {
  const entry = { Nickname: users.of(world.player(id)).name, LogContent, TimeStamp: world.clock.now() };
  camp.log = [entry, ...camp.log].slice(0, LONGEST_LOG);
}

/**
 * Adds popularity to a camp, which levels up with it (`CampsiteLevelConfig` in `content/card-game/tables/camp.ts`).
 * Fights against its boss and in the abyss, tasks and help bring it, without a daily limit. It is never lost.
 */
export function addPopularity(world: World, camp: Camp, deeds: number): void {
  camp.popularity += deeds;
  const { Popularity = Number.POSITIVE_INFINITY } = CampsiteLevelConfig.Get(camp.level) ?? {};
  if (camp.popularity >= Popularity && CampsiteLevelConfig.Get(camp.level + 1)) camp.level++;
  sendCamp(world, camp);
}

export function createCamp(owner: Player, wanted: Pick<Camp, 'name'> & Partial<Camp>): Camp {
  const all = camps.of(owner.world);
  const camp: Camp = {
    notice: '',
    declaration: '',
    lines: [],
    isOpen: true,
    ...wanted,
    id: ++campNumbers.of(owner.world).last,
    server: users.of(owner).sid,
    level: 1,
    members: [],
    applications: [],
    founded: owner.world.clock.now(),
    popularity: 0,
    knocked: 0,
    log: [],
  };
  all[camp.id] = camp;
  addMember(camp, owner, Position.Leader, '搭好了第一顶帐篷');
  return camp;
}

export function addMember(
  camp: Camp,
  player: Player,
  position = Position.Normal,
  news = '抱着枕头搬进来了',
): void {
  for (const other of Object.values(camps.of(player.world)))
    if (other.applications.some(({ id }) => id === player.id)) removeApplication(other, player);
  camp.members.push({
    id: player.id,
    pos: positionBit(position),
    line: camp.members.length % settingOf('BaseTeamNum'),
  });
  Object.assign(memberships.of(player), { camp: camp.id, joined: player.world.clock.now() });
  replaceMadeUpLeader(camp);
  addToLog(camp, player, news);
  sendCamp(player.world, camp);
}

/** Adds an application, which the camp's officers can accept. It doesn't expire. */
export function recordApplication(camp: Camp, player: Player): void {
  camp.knocked = player.world.clock.now();
  camp.applications.push({ id: player.id, time: camp.knocked });
  sendCamp(player.world, camp);
}

export function removeApplication(camp: Camp, { id, world }: Player): void {
  camp.applications = camp.applications.filter((each) => each.id !== id);
  sendCamp(world, camp);
}

/** Removes a member. If he was the leader, the highest of the others becomes leader; an empty camp is deleted. */
export function removeMember(camp: Camp, player: Player, news = '卷铺盖走了'): void {
  addToLog(camp, player, news);
  camp.members = camp.members.filter(({ id }) => id !== player.id);
  memberships.of(player).camp = 0;
  const heir = heirOf(camp);
  if (!heir) delete camps.of(player.world)[camp.id];
  else if (!camp.members.some(({ pos }) => pos & positionBit(Position.Leader)))
    heir.pos = positionBit(Position.Leader);
  sendCamp(player.world, camp);
}

/** The next leader: real players come first, then the highest position. */
const heirOf = ({ members }: Camp): Camp['members'][number] | undefined =>
  members.toSorted((a, b) => Number(isMadeUp(a.id)) - Number(isMadeUp(b.id)) || b.pos - a.pos)[0];

/**
 * Lets a real member lead a camp that players have founded. If all of them had left it, a computer player leads, who
 * would never leave nor be absent for long. The computer players' own camps keep their leaders.
 */
function replaceMadeUpLeader(camp: Camp): void {
  const leader = leaderOf(camp);
  const heir = heirOf(camp);
  const isOwn = MADE_UP_CAMPS.some(([name]) => name === camp.name);
  if (!isMadeUp(leader) || isOwn || !heir || isMadeUp(heir.id)) return;
  memberOf(camp, leader).pos = positionBit(Position.Normal);
  heir.pos = positionBit(Position.Leader);
}

/** Sends changes of the camp's record to its members who are online. */
export function sendCamp(world: World, { members }: Pick<Camp, 'members'>): void {
  for (const member of world.readable(members.map(({ id }) => id))) {
    // Reading the part marks it for a check, and the record is sent if it has changed
    if (member.isOnline) memberships.of(member);
  }
}

export const memberOf = ({ members }: Camp, uid: number): Camp['members'][number] =>
  members.find(({ id }) => id === uid) ?? refuse(Code.NOT_FOUND);

const mayDo = (camp: Camp, { id }: Player, right: Right): boolean =>
  hasRight(highestPosition(memberOf(camp, id).pos), right);

export function checkRight(player: Player, right: Right): Camp {
  const camp = ownCamp(player);
  if (!mayDo(camp, player, right)) refuse(Code.NO_CAMP_RIGHT);
  return camp;
}

/** The computer players' camps: name, number of members, whether players join without an application. */
const MADE_UP_CAMPS: readonly (readonly [
  name: string,
  size: number,
  isOpen: boolean,
  declaration: string,
])[] = [
  ['再睡五分钟', 7, true, '五分钟之后，请参见营地名。'],
  ['被窝远征队', 5, false, '招人。队长醒了会看申请，他什么时候醒不好说。'],
  ['火灭了再说', 4, true, '有火，有锅，缺一个肯起来添柴的。'],
  ['帐篷别拉开', 3, true, '光会进来。人也会进来，人可以。'],
];

/** All camps on the player's server, the largest first. */
export function campsOnServer(player: Player): Camp[] {
  const { world } = player;
  const { sid } = users.of(player);
  if (!serversWithCamps.of(world).includes(sid)) {
    serversWithCamps.of(world).push(sid);
    const homeless = madeUpNeighbours(player);
    for (const [name, size, isOpen, declaration] of MADE_UP_CAMPS) {
      const [owner, ...others] = homeless.splice(0, size);
      const camp = createCamp(owner!, { name, isOpen, declaration, notice: declaration });
      for (const other of others) addMember(camp, other);
    }
  }
  return Object.values(camps.of(world))
    .filter(({ server }) => server === sid)
    .sort((a, b) => b.members.length - a.members.length || a.id - b.id);
}

function recordOf(player: Player): CampRecord | null {
  const camp = campOf(player);
  if (!camp) return null;
  const { id, name, level, notice, declaration, members, founded, popularity, isOpen, lines } = camp;
  const { pos } = memberOf(camp, player.id);
  const { joined } = memberships.of(player);
  const ownername = nameOf(player.world, leaderOf(camp));
  return {
    ...{ id, name, pos, ct: founded, level, cnt: members.length, notice, declaration, ownername, popularity },
    column_name: lines,
    joined,
    isclosed: !isOpen,
    // Only members who can accept applications see their number
    applies: mayDo(camp, player, Right.Operating_Approval) ? camp.applications.length : 0,
  };
}

export const ownRecord = (player: Player): CampRecord => recordOf(player) ?? refuse(Code.NO_CAMP);

tellNamed([memberships], 'camp.S2C_CampChangeNotify', (player) => ({ camp: recordOf(player) }));
