import type { StageAnimal } from '../../codec/index.ts';
import { BATTLE_FRAMES, BOSS_FIGHT_SECONDS } from '../../config/limits.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { BattleType, PrivilegeSubType } from '../../core/enums/game.ts';
import { clock } from '../../engine/clock/clock.ts';
import type { Node } from '../../engine/node/node.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { FrameTimers } from './frame-timers.ts';
import type { PetAttriStru } from './pet-attri-stru.ts';
import { ROLE_FIGURES } from './role-figures.ts';
import type { ToSkillStru } from './to-skill-stru.ts';

/** Durations are multiples of it. */
const normalFrame = BATTLE_FRAMES;

/** Debug switches and fixed measures. */
const constants = {
  /**
   * On in development: battles log inconsistent data, and automatic card picks wait 4 seconds instead of 31 and need
   * no purchase. A production build turns it off.
   */
  isDebug: process.env.NODE_ENV !== 'production',
  /** Ignores the server's skill levels; every card passes its level test. */
  isSkillLocalConfig: false,
  isShowSkillSelect: true,
  /** Logs the current wave and the number of enemies for one frame. */
  isOpenSpecialLog: false,
  normalFrame,
  /** Measured engine frames per second. */
  curFrame: clock.frameRate,
  /** With `isDebug`: factors for the enemies' blood and for the damage that they take. */
  bloodUp: 1,
  damageUp: 1,
  /** Frames by which kills may prolong a sustained attack. Each frame of the attack gives one of them back. */
  reduceSutitanMaxPone: 100,
  /** Frames that an enemy stays red after a hit. */
  animalLightFrames: 10,
  /** Frames after which a flamethrower looks for another target. */
  changeTargeLeftFrames: 100,
  roleAttackActionMinFrame: 15,
  /** A shot within these last frames of an attack animation starts the next one. */
  releaseNextAttackActionLeftFrame: 10,
  /** Length of the focus beam's picture, which is stretched to reach the target. */
  type16LengthCorrect: 680,
  fireDraonAttackShowHeight: 150,
  /** Start of the character's shots: this far beside its body and above its position. */
  roleBulletInitPosX: 40,
  roleBulletInitPosY: 100,
  /** Width of the margins at both sides in which no enemies appear. */
  animalInitGapX: 50,
  /** Height above the top edge at which enemies appear. */
  animalInitYPos: 0,
};

/** The state that `reset` gives every new battle. */
const newBattle = () => ({
  /** Battle frames so far. Every report holds it. */
  frame: 0,
  /** The battle is won or lost: no enemies arrive, nothing fires or collides any more. */
  isBattleOver: false,
  /** The connection was lost during the battle: meanwhile, another one may have begun on a second device. */
  isResumed: false,
  /** The result is stored, until the server has it. */
  isResultStored: false,
  /** The player's shooters and their figures are loaded. The frame loop waits for it. */
  isPetBulletDataLoadOver: false,
  /** Kills needed for each of the next card picks. */
  selectSkillNeedAnimalCountsArr: [] as number[],
  /** Card picks so far. */
  mainBulletUpCounts: 0,
  curBattleWave: 0,
  /** The player has had enough energy for a super bullet and has not fired one since. */
  hasHadFullEnergy: false,
  /** The wall's current blood. Its full blood is `wallBlood`. */
  leftBlood: 0,
  levAnimalCounts: 0,
  levBottleCounts: 0,
  /** The next level of an abyss chain, 0 after the last. */
  nextBattleId: 0,
  /** Levels of an abyss chain that were won in this battle. */
  passedLevels: [] as number[],
  activeMainSkillCounts: 0,
  /** Ids of the abyss rules in this battle, and their texts. */
  type2ModeIdArr: [] as number[],
  type2ModeContentArr: [] as string[],

  // Sent by the server before the battle begins
  roleAttriStru: null as PetAttriStru | null,
  petAttriStruArr: [] as PetAttriStru[],
  /** Changes by the player's skill levels. Emptied once they are applied. */
  toSkillStruArr: [] as ToSkillStru[],
  // Item ids of the skins
  robotSkin: 2001000,
  wallSkin: 1901000,
  roleSkin: 905010,
  rollWeaponSkin: 4000000,
  /** The character's runes: the card that each applies, and the number of card picks after which it does. */
  roleSkillSelectUpArr: [] as number[],
  roleSkillSelectUpLevArr: [] as number[],
  /** Ids of the player's skills, and their levels. */
  skillIdArr: [] as number[],
  skillLevArr: [] as number[],
});

