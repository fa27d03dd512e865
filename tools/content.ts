import { runModule } from './content/run-module.ts';
import { prepare } from './prepare.ts';

await prepare();
// The check prints its problems itself.
await runModule('tools/content/check.ts').catch(() => {
  process.exitCode = 1;
});
