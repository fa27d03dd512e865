/*
 * Tests the rebate page's two requests through `rebate`, with a token sealed as `chooseServer`
 * does it.
 */
import { expect, test } from 'vitest';
import { TestPlayer } from '../testing.ts';
import { findOrCreateAccount } from './accounts.ts';
import { rebate } from './rebates.ts';
import { seal } from './seal.ts';

test('payments of the test phase are returned once to each account', () => {
  const { world, player } = new TestPlayer();
  findOrCreateAccount(world, 'anna').roles.push({ server: 1, player: player.id });
  const openid = seal(world, 'ticket', { account: 'anna', server: 1 });
  const ask = (action: string, values: Record<string, string | number>) =>
    rebate(world, `/rebate/${action}`, (key) => String(values[key] ?? ''));
  // A bare account name carries no signature, so `unseal` returns null.
  expect(ask('get-rebate', { openid: 'anna' }).code).toBe(1);
  // A wrong player is refused before the claim is recorded, so the next request still succeeds.
  expect(ask('do-rebate', { openid, userid: player.id + 1 }).code).toBe(1);
  expect(ask('do-rebate', { openid, userid: player.id }).code).toBe(0);
  expect(ask('do-rebate', { openid, userid: player.id }).code).toBe(1);
  // `can_get` stays 1 after the claim; only `is_get` changes.
  expect(ask('get-rebate', { openid }).data).toMatchObject({ is_get: 1, can_get: 1 });
});
