import { APP } from '../../ground/app.ts';
import type { SeasonPool } from '../../rules/draws.ts';
import { DrawCardType } from '../../tables/enums/cards.ts';
import type { DrawPool } from './draw-pool.ts';
import { cardPool, payable } from './pool-questions.ts';

const { Normal, RacePool, ShiningPool, ActPool } = DrawCardType;
const idsOf = (pool: DrawPool | undefined): number[] => pool?.prizes.map(({ id }) => id) ?? [];

/** Draws since the pool's last guaranteed card. */
export const GetCurPoolDrawCount = (kind: number, id: number): number => cardPool(kind, id)?.curRound ?? 0;
/** Whether the player can pay for one draw, for ten, or both: `[1, 10]`. */
export const ShowCardCanGacha = (kind: number, id: number): number[] => payable(cardPool(kind, id));

// Ids of the cards in a pool

export const GetNoramalPoolLib = (): number[] => idsOf(cardPool(Normal));
export const GetShiningPoolCardLib = (): number[] => idsOf(cardPool(ShiningPool));
export const GetRacePoolLib = (race: number): number[] => idsOf(cardPool(RacePool, race));
export const GetActPoolLib = (id: number): number[] => idsOf(cardPool(ActPool, id));

// Ids of the cards that the player wishes for, or that the pool favours

export const GetShiningPoolCard = (): number[] => cardPool(ShiningPool)?.wishes ?? [];
export const GetActPoolWishCard = (id: number): number[] => cardPool(ActPool, id)?.wishes ?? [];
export const GetActUpCard = (id: number): number[] | undefined =>
  (cardPool(ActPool, id)?.row as SeasonPool | undefined)?.UpGirlID;

/** Whether the player can still choose a card for some days. */
export const IsReinforceDrawSelectOpen = (): boolean => APP.DATA.Player.thirdcardovertime >= APP.TIME.Now();
