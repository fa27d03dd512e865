import { BATTLE_FRAMES as SECOND } from '../../../../src/config/limits.ts';
import type { RowOf } from '../../../../src/config/tables/index.ts';
import type { Rule } from '../../seed.ts';

type Skill = RowOf<'skillTable'>;

/** Effects that unlock a skill or set a column, and so can activate a row whose numbers the text contains. */
const WAKES = /_[14]$/;
const NUMBER = /(\d+(?:\.\d+)?)(%|秒)?/g;

const seconds = (frames: number) => frames / SECOND;
const percent = (thousandths: number) => thousandths / 10;

/** Numbers that a text about a skill can contain, by the unit behind them. */
function factsOf(skill: Skill): Record<string, number[]> {
  const { damage, damageFrames, damageFrequency, attackFrequency } = skill;
  return {
    秒: [
      seconds(attackFrequency),
      // The wait for the next attack begins when a sustained one ends.
      seconds(attackFrequency + damageFrames),
      ...[damageFrames, skill.stateFrames, skill.bloodFrames, skill.speedSFrames].map(seconds),
    ],
    '%': [percent(skill.stateProbability), percent(skill.bloodProbability), percent(1000 - skill.speedScale)],
    '': [
      skill.bulletCounts,
      skill.totalAttackCounts,
      skill.hitCounts,
      damage,
      damageFrames / damageFrequency,
    ],
  };
}

function factsOfEffect(effect: string): Record<string, number[]> {
  const [, column, text] = effect.split('_');
  const value = Math.abs(Number(text));
  return {
    秒: [seconds(value)],
    '%': [percent(column === 'speedScale' ? 1000 - value : value)],
    '': [value],
  };
}

/** Numbers in a text that match none of the facts. */
const wrongNumbers = (text: string, facts: Record<string, number[]>[]) =>
  [...text.matchAll(NUMBER)]
    .filter(([, number, unit = '']) => !facts.some((known) => known[unit]!.includes(Number(number))))
    .map(([said]) => said);

/** The texts of skills and cards contain the numbers that the battle uses. */
export const textsMatchNumbers: Rule = ({ skillTable, skillSelectTable }, at) => {
  for (const skill of Object.values(skillTable)) {
    for (const said of wrongNumbers(skill.desc, [factsOf(skill)]))
      at('skillTable', skill.id, 'desc').wrong(`says ${said}, unlike the skill's numbers`);
  }
  for (const { id, content, toSkill } of Object.values(skillSelectTable)) {
    const woken = toSkill.filter((effect) => WAKES.test(effect));
    const rows = woken.flatMap((effect) => skillTable[Number.parseInt(effect, 10)] ?? []);
    for (const said of wrongNumbers(content, [...rows.map(factsOf), ...toSkill.map(factsOfEffect)]))
      at('skillSelectTable', id, 'content').wrong(`says ${said}, unlike the skill's numbers`);
  }
};
