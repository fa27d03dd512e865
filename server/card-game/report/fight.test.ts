/*
 * Tests whole fights from seeds instead of single rules. Random fights go through `checkReport`,
 * while `note` gathers which fields and events occurred, so that the check can't pass on fights
 * that leave them out. Further tests compare fights by seed, and forge reports to show that
 * `checkReport` notices.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import {
  type AttackRecord,
  type BattleReport,
  BuffEffectType,
  CombatTag,
} from '../../../src/card-game/rules/report.ts';
import { NewSkillConfig } from '../../../src/card-game/tables/cards.ts';
import { SkillType } from '../../../src/card-game/tables/enums/fights.ts';
import { fillCardTables } from '../../../src/card-game/tables/fill.ts';
import { SystemConfig } from '../../../src/config/legacy/system-config.ts';
import { checkReport } from './check-testing.ts';
import { makeReport } from './fight.ts';
import { fighter, fillTestWorld, randomFight } from './testing.ts';

beforeAll(() => fillTestWorld());
// The tables and the config are shared module state, so they are emptied again after the last
// test.
afterAll(() => {
  fillCardTables({});
  SystemConfig.data = undefined;
});

test('reports of many fights are consistent and use all fields of a turn', () => {
  const happened = new Set<string>();
  for (let seed = 1; seed <= 150; seed++) {
    const report = randomFight(seed);
    // The seed stands on both sides so that a failure shows which fight to repeat.
    expect({ seed, problems: checkReport(report) }).toEqual({ seed, problems: [] });
    for (const attack of report.rounds.flatMap(({ attacks }) => attacks)) note(attack, happened);
  }
  // The sets must match exactly, so this also fails if a fight ever sets `fake_die`.
  const all = Object.keys(randomFight(1).rounds[0]!.attacks[0]!).filter((key) => key !== 'fake_die');
  const more = ['heads', 'tails', 'resisted', 'shielded', 'critical', 'dodged', 'blocked', 'pet', 'partner'];
  expect([...happened].sort()).toEqual([...all, ...more].sort());
});

function note(attack: AttackRecord, happened: Set<string>): void {
  const saw = (what: string, it: boolean) => it && happened.add(what);
  // Empty lists, 0 and false count as not seen.
  for (const [key, value] of Object.entries(attack))
    saw(key, Array.isArray(value) ? value.length > 0 : !!value);
  const tags = attack.attack_direct_infos.flatMap(({ hurt_infos }) => hurt_infos.map(({ id }) => id));
  saw('critical', tags.includes(CombatTag.Critical));
  saw('dodged', tags.includes(CombatTag.Dodged));
  saw('blocked', tags.includes(CombatTag.Blocked));
  const effects = attack.buff_effects.map(({ type }) => type);
  saw('heads', effects.includes(BuffEffectType.Heads));
  saw('tails', effects.includes(BuffEffectType.Tails));
  saw(
    'resisted',
    attack.add_buffs.some(({ is_resist }) => is_resist),
  );
  saw('shielded', tags.includes(CombatTag.Shielded));
  saw('pet', attack.attack_pos.pos > 100);
  saw('partner', NewSkillConfig.Get(attack.skill_id)?.Type === SkillType.Combined);
}

test('the same seed makes the same fight', () => {
  expect(randomFight(7)).toEqual(randomFight(7));
  const lineUps = { attack: { fighters: [fighter(1, 1)] }, defense: { fighters: [fighter(2, 1)] } };
  expect(makeReport({ ...lineUps, seed: 1 })).not.toEqual(makeReport({ ...lineUps, seed: 2 }));
});

test('checkReport finds forged numbers', () => {
  // Each key is a part of the problem text that its forgery must cause.
  const forgeries: Record<string, (report: BattleReport) => void> = {
    'dies with': ({ rounds }) => {
      // Works only if the first hit of the chosen fight leaves its target alive.
      hits(rounds)[0]!.is_live = false;
    },
    'left are': ({ attack_members_final, defense_members_final }) => {
      [...attack_members_final, ...defense_members_final][0]!.hp++;
    },
    'wrong camp': (report) => {
      report.is_win = !report.is_win;
    },
    'though it isn': ({ rounds }) => {
      // Repeats the first turn at the end, with a member who was defeated by a direct hit as the
      // one who acts.
      rounds.at(-1)!.attacks.push({
        ...rounds[0]!.attacks[0]!,
        attack_pos: hits(rounds).findLast(({ is_live }) => !is_live)!.defense_member,
      });
    },
    'second time': ({ rounds }) => {
      const { add_buffs } = rounds
        .flatMap(({ attacks }) => attacks)
        .find((attack) => attack.add_buffs.length)!;
      add_buffs.push(add_buffs[0]!);
    },
  };
  for (const [problem, forge] of Object.entries(forgeries)) {
    // Forgeries change the report in place, so each gets its own copy.
    const report = structuredClone(randomFight(3));
    forge(report);
    // One forgery can cause several problems, so only the expected text is looked for.
    expect(checkReport(report).join('\n')).toContain(problem);
  }
});

/**
 * Lists direct hits in the order of play and returns the report's own objects, so changing one
 * changes the report.
 */
const hits = (rounds: BattleReport['rounds']) =>
  rounds.flatMap(({ attacks }) => attacks.flatMap(({ attack_direct_infos }) => attack_direct_infos));
