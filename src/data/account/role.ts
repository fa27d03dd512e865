/** Who the player is. */
export class Role {
  id = 0;
  name = '';
  level = 1;
  vip = 0;
  /** The picture that stands for the player; 0 for the character's own. */
  head = 0;
  /** Seconds since 1970. */
  create_time = 0;

  get diamond(): number {
    return 0;
  }

  Clear(): void {}
}
