import { APP } from '../../core/app.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';

/** Buttons that lead to an advertisement bear its sign, unless the player is spared them. */
export const needsNoAd = (): boolean =>
  // A battle may run without the player's records.
  APP.DATA.Operation?.CheckPrivilege(PrivilegeSubType.NoAd) ?? false;

/** What an advertisement pays for. Who is spared them has it at once. */
export function afterAd(take: () => void): void {
  if (needsNoAd()) take();
  else SDKHandle.playAd(take, () => {});
}
