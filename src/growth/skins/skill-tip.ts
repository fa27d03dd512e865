/*
 * Shows which skill a skin brings, as a line of text and a description that opens on a tap and
 * closes on its mask. The gallery calls `Show` at each refresh, so it sets the whole state anew.
 */
import { at, Label, madeOf, Node, onClick, ResTablesConfig, RichText, textOf } from '../../ui/index.ts';
import type { SkinBonus } from './gallery.ts';
import type { Wardrobe } from './wardrobe.ts';

const HAS_SKILL = 10758;
const WILL_HAVE_SKILL = 10759;

/** Names the skill that comes with a skin; a tap opens its description. */
export class SkillTip
  extends madeOf({
    tip: RichText,
    skillInfo: Node,
    skillName: Label,
    skillDesc: Label,
    mask: at('skillInfo/mask', Node),
  })
  implements SkinBonus
{
  Show(skinId: number, { table, skins }: Wardrobe): void {
    const { tip, skillInfo, skillName, skillDesc, mask } = this.ui;
    // The card is the second number of the first attribute: `[[4, 31]]` gives 31. A skin without a
    // row or attributes gives 0.
    const [, card = 0] = ResTablesConfig.Ins.getTableByName(table)[skinId]?.add_attrs[0] ?? [];
    const skill = ResTablesConfig.Ins.getTableByName('skillSelectTable')[card];
    tip.node.active = skill !== undefined;
    // A refresh or the choice of another skin closes an open description, so it never stays beside
    // a different skin's name.
    skillInfo.active = false;
    if (!skill) return;
    const text = skins().GetIsSkinActive(skinId) ? HAS_SKILL : WILL_HAVE_SKILL;
    tip.text = textOf(text, skill.title);
    skillName.text = skill.title;
    skillDesc.text = skill.content;
    onClick(tip, () => {
      skillInfo.active = true;
    });
    onClick(mask, () => {
      skillInfo.active = false;
    });
  }
}
