import { item } from '../../content/card-game/tables/ids.ts';
import { cards } from '../../server/card-game/belongings.ts';
import { count } from '../../server/card-game/goods.ts';
import { chapters } from '../../server/card-game/map/progress.ts';
import { profiles } from '../../server/card-game/player.ts';
import { lineup } from '../../server/card-game/teams.ts';
import type { RequestName } from '../../server/game/answers.ts';
import { Refusal } from '../../server/game/refusal.ts';
import { TestPlayer } from '../../server/testing.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { chaptersOf, HARD, NORMAL } from '../../src/card-game/rules/chapters.ts';
import type { BodyOf, NamedRequest } from '../../src/card-game/wire/messages.ts';
import { drawCards } from './card-draws.ts';
import { playModes } from './card-modes.ts';
import { type Ask, claimFreeRewards, climbTower } from './card-rewards.ts';
import { equip, grow, lineUp, missingFor, refine, teamOf } from './card-team.ts';

/** Hour and length in minutes of each session: an hour a day. */
export const SESSIONS = [
  [8, 30],
  [13, 15],
  [20, 15],
] as const;
const EVENING = 20;
/** Defeats in a row after which a player stops trying until the team has grown by `WORTH_ANOTHER_TRY`. */
const PATIENCE = 2;
const WORTH_ANOTHER_TRY = 6;
/** Stages won before a new player arranges and grows a team without a defeat. */
const FIRST_CHAPTER = 5;

/** Seconds that a player needs for each request. Fights count until their result is clear, then they are skipped. */
const TAKES: Readonly<Partial<Record<NamedRequest, number>>> = {
  'mainchapter.C2S_ChallengeStage': 35,
  'mainchapter.C2S_ChallengeTower': 35,
  'mainchapter.C2S_FastChallengeStage': 12,
  'mainchapter.C2S_FastChallengeStageOptimization': 12,
  'campboss.C2S_CampBossChallenge': 30,
  'group_arena.C2S_GroupArenaChallenge': 40,
  'mainchapter.C2S_TrainingRoomChallenge': 15,
  'useract.C2S_ShelterChallenge': 20,
  'useract.C2S_ChallengePatrol': 20,
  'answer.C2S_AnswerQuestion': 6,
  'cultivate.C2S_KnightPotentialUp': 10,
  'cultivate.C2S_KnightLevelUp': 3,
  'cultivate.C2S_KnightUpGrade': 8,
  // One tap raises a piece of equipment by many levels
  'cultivate.C2S_EquipmentLevelUp': 0.2,
};
/** Seconds for a draw, by its number of cards. */
const DRAW_TAKES: Readonly<Record<number, number>> = { 1: 8, 10: 30 };
/** Seconds for any other request, such as claiming a gift. */
const TAP = 1;

export const PURSE = [
  item.diamond,
  item.coin,
  item.drawTicket,
  item.shineTicket,
  item.raceTicket,
  item.stamina,
  item.toothbrush,
  item.alarmClock,
  item.sunbeam,
];

/** Totals of a player after a session. */
export interface SessionTotals {
  minutes: number;
  level: number;
  stages: number;
  cards: number;
  draws: number;
  /** Drawn cards that the team already had. */
  duplicates: number;
  /** Amounts of the items in `PURSE`, in the same order. */
  held: readonly number[];
}

export const placeOf = (difficulty: number, stage: number): string => `${difficulty} ${stage}`;

/**
 * Simulates a player of the card game who follows the red points: claims gifts, draws cards, grows the team, plays the
 * other modes, fights the next stage, and sweeps when stuck. In the first chapter, the simulated player ignores the team
 * until the first defeat.
 */
export class SimulatedCardPlayer {
  private readonly self: TestPlayer;
  /** By difficulty and stage: the day of the first victory, with a ' for each missing star. */
  readonly victories = new Map<string, string>();
  readonly defeats = new Map<string, number>();
  /** Minutes of play after which each level was reached. */
  readonly levels: number[] = [0];
  /** By day: the best attack on the camp's boss, and fights won and lost in the team arena. */
  readonly fights: { boss: number; won: number; lost: number }[] = [];
  /** Coins earned by each request. */
  readonly income = new Map<NamedRequest, number>();
  /** One entry per session. */
  readonly sessions: SessionTotals[] = [];
  private seconds = 0;
  private sessionEnd = 0;
  private day = 1;
  private hour = 0;
  private draws = 0;
  private duplicates = 0;
  /** Player level and number of chapters when gifts were last claimed. */
  private claimedAt = '';

  constructor(seed: number) {
    this.self = new TestPlayer(new World(memoryStorage(), seed, true));
  }

  private get player() {
    return this.self.player;
  }

  private readonly ask: Ask = (name, body) => {
    try {
      const coins = count(this.player, item.coin);
      const reply = this.self.ask(name as unknown as RequestName, body as never);
      const earned = count(this.player, item.coin) - coins;
      if (earned > 0) this.income.set(name, (this.income.get(name) ?? 0) + earned);
      this.noteFight(name, reply);
      if (name === 'cultivate.C2S_DrawCard') this.noteDraw(reply as unknown as Drawn);
      else this.pass(TAKES[name] ?? TAP);
      while (this.levels.length < profiles.of(this.player).level) this.levels.push(this.seconds / 60);
      return reply as never;
    } catch (error) {
      if (error instanceof Refusal) return null;
      throw error;
    }
  };

