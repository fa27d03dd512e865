/*
 * Shows a card's portrait with its shine, and a button that steps through the shine levels in a
 * circle.
 */
import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { Portrait } from '../../panels/portrait.ts';
import { APP, registerController, word } from '../../toolbox/index.ts';

/** Previews a card's shine, which depends on the stars of its feature gem. */
export class BIZGemRolePreivew extends Portrait {
  private level = 0;

  override OnOpen(cardId: number): void {
    this.show([cardId], cardId, () => ({ text: word('gem_shine_more'), go: () => this.shineMore() }));
    // The call to `shineMore` below adds one, so the preview opens on the level after the card's
    // own.
    this.level = APP.DATA.CardBag.Get(cardId)?.GemBrightLevel ?? 0;
    this.shineMore();
  }

  private shineMore(): void {
    const levels = SystemConfig.Get('ExGemBrightenCond') ?? [];
    // Levels run from 1 and wrap: with three, 2 gives 3 and 3 gives 1.
    this.level = (this.level % levels.length) + 1;
    this.ui.shine.Show(this.level);
    this.ui.intro.text = word('gem_shines', levels[this.level - 1]!);
  }
}

registerController('BIZGemRolePreivew', BIZGemRolePreivew);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemRolePreivew: BIZGemRolePreivew;
  }
}
