import type { CardRows } from '../../../../src/card-game/tables/fill.ts';
import { factoryRows } from './factory.ts';
import { rewardRows } from './fights.ts';
import { memoryRows } from './memories.ts';
import { petRows } from './pets.ts';
import { raceRows } from './races.ts';
import { refugeRows } from './refuge.ts';
import { stallRows } from './stall.ts';
import { towerRows } from './tower.ts';
import { trainingRows } from './training.ts';
import { walkRows } from './walks.ts';

/** Rows of all modes except the islands and the camp. Add those of a new mode here. */
export const modeRows: readonly CardRows[] = [
  towerRows,
  trainingRows,
  walkRows,
  stallRows,
  memoryRows,
  factoryRows,
  refugeRows,
  raceRows,
  petRows,
  rewardRows,
];
