/*
 * Answers the requests that lock, wear, feed, redraw, merge and plan gems. A worn gem is recorded
 * on both sides: its `knightid` names the card, and the card's `gems` or `gemfeature` holds its
 * id. `putOn`, `putOnFeature` and `takeOff` change both sides together, and wearing a plan or
 * closing slots goes through them too. Saved plans hold only ids, but they mark their gems with
 * `programmelocked`, which `isSpare` reads before feeding or merging deletes a gem.
 */
import {
  betterGem,
  experienceAsFood,
  experienceIn,
  experienceLeft,
  feedGem,
  feedingCosts,
  fittingPlan,
  GEMS_IN_ONE,
  gemsIn,
  redrawCosts,
  slotOpening,
} from '../../../src/card-game/rules/gems.ts';
import { ItemMinorType } from '../../../src/card-game/tables/enums/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { GemEntryProbConfig, ItemConfig } from '../../../src/card-game/tables/goods.ts';
import type { CardRecord, FeatureGemRecord, GemRecord, Pair } from '../../../src/card-game/wire/records.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { GemLockType } from '../../../src/core/enums/game.ts';
import { checkName } from '../../features/texts.ts';
import { Code, refuse } from '../../game/refusal.ts';
import type { Player } from '../../world/player.ts';
import { cards, exclusives, featureGems, gemProgrammes, gems, nextId } from '../belongings.ts';
import { checkFunction, holds } from '../conditions.ts';
import { spend } from '../goods.ts';
import { drawEntries } from '../making.ts';
import { answerNamed } from '../named.ts';

// Wearing, feeding, composing and redrawing gems. Prices and experience: `src/card-game/rules/gems.ts`. There is no
// daily limit. Taking gems off is free. They come off by themselves when a slot closes, as the card's core changes.

const gemOf = (player: Player, id: number): GemRecord => gems.of(player)[id] ?? refuse(Code.NOT_FOUND);
const featureOf = (player: Player, id: number): FeatureGemRecord =>
  featureGems.of(player)[id] ?? refuse(Code.NOT_FOUND);

answerNamed('cultivate.C2S_GemLocked', (player, { gems: gem, gemfeature }) => {
  // The request carries a pair of gem id and new state, for either kind of gem. If both kinds are
  // given, the ordinary gem wins.
  const change = gem ?? gemfeature ?? refuse(Code.NOT_FOUND);
  if (!(change.Value in GemLockType)) refuse(Code.NOT_FOUND);
  (gem ? gemOf(player, change.Key) : featureOf(player, change.Key)).locked = change.Value;
});

// --- Slots

/** Whether a card's gem slot is open. Without `place`, the slot of the feature gem. */
function isSlotOpen(player: Player, card: CardRecord, place?: number): boolean {
  const { level, condition } = slotOpening(place);
  // A card without a core finds no record here, so all its slots count as closed.
  const core = exclusives.of(player)[card.exclusiveid];
  return core !== undefined && core.level >= level && holds(player, ...condition);
}

/** Takes gems out of slots that are no longer open after a change of the core. */
export function closeSlots(player: Player, card: CardRecord): void {
  // `takeOff` gives the card a new array, while this loop goes on over the old one. That works
  // because the new array keeps each id at its place and only sets the removed one to 0.
  for (const [place, id] of card.gems.entries())
    if (id && !isSlotOpen(player, card, place)) putOn(player, card, place, 0);
  if (card.gemfeature && !isSlotOpen(player, card)) putOnFeature(player, card, 0);
}

/** Removes a gem from the card that wears it. */
function takeOff(player: Player, gem: FeatureGemRecord, isFeature: boolean): void {
  // A gem that nobody wears finds no card, and then only its `knightid` is set to 0. `isFeature`
  // tells which field of the card to empty, as the ids of both kinds are plain numbers.
  const card = cards.of(player)[gem.knightid];
  if (card && isFeature) card.gemfeature = 0;
  else if (card) card.gems = card.gems.map((id) => (id === gem.id ? 0 : id));
  gem.knightid = 0;
}

/**
 * Puts a gem into a slot, or empties the slot if `id` is 0. Emptying skips the check for an open
 * slot, which `closeSlots` depends on.
 */
function putOn(player: Player, card: CardRecord, place: number, id: number): void {
  if (id && !isSlotOpen(player, card, place)) refuse(Code.NOT_YET);
  // A place outside the card's array is refused, while an empty place holds 0 and gives no gem to
  // remove.
  const before = gems.of(player)[card.gems[place] ?? refuse(Code.NOT_FOUND)];
  if (before) takeOff(player, before, false);
  if (!id) return;
  const gem = gemOf(player, id);
  // The gem leaves its former slot first, even one on the same card. With gems [7, 0, 0, 0],
  // putting 7 at place 1 gives [0, 0, 0, 0] and then [0, 7, 0, 0]. `card.gems` must be read again
  // afterwards, since `takeOff` replaces the array.
  takeOff(player, gem, false);
  gem.knightid = card.id;
  card.gems[place] = id;
}

