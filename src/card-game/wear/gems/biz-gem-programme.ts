/*
 * Shows the gems that a card wears beside the player's saved sets, one tab for each, and lets the
 * player save, edit, rename, delete or put on a set. The tab chosen decides the whole record: a
 * saved set is compared with the card's own gems and gets four buttons, while the worn gems get
 * just the one that saves them as a set. Editing happens in a screen of its own, and the changes
 * made here refresh the view once the request is answered.
 */
import type { Card } from '../../data/cards/card.ts';
import type { GemProgramme } from '../../data/worn/gem-programmes.ts';
import { type DraftProgramme, gemRequests } from '../../data/worn/gem-requests.ts';
import { FEATURE_SLOT, fittingPlanOf } from '../../data/worn/gem-slots.ts';
import { gemsIn } from '../../rules/gems.ts';
import { APP, confirm, faceOf, registerController, toast, word } from '../../toolbox/index.ts';
import { type Tab, WearScreen, type WearScreenRecord } from '../look/wear-screen.ts';
import { featureById, gemById, openGem, slotPieces, sumLines, talentLines } from './card-gems.ts';
import { type GemFilter, giveWanted, NO_FILTER } from './gem-filter.ts';
import { renameProgramme } from './rename-programme.ts';

/**
 * The player's saved sets of gems, compared with those that a card wears. Their highest number: `GemPlanNum` in
 * `content/card-game/tables/parameters.ts`.
 */
export class BIZGemProgramme extends WearScreen {
  private cardID = 0;
  /**
   * The id of the set on view, or 0 for the gems that the card wears.
   */
  private shown = 0;
  private filter = NO_FILTER;

  override OnOpen(cardId?: number): void {
    // Without an id the former card stays. The first time, the player's first card is taken, or 0
    // if there is none, and then no record is made.
    this.cardID = cardId ?? (this.cardID || (APP.DATA.CardBag.Array[0]?.id ?? 0));
    // Opening for a given card starts with its worn gems. Opening without one keeps the tab.
    if (cardId !== undefined) this.shown = 0;
  }

  protected override makeRecord(): WearScreenRecord | null {
    const card = APP.DATA.CardBag.Get(this.cardID);
    if (!card) return null;
    const programme = APP.DATA.GemProgrammeBag.Get(this.shown);
    // If no saved set has the id in `shown`, the card stands in for it, as both have `gems` and
    // `gemfeature`.
    const { gems, gemfeature } = programme ?? card;
    // For a saved set the sums run from the worn gems to the set, so they show what a change would
    // bring. Worn gems are summed alone.
    const [sum, talents] = [
      programme ? sumLines(card.gems, gems) : sumLines(gems),
      talentLines(featureById(gemfeature), gems),
    ];
    const lines = [...sum, ...talents];
    return {
      title: '宝石方案',
      line: '换装备不如换搭配，换搭配不用花钱',
      card,
      hero: { picture: faceOf(card.id), name: programme?.name ?? card.cfg.name },
      slots: slotPieces(
        gems,
        gemfeature,
        (slot, gemId) => {
          if (gemId) openGem(gemId, slot === FEATURE_SLOT);
        },
        card,
      ),
      tabs: this.tabs(),
      lines: lines.length ? lines : [{ text: word('no_gems_yet') }],
      actions: programme
        ? [
            { text: '删掉', tone: 'coral', go: () => this.remove(programme) },
            { text: '改名', tone: 'teal', go: () => renameProgramme(programme, () => this.Refresh()) },
            { text: '修改', tone: 'blue', go: () => this.edit(programme) },
            { text: '换上', tone: 'gold', go: () => this.use(card, programme) },
          ]
        : [
            {
              text: '存成方案',
              tone: 'gold',
              // Makes a draft without an `id`, which marks it as new. The list is copied, so the
              // draft doesn't share it with the card.
              go: () => this.edit({ name: APP.DATA.GemProgrammeBag.newName, gems: [...gems], gemfeature }),
            },
          ],
      help: () => toast(word('ExclusiveGem_35'), 3),
    };
  }

  /**
   * The worn gems come first and are never filtered out. The filter button appears only when there
   * are at least two saved sets, counted before filtering.
   */
  private tabs(): Tab[] {
    const tab = (name: string, id: number): Tab => ({
      name,
      isChosen: id === this.shown,
      go: () => {
        this.shown = id;
        this.Refresh();
      },
    });
    const all = APP.DATA.GemProgrammeBag.Array;
    const { filter } = this;
    // A set passes if its gems together meet the wanted attributes. Ids without a gem give
    // undefined in the list.
    const found = all.filter(({ gems }) =>
      giveWanted(
        gems.map((id) => gemById(id)?.worn),
        filter.attributes,
      ),
    );
    // The final `true` hides the choices that apply to single gems, so that attributes alone are
    // offered.
    const choose = () => APP.BIZ.Additive('BIZGemFilter', filter, (chosen) => this.find(chosen), true);
    return [
      tab('身上的', 0),
      ...found.map(({ id, name }) => tab(name, id)),
      ...(all.length > 1 ? [{ name: '筛选', isChosen: filter !== NO_FILTER, go: choose }] : []),
    ];
  }

  private find(filter: GemFilter): void {
    this.filter = filter;
    // The set on view may not pass the new filter, so its tab could be missing. The worn gems' tab
    // is there in any case.
    this.shown = 0;
    this.Refresh();
  }

  private edit(programme: GemProgramme | DraftProgramme): void {
    // The limit on the number of sets matters for new ones only, which are known by having no
    // `id`. Saved sets can be edited even at the limit.
    if (!('id' in programme) && APP.DATA.GemProgrammeBag.IsMaxNum()) toast(word('ExclusiveGem_48'));
    else APP.BIZ.Active('BIZGemProgrammeEdit', this.cardID, programme);
  }

  private remove({ id }: GemProgramme): void {
    confirm(word('ExclusiveGem_40'), () =>
      gemRequests.DelGemProgramme(id, () => {
        // The player may have gone to another tab before the reply, and that one should stay.
        if (this.shown === id) this.shown = 0;
        this.Refresh();
      }),
    );
  }

  /** Puts on what fits. Gems for closed slots stay where they are. */
  private use(card: Card, programme: GemProgramme): void {
    // Counts the gems in the whole set and in the part that fits this card. If the set has some
    // but none fit, nothing is sent; with 3 of 5 fitting, the request goes out and the message
    // afterwards says it fitted partly.
    const [all, fitting] = [programme, fittingPlanOf(card, programme)].map(gemsIn);
    if (all && !fitting) {
      toast(word('gem_plan_fits_nowhere'), 2);
      return;
    }
    // The request waits for this pop-up to call back, so opening it changes nothing yet.
    APP.BIZ.Additive('BIZGemChangeEnsure', programme, () =>
      gemRequests.UseGemProgramme(this.cardID, programme.id, () => {
        toast(word(fitting === all ? 'ExclusiveGem_42' : 'gem_plan_fits_partly'), 2);
        this.Refresh();
      }),
    );
  }
}

registerController('BIZGemProgramme', BIZGemProgramme);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemProgramme: BIZGemProgramme;
  }
}
