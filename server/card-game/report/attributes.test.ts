/*
 * Checks that attributes move damage and cures the right way, and that buffs in the tables do what
 * they claim. The first test raises one attribute at a time, on the acting fighter and then on the
 * target, and compares the sum of many blows with that of two plain fighters. The second applies
 * buffs from skills and gems to a member and compares the attribute before and after.
 */
import { expect, test } from 'vitest';
import '../tables.ts';
import { attributesOf } from '../../../src/card-game/rules/attributes.ts';
import { type Blow, cureBlow, damageBlow, lastingDamage } from '../../../src/card-game/rules/fight.ts';
import { NewSkillConfig } from '../../../src/card-game/tables/cards.ts';
import { BuffKind, SkillFunction } from '../../../src/card-game/tables/enums/fights.ts';
import { GemFeatureUnlockConfig } from '../../../src/card-game/tables/goods.ts';
import { NewBuffConfig } from '../../../src/card-game/tables/stages.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
import { Random } from '../../world/random.ts';
import { Member } from './member.ts';

/** All attributes of fighters. */
const all = Object.values(A).filter((id) => typeof id === 'number' && id !== A.Rage) as A[];
/** Attributes in points. All others are shares. */
const POINTS: readonly A[] = [A.HP, A.ATK, A.MAT, A.DEF, A.MDF];

/** A fighter with a physical or magic attack, and with a bonus to one attribute. */
function fighter(attack: A, more?: A): Member {
  const attributes = attributesOf({
    PropTypes: [A.HP, attack, A.DEF, A.MDF],
    PropValues: [3000, 400, 200, 200],
  });
  // Shares start at 0.1 and not at 0, so that an attribute which works just together with another
  // one can still show an effect.
  for (const id of all) if (!POINTS.includes(id)) attributes[id] = 0.1;
  // The bonus has to suit the unit: attack points go from 400 to 500, a share from 0.1 to 0.2.
  if (more) attributes[more]! += POINTS.includes(more) ? 100 : 0.1;
  const place = { id: 1, pos: 1, attributes, anger: 0, skills: [] };
  return new Member({ order: 1, pos: 1 }, place);
}

type Effect = (by: Member, target: Member, random: Random) => number;

/** The sum over many blows with the same random numbers. */
const sumOf = (effect: Effect, by: Member, target: Member): number => {
  // A new generator with the same seed for each sum makes the runs repeatable. An attribute
  // without effect then gives exactly the usual sum, which the sign 0 below depends on. The 300
  // blows give effects that depend on chance room to appear.
  const random = new Random(1);
  return Array.from({ length: 300 }, () => effect(by, target, random)).reduce((sum, one) => sum + one, 0);
};

const amount = ({ amount }: Blow) => amount;
const damage: Effect = (by, target, random) =>
  amount(damageBlow(by, target, 1, { random, versusPlayer: true }));
const enemyDamage: Effect = (by, target, random) =>
  amount(damageBlow(by, target, 1, { random, versusPlayer: false }));
const cure: Effect = (by, target, random) => amount(cureBlow(by, target, 1, random));
const lasting: Effect = (by, target) => lastingDamage(by, target, 1);

const STRIKES = [A.HIT, A.CRT, A.CRD, A.DamageOutputAdd, A.FinalDamageAdd];
const PROTECTS = [A.AVD, A.BLK, A.CRDR, A.DamageGetReduce, A.FinalDamageReduce];

// The lists name the attributes that raise the result on the acting side, lower it on the target's
// side and, for cures, raise it on the target's side.
test.each<[string, Effect, attack: A, more: readonly A[], less: readonly A[], received?: readonly A[]]>([
  [
    'physical damage between players',
    damage,
    A.ATK,
    [A.ATK, A.ATKPercent, A.PVPDamageAdd, ...STRIKES],
    [A.DEF, A.DEFPercent, A.PVPDamageReduce, ...PROTECTS],
  ],
  [
    'magic damage to enemies',
    enemyDamage,
    A.MAT,
    [A.MAT, A.MATPercent, ...STRIKES],
    [A.MDF, A.MDFPercent, ...PROTECTS],
  ],
  [
    'a cure',
    cure,
    A.ATK,
    [A.ATK, A.ATKPercent, A.CRT, A.CRD, A.CureAdd, A.FinalCureAdd],
    [],
    [A.BeCureAdd, A.FinalBeCureAdd],
  ],
  ['lasting damage', lasting, A.ATK, [A.ATK, A.ATKPercent, A.BuffDamageAdd], [A.BuffDamageReduce]],
])(
  'each attribute changes %s in its own direction, or not at all',
  (_, effect, attack, more, less, received = []) => {
    const usual = sumOf(effect, fighter(attack), fighter(attack));
    const changes = (compare: (id: A) => number) => {
      // Keeps just the direction of the change: 1 for a larger sum, -1 for a smaller one, 0 for
      // the same.
      const signs = all.map((id) => [id, Math.sign(compare(id) - usual)] as const);
      return (sign: number) => signs.flatMap(([id, one]) => (one === sign ? A[id] : []));
    };
    // Puts the expected names in the order of all, because toEqual compares order as well.
    const names = (ids: readonly A[]) => all.filter((id) => ids.includes(id)).map((id) => A[id]);
    const own = changes((id) => sumOf(effect, fighter(attack, id), fighter(attack)));
    // Both directions are compared in full, so an attribute missing from the lists must leave the
    // result unchanged. Nothing on the acting side may lower it.
    expect([own(1), own(-1)]).toEqual([names(more), []]);
    const target = changes((id) => sumOf(effect, fighter(attack), fighter(attack, id)));
    expect([target(1), target(-1)]).toEqual([names(received), names(less)]);
  },
);

test('buffs of skills and gems change attributes in the direction that they name, and noticeably', () => {
  const fromSkills = NewSkillConfig.rows().flatMap(({ Functions }) =>
    Functions.flatMap(([kind, id, value]) => (kind === SkillFunction.Buff ? [[id!, value!] as const] : [])),
  );
  // Effects and values are parallel lists, paired by index.
  const fromGems = GemFeatureUnlockConfig.rows().flatMap(({ EffectDes, EffectValues }) =>
    EffectDes.map((id, i) => [id, EffectValues[i]!] as const),
  );
  const changes = [...fromSkills, ...fromGems].flatMap(([id, value]) => {
    const row = NewBuffConfig.Get(id)!;
    // Buffs of other kinds change no attribute that could be compared.
    if (row.buffType !== BuffKind.Attribute) return [];
    const member = fighter(A.ATK);
    const before = member.value(row.Attribute);
    member.gain({ id: 1, row, value, left: 1 });
    const ratio = member.value(row.Attribute) / before;
    // The change must exceed 5 percent. A harmful buff that takes 100 to 90 passes with 0.9; one
    // that takes it to 97 fails, as does one that raises it.
    return [{ name: row.name, isRight: row.IsHarm ? ratio < 0.95 : ratio > 1.05 }];
  });
  // Without this, an empty list of changes would pass the next check without testing anything.
  expect(changes.length).toBeGreaterThan(10);
  expect(changes.filter(({ isRight }) => !isRight)).toEqual([]);
});
