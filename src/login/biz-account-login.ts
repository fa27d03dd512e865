/*
 * Opens a dialog with a suggested account name and hands the accepted one to the caller's
 * callback. The callback runs only after `acceptName` returns a name.
 */
import { acceptName, suggestedName } from '../net/login/account-name.ts';
import { Button, EditBox, onClick, registerController, resourceManager, withView } from '../ui/index.ts';

/** Asks for an account name, until one is accepted. */
class BIZAccountLogin extends withView({
  name: 'UIAccountLogin',
  load: () => resourceManager.resPrefabLogin.loadAccountLogin(),
  layer: 2,
  pop: 'content',
  ui: { inputUsername: EditBox, btnLogin: Button },
}) {
  override OnOpen(onAccepted: (name: string) => void): void {
    const { inputUsername, btnLogin } = this.ui;
    inputUsername.suggest(suggestedName());
    onClick(btnLogin, () => {
      const name = acceptName(inputUsername.text);
      // A refused name leaves the dialog open with its text, so the player can correct it and tap
      // again.
      if (name === null) return;
      this.Leave();
      onAccepted(name);
    });
  }
}

registerController('BIZAccountLogin', BIZAccountLogin);

declare module '../core/screens.ts' {
  interface Screens {
    BIZAccountLogin: BIZAccountLogin;
  }
}
