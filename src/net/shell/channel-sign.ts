import { simulatedApp } from '../../core/settings.ts';
import { md5 } from '../../core/utils/md5.ts';

/** The signature with which the imitated shell vouches for an account. The development login server accepts it. */
export function channelSign(openId: string): string {
  return md5(openId + simulatedApp.loginSalt);
}
