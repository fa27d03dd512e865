/** One line of `npm run bench`. Each `*.bench.ts` exports a function as its default that gives its rows. */
export interface BenchRow {
  name: string;
  value: string;
  /** Whether a stated target is met; absent where there is none. */
  pass?: boolean;
}
