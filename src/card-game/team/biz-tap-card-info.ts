/*
 * Draws a short summary of one card and links each part of it to the screen with the details.
 * Skills, talents, core and equipment are all reduced to the same `Feature` shape, so one loop
 * draws them in that order. `OnRefresh` rebuilds the whole list from the card, and the only thing
 * a tap does is call the feature's `go`.
 */
import { AttibuteName as A } from '../../core/enums/game.ts';
import { GetShowExclusive, GetSkillIDs } from '../data/cards/helper/identity.ts';
import { hasFreeOwnCore } from '../data/red-points/of-cards.ts';
import { CARD_PAGES, withCardPage } from '../panels/card-pages.ts';
import { openCore } from '../panels/open-core.ts';
import { talentRows } from '../rules/talents.ts';
import {
  APP,
  AttrUnit,
  at,
  cardView,
  copies,
  FunctionType,
  GetSkillTypeText,
  Label,
  Node,
  onClick,
  Pictures,
  plainName,
  put,
  registerController,
  Sprite,
  word,
} from '../toolbox/index.ts';

/**
 * What one icon of the summary needs. `isLocked` only shows the lock: a tap still calls `go`, so a
 * feature that must not open has to check that itself.
 */
interface Feature {
  text: string;
  isLocked?: boolean;
  hasNews?: boolean;
  picture(sprite: Sprite): void;
  go(): void;
}

/** The team screen's summary of a card: attributes, skills, talents, core, equipment. */
export class BIZTapCardInfo extends withCardPage({
  name: 'TapCardInfo',
  load: cardView('teams/TapCardInfo'),
  ui: {
    who: at('hello/text', Label),
    attr: [AttrUnit],
    traits: copies({ icon: Sprite, text: Label, lock: Node, dot: Node }),
  },
}) {
  override OnRefresh(): void {
    const { ui, card } = this;
    // The page can be refreshed before it has a card. The methods below rely on this check and
    // read `card` without one of their own.
    if (!card) return;
    ui.who.text = plainName(card.cfg.ID);
    // The first attribute unit shows the level, and the next three take HP, ATK and DEF in that
    // order, so the view has to hold at least four units.
    const [level, ...others] = ui.attr;
    level!.ShowLevel(card);
    for (const [i, id] of [A.HP, A.ATK, A.DEF].entries())
      others[i]!.SetAttr(id, card.GetFinalAttributeValue(id));
    // `core` may give null, which the filter removes. The compiler does not see that, hence the
    // cast below.
    const traits = [...this.skills(), ...this.talents(), this.core(), this.equipment()].filter(Boolean);
    ui.traits.show(traits as Feature[], ({ node, icon, text, lock, dot }, trait) => {
      trait.picture(icon);
      text.text = trait.text;
      lock.active = trait.isLocked ?? false;
      dot.active = trait.hasNews ?? false;
      onClick(node, trait.go);
    });
  }

  private skills(): Feature[] {
    const { card } = this;
    // At most three skills are shown, in the order `GetSkillIDs` gives them; a card with fewer
    // gets fewer icons.
    return GetSkillIDs(card)
      .slice(0, 3)
      .map(({ id }) => ({
        text: GetSkillTypeText(id),
        picture: (sprite) => Pictures.GetSkillIcon(id, sprite),
        go: () => APP.BIZ.Additive('BIZSkillDetail', id, card),
      }));
  }

  private talents(): Feature[] {
    const { card } = this;
    // While talents are closed to the player they are left out altogether, unlike equipment, which
    // stays visible with a lock.
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Talent, true)) return [];
    // `GiftType` serves as the level that opens a talent: at upgrade level 3, talent 3 is open (3
    // < 3 is false) and talent 4 is locked.
    return talentRows(card.id).map(({ GiftType, Icon }) => ({
      text: word('talent_short', GiftType),
      isLocked: card.upgradelevel < GiftType,
      picture: (sprite) => Pictures.GetTalentIcon(Icon, sprite),
      go: () => APP.BIZ.Additive('BIZTalentDetail', card.id, GiftType, card.upgradelevel),
    }));
  }

  private core(): Feature | null {
    const { card } = this;
    // Takes the core the card wears, or else the one to show for this card, so that a card without
    // a core still gets an icon, with a lock. Without either id there is no feature.
    const id = card.exclusive?.id ?? GetShowExclusive(card);
    if (!id || !APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore, true)) return null;
    return {
      text: card.exclusive ? `+${card.exclusive.level}` : word('core'),
      isLocked: !card.exclusive,
      hasNews: hasFreeOwnCore(card),
      picture: (sprite) => Pictures.GetExclusiveIcon(id, sprite),
      go: () => openCore(card, this.host),
    };
  }

  private equipment(): Feature {
    const { card } = this;
    // One check for two uses: drawing passes true to stay silent on every refresh, while a tap
    // passes false.
    const isOpen = (isSilent: boolean) =>
      APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.Equipment, isSilent);
    return {
      text: word('wear'),
      isLocked: !isOpen(true),
      picture: (sprite) => put(sprite, 'item/coat'),
      go: () => {
        // Checked again on the tap, because the lock alone does not stop it. The line-up is passed
        // as a shallow copy, so replacing a place in one object leaves the other as it was.
        if (isOpen(false))
          APP.BIZ.Active('BIZCardHome', { ...APP.DATA.Team.lineup }, card.uniqueId, CARD_PAGES.equipment);
      },
    };
  }
}

registerController('BIZTapCardInfo', BIZTapCardInfo);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZTapCardInfo: BIZTapCardInfo;
  }
}
