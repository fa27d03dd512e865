import type { InfectionBoss } from '../../../src/card-game/rules/refuge-replies.ts';
import { RandomBossConfig } from '../../../src/card-game/tables/stages.ts';
import { isMadeUp } from '../../features/people/made-up.ts';
import { madeUpNeighbours, nameOf } from '../../features/people/people.ts';
import { users } from '../../features/user.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import { formOf } from '../camps/damage.ts';
import { isPassed } from '../map/progress.ts';
import { profiles } from '../player.ts';

// Which bosses invade homes, and their life. New ones come each day, to the player once he has passed the first
// chapter. They leave at midnight. The box of a beaten one can be opened until the end of the next day; then players
// get what was in it. The host and all who have attacked a beaten boss get a box each. Strength for fights:
// `src/card-game/rules/invasion.ts`.

/** A boss that stays in a player's home for a day. All players of a server share its record. */
export interface Lodger {
  id: number;
  server: number;
  /** The player whose home it is. */
  host: number;
  day: number;
  /** A row of `RandomBossConfig`. */
  kind: number;
  level: number;
  totalhp: number;
  lefthp: number;
  /** When the host called the neighbours; 0 if he hasn't. */
  called: number;
  /** Computer players who have helped. */
  helped: number;
  /** Damage of each player, by id. */
  blows: Record<number, number>;
  /** Players who have opened their box. */
  taken: number[];
}

const lodgers = part<{ last: number; all: Lodger[] }, World>('card lodgers', () => ({ last: 0, all: [] }));

const [HERE, BEATEN] = [1, 2];
const [CITY, NORMAL] = [1, 1];
/** Row of the lodger in the player's own home, and rows of those in computer players' homes. */
const OWN = 1;
const NEIGHBOURS = [2, 3];
/** Lodgers of other players in a list. */
const LISTED = 6;

/** Adds a boss to a home. Its life grows with its kind and with the level of the player who looks first. */
function addLodger(player: Player, host: Player, kind: number): void {
  const kept = lodgers.of(player.world);
  const { clock } = player.world;
  const { level } = profiles.of(player);
  const totalhp = 4000 * kind + 600 * kind * level;
  const isCalled = host !== player;
  // The computer player has already attacked it
  const struck = isCalled ? formOf(host, clock.midnight()) / 3 : 0;
  kept.all.push({
    id: ++kept.last,
    server: users.of(player).sid,
    host: host.id,
    day: clock.day(),
    kind: RandomBossConfig.rows()[kind - 1]!.ID,
    level,
    totalhp,
    lefthp: Math.round(totalhp * (1 - struck)),
    called: isCalled ? clock.midnight() : 0,
    helped: 0,
    blows: {},
    taken: [],
  });
}

/** All lodgers on the player's server. */
export function lodgersOnServer(player: Player): Lodger[] {
  const { sid } = users.of(player);
  return lodgers.of(player.world).all.filter(({ server }) => server === sid);
}

/** Creates the day's lodgers at the first look. Their level is that of the player who looks. */
function beginDay(player: Player): void {
  const kept = lodgers.of(player.world);
  const today = player.world.clock.day();
  const isOver = (lodger: Lodger) => lodger.day < today - 1 && !boxOwners(lodger).length;
  if (kept.all.some(isOver)) kept.all = kept.all.filter((lodger) => !isOver(lodger));
  const isHere = (test: (host: number) => boolean) =>
    lodgersOnServer(player).some(({ day, host }) => day === today && test(host));
  if (!isHere(isMadeUp)) {
    const hosts = madeUpNeighbours(player);
    for (const kind of NEIGHBOURS) addLodger(player, hosts[(today + 7 * kind) % hosts.length]!, kind);
  }
  if (!isHere((host) => host === player.id) && isPassed(player, CITY, NORMAL)) addLodger(player, player, OWN);
}

export const isBeaten = ({ lefthp }: Lodger): boolean => lefthp <= 0;

/** Whether a player gets a box when the lodger is defeated: its host and all attackers. */
export const isHelper = ({ host, blows }: Lodger, { id }: Player): boolean =>
  host === id || blows[id] !== undefined;

/** The players whose box of a beaten lodger is still closed. */
function boxOwners(lodger: Lodger): number[] {
  const { host, blows, taken } = lodger;
  const helpers = new Set([host, ...Object.keys(blows).map(Number)]);
  return isBeaten(lodger) ? [...helpers].filter((id) => !isMadeUp(id) && !taken.includes(id)) : [];
}

/** Marks the boxes that a player hasn't opened in time as opened, and returns their number. */
export function openLateBoxes(player: Player): number {
  const yesterday = player.world.clock.day() - 1;
  const late = lodgersOnServer(player).filter(
    (lodger) => lodger.day < yesterday && boxOwners(lodger).includes(player.id),
  );
  for (const { taken } of late) taken.push(player.id);
  return late.length;
}

function canSee(lodger: Lodger, player: Player): boolean {
  if (isBeaten(lodger)) return boxOwners(lodger).includes(player.id);
  return lodger.day === player.world.clock.day() && (lodger.host === player.id || lodger.called > 0);
}

export const lodgerAt = (player: Player, id: number): Lodger | undefined =>
  lodgersOnServer(player).find((lodger) => lodger.id === id && canSee(lodger, player));

/** The player's own lodger, then those that he has attacked, then the latest calls. */
export function visibleLodgers(player: Player): Lodger[] {
  beginDay(player);
  const seen = lodgersOnServer(player).filter((lodger) => canSee(lodger, player));
  const own = seen.filter(({ host }) => host === player.id);
  const others = seen
    .filter(({ host }) => host !== player.id)
    .sort((a, b) => Number(isHelper(b, player)) - Number(isHelper(a, player)) || b.called - a.called);
  return [...own, ...others.slice(0, LISTED)];
}

/** A lodger's record for a client. */
export function bossOf(lodger: Lodger, player: Player): InfectionBoss {
  const { id, host, kind, level, lefthp, totalhp, called, day, helped, blows } = lodger;
  const { clock } = player.world;
  const others = Object.keys(blows).filter((uid) => Number(uid) !== player.id);
  return {
    ...{ id, uid: host, name: nameOf(player.world, host), eventid: kind, level, military: 1 },
    ...{ lefthp, totalhp, status: isBeaten(lodger) ? BEATEN : HERE, isshare: called > 0 },
    overtime: clock.daysLater(day - clock.day() + 1, clock.midnight()),
    helpers: others.length + helped,
  };
}
