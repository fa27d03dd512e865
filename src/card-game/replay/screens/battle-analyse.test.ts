/*
 * Replays no fight, but counts one invented round in which a card, its pet and an enemy act in
 * turn. The tables are filled first, since they decide which kinds of buffs are counted for whom.
 * `completeReport` then prepares the short report, and both tests read the result: one through
 * `BattleAnalyse`, fighter by fighter, the other through `GetTotalDamage`, camp by camp.
 */
import { afterAll, beforeAll, expect, test } from 'vitest';
import { BattleAnalyse } from '../../rules/battle-analyse.ts';
import { GetTotalDamage } from '../../rules/battle-analyse-uncalled.ts';
import type { AttackRecord, BattleReport, MemberRecord } from '../../rules/report.ts';
import { BattleMemberType, BuffKind } from '../../tables/enums/fights.ts';
import { fillCardTables } from '../../tables/fill.ts';
import { completeReport } from '../director/complete-report.ts';

const { ATTACK, DEFENSE } = BattleMemberType;
const CARD = 5;
const ENEMY = 900;
const PET = 9;

beforeAll(() =>
  fillCardTables({
    CharacterConfig: [{ ID: CARD, StaticsType: [BuffKind.Poison, BuffKind.Dizzy] }],
    PetConfig: [{ ID: PET, StaticsType: [BuffKind.Shield] }],
    NewBuffConfig: [BuffKind.Poison, BuffKind.Dizzy, BuffKind.Shield].map((kind) => ({
      BuffID: kind,
      buffType: kind,
    })),
  }),
);
afterAll(() => fillCardTables({}));

const ours = { order: ATTACK, pos: 1 } as const;
const theirs = { order: DEFENSE, pos: 2 } as const;
/**
 * The tests count type 1 as damage and type 2 as a cure. A hit may have several values, which add
 * up.
 */
const hit = (target: typeof ours | typeof theirs, type: number, ...value: number[]) => ({
  defense_member: target,
  type,
  value,
  hurt_infos: [],
  is_live: true,
});
/**
 * The `id` tells one buff from another of the same kind: the poison's effect below has the id 1 of
 * the card's buff.
 */
const buff = (id: number, buff_id: number, value: number) => ({ target: theirs, id, buff_id, value });

/**
 * Only the attackers have a final list. The enemy is in none and is expected to count as fallen.
 */
const report = completeReport({
  attack_members: [{ base_id: CARD, pos: 1 }] as MemberRecord[],
  attack_members_final: [{ base_id: CARD, pos: 1 }] as MemberRecord[],
  defense_members: [{ base_id: ENEMY, pos: 2 }] as MemberRecord[],
  attack_pets: [{ base_id: PET, pos: 101 }],
  rounds: [
    {
      attacks: [
        {
          attack_pos: ours,
          attack_direct_infos: [hit(theirs, 1, 10, 20), hit(ours, 2, 7)],
          add_buffs: [buff(1, BuffKind.Poison, 40), buff(2, BuffKind.Dizzy, 0), buff(3, BuffKind.Shield, 9)],
        },
        {
          attack_pos: { order: ATTACK, pos: 101 },
          attack_direct_infos: [hit(theirs, 1, 500)],
          add_buffs: [buff(4, BuffKind.Shield, 3)],
        },
        {
          attack_pos: theirs,
          buff_effects: [{ type: 1, target: theirs, value: 44, buff_id: BuffKind.Poison, id: 1 }],
          attack_direct_infos: [hit(ours, 1, 5)],
          attack_indirect_infos: [hit(theirs, 1, 6)],
          add_buffs: [buff(5, BuffKind.Poison, 1)],
        },
      ] as unknown as AttackRecord[],
    },
  ],
} as unknown as BattleReport);

test('the statistics of a fighter count its own damage, cures and buffs', () => {
  const { AttackActorStatistics, AttackPetStatistics, DefenseActorStatistics } = new BattleAnalyse(report);
  const ours = [...AttackActorStatistics, ...AttackPetStatistics];
  // The card's damage is 10 + 20. The pet's hit of 500 isn't counted as its own damage.
  expect(ours).toMatchObject([
    { ActorID: CARD, AttackNumber: 30, CureNumber: 7, isAlived: true },
    { ActorID: PET, isPet: true, AttackNumber: 0 },
  ]);
  // The card's shield of 9 is left out, as its `StaticsType` lists only poison and dizziness.
  expect(ours.map(({ Buffs }) => [...Buffs])).toEqual([
    // A buff without an amount counts as one
    [
      [BuffKind.Poison, 40],
      [BuffKind.Dizzy, 1],
    ],
    [[BuffKind.Shield, 3]],
  ]);
  // The enemy's 5 is its hit on the card. The 44 is poison that it suffered itself, and the
  // indirect 6 on its own side isn't added to its damage.
  expect(DefenseActorStatistics).toMatchObject([{ AttackNumber: 5, PoisonNumber: 44, isAlived: false }]);
});

test('the damage taken by a camp includes every source', () => {
  // The attackers' total is 5, without the cure of 7. The pet's 500 does count here.
  expect([GetTotalDamage(report, ATTACK), GetTotalDamage(report, DEFENSE)]).toEqual([
    5,
    10 + 20 + 500 + 44 + 6,
  ]);
});
