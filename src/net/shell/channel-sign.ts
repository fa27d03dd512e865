import { standIn } from '../../core/settings.ts';
import { md5 } from '../../core/utils/md5.ts';

/** What the shell's stand-in vouches for an account with, to the login server of development. */
export function channelSign(openId: string): string {
  return md5(openId + standIn.loginSalt);
}
