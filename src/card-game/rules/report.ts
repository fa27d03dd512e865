import type { BattleMemberType } from '../tables/enums/fights.ts';

/**
 * A whole fight, as the server has reckoned it and the replay shows it. Amounts are whole numbers. What a hit shows
 * is taken from the shield first and then from life: a report holds damage as it strikes, shields not subtracted. A buff
 * of the kind `Shield` adds its value to the shield; when it goes, no more is left than the others have given.
 */
export interface BattleReport {
  attack_members: MemberRecord[];
  defense_members: MemberRecord[];
  /** Those who still stand at the end. */
  attack_members_final: MemberRecord[];
  defense_members_final: MemberRecord[];
  attack_pets: PetRecord[];
  defense_pets: PetRecord[];
  /** The attacking camp won. */
  is_win: boolean;
  rounds: RoundRecord[];
}

export interface MemberRecord {
  /** 1 to 3 stand in the first row, 4 to 6 behind them. */
  pos: number;
  base_id: number;
  skin_id: number;
  clone_id: number;
  talent: { value: number }[];
  heartlevel: readonly { key: number; value: number }[];
  hp: number;
  max_hp: number;
  anger: number;
}

/** Pets stand at 101 and up. */
export type PetRecord = Pick<MemberRecord, 'base_id' | 'pos'>;

export interface MemberRef {
  order: BattleMemberType.ATTACK | BattleMemberType.DEFENSE;
  pos: number;
}

export interface RoundRecord {
  attacks: AttackRecord[];
  /** Settled before the first attack, the others after the last one. */
  add_before_round: BuffAddition[];
  del_before_round: BuffRemoval[];
  add_after_round: BuffAddition[];
  del_after_round: BuffRemoval[];
}

export const ALL_STARS = 3;

/** One star for the victory, and one more for each of two who haven't fallen asleep over it. */
export function starsOf({ is_win, attack_members, attack_members_final }: BattleReport): number {
  const fallen = attack_members.length - attack_members_final.length;
  return is_win ? Math.max(1, ALL_STARS - fallen) : 0;
}

/** One member's turn. Its lists are settled in this order. */
export interface AttackRecord {
  attack_pos: MemberRef;
  /** 0 for a turn without a skill. */
  skill_id: number;
  /** Buffs whose names are called out before the turn. */
  talent_id: number[];
  before_action_addbuffs: BuffAddition[];
  before_action_delbuffs: BuffRemoval[];
  buff_effects: BuffEffect[];
  biolog_shield: ShieldBonus[];
  del_buff_before: BuffRemoval[];
  /** Not 0: who dies of a standing buff stays until the end of the turn, for its last deed. */
  die_release: number;
  is_live: boolean;
  fake_die: boolean;
  attack_direct_infos: HitRecord[];
  attack_indirect_infos: HitRecord[];
  add_buffs: BuffAddition[];
  angers: AngerChange[];
  del_buff: BuffRemoval[];
  revive_buffs: Revival[];
  remove_controls: ControlRemoval[];
}

/** A turn in which nothing has happened yet. */
export const newTurn = (attack_pos: MemberRef): AttackRecord => ({
  attack_pos,
  skill_id: 0,
  talent_id: [],
  before_action_addbuffs: [],
  before_action_delbuffs: [],
  buff_effects: [],
  biolog_shield: [],
  del_buff_before: [],
  die_release: 0,
  is_live: true,
  fake_die: false,
  attack_direct_infos: [],
  attack_indirect_infos: [],
  add_buffs: [],
  angers: [],
  del_buff: [],
  revive_buffs: [],
  remove_controls: [],
});

export interface BuffAddition {
  target: MemberRef;
  /** Of this one buff: removals and effects name it. */
  id: number;
  buff_id: number;
  value: number;
  is_resist: boolean;
  is_live: boolean;
  /** 3 with a value of 0: nothing is added, as the target is immune. */
  correct?: number;
}

export interface BuffRemoval {
  id: number;
}

export enum BuffEffectType {
  Damage = 1,
  Cure = 2,
  AngerUp = 3,
  AngerDown = 4,
  /** Damage to the one whose turn it is. */
  Heads = 5,
  Tails = 6,
}

export interface BuffEffect {
  type: BuffEffectType;
  target: MemberRef;
  value: number;
  buff_id: number;
  id: number;
}

/** Extra amounts of a turn: for a buff by its `id` (type 1), or for all blows on a member together (type 2). */
export type ShieldBonus =
  { common_type: 1; buff_id: number; num: number } | { common_type: 2; target: MemberRef; num: number };

export enum HitType {
  Damage = 1,
  Cure = 2,
}

/** What is written beside a number, or in its place. */
export enum CombatTag {
  Critical = 1,
  Dodged = 3,
  Blocked = 4,
  /** A shield took so much of it. */
  Shielded = 5,
}

export interface HitRecord {
  defense_member: MemberRef;
  type: HitType;
  /** One amount a blow. */
  value: number[];
  hurt_infos: { id: CombatTag; value: number }[];
  is_live: boolean;
}

export enum AngerType {
  Spent = 1,
  Gained = 2,
}

export interface AngerChange {
  member: MemberRef;
  type: AngerType;
  value: number;
}

export interface Revival {
  target: MemberRef;
  origin: MemberRef;
  anger: number;
  value: number;
  buff_id: number;
}

export interface ControlRemoval {
  target: MemberRef;
  origin: MemberRef;
  id: number;
  buff_id: number;
  value: number;
}

/** Somebody in a bare fight: an enemy or a card, with the attributes that are told here. */
export interface TestMember {
  TeamPos: number;
  TeamMemberID: number;
  PropTypes: number[];
  PropBases: number[];
}

declare module '../wire/messages.ts' {
  interface Bodies {
    'cs.S2C_TestBattle': { report: BattleReport };
  }
}
