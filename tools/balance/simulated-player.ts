import { item, mainStage } from '../../content/tables/ids.ts';
import { ENERGY } from '../../server/features/battle/challenges.ts';
import { fightUser } from '../../server/features/battle/fight-user.ts';
import { results } from '../../server/features/battle/results.ts';
import { count } from '../../server/features/goods.ts';
import { progressOf, stagesPassed } from '../../server/features/stages.ts';
import { users } from '../../server/features/user.ts';
import { areas } from '../../server/login/areas.ts';
import { ask } from '../../server/pasts/ask.ts';
import { claimRewards, spendGoods } from '../../server/pasts/play-day.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { Random } from '../../server/world/random.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { DAY, HOUR } from '../../src/core/time/calendar.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { BattlePlayer, type BattleResult } from './battle-player.ts';
import { buyEnergy, claimAndSpend, claimAndSpendCasually } from './between-battles.ts';

/** The server that the sign-in suggests to new accounts. */
const newest = areas.at(-1)!;

const MINUTE = 60;
/** The player's first day, on which the server opens, too. */
const FIRST_DAY = new Date('2027-01-05T00:00').getTime() / 1000;
/** Seconds between a result and the next battle. */
const PAUSE = 0.5 * MINUTE;
/** Battles after which the player looks through all screens. After a defeat, the player does so at once. */
const BATTLES_BETWEEN_ERRANDS = 5;
/** Defeats in a row after which the player sweeps or repeats earlier stages. */
const ENOUGH = 2;
const MOST_DAYS = 30;

/** When and how a simulated player plays. */
export interface Habits {
  hours: number[];
  /** Minutes of each session. */
  minutes: number;
  /** Picks half of the cards by chance, and claims only what the home screen's red points lead to. */
  isCasual?: boolean;
}

/** An hour a day in three sessions, between which most of the energy returns. */
export const USUAL: Habits = { hours: [12, 17, 22], minutes: 20 };
export const CASUAL: Habits = { ...USUAL, isCasual: true };

/** Side modes, fought as soon as they are open, with their battles per day. */
const OTHERS: [line: BattleType, times: number][] = [
  [BattleType.FreeMode, 2],
  [BattleType.Mutation, 2],
  [BattleType.WorldBoss, 1],
  [BattleType.GuildBoss, 1],
  [BattleType.Abyss, 2],
];
/** Main battles between two battles of side modes. */
const MAIN_BATTLES = 2;
/** A run through the abyss begins this many levels below the best one. */
const ABYSS_BACK = 3;

export interface Attempt extends BattleResult {
  /** The first day is 1. */
  day: number;
  level: number;
  attack: number;
  /** Whether the stage had been won before. */
  isRepeat: boolean;
}

/** Simulates a player's first weeks, with free rewards only. */
export class SimulatedPlayer {
  private now = FIRST_DAY;
  private battles = 0;
  private defeats = 0;
  private allDefeats = 0;

  private constructor(
    readonly player: Player,
    private readonly fighter: BattlePlayer,
    private readonly report: (attempt: Attempt) => void,
    private readonly habits: Habits,
  ) {
    player.world.clock.now = () => this.now;
    player.world.act(() => Object.assign(users.of(player), { sid: newest.ServerId }));
  }

  static async start(
    seed: number,
    report: (attempt: Attempt) => void,
    habits = USUAL,
  ): Promise<SimulatedPlayer> {
    const game = await HomeGame.start({ seed });
    game.skipsListenerCheck = true;
    return new SimulatedPlayer(
      game.player,
      new BattlePlayer(new Random(seed), habits.isCasual ? 1 / 2 : 0),
      report,
      habits,
    );
  }

  /** Plays until a main stage is won, for `MOST_DAYS` at most. */
  static async playUntilWon(
    seed: number,
    last: number,
    report: (attempt: Attempt) => void,
    habits = USUAL,
  ): Promise<void> {
    const simulated = await SimulatedPlayer.start(seed, report, habits);
    const isThere = () => !!results.of(simulated.player)[mainStage(last)]?.hpRate;
    for (let day = 1; day <= MOST_DAYS && !isThere(); day++) await simulated.playDay(day, isThere);
  }

