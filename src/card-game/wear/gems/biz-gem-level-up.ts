/*
 * Feeds other gems and sugar items to one gem to raise its level. Food tapped by the player
 * collects in a map, and from it come the experience gained, the preview of the new level and the
 * price, all worked out afresh at each refresh. Sugar goes through a pop-up that asks for a
 * number, while a gem is simply switched on or off. Feeding sends a copy of the selection, and the
 * reply clears from the map just what was sent.
 */
import { heldItems } from '../../data/goods/items.ts';
import { by } from '../../data/goods/sort-orders.ts';
import { gemRequests } from '../../data/worn/gem-requests.ts';
import type { CardGem } from '../../data/worn/gems.ts';
import { experienceAsFood, experienceLeft, feedGem, feedingCosts } from '../../rules/gems.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { GemLevelCostConfig, GemLevelDataConfig, ItemConfig } from '../../tables/goods.ts';
import {
  type Action,
  APP,
  canPay,
  GetItemName,
  ifStaying,
  itemPath,
  registerController,
  shortCount,
  toast,
  word,
} from '../../toolbox/index.ts';
import { attributeLines, type Line, valuesOf } from '../look/lines.ts';
import type { Piece } from '../look/piece.ts';
import type { WearScreenRecord } from '../look/wear-screen.ts';
import { lockLines } from './biz-gem-details.ts';
import { entryLines, gemById, gemPiece, openGem } from './card-gems.ts';
import { GemScreen } from './gem-screen.ts';

/** Gems that the player has marked to be used up last, then the rarest first. */
const rarestFirst = by<CardGem>(
  (gem) => Number(gem.IsAbandon()),
  ({ cfg }) => -(cfg.GemRare + cfg.Rarity),
  ({ cfg }) => -cfg.GemQuality,
  ({ level }) => -level,
  ({ baseID }) => -baseID,
  ({ uniqueID }) => -uniqueID,
);

/**
 * Tells the two kinds of key in the selection apart: item ids of sugar from unique ids of gems. An
 * id with no item entry isn't sugar.
 */
const isSugar = (id: number): boolean => ItemConfig.Get(id)?.MinorType === ItemMinorType.Gem_Exp;

/**
 * Levels a gem up with sugar and other gems. Costs: `content/card-game/tables/gems.ts`. There is no daily limit. Unlock
 * level: `GemLevelUp` in `content/card-game/tables/functions.ts`.
 */
export class BIZGemLevelUp extends GemScreen {
  private gemID = 0;
  /** What the gem will eat: the number by gem id, or by item id for sugar. */
  private readonly selected = new Map<number, number>();

