import { C2S_StageNext } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { clock } from '../../engine/clock/clock.ts';
import { Node } from '../../engine/node/node.ts';
import { report } from '../../net/messages.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { isKickedOut } from '../../net/socket/return-codes.ts';
import { BaseComponent, withParts } from '../../ui/view/base-component.ts';
import { holdSounds } from '../bullets/firing-sound.ts';
import { BattleStatistics } from '../core/battle-statistics.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { UIBattleMain } from '../hud/ui-battle-main.ts';
import { BattleManager } from '../referee/battle-manager.ts';
import { PetBulletManager } from '../referee/pet-bullet-manager.ts';
import { storeUnsentResult } from '../result/send-result.ts';
import { BATTLE_END } from '../result/ui-battle-over.ts';

const LOST = 0;
const WON = 1;
/** Frame rate after the end of a battle, when little moves. */
const REST_RATE = 15;

/** By battle type: the log's text for a victory, and whether the frame rate drops to `REST_RATE`. */
const VICTORIES: Record<number, { text: string; isRest?: boolean } | undefined> = {
  [BattleType.Main]: { text: '<常规模式>战斗胜利' },
  [BattleType.Abyss]: { text: '<深渊模式>全部通关', isRest: true },
  [BattleType.WorldBoss]: { text: '<世界BOSS>战斗结束', isRest: true },
  [BattleType.FreeMode]: { text: '<自由模式>战斗胜利' },
  [BattleType.Mutation]: { text: '<变异模式>战斗胜利' },
};

/** Factors on the player's damage at the first levels of an abyss chain. Later it is 1. */
const LEVEL_FACTORS = [1.2, 1.1, 1.05];

const PARTS = { animalSceneGround: Node, animalSceneFly: Node, digitNode: Node };

/**
 * The battle's main loop: runs its parts in each frame, and ends the battle when it is won or lost. It stands still in
 * a pause, during a card pick, and while a lost connection is restored. A victory is decided in
 * `src/battle/enemies/waves.ts`, a defeat in `src/battle/wall/wall-blood.ts`.
 */
export class UIBattle extends withParts(BaseComponent, PARTS) {
  pet_bulletManager!: PetBulletManager;
  uiBattleMain!: UIBattleMain;
  battleManager!: BattleManager;
  /** Called when the level can't be loaded. */
  onFail: (error: Error) => void = () => {};
  private hasBegun = false;
  private isWon = false;
  private statistics!: BattleStatistics;
  /** Number of the level in an abyss chain. */
  private type2LevCounts = 0;

  override start(): void {
    MyTS.animalSceneGround = this.animalSceneGround;
    MyTS.animalSceneFly = this.animalSceneFly;
    ObjectPond.initDamageNode(this.digitNode);

    this.pet_bulletManager = new PetBulletManager();
    this.pet_bulletManager.init(this.node);
    this.uiBattleMain = new UIBattleMain();
    this.uiBattleMain.init(this.node, this.pet_bulletManager);
    this.uiBattleMain.reset();
    this.battleManager = new BattleManager();
    this.battleManager.init(this.node, this.pet_bulletManager);
    this.countExtraDamageUp();

    this.statistics = new BattleStatistics();
    GameEvent.addEventListener(EventString.WorldBossHurt, this.countDamage, this);
    GameEvent.addEventListener(EventString.ShowPauseUI, this.showPauseUI, this);
    GameEvent.addEventListener(EventString.GameOver, this.battleOver, this);
  }

  classOver(): void {
    // The node is removed at the end of the frame, but the battle's state is gone now.
    this.enabled = false;
    if (!this.isStarted) return;
    // After a kick-out no result is stored: it could end the battle on the other device.
    if (MyTS.frame > 0 && !MyTS.isResultStored && !isKickedOut()) storeUnsentResult(this.isWon);
    GameEvent.removeListenersOf(this);
    this.statistics.classOver();
    this.pet_bulletManager.clasOver();
    this.uiBattleMain.classOver();
    this.battleManager.classOver();
  }

  private countDamage(damage: number): void {
    this.uiBattleMain.addDamage(damage);
  }

  // --- Frames

  /**
   * Runs each frame. After a lost link the battle stands still until the player is signed in again, so that the
   * server gets every report.
   */
  override update(): void {
    if (GameSocket.Ins.isRestoring) {
      holdSounds(true);
      MyTS.isResumed = true;
      return;
    }
    if (!MyTS.isPetBulletDataLoadOver) return;
    if (!this.hasBegun) this.loadLevel();
    // The guide waits until the field can be seen, as the cover does.
    if (APP.GUIDE && this.uiBattleMain.isAnimalTableLoadOver) APP.GUIDE.awaitBattleLoad = false;
    if (!MyTS.isBattleOver) this.uiBattleMain.runForEver();
    const isHeld = this.isHeld();
    holdSounds(isHeld);
    if (isHeld) return;
    this.pet_bulletManager.run();
    this.uiBattleMain.run();
    this.battleManager.run();
    this.pet_bulletManager.bulletDelletCheck();
    MyTS.run();
    MyTS.isOpenSpecialLog = false;
  }

  /** Loads the level after the shooters: its first cards may add others. */
  private loadLevel(): void {
    this.hasBegun = true;
    this.battleManager.reset().catch(this.onFail);
  }

  /** Whether the battle is paused: by the player, a panel, the cards or the guide. */
  private isHeld(): boolean {
    const { isAnimalTableLoadOver, isShowSkillTips, uiCue } = this.uiBattleMain;
    return (
      !MyTS.isContinue ||
      MyTS.isOpeningRoleSkill ||
      !isAnimalTableLoadOver ||
      isShowSkillTips ||
      uiCue.isUICueOpening ||
      !!APP.GUIDE?.IsGuiding
    );
  }

  // --- The end

  private battleOver(result: number): void {
    if (MyTS.isBattleOver) return;
    if (result === LOST) this.battleOverHandle('lose', '战斗失败', true);
    if (result !== WON) return;
    if (MyTS.battleType === BattleType.Abyss && MyTS.nextBattleId !== 0) {
      this.nextLevel();
      return;
    }
    const victory = VICTORIES[MyTS.battleType];
    if (victory) this.battleOverHandle('win', victory.text, victory.isRest);
    else MyTS.error('没有设置的战斗模式：', MyTS.battleType);
  }

  /** Continues an abyss chain with its next level. Shooters, cards and random numbers stay. */
  private nextLevel(): void {
    MyTS.passedLevels.push(MyTS.battleId);
    MyTS.battleId = MyTS.nextBattleId;
    this.countExtraDamageUp();
    this.uiBattleMain.reset();
    this.loadLevel();
    report(C2S_StageNext, {});
  }

  private countExtraDamageUp(): void {
    const factor = MyTS.battleType === BattleType.Abyss ? LEVEL_FACTORS[this.type2LevCounts++] : 1;
    MyTS.setExtraDamageUp(factor ?? 1);
  }

  private battleOverHandle(mark: 'win' | 'lose', text: string, isRest = false): void {
    MyTS.trace(text);
    if (isRest) clock.frameRate = REST_RATE;
    MyTS.isBattleOver = true;
    this.isWon = mark === 'win';
    DataHandle.traceCounts();
    this.battleManager.battleOver();
    this.pet_bulletManager.petBulletData.role.battleOver(mark);
    EventManager.TriggerListener(EventType.OnTriggerGuide, BATTLE_END);
    this.uiBattleMain.battleOver(mark, this.statistics);
  }

  private showPauseUI(): void {
    this.uiBattleMain.battleOver('pause', this.statistics);
  }
}
