/*
 * Lists the races in a pop-up where the player chooses an open race or pays to open a closed one.
 * The chosen race and the open ones live in the race-pool data. A refresh reads them and redraws
 * the rows, and `shown` keeps what was drawn so that the timer can notice a change. A purchase
 * runs through a question and a request, and then chooses the new race.
 */
import { SystemConfig } from '../../config/legacy/system-config.ts';
import {
  GetSelectRacePool,
  GetTodayOpenRacePool,
  OpenNewRacePool,
  SwitchRacePool,
} from '../data/draws/race-pools.ts';
import { RACES } from '../tables/enums/cards.ts';
import {
  APP,
  at,
  canPay,
  cardView,
  confirm,
  copies,
  eachSecond,
  GetItemName,
  GetRaceText,
  ImageChange,
  Label,
  onClick,
  PriceButton,
  registerController,
  toast,
  withPopUp,
  word,
} from '../toolbox/index.ts';

/**
 * The race pool: the player draws from the races that are open today, and can open others until midnight for a price
 * (`SwitchRaceDraw` in `content/card-game/tables/parameters.ts`). Which race is open on a day:
 * `server/card-game/draws/races.ts`.
 */
class BIZSelectRacePool extends withPopUp({
  name: 'UISelectRacePool',
  load: cardView('draws/UISelectRacePool'),
  layer: 3,
  ui: {
    tips: Label,
    races: copies({
      look: at('', ImageChange),
      sign: ImageChange,
      name: Label,
      state: Label,
      open: PriceButton,
    }),
  },
}) {
  private done: (() => void) | null = null;
  /**
   * Empty until the first refresh, which keeps the timer from refreshing early.
   */
  private shown: readonly number[] = [];

  override OnOpen(done?: () => void): void {
    this.done = done ?? null;
    // The lists are compared as text, because two arrays with the same races are still different
    // objects: [1, 3] and another [1, 3] both read "1,3".
    eachSecond(this.ui.tips, () => {
      this.ui.tips.text = word('race_pool_tips', APP.TIME.S2HMS(APP.TIME.GetTodayRemainTime(0)));
      // Midnight has changed the open races
      if (this.shown.length && String(GetTodayOpenRacePool()) !== String(this.shown)) this.Refresh();
    });
  }

  override OnRefresh(): void {
    const open = GetTodayOpenRacePool();
    this.shown = open;
    const chosen = GetSelectRacePool();
    // Without the parameter, item and price are 0.
    const [item = 0, price = 0] = SystemConfig.Get('SwitchRaceDraw') ?? [];
    this.ui.races.show(RACES, (row, race) => {
      const isOpen = open.includes(race);
      row.look.ShowImage(Number(race === chosen));
      // Images count from 0: race 1 has image 0.
      row.sign.ShowImage(race - 1);
      row.name.text = GetRaceText(race);
      row.state.text = word(isOpen ? 'race_pool_open' : 'race_pool_asleep');
      row.open.node.active = !isOpen;
      row.open.Show({
        text: word('race_pool_wake'),
        price: { value: item, size: price },
        go: () => this.buyRace(race, item, price),
      });
      onClick(row.node, () => (isOpen ? this.selectRace(race) : toast(word('not_open'))));
    });
  }

  private selectRace(race: number): void {
    SwitchRacePool(race);
    this.Refresh();
  }

  /**
   * A call while the pop-up is no longer active stops here, so `done` doesn't run again for the
   * same closing.
   */
  override Leave(): void {
    if (!this.IsActive) return;
    SwitchRacePool(GetSelectRacePool());
    super.Leave();
    this.done?.();
  }

  private buyRace(race: number, item: number, price: number): void {
    if (!canPay([[item, price]])) return;
    confirm(word('open_new_race_pool_tips', price, GetItemName(item), GetRaceText(race)), () => {
      // Checked again because the player's goods can change while the question is open.
      if (!canPay([[item, price]])) return;
      const chosen = GetSelectRacePool();
      OpenNewRacePool(race, () => {
        // The player may have chosen another race meanwhile, or gone back to the draws
        if (this.IsActive && GetSelectRacePool() === chosen) this.selectRace(race);
        else this.Refresh();
      });
    });
  }
}
registerController('BIZSelectRacePool', BIZSelectRacePool);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSelectRacePool: BIZSelectRacePool;
  }
}
