import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { Skill } from '../core/named-skills.ts';
import type { Animal } from './animal.ts';
import { shareOfAttack } from './damage.ts';

/** An enemy at its line lifts its arm. Who strikes the wall itself hits it some frames later. */
export function beginBlow(animal: Animal): void {
  const { attackRange, damageFrame, hitFrame } = animal.animalTabel;
  if (attackRange === 0) {
    const { serverId, animalDamage } = animal;
    MyTS.setFrameOut(() => strike(animal, serverId, animalDamage), Math.max(1, damageFrame));
  }
  if (hitFrame > 0) MyTS.setFrameOut(() => GameEvent.dispathEvent(EventString.AnimalHitWall), hitFrame);
}

/** Who stands further away lets its bullet go. */
export function endBlow(animal: Animal): void {
  if (animal.animalTabel.attackRange !== 0) GameEvent.dispathEvent(EventString.AddAnimalBullet, animal);
}

/** Hits the wall even if the enemy has died meanwhile; then the wall strikes back. */
function strike(animal: Animal, serverId: number, damage: number): void {
  GameEvent.dispathEvent(EventString.AnimalAttackWall, serverId, damage);
  const back = Math.floor(shareOfAttack(MyTS.damageWhenAnimalAttack));
  if (animal.serverId === serverId)
    animal.attacked(5, -back, 1, false, false, undefined, Skill.chariot, '城墙', Skill.chariot);
}
