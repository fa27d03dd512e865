/*
 * Installs missing packages first, then runs the browser tests after all other steps.
 */
import { browserTests, content, imports, lint, references, runSteps, types, unitTests } from './steps.ts';
import { installSystemPackages } from './system.ts';

installSystemPackages();
await runSteps([types, lint, imports, references, content, unitTests], [browserTests]);
