/*
 * Builds a small fixed set of skills, buffs and fighters, and turns a seed into a complete fight
 * between them. The skills and buffs are table rows that `fillTestWorld` writes into the shared
 * card tables, while fighters carry only skill IDs. `randomFight` draws two teams of such fighters
 * and hands them to `makeReport`. The tables have to be filled before that, because a turn looks
 * its buffs up in `NewBuffConfig`; `randomFight` doesn't fill them itself.
 */
import { attributesOf } from '../../../src/card-game/rules/attributes.ts';
import type { BattleReport } from '../../../src/card-game/rules/report.ts';
import {
  BuffKind as B,
  SkillFunction as F,
  SkillTrigger,
  SkillType,
  SkillTarget as T,
} from '../../../src/card-game/tables/enums/fights.ts';
import { type CardRows, fillCardTables } from '../../../src/card-game/tables/fill.ts';
import { AttibuteName as A } from '../../../src/core/enums/game.ts';
import { Random } from '../../world/random.ts';
import { makeReport } from './fight.ts';
import type { Fighter } from './member.ts';

/**
 * Kinds listed here get `IsHarm` 1, the others 0. Cleansing removes the former and dispelling the
 * latter, except shields, so a new harmful kind has to be added here too.
 */
const harmful: readonly B[] = [B.Coin, B.Magnetic, B.Corrosion, B.Poison, B.Dizzy, B.KnockFly, B.Silence];

/** One buff of each kind. Its id is its kind. */
const buffs = Object.values(B)
  .filter((kind) => typeof kind === 'number')
  .map((kind) => ({
    BuffID: kind,
    buffType: kind,
    IsHarm: Number(harmful.includes(kind)),
    Attribute: A.ATK,
  }));

/**
 * A target, then the kind of step and its numbers. `[T.AllEnemies, F.Buff, B.Poison, 300, 2, 600]`
 * gives poison with a chance of 600 in 1000. The buff's kind can stand where its id is expected,
 * since both are the same here.
 */
type Step = [target: T, ...step: number[]];
/**
 * Splits the steps into two lists that must keep the same order and length, as a turn pairs
 * `Functions[i]` with `Targets[i]`. `[T.Column, F.Damage, 800]` becomes the target `T.Column` and
 * the function `[F.Damage, 800]`, a damage rate of 0.8.
 */
const skill = (ID: number, Type: SkillType, ...steps: Step[]) => ({
  ID,
  Type,
  Targets: steps.map(([target]) => target),
  Functions: steps.map(([, ...step]) => step),
});
const instinct = (ID: number, Trigger: SkillTrigger, ...steps: Step[]) => ({
  ...skill(ID, SkillType.Instinct, ...steps),
  Trigger,
});

