import { afterEach, beforeEach, expect, it, vi } from 'vitest';
