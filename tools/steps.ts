import { spawn } from 'node:child_process';
import { mkdirSync, readFileSync } from 'node:fs';
import { rowCounts } from './content/tables.ts';
import { checkImports } from './imports.ts';
import { prepare } from './prepare.ts';
import { checkReferences } from './references.ts';

interface Outcome {
  name: string;
  passed: number;
  failed: number;
  /** Error messages, printed again at the end. */
  problems: string[];
}

/** Lines of a failed command's output that are printed again at the end. */
const SHOWN_LINES = 12;

export type Step = () => Promise<Outcome>;

/** Runs the groups one after the other, the steps of a group in parallel. Prints all errors at the end, and exits. */
export async function runSteps(...groups: Step[][]): Promise<never> {
  await prepare();
  const outcomes: Outcome[] = [];
  for (const steps of groups) outcomes.push(...(await Promise.all(steps.map(timed))));
  const problems = outcomes.flatMap((outcome) => outcome.problems.map((line) => `${outcome.name}: ${line}`));
  if (problems.length) console.log(`\nWhat failed:\n${problems.slice(0, 40).join('\n')}\n`);
  const passed = outcomes.reduce((sum, outcome) => sum + outcome.passed, 0);
  const failed = outcomes.reduce((sum, outcome) => sum + outcome.failed, 0);
  console.log(`${passed} passed, ${failed} failed`);
  process.exit(problems.length ? 1 : 0);
}

async function timed(step: Step): Promise<Outcome> {
  const begun = Date.now();
  const outcome = await step();
  const seconds = ((Date.now() - begun) / 1000).toFixed(1);
  console.log(`${outcome.problems.length ? '✗' : '✓'} ${outcome.name} (${seconds} s)`);
  return outcome;
}

export const types: Step = () => command('types', ['node_modules/typescript/bin/tsc', '-p', '.']);

export const lint: Step = () =>
  command('lint', ['node_modules/@biomejs/biome/bin/biome', 'check', '--error-on-warnings', '.']);

export const imports: Step = async () => outcomeOf('imports', checkImports());

export const references: Step = async () => outcomeOf('references', checkReferences());

export const content: Step = async () => {
  console.log(rowCounts().join('\n'));
  // The check imports generated files, which a new clone doesn't have before `prepare`.
  const { checkContent } = await import('./content/check.ts');
  return outcomeOf('content', await checkContent());
};

export const unitTests: Step = () => vitest('tests', 'vitest.config.ts');

export const browserTests: Step = () => vitest('browser tests', 'vitest.browser.config.ts');

function outcomeOf(name: string, problems: string[]): Outcome {
  return { name, passed: problems.length ? 0 : 1, failed: problems.length, problems };
}

interface VitestReport {
  numPassedTests: number;
  numFailedTests: number;
  testResults: {
    name: string;
    status: string;
    message: string;
    assertionResults: { status: string; fullName: string; failureMessages: string[] }[];
  }[];
}

async function vitest(name: string, config: string): Promise<Outcome> {
  mkdirSync('build', { recursive: true });
  const file = `build/${config}.json`;
  const { code } = await run([
    // More memory for new objects: tests create many short-lived nodes, and garbage collection takes a fifth less
    // time.
    '--max-semi-space-size=64',
    // Collects garbage once a worker's memory has grown by 40 %. By default it may grow several times over, in each of
    // the workers.
    '--heap-growing-percent=40',
    'node_modules/vitest/vitest.mjs',
    'run',
    `--config=${config}`,
    // A terminal shows the progress, a log only failures.
    `--reporter=${process.stdout.isTTY ? 'dot' : 'minimal'}`,
    '--reporter=json',
    `--outputFile.json=${file}`,
  ]);
  const report = JSON.parse(readFileSync(file, 'utf8')) as VitestReport;
  const problems = report.testResults.flatMap((result) => {
    const failures = result.assertionResults
      .filter((test) => test.status === 'failed')
      .map((test) => `${test.fullName}: ${test.failureMessages[0]?.split('\n')[0] ?? ''}`);
    const broken = result.status === 'failed' && !failures.length;
    return broken ? [`${result.name}: ${result.message.split('\n')[0]}`] : failures;
  });
  if (code !== 0 && !problems.length) problems.push(`ended with code ${code}`);
  if (report.numPassedTests === 0) problems.push('no test ran');
  return { name, passed: report.numPassedTests, failed: problems.length, problems };
}

async function command(name: string, args: string[]): Promise<Outcome> {
  const { code, output } = await run(args);
  const isFine = code === 0;
  const problems = isFine ? [] : [output.trim().split('\n').slice(0, SHOWN_LINES).join('\n')];
  return { name, passed: isFine ? 1 : 0, failed: isFine ? 0 : 1, problems };
}

/** Runs a Node program, prints its output, and returns it. */
function run(args: string[]): Promise<{ code: number; output: string }> {
  return new Promise((resolve) => {
    let output = '';
    const color = process.stdout.isTTY ? { FORCE_COLOR: '1' } : { NO_COLOR: '1' };
    const env = { ...process.env, ...color };
    const child = spawn(process.execPath, args, { stdio: ['ignore', 'pipe', 'pipe'], env });
    for (const name of ['stdout', 'stderr'] as const) {
      child[name].on('data', (data: Buffer) => {
        output += data;
        process[name].write(data);
      });
    }
    child.on('close', (code) => resolve({ code: code ?? 1, output }));
  });
}
