/*
 * Joins the battle's parts into one screen. Later parts are drawn in front, so the dark
 * surroundings hide whatever leaves the field, while cards and notes still lie above them.
 */
import { screen, views } from '../kit/index.ts';
import { effect, specialSkill } from './afflictions.ts';
import { cards } from './cards.ts';
import { defenders, field } from './field.ts';
import { head } from './head.ts';
import { elements } from './notes.ts';
import { surroundings } from './places.ts';
import { weapons } from './weapons.ts';

export const battleScreen = views('ui', {
  'battle/uiBattle': screen([
    ...field,
    ...defenders,
    ...weapons,
    head,
    surroundings,
    elements([cards, effect, specialSkill]),
  ]),
});
