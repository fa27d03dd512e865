import { item } from '../../content/card-game/tables/ids.ts';
import { PARTS } from '../../src/card-game/rules/equipment-key.ts';
import { EquipmentConfig } from '../../src/card-game/tables/goods.ts';
import type {
  ArmsRecord,
  CardRecord,
  EquipmentRecord,
  ExclusiveRecord,
  FeatureGemRecord,
  GemProgrammeRecord,
  GemRecord,
  ImprintRecord,
  Pair,
  SkinsRecord,
} from '../../src/card-game/wire/records.ts';
import { part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { tellNamed, tellRecords } from './named.ts';

// The player's goods in the card game. Clients get them in this order: equipment before the cards that wear it. What a
// new player owns: `FIRST_GOODS`. Players can hold any number of goods.

const none = () => ({});

/** Goods of a new player: enough for two times ten draws, and food for the first cards. */
const FIRST_GOODS = [
  [item.drawTicket, 20],
  [item.coin, 20_000],
  [item.stamina, 120],
  [item.bread, 30],
  [item.pancakes, 10],
] as const;

/** Stackable goods: money, food, tickets and pieces of cards. */
export const items = tellRecords(
  'cs.S2C_OpObject',
  part<Record<number, { id: number; num: number }>>('card items', () =>
    Object.fromEntries(FIRST_GOODS.map(([id, num]) => [id, { id, num }])),
  ),
);

/** Indexes of the places in a team. */
export const PLACES = [0, 1, 2, 3, 4, 5];
/** Id of the piece of equipment that a place wears at first. */
export const pieceAt = (place: number, part: number): number => 10 * place + part;

/** Each place starts with the plainest piece of each part: the first row in the table. */
const firstEquipment = (): Record<number, EquipmentRecord> =>
  Object.fromEntries(
    PLACES.flatMap((place) => PARTS.map((part) => ({ id: pieceAt(place, part), part }))).flatMap(
      ({ id, part }) => {
        const row = EquipmentConfig.rows().find(({ Part }) => Part === part);
        const worn = { level: 1, refinelevel: 0, refineawake: 0, refineexp: 0 };
        return row ? [[id, { id, baseid: row.ID, ...worn }]] : [];
      },
    ),
  );

// Records by their own ids
export const equipment = tellRecords(
  'cultivate.S2C_GetEquipment',
  part<Record<number, EquipmentRecord>>('card equipment', firstEquipment),
);
export const exclusives = tellRecords(
  'cultivate.S2C_GetExclusive',
  part<Record<number, ExclusiveRecord>>('card exclusives', none),
);
export const imprints = tellRecords(
  'cultivate.S2C_GetMark',
  part<Record<number, ImprintRecord>>('card imprints', none),
);
export const gems = tellRecords(
  'cultivate.S2C_GetGems',
  part<Record<number, GemRecord>>('card gems', none),
  (gems) => ({ gems }),
);
export const featureGems = tellRecords(
  'cultivate.S2C_GetGems',
  part<Record<number, FeatureGemRecord>>('card feature gems', none),
  (features) => ({ features }),
);
export const gemProgrammes = tellRecords(
  'cultivate.S2C_GetGems',
  part<Record<number, GemProgrammeRecord>>('card gem programmes', none),
  (programmes) => ({ programmes }),
);

// Records by the ids of their rows, since a player has one of each at most
export const arms = tellRecords(
  'cultivate.S2C_GetResArms',
  part<Record<number, ArmsRecord>>('card arms', none),
);
export const skins = part<SkinsRecord>('card skins', () => ({
  skin_ids: [],
  emoji_ids: [],
  buyskins: [],
  wearoff: [],
}));
tellNamed([skins], 'cultivate.S2C_GetSkin', (player) => skins.of(player));

export const cards = tellRecords('cultivate.S2C_GetKnight', part<Record<number, CardRecord>>('cards', none));

/** All goods that the player has ever had. `value` is 1 until he has looked at them. */
export const history = tellRecords('cs.S2C_GetHistory', part<Record<number, Pair>>('card history', none));

/** The last id given to a piece of gear. Ids up to 100 belong to the first equipment. */
const serial = part('card serial', () => ({ id: 100 }));

/** An id for a new piece of gear. */
export const nextId = (player: Player): number => ++serial.of(player).id;