/** The state that `reset` leaves alone until it is set again. */
const kept = {
  /** Key of `battleInfoTable`; 90000 is the arena. */
  battleId: 0,
  /** A `BattleType`. Guild bosses have that of the world boss, the arena that of the main line. */
  battleType: 0,
  /** An arena fight: the server sends its waves. */
  isPVP: false,
  stageAnimalArr: [] as StageAnimal[],
  /** Losses of the player on this stage. */
  lostCount: 0,
  maxLevId: 0,
  /** The character's level. */
  myLev: 0,
  /** Factor on all damage by the player, from losses on this stage and levels of an abyss chain. */
  extraDamageUP: 1,
  /** Cards offered for one pick. */
  skillSelectCounts: 0,
  isAutoSelect: false,

  // Flags that the battle's screen sets
  /** False while the player pauses the battle. */
  isContinue: true,
  isOpeningRoleSkill: false,

  // Layers from back to front. They exist while a battle is open
  rootNode: null as unknown as Node,
  uiNode: null as unknown as Node,
  uiUpNode: null as unknown as Node,
  uperNode: null as unknown as Node,
  uiUpestNode: null as unknown as Node,
  /** On the battle's screen: the layers of walking and of flying enemies, and the number of enemies in both. */
  animalSceneGround: null as unknown as Node,
  animalSceneFly: null as unknown as Node,
  animalCounts: 0,

  // The field: 0 is its centre, y points up
  rootWidth: 0,
  rootHeight: 0,
  /** Height of the wall's line. */
  minPosY: 0,
  /** Upper end of ranges, which are thousandths of the way from the wall to here. */
  maxPosY: 0,
  /** Frames that a fight with a world boss lasts. */
  battleType2Frame: BOSS_FIGHT_SECONDS * normalFrame,

  // From `battleConfigTable`
  /** Draws the hit areas of bullets and enemies. */
  isShowMask: false,
  /** Frames that a super bullet lasts. */
  rolePlusBulletLastFrames: 0,
  /** Range of the random factor in each hit's damage. */
  damageMin: 0,
  damageMax: 0,
  /** The shortest jump of a lightning chain, as a share of its range. */
  lightningChainMinRange: 0,
  isShowDamage: false,
  /** The shortest way back of a teleported enemy, in thousandths of its way to the top. */
  minTransDistanceProbability: 0,
  maxMainSkillCounts: 0,
};

/** Cards offered for one pick, by battle type. In free mode, cards come from bottles. */
const CARDS_PER_PICK: Record<number, number | undefined> = {
  [BattleType.Main]: 3,
  [BattleType.Abyss]: 4,
  [BattleType.WorldBoss]: 3,
  [BattleType.FreeMode]: 0,
  [BattleType.Mutation]: 3,
};

/** Bonus for repeated losses: [all losses on this stage so far, factor on the player's damage]. */
const LOSS_FACTORS = [
  [30, 1.15],
  [20, 1.12],
  [15, 1.09],
  [10, 1.06],
  [5, 1.03],
] as const;

/** Speed of figures in the battle, by the engine's frames per second. */
const TIME_SCALES: Record<number, number | undefined> = { 15: 1, 40: 1.3, 60: 1.625 };

const timers = new FrameTimers();

/** Most letters in the log. */
const LOG_LENGTH = 200_000;

/**
 * The state of the current battle, shared by all its parts: frame count, wall blood, picks, the player's combat
 * values.
 */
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

  /** Call this once the battle's type and the size of its view are known. */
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

  /** Damage factor for the number of active main skills. */
  getFixDamageUp(): number {
    return 1 + (MyTS.activeMainSkillCounts * MyTS.damageUpWhenAddNewSkill) / 1000;
  },

  setExtraDamageUp(factor: number): void {
    const [, forLosses] = LOSS_FACTORS.find(([losses]) => MyTS.lostCount >= losses) ?? [0, 1];
    MyTS.extraDamageUP = factor * forLosses;
  },

  /** Animation speed of every skeleton in the battle; 0 while it is paused. */
  getTimeScale(): number {
    if (!MyTS.isContinue) return 0;
    const scale = TIME_SCALES[clock.frameRate];
    if (scale === undefined) MyTS.error('frameRate有误：', clock.frameRate);
    return scale ?? 1;
  },

  /** Whether this abyss rule applies in the battle. */
  getType2Mode(id: number): boolean {
    return MyTS.type2ModeIdArr.includes(id);
  },

  /** Calls `callback` in the n-th battle frame from now; never for 0. */
  setFrameOut(callback: () => void, frames: number): void {
    if (MyTS.isDebug && !Number.isInteger(frames)) MyTS.error('frame不为整数：', frames);
    timers.add(callback, frames);
  },

  /** Ends each battle frame. */
  run(): void {
    MyTS.frame++;
    timers.run();
  },

  // Log

  /** Log of the connection, shown above the battle's own. */
  get otherTraceLog(): string {
    return GameSocket.Ins.otherTraceLog;
  },

  trace(...values: unknown[]): void {
    console.log(...values);
    const { traceLog } = MyTS;
    // Drops the older half of a full log.
    const kept = traceLog.length > LOG_LENGTH ? traceLog.slice(-LOG_LENGTH / 2) : traceLog;
    MyTS.traceLog = `${kept}${values.join(',')}\n`;
  },

  error(...values: unknown[]): void {
    MyTS.trace(`Error:${values.join('')}`);
  },
};