  /** Plays all sessions of a day. */
  async playDay(day: number, isOver = () => false): Promise<void> {
    const others = OTHERS.flatMap(([line, times]) => Array(times).fill(line) as BattleType[]);
    for (const hour of this.habits.hours) {
      this.now = FIRST_DAY + (day - 1) * DAY + hour * HOUR;
      await this.play(this.now + this.habits.minutes * MINUTE, others, isOver);
    }
  }

  /** Plays one session: main stages while there is energy, and the day's side modes between them. */
  private async play(end: number, others: BattleType[], isOver: () => boolean): Promise<void> {
    // New players begin with a battle.
    if (this.battles > 0) this.claimAndSpend();
    while (this.now < end && !isOver()) {
      const canGoOn = count(this.player, item.energy) >= ENERGY || buyEnergy(this.player);
      const [other] =
        canGoOn && this.battles % (MAIN_BATTLES + 1) !== MAIN_BATTLES ? [] : others.splice(0, 1);
      if (other) await this.fight(other);
      else if (canGoOn) await this.goOn();
      else break;
    }
    if (this.habits.isCasual) return;
    while (ask(this.player, 'C2S_SwpStage', {}));
    claimAndSpend(this.player);
  }

  private async goOn(): Promise<void> {
    const isStuck = this.defeats >= ENOUGH && !this.habits.isCasual;
    if (isStuck && ask(this.player, 'C2S_SwpStage', {})) return;
    const { won } = (await this.fight(BattleType.Main, isStuck ? worthRepeating(this.player) : undefined))!;
    this.defeats = won || isStuck ? 0 : this.defeats + 1;
    if (won) ask(this.player, 'C2S_StageDoubleReward', {});
  }

  /** Returns null if the server refuses the battle. */
  private async fight(line: BattleType, stage = nextStage(this.player, line)): Promise<BattleResult | null> {
    const { player } = this;
    const isRepeat = !!results.of(player)[stage]?.hpRate;
    const { user, pets } = fightUser(player);
    const { v: attack = 0 } = pets![0]!.attrs!.find(({ k }) => k === 'attack')!;
    const fought = await this.fighter.fight(player, stage);
    if (!fought) return null;
    const day = 1 + Math.floor((this.now - FIRST_DAY) / DAY);
    this.report({ ...fought, day, level: user!.level!, attack, isRepeat });
    this.now += fought.minutes * MINUTE + PAUSE;
    this.battles++;
    if (!fought.won) this.allDefeats++;
    if (!fought.won || this.battles % BATTLES_BETWEEN_ERRANDS === 1) this.claimAndSpend();
    else if (!this.habits.isCasual) {
      claimRewards(player);
      spendGoods(player);
    }
    return fought;
  }

  private claimAndSpend(): void {
    if (this.habits.isCasual) claimAndSpendCasually(this.player, this.allDefeats);
    else claimAndSpend(this.player);
  }
}

function nextStage(player: Player, line: BattleType): number {
  const frontier = progressOf(player, line)!.stage_id;
  if (line !== BattleType.Abyss) return frontier;
  const level = Math.max(1, tables.battleInfoTable[frontier]!.levId - ABYSS_BACK);
  const rows = Object.values(tables.battleInfoTable);
  return rows.find(({ functionId, levId }) => functionId === line && levId === level)!.id;
}

/** The next stage to win with an undamaged wall. Idle rewards and sweeps depend on the best such stage. */
function worthRepeating(player: Player): number {
  const isUnhurt = (number: number) => results.of(player)[mainStage(number)]!.hpRate === 100;
  let number = stagesPassed(player);
  while (number > 1 && !isUnhurt(number) && !isUnhurt(number - 1)) number--;
  return mainStage(number);
}
