/** One result line of `npm run bench`. The default export of each `*.bench.ts` returns its lines. */
export interface BenchRow {
  name: string;
  value: string;
  /** Whether the result reaches its target. Absent if there is none. */
  pass?: boolean;
}
