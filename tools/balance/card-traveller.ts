import { item } from '../../content/card-game/tables/ids.ts';
import { cards, PLACES } from '../../server/card-game/belongings.ts';
import { count } from '../../server/card-game/goods.ts';
import { chapters } from '../../server/card-game/map/progress.ts';
import { profiles } from '../../server/card-game/player.ts';
import { lineup } from '../../server/card-game/teams.ts';
import type { RequestName } from '../../server/game/answers.ts';
import { Refusal } from '../../server/game/refusal.ts';
import { TestPlayer } from '../../server/testing.ts';
import { memoryStorage } from '../../server/world/storage.ts';
import { World } from '../../server/world/world.ts';
import { chaptersOf } from '../../src/card-game/rules/chapters.ts';
import { PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { mealFor } from '../../src/card-game/rules/feeding.ts';
import { levelCap } from '../../src/card-game/rules/levels.ts';
import { CharacterAwakeCostConfig, CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import type { NamedRequest } from '../../src/card-game/wire/messages.ts';
import { SystemConfig } from '../../src/config/legacy/SystemConfig.ts';
import { drawCards } from './card-draws.ts';
import { type Ask, climbTower, isOpen, takeGifts } from './card-gifts.ts';

/** Whoever loses so often in a row does something else first. */
const PATIENCE = 2;
/** When somebody plays, and for how many minutes: an hour a day. */
export const VISITS = [
  [8, 30],
  [13, 15],
  [20, 15],
] as const;
/** What a hand takes for it, in seconds. Fights are left once it is clear how they end. */
const TAKES: Readonly<Partial<Record<NamedRequest, number>>> = {
  'mainchapter.C2S_ChallengeStage': 35,
  'mainchapter.C2S_ChallengeTower': 35,
  'mainchapter.C2S_FastChallengeStage': 12,
  'mainchapter.C2S_FastChallengeStageOptimization': 12,
  'cultivate.C2S_KnightPotentialUp': 10,
  'cultivate.C2S_KnightLevelUp': 3,
  'cultivate.C2S_KnightUpGrade': 8,
  // One tap raises a place by many levels
  'cultivate.C2S_EquipmentLevelUp': 0.2,
};
/** Of anything else, such as taking a gift. */
const TAP = 1;
/** A draw by its number of cards. */
const DRAW_TAKES: Readonly<Record<number, number>> = { 1: 8, 10: 30 };
/** Stages in which a newcomer learns what a team is. */
const FIRST_CHAPTER = 5;
/** Equipment gets this part of the coins; the rest is for awakenings. */
const FOR_EQUIPMENT = 0.4;

/** How far a player is after a visit. */
export interface Diary {
  minutes: number;
  level: number;
  stages: number;
  cards: number;
  draws: number;
  held: readonly number[];
}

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

/**
 * Does what a player would who follows what lights up: takes gifts, draws, feeds his team, fights on, and sweeps when he
 * is stuck. In the first chapter he hasn't learned that yet, and looks at his team only after a defeat.
 */
export class Traveller {
  private readonly self: TestPlayer;
  readonly defeats = new Map<number, number>();
  readonly arrival = new Map<number, string>();
  /** When he reached each level, in minutes of play. */
  readonly levels: number[] = [0];
  /** Of each visit. */
  readonly diary: Diary[] = [];
  private seconds = 0;
  private bedtime = 0;
  private day = 1;
  private hour = 0;
  private draws = 0;
  /** What there was when he last looked for gifts. */
  private seen = '';

  constructor(
    seed: number,
    private readonly difficulty: number,
  ) {
    this.self = new TestPlayer(new World(memoryStorage(), seed, true));
  }

  private get player() {
    return this.self.player;
  }

  private readonly ask: Ask = (name, body) => {
    try {
      const reply = this.self.ask(name as unknown as RequestName, body as never);
      const drawn = name === 'cultivate.C2S_DrawCard' ? (body as { count: number }).count : 0;
      this.seconds += drawn ? DRAW_TAKES[drawn]! : (TAKES[name] ?? TAP);
      this.draws += drawn;
      while (this.levels.length < profiles.of(this.player).level) this.levels.push(this.seconds / 60);
      return reply as never;
    } catch (error) {
      if (error instanceof Refusal) return null;
      throw error;
    }
  };

  live(days: number): void {
    const { clock } = this.player.world;
    for (; this.day <= days; this.day++) {
      for (const [hour, minutes] of VISITS) {
        this.hour = hour;
        clock.set(`2027-01-${String(3 + this.day).padStart(2, '0')}T${String(hour).padStart(2, '0')}:00`);
        this.self.ask('C2S_KeepAlive' as RequestName, {} as never);
        this.bedtime = this.seconds + 60 * minutes;
        this.ask('useract.C2S_RefugeGetStamina', {});
        this.play();
        this.diary.push({
          minutes: this.seconds / 60,
          level: profiles.of(this.player).level,
          stages: this.arrival.size,
          cards: Object.keys(cards.of(this.player)).length,
          draws: this.draws,
          held: PURSE.map((id) => count(this.player, id)),
        });
      }
    }
  }

  private play(): void {
    let lost: Record<number, number> = {};
    this.seen = '';
    this.prepare();
    climbTower(this.player, this.ask);
    while (this.seconds < this.bedtime && count(this.player, item.stamina) >= 6) {
      const next = this.roads().find(({ type }) => (lost[type] ?? 0) < PATIENCE);
      if (next) lost[next.type] = this.fight(next.type, next.sid) ? 0 : (lost[next.type] ?? 0) + 1;
      else if (this.sweep()) lost = {};
      else break;
      this.prepare();
    }
  }

  private prepare(): void {
    // New gifts come with levels and chapters
    const news = `${profiles.of(this.player).level} ${Object.keys(chapters.of(this.player)).length}`;
    if (news !== this.seen) takeGifts(this.player, this.ask);
    this.seen = news;
    drawCards(this.player, this.ask, this.hour === VISITS.at(-1)![0]);
    const isNew = this.arrival.size < FIRST_CHAPTER && !this.defeats.size;
    if (isNew && this.team.length) return;
    this.lineUp();
    if (isNew) return;
    this.grow();
    this.equip();
  }

  private fight(type: number, sid: number): boolean {
    const fought = this.ask('mainchapter.C2S_ChallengeStage', { type, sid });
    if (fought && type === this.difficulty) {
      if (fought.suc) this.arrival.set(sid, `${this.day}${['', "''", "'", ''][fought.star]}`);
      else this.defeats.set(sid, (this.defeats.get(sid) ?? 0) + 1);
    }
    return fought?.suc ?? false;
  }

  /** The next stage of each difficulty, the easy ones first. */
  private roads(): { type: number; sid: number }[] {
    const known = Object.values(chapters.of(this.player));
    return Array.from({ length: this.difficulty }, (_, i) => i + 1).flatMap((type) => {
      const won = known.flatMap((chapter) =>
        chapter.type === type ? chapter.stage.map(({ sid }) => sid) : [],
      );
      const sid = chaptersOf(type)
        .flatMap(({ Stages }) => Stages)
        .find((stage) => !won.includes(stage));
      return sid ? [{ type, sid }] : [];
    });
  }

  /** For what the next awakening lacks, or the latest stage with all its stars. */
  private sweep(): boolean {
    const missing = this.missing();
    if (missing && this.ask('mainchapter.C2S_FastChallengeStageOptimization', { itemid: missing, count: 6 }))
      return true;
    const stages = Object.values(chapters.of(this.player)).flatMap(({ type, stage }) =>
      stage.filter(({ star, cnt }) => star === 3 && cnt >= 3).map(({ sid }) => ({ type, sid })),
    );
    const last = stages.at(-1);
    return last !== undefined && this.ask('mainchapter.C2S_FastChallengeStage', { ...last, cnt: 3 }) !== null;
  }

  private get team() {
    return lineup(this.player)
      .filter(Boolean)
      .map((id) => cards.of(this.player)[id]!);
  }

  private missing(): number | undefined {
    for (const { id, level, awake } of this.team) {
      const { Rarity } = CharacterConfig.Get(id)!;
      if (level < levelCap(Rarity, awake)) continue;
      const { CostItems = [], CostItemCnts = [] } = CharacterAwakeCostConfig.Get(Rarity, awake) ?? {};
      const lacks = CostItems.find((cost, i) => count(this.player, cost) < CostItemCnts[i]!);
      if (lacks) return lacks;
    }
    return undefined;
  }

  /** The rarest, with those who can take a blow in front. */
  private lineUp(): void {
    const { level } = profiles.of(this.player);
    const places = (SystemConfig.Get('TeamPosUnlockLevels') ?? []).filter((needed) => needed <= level).length;
    const rank = (id: number) => 10 * CharacterConfig.Get(id)!.Rarity + cards.of(this.player)[id]!.awake;
    const best = Object.keys(cards.of(this.player))
      .map(Number)
      .sort((a, b) => rank(b) - rank(a))
      .slice(0, places)
      .sort((a, b) => CharacterConfig.Get(a)!.Type - CharacterConfig.Get(b)!.Type);
    for (const [tarpos, baseid] of best.entries())
      if (lineup(this.player)[tarpos] !== baseid)
        this.ask('cultivate.C2S_KnightOnBattle', { teamtype: TeamType.MAIN_TEAM, teamid: 1, tarpos, baseid });
  }

  /** Whoever is behind eats first. */
  private grow(): void {
    const food = () =>
      (SystemConfig.Get('UpCardLvItems') ?? []).map((id) => ({
        id,
        worth: ItemConfig.Get(id)!.ItemEffect,
        held: count(this.player, id),
      }));
    for (let isFed = true; isFed; ) {
      isFed = false;
      for (const card of this.team.sort((a, b) => a.level - b.level)) {
        const { Rarity } = CharacterConfig.Get(card.id)!;
        if (card.level >= levelCap(Rarity, card.awake))
          this.ask('cultivate.C2S_KnightPotentialUp', { baseid: card.id, cost_items: [] });
        this.ask('cultivate.C2S_KnightUpGrade', { baseid: card.id });
        if (card.level >= levelCap(Rarity, card.awake)) continue;
        const items = mealFor({ rarity: Rarity, level: card.level, exp: card.exp }, card.level + 1, food());
        const { level } = card;
        if (items.length) this.ask('cultivate.C2S_KnightLevelUp', { baseid: card.id, items });
        if (cards.of(this.player)[card.id]!.level > level) {
          isFed = true;
          break;
        }
      }
    }
  }

  private equip(): void {
    if (!isOpen(this.player, FunctionType.Equipment)) return;
    const kept = (1 - FOR_EQUIPMENT) * count(this.player, item.coin);
    for (let isRaised = true; isRaised; ) {
      isRaised = false;
      for (const teampos of PLACES)
        for (const part of PARTS) {
          if (count(this.player, item.coin) <= kept) return;
          const raised = this.ask('cultivate.C2S_EquipmentLevelUp', {
            isall: false,
            teampos,
            part,
            count: 1,
          });
          if (raised) isRaised = true;
        }
    }
  }

  get state(): string {
    const levels = this.team.map(({ level, awake }) => `${level}${'*'.repeat(awake)}`);
    return `level ${profiles.of(this.player).level}, cards ${levels.join(' ')}`;
  }
}
