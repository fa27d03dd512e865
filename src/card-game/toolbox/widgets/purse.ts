/*
 * Fills a row of slots with icons and amounts for a list of ids, one of which may stand for the
 * team's power. `Show` stores the list, and `Refresh` draws it from the current game data, so a
 * bag event can redraw it without arguments. `SOURCES` decides which slots get a "+" and where a
 * tap leads.
 */
import { EventType } from '../../../core/events/event-type.ts';
import { Sprite } from '../../../engine/look/sprite.ts';
import { Node } from '../../../engine/node/node.ts';
import { Label } from '../../../engine/text/label.ts';
import { onClick } from '../../../ui/nodes/clicks.ts';
import { listen } from '../../../ui/nodes/listen.ts';
import { Copies } from '../../../ui/view/copies.ts';
import type { Report } from '../../../ui/view/parts.ts';
import { APP } from '../../ground/app.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { shortCount } from '../plain-texts.ts';
import { itemPath, put } from './pictures.ts';

const PARTS = { icon: Sprite, count: Label, more: Node };

/** Shows the main team's power in place of an item. */
export const TEAM_POWER = -1;

/** Screens that the "+" beside an item opens. Other items have no "+". */
const SOURCES: Readonly<Record<number, () => void>> = {
  // Wrapped in functions so that `APP` is read at the tap, not while this module loads.
  [ItemIDEnum.Coin]: () => APP.BIZ.Active('BIZCardShop'),
  [ItemIDEnum.Gem]: () => APP.BIZ.Active('BIZRecharge'),
  [ItemIDEnum.Stamina]: () => APP.Helper.ConditionHelper.Goto(FunctionType.Recovery),
  [ItemIDEnum.Ticket]: () => APP.BIZ.Active('BIZShopTicket'),
};

/** The player's counts of some items. It updates itself when the bag changes. */
export class Purse {
  private items: readonly number[] = [];

  static make(node: Node, report: Report): Purse {
    return new Purse(new Copies(node, PARTS, report));
  }

  private constructor(private readonly slots: Copies<typeof PARTS>) {
    // Before the first `Show` the list is empty, so an early event draws no items.
    listen(slots.node, EventType.OnBagChanged, () => this.Refresh());
  }

  Show(items: readonly number[]): void {
    this.items = items;
    this.Refresh();
  }

  Refresh(): void {
    this.slots.show(this.items, ({ node, icon, count, more }, id) => {
      const isPower = id === TEAM_POWER;
      put(icon, isPower ? 'icon/power' : itemPath(id));
      const amount = isPower ? APP.DATA.Team.GetCE() : APP.DATA.ItemBag.GetCount(id);
      count.text = shortCount(amount);
      more.active = id in SOURCES;
      // The whole slot takes the tap, not just the "+". Without a source, it does nothing.
      onClick(node, () => SOURCES[id]?.());
    });
  }
}
