/*
 * Records one stage, then replays it with the same seed under changed conditions to see which
 * changes reach the messages.
 */
import { afterEach, expect, test, vi } from 'vitest';
import { MyTS } from '../../src/battle/core/my-ts.ts';
import { ObjectPond } from '../../src/battle/core/object-pond.ts';
import { record, replay } from './recording.ts';

afterEach(() => {
  // A plain assignment, which `restoreAllMocks` does not undo.
  MyTS.damageUp = 1;
  vi.restoreAllMocks();
});

test('a recorded battle repeats exactly, also with other effects; the first difference is reported', async () => {
  const recording = await record(1010, 1);
  expect(recording.events.length).toBeGreaterThan(1000);
  vi.spyOn(ObjectPond, 'getHitDamage').mockReturnValue(null);
  expect(await replay(recording)).toBe('');
  // One percent more damage must already show up in an attack's body.
  MyTS.damageUp = 1.01;
  expect(await replay(recording)).toMatch(
    /^event \d+: C2S_AttackAnimal {.*} here, C2S_AttackAnimal {.*} there$/,
  );
});
