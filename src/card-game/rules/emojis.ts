import { EmojiConfig } from '../tables/goods.ts';

/** A picture is sent by its number. */
const EMOJI = 'emoji_';

export const emojiText = (id: number): string => EMOJI + id;

/** The emoji that a line stands for. */
export function IsEmoji(content: string): number | null {
  const id = content.startsWith(EMOJI) ? Number(content.slice(EMOJI.length)) : 0;
  return EmojiConfig.Get(id) ? id : null;
}
