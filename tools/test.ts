import { browserTests, content, imports, lint, runSteps, types, unitTests } from './steps.ts';
import { installSystemPackages } from './system.ts';

installSystemPackages();
await runSteps([types, lint, imports, content, unitTests], [browserTests]);
