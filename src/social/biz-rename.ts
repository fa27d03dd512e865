/*
 * Asks for a new name for the player or his guild, depending on the argument of `OnOpen`. Opening
 * fixes the kind and the price, on which all later steps rely, and each edit then decides whether
 * the button can be used. From the button two paths lead on: the player's name changes locally
 * only in the callback of the request, while the guild's is reported and the pop-up closes at
 * once.
 */
import { C2S_ChangeRoleName, C2S_SetGuildMessage } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import {
  APP,
  askOnce,
  audioManager,
  canPay,
  EditBox,
  EventManager,
  EventType,
  GetItemIcon$,
  IsUserNameInLow,
  ItemIDEnum,
  Label,
  MaskWordManager,
  Node,
  onClick,
  Parameter,
  parameter,
  RenameType,
  registerController,
  report,
  resourceManager,
  Sprite,
  StateButton,
  toast,
  withPopUp,
} from '../ui/index.ts';

const FORBIDDEN_WORD = 1000127;
/** Storage key: 1 after the first renaming on this device. */
const IS_RENAMED = 'FirstChangeName';
/** Kind of guild text in the request. */
const GUILD_NAME = 3;

/**
 * Renames the player or his guild. The player's first renaming is free, others cost `Parameter.PlayerRenamingPrice`,
 * a guild's `Parameter.GuildRenamingPrice`, without a limit. Longest name: `content/views/social/rename.ts`.
 */
export class BIZRename extends withPopUp({
  name: 'UIRename',
  load: () => resourceManager.resPrefabHome.loadUIRename(),
  ui: {
    inputName: EditBox,
    firstChange: Node,
    costInfo: Node,
    imgCost: Sprite,
    textCost: Label,
    btnSure: StateButton,
  },
}) {
  private changeType = RenameType.User;
  /** In diamonds. */
  private price = 0;

  override OnOpen(changeType = RenameType.User): void {
    const { ui } = this;
    this.changeType = changeType;
    this.price = this.priceNow();
    ui.inputName.text = this.current;
    ui.firstChange.active = this.price === 0;
    ui.costInfo.active = this.price > 0;
    ui.textCost.text = String(this.price);
    GetItemIcon$(ItemIDEnum.DIAMOND, null, ui.imgCost);
    onClick(ui.btnSure.node, () => this.SureChangeName());
    // `check` is passed as a bare method, so `this` has to go along as the last argument.
    for (const event of ['text-changed', 'editing-ended']) ui.inputName.node.on(event, this.check, this);
    this.check();
  }

  private get current(): string {
    if (this.changeType === RenameType.User) return APP.DATA.Role.name;
    // Without a guild the current name is empty, so any text that is typed counts as a change.
    return GangManager.getInstance().getMyGuildVo()?.name ?? '';
  }

  private priceNow(): number {
    if (this.changeType === RenameType.Guild) return parameter(Parameter.GuildRenamingPrice);
    // The role's own count wins even if it is 0; the flag on the device is read only while that
    // count is null or undefined. With a count of 0 the renaming is free although the flag may be
    // 1.
    const isRenamed = APP.DATA.Role.renamings ?? APP.PlayerPrefsManager.GetInt(IS_RENAMED, 0, true);
    return isRenamed ? parameter(Parameter.PlayerRenamingPrice) : 0;
  }

  private check(): void {
    const { text } = this.ui.inputName;
    this.ui.btnSure.Show('确定', text !== '' && text !== this.current);
  }

  SureChangeName(): void {
    const name = this.ui.inputName.text;
    // Repeats the rule of `check`, because this method can also be called without going through
    // the button.
    if (!name || name === this.current) return;
    if (this.changeType === RenameType.User) this.renamePlayer(name);
    else this.renameGuild(name);
  }

  private renamePlayer(name: string): void {
    // The name is tested first, so a name that fails never reaches the check of the diamonds.
    if (!IsUserNameInLow(name) || !canPay(ItemIDEnum.DIAMOND, this.price)) return;
    askOnce(C2S_ChangeRoleName, { name }, () => {
      APP.DATA.Role.name = name;
      APP.PlayerPrefsManager.SetInt(IS_RENAMED, 1, true);
      audioManager.playEffect('sound_change');
      this.Leave();
      // Comes after the name is stored, so a listener that reads `Role.name` finds the new one.
      EventManager.TriggerListener(EventType.OnUserInfoChange);
    });
  }

  private renameGuild(content: string): void {
    // A forbidden word leaves the pop-up open, so the player can correct the text.
    if (MaskWordManager.getInstance().checkMaskWordToBool(content)) {
      toast(FORBIDDEN_WORD, 1);
    } else if (canPay(ItemIDEnum.DIAMOND, this.price)) {
      report(C2S_SetGuildMessage, { content, type: GUILD_NAME });
      this.Leave();
    }
  }
}

registerController('BIZRename', BIZRename);

declare module '../core/screens.ts' {
  interface Screens {
    BIZRename: BIZRename;
  }
}
