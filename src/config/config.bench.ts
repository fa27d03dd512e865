import { performance } from 'node:perf_hooks';
import type { BenchRow } from '../../tools/bench/row.ts';
import { buildTables } from '../../tools/content/tables.ts';
import { configHost } from './host.ts';
import { ResTablesConfig } from './res-tables-config.ts';

const LIMIT = 50;

/** The time to load all tables at the start: parsing their JSON, filling the registry, building an index. */
export default async function bench(): Promise<BenchRow[]> {
  const texts = Object.entries(buildTables()).map(([name, json]) => [name, JSON.stringify(json)] as const);
  configHost.loadDir = async () => texts.map(([name, text]) => ({ name, json: JSON.parse(text) }));
  const begun = performance.now();
  await ResTablesConfig.Ins.load();
  ResTablesConfig.Ins.getRewardById(0);
  // Measured once, without a warm-up, as at a player's start
  const time = performance.now() - begun;
  const size = texts.reduce((sum, [, text]) => sum + text.length, 0);
  return [
    {
      name: `load ${texts.length} tables (${(size / 1e6).toFixed(1)} MB)`,
      value: `${time.toFixed(1)} ms, at most ${LIMIT}`,
      pass: time < LIMIT,
    },
  ];
}
