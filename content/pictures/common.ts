import { lighter, palette, qualities } from '../style.ts';
import { boxed, folder, layers, pictures } from './draw/drawing.ts';
import { barPart, panel, shinyButton, tile } from './draw/shapes.ts';
import { emoji, sign } from './draw/symbols.ts';

const { paper, paperDeep, wood, woodDark, night, nightDeep, nightEdge } = palette;

/** What every screen is made of. */
export const common = pictures('common', {
  ...folder('btn/', {
    yellow: shinyButton(palette.yellow),
    green: shinyButton(palette.green),
    blue: shinyButton(palette.blue),
    red: shinyButton(palette.red),
    purple: shinyButton(palette.purple),
    grey: shinyButton(palette.grey),
  }),
  ...folder('panel/', {
    paper: panel({ fill: [paper, paperDeep], rim: woodDark }),
    wood: panel({ fill: [lighter(wood, 0.08), wood], rim: woodDark, line: lighter(wood, 0.35) }),
    night: panel({ fill: [night, nightDeep], rim: nightDeep, line: nightEdge }),
  }),
  ...folder('bar/', {
    well: barPart(nightDeep, 28, false),
    gold: barPart(palette.yellow, 28, true),
  }),
  ...folder('item/', {
    1: tile(qualities[0]!),
    5: tile(qualities[4]!),
  }),
  ...folder('icon/', {
    close: layers(boxed(shinyButton(palette.red, 72, 20), 76), sign('cancel', 34, 0xffffff)),
    gem: emoji('gem-stone', 64),
  }),
});
