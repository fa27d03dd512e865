import { runModule } from './content/run-module.ts';
import { prepare } from './prepare.ts';

await prepare();
// It says itself what is wrong.
await runModule('tools/content/check.ts').catch(() => {
  process.exitCode = 1;
});
