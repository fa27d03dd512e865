import { at, type Drawing, draw, folder, pictures } from './draw/drawing.ts';
import { tile } from './draw/shapes.ts';
import { sign } from './draw/symbols.ts';

/** A skill shows what it is made of by its colour. */
const natures = {
  wind: 0x35a98f,
  fire: 0xe2532b,
  lightning: 0x7b52d6,
  ice: 0x2f8be0,
  force: 0xc98a1e,
  poison: 0x6aa52a,
} as const;

function skill(nature: keyof typeof natures, name: string): Drawing {
  const shade = sign(name, 76, 0x000000);
  const mark = at(shade, 57, 59, { alpha: 0.28 }) + at(sign(name, 76), 56, 56);
  const back = tile(natures[nature], 112, 22);
  return draw(112, 112, back.svg + mark);
}

/** By skill: the character's own, those of the robot, partners and wall, and those released by hand. */
export const skills = pictures('resources', {
  ...folder('Textures/SkillIcon/', {
    10000: skill('force', 'gear-hammer'),
    10010: skill('force', 'plasma-bolt'),
    10020: skill('fire', 'burning-meteor'),
    10030: skill('ice', 'frozen-orb'),
    10040: skill('force', 'supersonic-arrow'),
    10050: skill('lightning', 'lightning-helix'),
    10110: skill('wind', 'energy-arrow'),
    10120: skill('ice', 'ice-spear'),
    10130: skill('fire', 'fireball'),
    10140: skill('lightning', 'lightning-storm'),
    10150: skill('lightning', 'laser-burst'),
    10160: skill('lightning', 'focused-lightning'),
    10170: skill('lightning', 'chain-lightning'),
    10180: skill('wind', 'tornado'),
    10200: skill('fire', 'cluster-bomb'),
    10210: skill('ice', 'frozen-block'),
    10220: skill('wind', 'circular-saw'),
    10230: skill('force', 'stone-wheel'),
    10240: skill('fire', 'flamethrower'),
    10250: skill('fire', 'dragon-breath'),
    10260: skill('wind', 'whirlwind'),
    10500: skill('force', 'shuriken'),
    10510: skill('lightning', 'thunder-struck'),
    10520: skill('fire', 'fire-breath'),
    10530: skill('poison', 'poison-cloud'),
    10531: skill('force', 'healing'),
    30230: skill('force', 'rolling-bomb'),
    30240: skill('wind', 'pentarrows-tornado'),
    30250: skill('lightning', 'laser-turret'),
    30260: skill('force', 'arrow-cluster'),
    40010: skill('lightning', 'beams-aura'),
    40020: skill('fire', 'fire-ray'),
    40030: skill('ice', 'ice-iris'),
  }),
  /** Traits of the abyss. */
  ...folder('Textures/BuffIcon/', {
    wind: skill('wind', 'wind-slap'),
    fire: skill('fire', 'flame'),
    lightning: skill('lightning', 'heavy-lightning'),
    ice: skill('ice', 'snowflake-2'),
    force: skill('force', 'punch'),
    life: skill('poison', 'heart-plus'),
    armour: skill('force', 'checked-shield'),
    speed: skill('wind', 'sprint'),
    dodge: skill('wind', 'dodging'),
    rebirth: skill('poison', 'raise-zombie'),
    split: skill('poison', 'slime'),
    curse: skill('lightning', 'cursed-star'),
  }),
});
