import { BATTLE_FRAMES, BOSS_FIGHT_SECONDS, REBORN_LIFE, SPLIT_COUNT } from '../../../src/config/limits.ts';
import { tables } from '../../tables.ts';
import type { Body } from '../../wire/bodies.ts';
import { type Dealt, NumberUse } from './dealt-numbers.ts';
import { enemiesIn, type Wave } from './waves.ts';

type Entry<Name extends string> = Body<Name> extends { data?: (infer One)[] } ? One : never;
type Damage = NonNullable<Body<'C2S_AttackAnimal'>['animalDamageStruArr']>[number];

interface Enemy {
  kind: number;
  blood: number;
}

interface Crowd {
  /** Enemies still to come. Negative in the abyss, where enemies may rise again. */
  count: number;
  least: number;
  kinds: Set<number>;
  bloodUp: number;
}

const BOTTLE = 50;
/** Enemies with less life than this count as dead. */
const DEAD_BELOW = 0.1;
/** Tolerance for sums of fractions. */
const TOLERANCE = 0.01;
/** The `type` of damage by a bullet that hits. */
const HIT = 1;
const BOSS_FRAMES = BOSS_FIGHT_SECONDS * BATTLE_FRAMES;
const TIMED_BOSS_TYPES = [13, 15];
/** A client sends some report at least every ten seconds. */
const MAX_SILENT_FRAMES = 10 * BATTLE_FRAMES;
/** The `tp` of random numbers from the second stream. */
const OFFERS = 2;

interface WitnessOptions {
  dealt: Dealt;
  waves: Wave[];
  /** The wall's full life. */
  wall: number;
  /** In the abyss, enemies may rise again. */
  canRise: boolean;
}

/**
 * Checks a running battle by its client's reports, and notes the first contradiction. It checks what costs little:
 * the random numbers dealt, which enemies are on the field, and that damage and life add up.
 */
export class Witness {
  /** The first contradiction, or ''. */
  fault = '';
  /** Whether reports may be missing, because a link broke or the server was restarted. */
  hasGaps = false;
  frame = 0;
  /** Number of cards picked. */
  picks = 0;
  /** Damage to timed bosses. Their followers don't count. */
  bossDamage = 0;
  /** Enemies killed, by kind. */
  readonly kills = new Map<number, number>();

  /** The wall's current life. */
  wall: number;

  private readonly fullWall: number;
  private readonly canRise: boolean;
  private readonly uses: NumberUse[];
  private waves = new Map<number, Crowd>();
  private readonly living = new Map<number, Enemy>();
  private readonly bullets = new Set<number>();

  constructor({ dealt, waves, wall, canRise }: WitnessOptions) {
    this.fullWall = wall;
    this.wall = wall;
    this.canRise = canRise;
    this.uses = [1, OFFERS].map((stream) => new NumberUse(dealt, stream));
    this.nextLevel(waves);
  }

  get isFieldClear(): boolean {
    return this.living.size === 0 && [...this.waves.values()].every(({ count }) => count <= 0);
  }

  /** Missing reports explain a victory only if the battle `isLongEnough` for its last enemy to have come. */
  levelWon(isLongEnough: boolean): void {
    if (!this.isFieldClear && !(this.hasGaps && isLongEnough)) this.doubt('won with enemies left');
    if (this.wall <= 0) this.doubt('won without a wall');
  }

  /** A boss fight is won by surviving until its time is up. */
  bossOutlasted(isLongEnough: boolean): void {
    const isOver = this.frame >= BOSS_FRAMES - MAX_SILENT_FRAMES;
    if (!isOver && !(this.hasGaps && isLongEnough)) this.doubt('won before the time was up');
    if (this.wall <= 0) this.doubt('won without a wall');
  }

  nextLevel(waves: Wave[]): void {
    this.waves = new Map(waves.map((wave) => [wave.id, this.crowd(wave)]));
  }

  private crowd(wave: Wave): Crowd {
    const { count, kinds } = enemiesIn(wave);
    return { count, kinds, least: this.canRise ? -SPLIT_COUNT * count : 0, bloodUp: wave.bloodUp };
  }

  numberUsed({ frame, tp, randomStruId = 0, randomStruValue = 0 }: Entry<'C2S_UseRandom'>): void {
    this.setFrame(frame);
    const use = this.uses[tp === OFFERS ? 1 : 0]!;
    this.doubt(use.check(randomStruId, randomStruValue, this.hasGaps));
  }

