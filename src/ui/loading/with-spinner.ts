import { resourceManager } from '../../core/resources/resource-manager.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { Node } from '../../engine/node/node.ts';
import { View, type ViewOf } from '../view/view.ts';

/** Seconds before the spinner shows. */
const SHOW_AFTER = 0.4;

const ui = { box: Node };

/** Blocks touches. The spinner is in its `box`. */
export const spinner = new View({
  name: 'UISmallLoading',
  load: () => resourceManager.resPrefabCommon.loadUISmallLoading(),
  layer: 5,
  ui,
});

/**
 * Blocks touches until `load` has finished, and shows the spinner if this takes long. It ends early when the player no
 * longer waits for it.
 */
export async function withSpinner(load: () => Promise<void>, isWaiting: () => boolean): Promise<void> {
  let cover: ViewOf<typeof ui> | null = null;
  // Most views have loaded before, and open at once.
  const timer = TimeUtil.setTimeout(0, () => {
    const opened = spinner.open() as ViewOf<typeof ui>;
    cover = opened;
    opened.box.active = false;
    opened.scheduleOnce(() => (opened.box.active = true), SHOW_AFTER);
    opened.OnUpdate = () => {
      if (!isWaiting()) opened.Close();
    };
    opened.Show();
  });
  try {
    await load();
  } finally {
    TimeUtil.cancelTimeout(timer);
    (cover as ViewOf<typeof ui> | null)?.Close();
  }
}
