import { APP } from '../../core/app.ts';
import { BattleType } from '../../core/enums/game.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { clock } from '../../engine/clock/clock.ts';
import { toast } from '../../net/feedback.ts';
import { tryRestart } from '../../net/restart.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { registerController } from '../../ui/controller/registry.ts';
import { withView } from '../../ui/view/screen.ts';
import { MyTS } from '../core/my-ts.ts';
import { battleInfo } from '../enemies/level.ts';
import { FightMusic } from './fight-music.ts';
import { Refusal } from './fight-request.ts';
import { TDStart } from './td-start.ts';

/** Seconds without a start after which the player may give the battle up. */
const WAIT_SECONDS = 20;
const TO_WAIT = '战斗迟迟没有开始，要返回吗？';

/**
 * The battle's controller, from loading until the player leaves. What a battle costs is decided in
 * `server/features/battle/challenges.ts`, what it brings in `finish.ts` beside it.
 */
export class BIZBattle extends withView({
  name: 'TDStart',
  load: () => resourceManager.resPrefabHome.loadTDStart(),
  layer: 2,
  hidesBackground: true,
  ui: TDStart,
}) {
  private static onPassiveCounts = 0;
  /** Number of battles in a row that couldn't be loaded. */
  private static failures = 0;
  private frameRate = 0;
  private isOver = false;
  private music: FightMusic | null = null;

  /** Opens with the battle's id; in the arena also with the opponent's rank and id. */
  override async OnActive(...args: unknown[]): Promise<void> {
    // A finished battle can't be reopened: the way back skips it.
    if (this.isOver) this.Leave();
    else {
      MyTS.battleId = Number(args[0]);
      await super.OnActive(...args);
    }
  }

  /** The screen's own files can't be loaded, so the server wasn't asked for the battle, and has counted nothing. */
  override GiveUp(): void {
    this.forgetChallenge();
    super.GiveUp();
  }

  override OnOpen(battleId = 0, rank = 0, uid = 0): void {
    this.frameRate = clock.frameRate;
    clock.isLively = true;
    MyTS.battleType = battleInfo().battleType;
    MyTS.trace(`关卡Id：${battleId}，关卡类型：${MyTS.battleType}`);
    const { ui } = this;
    ui.rank = rank;
    ui.uid = uid;
    ui.onFail = (error) => this.fail(error);
    const music = new FightMusic(ui);
    this.music = music;
    ui.onBegin = () => {
      BIZBattle.failures = 0;
      // New players come here first.
      resourceManager.loadPrefabsInLogin().catch(() => {});
      APP.DIALOG.TakeBack(TO_WAIT);
      music.begin();
    };
    ui.schedule(() => this.askToWait(), WAIT_SECONDS);
  }

  override OnPassive(): void {
    this.isOver = true;
    MyTS.trace('OnPassive次数：', ++BIZBattle.onPassiveCounts);
    if (!this.ui) return;
    this.ui.classOver();
    super.OnPassive();
    clock.frameRate = this.frameRate;
    clock.isLively = false;
    this.music?.end();
  }

  private fail(error: Error): void {
    MyTS.error(error.message);
    const isRefused = error instanceof Refusal;
    if (!isRefused) toast('战斗加载失败，请检查网络后重试', 2);
    this.giveUp();
    // With a working link, a new release has probably replaced the files.
    if (!isRefused && BIZBattle.failures++ > 0 && !GameSocket.Ins.isRestoring) void tryRestart();
  }

  /** Leaves a battle that hasn't begun. Later, the player leaves through the pause, which sends a result. */
  private giveUp(): void {
    if (!this.IsActive || !this.ui.isCovered) return;
    this.forgetChallenge();
    this.Leave();
  }

  /** Fights against bosses and in the arena were counted before they began. The server counts from the first report. */
  private forgetChallenge(): void {
    const { functionId } = battleInfo();
    if (functionId === BattleType.Arena) APP.DATA.Arena.ForgetChallenge();
    else APP.DATA.Stage.ForgetChallenge(functionId);
    EventManager.TriggerListener(EventType.OnBattleEnd);
  }

  private askToWait(): void {
    if (!this.ui.isCovered) return;
    APP.DIALOG.ShowMsg(0, TO_WAIT, () => this.giveUp(), null, '返回', '继续等待');
  }
}

registerController('BIZBattle', BIZBattle);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZBattle: BIZBattle;
  }
}
