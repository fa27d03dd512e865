/** Items that the code refers to: ids in `ItemConfig`. */
export enum ItemIDEnum {
  Coin = 1,
  /** Diamonds. */
  Gem = 2,
  /** Each stage costs some. */
  Stamina = 3,
  /** The player's own experience. */
  UserExp = 4,
  Ticket = 5,
  LotteryTicket = 6,
  CloneTicket = 7,
  RedEquipTicket = 8,
  PetActTicket = 9,
  BattleCard = 10,
  Oil = 11,
  Spirit = 12,
  FactoryTicket = 14,
  DrawTicket = 21,
  ArenaCoin = 51,
  CampCoin = 52,
  FriendCoin = 54,
  Clover = 67,

  // Placeholders in a cost. The card or core that is improved decides the item.
  /** Pieces of the same card. */
  Same_Card = 96,
  /** Another card of the same race and rarity. */
  Same_RaceAndRareGirl = 97,
  /** Another core of the same kind. */
  Same_Exclusive = 98,
}
