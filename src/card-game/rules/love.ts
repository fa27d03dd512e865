import {
  type CharacterConfig,
  GirlGiftConfig,
  GirlLoveLevelConfig,
  GirlLoveUnlockConfig,
} from '../tables/cards.ts';

// Love levels, gifts and stories of cards: `GirlLoveLevelConfig`, `GirlGiftConfig` and `GirlLoveUnlockConfig` in
// `content/card-game/tables/bonds.ts`. Gifts raise love, without a daily limit, and so do baths in the hot spring
// (`spring.ts`). Nothing lowers it.

type Rank = Pick<InstanceType<typeof CharacterConfig>, 'Rarity' | 'Rarity2'>;

const rowsOf = ({ Rarity, Rarity2 }: Rank) =>
  GirlLoveLevelConfig.rows().filter((row) => row.Rarity === Rarity && row.Rarity2 === Rarity2);

/** Experience that a card needs for its next love level; 0 at the top. */
export const loveNeed = (card: Rank, level: number): number =>
  rowsOf(card).find(({ Level }) => Level === level)?.NeedExp ?? 0;

export const isLoveFull = (card: Rank, level: number): boolean =>
  rowsOf(card).some(({ Level, NeedExp }) => !NeedExp && Level <= level);

/** Love experience that a gift gives: more to cards that are fond of it. */
export function giftWorth(gift: number, card: number): number {
  const row = GirlGiftConfig.Get(gift);
  if (!row) return 0;
  return row.FondGirl.includes(card) ? row.AddFond : row.AddNormal;
}

/** The story that follows the last one that was read. */
export const nextStory = (card: number, storyid: number) =>
  Object.values(GirlLoveUnlockConfig.data?.[card] ?? {}).find(({ Index }) => Index === storyid + 1);
