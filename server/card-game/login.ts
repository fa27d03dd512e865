import { createHash } from 'node:crypto';
import { sortTableAndGetString } from '../../src/card-game/wire/signing-text.ts';
import type { MessageName } from '../../src/codec/index.ts';
import { signing } from '../../src/core/settings.ts';
import { Code, refuse } from '../game/refusal.ts';
import { signInRequests, signInWithToken } from '../game/sign-in.ts';
import { decodeRequest } from '../wire/bodies.ts';
import './named.ts';
import { checkBody } from './sound-body.ts';

// The card game's own way in: a ticket of the login server, in a record that the client has signed.

/** Nothing is encoded: whoever asks may go on. */
signInRequests.set('cs.C2S_GetEncodeKey', () => null);

signInRequests.set('cs.C2S_Login', (world, body) => {
  const request: unknown = decodeRequest('cs.C2S_Login' as MessageName, body);
  checkBody('cs.C2S_Login', request);
  const found = signInWithToken(world, ticketOf(request.token), request.sid);
  // Its player is there, but gets a name with the next request.
  return found.isNew ? { ...found, code: Code.NO_ROLE } : found;
});

function ticketOf(token: string): string {
  try {
    const { sign, ...record } = JSON.parse(Buffer.from(token, 'base64').toString('latin1'));
    const text = sortTableAndGetString(record) + signing.cardLoginSalt;
    if (sign === createHash('md5').update(text).digest('hex')) return String(record.osdk_user_id);
  } catch {
    // No record at all.
  }
  return refuse(Code.LOGIN_EXPIRED);
}
