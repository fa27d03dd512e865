/** The player's character, which is also its first costume and face. */
export const CharacterBaseId = 905010;
/** What it carries while nothing else is chosen. */
export const DEFAULT_WEAPON = 4000000;
export const DEFAULT_CORE = 2001000;
/** Around its face. */
export const DEFAULT_FRAME = 4800000;
