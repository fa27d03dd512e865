/** The combat figures of one shooter, the character or a partner, as the server reckons them. */
export class PetAttriStru {
  /** The server's number of the pet. */
  id = 0;
  /** Key of `TablePet`. */
  petId = 0;
  /** The partner's place, 1 or 2. */
  pos = 0;
  /** `type` of its `TablePet` row; 0 for the character. */
  petType = 0;
  attack = 0;
  /** In thousandths: takes that share off the target's chance to dodge. */
  hitProbability = 0;
  /** Chance of a critical hit, in thousandths. */
  crit = 0;
  /** What it adds to the damage, in thousandths. */
  critDamage = 0;
}
