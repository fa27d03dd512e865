/*
 * Fights battles 1210 to 1300; the damage factor jumps from 60 at stage 24 to 350 at stage 25.
 */
import { testStages } from './fighter.ts';

testStages(21, 30);
