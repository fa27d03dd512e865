import type { StageAnimal } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/ResTablesConfig.ts';
import { APP } from '../../core/app.ts';
import { BattleType, PrivilegeSubType } from '../../core/enums/game.ts';
import { clock } from '../../engine/clock/clock.ts';
import type { Node } from '../../engine/node/node.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { FrameTimers } from './frame-timers.ts';
import type { PetAttriStru } from './pet-attri-stru.ts';
import { ROLE_FIGURES } from './role-figures.ts';
import type { ToSkillStru } from './to-skill-stru.ts';

/** Battle frames in one second of battle time, whatever the engine's rate. Durations are multiples of it. */
const normalFrame = 40;

/** Switches and measures: set once. */
const constants = {
  /**
   * Battles check themselves, pick cards by themselves after 4 seconds in place of 31, and let everybody switch that on,
   * not only who has paid for it. A built page does none of it.
   */
  isDebug: process.env.NODE_ENV !== 'production',
  /** The server's skill levels and partners are left aside, and every card passes its level test. */
  isSkillLocalConfig: false,
  isShowSkillSelect: true,
  /** For one frame: the enemy waves write more into the log. */
  isOpenSpecialLog: false,
  normalFrame,
  /** Measured frames a second. */
  curFrame: clock.frameRate,
  /** With `isDebug`: multiply the enemies' blood and the damage that they take. */
  bloodUp: 1,
  damageUp: 1,
  /** Most that a partner's sustained attack may be shortened. */
  reduceSutitanMaxPone: 100,
  /** Frames that a hit enemy flashes. */
  animalLightFrames: 10,
  /** Frames that a following bullet keeps its target. */
  changeTargeLeftFrames: 100,
  roleAttackActionMinFrame: 15,
  /** A further attack within these frames chains the attack animation. */
  releaseNextAttackActionLeftFrame: 10,
  /** The length that bullets of collision type 16 are drawn in. */
  type16LengthCorrect: 680,
  fireDraonAttackShowHeight: 150,
  /** Muzzles: the character's beside its body, everybody's above the point of release. */
  roleBulletInitPosX: 40,
  roleBulletInitPosY: 100,
  /** Kept free at both sides when enemies are placed. */
  animalInitGapX: 50,
  /** Above the top edge. */
  animalInitYPos: 0,
};

/** What each battle begins with. */
const newBattle = () => ({
  /** Battle frames so far; on every report. */
  frame: 0,
  /** Decided: nobody enters, fires or collides any more. */
  isBattleOver: false,
  /** The shooters and their figures are loaded; the loop waits for it. */
  isPetBulletDataLoadOver: false,
  /** Kills needed for each coming card pick. */
  selectSkillNeedAnimalCountsArr: [] as number[],
  /** Card picks so far. */
  mainBulletUpCounts: 0,
  curBattleWave: 0,
  /** The player could have fired a super bullet. */
  hasHadFullEnergy: false,
  /** The wall's blood now. */
  leftBlood: 0,
  levAnimalCounts: 0,
  levBottleCounts: 0,
  /** The next level of an abyss chain, 0 after the last. */
  nextBattleId: 0,
  activeMainSkillCounts: 0,
  /** The abyss rules of this battle. */
  type2ModeIdArr: [] as number[],
  type2ModeContentArr: [] as string[],

  // From the server, for the start
  roleAttriStru: null as PetAttriStru | null,
  petAttriStruArr: [] as PetAttriStru[],
  /** Emptied once applied. */
  toSkillStruArr: [] as ToSkillStru[],
  // Items of the looks
  robotSkin: 2001000,
  wallSkin: 1901000,
  roleSkin: 905010,
  rollWeaponSkin: 4000000,
  /** Keys and values of the character's skill slots. */
  roleSkillSelectUpArr: [] as number[],
  roleSkillSelectUpLevArr: [] as number[],
  /** The player's skills and their levels. */
  skillIdArr: [] as number[],
  skillLevArr: [] as number[],
});

/** What stays from battle to battle until it is set again. */
const kept = {
  /** Key of `battleInfoTable`; 90000 is the arena. */
  battleId: 0,
  /** A `BattleType`; the world boss's also for the guild's, and the main line's for the arena. */
  battleType: 0,
  /** An arena fight, whose waves come from the server. */
  isPVP: false,
  stageAnimalArr: [] as StageAnimal[],
  /** How often the player has lost this stage. */
  lostCount: 0,
  maxLevId: 0,
  /** The character's level. */
  myLev: 0,
  /** Multiplies the player's damage. */
  extraDamageUP: 1,
  /** Cards offered for one pick. */
  skillSelectCounts: 0,
  isAutoSelect: false,

  // Flags that the battle's screen sets and others read
  /** Not paused. */
  isContinue: true,
  isOpeningRoleSkill: false,

  // Layers, from below to above; there while a battle is open
  rootNode: null as unknown as Node,
  uiNode: null as unknown as Node,
  uiUpNode: null as unknown as Node,
  uperNode: null as unknown as Node,
  uiUpestNode: null as unknown as Node,
  /** On the battle's screen: enemies that walk, enemies that fly, and how many there are of both. */
  animalSceneGround: null as unknown as Node,
  animalSceneFly: null as unknown as Node,
  animalCounts: 0,

  // The field, around its centre, y up
  rootWidth: 0,
  rootHeight: 0,
  /** The line of the wall. */
  minPosY: 0,
  /** The top: ranges are thousandths of the way from the wall to here. */
  maxPosY: 0,
  /** Frames that a world boss fight lasts. */
  battleType2Frame: 60 * normalFrame * 5,

  // From `battleConfigTable`
  /** Shows the areas of collisions. */
  isShowMask: false,
  /** Frames that a super bullet lasts. */
  rolePlusBulletLastFrames: 0,
  /** Range of the coefficient drawn for each hit. */
  damageMin: 0,
  damageMax: 0,
  /** Share of the range that the next link of a lightning chain must be away. */
  lightningChainMinRange: 0,
  isShowDamage: false,
  /** Least way back of a teleported enemy, in thousandths of that to the top. */
  minTransDistanceProbability: 0,
  maxMainSkillCounts: 0,
};

