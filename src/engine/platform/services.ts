import type { PlatformServices } from './platform.ts';

/** What runs below the engine: filled in by the host before anything else, by a browser page or by a test. */
export const platform = {} as PlatformServices;

export function usePlatform(services: PlatformServices): void {
  Object.assign(platform, services);
}
