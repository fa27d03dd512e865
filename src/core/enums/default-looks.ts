/** Item id of the player's character, also of the initial costume and portrait. */
export const CharacterBaseId = 905010;
/** Weapon and core that are shown if the player hasn't chosen others. */
export const DEFAULT_WEAPON = 4000000;
export const DEFAULT_CORE = 2001000;
/** Portrait frame that is shown by default. */
export const DEFAULT_FRAME = 4800000;
