/*
 * Answers general requests of the client: refreshing at the start, choosing a first name, keeping
 * the client's own data and looking up other players. The handlers share the user records, while
 * the stored data has a part of its own.
 */
import { Deed } from '../../src/card-game/tables/enums/events.ts';
import { checkPlayerName, findPerson } from '../features/people/people.ts';
import { defaultName, users } from '../features/user.ts';
import { Code, refuse } from '../game/refusal.ts';
import { part } from '../world/part.ts';
import { countDay } from './events/deeds.ts';
import { answerNamed } from './named.ts';
import { profileOf } from './people.ts';
import { restoreStamina } from './stamina.ts';

answerNamed('cs.C2S_Flush', (player) => {
  restoreStamina(player);
  countDay(player, Deed.Day);
  player.pushCards();
});

/** Sets a new player's first name. Changing it: `server/features/rename.ts`. */
answerNamed('cs.C2S_Create', (player, { name }) => {
  // The default name is the sign that none has been chosen yet. Once another name is stored, this
  // request is refused.
  if (users.of(player).name !== defaultName(player.id)) refuse(Code.DONE);
  checkPlayerName(player, name);
  users.of(player).name = name;
});

/** Data that the client stores for itself, in its own format. */
const notes = part('card notes', () => ({ data: '' }));

answerNamed('cs.C2S_ClientGetData', (player) => notes.of(player));

answerNamed('cs.C2S_ClientSetData', (player, { data }) => {
  notes.of(player).data = data;
});

answerNamed('cs.C2S_CommonUserList', ({ world }, { uids }) => ({
  users: uids.flatMap((uid) => {
    // Unknown ids are left out, so the list may be shorter than `uids`, and clients must match
    // entries by `uid`.
    const other = findPerson(world, uid);
    if (!other) return [];
    const { name, head, frame, vip = 0 } = users.of(other);
    const { level, defaulthome } = profileOf(other);
    return [{ uid, name, head, head_frame: frame, level, Vip: vip, defaulthome }];
  }),
}));
