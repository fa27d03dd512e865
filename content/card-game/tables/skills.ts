import { CardRole } from '../../../src/card-game/tables/enums/cards.ts';
import {
  SkillDrama,
  SkillFunction,
  SkillTarget,
  SkillTrigger,
  SkillType,
} from '../../../src/card-game/tables/enums/fights.ts';
import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { type Buff, type BuffName, buffs } from './buffs.ts';

type SkillRow = NonNullable<CardRows['NewSkillConfig']>[number];

// Skills are written as lists of effects, from which their descriptions follow:
//
//     ['早餐骑士团', '骑士团目前一人。', hit(SkillTarget.FrontRow, 2000, 2), buff(SkillTarget.Self, 'eager', 200, 2)]
//
// damages the enemy's front row with 200% of the attack in two blows, and raises the own attack by 20% for two rounds.
// Rates, shares and chances are in thousandths.

/** One effect of a skill on its targets. */
export interface Step {
  target: SkillTarget;
  /** The kind of effect and its parameters: see `SkillFunction`. */
  effect: readonly number[];
  /** The effect in words, for the skill's description. */
  text: string;
  /** The chance in words, for effects that can fail. */
  chanceText?: string;
}

const TARGETS: Readonly<Record<SkillTarget, string>> = {
  [SkillTarget.Opposite]: '面前的敌人',
  [SkillTarget.FrontRow]: '前排敌人',
  [SkillTarget.BackRow]: '后排敌人',
  [SkillTarget.Column]: '面前一列敌人',
  [SkillTarget.AllEnemies]: '全体敌人',
  [SkillTarget.TwoRandomEnemies]: '随机两个敌人',
  [SkillTarget.ThreeRandomEnemies]: '随机三个敌人',
  [SkillTarget.WeakestEnemy]: '生命最少的敌人',
  [SkillTarget.StrongestEnemy]: '攻击最高的敌人',
  [SkillTarget.AngriestEnemy]: '怒气最多的敌人',
  [SkillTarget.Self]: '自己',
  [SkillTarget.AllFriends]: '全体队友',
  [SkillTarget.WeakestFriend]: '生命最少的队友',
  [SkillTarget.StrongestFriend]: '攻击最高的队友',
  [SkillTarget.OwnRow]: '同排队友',
  [SkillTarget.Behind]: '身后的队友',
  [SkillTarget.FallenFriend]: '刚倒下的队友',
  [SkillTarget.Culprit]: '惹事的敌人',
};

const percent = (thousandths: number) => `${thousandths / 10}%`;

/** Damages the targets by a rate of the caster's attack, divided into blows: `hit(SkillTarget.FrontRow, 2000, 2)`. */
export const hit = (target: SkillTarget, rate: number, blows = 1): Step => ({
  target,
  effect: [SkillFunction.Damage, rate, blows],
  text: `受到${percent(rate)}伤害${blows > 1 ? `，分${blows}下` : ''}`,
});

/** Restores life by a rate of the caster's attack: `cure(SkillTarget.WeakestFriend, 350)`. */
export const cure = (target: SkillTarget, rate: number): Step => ({
  target,
  effect: [SkillFunction.Cure, rate],
  text: `回复${percent(rate)}攻击的生命`,
});

/**
 * Gives a buff, which lasts for some rounds, or for 0 until the end of the fight. The value of 'coffee' is in points
 * of anger.
 *
 *     buff(SkillTarget.AllEnemies, 'dizzy', 0, 1, 250) // stuns each enemy for a round, with a chance of 25%
 */
export function buff(
  target: SkillTarget,
  name: BuffName,
  value: number,
  rounds: number,
  chance = 1000,
): Step {
  const { id, effect }: Buff = buffs[name];
  const amount = name === 'coffee' ? String(value) : percent(value);
  return {
    target,
    effect: [SkillFunction.Buff, id, value, rounds, chance],
    text: `${effect.replace('%s', amount)}${rounds && name !== 'again' ? `，持续${rounds}回合` : ''}`,
    chanceText: chance < 1000 ? `有${percent(chance)}几率` : undefined,
  };
}

/** Adds points of anger, or takes them: `anger(SkillTarget.AngriestEnemy, -1)`. */
export const anger = (target: SkillTarget, amount: number): Step => ({
  target,
  effect: [SkillFunction.Anger, amount],
  text: `${amount > 0 ? '加' : '减'}${Math.abs(amount)}点怒气`,
});

