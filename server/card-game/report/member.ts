import { finalValue, PERCENT_OF } from '../../../src/card-game/rules/attributes.ts';
import type { Attributes } from '../../../src/card-game/rules/card.ts';
import type { MemberRecord, MemberRef } from '../../../src/card-game/rules/report.ts';
import { NewSkillConfig } from '../../../src/card-game/tables/cards.ts';
import { BuffKind, type SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import type { NewBuffConfig } from '../../../src/card-game/tables/stages.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';

/** A card or an enemy at the start of a fight. */
export interface Fighter {
  /** 1 to 3 is the front row, 4 to 6 the back row. Pets have places from 101 on. */
  pos: number;
  id: number;
  skin?: number;
  clone?: number;
  talent?: number;
  hearts?: readonly { key: number; value: number }[];
  attributes: Attributes;
  anger: number;
  skills: readonly number[];
  /** Buffs from the start, as `[id, value, rounds]`. */
  buffs?: readonly (readonly number[])[];
  /** Remaining life after an earlier fight. By default it is full. */
  life?: number;
}

export interface Buff {
  id: number;
  row: NewBuffConfig;
  value: number;
  /** Remaining turns of its bearer. */
  left: number;
}

const CONTROLS: readonly BuffKind[] = [BuffKind.Dizzy, BuffKind.KnockFly, BuffKind.Silence];
/** Buffs that take life before each turn. */
export const HURTS: readonly BuffKind[] = [BuffKind.Magnetic, BuffKind.Corrosion, BuffKind.Poison];

export const isControl = (row: NewBuffConfig) => CONTROLS.includes(row.buffType);

/** A fighter's state during a fight. */
export class Member {
  readonly maxLife: number;
  life: number;
  shield = 0;
  anger: number;
  readonly buffs: Buff[] = [];
  /** Attributes, including changes by buffs. */
  private readonly attributes: Attributes;
  readonly skills: NewSkillConfig[];
  /** Whether a control such as sleep has just ended: no other can follow for one turn. */
  isRested = false;
  wasRevived = false;
  wasHalved = false;

  constructor(
    readonly ref: MemberRef,
    readonly fighter: Fighter,
  ) {
    this.attributes = { ...fighter.attributes };
    this.maxLife = Math.max(1, Math.round(finalValue(A.HP, fighter.attributes)));
    this.life = Math.min(fighter.life ?? this.maxLife, this.maxLife);
    this.anger = fighter.anger;
    this.skills = fighter.skills.flatMap((id) => NewSkillConfig.Get(id) ?? []);
  }

  get isPet(): boolean {
    return this.ref.pos > 100;
  }

  get stands(): boolean {
    return this.life > 0;
  }

  /** Neither defeated nor thrown off the field. */
  get isThere(): boolean {
    return this.stands && !this.has(BuffKind.KnockFly);
  }

  get canAct(): boolean {
    return this.isThere && !this.has(BuffKind.Dizzy);
  }

  has(kind: BuffKind): boolean {
    return this.buffs.some(({ row }) => row.buffType === kind);
  }

  skill(type: SkillType): NewSkillConfig | undefined {
    return this.skills.find((skill) => skill.Type === type);
  }

  /** An attribute with its percentage or base rate. */
  value(id: A): number {
    return Math.max(0, finalValue(id, this.attributes));
  }

  /** Fighters use the higher one of their physical and magic attack. */
  get usesMagic(): boolean {
    return this.attributes[A.MAT]! > this.attributes[A.ATK]!;
  }

  get attack(): number {
    return this.value(this.usesMagic ? A.MAT : A.ATK);
  }

  gain(buff: Buff): void {
    this.buffs.push(buff);
    this.change(buff, 1);
    if (buff.row.buffType === BuffKind.Shield) this.shield += buff.value;
  }

  lose(buff: Buff): void {
    this.buffs.splice(this.buffs.indexOf(buff), 1);
    this.change(buff, -1);
    if (isControl(buff.row)) this.isRested = true;
    // The remaining shield can't exceed what the remaining buffs have given
    const remaining = this.buffs.filter(({ row }) => row.buffType === BuffKind.Shield);
    this.shield = Math.min(
      this.shield,
      remaining.reduce((sum, { value }) => sum + value, 0),
    );
  }

  private change({ row, value }: Buff, times: number): void {
    if (row.buffType !== BuffKind.Attribute) return;
    // Life, attack and defence change by a share
    const id = PERCENT_OF[row.Attribute] ?? row.Attribute;
    this.attributes[id]! += (times * (row.IsHarm ? -value : value)) / 1000;
  }

  record(): MemberRecord {
    const { pos, id, skin = 0, clone = 0, talent = 0, hearts = [] } = this.fighter;
    return {
      pos,
      base_id: id,
      skin_id: skin,
      clone_id: clone,
      talent: [{ value: talent }],
      heartlevel: hearts,
      hp: this.life,
      max_hp: this.maxLife,
      anger: this.anger,
    };
  }
}