const CARDS_PER_PICK: Record<number, number | undefined> = {
  [BattleType.Main]: 3,
  [BattleType.Abyss]: 4,
  [BattleType.WorldBoss]: 3,
  [BattleType.FreeMode]: 0,
  [BattleType.Mutation]: 3,
};

/** Who has lost a stage that often is that much stronger on it. */
const LOSS_FACTORS = [
  [30, 1.15],
  [20, 1.12],
  [15, 1.09],
  [10, 1.06],
  [5, 1.03],
] as const;

/** Engine frames a second, and how fast figures move in the battle then. */
const TIME_SCALES: Record<number, number | undefined> = { 15: 1, 40: 1.3, 60: 1.625 };

const timers = new FrameTimers();

/** Letters. */
const LOG_LENGTH = 200_000;

/** The battle's state, read and written by all its parts. */
export const MyTS = {
  ...constants,
  ...kept,
  ...newBattle(),
  ...ROLE_FIGURES,
  traceLog: '',

  reset(): void {
    Object.assign(MyTS, newBattle(), ROLE_FIGURES);
    timers.clear();
  },

  /** Once the battle's type and the size of its view are known. */
  initData(): void {
    MyTS.initField();
    const cards = CARDS_PER_PICK[MyTS.battleType];
    if (cards === undefined) MyTS.error('没有设置的战斗模式：', MyTS.battleType);
    else MyTS.skillSelectCounts = cards;
    MyTS.isAutoSelect = MyTS.canAutoSelect() && APP.PlayerPrefsManager.GetInt('isAutoSelect', 0) === 1;
  },

  initField(): void {
    MyTS.minPosY = -(MyTS.rootHeight / 2 - 275);
    MyTS.maxPosY = Math.min((880 * MyTS.rootWidth) / 720 + MyTS.minPosY, MyTS.rootHeight / 2);
  },

  canAutoSelect(): boolean {
    return MyTS.isDebug || !!APP.DATA.Operation?.CheckPrivilege(PrivilegeSubType.AutoSelect);
  },

  initBattleConfig(): void {
    for (const { mark, value } of Object.values(ResTablesConfig.Ins.getTableByName('battleConfigTable'))) {
      switch (mark) {
        case 'isShowMask':
        case 'isShowDamage':
          MyTS[mark] = value === '1';
          break;
        case 'damageMin':
        case 'damageMax':
        case 'lightningChainMinRange':
          MyTS[mark] = Number(value) / 1000;
          break;
        case 'rolePlusBulletLastFrames':
        case 'minTransDistanceProbability':
        case 'maxMainSkillCounts':
          MyTS[mark] = Number(value);
      }
    }
  },

  /** By how much the active main skills multiply the damage. */
  getFixDamageUp(): number {
    return 1 + (MyTS.activeMainSkillCounts * MyTS.damageUpWhenAddNewSkill) / 1000;
  },

  setExtraDamageUp(factor: number): void {
    const [, forLosses] = LOSS_FACTORS.find(([losses]) => MyTS.lostCount >= losses) ?? [0, 1];
    MyTS.extraDamageUP = factor * forLosses;
  },

  /** For every skeleton in the battle. */
  getTimeScale(): number {
    if (!MyTS.isContinue) return 0;
    const scale = TIME_SCALES[clock.frameRate];
    if (scale === undefined) MyTS.error('frameRate有误：', clock.frameRate);
    return scale ?? 1;
  },

  /** Whether the abyss rule holds in this battle. */
  getType2Mode(id: number): boolean {
    return MyTS.type2ModeIdArr.includes(id);
  },

  /** Calls back in the n-th frame from now; never for 0. */
  setFrameOut(callback: () => void, frames: number): void {
    if (MyTS.isDebug && !Number.isInteger(frames)) MyTS.error('frame不为整数：', frames);
    timers.add(callback, frames);
  },

  /** The end of each running frame. */
  run(): void {
    MyTS.frame++;
    timers.run();
  },

  // The log

  /** The connection's steps, shown above the battle's own. */
  get otherTraceLog(): string {
    return GameSocket.Ins.otherTraceLog;
  },

  trace(...values: unknown[]): void {
    console.log(...values);
    const { traceLog } = MyTS;
    // The older half goes when it grows too long.
    const kept = traceLog.length > LOG_LENGTH ? traceLog.slice(-LOG_LENGTH / 2) : traceLog;
    MyTS.traceLog = `${kept}${values.join(',')}\n`;
  },

  error(...values: unknown[]): void {
    MyTS.trace(`Error:${values.join('')}`);
  },
};