  bulletFired({ frame, unitId = 0 }: Entry<'C2S_AddBullet'>): void {
    this.setFrame(frame);
    if (this.bullets.has(unitId)) this.doubt(`fired bullet ${unitId} twice`);
    this.bullets.add(unitId);
  }

  enemyCame({ unitId = 0, animalId = 0, stageAniamlId = 0 }: Entry<'C2S_AddAnimal'>): void {
    const wave = this.waves.get(stageAniamlId);
    if (!wave?.kinds.has(animalId)) {
      this.doubt(`met enemy ${animalId} in wave ${stageAniamlId}`);
      return;
    }
    wave.count--;
    if (wave.count < wave.least) this.doubt(`met too many enemies in wave ${stageAniamlId}`);
    if (this.living.has(unitId)) this.doubt(`met enemy ${unitId} twice`);
    const blood = bloodOf(animalId, wave.bloodUp) * (this.canRise ? REBORN_LIFE : 1);
    this.living.set(unitId, { kind: animalId, blood: Math.floor(blood) });
  }

  enemyHit({ frame, type, damage = 0, unitId = 0, bulletId = 0 }: Damage): void {
    this.setFrame(frame);
    const enemy = this.living.get(unitId);
    if (!enemy) this.doubtUnlessGaps(`hit enemy ${unitId}, who isn't there`);
    else enemy.blood += damage;
    if (type === HIT && !this.bullets.has(bulletId))
      this.doubtUnlessGaps(`hit with bullet ${bulletId}, never fired`);
    if (enemy && damage < 0 && isTimedBoss(enemy.kind)) this.bossDamage -= damage;
  }

  enemyDied({ dframe, unitId = 0 }: Entry<'C2S_AnimalDie'>): void {
    this.setFrame(dframe);
    const enemy = this.living.get(unitId);
    if (!enemy) {
      this.doubtUnlessGaps(`felled enemy ${unitId}, who isn't there`);
      return;
    }
    this.living.delete(unitId);
    // Bottles also disappear unbroken, when they reach the wall.
    if (enemy.kind !== BOTTLE && enemy.blood > DEAD_BELOW)
      this.doubtUnlessGaps(`felled enemy ${unitId} with ${enemy.blood} blood left`);
    this.kills.set(enemy.kind, (this.kills.get(enemy.kind) ?? 0) + 1);
  }

  wallChanged({ frame, damage = 0, leftBlood = 0 }: Body<'C2S_WallBloodChange'>): void {
    this.setFrame(frame);
    // Impossible even with missing reports. The negation also catches NaN.
    if (!(leftBlood <= this.fullWall + TOLERANCE)) {
      this.doubt(`has a wall with ${leftBlood} of ${this.fullWall}`);
      return;
    }
    if (!(Math.abs(this.wall + damage - leftBlood) <= TOLERANCE))
      this.doubtUnlessGaps(`has a wall with ${leftBlood} after ${this.wall} and ${damage}`);
    this.wall = leftBlood;
  }

  cardPicked({ selectSkillId = 0, selectCounts = 0 }: Body<'C2S_SkillSelect'>): void {
    if (!tables.skillSelectTable[selectSkillId]?.weight) this.doubt(`picked card ${selectSkillId}`);
    if (selectCounts !== this.picks) this.doubtUnlessGaps(`picked card ${selectCounts} after ${this.picks}`);
    this.picks = selectCounts + 1;
  }

  private setFrame(frame = 0): void {
    if (frame < this.frame) this.doubt(`went back from frame ${this.frame} to ${frame}`);
    this.frame = frame;
  }

  private doubt(fault: string): void {
    if (fault) this.fault ||= `frame ${this.frame}: ${fault}`;
  }

  /** Notes a contradiction, unless missing reports may explain it. */
  private doubtUnlessGaps(fault: string): void {
    if (!this.hasGaps) this.doubt(fault);
  }
}

const isTimedBoss = (kind: number) => TIMED_BOSS_TYPES.includes(tables.animalTable[kind]!.animalType);

function bloodOf(kind: number, bloodUp: number): number {
  return tables.animalTable[kind]!.blood * (kind === BOTTLE ? 1 : 1 + bloodUp / 1000);
}
