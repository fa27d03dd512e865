import type { MainLayer } from '../../core/app.ts';
import { EventManager } from '../../core/events/event-manager.ts';
import { EventType } from '../../core/events/event-type.ts';
import { assetLoader } from '../../core/resources/asset-loader.ts';
import { NO_RESTYLE, ResLoadBase } from '../../core/resources/res-load-base.ts';
import { closeMainLayer, openMainLayer } from '../../net/feedback.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { HANDLED } from '../../net/socket/pending-requests.ts';
import { type CardRows, fillCardTables } from '../tables/fill.ts';
import { wordsOfRows } from '../tables/names.ts';
import { APP } from './app.ts';
import { inDaylight, loadDaylight } from './daylight.ts';
import { clearRecords, createRecords, startRecords } from './records.ts';
import { C2S, forgetHeard } from './requests.ts';
import { CARD_GAME, cardView } from './views.ts';
import { fillWords } from './words.ts';

const HOME = 'BIZCardGame';

/** The main layer of the card game, in place of the live game's, from entering to leaving it. */
class CardGameLayer implements MainLayer {
  private hasBegun = false;

  /** `isNew` marks a new account, whose player still has to choose a name. */
  constructor(private readonly isNew: boolean) {
    createRecords();
    APP.BIZ.HOME = HOME;
    ResLoadBase.restyle = inDaylight;
    APP.DATA.LoadMore = (done) => this.flush(done);
  }

  /**
   * Requests all of the player's data. A refusal is treated like a lost link: the request is repeated over the next
   * one.
   */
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
    startRecords();
    APP.BIZ.Active(HOME);
    if (this.isNew) APP.BIZ.Additive('BIZSetName');
  }

  /** Leaves the card game, also when the player signs out inside it. */
  Passive(): void {
    const { Focus, RecordArray } = APP.BIZ;
    // Closes the open screen, whose records are about to be cleared. After a sign-out it is closed already.
    if (Focus?.Name !== 'BIZLogin') {
      if (Focus?.IsActive) Focus.Passive();
      APP.BIZ.Focus = null;
      // Clears the history of screens, so that the back button doesn't return into the card game.
      RecordArray.length = 0;
    }
    APP.DATA.LoadMore = null;
    APP.BIZ.HOME = 'BIZHome';
    ResLoadBase.restyle = NO_RESTYLE;
    forgetHeard();
    clearRecords();
  }

  // The card game has neither the live game's bottom bar nor its background.
  SetBottomVisible(): void {}
  SetBackgroundVisible(): void {}
}

/** Loads what every screen needs, and the home screen. A second call is cheap: loaded assets are cached. */
export async function load(): Promise<void> {
  // In parallel, as each waits for the network
  await Promise.all([
    loadRows(),
    loadDaylight(),
    cardView('home/UICardGame')(),
    // Assets that code shows on the home screen: the greeter of a new player, and a coin in the purse
    assetLoader.loadRes('figure/fox', 'prefab', null, CARD_GAME),
    assetLoader.loadRes('item/coin', 'picture', null, CARD_GAME),
  ]);
}

async function loadRows(): Promise<void> {
  const [rows, words] = await assetLoader.loadResArray(['tables', 'words'], null, CARD_GAME, 'json');
  fillCardTables(rows!.json as CardRows);
  fillWords({ ...wordsOfRows(), ...(words!.json as Record<string, string>) });
}

/** Opens the card game in place of the live game, after the sign-in. */
export async function enter(isNew = false): Promise<void> {
  const { step } = GameSocket.Ins;
  await load();
  // The player has left meanwhile, or a lost link is being restored.
  if (GameSocket.Ins.step !== step) return;
  closeMainLayer();
  const layer = new CardGameLayer(isNew);
  APP.MainLayer = layer;
  layer.flush();
}

/** Leaves the card game and opens the live one. */
export function leave(): void {
  closeMainLayer();
  EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  openMainLayer();
}
