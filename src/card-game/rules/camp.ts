import { AttibuteName } from '../../core/enums/game.ts';
import { CampsiteLevelConfig, CampsiteThronesConfig, type CampsiteWantedConfig } from '../tables/camp.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { CampsitePostion as Position, CampsiteThrones as Right } from '../tables/enums/modes.ts';
import { BattleConfig } from '../tables/stages.ts';
import type { Award } from '../wire/camp.ts';
import { finalValue } from './attributes.ts';
import { enemyAttributes } from './enemy.ts';
import type { Amount } from './goods.ts';
import type { BattleReport } from './report.ts';

// Rules of the camp that screens and server share. Joining, price and size are decided in
// `server/card-game/camps/camp.ts`, the boss in `boss.ts` beside it. Rights and places of each position, and the boss's
// days, are in `content/card-game/tables/camp.ts`. What raises a camp's level: `addPopularity` in
// `server/card-game/camps/camps.ts`.

/**
 * Index of the camp boss's strength on a day since the server opened: it grows in steps (`bossStrengths` in
 * `content/card-game/tables/camp.ts`).
 */
export const bossStrength = ({ runningDay }: CampsiteWantedConfig, day: number): number =>
  Math.max(
    0,
    runningDay.findIndex((last) => day <= last),
  );

/** Ranks of the damage ranking that get a reward when the camp's boss has left. */
export const REWARDED_RANKS = 3;

/** The total life of a battle's first wave. */
export function battleLife(battle: number): number {
  const { Wave1 = [], Wave1Level = [] } = BattleConfig.Get(battle) ?? {};
  return Wave1.map((id, i) => enemyAttributes(id, Wave1Level[i] || 1)).reduce(
    (sum, attributes) => sum + Math.round(finalValue(AttibuteName.HP, attributes)),
    0,
  );
}

/** The highest position in a bit mask of positions; undefined for an empty one. */
export function highestPosition(positions = 0): number | undefined {
  return [4, 3, 2, 1, 0].find((position) => positions & (1 << position));
}

export const hasRight = (position: number | undefined, right: Right): boolean =>
  CampsiteThronesConfig.Get(position ?? -1)?.ThronesNums.includes(right) ?? false;

/** The right that is needed to give a position to a member, and to take it away. */
const RIGHT_TO_APPOINT: Readonly<Record<number, Right>> = {
  [Position.V_captain]: Right.Operating_V_captain_Any,
  [Position.Captain]: Right.Operating_captain_Any,
  [Position.Command]: Right.Operating_Command,
  [Position.Leader]: Right.Operating_Leader,
};
const RIGHT_TO_DISMISS: Readonly<Record<number, Right>> = {
  [Position.V_captain]: Right.Operating_V_captain_Out,
  [Position.Captain]: Right.Operating_captain_Out,
  [Position.Command]: Right.Operating_Command_Out,
};

/**
 * Whether a member in position `own` may move another one from position `from` to `to`. Only the leader can name a
 * new leader, and steps down by it. Computer players can't lead a camp of players.
 */
export function mayAppoint(own: number, from: number, to: number, isMadeUp: boolean): boolean {
  if (isMadeUp && to === Position.Leader) return false;
  const needed = [RIGHT_TO_DISMISS[from], RIGHT_TO_APPOINT[to]].filter((right) => right !== undefined);
  return from !== to && from < own && needed.every((right) => hasRight(own, right));
}

/**
 * Whether a member may do something to another one: expel him (`Operating_Member`) or move his tent
 * (`Opreating_Team_Member`). That needs a higher position and the right.
 */
export const hasRightOver = (own: number, other: number, right: Right): boolean =>
  other < own && hasRight(own, right);

/** How many members of a camp can hold a position. */
export function positionLimit(level: number, position: number): number {
  const { CaptainNum = 0, SecondCaptain = 0 } = CampsiteLevelConfig.Get(level) ?? {};
  const few: Readonly<Record<number, number>> = {
    [Position.V_captain]: SecondCaptain,
    [Position.Captain]: CaptainNum,
  };
  return few[position] ?? Number.POSITIVE_INFINITY;
}

/**
 * Seconds after leaving a camp before the player can join another one. Founding one, and joining after an expulsion,
 * needs no wait.
 */
export const REJOIN_WAIT = 300;

/** The longest name of a camp, in characters: it must fit on the tent and in lists. */
export const LONGEST_NAME = 6;

/**
 * Price of sending a red packet. The members share the same amount; what they don't take within a day is lost.
 */
export const RED_PACKET_PRICE: Amount = [ItemIDEnum.Gem, 100];
/** Red packets that a player can send in a day. More would let second accounts hand over all their diamonds. */
export const RED_PACKETS_A_DAY = 1;

/**
 * Seconds without a login after which another member can replace the leader. He must have been a member for as long:
 * otherwise a stranger could join and dissolve the camp at once.
 */
export const LEADER_ABSENCE = 7 * 86_400;

/** Whether a member who joined at `joined` may replace a leader who has been away since `offline` (0: he is there). */
export const mayImpeach = (now: number, offline: number, joined: number): boolean =>
  offline > 0 && now - Math.max(offline, joined) >= LEADER_ABSENCE;

const BOX_SHARES = [0.4, 0.3, 0.3];

/** The fill of the damage bar, 0 to 1. The bar has a box at each of three thresholds. */
export function damageProgress(damage: number, thresholds: readonly number[]): number {
  const shares = thresholds.map((end, i) => {
    const begin = thresholds[i - 1] ?? 0;
    return BOX_SHARES[i]! * Math.min(1, Math.max(0, (damage - begin) / (end - begin)));
  });
  return Math.min(
    1,
    shares.reduce((sum, share) => sum + share, 0),
  );
}

/** Replies that contain a fight. The camp's other replies are in `wire/camp.ts`. */
declare module '../wire/messages.ts' {
  interface Bodies {
    'campboss.S2C_CampBossChallenge': { report: BattleReport; hurt: number; awards: Award[] };
    'abysm.S2C_AbysmChanllengeData': { report: BattleReport; awards: Award[]; firstAwards: Award[] };
    'abysm.S2C_AbysmTestChanllenge': { report: BattleReport };
  }
}

/**
 * Help among a camp's members: once a day each may ask for pieces of a card, and the others give some of their own. It
 * starts again at midnight; the player then gets the pieces that he hasn't fetched.
 */
export const HELP = {
  /** Pieces that a member can ask for, by the card's rarity; none of golden cards. */
  pieces: [0, 0, 6, 4, 0],
  /** Pieces that a member may give to others in a day. */
  gifts: 3,
  /** Camp coins for each of them. */
  thanks: 15,
};
