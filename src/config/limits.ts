// Single numbers that client and server share, besides those of `Parameter`.

/** Percentages of the wall's life, left after the best win, that open a stage's first, second and third chest. */
export const CHEST_PERCENTS = [1, 50, 100];

/** Mails in a mailbox. Those with unclaimed goods are kept beyond it. */
export const MAILBOX_SIZE = 100;

// Battles: the client decides them, and the server checks its reports

/** Battle frames in one second of battle time, whatever the engine's frame rate. */
export const BATTLE_FRAMES = 40;
/** Battle frames that run in a real second at speed 2. */
export const FASTEST_FRAMES = 60;
/** Seconds that a fight with a world boss or a guild boss lasts. Other battles have no time limit. */
export const BOSS_FIGHT_SECONDS = 300;
/** Share of its life that an enemy of the abyss has after it revives, and each part of a split one. */
export const REBORN_LIFE = 0.35;
/** Enemies that come out of a split one. */
export const SPLIT_COUNT = 5;
