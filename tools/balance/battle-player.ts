import { witnessOf } from '../../server/features/battle/running.ts';
import type { Player } from '../../server/world/player.ts';
import type { Random } from '../../server/world/random.ts';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { APP } from '../../src/core/app.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import { touches } from '../../src/engine/input/touches.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { pass, tap } from '../../src/engine/testing.ts';
import { Label } from '../../src/engine/text/label.ts';
import { enterBattle, isInBattle, shown } from '../../test/game/in-battle.ts';
import { type EnemyStats, EnemyWatcher } from './enemy-stats.ts';

/** Seconds between two looks at the screen, and seconds to read the cards. */
const GLANCE = 0.5;
const READING = 3;
/** Seconds until the result is shown and its rewards have arrived. */
const AFTER = 3;
/** Most looks at the screen between a full energy bar and the tap on its super bullet. */
const SLOWEST = 8;
/** Minutes after which a battle counts as endless. */
const PATIENCE = 20;

const CARDS = [1, 2, 3, 4].map((place) => `skillSelect${place}`);
/** Cards picked at once in the abyss, out of four. */
const TAKEN_IN_ABYSS = 2;
const SUPER_BULLETS = [2, 3, 4, 5].map((number) => [`plusBtn${number}`, `btn${number}Effect`] as const);

/** Id of the finger that moves the character; taps use another one. */
const FINGER = 2;
const BOTTLE = '技能瓶';

const WALL = 10000;
const UNLOCKS = /_1$/;

// Points by which a card is chosen
const REPAIR = 5;
const NEW_SKILL = 3;
const ENOUGH_SKILLS = 4;
/** Points for each card that the skill has already. */
const FAMILIAR = 0.4;
/** Highest number of random points, since players don't weigh cards exactly. */
const LUCK = 3;

export interface BattleResult {
  /** Id of the stage; in the abyss, of the level that was reached. */
  stage: number;
  won: boolean;
  minutes: number;
  /** Share of the wall's life that is left. */
  wall: number;
  /** Seconds of the battle at which cards were picked. */
  picks: number[];
  enemies: EnemyStats;
  /** Errors during the battle; there should be none. */
  faults: string[];
}

/** Plays battles like an average player, only by what the screen shows. */
export class BattlePlayer {
  /** By skill: number of cards picked in this battle. */
  private readonly taken = new Map<number, number>();
  private picks: number[] = [];
  private looksToWait = 0;
  private errors: string[] = [];

  /** `chance`: share of the picks that choose any card. */
  constructor(
    private readonly random: Random,
    private readonly chance = 0,
  ) {}

  /** `opponent`: rank and id in the arena. Returns null if the server refuses the battle. */
  async fight(player: Player, stage: number, ...opponent: number[]): Promise<BattleResult | null> {
    const { error } = console;
    this.errors = [];
    // Errors inside a frame are only logged.
    console.error = (...values) => this.errors.push(values.join(' '));
    try {
      return await this.play(player, stage, opponent);
    } finally {
      console.error = error;
    }
  }

  private async play(player: Player, stage: number, opponent: number[]): Promise<BattleResult | null> {
    this.taken.clear();
    this.picks = [];
    APP.PlayerPrefsManager.SetInt('isAutoSelect', 0);
    enterBattle(stage, ...opponent);
    const begun = clock.time;
    const watcher = new EnemyWatcher();
    const minutes = () => (clock.time - begun) / 60;
    for (;;) {
      await pass(GLANCE);
      if (!isInBattle()) return null;
      if (MyTS.isBattleOver || minutes() > PATIENCE) break;
      if (!shown('cueScene')) watcher.sample();
      await this.look();
    }
    const wall = MyTS.leftBlood / MyTS.wallBlood;
    const won = MyTS.isBattleOver && wall > 0;
    const { picks } = this;
    const fought = { stage: MyTS.battleId, won, minutes: minutes(), wall, picks, enemies: watcher.stats };
    await pass(AFTER);
    const faults = this.faults(witnessOf(player)!.fault);
    await APP.BIZ.FallBack();
    await pass(1);
    return { ...fought, faults };
  }

  private faults(...more: string[]): string[] {
    // The battle logs an error if an early defeat brings no rewards.
    const logged = MyTS.traceLog.match(/Error:(?!没有奖励数据).*/g) ?? [];
    if (!MyTS.isBattleOver) more.push('never ended');
    return [...more, ...this.errors, ...logged].filter(Boolean);
  }

  private async look(): Promise<void> {
    if (shown('cueScene')) await this.pick();
    else {
      moveCharacter();
      await this.shoot();
    }
  }

  // --- Cards

  private async pick(): Promise<void> {
    this.picks.push(MyTS.frame / MyTS.normalFrame);
    await pass(READING);
    const isByChance = this.chance > 0 && this.random.next() < this.chance;
    const cards = CARDS.flatMap((name) => shown(name) ?? []).map((node) => {
      const row = rowOf(node);
      return { node, row, liking: isByChance ? this.random.next() : this.likingOf(row) };
    });
    cards.sort((a, b) => b.liking - a.liking);
    const isAbyss = cards.length === CARDS.length;
    for (const { node, row } of cards.slice(0, isAbyss ? TAKEN_IN_ABYSS : 1)) {
      this.taken.set(row.skillId, this.cardsOf(row) + 1);
      await tap(node);
    }
    const confirm = shown('confirm');
    if (confirm) await tap(confirm);
  }

  private likingOf(card: Card): number {
    const mood = LUCK * this.random.next();
    if (card.skillId === WALL) return REPAIR + mood;
    const isNew = card.toSkill.some((effect) => UNLOCKS.test(effect));
    if (isNew) return mood + (this.taken.size < ENOUGH_SKILLS ? NEW_SKILL : 0);
    return mood + FAMILIAR * this.cardsOf(card);
  }

  private cardsOf({ skillId }: Card): number {
    return this.taken.get(skillId) ?? 0;
  }

  // --- Super bullets

  private async shoot(): Promise<void> {
    const ready = SUPER_BULLETS.flatMap(([button, glow]) => (shown(glow) && shown(button)) || []);
    if (ready.length === 0 || shown('releasePowerLabel')) this.looksToWait = this.random.from(1, SLOWEST);
    else if (--this.looksToWait <= 0) await tap(this.random.pick(ready));
  }
}

/**
 * Moves the character in free mode, which follows a finger: to bottles first, then to the enemy nearest to the wall.
 */
function moveCharacter(): void {
  const aim = shown('aimLine');
  if (!aim) return;
  const enemies = [MyTS.animalSceneGround, MyTS.animalSceneFly].flatMap(({ children }) => children);
  const bottles = enemies.filter(({ name }) => name === BOTTLE);
  const [nearest] = (bottles.length ? bottles : enemies).toSorted((a, b) => a.y - b.y);
  if (!nearest) return;
  const { x, y } = shown('mouseTouchScene')!.worldPosition;
  touches.start(FINGER, x, y);
  touches.move(FINGER, x + nearest.worldPosition.x - aim.worldPosition.x, y);
}

type Card = ReturnType<typeof rowOf>;

/** Finds a card's table row by its texts. */
function rowOf(card: Node) {
  const [title, content] = ['title', 'content'].map((name) => card.getChild(name)!.getComponent(Label)!.text);
  return Object.values(ResTablesConfig.Ins.getTableByName('skillSelectTable')).find(
    (row) => row.title === title && row.content === content && row.weight > 0,
  )!;
}
