// Gem plans, inlaid gems and locks: changes are free and without a limit. Slots of each part: `GEM_SLOTS` in
// `src/config/gems.ts`. Merging and washing are decided in `merging.ts`.

import { GEM_SLOTS, haveSameType } from '../../../src/config/gems.ts';
import { FunctionType } from '../../../src/core/enums/function-type.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { tables } from '../../tables.ts';
import type { Player } from '../../world/player.ts';
import { gems, items, type Pile } from '../bag.ts';
import { checkOpen } from '../functions.ts';
import { gemPlans, pets } from '../pets.ts';

const PLANS = [1, 2, 3];

answer('C2S_UseJewellPlan', (player, { petId, idx }) => {
  const pet = pets.of(player)[petId];
  if (!pet || !PLANS.includes(idx)) refuse(Code.NOT_FOUND);
  pet.schPid = idx;
  return { petId, idx };
});

/** Inlays a gem into the slot `pos` of its part. It stays in the bag, since several plans may use it. */
answer('C2S_JewellOn', (player, { idx, id, pos }) => {
  checkOpen(player, FunctionType.GemInlay);
  if (!gems.of(player)[id] || pos < 1 || pos > GEM_SLOTS) refuse(Code.NOT_FOUND);
  const { part, attr } = tables.TableGem[id]!;
  const places = placesOf(player, idx, part);
  const others = places.filter(({ k }) => k !== pos);
  const isThere = ({ v }: { v: number }) =>
    haveSameType(tables.TableGem[v]!.attr, attr, tables.skillSelectTable);
  if (others.some(isThere)) refuse(Code.SAME_GEM);
  places.splice(0, places.length, ...others, { k: pos, v: id });
  return { idx, id, pos };
});

answer('C2S_JewellOff', (player, { idx, id, pos }) => {
  const places = placesOf(player, idx, tables.TableGem[id]?.part ?? refuse(Code.NOT_FOUND));
  const at = places.findIndex(({ k, v }) => k === pos && v === id);
  if (at < 0) refuse(Code.NOT_FOUND);
  places.splice(at, 1);
  return { idx, id, pos };
});

function placesOf(player: Player, idx: number, part: number) {
  if (!PLANS.includes(idx)) refuse(Code.NOT_FOUND);
  const plans = gemPlans.of(player);
  const plan = plans.find((known) => known.idx === idx) ?? { idx, jewells: [] };
  if (!plans.includes(plan)) plans.push(plan);
  const worn = plan.jewells.find(({ pos }) => pos === part) ?? { pos: part, data: [] };
  if (!plan.jewells.includes(worn)) plan.jewells.push(worn);
  return worn.data;
}

// --- Locks protect gems and runes from being merged or washed

answer('C2S_JewellLocker', (player, { id, state }) => {
  lock(gems.of(player)[id], state);
  return { id, state };
});

answer('C2S_LockFuwen', (player, { id, state }) => {
  lock(tables.TableRune[id] && items.of(player)[id], state);
  return { id, state };
});

function lock(pile: Pile | undefined, state: number): void {
  if (!pile) refuse(Code.NOT_FOUND);
  pile.state = Number(state === 1);
}
