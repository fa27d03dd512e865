/*
 * Draws a panel that trades stamps for tickets in fixed amounts. Both item ids and the price come
 * from system settings, and each row passes its amount to `exchange`, which sends the request and
 * shows the award.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import { type Panel, withPanel } from '../panels/panel.ts';
import { STAMP_OFFERS } from '../rules/draws.ts';
import {
  APP,
  askWithRetry,
  C2S,
  GetItemName,
  itemPath,
  registerController,
  toast,
  word,
} from '../toolbox/index.ts';

/**
 * Exchanges stamps, which each draw gives, for the most expensive draw tickets. Price: `1RainbowTicketCost10Stamps` in
 * `content/card-game/tables/parameters.ts`. There is no limit. Stamps for each draw: `ItemNumber` in `draws.ts` beside
 * it.
 */
export class BIZChangeTicket extends withPanel((panel) => {
  const [, ticket = 0, stamp = 0] = SystemConfig.Get('BuyRainbowTicketCostStamps') ?? [];
  // At a price of 10, 37 stamps make 3 tickets in the text and 7 of 10 in the progress.
  const [, , each = 0] = SystemConfig.Get('1RainbowTicketCost10Stamps') ?? [];
  const held = APP.DATA.ItemBag.GetCount(stamp);
  return {
    title: '印花换券',
    line: '集齐不召唤任何东西，只换早饭',
    scene: 'stamps',
    purse: [stamp, ticket],
    state: {
      text: word('stamps_are_worth', Math.floor(held / each), GetItemName(ticket)),
      progress: { now: held % each, all: each },
    },
    rows: STAMP_OFFERS.map((count) => ({
      picture: itemPath(ticket),
      rarity: 4,
      name: `${GetItemName(ticket)} ×${count}`,
      text: word(`stamps_for_${count}`),
      action: {
        text: '换',
        price: { value: stamp, size: each * count },
        // Compares with the count read when the panel was built, so `exchange` needn't look at the
        // bag again.
        go: () => exchange(panel, count, held >= each * count),
      },
    })),
    help: () => APP.BIZ.Additive('BIZPopAutoRecoveryReward', [{ value: stamp, size: 1 }]),
    next: { text: '去抽卡', go: () => APP.BIZ.Active('BIZGachaMain', 0) },
  };
}) {}

function exchange(panel: Panel, count: number, isEnough: boolean): void {
  if (!isEnough) {
    toast(word('stamps_missing'));
    return;
  }
  // The request names only the number of tickets; the stamps they cost aren't sent. What the panel
  // shows comes from the answer.
  askWithRetry(C2S('cs.ChangeDrawCardItem'), { drawtype: 1, count }, ({ award }) => panel.ShowTaken(award));
}

registerController('BIZChangeTicket', BIZChangeTicket);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZChangeTicket: BIZChangeTicket;
  }
}
