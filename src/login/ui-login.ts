import { storedName } from '../net/login/account-name.ts';
import type { LoginView } from '../net/login/login-road.ts';
import { SDKHandle } from '../net/login/sdk-handle.ts';
import type { serverVo3 } from '../net/login/server-record.ts';
import {
  APP,
  at,
  Button,
  GetRandomTip,
  Label,
  Node,
  ProgressBar,
  resourceManager,
  Toggle,
  textOf,
  tween,
} from '../ui/index.ts';
import { withParts } from '../ui/view/base-component.ts';
import { UIViewBase } from '../ui/view/ui-view-base.ts';

const parts = {
  loginInfoPanel: Node,
  loginInfoPanel0: Node,
  startGame: Button,
  _logPanelBg: Node,
  bgServer: at('bottomArea/serverPanel', Button),
  serverText: Label,
  bzImg: [Node],
  userPanel: Node,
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
} as const;

/** The sign-in screen: which of its parts show at each step. */
export class UILogin extends withParts(UIViewBase, parts) implements LoginView {
  /** As it opens: nothing to choose yet but the account. */
  init(): void {
    this.setLoginInfoVisible(true);
    this._verSion.text = textOf(10736, SDKHandle.baseLoginInfo.version);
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

  /** Slowly: what comes next may need a moment, and may be this screen again. */
  protected override popOut(then: () => void): void {
    tween(this.node).delay(0.1).to(0.25, { opacity: 0 }).call(then).start();
  }

  async loadHome(onProgress: (finished: number, total: number) => void): Promise<void> {
    await Promise.all([resourceManager.loadPrefabsInLogin({ onProgress }), APP.LoadFeatures()]);
  }
}
