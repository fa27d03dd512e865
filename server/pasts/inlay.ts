/*
 * Puts the player's best gems and runes in place, then merges what is left over. Both kinds share
 * `owned` and `merge`, which read piles and places from a `Kind`. What is worn is read anew after
 * requests, since each one may change it.
 */
import { mergeable } from '../../src/config/gems.ts';
import { runesInUse } from '../features/battle/growth.ts';
import { gem, type Kind, rune } from '../features/growth/merging.ts';
import { character, gemPlans } from '../features/pets.ts';
import { tables } from '../tables.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';

const PARTS = [1, 2, 3, 4, 5, 6];
const SLOTS = [1, 2, 3, 4, 5, 6, 7, 8, 9, 10];
/** Gem slots of each part. */
const PLACES = [1, 2, 3, 4, 5];
/** The highest quality, which can't be merged further. */
const TOP = 7;

/** Inlays the best gems and runes, and merges the spare ones. */
export function inlay(player: Player): void {
  // Filling comes before merging, so that the best ones are already worn and `merge` leaves them
  // out.
  for (const part of PARTS) fillPart(player, part);
  for (const slot of SLOTS) fillSlot(player, slot);
  merge(player, 'C2S_JewellMerge', gem);
  merge(player, 'C2S_FuwenMerge', rune);
}

/** The player's gems or runes for a place, the worst first. */
function owned(player: Player, { piles, places }: Kind, place: number): number[] {
  // Integer keys are listed in ascending order, so the highest id comes last. Both fill functions
  // rely on this.
  const ids = Object.keys(piles.of(player)).map(Number);
  return ids.filter((id) => places[id] === place);
}

const typeOf = (gem: number) => gem % 100;

function fillPart(player: Player, part: number): void {
  // Later ids replace earlier ones of the same type: 101, 102 and 201 leave 201 for type 1 and 102
  // for type 2.
  const types = new Map(owned(player, gem, part).map((id) => [typeOf(id), id]));
  const best = [...types.values()].sort((a, b) => b - a).slice(0, PLACES.length);
  const worn = () => gemPlans.of(player)[0]?.jewells.find(({ pos }) => pos === part)?.data ?? [];
  // Unwanted gems go first to free their places. The loop runs over a copy, as removing may change
  // the list.
  for (const { k, v } of [...worn()]) {
    if (!best.includes(v)) ask(player, 'C2S_JewellOff', { idx: 1, id: v, pos: k });
  }
  for (const id of best) {
    if (worn().some(({ v }) => v === id)) continue;
    // The lowest free place: with 1 and 3 taken, it is 2.
    const pos = PLACES.find((place) => !worn().some(({ k }) => k === place));
    ask(player, 'C2S_JewellOn', { idx: 1, id, pos });
  }
}

function fillSlot(player: Player, slotLv: number): void {
  const best = owned(player, rune, slotLv).at(-1);
  if (!best || runesInUse(character(player)).some(({ K }) => K === best)) return;
  ask(player, 'C2S_WearSlotFuwen', { fuwenId: best, slotLv });
}

function merge(player: Player, name: 'C2S_JewellMerge' | 'C2S_FuwenMerge', kind: Kind): void {
  const { piles, places, isWorn } = kind;
  // A worn one is not spare: 3 owned with one worn count as 2.
  const spare = Object.values(piles.of(player))
    .map(({ id, num }) => ({ id, num: num - Number(isWorn(player, id)), cfg: tables.TableItem[id]! }))
    .filter(({ id, cfg }) => places[id] && cfg.quality < TOP);
  const items = mergeable(spare, ({ id }) => places[id]!).map(({ id, num }) => ({ id, num }));
  // The merged ones may allow another merge.
  if (items.length > 0 && ask(player, name, { items })) merge(player, name, kind);
}