  private pass(seconds: number): void {
    this.seconds += seconds;
    this.player.world.clock.skip(seconds);
  }

  private noteFight(name: NamedRequest, { hurt, is_win }: { hurt?: number; is_win?: boolean }): void {
    const today = this.fights[this.day - 1]!;
    if (name === 'campboss.C2S_CampBossChallenge') today.boss = Math.max(today.boss, hurt!);
    if (name === 'group_arena.C2S_GroupArenaChallenge') today[is_win ? 'won' : 'lost']++;
  }

  private noteDraw({ getItem, newItem }: Drawn): void {
    this.pass(DRAW_TAKES[getItem.length]!);
    this.draws += getItem.length;
    const team = lineup(this.player);
    this.duplicates += getItem.filter((id) => team.includes(id) && !newItem.includes(id)).length;
  }

  playDays(days: number): void {
    for (let day = 1; day <= days; day++)
      for (const [hour, minutes] of SESSIONS) this.playSession(day, hour, minutes);
  }

  /** Plays one session. */
  playSession(day: number, hour: number, minutes: number): void {
    this.day = day;
    this.fights[day - 1] ??= { boss: 0, won: 0, lost: 0 };
    this.hour = hour;
    this.player.world.clock.set(
      `2027-01-${String(3 + day).padStart(2, '0')}T${String(hour).padStart(2, '0')}:00`,
    );
    this.self.ask('C2S_KeepAlive' as RequestName, {} as never);
    this.sessionEnd = this.seconds + 60 * minutes;
    this.ask('useract.C2S_RefugeGetStamina', {});
    this.play();
    this.sessions.push({
      minutes: this.seconds / 60,
      level: profiles.of(this.player).level,
      stages: this.victories.size,
      cards: Object.keys(cards.of(this.player)).length,
      draws: this.draws,
      duplicates: this.duplicates,
      held: PURSE.map((id) => count(this.player, id)),
    });
  }

  private play(): void {
    let lost: Record<number, number> = {};
    let triedWith = 0;
    this.claimedAt = '';
    this.prepare();
    climbTower(this.player, this.ask);
    while (this.seconds < this.sessionEnd && count(this.player, item.stamina) >= 6) {
      const next = this.nextStages().find(({ type }) => (lost[type] ?? 0) < PATIENCE);
      if (next) {
        lost[next.type] = this.fight(next.type, next.sid) ? 0 : (lost[next.type] ?? 0) + 1;
        triedWith = this.growth;
      } else if (this.growth >= triedWith + WORTH_ANOTHER_TRY) lost = {};
      else if (!this.sweep()) break;
      this.prepare();
    }
  }

  private prepare(): void {
    const { player, ask } = this;
    // Only a new level or chapter brings new gifts
    const news = `${profiles.of(player).level} ${Object.keys(chapters.of(player)).length}`;
    if (news !== this.claimedAt) claimFreeRewards(player, ask);
    this.claimedAt = news;
    drawCards(player, ask, this.hour === EVENING);
    const isNew = this.victories.size < FIRST_CHAPTER && !this.defeats.size;
    if (isNew && teamOf(player).length) return;
    lineUp(player, ask);
    if (isNew) return;
    grow(player, ask);
    refine(player, ask);
    equip(player, ask);
    playModes(player, ask);
  }

  private fight(type: number, sid: number): boolean {
    const place = placeOf(type, sid);
    const fought = this.ask('mainchapter.C2S_ChallengeStage', { type, sid });
    if (fought?.suc) this.victories.set(place, `${this.day}${['', "''", "'", ''][fought.star]}`);
    else if (fought) this.defeats.set(place, (this.defeats.get(place) ?? 0) + 1);
    return fought?.suc ?? false;
  }

  /** The next stage of each difficulty, the normal one first. */
  private nextStages(): { type: number; sid: number }[] {
    return [NORMAL, HARD].flatMap((type) => {
      const stages = chaptersOf(type).flatMap(({ Stages }) => Stages);
      const sid = stages.find((stage) => !this.victories.has(placeOf(type, stage)));
      return sid ? [{ type, sid }] : [];
    });
  }

  /** Sweeps stages for the item that the next awakening lacks, or else the latest stage won with three stars. */
  private sweep(): boolean {
    const sweepFor = (itemid: number) =>
      this.ask('mainchapter.C2S_FastChallengeStageOptimization', { itemid, count: 6 }) !== null;
    if (missingFor(this.player).some(sweepFor)) return true;
    const stages = Object.values(chapters.of(this.player)).flatMap(({ type, stage }) =>
      stage.filter(({ star, cnt }) => star === 3 && cnt >= 3).map(({ sid }) => ({ type, sid })),
    );
    const last = stages.at(-1);
    return last !== undefined && this.ask('mainchapter.C2S_FastChallengeStage', { ...last, cnt: 3 }) !== null;
  }

  private get growth(): number {
    return teamOf(this.player).reduce((sum, { level, awake }) => sum + level + 3 * awake, 0);
  }

  get state(): string {
    const levels = teamOf(this.player).map(({ level, awake }) => `${level}${'*'.repeat(awake)}`);
    return `level ${profiles.of(this.player).level}, cards ${levels.join(' ')}`;
  }
}

type Drawn = Required<Pick<BodyOf<'cultivate.S2C_DrawCard'>, 'getItem' | 'newItem'>>;
