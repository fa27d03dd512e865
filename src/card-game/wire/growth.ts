// What the requests hold by which cards grow.

interface Award {
  value: number;
  size: number;
}

declare module './messages.ts' {
  interface Bodies {
    /** Opens an entry of a card's heart, or raises it by one level. */
    'cultivate.C2S_KnightHeartUp': { baseid: number; entry: number };
    /** Makes a card strong for knowing others whom the player has, too. */
    'cultivate.C2S_KnightFetters': { baseid: number; fetter: number };
    /** Makes something out of its pieces; `id` is what comes out. */
    'cs.C2S_SyntheticFragments': { id: number; num: number };
    /** `flag` 1 puts the skin on, 0 takes it off. */
    'cultivate.C2S_WearSkin': { skin_id: number; flag: number; kid: number };
    /** Places count from 1; without a card the place gets free. */
    'cultivate.C2S_ResonanceOnBattle': { pos: number; baseid: number };
    'useract.C2S_GiveGirlGift': { girl: number; gift: number; count: number };
    /** Reads the card's next story. */
    'useract.C2S_GirlsStory': { girl: number };
    'useract.S2C_GirlsStory': { award: Award[] };
  }
}

export type {};
