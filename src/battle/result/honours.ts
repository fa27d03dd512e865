import { resourceManager } from '../../core/resources/resource-manager.ts';
import { tween } from '../../engine/clock/tween.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { GetPartnerOrCoreSpine, GetRoleSpine } from '../../ui/toolbox/figures.ts';
import { type Bound, bindParts } from '../../ui/view/parts.ts';
import { MyTS } from '../core/my-ts.ts';

const PARTS = { honours: Node, sky: Node, resultBack: Node, character: Node, partner: Node };
const CHARACTER_SCALE = 0.71;
const PARTNER_SCALE = 0.66;
/** Scale of the title's sign between the figures. */
const SIGN_SCALE = 2;
const CONFETTI = 'Effect/confetti';

/** After a victory, the character and a partner celebrate behind the title, beside its sign. */
export class Honours {
  private readonly ui: Bound<typeof PARTS>;
  private isThere = false;

  /** `partnerId`: item of a partner, or of the robot's skin. */
  constructor(
    view: Node,
    private readonly sign: Node,
    private readonly partnerId: number,
  ) {
    this.ui = bindParts(view, PARTS);
  }

  /** Follows the title. `scale` is that of the figures, or 0 if there is only room for the sign. */
  place(scale: number): void {
    const { honours, resultBack, character, partner } = this.ui;
    honours.y = resultBack.y;
    honours.setScale(scale || 0.5);
    character.active = partner.active = scale > 0;
    if (this.isThere) this.sign.setScale(scale * SIGN_SCALE || 1);
  }

  /** Lets all pop up, the sign first. */
  appear(scale: number): void {
    const { honours, character, partner } = this.ui;
    this.isThere = honours.active = true;
    popUp(this.sign, scale * SIGN_SCALE || 1, 0);
    this.throwConfetti();
    if (!scale) return;
    GetRoleSpine(character, MyTS.roleSkin, MyTS.rollWeaponSkin);
    popUp(character, CHARACTER_SCALE, 0.08);
    GetPartnerOrCoreSpine(this.partnerId, partner);
    popUp(partner, PARTNER_SCALE, 0.16);
  }

  private throwConfetti(): void {
    resourceManager.loadPrefab(CONFETTI, this.ui.sky, (confetti) => {
      confetti.getComponent(Skeleton)?.setAnimation(0, 'burst');
    });
  }
}

function popUp(node: Node, scale: number, delay: number): void {
  node.setScale(0);
  tween(node).delay(delay).to(0.25, { scaleX: scale, scaleY: scale }, 'backOut').start();
}
