import type { Plain, S2C_GetEnergy, S2C_UpdateEnergyCollect } from '../../codec/index.ts';

export class Energy {
  SetData(_: Plain<S2C_GetEnergy>): void {}
  InsertCollectData(_: Plain<S2C_UpdateEnergyCollect>): void {}
  Clear(): void {}
}
