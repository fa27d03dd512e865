import { APP } from '../../core/app.ts';
import { PrivilegeSubType } from '../../core/enums/game.ts';
import { SDKHandle } from '../../net/login/sdk-handle.ts';

/** What an advertisement pays for. Who is spared them has it at once. */
export function afterAd(take: () => void): void {
  // A battle may run without the player's records.
  if (APP.DATA.Operation?.CheckPrivilege(PrivilegeSubType.NoAd)) take();
  else SDKHandle.playAd(take, () => {});
}
