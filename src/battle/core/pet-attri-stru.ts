/** Combat values of the character or of one partner. `server/features/battle/fight-user.ts` calculates them. */
export class PetAttriStru {
  /** The pet's id on the server. */
  id = 0;
  /** Key of `TablePet`. */
  petId = 0;
  /** The partner's place on the screen, 1 or 2. */
  pos = 0;
  /** `type` of its `TablePet` row; 0 for the character. */
  petType = 0;
  attack = 0;
  /** Accuracy: lowers a target's chance to dodge by this share, in thousandths. */
  hitProbability = 0;
  /** Chance of a critical hit, in thousandths. */
  crit = 0;
  /** Additional damage of a critical hit, in thousandths. */
  critDamage = 0;
}
