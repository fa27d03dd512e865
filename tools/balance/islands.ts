// How does a player fare on the islands of the card game? `npx tsx tools/balance/islands.ts [players] [days] [difficulty]`
// With difficulty 2 he goes there a second time, on Mondays, as soon as that is open, and the tool tells of these.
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
import { chaptersOf } from '../../src/card-game/rules/chapters.ts';
import { mealFor } from '../../src/card-game/rules/feeding.ts';
import { levelCap } from '../../src/card-game/rules/levels.ts';
import { CharacterAwakeCostConfig, CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { TeamType } from '../../src/card-game/tables/enums/cards.ts';
import { ItemConfig } from '../../src/card-game/tables/goods.ts';
import { FunctionOpenConfig } from '../../src/card-game/tables/stages.ts';
import type { BodyOf, NamedRequest, ReplyTo } from '../../src/card-game/wire/messages.ts';
import { SystemConfig } from '../../src/config/legacy/SystemConfig.ts';

const [players = 5, days = 5, difficulty = 1] = process.argv.slice(2).map(Number);
/** Whoever loses so often in a row does something else first. */
const PATIENCE = 2;
/** When somebody plays. */
const HOURS = [8, 13, 20];
/** What a hand takes for it, in seconds. Fights are left once it is clear how they end. */
const TAKES: Readonly<Partial<Record<NamedRequest, number>>> = {
  'mainchapter.C2S_ChallengeStage': 35,
  'mainchapter.C2S_FastChallengeStage': 12,
  'mainchapter.C2S_FastChallengeStageOptimization': 12,
  'mainchapter.C2S_DrawChapterBox': 5,
  'cultivate.C2S_DrawCard': 30,
  'cultivate.C2S_KnightPotentialUp': 10,
  'cultivate.C2S_KnightLevelUp': 3,
  'cultivate.C2S_KnightUpGrade': 8,
};

/** Does what a player would who follows what lights up: draws, feeds his team, fights on, and sweeps when he is stuck. */
class Traveller {
  private readonly self: TestPlayer;
  readonly defeats = new Map<number, number>();
  readonly arrival = new Map<number, string>();
  /** When he reached each level, in minutes of play. */
  readonly levels: number[] = [0];
  private seconds = 0;
  private day = 1;

  constructor(seed: number) {
    this.self = new TestPlayer(new World(memoryStorage(), seed, true));
  }

  private get player() {
    return this.self.player;
  }

  /** Null when the server refuses. */
  private ask<Name extends NamedRequest>(name: Name, body: BodyOf<Name>): BodyOf<ReplyTo<Name>> | null {
    try {
      const reply = this.self.ask(name as unknown as RequestName, body as never) as BodyOf<ReplyTo<Name>>;
      this.seconds += TAKES[name] ?? 0;
      while (this.levels.length < profiles.of(this.player).level) this.levels.push(this.seconds / 60);
      return reply;
    } catch (error) {
      if (error instanceof Refusal) return null;
      throw error;
    }
  }

  live(): void {
    const { clock } = this.player.world;
    for (; this.day <= days; this.day++) {
      for (const hour of HOURS) {
        clock.set(`2027-01-${String(4 + this.day).padStart(2, '0')}T${String(hour).padStart(2, '0')}:00`);
        this.self.ask('C2S_KeepAlive' as RequestName, {} as never);
        this.ask('useract.C2S_RefugeGetStamina', {});
        this.play();
      }
    }
  }

  private play(): void {
    let lost: Record<number, number> = {};
    for (;;) {
      this.draw();
      this.lineUp();
      this.grow();
      if (count(this.player, item.stamina) < 6) return;
      const next = this.roads().find(({ type }) => (lost[type] ?? 0) < PATIENCE);
      if (next) lost[next.type] = this.fight(next.type, next.sid) ? 0 : (lost[next.type] ?? 0) + 1;
      else if (this.sweep()) lost = {};
      else return;
    }
  }

  private fight(type: number, sid: number): boolean {
    const fought = this.ask('mainchapter.C2S_ChallengeStage', { type, sid });
    if (fought && type === difficulty) {
      if (fought.suc) this.arrival.set(sid, `${this.day}${['', "''", "'", ''][fought.star]}`);
      else this.defeats.set(sid, (this.defeats.get(sid) ?? 0) + 1);
    }
    return fought?.suc ?? false;
  }

  /** The next stage of each difficulty, the easy ones first. */
  private roads(): { type: number; sid: number }[] {
    const known = Object.values(chapters.of(this.player));
    return Array.from({ length: difficulty }, (_, i) => i + 1).flatMap((type) => {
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

  private missing(): number | undefined {
    for (const id of lineup(this.player).filter(Boolean)) {
      const { level, awake } = cards.of(this.player)[id]!;
      const { Rarity } = CharacterConfig.Get(id)!;
      if (level < levelCap(Rarity, awake)) continue;
      const { CostItems = [], CostItemCnts = [] } = CharacterAwakeCostConfig.Get(Rarity, awake) ?? {};
      const lacks = CostItems.find((cost, i) => count(this.player, cost) < CostItemCnts[i]!);
      if (lacks) return lacks;
    }
    return undefined;
  }

  private draw(): void {
    for (const chapter of Object.values(chapters.of(this.player))) {
      const {
        type,
        chapter: { chid },
      } = chapter;
      this.ask('mainchapter.C2S_OneKeyDrawChapterReward', { type, chid });
      this.ask('mainchapter.C2S_DrawChapterBox', { type, chid, box: 8 });
    }
    while (count(this.player, item.drawTicket) >= 10)
      if (!this.ask('cultivate.C2S_DrawCard', { drawtype: 1, gachaid: 3, drawid: 1, count: 10 })) return;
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
      const team = lineup(this.player)
        .filter(Boolean)
        .map((id) => cards.of(this.player)[id]!);
      for (const card of team.sort((a, b) => a.level - b.level)) {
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

  get state(): string {
    const team = lineup(this.player)
      .filter(Boolean)
      .map((id) => cards.of(this.player)[id]!);
    const levels = team.map(({ level, awake }) => `${level}${'*'.repeat(awake)}`);
    return `level ${profiles.of(this.player).level}, cards ${levels.join(' ')}`;
  }
}

const travellers = Array.from({ length: players }, (_, i) => new Traveller(i + 1));
console.log = (
  (log) =>
  (...words: unknown[]) =>
    String(words[0]).startsWith('> ') && log(...words)
)(console.log);
for (const one of travellers) one.live();
console.log(
  "> stage: the day on which each player won it, and how often he had lost there; each ' is a star less",
);
for (const { ID, Stages } of chaptersOf(difficulty)) {
  for (const stage of Stages) {
    const each = travellers.map(({ arrival, defeats }) => {
      const lost = defeats.get(stage) ?? 0;
      return `${arrival.get(stage) ?? '-'}${lost ? `(${lost})` : ''}`.padEnd(8);
    });
    console.log(`> ${ID}-${stage % 100}  ${each.join('')}`);
  }
}
for (const one of travellers) console.log(`> ${one.state}`);
console.log('> level: the minute of play in which each player reached it, and what opens with it');
for (let level = 2; travellers.some(({ levels }) => levels.length >= level); level++) {
  const minutes = travellers.map(({ levels }) => (levels[level - 1]?.toFixed() ?? '-').padEnd(8));
  const opens = FunctionOpenConfig.rows().filter(({ OpenParam1 }) => OpenParam1 === level);
  console.log(`> ${String(level).padEnd(5)}${minutes.join('')}${opens.map(({ name }) => name).join(' ')}`);
}
process.exit();
