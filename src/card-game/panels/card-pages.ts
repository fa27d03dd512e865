import type { Screens } from '../../core/screens.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Parts } from '../../ui/view/parts.ts';
import { Screen } from '../../ui/view/screen.ts';
import type { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { View, type ViewOf, type ViewOptions } from '../../ui/view/view.ts';
import type { Card } from '../data/cards/card.ts';
import { isVisible } from '../ground/places.ts';
import type { FunctionType } from '../tables/enums/functions.ts';

// The pages of a card's home screen, `BIZCardHome`. Each page registers itself and its tab:
//
//     class BIZTapDNA extends withCardPage({ name: 'TapDNA', load: cardView('cards/TapDNA'), ui: { marks: … } }) {
//       override OnRefresh(): void {
//         this.ui.marks.show(this.card.dnas, …);
//       }
//     }
//     registerController('BIZTapDNA', BIZTapDNA);
//     registerCardTab({ index: 7, screen: 'BIZTapDNA', name: '印记', picture: 'tab/imprint' });

export interface CardTab {
  /**
   * Position of the tab, smallest first. Other screens open the card's home at a page by this number; 0 to 3 are
   * information, growth, talents and stars.
   */
  index: number;
  screen: keyof Screens;
  name: string;
  /** Path of a picture in the card game's bundle. */
  picture: string;
  /** Replaces the tab's name and picture for some cards. */
  lookFor?(card: Card): Pick<CardTab, 'name' | 'picture'> | undefined;
  /** The function that unlocks the page. Before, the tab is locked or hidden, like a place of the home screen. */
  opensWith?: FunctionType;
  /** Whether a card has this page. By default all have it. */
  isShown?(card: Card): boolean;
  /** Whether the page can be opened for a card. If not, it shows a message with the reason. */
  isOpen?(card: Card): boolean;
  hasNews?(card: Card): boolean;
}

/** Tabs of pages that other screens open, by their `index`. */
export const CARD_PAGES = { growth: 1, equipment: 5, arms: 9 };

const tabs: CardTab[] = [];

export function registerCardTab(tab: CardTab): void {
  if (tabs.some(({ index }) => index === tab.index)) throw new Error(`there are two card tabs ${tab.index}`);
  tabs.push(tab);
  tabs.sort((a, b) => a.index - b.index);
}

export const cardTabs = (card: Card): CardTab[] =>
  tabs.filter((tab) => isVisible(tab) && (tab.isShown?.(card) ?? true));

/** What a page can call on the home screen that contains it. */
export interface CardHost {
  /** Refreshes the card everywhere, after it has grown or changed its equipment. Ignored for a card that isn't shown. */
  RefreshAll(card: Card): void;
  /** Refreshes only the card's power, name and stars. */
  RefreshCardSmart(card: Card): void;
  /** Shows how many levels the card has gained while it is being fed; 0 hides it. */
  SetRecordLevel(levels: number): void;
  /** Shows how much power the page's next step would add. */
  ShowNext(power: number): void;
  /** Hides the card's figure while a page needs its room. */
  showCard(isShown: boolean): void;
  /** Plays the card's happy animation, unless the player has gone on to another card. */
  Cheer(card: Card): void;
  /** Opens another page, by its tab's `index`. */
  OpenPage(index: number): void;
}

type PageOptions<Ui extends Parts> = Omit<ViewOptions<Ui>, 'layer' | 'back'>;

/** A page of a card's home. It is opened with its parent node and its host. `OnRefresh` runs when the card changes. */
export class CardPage<V extends UIViewBase = UIViewBase, Host = CardHost> extends Screen<V> {
  card!: Card;
  protected host!: Host;

  protected override layer(root: Node): Node {
    return root;
  }

  /** `host` is missing in the handbook, which shows pages without a card's home. */
  override OnActive(root: Node, host?: Host): Promise<void> {
    this.host = host!;
    return super.OnActive(root, host);
  }

  FillData(card: Card): void {
    this.card = card;
    this.Refresh();
  }
}

export function withCardPage<Ui extends Parts>(options: PageOptions<Ui>): new () => CardPage<ViewOf<Ui>> {
  const view: View = new View({ ...options, layer: 0 } as ViewOptions);
  return class extends CardPage<ViewOf<Ui>> {
    constructor() {
      super(view);
    }
  };
}
