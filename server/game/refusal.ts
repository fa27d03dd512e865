/** Why a request was refused. `TableServerRet` has the client's text for each code. */
export enum Code {
  /** The handler has thrown an unexpected error. */
  BROKEN = 0,
  /** For the card game's sign-in: the player has to choose a name first. */
  NO_ROLE = 3,
  SIGNED_IN_ELSEWHERE = 4,
  NO_CHANNEL = 7,
  BANNED = 9,
  LOGIN_EXPIRED = 12,
  WRONG_SIGNATURE = 13,
  NO_GUILD = 14,
  ORDER_REPEATED = 17,
  /** The request has no handler. */
  NOT_BUILT = 1001,
  /** The player has too little to pay. */
  TOO_LITTLE = 1002,
  /** The request names something that doesn't exist or isn't the player's. */
  NOT_FOUND = 1003,
  /** A condition isn't met, and no other code fits. */
  NOT_YET = 1004,
  /** A daily or total limit is reached. */
  USED_UP = 1005,
  /** A battle's result contradicts its reports. */
  NOT_BELIEVED = 1006,
  NO_ENERGY = 1007,
  /** The goods are locked or in use. */
  IN_USE = 1008,
  /** The name is forbidden. */
  BAD_NAME = 1009,
  NO_SUCH_GIFT = 1010,
  GIFT_TAKEN = 1011,
  NAME_TAKEN = 1012,
  /** The reward was claimed before. */
  TAKEN = 1013,
  NOTHING_WAITS = 1014,
  AT_THE_TOP = 1015,
  OWNED = 1016,
  /** It can be done only once, and was. */
  DONE = 1017,
  NO_PLACE = 1018,
  SAME_GEM = 1019,
  FRIENDS_FULL = 1020,
  /** Nothing to buy back: today's challenges aren't used yet. */
  ENOUGH = 1021,
  LOW_LEVEL = 1022,
  /** The function isn't unlocked yet. */
  NOT_OPEN = 1023,
  /** Closed at this hour. */
  CLOSED = 1024,
  NO_ACTIVITY = 1025,
  NOBODY = 1026,
  TOO_OFTEN = 1027,
  /** Another player was faster: the opponent's place has changed, or a thing for one of them is taken. */
  OPPONENT_GONE = 1028,
  NO_BATTLE = 1029,
  TOO_LONG = 1030,
  ALREADY_FRIENDS = 1031,

  GUILD_GONE = 1040,
  GUILD_FULL = 1041,
  IN_GUILD = 1042,
  APPLIED = 1043,
  GUILD_PAUSE = 1044,
  NO_MEMBER = 1045,
  NO_RIGHT = 1046,

  // The same for the card game's camps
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

/** Refuses the request: ends its handler and undoes all its changes. */
export function refuse(code: number): never {
  throw new Refusal(code);
}
