import { SPLIT_COUNT } from '../../config/limits.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { BattleType } from '../../core/enums/game.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Prefab } from '../../engine/assets/asset.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Node } from '../../engine/node/node.ts';
import { screen } from '../../engine/platform/screen.ts';
import { Label } from '../../engine/text/label.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { cos, sin } from '../core/angles.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { PlaySoundManager } from '../core/play-sound-manager.ts';
import { AnimalHandle } from './animal-handle.ts';
import { halfWidth } from './animal-show-stru.ts';
import { AnimalTabel } from './animal-tabel.ts';
import type { BattleAnimalStru } from './battle-animal-stru.ts';
import type { BattleLevTabel } from './battle-lev-tabel.ts';
import { SpecialSkills } from './kills-and-teleports.ts';
import { battleInfo, killsForPicks, readWaves } from './level.ts';
import { getTimeStrByFrame } from './time-str.ts';
import { Waves } from './waves.ts';

const WON = 1;

/** Frames that the boss warning is shown. */
const WARNING = 100;

const REVIVES = 1;
/** The parts of a split enemy appear within this distance. */
const SPLIT_RADIUS = 100;

const PARTS = {
  sceneBack: Sprite,
  /** The level's number. */
  lev: Label,
  /** The number of waves, or of bottles in free mode. */
  value2: Label,
  battleFrame: Label,
  bossAttack: Node,
  /** Their children are templates: state effects of enemies, and effects of special skills. */
  effect: Node,
  specialSkill: Node,
};

/**
 * Spawns and runs the enemies of a level, keeps its time, and detects the victory. When enemies appear is decided in
 * `waves.ts`; length of a boss fight: `BOSS_FIGHT_SECONDS` in `src/config/limits.ts`.
 */
export class AnimalManager {
  /** One for each kind, in the order of their first appearance. */
  readonly animalHandleArr: AnimalHandle[] = [];

  private ui!: Bound<typeof PARTS>;
  /** Its children are templates for the state effects of enemies. */
  private effects!: Node;
  private specialSkills!: SpecialSkills;
  private waves!: Waves;
  private readonly figures = new Map<number, Prefab | null>();
  private readonly sounds = new PlaySoundManager();
  private warningLeftFrames = 0;
  private isClassOver = false;

  /** `view`: the battle's screen. */
  init(view: Node): void {
    this.ui = bindParts(view, PARTS);
    this.initEffect(this.ui.effect, this.ui.specialSkill);
    // The background gets as wide as the screen. Enemies would walk through its trees otherwise.
    this.ui.sceneBack.node.setScale(MyTS.rootWidth / screen.designWidth);
    this.ui.bossAttack.active = false;
    this.ui.bossAttack.setPosition(0, MyTS.rootHeight / 20);
    this.updateTime();
    GameEvent.addEventListener(EventString.TriggerAddAnimal, this.triggerAddAnimal, this);
    GameEvent.addEventListener(EventString.DestroyBottle, this.destroyBottle, this);
  }

  /** Takes the nodes whose children are templates for effects. */
  private initEffect(effect: Node, specialSkill: Node): void {
    this.effects = effect;
    this.specialSkills = new SpecialSkills(specialSkill);
  }

  classOver(): void {
    this.isClassOver = true;
    GameEvent.removeListenersOf(this);
    this.specialSkills.classOver();
    for (const handle of this.animalHandleArr) handle.classOver();
    this.animalHandleArr.length = 0;
  }

  /**
   * Loads the waves of a level and the figures of its enemies, then fires `AnimalTableLoadOver`. Rejects if the level
   * has no enemies.
   */
  async loadConfig(): Promise<void> {
    const info = battleInfo();
    resourceManager.loadSprite$(`Textures/Chapter/BattleScene/${info.map}`, this.ui.sceneBack);
    this.ui.lev.text = String(info.levId);
    MyTS.nextBattleId = info.nextId;
    const waves = readWaves();
    this.count(waves);
    if (MyTS.levAnimalCounts === 0) throw new Error(`关卡没有Animal：${MyTS.battleId}`);
    this.waves = new Waves(waves, this);
    await this.loadFigures(waves);
    if (!this.isClassOver) GameEvent.dispathEvent(EventString.AnimalTableLoadOver);
  }

