/*
 * Answers three requests that develop one card: raising a heart, giving presents for love and
 * reading the next story. Each handler pays through `spend` before it changes the card's record,
 * so a step that can't be paid leaves the card as it was. Love links them: `factsOf` passes it to
 * the conditions of hearts, and stories wait for a love level.
 */
import { amountsOf } from '../../src/card-game/rules/goods.ts';
import { type HeartFacts, heartConditions, heartStep, isHeartMet } from '../../src/card-game/rules/hearts.ts';
import { giftWorth, isLoveFull, loveNeed, nextStory } from '../../src/card-game/rules/love.ts';
import { CharacterConfig, GirlHeartConfig } from '../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../src/card-game/tables/enums/functions.ts';
import type { CardRecord } from '../../src/card-game/wire/records.ts';
import { settingOf } from '../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../game/refusal.ts';
import type { Player } from '../world/player.ts';
import { cards, exclusives } from './belongings.ts';
import { checkFunction } from './conditions.ts';
import { count, gain, spend } from './goods.ts';
import { answerNamed } from './named.ts';

// Hearts, love and stories of cards. Needs and prices: `src/card-game/rules/hearts.ts` and `love.ts`, with numbers in
// `content/card-game/tables/bonds.ts`. Nothing here has a daily limit. Baths raise love, too: `refuge/spring.ts`.

function factsOf(player: Player, card: CardRecord): HeartFacts {
  // If nothing is found under `exclusiveid`, the facts have no `exclusive` field at all.
  const core = exclusives.of(player)[card.exclusiveid];
  const { id, upgrade, lovelevel, heartlevel } = card;
  const exclusive = core && { id: core.base_id, level: core.level };
  return { id, talent: upgrade, love: lovelevel, hearts: heartlevel, ...(exclusive && { exclusive }) };
}

answerNamed('cultivate.C2S_KnightHeartUp', (player, { baseid, entry }) => {
  checkFunction(player, FunctionType.GirlFlow);
  const card = cards.of(player)[baseid] ?? refuse(Code.NOT_FOUND);
  const { Rarity, Rarity2, Chip } = CharacterConfig.Get(baseid)!;
  if (!GirlHeartConfig.Get(entry)) refuse(Code.NOT_FOUND);
  if (Rarity < settingOf('HeartGirlRareLimit')) refuse(Code.NOT_YET);
  // A heart not begun yet is a loose entry of 0. It joins `heartlevel` only after both payments.
  const known = card.heartlevel.find(({ key }) => key === entry) ?? { key: entry, value: 0 };
  const facts = factsOf(player, card);
  // Conditions count for the first level only. From 1 on, the heart stays open.
  if (!known.value && !heartConditions(entry).every((condition) => isHeartMet(facts, ...condition)))
    refuse(Code.NOT_YET);
  const held = (item: number) => count(player, item);
  const { pieces, others, substitutes } =
    heartStep(entry, known.value, Rarity2, held) ?? refuse(Code.USED_UP);
  // The card's own pieces first: if there are too few, nothing else is spent
  spend(player, [[Chip, pieces + substitutes]]);
  // Takes no more than the player holds, since `spend` would refuse: with 5 needed and 3 held, 3
  // are taken.
  spend(
    player,
    others.map(([item, needed]) => [item, Math.min(needed, held(item))]),
  );
  if (!known.value) card.heartlevel.push(known);
  known.value++;
});

answerNamed('useract.C2S_GiveGirlGift', (player, { girl, gift, count: given }) => {
  const card = cards.of(player)[girl] ?? refuse(Code.NOT_FOUND);
  const row = CharacterConfig.Get(girl)!;
  const worth = giftWorth(gift, girl);
  // `spend` skips amounts of 0 or less, so a negative count would cost nothing and lower the
  // card's love.
  if (!worth || !(given > 0)) refuse(Code.NOT_FOUND);
  if (isLoveFull(row, card.lovelevel)) refuse(Code.USED_UP);
  spend(player, [[gift, given]]);
  addLove(card, worth * given);
});

/** Raises the card's love level as far as the amount reaches. */
export function addLove(card: CardRecord, amount: number): void {
  const row = CharacterConfig.Get(card.id)!;
  if (isLoveFull(row, card.lovelevel)) return;
  card.loveexp += amount;
  // One amount can raise several levels, and the rest is kept. If the next two levels need 100 and
  // 150, a `loveexp` of 290 pays for both and leaves 40.
  for (;;) {
    const need = loveNeed(row, card.lovelevel);
    if (!need || card.loveexp < need) return;
    card.loveexp -= need;
    card.lovelevel++;
  }
}

answerNamed('useract.C2S_GirlsStory', (player, { girl }) => {
  const card = cards.of(player)[girl] ?? refuse(Code.NOT_FOUND);
  const story = nextStory(girl, card.storyid) ?? refuse(Code.USED_UP);
  if (card.lovelevel < story.UnlockLevel) refuse(Code.NOT_YET);
  if (story.ItemID) spend(player, [[story.ItemID, story.ItemCnt]]);
  card.storyid++;
  return {
    award: gain(player, amountsOf(story.Items, story.Cnts)),
  };
});
