/*
 * Replays a recorded battle against a small model of it: living enemies, flying bullets, the wall
 * and the used random numbers. The constructor does all the work. It passes each message in order
 * to its handler in `hears`, then checks the totals that are known only at the end. `expect`
 * collects contradictions instead of throwing, so one run can report several.
 */
import { tables } from '../../server/tables.ts';
import { type Body, decode } from '../../server/wire/bodies.ts';
import type { MessageName } from '../../src/codec/index.ts';
import type { BattleMessages } from './battle-messages.ts';

type Hears = { [Name in MessageName]?: (body: Body<Name>) => void };

/** `tp` of random numbers that decide the offered cards. */
const OFFERS = 2;
/** Random numbers per batch: for the battle, and for offered cards. */
const BATCHES = [2000, 200];
/**
 * An enemy with at most this much blood counts as dead: another hit on it is a fault, and so is
 * its death with more blood left.
 */
const DEAD = 0.1;

/**
 * Replays the messages that a client has sent during a battle, and records contradictions in `faults`. Only valid
 * without a lost connection.
 */
export class BattleCheck {
  readonly faults: string[] = [];
  /** Frame of the latest message. */
  frame = 0;
  won = false;
  came = 0;
  died = 0;
  picks = 0;

  /**
   * Index 0 belongs to the battle and index 1 to the offered cards, in the order of `BATCHES`.
   */
  private readonly streams = BATCHES.map((batch) => ({ batch, asked: 0, used: 0, step: 0, lastId: 0 }));
  private readonly enemies = new Map<number, number>();
  private readonly bullets = new Set<number>();
  private wall = Number.NaN;
  private results = 0;

  /** `hasPlainBlood`: the enemies' life is exactly what the tables say. */
  constructor(
    story: BattleMessages,
    private readonly hasPlainBlood = true,
  ) {
    // Field initialisers run before this body, so `hears` is ready although it is declared further
    // down. Messages without a handler are skipped undecoded.
    for (const { name, body } of story) {
      const hear = this.hears[name] as ((body: object) => void) | undefined;
      hear?.(decode(name, body));
    }
    for (const { batch, asked, used } of this.streams) {
      // The client requests the first batch at the start, and each further one when half a batch is left.
      const due = 1 + Math.max(0, Math.ceil(used / batch - 0.5));
      // With batches of 2000, up to 1000 used numbers need one batch, 1001 to 3000 need two, and
      // 3001 need three.
      this.expect(asked === due, `asked for ${asked} batches of ${batch} numbers with ${used} used`);
    }
    this.expect(this.results === 1, `sent ${this.results} results`);
    this.expect(this.bullets.size === 0, `${this.bullets.size} bullets never ended`);
  }

  private readonly hears: Hears = {
    C2S_GetRandom: ({ tp }) => {
      this.streams[tp! - 1]!.asked++;
    },

    C2S_UseRandom: ({ data = [] }) => {
      for (const { frame, tp, randomStruId: id = 0 } of data) {
        this.at(frame);
        const stream = this.streams[tp === OFFERS ? 1 : 0]!;
        // The first id only has to be positive. The second one defines the step, so ids 7 and 10
        // demand 13 next.
        stream.used++;
        // The ids of a stream increase by a constant step.
        if (stream.used === 2) stream.step = id - stream.lastId;
        const isNext = stream.used < 2 || id === stream.lastId + stream.step;
        this.expect(id > 0 && isNext, `used number ${id} after ${stream.lastId}`);
        stream.lastId = id;
      }
    },

    C2S_AddBullet: ({ data = [] }) => {
      for (const { frame, unitId = 0 } of data) {
        this.at(frame);
        this.expect(!this.bullets.has(unitId), `fired bullet ${unitId} twice`);
        this.bullets.add(unitId);
      }
    },

    C2S_BulletOver: ({ data = [] }) => {
      for (const { frame, unitId = 0 } of data) {
        this.at(frame);
        this.expect(this.bullets.delete(unitId), `ended bullet ${unitId}, which doesn't fly`);
      }
    },

    C2S_AddAnimal: ({ data = [] }) => {
      for (const { unitId = 0, animalId = 0, stageAniamlId = 0 } of data) {
        this.came++;
        // NaN stands for unknown blood. Comparisons with it are false, so the checks of hits and
        // deaths below then test only whether the enemy exists.
        this.enemies.set(unitId, this.hasPlainBlood ? plainBlood(animalId, stageAniamlId) : Number.NaN);
      }
    },

    C2S_AttackAnimal: ({ animalDamageStruArr: hits = [] }) => {
      for (const { frame, unitId = 0, damage = 0 } of hits) {
        this.at(frame);
        const blood = this.enemies.get(unitId);
        this.expect(blood !== undefined, `hit enemy ${unitId}, which doesn't exist`);
        this.expect(!(blood! <= DEAD), `hit enemy ${unitId}, which is dead already`);
        // Damage is added, so a hit has to carry a negative number: 100 and -30 leave 70. An
        // unknown enemy gets NaN here and is thus reported once, not at each further hit.
        this.enemies.set(unitId, blood! + damage);
      }
    },

    C2S_AnimalDie: ({ data = [] }) => {
      for (const { dframe, unitId = 0 } of data) {
        this.at(dframe);
        this.died++;
        const blood = this.enemies.get(unitId);
        this.expect(!(blood! > DEAD), `killed enemy ${unitId} with ${blood} blood left`);
        this.expect(this.enemies.delete(unitId), `killed enemy ${unitId}, which doesn't exist`);
      }
    },

    C2S_WallBloodChange: ({ frame, damage = 0, leftBlood = 0 }) => {
      this.at(frame);
      // The first message has nothing to be compared with and only sets the value. After 1000,
      // damage of -50 must come with 950, apart from rounding.
      const isRight = Number.isNaN(this.wall) || Math.abs(this.wall + damage - leftBlood) < 1e-6;
      this.expect(isRight, `the wall has ${leftBlood} after ${this.wall} and ${damage}`);
      this.wall = leftBlood;
    },

    C2S_SkillSelect: ({ selectCounts = 0 }) => {
      // Cards are numbered from 0 without gaps.
      this.expect(selectCounts === this.picks, `picked card ${selectCounts} after ${this.picks}`);
      this.picks++;
    },

    C2S_StageFinished: ({ win }) => {
      this.results++;
      this.won = win === 1;
    },

    C2S_ArenaFightEnd: () => {
      this.results++;
    },
  };

  private at(frame = 0): void {
    this.expect(frame >= this.frame, `went back from frame ${this.frame}`);
    // The frame moves even after a fault, so later messages are compared with the latest one. A
    // missing frame counts as 0.
    this.frame = frame;
  }

  private expect(isRight: boolean, fault: string): void {
    if (!isRight) this.faults.push(`frame ${this.frame}: ${fault}`);
  }
}

/**
 * Blood from the tables, raised by `bloodUp` thousandths and rounded down: 250 with 100 gives 275.
 * A wave without a row raises nothing.
 */
function plainBlood(kind: number, wave: number): number {
  const { bloodUp = 0 } = tables.battleAnimalTable[wave] ?? {};
  return Math.floor(tables.animalTable[kind]!.blood * (1 + bloodUp / 1000));
}
