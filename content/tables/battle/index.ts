import type { TableFolder } from '../seed.ts';
import { battleConfig } from './battle-config.ts';
import { enemies } from './enemies/index.ts';
import { hurtRewards } from './hurt-rewards.ts';
import { battlePictures } from './rules/pictures.ts';
import { skillRules } from './rules/skills.ts';
import { stageRules } from './rules/stages.ts';
import { textsMatchNumbers } from './rules/words.ts';
import { skills } from './skills/index.ts';
import { stages } from './stages/index.ts';

/** Stages, waves, enemies, skills and cards. */
export const battle: TableFolder = {
  seeds: [battleConfig, ...enemies, ...skills, ...stages, ...hurtRewards],
  rules: [...stageRules, ...skillRules, textsMatchNumbers, battlePictures],
};
