/*
 * Shows one player's name, level and home card, fetched afresh by `uid`. `OnOpen` passes the
 * number to `ShowPlayerInfo`, which fills the window when the reply comes.
 */
import { MiniUserInfoType as Flag } from '../../tables/enums/modes.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  ChatWithOne,
  cardView,
  Label,
  Node,
  onClick,
  plainName,
  registerController,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/** Another player's profile, with the card that he has chosen for his home. */
class BIZPlayerInfo extends withPopUp({
  name: 'UICardPlayerInfo',
  load: cardView('camp/UICardPlayerInfo'),
  layer: 3,
  ui: {
    title: Label,
    figure: CardFigure,
    zzz: Node,
    level: at('content/level/text', Label),
    line: Label,
    btnChat: Button,
  },
}) {
  /**
   * Opened without a `uid`, the window asks for nothing until `ShowPlayerInfo` is called.
   */
  override OnOpen(uid?: number): void {
    if (uid !== undefined) this.ShowPlayerInfo(uid);
  }

  /** `_hidesBattle` hides a challenge button in other clients; this view has none. */
  ShowPlayerInfo(uid: number, _hidesBattle?: boolean): void {
    // Each flag asks for one part of the record; a further field on this view needs its flag here.
    const flags = Flag.getFlagUserName | Flag.getFlagUserLevel | Flag.getFlagUserHome;
    APP.Helper.NetworkHelper.GetRankListUserInfos(flags, [uid], ([user]) => {
      // The window may be closed by now, or the server may know no such player; the labels are
      // then left alone.
      if (!this.IsActive || !user) return;
      const { ui } = this;
      ui.title.text = user.name;
      ui.level.text = `${user.level}级`;
      // Without a home card `defaulthome` is 0: the sleeping sign appears and the line says that
      // nobody is there.
      ui.zzz.active = !user.defaulthome;
      ui.figure.ShowHost(user.defaulthome);
      ui.line.text = user.defaulthome
        ? word('player_greets', plainName(user.defaulthome))
        : word('player_has_nobody');
      // The player's own profile has no chat button.
      ui.btnChat.node.active = uid !== APP.DATA.Role.id;
      onClick(ui.btnChat, () => ChatWithOne(uid));
    });
  }
}

registerController('BIZPlayerInfo', BIZPlayerInfo);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZPlayerInfo: BIZPlayerInfo;
  }
}
