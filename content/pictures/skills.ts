/*
 * Gives skills and traits their look: a nature, which decides the colour, and a symbol. The tables
 * hold both by id, and draws() makes a square icon from such a pair. Other modules can ask for the
 * symbol, nature or colour of a skill, so that their pictures agree with the icons. The card
 * backgrounds come from the same colours, one for each nature.
 */
import type { Color } from '../../src/engine/look/color.ts';
import { darker, lighter } from '../style.ts';
import { at, type Drawing, draw, folder, gradient, pictures } from './draw/drawing.ts';
import { tile } from './draw/shapes.ts';
import { sign } from './draw/symbols.ts';

/** Colours of skills by nature. */
const NATURES = {
  wind: 0x35a98f,
  fire: 0xe2532b,
  lightning: 0x7b52d6,
  ice: 0x2f8be0,
  force: 0xc98a1e,
  poison: 0x6aa52a,
} as const;

/**
 * Derived from the keys of NATURES, so a new nature needs its colour there and nowhere else to
 * become valid in the tables.
 */
export type SkillNature = keyof typeof NATURES;

type Skill = readonly [nature: SkillNature, sign: string];

/** Nature and symbol of each skill: of the character, the robot, partners, the wall, and arcane skills. */
const SKILLS: Record<number, Skill> = {
  10000: ['force', 'gear-hammer'],
  10010: ['force', 'plasma-bolt'],
  10020: ['force', 'burning-meteor'],
  10030: ['force', 'arrow-cluster'],
  10040: ['force', 'supersonic-arrow'],
  10050: ['force', 'bouncing-spring'],
  10110: ['wind', 'boomerang'],
  10120: ['ice', 'ice-bomb'],
  10130: ['fire', 'fireball'],
  10140: ['lightning', 'lightning-storm'],
  10150: ['lightning', 'laser-burst'],
  10160: ['lightning', 'focused-lightning'],
  10170: ['lightning', 'chain-lightning'],
  10180: ['wind', 'tornado'],
  10200: ['fire', 'fire-bottle'],
  10210: ['ice', 'snowflake-2'],
  10220: ['wind', 'circular-sawblade'],
  10230: ['force', 'farm-tractor'],
  10250: ['fire', 'dragon-breath'],
  10500: ['force', 'shuriken'],
  10501: ['force', 'flying-shuriken'],
  10510: ['lightning', 'thunder-struck'],
  10511: ['lightning', 'lightning-trio'],
  10520: ['fire', 'flamethrower'],
  10521: ['fire', 'fire-breath'],
  10530: ['poison', 'poison-cloud'],
  10531: ['poison', 'healing'],
  20100: ['force', 'arrows-shield'],
  20140: ['lightning', 'thunderball'],
  20150: ['ice', 'ice-spell-cast'],
  30230: ['force', 'farm-tractor'],
  30240: ['wind', 'whirlwind'],
  30250: ['lightning', 'laser-turret'],
  30260: ['force', 'striking-arrows'],
  30270: ['force', 'coins-pile'],
  40010: ['lightning', 'beams-aura'],
  40020: ['lightning', 'target-laser'],
  40030: ['ice', 'ice-iris'],
};

/**
 * The symbols alone, without the natures: 10130 gives 'fireball'.
 */
export const skillSigns: Record<number, string> = Object.fromEntries(
  Object.entries(SKILLS).map(([id, [, name]]) => [id, name]),
);

/**
 * The id must be in SKILLS; for any other the lookup finds nothing and reading its nature throws.
 * The ids of TRAITS are not accepted here.
 */
export const skillNature = (id: number): SkillNature => SKILLS[id]![0];
export const skillColor = (id: number): Color => NATURES[skillNature(id)];

/** Backgrounds for the pictures on skill cards, by nature. */
export const skies: Record<string, Drawing> = Object.fromEntries(
  Object.entries(NATURES).map(([nature, color]) => {
    const fill = gradient([
      [0, lighter(color, 0.5)],
      [1, darker(color, 0.08)],
    ]);
    // A narrow strip, which the card stretches.
    const svg = `${fill.defs}<rect x="-2" width="12" height="324" fill="${fill.paint}"/>`;
    // The strip is 8 wide while its rectangle runs from -2 to 10, so the left and right edges are
    // fully covered and stretch without a pale border.
    return [nature, draw(8, 324, svg, { density: 0.5 })];
  }),
);

/** Icons of the enemies' traits in the abyss. */
const TRAITS: Record<number, Skill> = {
  1: ['wind', 'wind-slap'],
  2: ['fire', 'flame'],
  3: ['lightning', 'heavy-lightning'],
  4: ['ice', 'snowflake-1'],
  5: ['force', 'punch'],
  6: ['poison', 'heart-plus'],
  7: ['force', 'checked-shield'],
  8: ['wind', 'sprint'],
  9: ['wind', 'dodging'],
  10: ['poison', 'raise-zombie'],
  11: ['poison', 'slime'],
  // Mutations of enemies: hardened, raging, last stand, shrunk, on wheels of fire.
  1001: ['force', 'stone-wall'],
  1002: ['poison', 'muscle-up'],
  1003: ['force', 'giant'],
  1004: ['wind', 'sprint'],
  1005: ['fire', 'fire-ring'],
};

/**
 * The symbol is drawn twice: first in black at low opacity, 1 to the right and 3 down, as a
 * shadow, then in its default colour at 56, the centre of the 112 wide tile.
 */
function draws([nature, name]: Skill): Drawing {
  const shade = at(sign(name, 76, 0x000000), 57, 59, { alpha: 0.28 });
  const svg = tile(NATURES[nature], 112, 22).svg + shade + at(sign(name, 76), 56, 56);
  return draw(112, 112, svg, { density: 1.5 });
}

const all = (skills: Record<number, Skill>): Record<string, Drawing> =>
  Object.fromEntries(Object.entries(skills).map(([id, skill]) => [id, draws(skill)]));

/** The robot's skills, for the level-up screen that announces them. */
const news = Object.fromEntries(
  Object.entries(SKILLS)
    .filter(([id]) => Number(id) > 10100 && Number(id) < 10500)
    .map(([id, skill]) => [`skill${id}`, draws(skill)]),
);

/**
 * The third folder repeats some icons of the first under names such as skill10110. Both bounds of
 * that filter are exclusive, and it takes the ids from 10110 to 10250 while 10050 and 10500 stay
 * out.
 */
export const skills = pictures('resources', {
  ...folder('Textures/SkillIcon/', all(SKILLS)),
  ...folder('Textures/BuffIcon/', all(TRAITS)),
  ...folder('Textures/FunctionIcon/', news),
});
