import { readFileSync, writeFileSync } from 'node:fs';
import { prepare } from '../prepare.ts';

/**
 * Finds out whether a change has altered battles. Record one before the change, and check it afterwards:
 *
 *     npx tsx tools/balance/replay.ts record FILE [stage] [seed]
 *     npx tsx tools/balance/replay.ts check FILE
 *
 * `check` prints the first event that differs.
 */
const [command, file = '', stage = 1030, seed = 1] = process.argv.slice(2);

await prepare();
const { record, replay } = await import('./recording.ts');
const { log } = console;
console.log = () => {};

if (command === 'record') {
  const recording = await record(Number(stage), Number(seed));
  writeFileSync(file, JSON.stringify(recording));
  log(`stage ${recording.stage}: ${recording.events.length} events`);
} else {
  log((await replay(JSON.parse(readFileSync(file, 'utf8')))) || 'the same battle');
}
process.exit();