/** Brings a fallen fighter back with a share of its life: `revive(SkillTarget.FallenFriend, 300)`. */
export const revive = (target: SkillTarget, life: number): Step => ({
  target,
  effect: [SkillFunction.Revive, life, 0],
  text: `被叫醒，带${percent(life)}生命回来`,
});

/** Removes harmful buffs: `cleanse(SkillTarget.AllFriends, 1)` takes one from each friend. */
export const cleanse = (target: SkillTarget, count: number): Step => ({
  target,
  effect: [SkillFunction.Cleanse, count],
  text: `去掉${count}个坏状态`,
});

/** Removes helpful buffs, except for shields: `dispel(SkillTarget.AllEnemies, 1)`. */
export const dispel = (target: SkillTarget, count: number): Step => ({
  target,
  effect: [SkillFunction.Dispel, count],
  text: `被扫掉${count}个好状态`,
});

/** Describes a skill: "前排敌人受到190%伤害，有30%几率没法行动，持续1回合。" */
function descriptionOf(steps: readonly Step[]): string {
  const clauses = steps.map(({ target, text, chanceText = '' }, i) =>
    target === steps[i - 1]?.target
      ? `，${chanceText}${text}`
      : `${i ? '；' : ''}${TARGETS[target]}${chanceText}${text}`,
  );
  return `${clauses.join('')}。`;
}

/** A skill: its name, a joke for its description, and its effects in their order. */
export type Skill = readonly [name: string, joke: string, ...steps: Step[]];

const TRIGGERS: Readonly<Record<SkillTrigger, string>> = {
  [SkillTrigger.FightBegins]: '开打时',
  [SkillTrigger.RoundBegins]: '每回合开始时',
  [SkillTrigger.TurnBegins]: '轮到自己时',
  [SkillTrigger.IsHit]: '挨打时',
  [SkillTrigger.HasKilled]: '打倒敌人时',
  [SkillTrigger.Dies]: '倒下时',
  [SkillTrigger.FriendDies]: '队友倒下时',
  [SkillTrigger.HalfLife]: '生命低于一半时',
};

const MELEE_TARGETS = [SkillTarget.Opposite, SkillTarget.Column];
const SINGLE_TARGETS = [
  ...[SkillTarget.WeakestEnemy, SkillTarget.StrongestEnemy, SkillTarget.AngriestEnemy],
  SkillTarget.Culprit,
];

/** How the replay shows a skill. It depends on the targets of the first damage. */
function dramaOf(steps: readonly Step[]): SkillDrama {
  const blow = steps.find(({ effect: [kind] }) => kind === SkillFunction.Damage);
  if (!blow) return SkillDrama.Cure;
  if (MELEE_TARGETS.includes(blow.target)) return SkillDrama.Melee;
  return SINGLE_TARGETS.includes(blow.target) ? SkillDrama.Shot : SkillDrama.Area;
}

function row(ID: number, Type: SkillType, [name, joke, ...steps]: Skill, before = ''): SkillRow {
  return {
    ID,
    Type,
    Functions: steps.map(({ effect }) => [...effect]),
    Targets: steps.map(({ target }) => target),
    Drama: dramaOf(steps),
    name,
    desc: `${joke}\n${before}${descriptionOf(steps)}`,
  };
}

/** Roles that attack from a distance. */
const RANGED_ROLES: readonly CardRole[] = [CardRole.Nuisance, CardRole.Helper];

/** The row of a normal skill, which is used each turn. Nuisances and helpers do it from a distance. */
export function normalRow(id: number, skill: Skill, role = CardRole.Striker): SkillRow {
  const made = row(id, SkillType.Normal, skill);
  return RANGED_ROLES.includes(role) && made.Drama === SkillDrama.Melee
    ? { ...made, Drama: SkillDrama.Shot }
    : made;
}

/** The row of a rage skill, which is used at full anger. */
export const rageRow = (id: number, skill: Skill) => row(id, SkillType.Rage, skill);

/** The row of a skill that a trigger sets off. */
export const instinctRow = (id: number, trigger: SkillTrigger, chance: number, skill: Skill): SkillRow => ({
  ...row(
    id,
    SkillType.Instinct,
    skill,
    `${TRIGGERS[trigger]}${chance < 1000 ? `有${percent(chance)}几率` : ''}，`,
  ),
  Trigger: trigger,
  Chance: chance,
});

/** The row of a pair's skill, which replaces the rage skills of both cards. */
export const combinedRow = (id: number, cards: readonly [number, number], skill: Skill): SkillRow => ({
  ...row(id, SkillType.Combined, skill, '两人都醒着在场时，代替怒气技能：'),
  CombRoles: [...cards],
});
