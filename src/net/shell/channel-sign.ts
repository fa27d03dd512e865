import { md5 } from '../../core/utils/md5.ts';

/** Shared by the stand-ins of development alone: whoever knows it signs in as anybody. No release may hold it. */
const standInSettings = { loginSalt: 'a1b2c3d4e5f6g7h8' };

/** What the shell's stand-in vouches for an account with, to the login server of development. */
export function channelSign(openId: string): string {
  return md5(openId + standInSettings.loginSalt);
}
