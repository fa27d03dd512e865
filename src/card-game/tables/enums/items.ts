/** Items that code asks for by name; rows of `ItemConfig`. */
export enum ItemIDEnum {
  Coin = 1,
  /** Diamonds. */
  Gem = 2,
  /** Stamina: each stage costs some. */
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
  CampCoin = 52,

  // In a cost, these stand for what the card in question decides.
  /** Pieces of the same card. */
  Same_Card = 96,
  /** Another card of the same race and rarity. */
  Same_RaceAndRareGirl = 97,
  /** Another core of the same kind. */
  Same_Exclusive = 98,
}
