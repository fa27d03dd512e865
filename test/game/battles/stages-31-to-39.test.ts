/*
 * Fights battles 1310 to 1390 with damage factors from 434 to 546.
 */
import { testStages } from './fighter.ts';

testStages(31, 39);
