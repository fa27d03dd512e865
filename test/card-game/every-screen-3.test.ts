/*
 * Tries the last part; with three parts, the highest is 2.
 */
import { tryEveryScreen } from './every-screen.ts';

tryEveryScreen({ part: 2, parts: 3 });
