/*
 * Lists the notices held in `APP.DATA.GongGao` beside the text of one of them. Opening selects the
 * first, and a tap on a row runs the same `FreshSelect`, which fills the list again to move the
 * mark.
 */
import {
  APP,
  at,
  Label,
  Node,
  onClick,
  type PlayerData,
  RichText,
  registerController,
  resourceManager,
  rows,
  ScrollView,
  withView,
} from '../ui/index.ts';

type Notice = PlayerData['GongGao'][number];

/**
 * The login server's notices (`server/login/notices.ts`): a list of titles, and the text of the selected one. When it
 * opens by itself: `src/net/login/login-flow.ts`.
 */
class BIZGameNotice extends withView({
  name: 'UIGameNotice',
  load: () => resourceManager.resPrefabHome.loadUIGameNotice(),
  layer: 1,
  pop: 'ctx',
  mask: 'anyClick',
  back: ['anyClick', 'ctx/boarder/btnClose'],
  ui: {
    btnList: rows({ select: Node, text: Label }),
    _rightLab: RichText,
    _scroll: ScrollView,
    message: at('ctx/_scroll/view/content', RichText),
  },
}) {
  override OnOpen(): void {
    const [first] = APP.DATA.GongGao;
    // With no notices nothing is selected, and neither list nor text is filled.
    if (first) this.FreshSelect(first);
  }

  private FreshSelect(notice: Notice): void {
    const { btnList, _rightLab, _scroll, message } = this.ui;
    btnList.show(APP.DATA.GongGao, (row, item) => {
      row.text.text = item.Title;
      // Compares objects, not titles, so two notices with the same title aren't both marked.
      row.select.active = item === notice;
      onClick(row.node, () => this.FreshSelect(item));
    });
    _rightLab.text = notice.Title;
    message.text = notice.Msg;
    // Otherwise a new text could open at the place where the player had scrolled the previous one.
    _scroll.scrollToTop();
  }
}

registerController('BIZGameNotice', BIZGameNotice);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGameNotice: BIZGameNotice;
  }
}
