import type { GemLockType } from '../../../core/enums/game.ts';
import { APP } from '../../ground/app.ts';
import { addToHelper } from '../../ground/records.ts';
import { askWithRetry, C2S } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import type { GemProgramme } from './gem-programmes.ts';

type Done = () => void;
type Items = { id: number; num: number }[];

/** A set of gems that isn't saved yet has no id. */
export type DraftProgramme = Pick<GemProgramme, 'name' | 'gems' | 'gemfeature'> & { id?: number };

/** What the player does with the gems of cards. Screens import these functions. */
export const gemRequests = {
  /** Locks either a gem or a feature gem. */
  GemLocked(
    gem?: number | null,
    state?: GemLockType | null,
    featureGem?: number | null,
    featureState?: GemLockType | null,
    done?: Done,
  ): void {
    const change = (Key?: number | null, Value?: GemLockType | null) =>
      Key != null && Value != null ? { Key, Value } : undefined;
    const [gems, gemfeature] = [change(gem, state), change(featureGem, featureState)];
    askWithRetry(C2S('cultivate.GemLocked'), gems ? { gems } : gemfeature ? { gemfeature } : {}, done);
  },

  /** Gem 0 empties the slot. */
  GemOnKnight(targetknightbaseid: number, pos: number, gemid: number, done?: Done): void {
    askWithRetry(C2S('cultivate.GemOnKnight'), { targetknightbaseid, pos, gemid }, done);
  },

  /** Feeds other gems and sweets to a gem. */
  GemLevelUp(id: number, gemids: number[], items: Items, done?: Done): void {
    askWithRetry(C2S('cultivate.GemLevelUp'), { id, gemids, items }, done);
  },

  /** Makes a better gem from several. `problock`: the places of the random entries that it keeps. */
  GemCompose(id: number, gemids: number[], problock: number[], done?: Done): void {
    askWithRetry(C2S('cultivate.GemSynthesis'), { id, gemids, problock }, done);
  },

  /** Draws the random entries again, except for those at the places in `problock`. */
  GemAttriChange(id: number, problock: number[], done?: Done): void {
    askWithRetry(C2S('cultivate.GemSubstitution'), { id, problock }, done);
  },

  /** Saves a set. Refuses a new set with the same gems as another, and a name that is taken. */
  SetGemProgramme(
    id: number | undefined,
    name: string,
    gems: number[],
    gemfeature: number,
    useknightid: number,
    done?: Done,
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
  },

  DelGemProgramme(id: number, done?: Done): void {
    askWithRetry(C2S('cultivate.DelGemProgramme'), { id }, done);
  },

  /** A card puts on the gems of a set. */
  UseGemProgramme(knightbaseid: number, gemproid: number, done?: Done): void {
    askWithRetry(C2S('cultivate.KnightUseGemProgramme'), { knightbaseid, gemproid }, done);
  },
};

addToHelper('GemHelper', gemRequests);

type Requests = typeof gemRequests;

/** Also those of `gem-questions-uncalled.ts`. */
export interface GemFunctions extends Requests {}

declare module '../../ground/app.ts' {
  interface CardHelpers {
    GemHelper: GemFunctions;
  }
}
