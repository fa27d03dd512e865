/*
 * Imports the entry point, which starts on import, with a platform that fails to load the code and
 * can't show a dialog.
 */
import { expect, it, vi } from 'vitest';
import { FakeMiniGame } from '../../core/platform/minigame/testing.ts';
import { startMiniGame } from './begin.ts';

// Replaced, so that the test covers the retries and not the game's start.
vi.mock('./begin.ts', () => ({ startMiniGame: vi.fn() }));

it('tries again if the first package fails, even if no message can be shown', async () => {
  vi.useFakeTimers();
  vi.spyOn(console, 'error').mockImplementation(() => {});
  let failures = 2;
  const fake = new FakeMiniGame({
    loadSubPackage: async () => {
      if (failures-- > 0) throw new Error('offline');
    },
    modal: async () => {
      throw new Error('no window');
    },
  });
  vi.stubGlobal('miniGame', fake.runtime);
  await import('./main.ts');
  // Two failures cost 2 × 3000 ms of waiting, so the third try succeeds after 6 of these 10
  // seconds.
  await vi.advanceTimersByTimeAsync(10_000);
  expect(startMiniGame).toHaveBeenCalledTimes(1);
});
