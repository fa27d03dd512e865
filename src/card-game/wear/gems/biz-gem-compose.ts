/*
 * Lets the player work on one gem, either redrawing its random entries or merging it with others
 * of its kind into the next better gem. The selected gem's id is held at module level, so it
 * outlives the screen, while the set of kept entries belongs to one selection and is emptied when
 * another gem is chosen. Each refresh rebuilds the record from these two, and the two buttons
 * capture the kept entries and the gems to use up at that moment.
 */
import { by } from '../../data/goods/sort-orders.ts';
import { gemRequests } from '../../data/worn/gem-requests.ts';
import type { CardGem } from '../../data/worn/gems.ts';
import { betterGem, experienceIn, GEMS_IN_ONE, redrawCosts } from '../../rules/gems.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import {
  type Action,
  APP,
  canPay,
  GetItemName,
  itemPath,
  registerController,
  toast,
  word,
} from '../../toolbox/index.ts';
import type { Line } from '../look/lines.ts';
import type { WearScreenRecord } from '../look/wear-screen.ts';
import { entryText, gemById, gemPiece } from './card-gems.ts';
import { GemScreen } from './gem-screen.ts';

/** Combines the gems with the least experience first. */
const byExperience = by<CardGem>(experienceIn, ({ uniqueID }) => uniqueID);
/**
 * Highest base id first, then highest level. The unique id settles ties, so equal gems hold a
 * steady order between refreshes.
 */
const bestFirst = by<CardGem>(
  ({ baseID }) => -baseID,
  ({ level }) => -level,
  ({ uniqueID }) => uniqueID,
);

/** The gem that was selected last. */
let lastGem = 0;

/**
 * Changes a gem's random entries, or makes a better gem out of several. The player can keep entries for a price.
 * Prices: `src/card-game/rules/gems.ts`. There is no daily limit. Unlock level: `GemCompose` in
 * `content/card-game/tables/functions.ts`.
 */
export class BIZGemCompose extends GemScreen {
  /** Places of the entries to keep. */
  private readonly kept = new Set<number>();

  /**
   * Without an id, or with 0, the screen goes back to the gem selected last.
   */
  override OnOpen(gemId?: number): void {
    this.choose(gemId || lastGem);
    if (!APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.GemCompose)) this.Leave();
  }

  /**
   * Entry keys belong to one gem, so the kept ones must go when the selection changes.
   */
  private choose(gemId: number): void {
    lastGem = gemId;
    this.kept.clear();
  }

  /**
   * Picks the gems that would be used up along with this one: same base id, least experience
   * first. The gem itself counts as one of GEMS_IN_ONE, hence the minus one; if that were 3, at
   * most two would be returned.
   */
  private others(gem: CardGem): CardGem[] {
    return APP.DATA.CardGems.GetResolveList()
      .filter((other) => other !== gem && other.baseID === gem.baseID)
      .sort(byExperience)
      .slice(0, GEMS_IN_ONE - 1);
  }

  protected override makeRecord(): WearScreenRecord {
    // Falls back to the best gem when the remembered one no longer exists.
    const all = this.gems(() => true, bestFirst);
    const gem = gemById(lastGem) ?? all[0];
    return {
      title: '做宝石',
      line: '搅一搅，味道就不一样了',
      hero: gem
        ? {
            picture: itemPath(gem.baseID),
            name: `${GetItemName(gem.baseID)} Lv.${gem.level}`,
            owner: gem.knightid,
          }
        : { picture: 'icon/zzz', name: word('no_gems_here') },
      tabs: this.tabs(),
      lines: gem ? [...gem.prob.map((entry) => this.entry(entry)), this.next(gem)] : [],
      pieces: all.map((each) => ({
        ...gemPiece(each),
        isChosen: each === gem,
        go: () => {
          this.choose(each.uniqueID);
          this.Refresh();
        },
      })),
      nothing: word('no_gems_here'),
      actions: gem ? this.actions(gem) : [],
      help: () => toast(word('how_to_make_gems', GEMS_IN_ONE), 3),
    };
  }

  private entry({ key, value }: CardGem['prob'][0]): Line {
    const isKept = this.kept.has(key);
    return {
      hint: entryText(value),
      button: isKept ? '留着' : '随它',
      go: () => {
        // `delete` returns false when the key wasn't there, so one line switches the entry both
        // ways.
        if (!this.kept.delete(key)) this.kept.add(key);
        this.Refresh();
      },
    };
  }

  private next(gem: CardGem): Line {
    const better = betterGem(gem.baseID);
    if (!better) return { text: word('gem_is_best') };
    // The count includes the gem itself, so a gem with one fitting companion shows 2 out of
    // GEMS_IN_ONE.
    return { text: word('gem_makes', 1 + this.others(gem).length, GEMS_IN_ONE, GetItemName(better.GemID)) };
  }

  private actions(gem: CardGem): Action[] {
    // The price depends on how many entries are kept. The button shows the first cost alone, but
    // `canPay` checks the whole list.
    const costs = redrawCosts(gem.baseID, this.kept.size);
    const [value, size] = costs[0]!;
    // With every entry kept there is nothing left to redraw, so the button gets no `go`.
    const isAllKept = gem.prob.every(({ key }) => this.kept.has(key));
    const others = this.others(gem).map(({ uniqueID }) => uniqueID);
    const isReady = betterGem(gem.baseID) !== undefined && others.length === GEMS_IN_ONE - 1;
    const kept = [...this.kept];
    const send = (ask: (done: () => void) => void) => () => {
      // The gem stays selected when its place in the list changes
      lastGem = gem.uniqueID;
      ask(() => this.Refresh());
    };
    const redraw = send((done) => {
      if (canPay(costs)) gemRequests.GemAttriChange(gem.uniqueID, kept, done);
    });
    const compose = send((done) => gemRequests.GemCompose(gem.uniqueID, others, kept, done));
    return [
      { text: '换味道', tone: 'blue', price: { value, size }, ...(!isAllKept && { go: redraw }) },
      { text: '合成', tone: 'gold', ...(isReady && { go: compose }) },
    ];
  }
}

registerController('BIZGemCompose', BIZGemCompose);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemCompose: BIZGemCompose;
  }
}
