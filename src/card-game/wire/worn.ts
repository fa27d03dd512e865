// What the requests hold by which worn things grow, change places and are broken down.
import type { GemProgrammeRecord } from './records.ts';

interface ItemCount {
  id: number;
  num: number;
}

/** What the player has decided about a gem: `GemLockType`. */
interface Lock {
  Key: number;
  Value: number;
}

declare module './messages.ts' {
  interface Bodies {
    'cultivate.C2S_ExclusiveLevelUp': { id: number; uplevel: number };
    /** One part of a place by one level or more, or all its parts as far as the coins last. */
    'cultivate.C2S_EquipmentLevelUp': { isall: boolean; teampos: number; part?: number; count?: number };
    'cultivate.C2S_EquipmentReformUp': { teampos: number; part: number };

    /** Its experience comes from items; a talent is learned once its level is reached. */
    'cultivate.C2S_EquipmentRefineLevelUp': { teampos: number; part: number; items: ItemCount[] };
    'cultivate.C2S_EquipmentRefineAwakeUp': { teampos: number; part: number };

    'cultivate.C2S_GemLocked': { gems?: Lock; gemfeature?: Lock };
    /** `pos` counts from 1, and 0 is the feature gem's; without a gem the slot gets empty. */
    'cultivate.C2S_GemOnKnight': { targetknightbaseid: number; pos: number; gemid: number };
    'cultivate.C2S_GemLevelUp': { id: number; gemids: number[]; items: ItemCount[] };
    /** Draws the entries of a gem anew, but for those at the places of `problock`. */
    'cultivate.C2S_GemSubstitution': { id: number; problock: number[] };
    /** Makes a better gem out of one and others like it. */
    'cultivate.C2S_GemSynthesis': { id: number; gemids: number[]; problock: number[] };
    /** A new one has no id. */
    'cultivate.C2S_SetGemProgramme': { gempro: Omit<GemProgrammeRecord, 'id'> & { id?: number } };
    'cultivate.C2S_DelGemProgramme': { id: number };
    'cultivate.C2S_KnightUseGemProgramme': { knightbaseid: number; gemproid: number };

    /** An imprint into one of a card's slots, from 0; without one the slot gets empty. */
    'cultivate.C2S_UserMarkChange': { knightid: number; pos: number; markid: number };

    'cultivate.C2S_ResArmsOnKnight': {
      knightid: number;
      resarmid: number;
      pos: number;
      isdown: boolean;
      changeknightid: number;
    };
    'cultivate.C2S_ResArmsLevelUp': { resarmid: number; uplevel: number };
    /** An item into a slot, from 0; without one the place gets empty. */
    'cultivate.C2S_ResArmsSetItem': { resarmid: number; effectorder: number; pos: number; itemid: number };

    'cs.C2S_DecomposeFragments': {
      exclusiveids: number[];
      markids: number[];
      gems: number[];
      gemfeatures: number[];
      items: ItemCount[];
    };
  }
}
