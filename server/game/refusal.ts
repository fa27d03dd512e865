/** Why a request was refused. The client's table of return codes holds a text for each. */
export enum Code {
  /** The answer itself has failed. */
  BROKEN = 0,
  SIGNED_IN_ELSEWHERE = 4,
  NAME_TAKEN = 5,
  NO_CHANNEL = 7,
  BANNED = 9,
  LOGIN_EXPIRED = 12,
  WRONG_SIGNATURE = 13,
  NO_GUILD = 14,
  ORDER_REPEATED = 17,
  /** Nobody has written an answer for it. */
  NOT_BUILT = 1001,
  /** Goods that the request costs aren't there. */
  TOO_LITTLE = 1002,
  /** What the request names doesn't exist, or isn't the player's. */
  NOT_FOUND = 1003,
  /** A condition isn't met, or the time for it hasn't come. */
  NOT_YET = 1004,
  /** It has been done, or as often as it may be. */
  USED_UP = 1005,
  /** What a battle's client has told can't have happened. */
  NOT_BELIEVED = 1006,
  NO_ENERGY = 1007,
  /** Goods that the player has locked or wears. */
  IN_USE = 1008,
  /** Nobody may be called that. */
  BAD_NAME = 1009,
  NO_SUCH_GIFT = 1010,
  GIFT_TAKEN = 1011,
  TOO_OFTEN = 1027,
}

export class Refusal extends Error {
  constructor(readonly code: number) {
    super(`refused with code ${code}`);
  }
}

/** Ends the answer: the request has changed nothing. */
export function refuse(code: number): never {
  throw new Refusal(code);
}
