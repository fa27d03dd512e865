/*
 * Shows one item in a pop-up and lets the player get more of it, either from a single source in
 * the list or by one sweep over many stages. The list comes from `item-sources.ts`, and each of
 * its buttons sweeps, jumps or explains why the source is closed. The large sweep is offered once
 * the opener has said how many are needed; it goes from `askSweep`, which checks the stages, to
 * `sweep`, which checks the stamina and sends the request. After a sweep the screen below is
 * refreshed as well, because it may show the same count.
 */
import { GetGirlID } from '../../data/cards/helper/identity.ts';
import { sweepStage } from '../../panels/sweeping.ts';
import { stageOf, stagesFor } from '../../rules/item-sources.ts';
import { CharacterConfig } from '../../tables/cards.ts';
import { HeroFrameConfig, ItemConfig } from '../../tables/goods.ts';
import type { StageConfig } from '../../tables/stages.ts';
import {
  type Action,
  APP,
  askWithRetry,
  C2S,
  confirm,
  FastGet,
  FunctionType,
  GetColoredName,
  GetCountOrPieceCountSplit,
  ItemIDEnum,
  registerController,
  showAwards,
  toast,
  word,
} from '../../toolbox/index.ts';
import type { Line } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import { wholeLines } from './bag-pages.ts';
import {
  canSweep,
  isOpen,
  isWon,
  listedSources,
  openSource,
  recommended,
  sourceText,
  whyClosed,
} from './item-sources.ts';

/** An item: its description, the number held, and its sources. */
export class BIZDialogItemDetail extends WearPopUp {
  private id = 0;
  private showsSources = true;
  /** Shows "???" in place of the item. */
  private isHidden = false;
  /** How many of the item the opener needs; 0 if it didn't say. */
  private NeedItemCount = 0;

  /**
   * The number needed is not an argument: the opener passes it separately through
   * `SetSweepTargetItemCount`.
   */
  override OnOpen(id: number, showsSources = true, isHidden = false): void {
    Object.assign(this, { id, showsSources, isHidden });
  }

  /**
   * Redraws at once, because the button for the large sweep depends on this count and is absent
   * while it is 0.
   */
  SetSweepTargetItemCount(count: number): void {
    this.NeedItemCount = count;
    this.Refresh();
  }

  protected override makeRecord(): WearPopUpRecord {
    const { id, isHidden } = this;
    // Returns before anything is looked up by id, so that no name, source or button gives the item
    // away.
    if (isHidden) {
      return {
        title: word('item_detail'),
        piece: { item: 0, picture: 'icon/zzz' },
        name: '???',
        note: '???',
        lines: [],
      };
    }
    // There is only one of each head frame
    const owned = HeroFrameConfig.Get(id) ? '' : GetCountOrPieceCountSplit(id).join(' ');
    // Both a missing row and an empty description lead on to the card's introduction, which is why
    // `||` is used below and not `??`.
    const { desc = '' } = ItemConfig.Get(id) ?? {};
    return {
      title: word(this.showsSources ? 'get_ways' : 'item_detail'),
      piece: { item: id },
      name: `${GetColoredName(id)}　<size=25>${owned}</size>`,
      note: desc || (CharacterConfig.Get(id)?.intro ?? ''),
      lines: [...wholeLines(id), ...(this.showsSources ? this.sourceLines() : [])],
      actions: [...this.cardAction(), ...this.sweepActions()],
    };
  }

  /** A button to the card's own pop-up, for cards and their pieces. */
  private cardAction(): Action[] {
    // Card pieces lead to their card's id. For other items no character is found under the result,
    // and there is no button.
    const card = GetGirlID(this.id);
    if (!CharacterConfig.Get(card)) return [];
    return [this.leaveTo(word('about_card'), () => APP.BIZ.Additive('BIZPopCardDetails', card), 'teal')];
  }

