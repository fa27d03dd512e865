/*
 * Fights battles 1480 to 1550, the last one a Fighter has reached.
 */
import { testStages } from './fighter.ts';

testStages(48, 55);
