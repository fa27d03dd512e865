/*
 * Lists the codes without a row in `TableServerRet`, so that a failure names them.
 */
import { expect, test } from 'vitest';
import { Code } from '../../../server/game/refusal.ts';
import { rowsOf } from '../seed.ts';
import { returnCodes } from './return-codes.ts';

test('every code with which the server refuses a request has a text', () => {
  const told = rowsOf('TableServerRet', returnCodes).map(({ id }) => id);
  // Values of a numeric enum include its member names as strings.
  const codes = Object.values(Code).filter((code) => typeof code === 'number');
  expect(codes.filter((code) => !told.includes(code))).toEqual([]);
});
