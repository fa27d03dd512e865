import type { Card } from '../../data/cards/card.ts';
import { GiftPassiveConfig, NewSkillConfig } from '../../tables/cards.ts';
import {
  APP,
  at,
  cardView,
  GetSkillDes,
  GetSkillName,
  GetSkillTypeText,
  Label,
  Node,
  PairRow,
  Pictures,
  passiveText,
  registerController,
  ShowItemDetails,
  Sprite,
  withPopUp,
  word,
} from '../../toolbox/index.ts';
import { presentInPair, showPair } from '../pairs.ts';

/** A pop-up with the icon, name and description of a skill, talent or clone. */
class AbilityPopUp extends withPopUp({
  name: 'UISkillDetail',
  load: cardView('cards/UISkillDetail'),
  layer: 3,
  ui: {
    title: at('content/title', Label),
    icon: Sprite,
    type: Node,
    typeText: at('content/head/type/text', Label),
    desc: Label,
    pair: PairRow,
  },
}) {
  protected describe(name: string, desc: string, type = ''): void {
    const { ui } = this;
    ui.title.text = name;
    ui.desc.text = desc;
    ui.type.active = type !== '';
    ui.typeText.text = type;
    ui.pair.node.active = false;
  }
}

/** Shows a skill of one of the player's cards, or of any card by its id. A pair skill also shows its two cards. */
export class BIZSkillDetail extends AbilityPopUp {
  override OnOpen(skillId: number, shown: Card | number): void {
    const { ui } = this;
    this.describe(GetSkillName(skillId), GetSkillDes(skillId), GetSkillTypeText(skillId));
    Pictures.GetSkillIcon(skillId, ui.icon);
    const [first, second] = NewSkillConfig.Get(skillId)?.CombRoles ?? [];
    if (!first || !second) return;
    ui.pair.node.active = true;
    showPair(ui.pair, skillId, [first, second], presentInPair([first, second], shown));
    ui.pair.Introduce([first, second], ShowItemDetails);
  }
}

/** Shows a card's talent. Callers also pass `_level` and `_extra`, which this view doesn't need. */
export class BIZTalentDetail extends AbilityPopUp {
  override OnOpen(cardId: number, talent: number, _level: number, _extra?: unknown): void {
    const row = GiftPassiveConfig.Get(cardId, talent, 1);
    if (!row) return;
    const isOpen = (APP.DATA.CardBag.Get(cardId)?.upgradelevel ?? 0) >= talent;
    this.describe(row.name, passiveText(row), word(isOpen ? 'talent_learned' : 'TapTalent_notActive'));
    Pictures.GetTalentIcon(row.Icon, this.ui.icon);
  }
}

/** Explains a clone that has more stars than the card it copies. */
export class BIZCloneDialogTips extends AbilityPopUp {
  override OnOpen(card: Card, _more?: unknown): void {
    this.describe(word('clone'), word('clone_above_awake', card.awakeLevel));
    Pictures.GetTalentIcon(11, this.ui.icon);
  }
}

registerController('BIZSkillDetail', BIZSkillDetail);
registerController('BIZTalentDetail', BIZTalentDetail);
registerController('BIZCloneDialogTips', BIZCloneDialogTips);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZSkillDetail: BIZSkillDetail;
    BIZTalentDetail: BIZTalentDetail;
    BIZCloneDialogTips: BIZCloneDialogTips;
  }
}
