import {
  askWithRetry,
  Button,
  C2S,
  cardView,
  EditBox,
  onClick,
  registerController,
  showAwards,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';

/**
 * Takes a gift code, and gives its reward. Valid codes: `server/card-game/gift-codes.ts`. Each works once for a player,
 * and doesn't expire.
 */
class BIZCDK extends withPopUp({
  name: 'UICDK',
  load: cardView('shops/UICDK'),
  layer: 3,
  ui: { input: EditBox, btnOK: Button },
}) {
  override OnOpen(): void {
    const { ui } = this;
    onClick(ui.btnOK, () => {
      const cdk = ui.input.text;
      if (!cdk.trim()) toast(word('cdk_empty'), 2);
      else
        askWithRetry(C2S('useract.GetCdkAward'), { cdk }, ({ award }) => {
          if (this.IsActive) this.Leave();
          showAwards(award);
        });
    });
  }
}

registerController('BIZCDK', BIZCDK);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZCDK: BIZCDK;
  }
}
