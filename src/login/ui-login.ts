import { assets } from '../engine/assets/assets.ts';
import { TouchBlocker } from '../engine/input/touch-blocker.ts';
import { storedName } from '../net/login/account-name.ts';
import type { LoginView } from '../net/login/login-flow.ts';
import type { LinkState } from '../net/socket/link-state.ts';
import {
  APP,
  at,
  Button,
  type EventCallback,
  EventManager,
  EventType,
  GameSocket,
  GetRandomTip,
  Label,
  Node,
  ProgressBar,
  resourceManager,
  SDKHandle,
  type serverVo3,
  stopTweens,
  TimeUtil,
  Toggle,
  textOf,
  tween,
  UIViewBase,
  withParts,
} from '../ui/index.ts';

/** The layer of the sign-in screen while it covers the next one: below dialogs, which report errors. */
const ABOVE_SCREENS = 4;
/** Most milliseconds to wait for the next screen's last pictures. */
const MAX_PICTURE_WAIT = 300;
/** Seconds of the fade to the next screen. */
const FADING = 0.2;
/** Seconds after a tap on the start button until its text says that the game is connecting. */
const CONNECTING_DELAY = 0.3;
/** The pulse that highlights the account button: repetitions, and seconds of each. */
const PULSES = 5;
const PULSE_SECONDS = 0.8;
const PULSE_SCALE = { scaleX: 1.12, scaleY: 1.12 };
const ENTERING: readonly LinkState[] = ['choosing', 'opening', 'signing in'];

const parts = {
  loginInfoPanel: Node,
  loginInfoPanel0: Node,
  startGame: Button,
  startText: at('loginInfoPanel/startGame/label', Label),
  _logPanelBg: Node,
  bgServer: at('bottomArea/serverPanel', Button),
  serverText: Label,
  bzImg: [Node],
  userPanel: Node,
  accountGlow: Node,
  bgUser: Button,
  nameText: Label,
  _ysLabG: Node,
  chBtn: Toggle,
  _ggBtn: at('up/_ggBtn', Button),
  _16Btn: at('up/_16Btn', Button),
  sdkGroup: Node,
  _sdkBtn: Button,
  btnRandTip: Button,
  tip: at('bottomArea/tip', Label),
  loadG: Node,
  ProgressBar: ProgressBar,
  progressText: Label,
  log_jinduguang: Node,
  _verSion: Label,
  battleCover: Node,
} as const;

/** The parts of the sign-in screen, which show and hide step by step. */
export class UILogin extends withParts(UIViewBase, parts) implements LoginView {
  private waited = 0;

  override update(seconds: number): void {
    this.waited = ENTERING.includes(GameSocket.Ins.state) ? this.waited + seconds : 0;
    this.startText.text = this.waited > CONNECTING_DELAY ? '正在进入…' : '开始游戏';
  }

  /** The first state: only the account can be chosen. */
  init(): void {
    this.setLoginInfoVisible(true);
    this._verSion.text = textOf(10736, SDKHandle.baseLoginInfo.version); // 版本号：V{0}
    this.nameText.text = storedName() || this.nameText.text;
    for (const part of [this._ggBtn, this.tip]) part.node.active = false;
    this.loadG.active = false;
    this.showTip();
  }

  showTip(): void {
    this.tip.text = GetRandomTip();
  }

  setLoginInfoVisible(isShown: boolean): void {
    this.loginInfoPanel.active = isShown;
    this.loginInfoPanel0.active = isShown;
  }

  showOrHideStartGame(isShown: boolean): void {
    this.startGame.node.active = isShown;
    this._logPanelBg.active = isShown;
  }

  showStartButton(): void {
    this.startGame.node.active = true;
  }

  showOrHideServerPanel(isShown: boolean): void {
    this.bgServer.node.active = isShown;
  }

  showOrHideUserPanel(isShown: boolean): void {
    this.userPanel.active = isShown;
  }

  highlightAccount(): void {
    const { userPanel, accountGlow } = this;
    const beat = PULSE_SECONDS / 2;
    stopTweens(userPanel);
    stopTweens(accountGlow);
    tween(userPanel).to(beat, PULSE_SCALE).to(beat, { scaleX: 1, scaleY: 1 }).repeat(PULSES).start();
    tween(accountGlow).to(beat, { opacity: 255 }).to(beat, { opacity: 0 }).repeat(PULSES).start();
  }

  showNoticeButton(): void {
    this._ggBtn.node.active = true;
  }

  showServer({ name, badge }: serverVo3): void {
    this.serverText.text = name;
    this.bzImg.forEach((lamp, i) => {
      lamp.active = i === badge;
    });
  }

  showLoading(): void {
    this.tip.node.active = true;
    this.loadG.active = true;
    this._ggBtn.node.active = false;
    this._16Btn.node.active = false;
    this.setLoginInfoVisible(false);
    this.showOrHideServerPanel(false);
  }

  showProgress(percent: number): void {
    const { x, width } = this.ProgressBar.node;
    this.ProgressBar.progress = percent / 100;
    this.log_jinduguang.x = x + width * (percent / 100 - 0.5);
    this.progressText.text = `加载中...${percent}%`;
  }

  /** After the sign-in, keeps covering the next screen until that has loaded completely. */
  protected override popOut(then: () => void): void {
    const fade = () => tween(this.node).to(FADING, { opacity: 0 }).call(then).start();
    if (!this.loadG.active) {
      fade();
      return;
    }
    this.showProgress(100);
    APP.GUI.SetLayer(ABOVE_SCREENS, this);
    const blocker = this.node.addComponent(TouchBlocker);
    // Hides the covered screens, to save drawing.
    const showScreens = (isShown: boolean) => {
      for (let i = 0; i < ABOVE_SCREENS; i++) APP.GUI.getGUILayers(i).opacity = isShown ? 255 : 0;
    };
    showScreens(false);
    const announceBattle = () => this.announceBattle();
    const lift: EventCallback = async ([name]) => {
      if (name !== APP.BIZ.Focus?.Name) return;
      EventManager.RemoveListener(EventType.OnBIZActive, lift);
      EventManager.RemoveListener(EventType.OnEnterBattle, announceBattle);
      await Promise.race([assets.settled(), TimeUtil.waitSeconds(MAX_PICTURE_WAIT)]);
      blocker.enabled = false;
      showScreens(true);
      fade();
    };
    EventManager.AddListener(EventType.OnBIZActive, lift);
    EventManager.AddListener(EventType.OnEnterBattle, announceBattle);
  }

  /**
   * New players go straight into their first battle. Its files can take as long as those before it, without moving the
   * progress bar.
   */
  private announceBattle(): void {
    this.battleCover.active = true;
    tween(this.battleCover).to(FADING, { opacity: 255 }).start();
  }

  async loadHome(isNew: boolean, onProgress: (finished: number, total: number) => void): Promise<void> {
    const startsWithBattle = isNew && !APP.OpenOtherGame;
    const views = startsWithBattle
      ? resourceManager.loadMainBar({ onProgress })
      : resourceManager.loadPrefabsInLogin({ onProgress });
    await Promise.all([views, APP.LoadFeatures()]);
  }
}
