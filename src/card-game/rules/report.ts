import type { BattleMemberType } from '../tables/enums/fights.ts';

/**
 * A fight as the server has computed it and the replay shows it. All amounts are whole numbers. The report holds full
 * damage: the shield takes it first, then life. A buff of the kind `Shield` adds its value to the shield; when the
 * buff ends, the shield is cut down to what the remaining ones give.
 */
export interface BattleReport {
  attack_members: MemberRecord[];
  defense_members: MemberRecord[];
  /** The members that are still standing at the end. */
  attack_members_final: MemberRecord[];
  defense_members_final: MemberRecord[];
  attack_pets: PetRecord[];
  defense_pets: PetRecord[];
  /** Whether the attacking side won. */
  is_win: boolean;
  rounds: RoundRecord[];
}

export interface MemberRecord {
  /** 1 to 3 is the front row, 4 to 6 the back row. */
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

/** `pos` is above 100 for pets. */
export type PetRecord = Pick<MemberRecord, 'base_id' | 'pos'>;

export interface MemberRef {
  order: BattleMemberType.ATTACK | BattleMemberType.DEFENSE;
  pos: number;
}

export interface RoundRecord {
  attacks: AttackRecord[];
  /** Buffs before the first attack, and after the last one. */
  add_before_round: BuffAddition[];
  del_before_round: BuffRemoval[];
  add_after_round: BuffAddition[];
  del_after_round: BuffRemoval[];
}

export const ALL_STARS = 3;

/** Stars for a fight: three for a victory without losses, one less for each card that fell asleep, but at least one. */
export function starsOf({ is_win, attack_members, attack_members_final }: BattleReport): number {
  const fallen = attack_members.length - attack_members_final.length;
  return is_win ? Math.max(1, ALL_STARS - fallen) : 0;
}

/** One member's turn. The replay applies its lists in this order. */
export interface AttackRecord {
  attack_pos: MemberRef;
  /** 0 for a turn without a skill. */
  skill_id: number;
  /** Buffs whose names are shown before the turn. */
  talent_id: number[];
  before_action_addbuffs: BuffAddition[];
  before_action_delbuffs: BuffRemoval[];
  buff_effects: BuffEffect[];
  biolog_shield: ShieldBonus[];
  del_buff_before: BuffRemoval[];
  /** Not 0: a member that dies from a buff stays until the end of its turn, because its death triggers a skill. */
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

/** An empty turn. */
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
  /** Identifies this one buff in removals and effects. */
  id: number;
  buff_id: number;
  value: number;
  is_resist: boolean;
  is_live: boolean;
  /** 3 with a value of 0: the target is immune, and nothing is added. */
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
  /** A coin toss before the turn: heads damages the member whose turn it is. */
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

/**
 * Damage that a shield adds to a turn: to the buff with this `id` (type 1), or to all blows on a member together
 * (type 2).
 */
export type ShieldBonus =
  { common_type: 1; buff_id: number; num: number } | { common_type: 2; target: MemberRef; num: number };

export enum HitType {
  Damage = 1,
  Cure = 2,
}

/** The word beside a damage number, or in its place. */
export enum CombatTag {
  Critical = 1,
  Dodged = 3,
  Blocked = 4,
  /** A shield has absorbed `value` of the damage. */
  Shielded = 5,
}

export interface HitRecord {
  defense_member: MemberRef;
  type: HitType;
  /** One value for each blow. */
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

/** A member of a test fight: an enemy or a card with exactly these attributes. */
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
