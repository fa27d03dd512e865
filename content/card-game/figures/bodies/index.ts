import type { FigurePlan } from '../../../figures/kit/figure.ts';
import { astronaut } from './astronaut.ts';
import { bear } from './bear.ts';
import { builder } from './builder.ts';
import { clock } from './clock.ts';
import { coffee } from './coffee.ts';
import { cook } from './cook.ts';
import { detective } from './detective.ts';
import { dragon } from './dragon.ts';
import { duck } from './duck.ts';
import { elf } from './elf.ts';
import { farmer } from './farmer.ts';
import { firefighter } from './firefighter.ts';
import { fox } from './fox.ts';
import { frog } from './frog.ts';
import { goat } from './goat.ts';
import { guard } from './guard.ts';
import { hamster } from './hamster.ts';
import { koala } from './koala.ts';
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
import { rabbit } from './rabbit.ts';
import { rooster } from './rooster.ts';
import { singer } from './singer.ts';
import { sloth } from './sloth.ts';
import { sun } from './sun.ts';
import { superhero } from './superhero.ts';
import { teacher } from './teacher.ts';
import { unicorn } from './unicorn.ts';
import { vampire } from './vampire.ts';
import { whale } from './whale.ts';

/**
 * Figures of cards, their skins and some enemies, whose poses and props tell their jokes. Portraits show their heads
 * (`cast.ts`).
 */
export const bodies: Readonly<Record<string, FigurePlan>> = {
  astronaut,
  bear,
  builder,
  clock,
  coffee,
  cook,
  detective,
  dragon,
  duck,
  elf,
  farmer,
  firefighter,
  fox,
  frog,
  goat,
  guard,
  hamster,
  koala,
  /** Asleep, too. */
  shopkeeper: koala,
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
  rabbit,
  rooster,
  singer,
  sloth,
  sun,
  superhero,
  teacher,
  unicorn,
  vampire,
  whale,
};
