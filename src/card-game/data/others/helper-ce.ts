import { registerHelper } from '../../ground/records.ts';
import { basePower, baseWavePower } from '../../rules/enemy.ts';
import { EnemyConfig } from '../../tables/stages.ts';

/** Combat power of enemies, from their table rows. */
export class Helper_CE {
  /** The power of a battle's first wave, or of other enemies that take its place. */
  readonly GetBattleCE = baseWavePower;

  GetEnemyCE(id: number): number {
    const row = EnemyConfig.Get(id);
    return row ? basePower(row.PropTypes, row.PropBases) : 0;
  }

  // Not called in this client

  readonly GetCEByAttrs = basePower;
}

registerHelper('CEHelper', Helper_CE);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    CEHelper: Helper_CE;
  }
}