  /**
   * The button stays when the player has enough and just changes its text. Items that no stage
   * drops don't get it.
   */
  private sweepActions(): Action[] {
    if (!this.NeedItemCount || !stagesFor(this.id).length) return [];
    const text = word(this.hasEnough ? 'sweep_more' : 'sweep_for', this.NeedItemCount);
    return [{ text, tone: 'gold', go: () => this.askSweep() }];
  }

  /**
   * Reads the count anew each time, so the text and the question follow what a sweep has brought.
   */
  private get hasEnough(): boolean {
    return APP.DATA.ItemBag.GetCount(this.id) >= this.NeedItemCount;
  }

  private askSweep(): void {
    // Two filters tell two refusals apart: no stage won with all stars, or none of those with
    // attempts left. If two of three stages are won and one of these has attempts, `left` holds
    // that one. A player who already has enough is asked first.
    const won = stagesFor(this.id).filter(isWon);
    const left = won.filter(canSweep).flatMap((source) => stageOf(source) ?? []);
    if (!won.length) toast(word('no_stage_is_unlock'), 1);
    else if (!left.length) toast(word('sweep_count_not_enough'), 1);
    else if (this.hasEnough) confirm(word('is_sweep_again', this.NeedItemCount), () => this.sweep(left));
    else this.sweep(left);
  }

  /** Sweeps stages that drop the item until there is enough of it. */
  private sweep(stages: readonly StageConfig[]): void {
    // The cheapest stage decides: with costs of 12 and 6, 6 stamina are enough to go on, while 5
    // open the way to get more and send nothing. `askSweep` doesn't pass an empty list, for which
    // the minimum would be Infinity.
    const price = Math.min(...stages.map(({ CostCnt }) => CostCnt));
    if (APP.DATA.ItemBag.GetCount(ItemIDEnum.Stamina) < price) {
      FastGet(ItemIDEnum.Stamina);
      return;
    }
    // The request names the item and the number wanted, not the stages.
    const wish = { itemid: this.id, count: this.NeedItemCount };
    askWithRetry(C2S('mainchapter.FastChallengeStageOptimization'), wish, ({ fawards }) => {
      // The pop-up leaves first; `refreshBelow` looks up the focused screen when it is called. The
      // awards of all the sweeps are then joined into one window.
      this.Leave();
      refreshBelow();
      showAwards(fawards.flatMap(({ award }) => award));
    });
  }

  /**
   * For a sweep from the list, after which this pop-up stays open and has to show new counts too.
   */
  private refreshAll(): void {
    this.Refresh();
    refreshBelow();
  }

  private sourceLines(): Line[] {
    const sources = listedSources(this.id);
    if (!sources.length) return [{ text: word('no_ways') }];
    const best = recommended(sources);
    return sources.map((source) => {
      const canJump = isOpen(source);
      // Sweeping needs all stars and an attempt left on the stage, and the function itself must be
      // open. Otherwise an open stage gets the button that goes there.
      const sweeps =
        canSweep(source) && APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.StageSweep, true);
      return {
        hint: (best.includes(source) ? '★ ' : '') + sourceText(source),
        button: word(canJump ? (sweeps ? 'common_saodang' : 'goto') : 'way_closed'),
        isOpen: canJump,
        // `canSweep` holds just for stages, so `stageOf` is expected to find one in the second
        // case. A closed source still reacts to the click, with the reason.
        go: () => {
          if (!canJump) toast(whyClosed(source), 1);
          else if (sweeps) sweepStage(stageOf(source)!, () => this.refreshAll());
          else {
            // Leaves before the other screen opens, so that the pop-up doesn't stay over it.
            this.Leave();
            openSource(source);
          }
        },
      };
    });
  }
}

/** Updates the count on the screen that asked for the item. */
const refreshBelow = () => APP.BIZ.Focus?.Refresh();

registerController('BIZDialogItemDetail', BIZDialogItemDetail);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZDialogItemDetail: BIZDialogItemDetail;
  }
}
