import { APP } from '../../core/app.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { showReturnCode } from '../../net/socket/return-codes.ts';
import type { BIZBase } from '../controller/biz-base.ts';
import { registerController } from '../controller/registry.ts';
import { Screen } from '../view/screen.ts';
import { spinner as view } from './with-spinner.ts';

/** Seconds before the spinner shows. */
const SHOW_AFTER = 2;
/** Seconds that the spinner turns before the game gives up, with a message and the sign-in. */
const TIMEOUT = 30;
/** Return code whose text is shown. */
const TIMED_OUT = 13;

/**
 * The spinner shown while the player signs in or pays, or waits for a fight of the card game. How long a payment may
 * take: `src/data/shop/running-payment.ts`. Other requests show none; they wait as long as `WAITS.reply` says
 * (`src/net/socket/link-state.ts`). Views that load show it through `withSpinner`.
 */
export class BIZSmallLoading extends Screen {
  constructor() {
    super(view);
  }

  override OnOpen(): void {
    this.ui.scheduleOnce(() => {
      hideSmallLoading();
      showReturnCode(TIMED_OUT);
    }, TIMEOUT);
  }
}

registerController('BIZSmallLoading', BIZSmallLoading);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSmallLoading: BIZSmallLoading;
  }
}

/** All requests share one spinner: `timer` runs until it shows. */
let timer = 0;
let spinner: BIZBase | null = null;

export function showSmallLoading(): void {
  if (timer) return;
  timer = TimeUtil.setTimeout(SHOW_AFTER, () => {
    spinner = APP.BIZ.Additive('BIZSmallLoading');
  });
}

export function hideSmallLoading(): void {
  TimeUtil.cancelTimeout(timer);
  timer = 0;
  if (spinner) APP.BIZ.BranchClose(spinner);
  spinner = null;
}
