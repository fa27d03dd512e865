import { vi } from 'vitest';

// Before each test file: its modules begin anew, as after a start of the game, and nothing watches or replaces what all
// files share. So no file has to tidy up for the next one.
vi.resetModules();
vi.restoreAllMocks();
vi.unstubAllGlobals();
vi.useRealTimers();
