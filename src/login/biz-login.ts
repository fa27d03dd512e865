import { checkPlayerName } from '../net/login/account-name.ts';
import { hasAgreed, LoginFlow } from '../net/login/login-flow.ts';
import {
  CONFIG,
  GAMETARGET,
  onClick,
  registerController,
  resourceManager,
  SDKHandle,
  type serverVo3,
  withView,
} from '../ui/index.ts';
import { UILogin } from './ui-login.ts';

/**
 * The sign-in screen. The game starts here, and returns here after signing out. Its steps are decided in
 * `src/net/login/login-flow.ts`.
 */
export class BIZLogin extends withView({
  name: 'UILogin',
  load: () => resourceManager.resPrefabLogin.load(),
  layer: 1,
  ui: UILogin,
}) {
  private road: LoginFlow | null = null;

  /** `switchToServer`: the server that the player has chosen inside the game. */
  override OnOpen([switchToServer]: serverVo3[] = []): void {
    const { ui } = this;
    const road = new LoginFlow(ui);
    this.road = road;
    ui.init();
    ui.chBtn.isChecked = hasAgreed();
    onClick(ui.chBtn, () => this.clickGou());
    onClick(ui.startGame, () => road.start(ui.nameText.text, !ui._ysLabG.active || ui.chBtn.isChecked));
    onClick(ui.bgUser, () => this.showAccountUI());
    onClick(ui.bgServer, () => road.pickServer());
    onClick(ui._ggBtn, () => road.showNotices());
    onClick(ui._sdkBtn, () => this.clickSDKBtn());
    onClick(ui.btnRandTip, () => ui.showTip());
    ui.sdkGroup.active = CONFIG.GAMETARGET === GAMETARGET.WEB_SDK;
    road.open(switchToServer);
  }

  override OnPassive(): void {
    this.road?.close();
    super.OnPassive();
    resourceManager.resPrefabLogin.releaseLoginBundle();
  }

  /** Stores whether the player accepts the terms. */
  private clickGou(): void {
    this.road?.agree(this.ui.chBtn.isChecked);
  }

  private clickSDKBtn(): void {
    SDKHandle.sdkReady();
  }

  private showAccountUI(): void {
    this.Additive('BIZAccountLogin', (name: string) => {
      checkPlayerName(name);
      this.ui.nameText.text = name;
    });
  }

  // Not called in this client

  /** Loads nothing: `src/start/root.ts` already loads the home screen during the sign-in. */
  silenceLoad(): void {
    console.log('静默 下载 主界面资源。。。');
  }
}

registerController('BIZLogin', BIZLogin);

declare module '../core/screens.ts' {
  interface Screens {
    BIZLogin: BIZLogin;
  }
}
