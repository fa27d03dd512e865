// Advertisements that bring a reward. How many a day is decided by what they pay for, in `server/features`: `shops.ts`
// (also energy), `draws.ts`, `gifts.ts`, `battle/idle.ts` (sweeps), `battle/finish.ts` (doubled rewards) and
// `guild/donations.ts`; for other cards in a battle, `src/battle/cards/ui-cue.ts`.

import { APP } from '../../core/app.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';

/** Whether the player has bought rewards without advertisements. Buttons then show no advertisement sign. */
export const needsNoAd = (): boolean =>
  // Battles can run in tests without the player's records.
  APP.DATA.Operation?.CheckPrivilege(PrivilegeSubType.NoAd) ?? false;

/** Calls `onRewarded` after the player has watched an advertisement, or at once if none is needed. */
export function afterAd(onRewarded: () => void): void {
  if (needsNoAd()) onRewarded();
  else SDKHandle.playAd(onRewarded, () => {});
}
