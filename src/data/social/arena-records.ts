import type { Arena, ArenaBase, ArenaTeam, Award, FightLog, Plain, UintMap } from '../../codec/index.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';

/** What says something: the arena's numbers and lists are left out, 0 or empty when they are as before. */
function news<T extends object>(told: T | null = null): Partial<T> {
  const fields = Object.entries(told ?? {}).filter(([, value]) =>
    Array.isArray(value) ? value.length > 0 : value,
  );
  return Object.fromEntries(fields) as Partial<T>;
}

/** The player's own state. Times are in seconds of the server's clock. */
export class ArenaInfo {
  /** Challenges in all, today, and bought today. */
  num = 0;
  dayNum = 0;
  buyNum = 0;
  /** What was unlocked: `k` is a row of `TableArenaFormation`, a slot or a monster. */
  book: Plain<UintMap>[] = [];
  rstTm = 0;
  /** When the defence team was last changed; 0 for never. */
  lstAltTm = 0;
  /** Waits to be claimed. */
  hangAward: Plain<Award>[] = [];
  /** Seconds of idling up to `settleTm`. */
  hangTm = 0;
  settleTm = 0;
  list: number[] = [];
  /** Monsters `v` by the numbers of their slots, from 1. */
  team: Plain<UintMap>[] = [];
  /** The player's place; 0 for none. */
  rankId = 0;

  static Create(told?: Plain<Arena>): ArenaInfo {
    const info = new ArenaInfo();
    info.InitByServer(told);
    return info;
  }

  /** The idle reward and its time are always told: without them there are none. */
  InitByServer(told: Plain<Arena> = {}): void {
    const { hangAward = [], hangTm = 0 } = told;
    Object.assign(this, news(told), { hangAward, hangTm });
  }
}

/** The season. */
export class ArenaBaseInfo {
  startTm = 0;
  endTm = 0;
  /** When the last one was settled. */
  rewardT = 0;

  static Create(told?: Plain<ArenaBase>): ArenaBaseInfo {
    const info = new ArenaBaseInfo();
    info.InitByServer(told);
    return info;
  }

  InitByServer(told?: Plain<ArenaBase>): void {
    Object.assign(this, news(told));
  }
}

/** Somebody in the arena as lists show them. */
export class ArenaTeamInfo {
  /** The place. */
  rankId = 0;
  /** Holds a place that no player has. */
  isRobot = false;
  team: Plain<UintMap>[] = [];
  head = CharacterBaseId;
  frame = 0;
  name = '';
  uid = 0;
  power = 0;
  lv = 0;
  skinId = CharacterBaseId;
  weaponSkin = DEFAULT_WEAPON;

  static Create(told?: Plain<ArenaTeam>): ArenaTeamInfo {
    return Object.assign(new ArenaTeamInfo(), news(told));
  }
}

/** A fight of the past, and who the other side was. */
export class ArenaMatchLog {
  /** 1 when the player was the challenger. */
  tp = 0;
  name = '';
  lv = 0;
  head = 0;
  uid = 0;
  /** 1 when the player has won. */
  result = 0;
  tm = 0;
  /** Places gained. */
  change = 0;

  static Create(told?: Plain<FightLog>): ArenaMatchLog {
    return Object.assign(new ArenaMatchLog(), news(told));
  }
}
