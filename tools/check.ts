/*
 * Hands the checks to `runSteps` as one list, beginning with types.
 */
import { content, imports, lint, references, runSteps, types, unitTests } from './steps.ts';

await runSteps([types, lint, imports, references, content, unitTests]);