  private count(waves: readonly BattleLevTabel[]): void {
    MyTS.levAnimalCounts = sum(waves, (wave) => wave.getAnimalCounts());
    MyTS.levBottleCounts = sum(waves, (wave) => wave.getBottleCounts());
    if (MyTS.battleType === BattleType.Abyss) {
      this.ui.value2.text = '';
    } else if (MyTS.battleType === BattleType.FreeMode) {
      this.ui.value2.text = String(MyTS.levBottleCounts);
    } else {
      this.ui.value2.text = String(waves.length);
      MyTS.selectSkillNeedAnimalCountsArr = killsForPicks(waves);
    }
  }

  private async loadFigures(waves: readonly BattleLevTabel[]): Promise<void> {
    const kinds = new Set(waves.flatMap(({ entries }) => entries.map(({ animalId }) => animalId)));
    const loads = [...kinds].map(async (kind) => {
      const { prefabName, attackPrefab } = rowOf(kind);
      this.figures.set(kind, await ObjectPond.readyLoad(prefabName));
      if (attackPrefab) await ObjectPond.readyLoad(attackPrefab);
    });
    await Promise.all(loads);
  }

  // --- Frames

  run(): void {
    if (!MyTS.isBattleOver) for (const spawn of this.waves.run()) this.addAnimal(spawn, true);
    MyTS.animalCounts = 0;
    for (const handle of this.animalHandleArr) {
      MyTS.animalCounts += handle.animalArr.length;
      handle.run();
    }
    this.specialSkills.run();
    if (this.warningLeftFrames > 0 && --this.warningLeftFrames === 0) this.ui.bossAttack.active = false;
    if (MyTS.isBattleOver) return;
    this.updateTime();
    const { isOpenSpecialLog, curBattleWave, animalCounts } = MyTS;
    if (isOpenSpecialLog) MyTS.trace('当前波次：', curBattleWave, '，怪物：', animalCounts);
    if (this.isBattleOver()) GameEvent.dispathEvent(EventString.GameOver, WON);
  }

  /** A fight with a world boss ends when its time is up, even if the boss has died. */
  private isBattleOver(): boolean {
    if (MyTS.battleType === BattleType.WorldBoss) return MyTS.frame >= MyTS.battleType2Frame;
    return this.waves.isOver();
  }

  private updateTime(): void {
    const { battleType, battleType2Frame, frame } = MyTS;
    const shown = battleType === BattleType.WorldBoss ? battleType2Frame - frame : frame;
    this.ui.battleFrame.text = getTimeStrByFrame(shown);
  }

  private destroyBottle(): void {
    this.waves.destroyBottle();
  }

  // --- Enemies

  /** `isDieAddAnimal`: by some rules of the abyss, the enemy revives or splits when it dies. */
  private addAnimal(spawn: BattleAnimalStru, isDieAddAnimal: boolean): void {
    const handle = this.handleOf(spawn.id);
    const x = spawn.posX ?? (2 * fightRandom.next() - 1) * halfWidth();
    const y = spawn.posY ?? MyTS.rootHeight / 2 + MyTS.animalInitYPos;
    handle.addAnimal(spawn, x, y, isDieAddAnimal);
    if (!handle.animalTabel.isGiant()) return;
    GameEvent.dispathEvent(EventString.BossComes);
    this.warningLeftFrames = WARNING;
    this.ui.bossAttack.active = true;
    this.sounds.play('battleWarning', { sound: 'battleWarning' });
  }

  private handleOf(kind: number): AnimalHandle {
    const known = this.animalHandleArr.find(({ animalTabel }) => animalTabel.id === kind);
    if (known) return known;
    const figure = this.figures.get(kind) ?? null;
    const handle = new AnimalHandle(new AnimalTabel(rowOf(kind)), figure, this.effects);
    this.animalHandleArr.push(handle);
    return handle;
  }

  private triggerAddAnimal(mode: number, spawn: BattleAnimalStru): void {
    if (mode === REVIVES) {
      this.addAnimal(spawn, false);
      return;
    }
    for (let i = 0; i < SPLIT_COUNT; i++) {
      const distance = SPLIT_RADIUS * fightRandom.next();
      const angle = 2 * Math.PI * fightRandom.next();
      const posX = spawn.posX! + distance * sin(angle);
      const posY = spawn.posY! + distance * cos(angle);
      this.addAnimal({ ...spawn, posX, posY }, false);
    }
  }

  killCurBattleLevAnimal(): void {
    for (const handle of this.animalHandleArr) handle.killCurBattleLevAnimal();
  }
}

function rowOf(kind: number): RowOf<'animalTable'> {
  return ResTablesConfig.Ins.getTableByName('animalTable')[kind]!;
}

function sum<T>(items: readonly T[], of: (item: T) => number): number {
  return items.reduce((total, item) => total + of(item), 0);
}