/**
 * Works like `putOn`, with the single field `gemfeature` in place of an array of slots.
 */
function putOnFeature(player: Player, card: CardRecord, id: number): void {
  if (id && !isSlotOpen(player, card)) refuse(Code.NOT_YET);
  const before = featureGems.of(player)[card.gemfeature];
  if (before) takeOff(player, before, true);
  if (!id) return;
  const gem = featureOf(player, id);
  takeOff(player, gem, true);
  gem.knightid = card.id;
  card.gemfeature = id;
}

answerNamed('cultivate.C2S_GemOnKnight', (player, { targetknightbaseid, pos, gemid }) => {
  checkFunction(player, FunctionType.Gem);
  const card = cards.of(player)[targetknightbaseid] ?? refuse(Code.NOT_FOUND);
  // Positions in the request count from 1, and 0 stands for the feature gem: `pos` 1 is place 0.
  if (pos) putOn(player, card, pos - 1, gemid);
  else putOnFeature(player, card, gemid);
});

// --- Growth

/** Whether a gem is neither worn, locked nor part of a plan. */
export const isSpare = (gem: FeatureGemRecord): boolean =>
  !gem.knightid && !gem.programmelocked && gem.locked !== GemLockType.Lock;
/**
 * The rules take the id as `baseID`, while records store it as `baseid`.
 */
const asGrown = ({ baseid, level, exp }: GemRecord) => ({ baseID: baseid, level, exp });

answerNamed('cultivate.C2S_GemLevelUp', (player, { id, gemids, items }) => {
  checkFunction(player, FunctionType.GemLevelUp);
  const gem = gemOf(player, id);
  const eaten = consumedGems(player, gem, gemids);
  const isSugar = (item: number) => ItemConfig.Get(item)?.MinorType === ItemMinorType.Gem_Exp;
  // A negative or broken number would distort both the experience and the price.
  if (items.some((each) => !isSugar(each.id) || !Number.isInteger(each.num) || each.num <= 0))
    refuse(Code.NOT_FOUND);
  if (experienceLeft(asGrown(gem)) <= 0) refuse(Code.AT_THE_TOP);
  // Two items with an `ItemEffect` of 100 and one gem worth 50 as food give 250.
  const gained =
    eaten.reduce((sum, each) => sum + experienceAsFood(asGrown(each)), 0) +
    items.reduce((sum, each) => sum + each.num * ItemConfig.Get(each.id)!.ItemEffect, 0);
  if (!gained) refuse(Code.TOO_LITTLE);
  // The price depends on the gem's level and experience before the meal, so it must be worked out
  // before `feedGem` is applied.
  spend(player, [
    ...items.map((each) => [each.id, each.num] as const),
    ...feedingCosts(asGrown(gem), gained),
  ]);
  for (const each of eaten) delete gems.of(player)[each.id];
  Object.assign(gem, feedGem(asGrown(gem), gained));
  // The entries are drawn for the level just reached. All present ones are handed over as kept,
  // unlike in a redraw.
  gem.prob = drawEntries(player, gem.baseid, gem.level, gem.prob);
});

/** The gems that a level-up or a merge consumes. Refuses the request if one is in use. */
function consumedGems(player: Player, gem: GemRecord, ids: readonly number[]): GemRecord[] {
  // Repeated ids are dropped, so [4, 4, 5] counts as two gems and none gives its experience twice.
  const eaten = [...new Set(ids)].map((id) => gemOf(player, id));
  if (eaten.some((each) => each === gem || !isSpare(each))) refuse(Code.IN_USE);
  return eaten;
}

/**
 * Places are compared with an entry's `key`, not its index. Places that the gem lacks are ignored,
 * so they can't raise the number of kept entries that sets the price.
 */
const keptOf = ({ prob }: GemRecord, places: readonly number[]): Pair[] =>
  prob.filter(({ key }) => places.includes(key));

answerNamed('cultivate.C2S_GemSubstitution', (player, { id, problock }) => {
  checkFunction(player, FunctionType.GemCompose);
  const gem = gemOf(player, id);
  const kept = keptOf(gem, problock);
  // Nothing is left to draw if all entries are kept, which also holds for a gem without entries.
  if (kept.length === gem.prob.length) refuse(Code.ENOUGH);
  spend(player, redrawCosts(gem.baseid, kept.length));
  gem.prob = drawEntries(player, gem.baseid, gem.level, kept);
});

