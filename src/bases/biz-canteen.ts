import { C2S_AwardEnergyCollect } from '../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  Button,
  EventManager,
  EventType,
  Label,
  Node,
  onClick,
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
import { secondsUntil } from './until.ts';

const STORED = 10750;
const ONE = 0;
const ALL = 1;

/** Meals come at fixed hours, and wait here until the player eats them for energy. */
class BIZCanteen extends withView({
  name: 'UICanteen',
  load: () => resourceManager.resBases.loadUICanteen(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    btnGetAll: Node,
    count: RichText,
    list: rows({ button: at('', Button), num: Label, timer: Node, time: Label }),
  },
}) {
  private isFirst = true;
  /** Where the time until the next meal shows, while there is room for it. */
  private countdown: Label | null = null;

  override OnOpen(): void {
    const { Energy } = APP.DATA;
    this.isFirst = true;
    this.ui.schedule(() => this.tick(), 1);
    onClick(this.ui.btnGetAll, () => this.SendGetEnergy(ALL));
    this.Listen(EventType.OnEnergyCollect, () => this.Refresh());
    if (!Energy.ShowRed) return;
    Energy.ShowRed = false;
    EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { CollectEnergy: meals } = APP.DATA.Energy;
    const room = parameter(120017);
    const coming = meals.length < room ? 1 : 0;
    ui.btnGetAll.active = meals.length > 0;
    ui.count.text = textOf(STORED, meals.length, room);
    this.countdown = null;
    const places = Array.from({ length: meals.length + coming }, (_, i) => meals[i] ?? null);
    ui.list.show(places, (row, meal) => {
      if (row.time === this.countdown) this.countdown = null;
      row.num.node.active = meal !== null;
      row.num.text = `x${meal?.num}`;
      row.timer.active = meal === null;
      row.button.interactable = meal !== null;
      if (meal) onClick(row.node, () => this.SendGetEnergy(ONE, meal.id));
      else this.countdown = row.time;
    });
    this.tick();
    if (this.isFirst) ui.list.list.scrollTo(meals.length + coming - 1);
    this.isFirst = false;
  }

  private tick(): void {
    if (!this.countdown) return;
    const now = APP.TIME.Date();
    const left = Math.min(...mealHours().map((hour) => secondsUntil(now, hour)));
    this.countdown.text = APP.TIME.S2HMS(left);
  }

  SendGetEnergy(tp: number, id = ''): void {
    if (tp === ONE && !id) return;
    askOnce(C2S_AwardEnergyCollect, { tp, id }, (reply) => {
      showAwards(reply.awards);
      APP.DATA.Energy.RemoveCollectData(reply);
      this.Refresh();
    });
  }
}

/** "6_15;12_15": what follows the hours concerns the server alone. */
const mealHours = () => ResTablesConfig.Ins.getTableParaById(120016).split(';').map(Number.parseFloat);

registerController('BIZCanteen', BIZCanteen);

declare module '../core/screens.ts' {
  interface Screens {
    BIZCanteen: BIZCanteen;
  }
}
