import { QualitySkillBgPath } from './paths.ts';
import { pictureByQuality } from './quality.ts';

/** Colours by quality - 1. */
export const QualityColor = [
  '#6e6691',
  '#32c93d',
  '#1a7cc9',
  '#a64ad1',
  '#df6219',
  '#d42a2a',
  '#DAA400',
] as const;

/** Sets the plate behind a skill. */
export const GetQualitySkillBg$ = pictureByQuality(QualitySkillBgPath);
