import type { MainLayer } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { ResLoadBase, SAME_LOOK } from '../../core/resources/res-load-base.ts';
import { closeMainLayer, openMainLayer } from '../../net/feedback.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/waiting-replies.ts';
import { type CardRows, fillCardTables } from '../tables/fill.ts';
import { wordsOfRows } from '../tables/names.ts';
import { APP } from './app.ts';
import { byDay, loadDaylight } from './daylight.ts';
import { C2S, forgetHeard } from './requests.ts';
import { beginSlots, clearSlots, makeSlots } from './slots.ts';
import { CARD_GAME, cardView } from './views.ts';
import { fillWords } from './words.ts';

const HOME = 'BIZCardGame';

/** The card game from its door to the way back, in place of the live game's main layer. */
class House implements MainLayer {
  private hasBegun = false;

  /** `isNew`: the account has only just been made, and nobody has chosen its name. */
  constructor(private readonly isNew: boolean) {
    makeSlots();
    APP.BIZ.HOME = HOME;
    ResLoadBase.look = byDay;
    APP.DATA.LoadMore = (done) => this.flush(done);
  }

  /** Asks for all data. A refusal counts as a lost link: it is asked again over the next one. */
  flush(done?: () => void): void {
    const { id, reply } = C2S('cs.Flush');
    const take = () => {
      if (!this.hasBegun) this.begin();
      done?.();
    };
    const fail = (ret?: number) => {
      if (ret !== undefined) GameSocket.Ins.tryAgain();
      return HANDLED;
    };
    GameSocket.Ins.send(id, null, reply.id, take, false, fail);
  }

  private begin(): void {
    this.hasBegun = true;
    beginSlots();
    APP.BIZ.Active(HOME);
    if (this.isNew) APP.BIZ.Additive('BIZSetName');
  }

  /** Also when the player signs out, or is signed out, inside. */
  Passive(): void {
    const { Focus, RecordArray } = APP.BIZ;
    // What screens show are records that are about to go. After a sign-out the sign-in has taken their place.
    if (Focus?.Name !== 'BIZLogin') {
      if (Focus?.IsActive) Focus.Passive();
      APP.BIZ.Focus = null;
      // No way back leads in again.
      RecordArray.length = 0;
    }
    APP.DATA.LoadMore = null;
    APP.BIZ.HOME = 'BIZHome';
    ResLoadBase.look = SAME_LOOK;
    forgetHeard();
    clearSlots();
  }

  // There is neither a bar nor a background here.
  SetBottomVisible(): void {}
  SetBackgroundVisible(): void {}
}

/** All that each screen counts on, and the first one. What is there already costs little the next time. */
export async function load(): Promise<void> {
  // Side by side: each waits for the network
  await Promise.all([
    loadRows(),
    loadDaylight(),
    cardView('home/UICardGame')(),
    // What code puts there: who greets somebody new, and what lies in the purse
    assetLoader.loadRes('figure/fox', 'prefab', null, CARD_GAME),
    assetLoader.loadRes('item/coin', 'picture', null, CARD_GAME),
  ]);
}

async function loadRows(): Promise<void> {
  const [rows, words] = await assetLoader.loadResArray(['tables', 'words'], null, CARD_GAME, 'json');
  fillCardTables(rows!.json as CardRows);
  fillWords({ ...wordsOfRows(), ...(words!.json as Record<string, string>) });
}

/** After the sign-in, in place of the live game. */
export async function enter(isNew = false): Promise<void> {
  const { step } = GameSocket.Ins;
  await load();
  // The player has left meanwhile, or is let in once more after a lost link.
  if (GameSocket.Ins.step !== step) return;
  closeMainLayer();
  const house = new House(isNew);
  APP.MainLayer = house;
  house.flush();
}

/** Back to the live game. */
export function leave(): void {
  closeMainLayer();
  EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  openMainLayer();
}
