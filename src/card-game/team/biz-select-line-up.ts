import type { Card } from '../data/cards/card.ts';
import { GetCanLineUpList } from '../data/cards/helper/line-up.ts';
import { by } from '../data/goods/sort-orders.ts';
import { roundTeams } from '../rules/rounds.ts';
import { NewSkillConfig } from '../tables/cards.ts';
import {
  APP,
  at,
  CardCell,
  cardView,
  EventType,
  ifShown,
  Label,
  Node,
  onClick,
  registerController,
  rows,
  shownRarity,
  TapGroup,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';

interface Place {
  index: number;
  type?: number;
  teamId?: number;
}

/** Lets the player choose a card for a place of a team. */
class BIZSelectLineUp extends withPopUp({
  name: 'UISelectLineUp',
  load: cardView('teams/UISelectLineUp'),
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    title: at('content/title', Label),
    tapCamp: TapGroup,
    selectScroll: rows({
      card: CardCell,
      combine: Node,
      up_girl: Node,
      elsewhere: at('elsewhere/text', Label),
      power: Label,
    }),
    nobody: Node,
  },
}) {
  private place: Place = { index: 0 };
  private race = 0;
  /** Whether a chosen card is on its way to the server. Further taps would put another one in its place. */
  private isSending = false;
  private done!: () => void;
  private cancel: (() => void) | null = null;

  override OnOpen(
    index: number,
    callBack: () => void,
    cancel?: (() => void) | null,
    type?: number,
    teamId?: number,
  ): void {
    const { ui } = this;
    this.place = { index, type, teamId };
    this.cancel = cancel ?? null;
    this.done = () => {
      callBack();
      // `cancel` runs only if the player closes the pop-up without a choice
      this.cancel = null;
      this.Leave();
    };
    if (!this.cardList.length) {
      toast(word('lack_of_cards', word('lineup')));
      this.Leave();
      return;
    }
    ui.tapCamp.SetTags(0);
    ui.tapCamp.OnClick = (race) => this.OnChooseTap(race);
    this.race = 0;
  }

  override Leave(): void {
    const { cancel } = this;
    this.cancel = null;
    super.Leave();
    cancel?.();
  }

  private get cardList(): Card[] {
    const { type, teamId } = this.place;
    return GetCanLineUpList(type, teamId);
  }

  /** 0 shows all races. */
  OnChooseTap(race: number): void {
    this.race = race;
    this.OnRefresh();
    this.ui.selectScroll.list.scrollTo(0);
  }

  /** Lists the cards by rarity; those that complete a pair come before others of the same rarity. */
  override OnRefresh(): void {
    const { ui, race, place } = this;
    const { index, type, teamId } = place;
    const standing = APP.DATA.Team.GetTeamInfo(type, teamId)?.baseids ?? [];
    const others = standing.filter((id, i) => id && i !== index);
    const partners = new Set(this.cardList.filter((card) => completesPair(card, others)));
    const cards = this.cardList.filter(({ cfg }) => !race || cfg.Race === race).sort(byStrength(partners));
    ui.title.text = word(standing[index] ? 'card_change' : 'card_choose');
    ui.nobody.active = !cards.length;
    ui.selectScroll.show(cards, ({ node, card, combine, up_girl, elsewhere, power }, one) => {
      const isLent = APP.DATA.Resonance.isPositionGirl(one.id);
      card.Show(one.cfg.ID, {
        level: one.level,
        isLent,
        stars: one.awakeLevel,
        rarity: shownRarity(one.id),
        isDressed: true,
      });
      up_girl.active = APP.DATA.LimitCopy.IsUpGirl(one.id);
      combine.active = partners.has(one);
      const other = otherTeamOf(one.id, type, teamId);
      elsewhere.node.parent!.active = other !== undefined;
      elsewhere.text = word('teamIndex', other ?? '');
      power.text = String(one.ce);
      onClick(node, () => this.choose(one));
    });
  }

  private choose(card: Card): void {
    if (this.isSending) return;
    const { index, type, teamId } = this.place;
    this.isSending = true;
    APP.DATA.Team.SetLineUp(index, card, ifShown(this.done), type, teamId, () => {
      this.isSending = false;
    });
  }
}

/** In modes with several teams: the other team that has this card, and would lose it. */
const otherTeamOf = (cardId: number, type = 0, teamId = 0): number | undefined =>
  roundTeams(type).find((id) => id !== teamId && APP.DATA.Team.CardIsLineUp(cardId, type, id));

/** Whether the card has a pair skill with one of the others. */
function completesPair({ cfg }: Card, others: readonly number[]): boolean {
  const two = NewSkillConfig.Get(cfg.CombSkill)?.CombRoles ?? [];
  return others.some((id) => id !== cfg.ID && two.includes(id));
}

const byStrength = (partners: ReadonlySet<Card>) =>
  by<Card>(
    (card) => -card.GetShowRarity(),
    (card) => -Number(partners.has(card)),
    ({ level }) => -level,
    ({ awakeLevel }) => -awakeLevel,
    ({ cfg }) => -cfg.ordering,
  );

registerController('BIZSelectLineUp', BIZSelectLineUp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSelectLineUp: BIZSelectLineUp;
  }
}
