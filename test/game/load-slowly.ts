import { vi } from 'vitest';
import { TimeUtil } from '../../src/core/time/time-util.ts';
import { View } from '../../src/ui/view/view.ts';

/** Lets a view take so many seconds to load when it opens next, as on a slow network. */
export function loadSlowly(name: string, seconds: number): void {
  const { options } = [...View.all].find((view) => view.options.name === name)!;
  const { load } = options;
  vi.spyOn(options, 'load').mockImplementationOnce(async () => {
    await TimeUtil.waitSeconds(1000 * seconds);
    await load();
  });
}
