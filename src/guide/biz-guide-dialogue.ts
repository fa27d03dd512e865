import {
  APP,
  at,
  GetPartnerOrCoreSpine,
  GetRoleSpine,
  loadCommonViews,
  Node,
  onClick,
  RichText,
  registerController,
  tween,
  withView,
} from '../ui/index.ts';

/** How the guide shows a line of text, by the numbers in its table. */
export enum LineType {
  /** In a small bubble. */
  Aside = 0,
  /** Along the lower edge of the screen, with a picture of the speaker. */
  Speech = 1,
  /** In a bubble above a control. */
  Pointing = 2,
  /** In a bubble beside a control. */
  Beside = 3,
}

export interface Line {
  type: LineType;
  content: string;
  /** The speaker: "Role" or "Core". */
  portrait?: string | number;
  /** The control that the bubble points at. */
  control?: Node;
  /** Runs at a tap anywhere. Without it, taps reach the screen below. */
  onTap?: () => void;
}

export const DIALOGUE = 'BIZGuideDialogue';

/** The core in its first skin. */
const CORE = 2001000;

/** Distance from the control to the bubble's tip. */
const ASIDE = 10;
const ABOVE = 50;
/** Part of the bubble's height that its tail takes. */
const TAIL = 20;

/** Shows the guide's texts. Those with a duration close by themselves: `content/tables/system/guide.ts`. */
class BIZGuideDialogue extends withView({
  name: 'UIGuideDialogue',
  load: loadCommonViews,
  layer: 5,
  ui: {
    btn: Node,
    dialogue: Node,
    left: Node,
    right: Node,
    speech: at('dialogue/text', RichText),
    next: at('dialogue/continue', Node),
    dialogueSmall: Node,
    bg: Node,
    aside: at('dialogueSmall/text', RichText),
  },
}) {
  override OnOpen(line: Line): void {
    tween(this.ui.next)
      .to(0.5, { opacity: 0 })
      .delay(0.2)
      .to(0.5, { opacity: 255 })
      .delay(0.2)
      .repeat()
      .start();
    this.OnShow(line);
  }

  OnShow({ type, content, portrait, control, onTap }: Line): void {
    const { ui } = this;
    const isSpeech = type === LineType.Speech;
    this.OnUpdate = null;
    ui.dialogue.active = isSpeech;
    ui.dialogueSmall.active = !isSpeech;
    if (isSpeech) {
      ui.speech.text = content;
      this.showSpeaker(portrait);
    } else {
      this.showBubble(content, type === LineType.Aside ? undefined : control);
      if (type === LineType.Beside && control) this.moveBeside(control);
    }
    ui.btn.active = onTap !== undefined;
    if (onTap) onClick(ui.btn, onTap);
  }

  private showSpeaker(portrait: Line['portrait']): void {
    const { left, right } = this.ui;
    left.active = portrait === 'Role';
    right.active = portrait === 'Core';
    if (left.active && !left.children.length) {
      const { PetData } = APP.DATA;
      GetRoleSpine(left, PetData.GetRoleCurSkinId(), PetData.GetCharacter()?.wpSkinId);
    }
    if (right.active && !right.children.length) GetPartnerOrCoreSpine(CORE, right);
  }

  /** The bubble opens towards the middle of the screen, and is as high as its text. */
  private showBubble(content: string, control?: Node): void {
    const { dialogueSmall, bg, aside } = this.ui;
    const margin = -aside.node.y;
    aside.text = content;
    bg.height = aside.node.height + 2 * margin + TAIL;
    const place = control ? APP.GUI.GetNodePosInUISpace(control) : null;
    const isMirrored = !!place && place.x > 0;
    bg.scaleX = isMirrored ? -1 : 1;
    aside.node.x = isMirrored ? margin - bg.width : margin;
    if (!place) return;
    dialogueSmall.setPosition(place.x + (isMirrored ? -ASIDE : ASIDE), place.y + ABOVE + bg.height);
    // Hides together with the hand, which hides while something covers the control.
    this.OnUpdate = () => {
      dialogueSmall.active = APP.GUI.Search('UIGuideClick') !== null;
    };
  }

  private moveBeside(control: Node): void {
    const { dialogueSmall, bg } = this.ui;
    const { x, y } = APP.GUI.GetNodePosInUISpace(control);
    dialogueSmall.setPosition(x + (bg.scaleX * control.width) / 2, y + bg.height / 2);
  }
}

registerController('BIZGuideDialogue', BIZGuideDialogue);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGuideDialogue: BIZGuideDialogue;
  }
}

const openDialogue = () => APP.BIZ.Focus?.GetBranch(DIALOGUE);

/** Shows a line of the guide over the open screen, instead of the previous line. */
export function showLine(line: Line): void {
  const open = openDialogue();
  if (open?.IsActive) open.OnShow(line);
  else APP.BIZ.Additive(DIALOGUE, line);
}

export function closeDialogue(): void {
  const open = openDialogue();
  if (open?.IsActive) APP.BIZ.BranchClose(open);
}
