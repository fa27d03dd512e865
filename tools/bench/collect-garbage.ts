import { setFlagsFromString } from 'node:v8';
import { runInNewContext } from 'node:vm';

setFlagsFromString('--expose-gc');

/** Frees all memory that nothing refers to. Objects that a `WeakRef` still finds afterwards are leaks. */
export const collectGarbage = runInNewContext('gc') as () => void;
