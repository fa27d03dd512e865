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
    onClick(ui.chBtn, () => road.agree(ui.chBtn.isChecked));
    onClick(ui.startGame, () => road.start(ui.nameText.text, !ui._ysLabG.active || ui.chBtn.isChecked));
    onClick(ui.bgUser, () => this.showAccountUI());
    onClick(ui.bgServer, () => road.pickServer());
    onClick(ui._ggBtn, () => road.showNotices());
    onClick(ui._sdkBtn, () => SDKHandle.sdkReady());
    onClick(ui.btnRandTip, () => ui.showTip());
    ui.sdkGroup.active = CONFIG.GAMETARGET === GAMETARGET.WEB_SDK;
    road.open(switchToServer);
  }

  override OnPassive(): void {
    this.road?.close();
    super.OnPassive();
    resourceManager.resPrefabLogin.releaseLoginBundle();
  }

  private showAccountUI(): void {
    this.Additive('BIZAccountLogin', (name: string) => {
      checkPlayerName(name);
      this.ui.nameText.text = name;
    });
  }
}

registerController('BIZLogin', BIZLogin);

declare module '../core/screens.ts' {
  interface Screens {
    BIZLogin: BIZLogin;
  }
}
