/*
 * Shows one card in sections that are filled independently of each other on each refresh, and lets
 * the player undo the growth of a card that they own. The page holds two things: the record to
 * draw, and the id that was asked for. The sections compare that record with the one in the
 * player's bag to choose between the owner's view, with attributes and buttons, and a view for
 * looking only. A rebirth goes from the confirmation to the price check, the server's reply, the
 * awards and at last a refresh through the host.
 */
import { AttibuteName as A } from '../../../core/enums/game.ts';
import type { Card } from '../../data/cards/card.ts';
import { GetShowConfig, GetShowExclusive, GetSkillIDs } from '../../data/cards/helper/identity.ts';
import { canWearCore, hasBetterCore } from '../../data/red-points/of-cards.ts';
import { registerCardTab, withCardPage } from '../../panels/card-pages.ts';
import { openCore } from '../../panels/open-core.ts';
import { REBIRTH_PRICE, sacrificedFor, spentOnCard } from '../../rules/rebirth.ts';
import { talentRows } from '../../rules/talents.ts';
import { NewSkillConfig } from '../../tables/cards.ts';
import { ExclusiveConfig } from '../../tables/goods.ts';
import {
  APP,
  AttrUnit,
  askWithRetry,
  at,
  Button,
  C2S,
  canPay,
  cardView,
  confirm,
  copies,
  FunctionType,
  GetExclusiveName,
  GetSkillDes,
  GetSkillName,
  GetSkillTypeText,
  ImageChange,
  Label,
  Node,
  onClick,
  PairRow,
  Pictures,
  RichText,
  rarityIndex,
  registerController,
  Sprite,
  showAwards,
  toast,
  word,
} from '../../toolbox/index.ts';
import { presentInPair, showPair } from '../pairs.ts';

/** From this attribute on, `GetFinalAttributeValue` returns rates. */
const FIRST_RATE = A.HIT;

/**
 * The card home's page of information: attributes, skills, core, talents. Other screens use it for cards that the
 * player doesn't have. It also has the button for a rebirth. Its price, and what comes back:
 * `src/card-game/rules/rebirth.ts`.
 */
