/*
 * Tries the second of the three parts of the screens.
 */
import { tryEveryScreen } from './every-screen.ts';

tryEveryScreen({ part: 1, parts: 3 });
