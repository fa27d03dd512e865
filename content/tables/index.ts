/*
 * Collects the seeds of all folders into the list from which `rows.ts` builds the tables. It works
 * in stages: `chances` reads the written seeds, then the second language copies the text rows of
 * both.
 */
import { activity } from './activity/index.ts';
import { battle } from './battle/index.ts';
import { goods } from './goods/index.ts';
import { growth } from './growth/index.ts';
import type { TableFolder } from './seed.ts';
import { social } from './social/index.ts';
import { system } from './system/index.ts';
import { chances } from './text/chances.ts';
import { text } from './text/index.ts';

const written = [battle, goods, growth, activity, social, system, text];
/**
 * Has to come before `translated`, or the second language would lack any texts that `chances`
 * adds.
 */
const derived: TableFolder = { seeds: [chances(written.flatMap(({ seeds }) => seeds))] };

/** The texts of the second language are copies of the first until they are translated. */
const translated: TableFolder = {
  seeds: [...written, derived]
    .flatMap((folder) => folder.seeds)
    .filter(({ table }) => table === 'TableLanager')
    .map(({ rows }) => ({ table: 'TableLanager2', rows })),
};

export const folders: TableFolder[] = [...written, derived, translated];
