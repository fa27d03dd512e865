import { EmojiConfig } from '../tables/goods.ts';

// Only players who own an emoji can send it: `server/card-game/talk.ts`. Prices: `content/card-game/tables/skins.ts`.

/** Chat messages carry an emoji as this prefix and its id. */
const EMOJI = 'emoji_';

export const emojiText = (id: number): string => EMOJI + id;

/** The id of the emoji in a chat message; null for other text. */
export function IsEmoji(content: string): number | null {
  const id = content.startsWith(EMOJI) ? Number(content.slice(EMOJI.length)) : 0;
  return EmojiConfig.Get(id) ? id : null;
}
