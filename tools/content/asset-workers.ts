import { fork } from 'node:child_process';
import { availableParallelism } from 'node:os';
import { showProgress } from '../progress.ts';
import { makeAsset, type Recipe } from './make-asset.ts';

interface Task {
  recipe: Recipe;
  resolve: (data: Uint8Array) => void;
  reject: (error: unknown) => void;
}

/** Up to this many files are made in this process: that is faster than starting workers. */
const FILES_WITHOUT_WORKERS = 4;

/** Draws texture pages and renders sounds on all cores, and shows the progress. */
export class AssetWorkers {
  private readonly tasks: Task[] = [];

  /** Queues a file, which is made after `start`. */
  readonly make = (recipe: Recipe): Promise<Uint8Array> =>
    new Promise((resolve, reject) => this.tasks.push({ recipe, resolve, reject }));

  start(): void {
    const { tasks } = this;
    if (tasks.length <= FILES_WITHOUT_WORKERS) {
      for (const { recipe, resolve, reject } of tasks) makeAsset(recipe).then(resolve, reject);
      return;
    }
    const onDone = showProgress('Drawing pictures and rendering sounds', tasks.length);
    const waiting = tasks.values();
    const workers = Math.min(availableParallelism(), tasks.length);
    for (let i = 0; i < workers; i++) startWorker(waiting, onDone);
  }
}

/** Starts a process that takes tasks until none is left. */
function startWorker(waiting: Iterator<Task>, onDone: () => void): void {
  const worker = fork('tools/content/asset-worker.ts', { serialization: 'advanced' });
  let task: Task | undefined;
  const next = () => {
    task = waiting.next().value;
    if (task) worker.send(task.recipe);
    else worker.disconnect();
  };
  worker.on('spawn', next);
  worker.on('message', ({ data, error }: { data: Uint8Array; error?: unknown }) => {
    if (error) task!.reject(error);
    else task!.resolve(data);
    onDone();
    next();
  });
  worker.on('exit', () => task?.reject(new Error('a worker process ended early')));
}
