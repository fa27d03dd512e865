import { content, lint, runSteps, types, unitTests } from './steps.ts';

await runSteps([types, lint, content, unitTests]);
