import type { Rule } from '../../seed.ts';

/** What the battle shows besides what the rows name: the wall's card, and the five ways in which enemies mutate. */
const PICTURES = ['SkillIcon/10000', ...[1, 2, 3, 4, 5].map((way) => `BuffIcon/${1000 + way}`)];
/** Made ready before each battle. */
const BULLETS = ['Bullet/iceBomb', 'Bullet/boomerang', 'Bullet/track'];

export const battlePictures: Rule = (_, at) => {
  const report = at('battleConfigTable', 1, 'id');
  for (const name of PICTURES) report.pointsAtAsset('picture', `Textures/${name}`);
  for (const name of BULLETS) report.pointsAtAsset('figure', name);
};
