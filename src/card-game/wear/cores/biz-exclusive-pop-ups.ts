/*
 * Shows two pop-ups about a core made for a single card: one celebrates that the card has just put
 * it on, the other describes it from its table row alone, without an entry in the bag. Each keeps
 * what `OnOpen` receives and turns it into a record whenever it is drawn.
 */
import { TimeUtil } from '../../../core/time/time-util.ts';
import type { Card } from '../../data/cards/card.ts';
import type { Exclusive } from '../../data/worn/exclusives.ts';
import { ExclusiveConfig, ItemConfig } from '../../tables/goods.ts';
import { FastGet, GetExclusiveName, plainName, registerController, word } from '../../toolbox/index.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import { coreLines, type ShownCore, stepLines } from './core-lines.ts';

/** Milliseconds in which the player sees the core on the card, before the pop-up covers both. */
const MOMENT = 1500;

/** Shown when a card puts on the core that was made for it. */
export class BIZExclusiveActive extends WearPopUp {
  private exclusive!: Exclusive;
  private card!: Card;

  protected override async Prepare(): Promise<void> {
    await TimeUtil.waitSeconds(MOMENT);
  }

  override OnOpen(exclusive: Exclusive, card: Card): void {
    Object.assign(this, { exclusive, card });
  }

  protected override makeRecord(): WearPopUpRecord {
    const { exclusive, card } = this;
    // Takes only the special passives. Those above the core's level stay in the list with their
    // level in front, so on a core at level 0 one that unlocks at 5 starts with "+5".
    const specials = stepLines(exclusive, true);
    return {
      title: '物归原主',
      piece: { item: exclusive.id, wearer: card.id },
      name: GetExclusiveName(exclusive.id),
      note: word('core_found_owner', card.cfg.name),
      lines: [{ text: ItemConfig.Get(exclusive.id)?.desc ?? '' }, { head: '绝活' }, ...specials],
      actions: [this.leaveTo('收好', () => {}, 'gold')],
    };
  }
}

/** The core that was made for a card, for players who don't have it. */
export class BIZExclusiveInfo extends WearPopUp {
  private core!: ShownCore;
  /**
   * Whether the red preview is on. It changes the colouring of the name and the hint and button in
   * the lines, never the core itself.
   */
  private RedTap = false;

  override OnOpen(card: Card, _kind: number, row?: InstanceType<typeof ExclusiveConfig>): void {
    // A row passed in wins over the one that the card's own table entry names. The empty row at
    // the end keeps `cfg` defined, since `makeRecord` reads its fields unchecked.
    const cfg = row ?? ExclusiveConfig.Get(card.cfg.Exclusive) ?? new ExclusiveConfig();
    // A plain object is enough, because the line builders need just these three fields. Level 0
    // makes every passive with a higher level appear as not yet reached.
    this.core = { id: cfg.ID, level: 0, cfg };
  }

  protected override makeRecord(): WearPopUpRecord {
    const { core, RedTap } = this;
    return {
      title: '核心',
      piece: { item: core.id },
      name: GetExclusiveName(core.id, 0, 0, RedTap),
      note: word('exclusive_by', plainName(core.cfg.CharactorID)),
      lines: coreLines(core, RedTap, () => {
        // The record is built from this flag, so it must change before the redraw. A second tap
        // brings back the first view.
        this.RedTap = !this.RedTap;
        this.Refresh();
      }),
      actions: [this.leaveTo('去找它', () => FastGet(core.id), 'gold')],
    };
  }
}

registerController('BIZExclusiveActive', BIZExclusiveActive);
registerController('BIZExclusiveInfo', BIZExclusiveInfo);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZExclusiveActive: BIZExclusiveActive;
    BIZExclusiveInfo: BIZExclusiveInfo;
  }
}
