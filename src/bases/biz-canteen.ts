/*
 * Lists the stored meals, followed by a row that counts down to the next one while there is room.
 * Eating asks the server, and the reply hands out the awards, removes the meals from the client's
 * data and draws the list again.
 */
import { C2S_AwardEnergyCollect } from '../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  Button,
  EventManager,
  EventType,
  eachSecond,
  ImageChange,
  Label,
  Node,
  onClick,
  Parameter,
  parameter,
  ResTablesConfig,
  RichText,
  registerController,
  resourceManager,
  rows,
  showAwards,
  textOf,
  withView,
} from '../ui/index.ts';
import { secondsUntil } from './seconds-until.ts';

const STORED = 10750;
/**
 * Values of the request's `tp`: a single meal, which needs its id, or all of them.
 */
const ONE = 0;
const ALL = 1;

/**
 * The canteen serves meals at fixed hours (`Parameter.CanteenMeals`) and stores them until the player eats them for
 * energy, without a daily limit. While it is full (`Parameter.CanteenCapacity`), new meals are lost.
 */
class BIZCanteen extends withView({
  name: 'UICanteen',
  load: () => resourceManager.resBases.loadUICanteen(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    btnGetAll: Node,
    count: RichText,
    list: rows({
      button: at('', Button),
      back: at('', ImageChange),
      ready: Node,
      num: Label,
      timer: Node,
      time: Label,
    }),
  },
}) {
  /**
   * Lets the list jump to its end once per opening. Later refreshes, such as after eating, leave
   * the scrolling alone.
   */
  private isFirst = true;

  override OnOpen(): void {
    const { Energy } = APP.DATA;
    this.isFirst = true;
    onClick(this.ui.btnGetAll, () => this.SendGetEnergy(ALL));
    this.Listen(EventType.OnEnergyCollect, () => this.Refresh());
    // Opening the canteen counts as having seen the meals: the mark is cleared first, and then the
    // red points are checked again.
    if (!Energy.ShowRed) return;
    Energy.ShowRed = false;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { CollectEnergy: meals } = APP.DATA.Energy;
    const room = parameter(Parameter.CanteenCapacity);
    const coming = meals.length < room ? 1 : 0;
    ui.btnGetAll.active = meals.length > 0;
    ui.count.text = textOf(STORED, meals.length, room);
    // With room for 3, 2 meals give 3 places, the last one null for the timer. 3 meals also give 3
    // places, but without a timer.
    const places = Array.from({ length: meals.length + coming }, (_, i) => meals[i] ?? null);
    ui.list.show(places, (row, meal) => {
      row.back.ShowImage(meal ? 0 : 1);
      row.ready.active = meal !== null;
      row.num.text = `x${meal?.num}`;
      row.timer.active = meal === null;
      row.button.interactable = meal !== null;
      if (meal) onClick(row.node, () => this.SendGetEnergy(ONE, meal.id));
      else eachSecond(row.time, () => showNextMeal(row.time));
    });
    // Index of the last row: 2 meals and a coming one give 2.
    if (this.isFirst) ui.list.list.scrollTo(meals.length + coming - 1);
    this.isFirst = false;
  }

  SendGetEnergy(tp: number, id = ''): void {
    if (tp === ONE && !id) return;
    askOnce(C2S_AwardEnergyCollect, { tp, id }, (reply) => {
      showAwards(reply.awards);
      // Must come before the refresh, or the eaten meals would be listed again.
      APP.DATA.Energy.RemoveCollectData(reply);
      this.Refresh();
    });
  }
}

/** Parses "6_15;12_15", an hour and its energy each. Only the hours matter here. */
const mealHours = () =>
  ResTablesConfig.Ins.getTableParaById(Parameter.CanteenMeals).split(';').map(Number.parseFloat);

/**
 * Each hour counts to its next occurrence, today or tomorrow, and the nearest wins. At 20:00, with
 * meals at 6 and 12, that is 10 hours against 16, so 10 are shown.
 */
function showNextMeal(label: Label): void {
  const now = APP.TIME.Date();
  label.text = APP.TIME.S2HMS(Math.min(...mealHours().map((hour) => secondsUntil(now, hour))));
}

registerController('BIZCanteen', BIZCanteen);

declare module '../core/screens.ts' {
  interface Screens {
    BIZCanteen: BIZCanteen;
  }
}
