/*
 * Draws the small pictures of the settings: two symbols on round blue buttons, for renaming and
 * copying, and two bare emoji beside them.
 */
import { palette } from '../style.ts';
import { folder, layers, pictures } from './draw/drawing.ts';
import { roundButton } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';

export const settings = pictures('ui', {
  ...folder('settings/', {
    rename: layers(roundButton(palette.blue, 60), sign('quill-ink', 38)),
    copy: layers(roundButton(palette.blue, 60), sign('papers', 36)),
    attack: emoji('crossed-swords', 64),
    stage: emoji('world-map', 64),
  }),
});
