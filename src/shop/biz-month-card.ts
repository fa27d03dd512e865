/*
 * Celebrates one paid month card each time it opens. The ids of paid cards wait in the shared
 * queue `boughtCards`; opening takes the first, looks up its row and brings in the privileges one
 * by one. When the view closes, it asks for the next waiting card, so two payments give two
 * celebrations in turn.
 */
import {
  APP,
  at,
  audioManager,
  copies,
  hop,
  ImageChange,
  Label,
  Node,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  Skeleton,
  shared,
  TimeUtil,
  TryShowBoughtCard,
  textOf,
  tween,
  withView,
} from '../ui/index.ts';
import { ACTIVATED, privilegesOf } from './month-card-unit.ts';

const LASTS = 10060; // 有效期持续
const DAYS = 10061; // 天

/** Seconds until the first privilege, and between two of them. */
const BEGIN = 0.4;
const INTERVAL = 0.12;

/** Celebrates a month card that was just paid for, and lists its privileges. */
class BIZMonthCard extends withView({
  name: 'UIMonthCard',
  load: () => resourceManager.resPrefabShop.loadMonthCard(),
  layer: 2,
  back: ['mask', 'content'],
  ui: {
    title: Label,
    celebration: at('content/effect/gain', Skeleton),
    holder: ImageChange,
    light: Skeleton,
    privileges: copies({ row: at('', Node), text: RichText }),
    term: Label,
  },
}) {
  protected override layer(): number {
    // Rises to the level of the topmost pop-up, but never goes below 2.
    return Math.max(2, APP.GUI.topPopUp);
  }

  override OnOpen(): void {
    const { title, celebration, holder, privileges, term } = this.ui;
    // Takes the id off the queue for good. With an empty queue, the lookup falls back to key 0,
    // and the view leaves if there is no such row.
    const id = shared.boughtCards.shift();
    const card = ResTablesConfig.Ins.getTableByName('TableVipYK')[id ?? 0];
    if (!card) {
      this.Leave();
      return;
    }
    audioManager.playEffect('sound_fightsuccess');
    celebration.setAnimation(0, 'VFX_UI_Congratulation_Gain');
    title.text = textOf(card.ykName) + ACTIVATED;
    term.text = textOf(LASTS) + card.allDay + textOf(DAYS);
    // Card ids start at 1 and images at 0.
    holder.ShowImage(card.id - 1);
    hop(holder.node, { delay: 0.1, scale: holder.node.scaleX, height: 90 });
    // Rows start at 0.4, 0.52, 0.64 seconds and so on; each stays at scale 0 until its turn.
    let delay = BEGIN;
    privileges.show(privilegesOf(card), ({ row, text }, line) => {
      text.text = line;
      row.setScale(0);
      tween(row)
        .delay(delay)
        .call(() => audioManager.playEffect('reward'))
        .to(0.2, { scaleX: 1, scaleY: 1 }, 'backOut')
        .start();
      delay += INTERVAL;
    });
  }

  /** The view can't be loaded. The shop shows the card, too. */
  override GiveUp(): void {
    // Without this, the card that could not be shown would stay first in the queue.
    shared.boughtCards.shift();
    super.GiveUp();
  }

  /** Both cards may have been paid for. */
  override OnPassive(): void {
    super.OnPassive();
    TimeUtil.setTimeout(0, () => TryShowBoughtCard());
  }
}

registerController('BIZMonthCard', BIZMonthCard);

declare module '../core/screens.ts' {
  interface Screens {
    BIZMonthCard: BIZMonthCard;
  }
}
