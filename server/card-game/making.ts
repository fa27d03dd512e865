import { DNAImprintConfig } from '../../src/card-game/tables/cards.ts';
import {
  EquipmentConfig,
  ExclusiveConfig,
  GemConfig,
  GemEntryProbConfig,
  GemFeatureConfig,
  ResArmsConfig,
  ResArmsPassiveConfig,
} from '../../src/card-game/tables/goods.ts';
import type { CardRecord, Pair } from '../../src/card-game/wire/records.ts';
import type { Part } from '../world/part.ts';
import type { Player } from '../world/player.ts';
import { arms, equipment, exclusives, featureGems, gems, imprints, nextId } from './belongings.ts';

/** Adds a piece of gear under a new id. */
function add<T extends { id: number }>(
  player: Player,
  kept: Part<Record<number, T>>,
  record: Omit<T, 'id'>,
): void {
  const id = nextId(player);
  kept.of(player)[id] = { ...record, id } as T;
}

const free = { locked: 0, programmelocked: false, knightid: 0 };

type Make = (player: Player, row: number) => void;

const MAKERS: readonly (readonly [table: { Get(id: number): unknown }, make: Make])[] = [
  [
    EquipmentConfig,
    (player, baseid) =>
      add(player, equipment, { baseid, level: 1, refinelevel: 0, refineawake: 0, refineexp: 0 }),
  ],
  [ExclusiveConfig, (player, base_id) => add(player, exclusives, { base_id, level: 0 })],
  [DNAImprintConfig, (player, baseid) => add(player, imprints, { baseid, knightid: 0 })],
  [GemFeatureConfig, (player, baseid) => add(player, featureGems, { baseid, ...free })],
  [
    GemConfig,
    (player, baseid) =>
      add(player, gems, { baseid, level: 1, exp: 0, prob: drawEntries(player, baseid, 1), ...free }),
  ],
];

/** The function that creates a piece of gear for this row; undefined for stackable goods. */
export const makerOf = (item: number): Make | undefined => MAKERS.find(([table]) => table.Get(item))?.[1];

/**
 * Fills the places that a gem's level has opened with random entries of its rank (`GemEntryProbConfig` in
 * `content/card-game/tables/gems.ts`). All have the same chance. Entries in `drawn` stay.
 */
export function drawEntries(player: Player, gem: number, level: number, drawn: readonly Pair[] = []): Pair[] {
  const { EntryPos, UnlockLevel, GemRare } = GemConfig.Get(gem)!;
  const left = GemEntryProbConfig.rows().filter(
    ({ GemLib, ID }) => GemLib === GemRare && !drawn.some(({ value }) => value === ID),
  );
  const open = EntryPos.filter(
    (key, i) => UnlockLevel[i]! <= level && !drawn.some((entry) => entry.key === key),
  );
  return [
    ...drawn,
    ...open.map((key) => {
      const row = player.world.random.pick(left);
      left.splice(left.indexOf(row), 1);
      return { key, value: row.ID };
    }),
  ];
}

/** Adds shared gear, of which a player has one each; several cards can wear it. False if the row is something else. */
export function makeArms(player: Player, baseid: number): boolean {
  const row = ResArmsConfig.Get(baseid, 1);
  if (!row) return false;
  arms.of(player)[baseid] ??= {
    baseid,
    level: 1,
    knightids: [],
    setitems: Object.keys(ResArmsPassiveConfig.data?.[baseid] ?? {}).map((id) => ({
      id: Number(id),
      ids: [],
    })),
  };
  return true;
}

export const newCard = (id: number): CardRecord => ({
  id,
  level: 1,
  exp: 0,
  awake: 0,
  upgrade: 0,
  fetters: [],
  heartlevel: [],
  limitlevel: 0,
  honorlevel: 0,
  honoritems: [0, 0, 0],
  exclusiveid: 0,
  markids: [0, 0, 0],
  gems: [0, 0, 0, 0],
  gemfeature: 0,
  resarms: [0],
  lovelevel: 1,
  loveexp: 0,
  storyid: 0,
  islook: 0,
  historylevel: 1,
  overexp: 0,
  girlinvite: [],
  awakecost: 0,
  fragdropped: 0,
});
