import { APP } from '../../core/app.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { showReturnCode } from '../../net/socket/return-codes.ts';
import type { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { withView } from '../view/screen.ts';

/** Seconds that a request may take before the player is told to wait. */
const SOON = 2;
/** Seconds after which nobody believes in an answer any more. */
const PATIENCE = 30;
const TIMED_OUT = 13;

/** Turns while the server is asked for something, and gives up after a while. */
export class BIZSmallLoading extends withView({
  name: 'UISmallLoading',
  load: () => resourceManager.resPrefabCommon.loadUISmallLoading(),
  layer: 5,
  ui: {},
}) {
  override OnOpen(): void {
    this.ui.scheduleOnce(() => {
      hideSmallLoading();
      showReturnCode(TIMED_OUT);
    }, PATIENCE);
  }
}

registerController('BIZSmallLoading', BIZSmallLoading);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSmallLoading: BIZSmallLoading;
  }
}

/** One spinner for all who wait: a timer until it shows, then the spinner itself. */
let timer = 0;
let spinner: BIZBase | null = null;

export function showSmallLoading(): void {
  if (timer) return;
  timer = TimeUtil.setTimeout(SOON, () => {
    spinner = APP.BIZ.Additive('BIZSmallLoading');
  });
}

export function hideSmallLoading(): void {
  TimeUtil.cancelTimeout(timer);
  timer = 0;
  if (spinner) APP.BIZ.BranchClose(spinner);
  spinner = null;
}
