/*
 * Fights battles 1010 to 1100 with damage factors from 2.5 to 25.
 */
import { testStages } from './fighter.ts';

testStages(1, 10);
