import { C2S_StageNext } from '../../codec/index.ts';
import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { clock } from '../../engine/clock/clock.ts';
import { Node } from '../../engine/node/node.ts';
import { report } from '../../net/messages.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { BaseComponent, withParts } from '../../ui/view/base-component.ts';
import { BattleStatistics } from '../core/battle-statistics.ts';
import { DataHandle } from '../core/data-handle.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { MyTS } from '../core/my-ts.ts';
import { ObjectPond } from '../core/object-pond.ts';
import { UIBattleMain } from '../hud/ui-battle-main.ts';
import { BattleManager } from '../referee/battle-manager.ts';
import { PetBulletManager } from '../referee/pet-bullet-manager.ts';
import { loseOffline } from '../result/tell-result.ts';
import { BATTLE_END } from '../result/ui-battle-over.ts';

const LOST = 0;
const WON = 1;
/** Little moves once a battle is decided. */
const REST_RATE = 15;

/** By battle type: what the log says of a victory, and whether little moves after it. */
const VICTORIES: Record<number, { text: string; isRest?: boolean } | undefined> = {
  [BattleType.Main]: { text: '<常规模式>战斗胜利' },
  [BattleType.Abyss]: { text: '<深渊模式>全部通关', isRest: true },
  [BattleType.WorldBoss]: { text: '<世界BOSS>战斗结束', isRest: true },
  [BattleType.FreeMode]: { text: '<自由模式>战斗胜利' },
  [BattleType.Mutation]: { text: '<变异模式>战斗胜利' },
};

/** The damage factors of an abyss chain's first levels; 1 for all others. */
const LEVEL_FACTORS = [1.2, 1.1, 1.05];

const PARTS = { animalSceneGround: Node, animalSceneFly: Node, digitNode: Node, cueScene: Node };

/** On the battle's screen: leads the battle's parts from frame to frame and decides how it ends. */
export class UIBattle extends withParts(BaseComponent, PARTS) {
  pet_bulletManager!: PetBulletManager;
  uiBattleMain!: UIBattleMain;
  battleManager!: BattleManager;
  /** Told when the level can't be fought. */
  onFail: (error: Error) => void = () => {};
  private hasBegun = false;
  private statistics!: BattleStatistics;
  /** Levels of an abyss chain so far. */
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
    // The node goes only at the end of the frame, and the battle's state is gone by then.
    this.enabled = false;
    if (!this.isStarted) return;
    if (this.hasBegun && !MyTS.isBattleOver && GameSocket.Ins.state !== 'live') loseOffline();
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

  /** While the server can't hear of everything, nothing moves: after a lost link until the player is signed in again. */
  override update(): void {
    if (GameSocket.Ins.isRestoring) return;
    if (!MyTS.isPetBulletDataLoadOver) return;
    if (!this.hasBegun) this.loadLevel();
    // The cover lifts by the same sign: nobody speaks before the field is there.
    if (APP.GUIDE && this.uiBattleMain.isAnimalTableLoadOver) APP.GUIDE.awaitBattleLoad = false;
    if (!MyTS.isBattleOver) this.uiBattleMain.runForEver();
    if (this.isHeld()) return;
    this.pet_bulletManager.run();
    this.uiBattleMain.run();
    this.battleManager.run();
    this.pet_bulletManager.bulletDelletCheck();
    MyTS.run();
    MyTS.isOpenSpecialLog = false;
  }

  /** Not before the shooters are there: the first cards may bring more of them. */
  private loadLevel(): void {
    this.hasBegun = true;
    this.battleManager.reset().catch(this.onFail);
  }

  /** By the player, a panel, the cards or the guide. */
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
    if (result === LOST) this.end('lose', '战斗失败', true);
    if (result !== WON) return;
    if (MyTS.battleType === BattleType.Abyss && MyTS.nextBattleId !== 0) {
      this.nextLevel();
      return;
    }
    const victory = VICTORIES[MyTS.battleType];
    if (victory) this.end('win', victory.text, victory.isRest);
    else MyTS.error('没有设置的战斗模式：', MyTS.battleType);
  }

  /** The battle goes on in place: with its shooters, its cards and its numbers. */
  private nextLevel(): void {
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

  private end(mark: 'win' | 'lose', text: string, isRest = false): void {
    MyTS.trace(text);
    if (isRest) clock.frameRate = REST_RATE;
    MyTS.isBattleOver = true;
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
