/*
 * Tries the first third of the screens; parts count from 0.
 */
import { tryEveryScreen } from './every-screen.ts';

tryEveryScreen({ part: 0, parts: 3 });
