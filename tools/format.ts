/*
 * Lets Biome check the working directory and write its fixes.
 */
import { execFileSync } from 'node:child_process';

execFileSync(process.execPath, ['node_modules/@biomejs/biome/bin/biome', 'check', '--write', '.'], {
  stdio: 'inherit',
});
