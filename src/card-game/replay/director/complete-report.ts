/*
 * Gives the replay a report without gaps, so that later code can read every list without checking.
 * `completeReport` defaults the top level by hand and uses `fill` for rounds and attacks.
 */
import { type BattleReport, newTurn, type RoundRecord } from '../../rules/report.ts';
import { BattleMemberType } from '../../tables/enums/fights.ts';

const ROUND: RoundRecord = {
  attacks: [],
  add_before_round: [],
  del_before_round: [],
  add_after_round: [],
  del_after_round: [],
};

const ATTACK = newTurn({ order: BattleMemberType.ATTACK, pos: 0 });

/** Fills in the fields that a report leaves out, as empty lists and zeros. */
export function completeReport(report: BattleReport): BattleReport {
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
  // Null is dropped like undefined, or it would overwrite the default in the spread. Values such
  // as 0 and false stay. Defaults aren't copied: rounds that lack a list share the one in `ROUND`,
  // so it must not be changed.
  const told = Object.entries(part).filter(([, value]) => value !== undefined && value !== null);
  return { ...empty, ...Object.fromEntries(told) };
}
