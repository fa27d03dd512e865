/*
 * Plays the client's side of a battle in tests. The constructor starts the battle and draws random
 * numbers; the other methods then send reports of enemies, hits and the wall, until `finish`
 * claims a result. `spawn` returns the unit id and life that `kill` needs. Reports share `frame`
 * and the counters here, so a test can lie by altering this state between calls.
 */
import type { RequestName } from '../../game/answers.ts';
import { tables } from '../../tables.ts';
import type { TestPlayer } from '../../testing.ts';
import type { Body } from '../../wire/bodies.ts';
import { type Wave, wavesOf } from './waves.ts';

type Fighter = NonNullable<Body<'S2C_StageStartFight'>['fightUser']>;
interface Dealt {
  id: number;
  randomValue: number;
}

/** For tests: sends the reports that a client would send of a battle, without simulating it. */
export class FakeBattle {
  readonly fighter: Fighter;
  /** Numbers received but not used yet, by stream. */
  readonly numbers: Record<number, Dealt[]> = {};
  frame = 0;
  private wall: number;
  private lastUnit = 1;
  private picks = 0;

  constructor(
    public client: TestPlayer,
    public stage: number,
    start: RequestName = 'C2S_StageStartFight',
    request: object = { stageId: stage },
  ) {
    const reply = client.ask(start, request as Body<RequestName>);
    this.fighter = reply.fightUser as Fighter;
    this.wall = this.fighter.pets![0]!.attrs!.find(({ k }) => k === 'wallBlood')!.v!;
    for (const tp of [1, 2]) {
      // Has to follow the start request: without a running battle the server deals an empty list.
      this.numbers[tp] = client.ask('C2S_GetRandom', { counts: 20, tp }).randomStruArr as Dealt[];
    }
    // Some modes send their own waves with the reply; these take the place of the stage's.
    this.waves = (reply.stageAnimal as Wave[] | undefined) ?? wavesOf(stage);
  }

  waves: Wave[];

  report<Name extends RequestName>(name: Name, body: Body<Name>): void {
    this.client.ask(name, body);
  }

  /** Uses the next number of a stream. */
  roll(tp = 1, change: Partial<Dealt> = {}): void {
    // The number leaves the stream even when `change` overrides what is reported.
    const { id, randomValue } = { ...this.numbers[tp]!.shift()!, ...change };
    const use = { frame: this.frame, tp, useTo: 'crit', randomStruId: id, randomStruValue: randomValue };
    this.report('C2S_UseRandom', { data: [use] });
  }

  /** Reports that all enemies came and were killed. */
  clearField(): void {
    for (const wave of this.waves) {
      for (const entry of wave.animals.split('_')) {
        const [kinds = '', count] = entry.split(':');
        // `parseInt` stops at the first `|`, so an entry `31|32:5` brings five enemies of kind 31.
        for (let i = 0; i < Number(count); i++) this.kill(this.spawn(wave, Number.parseInt(kinds, 10)));
      }
    }
  }

  /** Goes on to the next level of a chain (abyss). */
  nextLevel(): void {
    this.clearField();
    this.report('C2S_StageNext', {});
    this.stage = tables.battleInfoTable[this.stage]!.nextId;
    this.waves = wavesOf(this.stage);
  }

  spawn(wave: Wave, animalId: number): { unitId: number; blood: number } {
    // Enemies and bullets share one counter, raised before use: the first enemy is 300002.
    const unitId = 300_000 + ++this.lastUnit;
    this.report('C2S_AddAnimal', {
      data: [{ unitId, animalId, stageAniamlId: wave.id, posX: 0, posY: 600 }],
    });
    // The life after the wave's bonus in thousandths: 100 blood with a `bloodUp` of 500 makes 150.
    return {
      unitId,
      blood: Math.floor(tables.animalTable[animalId]!.blood * (1 + (wave.bloodUp ?? 0) / 1000)),
    };
  }

  kill({ unitId, blood }: { unitId: number; blood: number }): void {
    this.hit(unitId, blood);
    this.report('C2S_AnimalDie', { data: [{ unitId, bframe: 0, dframe: this.frame }] });
    // Only kills move time on, so reports between two kills carry the same frame.
    this.frame++;
  }

  hit(unitId: number, damage: number): void {
    const bullet = 200_000 + ++this.lastUnit;
    const { frame } = this;
    this.report('C2S_AddBullet', { data: [{ frame, unitId: bullet, bulletId: 10010 }] });
    this.report('C2S_AttackAnimal', {
      animalDamageStruArr: [{ frame, type: 1, damage: -damage, unitId, bulletId: bullet }],
    });
  }

  hitWall(damage: number): void {
    this.wall -= damage;
    const { frame, wall: leftBlood } = this;
    this.report('C2S_WallBloodChange', { type: 1, damage: -damage, leftBlood, unitId: 300_002, frame });
  }

  pick(card: number): void {
    this.report('C2S_SkillSelect', { selectSkillId: card, selectCounts: this.picks++ });
  }

  finish(won: boolean): Record<string, unknown> {
    const tp = tables.battleInfoTable[this.stage]!.functionId;
    const full = this.fighter.pets![0]!.attrs!.find(({ k }) => k === 'wallBlood')!.v!;
    // `hp` is cut to a whole number: 1 for an untouched wall, 0 once it has lost life.
    return this.client.ask('C2S_StageFinished', { win: won ? 1 : 0, tp, hp: Math.trunc(this.wall / full) });
  }
}
