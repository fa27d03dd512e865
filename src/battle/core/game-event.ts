import { Events } from '../../engine/node/events.ts';
import type { Bullet } from '../bullets/bullet.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';
import type { BattleAnimalStru } from '../enemies/battle-animal-stru.ts';
import type { HitDamage } from './hit-damage.ts';
import type { PetAttriStru } from './pet-attri-stru.ts';

/** Names of the battle's events. Some events are sent under another name than their key. */
export const EventString = {
  HitDamagePlayOver: 'HitDamagePlayOver',
  MainBulletUp: 'MainBulletUp',
  ShowPauseUI: 'ShowPauseUI',
  ClosePauseUI: 'ClosePauseUI',
  CloseRoleSkill: 'CloseRoleSkill',
  ResetSkeTimeScale: 'ResetSkeTimeScale',
  SeckillAnimal: 'SeckillAnimal',
  TransAnimal: 'TransAnimal',
  SetRoleTarget: 'SetRoleTarget',
  RoleLockTarget: 'RoleLockTarget',
  TriggerAddAnimal: 'TriggerAddAnimal',
  AnimalAttackWall: 'AnimalAttackWall',
  AnimalHitWall: 'AnimalHitWall',
  AnimalRangeRestoreBlood: 'AnimalRangeRestoreBlood',
  BornBottleSkillSelectTabel: 'BornBottleSkillSelectTabel',
  SetBottleSkillSelectTabel: 'SetBottleSkillSelectTabel',
  DestroyBottle: 'DestroyBottle',
  KillAnimal: 'KillAnimal',
  WallBloodChange: 'WallBloodChange',
  WallBloodFull: 'WallBloodFull',
  AddAnimalBullet: 'AddAnimalBullet',
  PetBulletDataLoadOver: 'PetPetBulletDataLoadOver',
  AddPetBullet: 'AddBullet',
  AnimalDestroy: 'AnimalDestroy',
  BossComes: 'BossComes',
  PetLockTarget: 'PetLockTarget',
  GetLightningChainEndPos: 'GetLightningChainEndPos',
  AnimalTableLoadOver: 'AnimalTableLoadOver',
  TriggerWallBloodReturn: 'TriggerWallBloodReturn',
  ShowWaveCue: 'ShowWaveCue',
  CloseUICue: 'CloseUICue',
  UpdateSkillTimes: 'UpdateSkillTimes',
  UpdateSelfBulletTabelBattleInfoStru: 'UpdateSelfBulletTabelBattleInfoStru',
  AddControlState: 'AddControlState',
  WorldBossHurt: 'WorldBossHurt',
  GameOver: 'GameOver',
} as const;

/** The arguments that listeners of each event receive. */
export interface BattleEvents {
  HitDamagePlayOver: [number: HitDamage];
  MainBulletUp: [];
  ShowPauseUI: [];
  ClosePauseUI: [];
  CloseRoleSkill: [];
  ResetSkeTimeScale: [];
  SeckillAnimal: [x: number, y: number];
  TransAnimal: [animal: Animal, x: number, targetY: number, skillId: number];
  SetRoleTarget: [];
  RoleLockTarget: [animal: Animal];
  /** `kind` 1 revives the enemy, 2 splits it into several. */
  TriggerAddAnimal: [kind: number, spawn: BattleAnimalStru];
  AnimalAttackWall: [unitId: number, damage: number];
  AnimalHitWall: [];
  AnimalRangeRestoreBlood: [amount: number, x: number, y: number];
  BornBottleSkillSelectTabel: [waves: AnimalManager];
  SetBottleSkillSelectTabel: [spawn: BattleAnimalStru];
  DestroyBottle: [isBroken: boolean, card: SkillSelectTabel | null];
  KillAnimal: [unitId: number, skillId: number, energy: number, isBoss: boolean, isBottle: boolean];
  /** Heals the wall. `handle` 2: `value` is in thousandths of the wall's full blood, 3: `value` is blood. */
  WallBloodChange: [cardId: number, value: number, handle: number];
  WallBloodFull: [wave: number];
  AddAnimalBullet: [animal: Animal];
  PetPetBulletDataLoadOver: [];
  AddBullet: [bullet: PetBulletRequest];
  AnimalDestroy: [animal: Animal];
  BossComes: [];
  /**
   * A request for a target; `mode` is a `TargetRequest` of `motion.ts`. The listener writes the target into the shooters'
   * manager (1) or into the bullet `asker` (2 and 3).
   */
  PetLockTarget: [
    triggerRange: number,
    attackRange: number,
    attackType: number,
    mode: number,
    asker?: Bullet,
  ];
  GetLightningChainEndPos: [range: number, attackType: number, x: number, y: number];
  AnimalTableLoadOver: [];
  TriggerWallBloodReturn: [pet: Pet2];
  ShowWaveCue: [text: string];
  CloseUICue: [];
  UpdateSkillTimes: [];
  /** `kind` 1: `value` is kills, 2: `value` is damage. */
  UpdateSelfBulletTabelBattleInfoStru: [skillId: number, kind: number, value: number];
  AddControlState: [skillId: number, state: number, scale: number];
  /** Damage to a world boss. Only this counts for rankings and rewards, not damage to its followers. */
  WorldBossHurt: [damage: number];
  /** `result` 0: lost, 1: won. */
  GameOver: [result: number];
}

export interface PetBulletRequest {
  id: number;
  triggerType: string;
  triggerValue: number;
  triggerContent: string;
  petAttriStru: PetAttriStru | null;
  petType: number;
}

type EventName = keyof BattleEvents;
type Callback<N extends EventName> = (...args: BattleEvents[N]) => void;

/**
 * The event bus inside a battle. Listeners run at once, inside `dispathEvent`. A component removes its listeners when
 * it ends.
 * Example: `GameEvent.dispathEvent(EventString.GameOver, 1)`
 */
export class GameEvent {
  private static readonly events = new Events();

  static addEventListener<N extends EventName>(
    name: N,
    callback: Callback<N>,
    target?: unknown,
    once = false,
  ): void {
    GameEvent.events.on(name, callback, target, once);
  }

  static dispathEvent<N extends EventName>(name: N, ...args: BattleEvents[N]): void {
    GameEvent.events.emit(name, ...args);
  }

  static removeEventListener<N extends EventName>(name: N, callback: Callback<N>, target?: unknown): void {
    GameEvent.events.off(name, callback, target);
  }

  static removeListenersOf(target: object): void {
    for (const name of Object.values(EventString)) GameEvent.events.off(name, undefined, target);
  }
}
