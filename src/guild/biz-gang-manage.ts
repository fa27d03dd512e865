import { C2S_GuildLeave, C2S_SetGuildAutoCheck, C2S_SetGuildMessage } from '../codec/index.ts';
import { GangManager } from '../data/index.ts';
import {
  APP,
  Button,
  confirm,
  EditBox,
  EventType,
  GangPosition,
  GuildText,
  onClick,
  RenameType,
  registerController,
  report,
  resourceManager,
  Toggle,
  withPopUp,
} from '../ui/index.ts';
import { GuildHeader } from './guild-header.ts';

const ASK_TO_LEAVE = 12155;

/**
 * The guild's texts and whether it admits players without a check. The leader and vice leaders change them; closing
 * saves. A new name costs `Parameter.GuildRenamingPrice`. Members leave the guild here: `WAIT_AFTER_LEAVING` in
 * `server/features/guild/members.ts` is how long they must wait for another one.
 */
class BIZGangManage extends withPopUp({
  name: 'UIGangManage',
  load: () => resourceManager.resGuild.loadUIGangManage(),
  ui: {
    sign: GuildHeader,
    rename_btn: Button,
    xuanyan_edit: EditBox,
    gonggao_edit: EditBox,
    allowQuickJoin_toggle: Toggle,
    leave_btn: Button,
  },
}) {
  private readonly guilds = GangManager.getInstance();
  /** What the fields showed at the opening. Another officer may change the guild's texts meanwhile. */
  private before = { announcement: '', declaration: '', auto_check: 0 };

  override OnOpen(): void {
    const { ui, guilds } = this;
    const { declaration = '', announcement = '', auto_check_app = 0 } = guilds.getMyGuildVo() ?? {};
    ui.xuanyan_edit.text = declaration;
    ui.gonggao_edit.text = announcement;
    ui.allowQuickJoin_toggle.isChecked = auto_check_app === 0;
    for (const field of [ui.xuanyan_edit, ui.gonggao_edit, ui.allowQuickJoin_toggle]) {
      field.interactable = this.mayChange;
    }
    this.before = this.entered;
    ui.rename_btn.node.active = guilds.myGuildPos === GangPosition.huiZhang;
    onClick(ui.rename_btn, () => APP.BIZ.Additive('BIZRename', RenameType.Guild));
    onClick(ui.leave_btn, () => confirm(ASK_TO_LEAVE, () => this.leaveGuild()));
    this.Listen(EventType.UPDATEOWNGANGINFO, () => this.Refresh());
  }

  override OnRefresh(): void {
    const guild = this.guilds.getMyGuildVo();
    if (guild) this.ui.sign.Show(guild, guild.fund);
  }

  override OnPassive(): void {
    if (this.ui?.isOpen && this.guilds.isJoinGang && this.mayChange) this.save();
    super.OnPassive();
  }

  private get mayChange(): boolean {
    const { myGuildPos } = this.guilds;
    return myGuildPos > 0 && myGuildPos <= GangPosition.fuHuiZhang;
  }

  private get entered() {
    const { gonggao_edit, xuanyan_edit, allowQuickJoin_toggle } = this.ui;
    return {
      announcement: gonggao_edit.text,
      declaration: xuanyan_edit.text,
      auto_check: allowQuickJoin_toggle.isChecked ? 0 : 1,
    };
  }

  private save(): void {
    if (!this.guilds.getMyGuildVo()) return;
    const { before } = this;
    const { announcement, declaration, auto_check } = this.entered;
    const say = (content: string, type: GuildText) => report(C2S_SetGuildMessage, { content, type });
    if (announcement !== before.announcement) say(announcement, GuildText.Announcement);
    if (declaration !== before.declaration) say(declaration, GuildText.Declaration);
    if (auto_check !== before.auto_check) report(C2S_SetGuildAutoCheck, { auto_check });
  }

  /** Closes first, which saves the texts: afterwards the player may no longer change them. */
  private leaveGuild(): void {
    this.Leave();
    report(C2S_GuildLeave, {});
  }
}

registerController('BIZGangManage', BIZGangManage);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangManage: BIZGangManage;
  }
}