  /**
   * Opened without an id, the screen keeps its former gem but starts with an empty selection. It
   * leaves at once if the function is closed or the gem doesn't exist.
   */
  override OnOpen(gemId?: number): void {
    this.gemID = gemId ?? this.gemID;
    this.selected.clear();
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GemLevelUp) || !this.gem) this.Leave();
  }

  /**
   * Looked up on each use, so a gem that has gone shows up as undefined.
   */
  private get gem(): CardGem | undefined {
    return gemById(this.gemID);
  }

  /**
   * Adds up experience times number: two gems worth 100 each and three sugars worth 50 each give
   * 350.
   */
  private get gained(): number {
    return [...this.selected].reduce((sum, [id, count]) => sum + this.foodOf(id) * count, 0);
  }

  /**
   * Sugar skips the gem lookup, because its key is an item id. What an item gives is its
   * `ItemEffect`, or 0 without an entry.
   */
  private foodOf(id: number): number {
    const gem = isSugar(id) ? undefined : gemById(id);
    return gem ? experienceAsFood(gem) : (ItemConfig.Get(id)?.ItemEffect ?? 0);
  }

  protected override makeRecord(): WearScreenRecord | null {
    const { gem, gained } = this;
    if (!gem) return null;
    // A full gem shows its present values with no gain and offers no feeding button.
    const isFull = experienceLeft(gem) <= 0;
    return {
      title: '喂宝石',
      line: '它吃别的宝石。别告诉别的宝石',
      hero: {
        picture: itemPath(gem.baseID),
        name: `${GetItemName(gem.baseID)} Lv.${gem.level}`,
        owner: gem.knightid,
      },
      tabs: this.tabs(),
      lines: isFull ? [...this.growth(gem, 0), { text: word('gem_is_full') }] : this.growth(gem, gained),
      pieces: this.food(gem),
      nothing: word('no_gem_food'),
      actions: isFull ? [] : [this.feeding(gem, gained)],
      help: () => toast(word('ExclusiveGem_31'), 3),
    };
  }

  private growth(gem: CardGem, gained: number): Line[] {
    const { cfg, level, exp } = gem;
    // Shows where the gem would end up with the food selected so far. A gain of 0 is used for a
    // full gem.
    const next = feedGem(gem, gained);
    // No cost entry for this level leaves 0, which is drawn as a full bar marked Max and also
    // avoids dividing by zero.
    const need = GemLevelCostConfig.Get(cfg.LevelCostQ, level)?.ExpCost ?? 0;
    const gains = next.level > level ? `Lv.${level} → Lv.${next.level}` : `Lv.${level}`;
    // The second set of values is passed on only when the level really rises. Otherwise the lines
    // show the present ones alone.
    const [now, then] = [level, next.level].map((at) => GemLevelDataConfig.Get(cfg.LevelQ, at));
    return [
      {
        progress: need ? Math.min(1, (exp + gained) / need) : 1,
        label: need ? `${gains}　${shortCount(exp + gained)}/${need}` : 'Max',
      },
      ...attributeLines(valuesOf(now, next.level > level ? then : undefined)),
      ...entryLines(gem),
      ...lockLines(gem, () => this.Refresh()),
    ];
  }

  /** The price depends on the experience gained. */
  private feeding(gem: CardGem, gained: number): Action {
    // With no cost listed, the size is 0 and the button carries no price.
    const [value, size] = feedingCosts(gem, gained)[0] ?? [0, 0];
    return { text: '喂', tone: 'gold', price: size ? { value, size } : undefined, go: () => this.feed(gem) };
  }

  // --- Food

  /** Sugar comes last, unless there is hardly anything else or the player has chosen an order. */
  private food(gem: CardGem): Piece[] {
    const [sugar, gems] = [this.sugar(), this.foodGems(gem)];
    return gems.length > 1 && !this.isFiltering ? [...gems, ...sugar] : [...sugar, ...gems];
  }

  /**
   * Highest item id first. The note tells how many of each the gem will eat.
   */
  private sugar(): Piece[] {
    const items = heldItems(ItemMinorType.Gem_Exp).sort(by(({ id }) => -id));
    return items.map(({ id, num }) => ({
      item: id,
      level: shortCount(num),
      isChosen: this.selected.has(id),
      note: this.selected.has(id) ? `喂${this.selected.get(id)}` : '',
      go: () => this.chooseSugar(id),
    }));
  }

  private foodGems(target: CardGem): Piece[] {
    // Leaves out the gem being fed and those that can't be used up.
    return this.gems((gem) => gem !== target && gem.canBeResolved, rarestFirst).map((gem) => ({
      ...gemPiece(gem),
      isChosen: this.selected.has(gem.uniqueID),
      go: () => this.toggle(gem.uniqueID),
    }));
  }

  /** Whether the gem can take more experience before its last level. If not, says so. */
  private hasRoom(gem: CardGem): boolean {
    // Compares with what is already selected, not with the new food, so the last piece may
    // overshoot: with 100 left and 80 selected another gem is accepted, but with 100 selected it
    // is refused.
    if (experienceLeft(gem) > this.gained) return true;
    toast(word('ExclusiveGem_38'));
    return false;
  }

  /**
   * Removal is tried first, so food can be taken out even when there is no room for more.
   */
  private toggle(id: number): void {
    if (!this.selected.delete(id) && this.hasRoom(this.gem!)) this.selected.set(id, 1);
    this.Refresh();
  }

  private chooseSugar(id: number): void {
    // A tap on selected sugar takes it out. To change its number, the player taps again and
    // chooses anew.
    if (this.selected.has(id) || !this.hasRoom(this.gem!)) {
      this.selected.delete(id);
      this.Refresh();
      return;
    }
    const chosen = (count: number) => {
      this.selected.set(id, count);
      this.Refresh();
    };
    // This sugar isn't in the selection here, so `gained` holds the other food alone, as the
    // pop-up expects.
    APP.BIZ.Additive('BIZGem_UseExpItem', id, this.gem!, this.gained, chosen);
  }

  private feed(gem: CardGem): void {
    const { selected, gained } = this;
    if (!canPay(feedingCosts(gem, gained))) return;
    if (!selected.size) {
      toast(word('ExclusiveGem_33'));
      return;
    }
    // Copied before the request, because the player can go on changing the map until the reply
    // comes.
    const all = [...selected];
    // Kept as a number, since the reply handler reads the level from the same gem object to see
    // whether it grew.
    const before = gem.level;
    // Gems go out as bare ids and sugar as id and number, so the selection is split in two.
    const gems = all.flatMap(([id]) => (isSugar(id) ? [] : id));
    const sugar = all.flatMap(([id, num]) => (isSugar(id) ? { id, num } : []));
    const showGrown = ifStaying(() => openGem(gem.uniqueID, false));
    gemRequests.GemLevelUp(gem.uniqueID, gems, sugar, () => {
      // What the player has selected since stays selected
      for (const [id, count] of all) if (selected.get(id) === count) selected.delete(id);
      this.Refresh();
      if (gem.level > before) showGrown();
    });
  }
}

registerController('BIZGemLevelUp', BIZGemLevelUp);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemLevelUp: BIZGemLevelUp;
  }
}
