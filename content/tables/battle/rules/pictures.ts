import type { Rule } from '../../seed.ts';

/** Pictures that the battle's code names: the wall's card, and the five mutations of enemies. */
const PICTURES = ['SkillIcon/10000', ...[1, 2, 3, 4, 5].map((way) => `BuffIcon/${1000 + way}`)];
/** Figures that the battle's code loads in advance. */
const BULLETS = ['Bullet/iceBomb', 'Bullet/boomerang', 'Bullet/track'];

export const battlePictures: Rule = (_, at) => {
  const report = at('battleConfigTable', 1, 'id');
  for (const name of PICTURES) report.pointsAtAsset('picture', `Textures/${name}`);
  for (const name of BULLETS) report.pointsAtAsset('figure', name);
};
