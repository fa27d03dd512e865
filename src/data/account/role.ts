import type {
  OpRecharge,
  OpTurnTable,
  OpVip,
  Plain,
  PrerogtiveShop,
  S2C_GetRecharge,
  User,
} from '../../codec/index.ts';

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
  luckRickData: Plain<OpTurnTable> | null = null;

  get diamond(): number {
    return 0;
  }

  OpData(_: Plain<User> | undefined): void {}
  OpDataVip(_: Plain<OpVip>): void {}
  OpDataRecharge(_: Plain<OpRecharge>): void {}
  SetDataRecharge(_: Plain<S2C_GetRecharge>): void {}
  setPrerogtiveData(_: Plain<PrerogtiveShop>[]): void {}
  Clear(): void {}
}
