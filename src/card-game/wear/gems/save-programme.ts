import type { GemProgramme } from '../../data/worn/gem-programmes.ts';
import { APP, askWithRetry, C2S, IsUserNameInLow, toast, word } from '../../toolbox/index.ts';

/** A set of gems that isn't saved yet has no id. */
export interface DraftProgramme {
  id?: number;
  name: string;
  /** Gem ids by slot; 0 for an empty one. */
  gems: number[];
  gemfeature: number;
}

const LONGEST_NAME = 6;

/** Saves a set. Refuses a new set with the same gems as another, and a name that is taken. */
export function saveProgramme(
  { id, name, gems, gemfeature }: DraftProgramme,
  useknightid: number,
  done: () => void,
): void {
  const { GemProgrammeBag } = APP.DATA;
  if (!id && GemProgrammeBag.IsGemContent(gems, gemfeature)) toast(word('ExclusiveGem_47'));
  else if (GemProgrammeBag.IsNameContent(name, id)) toast(word('ExclusiveGem_46'));
  else
    askWithRetry(
      C2S('cultivate.SetGemProgramme'),
      { gempro: { id, name, gems, gemfeature, useknightid } },
      done,
    );
}

export function askName(now: string, done: (name: string) => void): void {
  APP.BIZ.Additive(
    'BIZCommonRename',
    word('ExclusiveGem_49'),
    word('ExclusiveGem_50'),
    now,
    LONGEST_NAME,
    (name) => {
      if (name !== now && IsUserNameInLow(name)) done(name);
    },
  );
}

export function renameProgramme(programme: GemProgramme, done: () => void): void {
  askName(programme.name, (name) =>
    saveProgramme({ ...programme, name }, programme.useknightid, () => {
      toast(word('success_change_name'));
      done();
    }),
  );
}
