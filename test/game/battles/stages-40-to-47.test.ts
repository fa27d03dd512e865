/*
 * Fights battles 1400 to 1470 with damage factors from 560 to 658.
 */
import { testStages } from './fighter.ts';

testStages(40, 47);
