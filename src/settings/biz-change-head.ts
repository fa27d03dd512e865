/*
 * Lets the player browse head pictures and frames in two tabs, try one on in a preview and wear
 * it. Both tabs run through the same code: `look` holds the `Look` object of the open tab, and
 * `selected` the id shown in the preview. A tab change goes through `turnTo` to `select`, which
 * redraws the preview, the button and the whole list. Wearing asks the server first, and `worn`
 * redraws after the reply.
 */
import {
  APP,
  at,
  audioManager,
  Button,
  EventManager,
  EventType,
  Label,
  Node,
  onClick,
  registerController,
  resourceManager,
  rows,
  Sprite,
  TapGroup,
  withPopUp,
} from '../ui/index.ts';
import { faces, frames, type Look } from './looks.ts';

const CELL = { icon: Sprite, lock: Node, cur: Node, select: Node, red: Node };
const TABS = [faces, frames];

/** Chooses the player's head picture and the frame around it. */
class BIZChangeHead extends withPopUp({
  name: 'UIChangeHead',
  load: () => resourceManager.resPrefabHome.loadUIChangeHead(),
  ui: {
    tapGroup: TapGroup,
    newFrame: at('content/tapGroup/tap1/red', Node),
    headList: rows(CELL),
    frameList: rows(CELL),
    IconHead: Sprite,
    IconFrame: Sprite,
    hName: Label,
    btnUse: Button,
  },
}) {
  /**
   * Set only in `turnTo`, which only the tab handler calls. So `OnOpen` must assign that handler
   * before `SetTags` picks the first tab.
   */
  private look!: Look;
  private selected = 0;

  override OnOpen(tab = 0): void {
    const { tapGroup, btnUse } = this.ui;
    this.Listen(EventType.OnCheckHeadFrameRed, this.showRed);
    onClick(btnUse, () => this.look.wear(this.selected, () => this.worn()));
    tapGroup.OnClick = (index) => {
      // Without this check, a tap on the open tab would throw the selection back to the worn look.
      if (TABS[index] !== this.look) this.turnTo(TABS[index]!);
    };
    tapGroup.SetTags(tab);
    this.showRed();
  }

  override OnRefresh(): void {
    this.select(this.selected);
  }

  private showRed(): void {
    this.ui.newFrame.active = APP.Helper.RedPointHelper.GetHeadFrameRed();
  }

  /** Shows one tab. The preview combines its selection with the worn picture or frame of the other tab. */
  private turnTo(look: Look): void {
    const { headList, frameList, IconHead, IconFrame } = this.ui;
    this.look = look;
    headList.list.node.active = look === faces;
    frameList.list.node.active = look === frames;
    faces.draw(faces.worn(), IconHead);
    frames.draw(frames.worn(), IconFrame);
    this.select(look.worn());
  }

  private select(id: number): void {
    const { look, ui } = this;
    this.selected = id;
    look.draw(id, look === faces ? ui.IconHead : ui.IconFrame);
    ui.hName.text = look.nameOf(id);
    ui.btnUse.node.active = look.isOwned(id) && id !== look.worn();
    // `delete` is true only if the id was still marked as new, so the event fires once per new
    // frame. It runs before the list is drawn, so the selected cell already shows without its red
    // dot.
    if (look === frames && APP.DATA.HeadFrame.red.delete(id)) {
      EventManager.TriggerListener(EventType.OnCheckHeadFrameRed);
    }
    const list = look === faces ? ui.headList : ui.frameList;
    list.show(look.all(), (cell, each) => {
      look.draw(each, cell.icon);
      cell.lock.active = !look.isOwned(each);
      cell.cur.active = each === look.worn();
      cell.select.active = each === id;
      cell.red.active = look === frames && APP.DATA.HeadFrame.red.has(each);
      onClick(cell.node, () => this.select(each));
    });
  }

  /** Runs after the server's reply; the player may have left by then. */
  private worn(): void {
    audioManager.playEffect('sound_change');
    // The new look is already in `APP.DATA.Role` here, so `select` hides the use button if that
    // look is still selected.
    this.Refresh();
    EventManager.TriggerListener(EventType.OnUserInfoChange);
  }
}

registerController('BIZChangeHead', BIZChangeHead);

declare module '../core/screens.ts' {
  interface Screens {
    BIZChangeHead: BIZChangeHead;
  }
}
