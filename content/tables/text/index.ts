import type { TableFolder } from '../seed.ts';
import { arena } from './arena.ts';
import { getterWords } from './getter-words.ts';
import { growth } from './growth.ts';
import { guild } from './guild.ts';
import { login } from './login.ts';
import { maskedWords } from './masked-words.ts';
import { returnCodes } from './return-codes.ts';
import { social } from './social.ts';
import { stages } from './stages.ts';
import { tasks } from './tasks.ts';
import { tips } from './tips.ts';
import { trade } from './trade.ts';
import { words } from './words.ts';

/** Texts to which code refers by id, return codes and word lists. */
export const text: TableFolder = {
  seeds: [
    words,
    login,
    tips,
    growth,
    stages,
    trade,
    tasks,
    social,
    arena,
    guild,
    getterWords,
    ...returnCodes,
    ...maskedWords,
  ],
};
