import { vi } from 'vitest';

// Runs before each test file: loads all modules anew, and removes mocks and changes to globals. So test files don't
// have to clean up.
vi.resetModules();
vi.restoreAllMocks();
vi.unstubAllGlobals();
vi.useRealTimers();
