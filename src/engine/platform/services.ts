import { memoryPlatform } from './memory.ts';
import type { PlatformServices } from './platform.ts';

/** The platform in use: in memory, until a start-up calls `usePlatform`. */
export const platform: PlatformServices = memoryPlatform();

export function usePlatform(services: PlatformServices): void {
  Object.assign(platform, services);
}
