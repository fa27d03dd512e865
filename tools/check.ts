import { content, imports, lint, runSteps, types, unitTests } from './steps.ts';

await runSteps([types, lint, imports, content, unitTests]);
