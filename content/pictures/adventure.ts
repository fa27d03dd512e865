/*
 * Turns a table of landscapes into one picture for each battle mode, stored together in a single
 * table under `adventure/`. The key of a land is both the name passed to `card` and the last part
 * of the asset's path.
 */
import { type CardLook, card } from './draw/card.ts';
import { folder, pictures } from './draw/drawing.ts';

/**
 * Every land has its own colours, and its third thing is the largest, placed near 152 between the
 * two others. Renaming a key changes the path under which the card is found.
 */
const LANDS: Record<string, CardLook> = {
  abyss: {
    sky: [0x17112e, 0x4b2a7c],
    ground: 0x35285f,
    light: 0xb478ff,
    things: [
      ['crystal-ball', 62, 216, 84],
      ['skull', 246, 222, 76],
      ['ghost', 150, 240, 150],
    ],
  },
  mutation: {
    sky: [0x123c3a, 0x3f8a52],
    ground: 0x2f6a45,
    light: 0x9dff7a,
    things: [
      ['alembic', 60, 220, 92],
      ['dna', 248, 214, 88],
      ['ogre', 152, 242, 148],
    ],
  },
  worldBoss: {
    sky: [0x3a1530, 0xd2583a],
    ground: 0x6a3436,
    light: 0xff9a4d,
    things: [
      ['volcano', 58, 206, 110],
      ['rock', 250, 232, 76],
      ['moai', 154, 246, 172],
    ],
  },
  maze: {
    sky: [0x1f3a5c, 0x5a93b8],
    ground: 0x3c7a5c,
    light: 0xbdf0ff,
    things: [
      ['evergreen-tree', 58, 214, 112],
      ['evergreen-tree', 248, 214, 112],
      ['compass', 152, 236, 136],
    ],
  },
  freeMode: {
    sky: [0x5a3a6a, 0xf0a060],
    ground: 0xc08a54,
    light: 0xffe08a,
    things: [
      ['amphora', 58, 224, 88],
      ['triangular-flag', 252, 216, 96],
      ['crossed-swords', 152, 236, 146],
    ],
  },
};

/** Cards of the battle modes besides the main stages. */
export const adventure = pictures(
  'ui',
  folder(
    'adventure/',
    Object.fromEntries(Object.entries(LANDS).map(([name, land]) => [name, card(name, land)])),
  ),
);
