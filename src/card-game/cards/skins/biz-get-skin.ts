/*
 * Presents a newly received skin and offers two ways out. Opening it fills the view from the
 * skin's table row and binds the taps to that opening's arguments. One button leads on to the
 * skins' screen, while a tap on the mask or the content just closes this one; both ways refresh
 * the owner, if there is one.
 */
import { CONFIG } from '../../../core/config.ts';
import { Platform } from '../../../core/platform/platform.ts';
import { SkinConfig } from '../../tables/goods.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  copies,
  EmojiItem,
  EventManager,
  EventType,
  FunctionType,
  Label,
  Node,
  onClick,
  Pictures,
  plainName,
  registerController,
  Sprite,
  withView,
  word,
} from '../../toolbox/index.ts';

/**
 * `BIZSkin` fits this by shape: its second parameter is optional, so `Init(2)` keeps the selected
 * skin and redraws.
 */
interface Owner {
  Init(kind: number): void;
}

/** Shows a skin that the player has just received, and the head frame and emojis that came with it. */
export class BIZGetSkin extends withView({
  name: 'UIGetSkin',
  load: cardView('cards/UIGetSkin'),
  layer: 4,
  pop: 'content',
  ui: {
    figure: CardFigure,
    name: at('content/ribbon/name', Label),
    says: Label,
    more: Node,
    frame: Node,
    frameIcon: Sprite,
    line: Node,
    emojis: copies({ emoji: at('', EmojiItem) }),
    btnGo: Button,
    btnShare: Button,
    mask: Node,
    content: Node,
  },
}) {
  /**
   * `owner` is the skins' screen if it has opened this one. `go` runs before the player goes to that screen, `back`
   * when he closes this one.
   */
  override OnOpen(
    skinId: number,
    owner?: Owner | null,
    go?: (() => void) | null,
    back?: (() => void) | null,
  ): void {
    const { ui } = this;
    // An id without a row gets a blank one, so the reads below need no null checks.
    const row = SkinConfig.Get(skinId) ?? new SkinConfig();
    ui.figure.Show(skinId);
    ui.name.text = plainName(skinId);
    const hasFrame = row.HeadFrameID > 0;
    const hasEmojis = row.EmojiID.length > 0;
    ui.more.active = hasFrame || hasEmojis;
    ui.says.text = ui.more.active ? '' : word(`skin_des_${skinId}`);
    ui.frame.active = hasFrame;
    // The line needs both neighbours: with frame 0 and two emojis, `more` shows but the line stays
    // hidden.
    ui.line.active = hasFrame && hasEmojis;
    if (hasFrame) Pictures.GetHeadFrameIMG(row.HeadFrameID, ui.frameIcon);
    ui.emojis.show(row.EmojiID, ({ emoji }, id) => {
      emoji.Show(id);
      emoji.Play(Number.POSITIVE_INFINITY);
    });
    ui.btnShare.node.active = CONFIG.IsAllowShare;
    onClick(ui.btnShare, () => Platform.platform.shareAppMessage(`我有新衣服了：${plainName(skinId)}`));
    onClick(ui.btnGo, () => {
      // Must come first: while skins are locked, neither `go` runs nor does this screen close.
      if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Skin)) return;
      go?.();
      this.Leave();
      if (owner) owner.Init(2);
      else APP.BIZ.Active('BIZSkin', 2, skinId);
    });
    // `back` comes last, so it runs after the owner's refresh and the call to `Leave`.
    const stay = () => {
      owner?.Init(2);
      EventManager.TriggerListener(EventType.OnRecvSkin);
      this.Leave();
      back?.();
    };
    for (const node of [ui.mask, ui.content]) onClick(node, stay);
  }
}

registerController('BIZGetSkin', BIZGetSkin);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGetSkin: BIZGetSkin;
  }
}
