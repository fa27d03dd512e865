import { folder, pictures } from './draw/drawing.ts';
import { emoji } from './draw/symbols.ts';
import { medal } from './login.ts';

/** Buttons of the bag that lead to the character's upgrades. */
export const bag = pictures('ui', {
  ...folder('bag/', {
    weapon: medal(emoji('magic-wand', 56)),
    partner: medal(emoji('panda', 54)),
    costume: medal(emoji('top-hat', 54)),
    gems: medal(emoji('gem-stone', 54)),
    arcane: medal(emoji('crystal-ball', 54)),
  }),
});
