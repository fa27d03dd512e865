import { MaskWordManager } from '../../core/words/mask-word-manager.ts';
import { cardView } from '../ground/views.ts';
import { FirstNameConfig, SecondNameConfig } from '../tables/draws.ts';
import {
  APP,
  askWithRetry,
  Button,
  C2S,
  EditBox,
  EventManager,
  EventType,
  IsUserNameInLow,
  onClick,
  registerController,
  toast,
  withView,
  word,
} from '../toolbox/index.ts';

const NO_NAME = 10737;
/** The type of a new role. There is only one. */
const TYPE = 1;

/**
 * Asks a new player for a name. It can't be closed without one. The price of later changes:
 * `server/features/rename.ts`.
 */
class BIZSetName extends withView({
  name: 'UISetName',
  load: cardView('home/UISetName'),
  layer: 3,
  pop: 'content',
  ui: { inputName: EditBox, btnRandom: Button, btnOK: Button },
}) {
  /** The name that the server gives to new players. */
  private unnamed = '';

  override OnOpen(): void {
    const { ui } = this;
    this.unnamed = APP.DATA.Role.name;
    onClick(ui.btnRandom, () => this.throwDice());
    onClick(ui.btnOK, () => void this.choose(ui.inputName.text.replace(/\s/g, '')));
    this.throwDice();
  }

  /** Closes once the player has a name: the reply to his choice may have been lost for good. */
  override OnRefresh(): void {
    if (APP.DATA.Role.name !== this.unnamed) this.Leave();
  }

  private throwDice(): void {
    const parts = [FirstNameConfig, SecondNameConfig].map((table) => oneOf(table.rows())?.Value ?? '');
    this.ui.inputName.text = parts.join('');
  }

  private async choose(name: string): Promise<void> {
    if (!name) {
      APP.Tips.Show_AutoCloseById(NO_NAME, 3);
      return;
    }
    if (!IsUserNameInLow(name)) return;
    const isMasked = MaskWordManager.getInstance().checkMaskWordToBool(name);
    const isBlocked = isMasked || (await APP.Helper.WordBlockHelper.HasBlockWords(name));
    if (!this.IsActive) return;
    if (isBlocked) {
      toast(word('illegal_nickname'), 3);
      return;
    }
    askWithRetry(C2S('cs.Create'), { name, type: TYPE }, () => {
      APP.DATA.Role.name = name;
      EventManager.TriggerListener(EventType.OnUserInfoChange);
      this.Leave();
    });
  }
}

const oneOf = <T>(rows: readonly T[]): T | undefined => rows[Math.floor(Math.random() * rows.length)];

registerController('BIZSetName', BIZSetName);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSetName: BIZSetName;
  }
}
