/*
 * Asks the player for a new name for a gem set, then sends it in a request with the set's other
 * values unchanged. The success message and `done` wait for that request's callback.
 */
import type { GemProgramme } from '../../data/worn/gem-programmes.ts';
import { gemRequests } from '../../data/worn/gem-requests.ts';
import { APP, IsUserNameInLow, toast, word } from '../../toolbox/index.ts';

const LONGEST_NAME = 6;

export function askName(now: string, done: (name: string) => void): void {
  APP.BIZ.Additive(
    'BIZCommonRename',
    word('ExclusiveGem_49'),
    word('ExclusiveGem_50'),
    now,
    LONGEST_NAME,
    (name) => {
      // An unchanged name, or one that fails the check, ends here without calling `done`.
      if (name !== now && IsUserNameInLow(name)) done(name);
    },
  );
}

export function renameProgramme(programme: GemProgramme, done: () => void): void {
  const { id, gems, gemfeature, useknightid } = programme;
  askName(programme.name, (name) =>
    gemRequests.SetGemProgramme(id, name, gems, gemfeature, useknightid, () => {
      toast(word('success_change_name'));
      done();
    }),
  );
}
