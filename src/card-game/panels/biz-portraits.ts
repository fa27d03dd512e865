/*
 * Registers three screens that show cards. One offers the player's own cards and makes the picked
 * one the home screen's card; the other two show a single card named by their caller. Those two
 * keep the caller's callback in `goOn` before the base class activates them, then take the card
 * from the same arguments in `OnOpen`.
 */
import { registerController } from '../../ui/index.ts';
import { APP } from '../ground/app.ts';
import { toast } from '../ground/toast.ts';
import { Portrait, SingleCard } from './portrait.ts';

/** Chooses the card that stands on the home screen. It is free. */
class BIZSwitchShowGirl extends Portrait {
  override OnOpen(card: number = APP.DATA.Player.defaulthome, _kind?: number): void {
    const owned = APP.DATA.CardBag.Array.map(({ id }) => id);
    this.show(owned.length ? owned : [card], card, (id) => {
      const isThere = id === APP.DATA.Player.defaulthome;
      // Null for the card already in place, and for an empty bag, where the list holds just
      // `card`, which isn't owned.
      return isThere || !owned.length ? null : { text: '请到首页', go: () => this.invite(id) };
    });
  }

  private invite(girl: number): void {
    APP.DATA.GirlLoveContent.SetKanban(girl, () => {
      toast('好吧，站着也能睡');
      // The player may have left before this callback runs.
      if (this.IsActive) this.Leave();
    });
  }
}

class BIZDrawing extends SingleCard {
  override OnActive(kind: number, card: number, closed?: () => void): Promise<void> {
    // Opening without `closed` clears the callback of an earlier opening.
    this.goOn = closed ?? null;
    return super.OnActive(kind, card);
  }

  override OnOpen(_kind: number, card: number, _closed?: () => void): void {
    this.showCard(card);
  }
}

/** Introduces a card that the player meets for the first time. */
class BIZCardFirstShow extends SingleCard {
  override OnActive(story: { BeforePara: number }, then?: () => void): Promise<void> {
    this.goOn = then ?? null;
    return super.OnActive(story);
  }

  override OnOpen(story: { BeforePara: number }, _then?: () => void): void {
    // `BeforePara` carries the card's id.
    this.showCard(story.BeforePara);
  }
}

registerController('BIZSwitchShowGirl', BIZSwitchShowGirl);
registerController('BIZDrawing', BIZDrawing);
registerController('BIZCardFirstShow', BIZCardFirstShow);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSwitchShowGirl: BIZSwitchShowGirl;
    BIZDrawing: BIZDrawing;
    BIZCardFirstShow: BIZCardFirstShow;
  }
}
