import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { Rarity } from '../../src/card-game/tables/enums/cards.ts';

type Row = InstanceType<typeof CharacterConfig>;

/** All whom players can have. */
export const cast = (): Row[] => CharacterConfig.rows().filter(({ show }) => show);

/** Those for whom there are modes and draws of their own, by turns. */
export const goldenCast = (): Row[] => cast().filter(({ Rarity: rarity }) => rarity === Rarity.Gold);
