// What an enemy's attack does. At the wall, or at its shooting distance, an enemy stops and attacks again and again
// until it dies; a bottle of free mode is lost there (`walk.ts`). Damage of each kind: `damage` in
// `content/tables/battle/enemies`; what the wall's defence takes off: `src/battle/wall/wall-blood.ts`.

import { BloodCause, NO_HIT } from '../core/blood-change.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { Animal } from './animal.ts';
import { shareOfAttack } from './damage.ts';

/**
 * Starts an enemy's attack. An enemy that attacks the wall itself does its damage some frames later. Time between two
 * attacks: `attackFrame` in `content/tables/battle/enemies`.
 */
export function beginAttack(animal: Animal): void {
  const { attackRange, damageFrame, hitFrame } = animal.animalTabel;
  if (attackRange === 0) {
    const { serverId, animalDamage } = animal;
    MyTS.setFrameOut(() => strike(animal, serverId, animalDamage), Math.max(1, damageFrame));
  }
  if (hitFrame > 0) MyTS.setFrameOut(() => GameEvent.dispathEvent(EventString.AnimalHitWall), hitFrame);
}

/** Ends an enemy's attack. An enemy that shoots fires its projectile now. */
export function endAttack(animal: Animal): void {
  if (animal.animalTabel.attackRange !== 0) GameEvent.dispathEvent(EventString.AddAnimalBullet, animal);
}

/**
 * Damages the wall, even if the enemy has died meanwhile. A rare gem strikes a living enemy back
 * (`damageWhenAnimalAttack`).
 */
function strike(animal: Animal, serverId: number, damage: number): void {
  GameEvent.dispathEvent(EventString.AnimalAttackWall, serverId, damage);
  const back = Math.floor(shareOfAttack(MyTS.damageWhenAnimalAttack));
  if (animal.serverId === serverId)
    animal.attacked(
      BloodCause.strikeBack,
      -back,
      NO_HIT.touched,
      NO_HIT.isSeckill,
      NO_HIT.isCritical,
      undefined,
      Skill.chariot,
      '城墙',
      Skill.chariot,
    );
}
