import { memoryPlatform } from './memory.ts';
import type { PlatformServices } from './platform.ts';

/** What runs below the engine: in memory, until a browser page puts its own there before anything else. */
export const platform: PlatformServices = memoryPlatform();

export function usePlatform(services: PlatformServices): void {
  Object.assign(platform, services);
}
