import type { AttackRecord, BattleReport } from '../../rules/report.ts';
import { NewBuffConfig } from '../../tables/stages.ts';
import { AC2VFXRELOAD } from '../timeline/effects.ts';
import { timelineOf } from '../timeline/timelines.ts';

/** Effects that code shows, not timelines. */
const CODE_EFFECTS = ['rebirth', 'awaken', 'puff', 'clone', 'COIN_FRONT', 'COIN_BACK'];

/** Number of hits of an attack: the highest number that one of its targets takes. */
export const hitsOf = ({ attack_direct_infos = [] }: Partial<AttackRecord>): number =>
  Math.max(0, ...attack_direct_infos.map(({ value }) => value.length));

/** Paths of all effects that a report needs, to load them before the fight. */
export function HolderAllSkills({ rounds = [] }: BattleReport): string[] {
  const attacks = rounds.flatMap((round) => round.attacks ?? []);
  const timelines = new Set(attacks.map((attack) => timelineOf(attack.skill_id, hitsOf(attack))));
  const buffs = NewBuffConfig.rows().map(({ Name }) => Name);
  return [
    ...new Set([
      ...CODE_EFFECTS,
      ...[...timelines].flatMap((timeline) => (timeline ? AC2VFXRELOAD(timeline) : [])),
      ...buffs.filter((name) => name && name !== '0'),
    ]),
  ].map((name) => `fight/${name}`);
}