export class BIZTapCardInfoFull extends withCardPage({
  name: 'TapCardInfoFull',
  load: cardView('cards/TapCardInfoFull'),
  ui: {
    Attrs: Node,
    attr: [AttrUnit],
    btnPreview: Button,
    btnBuffs: Button,
    skills: copies({ icon: Sprite, skillName: Label, type: at('type/text', Label), desc: Label }),
    CombineInfo: Node,
    pair: PairRow,
    HeartInfo: Node,
    core: Button,
    coreTile: ImageChange,
    coreIcon: Sprite,
    coreName: RichText,
    coreDesc: Label,
    btnCore: Button,
    coreText: at('scroll/view/sections/HeartInfo/core/btnCore/label', Label),
    coreDot: Node,
    TalentInfo: Node,
    talents: copies({ icon: Sprite, text: Label, lock: Node }),
    intro: Label,
    btnReborn: Button,
  },
}) {
  /** Kept apart from `card`, which is a temporary record if the player doesn't have the card. */
  private cardId = 0;

  /**
   * Without a card, a temporary one of level 1 is made from the id, so the sections can read a
   * record in either case. A caller that passes null has to pass the id too, since it would fall
   * back to 0.
   */
  override FillData(card: Card | null, cardId = card?.id ?? 0): void {
    this.cardId = cardId;
    super.FillData(card ?? APP.DATA.CardBag.GetTempCard().InitByTest({ id: cardId, level: 1 }));
  }

  /**
   * Compares records, not ids. A temporary or foreign record of a card that the player does own
   * still counts as shown only.
   */
  private get isShownOnly(): boolean {
    return this.card !== APP.DATA.CardBag.Get(this.cardId);
  }

  override OnRefresh(): void {
    this.showAttributes();
    this.showSkills();
    this.showPair();
    this.showCore();
    this.showTalents();
    this.showRebirth();
    this.ui.intro.text = APP.DATA.CardBag.IsHaveTheHero(this.cardId)
      ? word(`card_intro_${this.cardId}`)
      : word('girl_not_get');
  }

  private showRebirth(): void {
    const { ui, card, host } = this;
    const { id, originLevel: level, exp, originAwakeLevel: awake, limitLevel: limitlevel } = card;
    const grown = { id, level, exp, awake, limitlevel };
    // An empty list hides the button below, so a card on which nothing was spent, or one that is
    // only shown, offers no rebirth.
    const goods = this.isShownOnly ? [] : spentOnCard(grown);
    ui.btnReborn.node.active = goods.length > 0;
    onClick(ui.btnReborn, () => {
      if (APP.DATA.Resonance.isPositionGirl(id)) toast(word('GirlResonance_11'));
      else {
        // Adds a second sentence to the question if the rebirth would cost something that doesn't
        // come back.
        const lost = sacrificedFor(grown);
        const question = word('reborn_sure', card.cfg.name, REBIRTH_PRICE[1]);
        confirm(lost ? question + word('reborn_loses', lost) : question, () => {
          // The price is checked after the player's yes, so what they hold at that moment counts,
          // not what they held when the question appeared.
          if (!canPay([REBIRTH_PRICE])) return;
          askWithRetry(C2S('cultivate.KnightReborn'), { baseid: id }, ({ awards }) => {
            // Resonance and awards are handled even if the player has left the page in the
            // meantime. The refresh alone needs the page to be active.
            APP.DATA.Resonance.AfterReborn();
            showAwards(awards);
            if (this.IsActive) host.RefreshAll(card);
          });
        });
      }
    });
  }

  private showAttributes(): void {
    const { ui, card } = this;
    ui.Attrs.active = !this.isShownOnly;
    if (this.isShownOnly) return;
    // The first unit shows the level and the following ones HP, ATK and DEF in this order, so the
    // layout needs at least four units.
    const [level, ...others] = ui.attr;
    level!.ShowLevel(card);
    for (const [i, attribute] of [A.HP, A.ATK, A.DEF].entries())
      others[i]!.SetAttr(attribute, card.GetFinalAttributeValue(attribute));
    onClick(ui.btnPreview, () => {
      // Object.entries gives the ids as strings, hence the conversion before the comparison.
      // Attributes below FIRST_RATE keep their raw value; from it on, the value is fetched as a
      // rate.
      const all = Object.entries(card.finalAttributes).map(([key, value]) => {
        const id = Number(key);
        return [id, id >= FIRST_RATE ? card.GetFinalAttributeValue(id) : value];
      });
      APP.BIZ.Additive('BIZAttrsDetail', Object.fromEntries(all));
    });
  }

  private showSkills(): void {
    const { card } = this;
    const skills = GetSkillIDs(card);
    onClick(this.ui.btnBuffs, () => APP.BIZ.Additive('BIZBuffDesc'));
    this.ui.skills.show(skills, ({ node, icon, skillName, type, desc }, { id }) => {
      Pictures.GetSkillIcon(id, icon);
      skillName.text = GetSkillName(id);
      type.text = GetSkillTypeText(id);
      desc.text = GetSkillDes(id);
      // The detail screen gets the record of an owned card, but the bare id if the card is only
      // shown.
      onClick(node, () => APP.BIZ.Additive('BIZSkillDetail', id, this.isShownOnly ? card.id : card));
    });
  }

  private showPair(): void {
    const { ui, card } = this;
    const { CombSkill } = GetShowConfig(card);
    const [first, second] = NewSkillConfig.Get(CombSkill)?.CombRoles ?? [];
    // The section needs both partners. A missing skill row gives an empty list, which hides it.
    ui.CombineInfo.active = first !== undefined && second !== undefined;
    if (!first || !second) return;
    const isOwned = APP.DATA.CardBag.IsHaveTheHero(this.cardId);
    const present = this.isShownOnly
      ? presentInPair([first, second], this.cardId, isOwned ? () => true : undefined)
      : presentInPair([first, second], card);
    showPair(ui.pair, CombSkill, [first, second], present);
    onClick(ui.pair.node, () =>
      APP.BIZ.Additive('BIZSkillDetail', CombSkill, this.isShownOnly ? this.cardId : card),
    );
  }

  private showCore(): void {
    const { ui, card } = this;
    const core = ExclusiveConfig.Get(GetShowExclusive(card));
    ui.HeartInfo.active = Boolean(core);
    if (!core) return;
    const worn = card.exclusive;
    ui.coreTile.ShowImage(rarityIndex(core.Rare));
    Pictures.GetExclusiveIcon(core.ID, ui.coreIcon);
    // Level and red state come from the worn core only if it is the very core that is described
    // here. If the card wears another one, the name is built without them.
    const own = worn?.id === core.ID ? worn : undefined;
    ui.coreName.text = GetExclusiveName(core.ID, 0, own?.level, own?.isRed);
    ui.coreDesc.text = word(`item_des_${core.ID}`);
    ui.btnCore.node.active = !this.isShownOnly;
    // Depends on any core being worn, even a different one from the core above: the button then
    // offers growth instead of wearing.
    ui.coreText.text = word(worn ? 'core_grow' : 'core_wear');
    ui.coreDot.active = !this.isShownOnly && (canWearCore(card) || hasBetterCore(card));
    onClick(ui.btnCore, () => openCore(card, this.host));
    onClick(ui.core, () => APP.BIZ.Additive('BIZExclusiveInfo', card, 1, core));
  }

  private showTalents(): void {
    const { ui, cardId, card } = this;
    const rows = talentRows(cardId);
    // Prefers the record in the bag, so a card that the player owns shows its real progress even
    // if the page was filled with a temporary record.
    const learned = (APP.DATA.CardBag.Get(cardId) ?? card).upgradelevel;
    const isOpen = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Talent, true);
    ui.TalentInfo.active = isOpen && rows.length > 0;
    ui.talents.show(rows, ({ node, icon, text, lock }, { GiftType, Icon, name }) => {
      Pictures.GetTalentIcon(Icon, icon);
      text.text = name;
      // Talents count from 1: with an upgrade level of 2, talents 1 and 2 are unlocked and talent
      // 3 keeps its lock.
      lock.active = learned < GiftType;
      onClick(node, () => APP.BIZ.Additive('BIZTalentDetail', cardId, GiftType, 1));
    });
  }
}

registerController('BIZTapCardInfoFull', BIZTapCardInfoFull);
registerCardTab({ index: 0, screen: 'BIZTapCardInfoFull', name: '信息', picture: 'tab/info' });

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapCardInfoFull: BIZTapCardInfoFull;
  }
}
