/**
 * The task id of orders that players of the card game make at the login server. Money buys tickets, one for each yuan
 * (`content/tables/activity/products.ts`), and tickets buy everything else.
 */
export const TICKETS_FOR_MONEY = 1;
