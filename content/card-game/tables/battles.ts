import type { CardRows } from '../../../src/card-game/tables/fill.ts';
import { type EnemyKind, enemyNumber, foeRow } from './enemies.ts';

type BattleRow = NonNullable<CardRows['BattleConfig']>[number];
type EnemyRow = NonNullable<CardRows['EnemyConfig']>[number];

export interface Fight {
  /** Also determines the id of the fight's leader: see `leaderOf`. */
  id: number;
  level: number;
  /** The last one is the leader. */
  foes: readonly EnemyKind[];
  hasBoss?: boolean;
  /** Factor on the leader's life; 1 by default, as on the islands. */
  life?: number;
  scene?: string;
}

const PLACES = 6;
/** Line-up places in the order in which they are filled. The leader takes the middle of the front row. */
const FILL_ORDER = [1, 0, 2, 4, 3, 5];

/** All fights share the rows of the other enemies: one for each kind and band of ten levels. */
const levelBand = (level: number): number => level - ((level - 1) % 10);
const commonId = (kind: EnemyKind, level: number): number => enemyNumber(kind) * 100 + levelBand(level);

export const leaderOf = ({ id }: Pick<Fight, 'id'>): number => id * 10 + 1;

/** Rows of the fights outside of the islands' chapters. */
export function fightRows(
  fights: readonly Fight[],
): Required<Pick<CardRows, 'BattleConfig' | 'EnemyConfig'>> {
  const enemies = new Map<number, EnemyRow>();
  const BattleConfig = fights.map((fight): BattleRow => {
    const { id, level, foes, hasBoss, life = 1, scene = 'breakfast' } = fight;
    const Wave1 = Array.from({ length: PLACES }, () => 0);
    const Wave1Level = [...Wave1];
    for (const [n, kind] of [...foes].reverse().entries()) {
      const leads = n === 0;
      const foe = leads ? leaderOf(fight) : commonId(kind, level);
      const row = foeRow({
        id: foe,
        kind,
        level: leads ? level : levelBand(level),
        isBoss: leads && hasBoss,
      });
      if (leads) row.PropBases![0]! *= life;
      enemies.set(foe, row);
      Wave1[FILL_ORDER[n]!] = foe;
      Wave1Level[FILL_ORDER[n]!] = leads ? 1 : level - levelBand(level) + 1;
    }
    return { ID: id, Scene: scene, Wave1, Wave1Level };
  });
  return { BattleConfig, EnemyConfig: [...enemies.values()] };
}
