import { createHash } from 'node:crypto';
import { sortTableAndGetString } from '../../src/card-game/wire/signing-text.ts';
import type { MessageName } from '../../src/codec/index.ts';
import { signing } from '../../src/core/settings.ts';
import { Code, refuse } from '../game/refusal.ts';
import { signInRequests, signInWithToken } from '../game/sign-in.ts';
import { decodeRequest } from '../wire/bodies.ts';
import './named.ts';
import { checkBody } from './check-request.ts';

// Signs in to the card game with a ticket of the login server, in a record that the client has signed. Gifts for days
// of sign-in are events: `src/card-game/rules/events/boards.ts`.

/** An empty reply: the card game's messages aren't encrypted. */
signInRequests.set('cs.C2S_GetEncodeKey', () => null);

signInRequests.set('cs.C2S_Login', (world, body) => {
  const request: unknown = decodeRequest('cs.C2S_Login' as MessageName, body);
  checkBody('cs.C2S_Login', request);
  const found = signInWithToken(world, ticketOf(request.token), request.sid);
  // The player exists, but chooses his name by the next request
  return found.isNew ? { ...found, code: Code.NO_ROLE } : found;
});

function ticketOf(token: string): string {
  try {
    const { sign, ...record } = JSON.parse(Buffer.from(token, 'base64').toString('latin1'));
    const text = sortTableAndGetString(record) + signing.cardLoginSalt;
    if (sign === createHash('md5').update(text).digest('hex')) return String(record.osdk_user_id);
  } catch {
    // The token isn't a valid record
  }
  return refuse(Code.LOGIN_EXPIRED);
}
