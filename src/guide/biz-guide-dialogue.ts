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

/** By the numbers in the table. */
export enum LineType {
  /** In a small bubble. */
  Aside = 0,
  /** Along the lower edge, with whoever speaks. */
  Speech = 1,
  /** In a bubble above a control. */
  Pointing = 2,
}

export interface Line {
  type: LineType;
  content: string;
  /** "Role" or "Core". */
  portrait?: string | number;
  /** What the bubble stands above. */
  control?: Node;
  /** A tap anywhere. Without it, taps go to what lies below. */
  onTap?: () => void;
}

export const DIALOGUE = 'BIZGuideDialogue';

/** The character's robot as every player knows it. */
const CORE = 2001000;

/** From the control to the bubble's tip. */
const ASIDE = 10;
const ABOVE = 50;
/** Of the bubble's height. */
const TAIL = 20;

/** What the guide says. */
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
      this.showBubble(content, type === LineType.Pointing ? control : undefined);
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

  /** It reaches towards the middle of the screen, and becomes as high as its text. */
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
    // It goes with the hand, which hides while something lies over the control.
    this.OnUpdate = () => {
      dialogueSmall.active = APP.GUI.Search('UIGuideClick') !== null;
    };
  }
}

registerController('BIZGuideDialogue', BIZGuideDialogue);

declare module '../core/screens.ts' {
  interface Screens {
    BIZGuideDialogue: BIZGuideDialogue;
  }
}

const spoken = () => APP.BIZ.Focus?.GetBranch(DIALOGUE);

/** Over the screen that is open; in place of what was said before. */
export function say(line: Line): void {
  const open = spoken();
  if (open?.IsActive) open.OnShow(line);
  else APP.BIZ.Additive(DIALOGUE, line);
}

export function hush(): void {
  const open = spoken();
  if (open?.IsActive) APP.BIZ.BranchClose(open);
}
