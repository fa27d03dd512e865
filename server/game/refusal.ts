/** Why a request was refused. The client's table of return codes holds a text for each. */
export enum Code {
  /** The answer itself has failed. */
  BROKEN = 0,
  /** For the card game's own sign-in: the player has to choose a name first. */
  NO_ROLE = 3,
  SIGNED_IN_ELSEWHERE = 4,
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
  /** A condition isn't met, where none of the others says which. */
  NOT_YET = 1004,
  /** As often as it may be. */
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
  NAME_TAKEN = 1012,
  /** A reward that was claimed before. */
  TAKEN = 1013,
  NOTHING_WAITS = 1014,
  AT_THE_TOP = 1015,
  OWNED = 1016,
  /** What can be done once. */
  DONE = 1017,
  NO_PLACE = 1018,
  SAME_GEM = 1019,
  FRIENDS_FULL = 1020,
  /** There are as many left as can be bought. */
  ENOUGH = 1021,
  LOW_LEVEL = 1022,
  /** A function that the player hasn't unlocked. */
  NOT_OPEN = 1023,
  /** Not at this hour. */
  CLOSED = 1024,
  NO_ACTIVITY = 1025,
  NOBODY = 1026,
  TOO_OFTEN = 1027,
  /** Somebody else has taken the place since the list was made. */
  OPPONENT_GONE = 1028,
  NO_BATTLE = 1029,
  TOO_LONG = 1030,

  GUILD_GONE = 1040,
  GUILD_FULL = 1041,
  IN_GUILD = 1042,
  APPLIED = 1043,
  GUILD_PAUSE = 1044,
  NO_MEMBER = 1045,
  NO_RIGHT = 1046,

  // The same of the card game's camps
  NO_CAMP = 1050,
  CAMP_GONE = 1051,
  CAMP_FULL = 1052,
  IN_CAMP = 1053,
  CAMP_PAUSE = 1054,
  NO_CAMP_RIGHT = 1055,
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
