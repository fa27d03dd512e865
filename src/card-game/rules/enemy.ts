import type { AttibuteName } from '../../core/enums/game.ts';
import { BattleConfig, EnemyConfig } from '../tables/stages.ts';
import { attributesOf, powerOf } from './attributes.ts';
import type { Attributes } from './card.ts';

// Attributes and combat power of enemies. Their rows come from `foeRow` in `content/card-game/tables/enemies.ts`, the
// enemies' levels on the map from `FOE_LEVELS` in `stages.ts` beside it.

/** An enemy's attributes at a level: the base values of its row, plus what each further level adds. */
export function enemyAttributes(id: number, level: number): Attributes {
  const row = EnemyConfig.Get(id);
  if (!row) return attributesOf();
  const { PropTypes, PropBases, PropAdds } = row;
  return attributesOf({
    PropTypes,
    PropValues: PropBases.map((base, i) => base + (PropAdds[i] ?? 0) * (level - 1)),
  });
}

export const enemyPower = (id: number, level: number): number => powerOf(enemyAttributes(id, level));

/** Power of a battle's enemies at the levels at which they fight. */
export function wavePower(battle: number): number {
  const { Wave1 = [], Wave1Level = [] } = BattleConfig.Get(battle) ?? {};
  return Wave1.reduce((sum, id, i) => sum + enemyPower(id, Wave1Level[i] || 1), 0);
}

/** Power of attributes whose percentage bonuses don't count. */
export const basePower = (PropTypes: readonly number[], PropValues: readonly number[]): number =>
  powerOf(attributesOf({ PropTypes, PropValues }), (id: AttibuteName, attributes) => attributes[id]!);

/** The index of the enemy that stands for the whole wave in pictures and names. */
const LEADER = 1;

export const leaderOf = (battle: number): number => BattleConfig.Get(battle)?.Wave1[LEADER] ?? 0;

/** Power of a battle's enemies at level 1, or of other enemies in their place. */
export function baseWavePower(battle: number, enemies?: readonly number[]): number {
  const row = BattleConfig.Get(battle);
  if (!row) return 0;
  return (enemies ?? row.Wave1)
    .map((id) => EnemyConfig.Get(id))
    .reduce((sum, enemy) => sum + (enemy ? basePower(enemy.PropTypes, enemy.PropBases) : 0), 0);
}
