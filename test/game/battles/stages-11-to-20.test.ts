/*
 * Fights battles 1110 to 1200 with damage factors from 27.5 to 50.
 */
import { testStages } from './fighter.ts';

testStages(11, 20);
