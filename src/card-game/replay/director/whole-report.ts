/*
 * Fills the gaps in a report, so that the replay steps can read lists and flags without checking
 * for them. Rounds and attacks are merged over empty records, and the top level is built field by
 * field.
 */
import type { AttackRecord, BattleReport, RoundRecord } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';

/**
 * Filled records share these empty arrays, so nobody may change a list in place.
 */
const ROUND: RoundRecord = {
  attacks: [],
  add_before_round: [],
  del_before_round: [],
  add_after_round: [],
  del_after_round: [],
};

/**
 * A missing is_live has to mean alive, or the death check would kill the caster.
 */
const ATTACK: AttackRecord = {
  attack_pos: { order: BattleMemberType.ATTACK, pos: 0 },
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
};

/** Whatever a report leaves out is nothing that has happened. */
export function wholeReport(report: BattleReport): BattleReport {
  // The attacks are set after the fill, to replace the raw ones.
  const rounds = (report.rounds ?? []).map((round) => ({
    ...fill(ROUND, round),
    attacks: (round.attacks ?? []).map((attack) => fill(ATTACK, attack)),
  }));
  return {
    is_win: report.is_win ?? false,
    attack_members: report.attack_members ?? [],
    defense_members: report.defense_members ?? [],
    attack_members_final: report.attack_members_final ?? [],
    defense_members_final: report.defense_members_final ?? [],
    attack_pets: report.attack_pets ?? [],
    defense_pets: report.defense_pets ?? [],
    rounds,
  };
}

function fill<Part extends object>(empty: Part, part: Part): Part {
  // Null has to be dropped too, or the spread would overwrite the default with it. Values such as
  // 0 and false are kept: { skill_id: 0, angers: null } keeps its 0 and gets an empty list.
  const told = Object.entries(part).filter(([, value]) => value !== undefined && value !== null);
  return { ...empty, ...Object.fromEntries(told) };
}
