import type { Screens, ScreensToCome } from '../../core/screens.ts';
import type { Node } from '../../engine/node/node.ts';
import type { Parts } from '../../ui/view/parts.ts';
import { Screen } from '../../ui/view/screen.ts';
import type { UIViewBase } from '../../ui/view/ui-view-base.ts';
import { View, type ViewOf, type ViewOptions } from '../../ui/view/view.ts';
import type { Card } from '../data/cards/card.ts';
import { isInSight } from '../ground/places.ts';
import type { FunctionType } from '../tables/enums/functions.ts';

// The pages of a card's home, `BIZCardHome`. Each registers itself with its tab, whichever group it belongs to:
//
//     class BIZTapDNA extends withCardPage({ name: 'TapDNA', load: cardView('cards/TapDNA'), ui: { marks: … } }) {
//       override OnRefresh(): void {
//         this.ui.marks.show(this.card.dnas, …);
//       }
//     }
//     registerController('BIZTapDNA', BIZTapDNA);
//     registerCardTab({ index: 7, screen: 'BIZTapDNA', name: '印记', picture: 'tab/imprint' });

export interface CardTab {
  /** The smallest stands first; others open a card's home at it. Information, growth, talents and stars have 0 to 3. */
  index: number;
  screen: keyof Screens | keyof ScreensToCome;
  name: string;
  /** In the bundle of the card game. */
  picture: string;
  /** Another name and picture, while the page offers the card something else. */
  lookFor?(card: Card): Pick<CardTab, 'name' | 'picture'> | undefined;
  /** As with places: until then its tab is closed, or doesn't show yet. */
  opensWith?: FunctionType;
  /** Not every card has every page. */
  isShown?(card: Card): boolean;
  /** A closed page says itself why. */
  isOpen?(card: Card): boolean;
  hasNews?(card: Card): boolean;
}

const tabs: CardTab[] = [];

export function registerCardTab(tab: CardTab): void {
  if (tabs.some(({ index }) => index === tab.index)) throw new Error(`there are two card tabs ${tab.index}`);
  tabs.push(tab);
  tabs.sort((a, b) => a.index - b.index);
}

export const cardTabs = (card: Card): CardTab[] =>
  tabs.filter((tab) => isInSight(tab) && (tab.isShown?.(card) ?? true));

/** What a page may ask of the home that it lies in. */
export interface CardHost {
  /** The card has grown, or wears something else: shows it everywhere. */
  RefreshAll(card: Card): void;
  /** Its power, name and stars alone. */
  RefreshCardSmart(card: Card): void;
  /** How many levels it has gained while the player feeds it; 0 for none. */
  SetRecordLevel(levels: number): void;
  /** What the page's next step would add to the card's power. */
  ShowNext(power: number): void;
  /** A page may need the card's place in the sky for itself, while it is open. */
  showCard(isShown: boolean): void;
  /** The card shows that it is glad. */
  Cheer(): void;
  /** Another page of the home, by its tab's index. */
  OpenPage(index: number): void;
}

type PageOptions<Ui extends Parts> = Omit<ViewOptions<Ui>, 'layer' | 'back'>;

/** Is opened with the node that it fills and its host. `OnRefresh` comes whenever the card is another, or has changed. */
export class CardPage<V extends UIViewBase = UIViewBase, Host = CardHost> extends Screen<V> {
  card!: Card;
  protected host!: Host;

  protected override layer(root: Node): Node {
    return root;
  }

  /** The handbook shows a page without its home. */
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
