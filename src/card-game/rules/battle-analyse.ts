import { CharacterConfig } from '../tables/cards.ts';
import { BattleMemberType, BuffKind } from '../tables/enums/fights.ts';
import { NewBuffConfig, PetConfig } from '../tables/stages.ts';
import {
  type AttackRecord,
  type BattleReport,
  HitType,
  type MemberRecord,
  type MemberRef,
  type PetRecord,
} from './report.ts';

// What the statistics after a fight count. Of a fighter's buffs only the kinds in its column `StaticsType` count.

/** The results of one fighter or pet in a fight. */
export interface Statistics {
  ActorID: number;
  Pos: number;
  isPet: boolean;
  /** Damage and healing by its own strikes. */
  AttackNumber: number;
  CureNumber: number;
  /**
   * Damage that the fighter has taken from corrosion, magnetic storms and poison, if its caster's row counts that
   * buff.
   */
  FushiNumber: number;
  CibaoNumber: number;
  PoisonNumber: number;
  /**
   * By kinds of buffs: the sum of what it has cast, for the kinds that its row counts. A buff without a value counts
   * as 1.
   */
  Buffs: Map<BuffKind, number>;
  isAlived: boolean;
}

const SUFFERED = {
  [BuffKind.Magnetic]: 'CibaoNumber',
  [BuffKind.Corrosion]: 'FushiNumber',
  [BuffKind.Poison]: 'PoisonNumber',
} as const;

/** Counts damage, healing and buffs for each fighter of a report. */
export class BattleAnalyse {
  readonly AttackActorStatistics: readonly Statistics[];
  readonly DefenseActorStatistics: readonly Statistics[];
  readonly AttackPetStatistics: readonly Statistics[];
  readonly DefensePetStatistics: readonly Statistics[];

  constructor(report: BattleReport) {
    const { attack_members, attack_members_final, attack_pets } = report;
    const { defense_members, defense_members_final, defense_pets } = report;
    this.AttackActorStatistics = attack_members.map((one) => begin(one, attack_members_final));
    this.DefenseActorStatistics = defense_members.map((one) => begin(one, defense_members_final));
    this.AttackPetStatistics = attack_pets.map((one) => begin(one));
    this.DefensePetStatistics = defense_pets.map((one) => begin(one));
    const attacks = report.rounds.flatMap((round) => round.attacks);
    const counted = new Map<number, BuffKind>();
    for (const attack of attacks) this.noteDeeds(attack, counted);
    for (const { buff_effects } of attacks) {
      for (const { id, target, value } of buff_effects) {
        const column = SUFFERED[counted.get(id) as keyof typeof SUFFERED];
        const member = this.find(target);
        if (column && member) member[column] += value;
      }
    }
  }

  private find({ order, pos }: MemberRef): Statistics | undefined {
    const members =
      order === BattleMemberType.ATTACK
        ? [...this.AttackActorStatistics, ...this.AttackPetStatistics]
        : [...this.DefenseActorStatistics, ...this.DefensePetStatistics];
    return members.find((one) => one.Pos === pos);
  }

  private noteDeeds(
    { attack_pos, attack_direct_infos, add_buffs }: AttackRecord,
    counted: Map<number, BuffKind>,
  ): void {
    const caster = this.find(attack_pos);
    if (!caster) return;
    for (const { type, value } of caster.isPet ? [] : attack_direct_infos)
      caster[type === HitType.Damage ? 'AttackNumber' : 'CureNumber'] += sum(value);
    const kinds = (caster.isPet ? PetConfig : CharacterConfig).Get(caster.ActorID)?.StaticsType ?? [];
    for (const { id, buff_id, value } of add_buffs) {
      const kind = NewBuffConfig.Get(buff_id)?.buffType;
      if (!kind || !kinds.includes(kind)) continue;
      caster.Buffs.set(kind, (caster.Buffs.get(kind) ?? 0) + (value || 1));
      counted.set(id, kind);
    }
  }
}

const begin = ({ base_id, pos }: PetRecord, final: readonly MemberRecord[] = []): Statistics => ({
  ActorID: base_id,
  Pos: pos,
  isPet: pos > 100,
  AttackNumber: 0,
  CureNumber: 0,
  FushiNumber: 0,
  CibaoNumber: 0,
  PoisonNumber: 0,
  Buffs: new Map(),
  isAlived: final.some((one) => one.pos === pos),
});

export const sum = (numbers: readonly number[]): number => numbers.reduce((all, one) => all + (one ?? 0), 0);
