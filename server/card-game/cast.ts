import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { Rarity } from '../../src/card-game/tables/enums/cards.ts';

type Row = InstanceType<typeof CharacterConfig>;

/** All cards that players can get. */
export const cast = (): Row[] => CharacterConfig.rows().filter(({ show }) => show);

/** The golden cards. Weekly modes and draws feature them in turn. */
export const goldenCast = (): Row[] => cast().filter(({ Rarity: rarity }) => rarity === Rarity.Gold);