/** The entry of the same kind for a gem of a higher rank. */
const improvedEntry = (entry: Pair, rank: number): Pair => {
  const kind = GemEntryProbConfig.Get(entry.value)?.Classify;
  const row = GemEntryProbConfig.rows().find(({ GemLib, Classify }) => GemLib === rank && Classify === kind);
  return { key: entry.key, value: row?.ID ?? entry.value };
};

answerNamed('cultivate.C2S_GemSynthesis', (player, { id, gemids, problock }) => {
  checkFunction(player, FunctionType.GemCompose);
  const gem = gemOf(player, id);
  const better = betterGem(gem.baseid) ?? refuse(Code.AT_THE_TOP);
  const eaten = consumedGems(player, gem, gemids);
  // The gem that stays counts as one of `GEMS_IN_ONE`: if that were 3, two others of the same row
  // would be needed.
  if (eaten.length !== GEMS_IN_ONE - 1 || eaten.some(({ baseid }) => baseid !== gem.baseid))
    refuse(Code.TOO_LITTLE);
  const experience = eaten.reduce((sum, each) => sum + experienceIn(asGrown(each)), 0);
  for (const each of eaten) delete gems.of(player)[each.id];
  const kept = keptOf(gem, problock).map((entry) => improvedEntry(entry, better.GemRare));
  // The new row must be set before `feedGem` and `drawEntries`, which both work from `baseid`. The
  // gem keeps its level and experience and gains those of the eaten gems on top.
  gem.baseid = better.GemID;
  Object.assign(gem, feedGem(asGrown(gem), experience));
  gem.prob = drawEntries(player, gem.baseid, gem.level, kept);
});

// --- Plans for gems: at most `GemPlanNum` (`content/card-game/tables/parameters.ts`)

/** Locks the gems of all plans against being consumed. */
function lockForProgrammes(player: Player): void {
  // The marks are worked out afresh from all plans, so a gem that two plans share stays locked
  // when one of them is deleted.
  const all = Object.values(gemProgrammes.of(player));
  const needed = new Set(all.flatMap((programme) => programme.gems));
  const features = new Set(all.map(({ gemfeature }) => gemfeature));
  for (const gem of Object.values(gems.of(player))) gem.programmelocked = needed.has(gem.id);
  for (const gem of Object.values(featureGems.of(player))) gem.programmelocked = features.has(gem.id);
}

answerNamed('cultivate.C2S_SetGemProgramme', (player, { gempro }) => {
  const all = gemProgrammes.of(player);
  // Id 0 asks for a new plan. Only new plans count towards the limit, so a player with the full
  // number can still change one.
  const { id = 0, name, gemfeature, useknightid } = gempro;
  if (id && !all[id]) refuse(Code.NOT_FOUND);
  if (!id && Object.keys(all).length >= settingOf('GemPlanNum')) refuse(Code.USED_UP);
  // The plan's own name is left out of the comparison, so it can be saved again under the same
  // name.
  checkName(
    name,
    Object.values(all).flatMap((other) => (other.id === id ? [] : other.name)),
  );
  // Brings the list to exactly four places: [5] becomes [5, 0, 0, 0]. Empty places may repeat, so
  // the check for duplicates looks at filled ones only.
  const chosen = [0, 1, 2, 3].map((place) => gempro.gems[place] ?? 0);
  const filled = chosen.filter(Boolean);
  if (new Set(filled).size < filled.length) refuse(Code.SAME_GEM);
  for (const each of filled) gemOf(player, each);
  if (gemfeature) featureOf(player, gemfeature);
  const own = id || nextId(player);
  all[own] = { id: own, name, gems: chosen, gemfeature, useknightid };
  lockForProgrammes(player);
});

answerNamed('cultivate.C2S_DelGemProgramme', (player, { id }) => {
  if (!gemProgrammes.of(player)[id]) refuse(Code.NOT_FOUND);
  delete gemProgrammes.of(player)[id];
  lockForProgrammes(player);
});

answerNamed('cultivate.C2S_KnightUseGemProgramme', (player, { knightbaseid, gemproid }) => {
  checkFunction(player, FunctionType.Gem);
  const card = cards.of(player)[knightbaseid] ?? refuse(Code.NOT_FOUND);
  const programme = gemProgrammes.of(player)[gemproid] ?? refuse(Code.NOT_FOUND);
  const fitting = fittingPlan(programme, (place) => isSlotOpen(player, card, place));
  // A plan that holds gems is refused if none of them fits. A plan without gems passes, and clears
  // the card.
  if (gemsIn(programme) && !gemsIn(fitting)) refuse(Code.NOT_YET);
  // Places that don't fit are 0 and get emptied. Swapping works as well: from [7, 8] to [8, 7],
  // the first step gives [8, 0] and the second puts 7 back at place 1.
  for (const [place, id] of fitting.gems.entries()) putOn(player, card, place, id);
  putOnFeature(player, card, fitting.gemfeature);
});
