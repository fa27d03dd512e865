import { FlightType, SkillType } from '../../../../src/config/kinds.ts';
import type { RowOf, Rows } from '../../../../src/config/tables/index.ts';
import { FunctionType } from '../../../../src/core/enums/function-type.ts';
import { BattleType } from '../../../../src/core/enums/game.ts';
import type { Rule } from '../../seed.ts';
import { picksOf } from './stages.ts';

type Skill = RowOf<'skillTable'>;

const LISTS = [
  'firstHitTriggerArr',
  'hitTriggerArr',
  'overTriggerArr',
  'animalDieArr',
  'specialSkillArr',
  'attackTriggerArr',
] as const;
const HERO: number[] = [SkillType.shot, SkillType.superBullet];
/** Main skills that a player can have in one battle. */
const ACTIVE = 5;

/** Which kinds of bullets last for `damageFrames`, and which hit again every `damageFrequency` frames. */
const TIMES: Record<FlightType, { lasts?: true; ticks?: true }> = {
  [FlightType.shot]: {},
  [FlightType.boxShot]: {},
  [FlightType.strike]: {},
  [FlightType.beam]: { lasts: true, ticks: true },
  [FlightType.focusBeam]: { lasts: true, ticks: true },
  [FlightType.chainLink]: { lasts: true, ticks: true },
  [FlightType.tornado]: { lasts: true, ticks: true },
  [FlightType.shell]: {},
  [FlightType.burst]: { lasts: true },
  [FlightType.wheel]: { lasts: true, ticks: true },
  [FlightType.chariot]: { ticks: true },
  [FlightType.flamethrower]: { lasts: true, ticks: true },
  [FlightType.fireDragon]: {},
  [FlightType.typhoon]: { lasts: true, ticks: true },
  [FlightType.wallLaser]: { ticks: true },
  [FlightType.ground]: { lasts: true, ticks: true },
  [FlightType.blast]: {},
};

const triggeredBy = (skill: Skill) => LISTS.flatMap((list) => skill[list]);

/**
 * Ids of the row and of all rows that it triggers, directly or through others. Calls `circle` for a row that triggers
 * itself.
 */
function allTriggered(skills: Rows<'skillTable'>, id: number, circle?: (id: number) => void): Set<number> {
  const met = new Set<number>();
  const visit = (id: number, way: number[]) => {
    if (way.includes(id)) return circle?.(id);
    met.add(id);
    for (const next of skills[id] ? triggeredBy(skills[id]) : []) visit(next, [...way, id]);
  };
  visit(id, []);
  return met;
}

const triggersEnd: Rule = ({ skillTable }, at) => {
  const owned = new Set<number>();
  for (const { id, type } of Object.values(skillTable)) {
    const met = allTriggered(skillTable, id, (circle) => {
      if (circle === id) at('skillTable', id, 'type').wrong('triggers itself');
    });
    if (type !== SkillType.released) for (const one of met) owned.add(one);
  }
  for (const { id, type } of Object.values(skillTable)) {
    if (type === SkillType.released && !owned.has(id))
      at('skillTable', id, 'type').wrong('is triggered by no skill');
  }
};

const bulletsEnd: Rule = ({ skillTable }, at) => {
  for (const skill of Object.values(skillTable)) {
    const { id, collisionType, damageFrames, damageFrequency } = skill;
    const { lasts, ticks } = TIMES[collisionType as FlightType] ?? {};
    if (lasts && damageFrames < 1) at('skillTable', id, 'damageFrames').wrong('never ends');
    if (ticks && damageFrequency < 1)
      at('skillTable', id, 'damageFrequency').wrong('has no interval between its hits');
    if (skill.type !== SkillType.released && skill.attackFrequency < 1)
      at('skillTable', id, 'attackFrequency').wrong('has no interval between its hits');
  }
};

/**
 * Cards only change rows that can occur in a battle: cards on offer those of main skills, cards of weapon levels and
 * runes those of the hero.
 */
const effectsReach: Rule = ({ skillTable, skillSelectTable }, at) => {
  const reach = (types: number[]) =>
    new Set(
      Object.values(skillTable).flatMap(({ id, type }) =>
        types.includes(type) ? [...allTriggered(skillTable, id)] : [],
      ),
    );
  const [main, hero] = [reach([SkillType.main]), reach(HERO)];
  for (const { id, skillId, toSkill, weight } of Object.values(skillSelectTable)) {
    const report = at('skillSelectTable', id, 'toSkill');
    for (const effect of toSkill) {
      const [mark = 0, , , handle] = effect.split('_').map(Number);
      if (mark < 300) continue;
      if (handle === 1 && skillTable[mark]?.type !== SkillType.main)
        report.wrong("unlocks a skill that isn't a main skill");
      if (weight && !main.has(mark)) report.wrong(`has no effect: no main skill triggers skill ${mark}`);
      if (HERO.includes(skillTable[skillId]?.type ?? 0) && !hero.has(mark))
        report.wrong(`has no effect: the hero never triggers skill ${mark}`);
    }
  }
};

/**
 * Functions that unlock a mode's stages. Other modes are open from the start, or only to players who are past these.
 */
const OPENERS: Record<number, FunctionType | undefined> = {
  [BattleType.Abyss]: FunctionType.AbyssChallenge,
  [BattleType.FreeMode]: FunctionType.FreeMode,
};

/**
 * A card pick never lacks cards. This checks the worst case: a player who has just unlocked the mode, has the five
 * skills with the fewest cards, and has used up all cards except for those that can be taken most often.
 */
const enoughCards: Rule = (tables, at) => {
  for (const stage of Object.values(tables.battleInfoTable)) {
    const opener = OPENERS[stage.functionId];
    const counts = cardsAt(tables, opener ? tables.TableFunOpen[opener]!.openLv : 1);
    for (const { taken, offered } of picksOf(tables, stage)) {
      if (sum(counts.slice(offered - 1)) <= taken)
        at('battleInfoTable', stage.id, 'id').wrong('may run out of skill cards');
    }
  }
};

/** How often each card can be taken at a player's level, the most frequent first. */
function cardsAt(tables: Parameters<Rule>[0], level: number): number[] {
  const beginners = Object.values(tables.skillTable).filter(
    ({ type, roleLevel }) => type === SkillType.main && roleLevel <= level,
  );
  const cards = Object.values(tables.skillSelectTable).filter(
    ({ weight, minLev, toSkill }) => weight && minLev <= 1 && !toSkill[0]?.endsWith('_1'),
  );
  return beginners
    .map(({ id }) => cards.filter(({ skillId }) => skillId === id).map((card) => card.counts))
    .toSorted((a, b) => sum(a) - sum(b))
    .slice(0, ACTIVE)
    .flat()
    .toSorted((a, b) => b - a);
}

const sum = (numbers: number[]) => numbers.reduce((total, one) => total + one, 0);

/** The client stops reading at the first row of a later skill, and looks each next level up by its number. */
const levelsWithoutGaps: Rule = ({ TableSkillUp }, at) => {
  let [skill, last] = [0, 1];
  for (const { id, skillId, level } of Object.values(TableSkillUp)) {
    if (skillId < skill) at('TableSkillUp', id, 'skillId').wrong('comes after a later skill');
    if (skillId !== skill) [skill, last] = [skillId, 1];
    if (level !== ++last) at('TableSkillUp', id, 'level').wrong('follows a missing level');
  }
};

export const skillRules: Rule[] = [triggersEnd, bulletsEnd, effectsReach, enoughCards, levelsWithoutGaps];