/** Skills with every step, target, trigger and buff, shared out over eight fighters: skill 21 belongs to fighter 2. */
export const skills: NonNullable<CardRows['NewSkillConfig']> = [
  skill(11, SkillType.Normal, [T.Opposite, F.Damage, 1000, 3]),
  skill(12, SkillType.Rage, [T.AllEnemies, F.Damage, 900, 2], [T.AllEnemies, F.Buff, B.Poison, 300, 2, 600]),
  { ...skill(13, SkillType.Combined, [T.AllEnemies, F.Damage, 1500, 4]), CombRoles: [1, 2] },
  skill(21, SkillType.Normal, [T.WeakestEnemy, F.Damage, 800]),
  skill(22, SkillType.Rage, [T.AllFriends, F.Cure, 900], [T.AllFriends, F.Cleanse, 2, B.Attribute, 100, 1]),
  { ...skill(23, SkillType.Combined, [T.AllEnemies, F.Damage, 1500, 4]), CombRoles: [1, 2] },
  skill(31, SkillType.Normal, [T.Column, F.Damage, 800]),
  skill(32, SkillType.Rage, [T.AllFriends, F.Buff, B.Shield, 1500], [T.OwnRow, F.Buff, B.Attribute, 200, 2]),
  instinct(34, SkillTrigger.IsHit, [T.Culprit, F.Damage, 300]),
  skill(41, SkillType.Normal, [T.ThreeRandomEnemies, F.Damage, 400, 2]),
  skill(42, SkillType.Rage, [T.BackRow, F.Damage, 1200], [T.BackRow, F.Buff, B.Dizzy, 0, 1, 700]),
  instinct(44, SkillTrigger.HasKilled, [T.Self, F.Buff, B.ExtraAttack]),
  skill(51, SkillType.Normal, [T.AngriestEnemy, F.Damage, 900], [T.AngriestEnemy, F.Anger, -1]),
  skill(
    52,
    SkillType.Rage,
    [T.FrontRow, F.Damage, 1000],
    [T.FrontRow, F.Dispel, 2],
    [T.Self, F.Buff, B.Regrow, 500, 3],
  ),
  instinct(54, SkillTrigger.FriendDies, [T.FallenFriend, F.Revive, 300, 2, B.Attribute]),
  skill(61, SkillType.Normal, [T.StrongestEnemy, F.Damage, 700], [T.StrongestEnemy, F.Buff, B.Coin, 800, 2]),
  skill(62, SkillType.Rage, [T.StrongestEnemy, F.Damage, 2500], [T.StrongestEnemy, F.Buff, B.KnockFly, 0, 1]),
  instinct(64, SkillTrigger.Dies, [T.Culprit, F.Damage, 1500], [T.AllFriends, F.Anger, 1]),
  skill(71, SkillType.Normal, [T.TwoRandomEnemies, F.Damage, 600], [T.Behind, F.Buff, B.Anger, 1, 2]),
  skill(
    72,
    SkillType.Rage,
    [T.AllEnemies, F.Buff, B.Corrosion, 500, 3],
    [T.AllEnemies, F.Buff, B.Silence, 0, 1, 400],
  ),
  instinct(
    74,
    SkillTrigger.TurnBegins,
    [T.Self, F.Buff, B.Shield, 300],
    [T.WeakestFriend, F.Cure, 200],
    [T.Self, F.Cleanse, 1],
  ),
  skill(81, SkillType.Normal, [T.Opposite, F.Damage, 900], [T.Opposite, F.Buff, B.Magnetic, 200, 2]),
  skill(82, SkillType.Rage, [T.StrongestFriend, F.Buff, B.LastBreath], [T.StrongestFriend, F.Anger, 4]),
  instinct(84, SkillTrigger.HalfLife, [T.Self, F.Cure, 2000]),
  instinct(85, SkillTrigger.RoundBegins, [T.WeakestFriend, F.Buff, B.Shield, 200]),
  instinct(86, SkillTrigger.FightBegins, [T.AllEnemies, F.Damage, 100]),
];
/**
 * The highest id that `randomFight` draws. Raising it needs skills for the new id, or that fighter
 * would have none.
 */
export const FIGHTERS = 8;

/** Fills the tables with these skills and buffs. `others` are further tables that a test needs. */
export function fillTestWorld(others: CardRows = {}): void {
  // `others` is spread first, so the rows and the two parameters given here win over the same keys
  // in it; its further parameters are kept.
  fillCardTables({
    ...others,
    NewSkillConfig: skills,
    NewBuffConfig: buffs,
    PetConfig: [{ ID: 9, Skill: 41 }],
    parameters: {
      ...others.parameters,
      Base_ExtraProps: [950, 50, 100, 50, 500],
      FightTemper: [B.Attribute, 250, 8],
    },
  });
}

/**
 * Fields in `more` replace the defaults as a whole: passing `skills` drops those found by id.
 */
export const fighter = (id: number, pos: number, more: Partial<Fighter> = {}): Fighter => ({
  id,
  pos,
  anger: 2,
  attributes: attributesOf({ PropTypes: [A.HP, A.ATK, A.DEF, A.MDF], PropValues: [3000, 400, 200, 200] }),
  skills: skills.flatMap(({ ID = 0 }) => (Math.floor(ID / 10) === id ? [ID] : [])),
  ...more,
});

/** A fight between two random teams of six, some of them with a pet. */
export function randomFight(seed: number): BattleReport {
  // One generator serves both teams, so the second team continues where the first stopped drawing.
  const random = new Random(seed);
  // Ids are drawn independently, so a team can hold the same fighter twice. An odd seed gives both
  // teams a pet, an even one neither.
  const lineUp = () => ({
    fighters: [1, 2, 3, 4, 5, 6].map((pos) =>
      fighter(random.from(1, FIGHTERS), pos, { buffs: pos === 1 ? [[B.Shield, 500]] : [] }),
    ),
    pets: seed % 2 ? [{ base_id: 9, pos: 101 }] : [],
  });
  return makeReport({ attack: lineUp(), defense: lineUp(), seed });
}
