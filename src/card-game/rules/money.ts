/**
 * What an order at the login server names as its task when this game's player pays. Money buys tickets, one for each
 * yuan, and tickets buy all else.
 */
export const TICKETS_FOR_MONEY = 1;
