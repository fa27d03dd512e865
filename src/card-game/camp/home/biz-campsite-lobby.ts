/*
 * Switches between three pages, with one open at a time inside the `page` node. A click on a tab
 * goes through `open`, which closes the old page, lights the new tab and adds the new page as a
 * branch of the lobby.
 */
import {
  Button,
  cardView,
  ImageChange,
  Node,
  onClick,
  registerController,
  ShowHowToPlay,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/**
 * The order is that of the tabs, since a tab's index picks its page.
 */
const PAGES = ['BIZCampHell_1', 'BIZCampHell_2', 'BIZCampHell_3'] as const;

/**
 * The camp's lobby, with three pages: members, applications, settings. What raises the camp's level: `addPopularity` in
 * `server/card-game/camps/camps.ts`.
 */
class BIZCampsiteLobby extends withPopUp({
  name: 'UICampsiteLobby',
  load: cardView('camp/UICampsiteLobby', ...PAGES.map((name) => `camp/${name.replace('BIZ', 'UI')}`)),
  layer: 3,
  ui: { tab: [ImageChange], page: Node, btnDes: Button },
}) {
  /**
   * Index of the open page; -1 means none, so `open(0)` is not taken for a repeated click and
   * closes nothing.
   */
  private select = -1;

  override OnOpen(): void {
    this.select = -1;
    onClick(this.ui.btnDes, () => ShowHowToPlay(word('campsitelobbydes')));
    for (const [i, tab] of this.ui.tab.entries()) onClick(tab.node, () => this.open(i));
    this.open(0);
  }

  private open(page: number): void {
    if (page === this.select) return;
    const { ui } = this;
    if (this.select >= 0) this.CloseBranch(PAGES[this.select]!);
    this.select = page;
    for (const [i, tab] of ui.tab.entries()) tab.ShowImage(Number(i === page));
    this.Additive(PAGES[page]!, ui.page);
  }
}

registerController('BIZCampsiteLobby', BIZCampsiteLobby);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampsiteLobby: BIZCampsiteLobby;
  }
}
