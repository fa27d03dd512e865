import { settings } from '../../core/settings.ts';
import { md5 } from '../md5.ts';

/** What the shell's stand-in vouches for an account with, to the login server of development. */
export function channelSign(openId: string): string {
  return md5(openId + settings.loginSalt);
}
