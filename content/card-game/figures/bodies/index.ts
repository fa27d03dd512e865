import type { FigurePlan } from '../../../figures/kit/figure.ts';
import { astronaut } from './astronaut.ts';
import { builder } from './builder.ts';
import { clock } from './clock.ts';
import { cook } from './cook.ts';
import { dragon } from './dragon.ts';
import { elf } from './elf.ts';
import { farmer } from './farmer.ts';
import { firefighter } from './firefighter.ts';
import { fox } from './fox.ts';
import { lion } from './lion.ts';
import { mage } from './mage.ts';
import { moon } from './moon.ts';
import { ninja } from './ninja.ts';
import { otter } from './otter.ts';
import { owl } from './owl.ts';
import { panda } from './panda.ts';
import { penguin } from './penguin.ts';
import { pilot } from './pilot.ts';
import { princess } from './princess.ts';
import { singer } from './singer.ts';
import { sloth } from './sloth.ts';
import { superhero } from './superhero.ts';
import { unicorn } from './unicorn.ts';
import { vampire } from './vampire.ts';
import { whale } from './whale.ts';

/** Figures of cards, whose poses and props tell their jokes. Portraits show their heads (`cast.ts`). */
export const bodies: Readonly<Record<string, FigurePlan>> = {
  astronaut,
  builder,
  clock,
  cook,
  dragon,
  elf,
  farmer,
  firefighter,
  fox,
  lion,
  mage,
  moon,
  ninja,
  otter,
  owl,
  panda,
  penguin,
  pilot,
  princess,
  singer,
  sloth,
  superhero,
  unicorn,
  vampire,
  whale,
};
