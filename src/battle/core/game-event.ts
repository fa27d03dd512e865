import { Events } from '../../engine/node/events.ts';
import type { Bullet } from '../bullets/bullet.ts';
import type { Pet2 } from '../bullets/pet2.ts';
import type { SkillSelectTabel } from '../cards/skill-select-tabel.ts';
import type { Animal } from '../enemies/animal.ts';
import type { AnimalManager } from '../enemies/animal-manager.ts';
import type { BattleAnimalStru } from '../enemies/battle-animal-stru.ts';
import type { HitDamage } from './hit-damage.ts';
import type { PetAttriStru } from './pet-attri-stru.ts';

/** The events of the battle by the names that code calls them. */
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

/** What listeners get. */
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
  /** 1 brings the enemy back, 2 splits it. */
  TriggerAddAnimal: [kind: number, spawn: BattleAnimalStru];
  AnimalAttackWall: [unitId: number, damage: number];
  AnimalHitWall: [];
  AnimalRangeRestoreBlood: [amount: number, x: number, y: number];
  BornBottleSkillSelectTabel: [waves: AnimalManager];
  SetBottleSkillSelectTabel: [spawn: BattleAnimalStru];
  DestroyBottle: [isBroken: boolean, card: SkillSelectTabel | null];
  KillAnimal: [unitId: number, skillId: number, energy: number, isBoss: boolean, isBottle: boolean];
  /** `handle` 2: thousandths of the wall's blood, 3: as much as the value. */
  WallBloodChange: [cardId: number, value: number, handle: number];
  WallBloodFull: [wave: number];
  AddAnimalBullet: [animal: Animal];
  PetPetBulletDataLoadOver: [];
  AddBullet: [bullet: PetBulletRequest];
  AnimalDestroy: [animal: Animal];
  BossComes: [];
  /** `mode` 1: the firing manager asks, 2 and 3: a bullet does. The answer is written into who asks. */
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
  /** `kind` 1: kills, 2: damage. */
  UpdateSelfBulletTabelBattleInfoStru: [skillId: number, kind: number, value: number];
  AddControlState: [skillId: number, state: number, scale: number];
  /** Only this damage counts for rankings and rewards, not that to the boss's followers. */
  WorldBossHurt: [damage: number];
  /** 0 lost, 1 won. */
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
 * How the battle's parts tell and ask each other things. Whoever listens is called at once, inside the call that fires
 * the event, and takes its listeners back when it ends.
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
