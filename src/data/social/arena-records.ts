import type { Arena, ArenaBase, ArenaTeam, Award, FightLog, Plain, UintMap } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId, DEFAULT_WEAPON } from '../../core/enums/default-looks.ts';

/** The fields of a message that have a value. The server leaves out unchanged fields, or sends them as 0 or empty. */
function presentFields<T extends object>(wire: T | null = null): Partial<T> {
  const fields = Object.entries(wire ?? {}).filter(([, value]) =>
    Array.isArray(value) ? value.length > 0 : value,
  );
  return Object.fromEntries(fields) as Partial<T>;
}

/** The player's own state. Times are in seconds since 1970. */
export class ArenaInfo {
  /** Number of challenges in all. */
  num = 0;
  /** Counts of the day on which they were last read or changed: a new day has none. */
  private today = { since: 0, used: 0, bought: 0 };
  /** Unlocked slots and monsters: `k` is an id in `TableArenaFormation`. */
  book: Plain<UintMap>[] = [];
  rstTm = 0;
  /** When the defence team was last changed, or 0. */
  lstAltTm = 0;
  /** Idle reward that can be claimed. */
  hangAward: Plain<Award>[] = [];
  /** Seconds of idling until `settleTm`. */
  hangTm = 0;
  settleTm = 0;
  list: number[] = [];
  /** Monsters (`v`) by slot number (`k`), from 1. */
  team: Plain<UintMap>[] = [];
  /** The player's place in the ranking, or 0. */
  rankId = 0;

  static Create(wire?: Plain<Arena>): ArenaInfo {
    const info = new ArenaInfo();
    info.InitByServer(wire);
    return info;
  }

  /** Challenges used today. */
  get dayNum(): number {
    return this.countsOfToday().used;
  }
  set dayNum(count: number) {
    this.countsOfToday().used = count;
  }

  /** Challenges bought today. */
  get buyNum(): number {
    return this.countsOfToday().bought;
  }
  set buyNum(count: number) {
    this.countsOfToday().bought = count;
  }

  /** The server's zeros don't arrive, so the counts end with the day. */
  private countsOfToday() {
    const now = APP.TIME.Now();
    if (!APP.TIME.IsSameDay(this.today.since, now)) this.today = { since: now, used: 0, bought: 0 };
    return this.today;
  }

  /** The idle reward and its time are always in the message: if they are missing, there are none. */
  InitByServer(wire: Plain<Arena> = {}): void {
    const { hangAward = [], hangTm = 0 } = wire;
    Object.assign(this, presentFields(wire), { hangAward, hangTm });
  }
}

/** The season. */
export class ArenaBaseInfo {
  startTm = 0;
  endTm = 0;
  /** When the previous season was settled. */
  rewardT = 0;

  static Create(wire?: Plain<ArenaBase>): ArenaBaseInfo {
    const info = new ArenaBaseInfo();
    info.InitByServer(wire);
    return info;
  }

  InitByServer(wire?: Plain<ArenaBase>): void {
    Object.assign(this, presentFields(wire));
  }
}

/** A player or robot in the arena's lists. */
export class ArenaTeamInfo {
  /** Place in the ranking. */
  rankId = 0;
  /** A computer-run team that holds a place without a player. */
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

  static Create(wire?: Plain<ArenaTeam>): ArenaTeamInfo {
    return Object.assign(new ArenaTeamInfo(), presentFields(wire));
  }
}

/** A past fight, with the opponent. */
export class ArenaMatchLog {
  /** 1 if the player was the challenger. */
  tp = 0;
  name = '';
  lv = 0;
  head = 0;
  uid = 0;
  /** 1 if the player has won. */
  result = 0;
  tm = 0;
  /** Number of places gained. */
  change = 0;

  static Create(wire?: Plain<FightLog>): ArenaMatchLog {
    return Object.assign(new ArenaMatchLog(), presentFields(wire));
  }
}
