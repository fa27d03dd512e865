import { vi } from 'vitest';

// Runs before each test file: loads all modules anew, and removes mocks and changes to globals. So test files don't
// have to clean up.
vi.resetModules();
vi.restoreAllMocks();
vi.unstubAllGlobals();
vi.useRealTimers();
forgetMocks();

/**
 * Vitest keeps all mocks of a worker in a set that it never empties. Each mock keeps the whole game of its test file
 * in memory. The set isn't exported, but `clearAllMocks` calls its `forEach`.
 */
function forgetMocks(): void {
  const forEach = vi.spyOn(Set.prototype, 'forEach');
  forEach.mockImplementation(function (this: Set<unknown>) {
    this.clear();
  });
  vi.clearAllMocks();
  forEach.mockRestore();
}
