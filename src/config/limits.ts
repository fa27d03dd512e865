// Single numbers that client and server share, besides those of `Parameter`.

/** Percentages of the wall's life, left after the best win, that open a stage's first, second and third chest. */
export const CHEST_PERCENTS = [1, 50, 100];

/** Mails in a mailbox. Those with unclaimed goods are kept beyond it. */
export const MAILBOX_SIZE = 100;
