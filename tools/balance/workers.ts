import { fork } from 'node:child_process';

/** Number of processes that run at the same time. */
const WORKERS = 3;

/** Runs a file once for each list of arguments, each in its own process. `hear` receives the messages of all. */
export async function runEach<T>(
  file: string,
  runs: number[][],
  hear: (message: T, run: number[]) => void,
): Promise<void> {
  const waiting = [...runs];
  async function work(): Promise<void> {
    for (let run = waiting.shift(); run; run = waiting.shift()) {
      const own = run;
      const child = fork(file, own.map(String));
      child.on('message', (message: T) => hear(message, own));
      const code = await new Promise((resolve) => child.on('close', resolve));
      if (code !== 0) throw new Error(`${file} ${own.join(' ')} ended with code ${code}`);
    }
  }
  await Promise.all(Array.from({ length: WORKERS }, work));
}
