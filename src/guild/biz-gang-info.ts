/*
 * Presents one guild and lets the player join or apply. What the button says follows from whether
 * the player has applied and whether the guild admits at once; joining.ts answers both and also
 * sends the application. The popup closes when a join is announced, or after a successful request
 * to a guild that admits at once.
 */
import type { Guild, Plain } from '../codec/index.ts';
import {
  EventType,
  Label,
  onClick,
  registerController,
  resourceManager,
  StateButton,
  Toggle,
  textOf,
  toast,
  withPopUp,
} from '../ui/index.ts';
import { GuildHeader } from './guild-header.ts';
import { applyTo, hasApplied, joinsAtOnce } from './joining.ts';

const JOIN = 10784;
const APPLY = 1002190;
const APPLIED = 1002193;
const SENT = 10783;

/** Shows a guild to players who may join it. Who can join is decided in `server/features/guild/joining.ts`. */
class BIZGangInfo extends withPopUp({
  name: 'UIGangInfo',
  load: () => resourceManager.resGuild.loadUIGangInfo(),
  close: 'content/boarder/btnClose',
  ui: { top: GuildHeader, xuanyan_edit: Label, allowQuickJoin_toggle: Toggle, join_btn: StateButton },
}) {
  /**
   * Opened without a guild, the popup shows an empty one instead of failing.
   */
  override OnOpen(guild: Plain<Guild> = {}): void {
    const { ui } = this;
    ui.top.Show(guild, guild.exp);
    ui.xuanyan_edit.text = guild.declaration ?? '';
    ui.allowQuickJoin_toggle.isChecked = joinsAtOnce(guild);
    // The toggle only displays the guild's rule here; the player can't change it.
    ui.allowQuickJoin_toggle.interactable = false;
    onClick(ui.join_btn.node, () => this.apply(guild));
    this.Listen(EventType.OnJoinGuild, () => this.Leave());
    if (hasApplied(guild)) ui.join_btn.Show(textOf(APPLIED), false);
    else ui.join_btn.Show(textOf(joinsAtOnce(guild) ? JOIN : APPLY));
  }

  private apply(guild: Plain<Guild>): void {
    applyTo(guild, () => {
      // The popup may have been closed before this callback runs, and then its button must not be
      // touched.
      if (!this.IsActive) return;
      if (joinsAtOnce(guild)) {
        this.Leave();
        return;
      }
      // The guild still has to decide, so the popup stays open and its button changes to the
      // applied text.
      this.ui.join_btn.Show(textOf(APPLIED), false);
      toast(SENT, 1);
    });
  }
}

registerController('BIZGangInfo', BIZGangInfo);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGangInfo: BIZGangInfo;
  }
}
