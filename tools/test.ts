import { browserTests, content, lint, runSteps, types, unitTests } from './steps.ts';
import { installSystemPackages } from './system.ts';

installSystemPackages();
await runSteps([types, lint, content, unitTests, browserTests]);
