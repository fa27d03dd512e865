import type { Factory, Part } from '../data/refuge/factory.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { PartsFactoryConfig } from '../tables/camp.ts';
import {
  APP,
  canPay,
  GetAwardsByDropId,
  type Goods,
  ItemIDEnum,
  ifStaying,
  itemPath,
  registerController,
  timesPaid,
  toast,
} from '../toolbox/index.ts';
import { happeningRows } from './happenings.ts';

const { Stamina } = ItemIDEnum;
const MANY = 5;

const bonusesOf = ({ ReportAwards }: Factory): Goods[] =>
  Object.values(ReportAwards ?? {}).flatMap(({ awards }) => awards);

/** Of something that was built before, several at once. */
function stepsOf({ passed, max, value }: Part): number {
  const left = Math.min(MANY, max - value);
  return passed ? timesPaid([Stamina, APP.DATA.Factory.MachiningCost], left) : 1;
}

function build(panel: Panel, part: Part): void {
  const { Factory } = APP.DATA;
  if (!canPay([[Stamina, Factory.MachiningCost]])) return;
  const shown = ifStaying((event: object | null) => {
    const goods = bonusesOf(Factory);
    if (event) toast('车间里有动静');
    // A few at a time, while the player goes on
    APP.BIZ.Additive('BIZAbysmTips')?.ShowWithItems(
      goods.map(({ value }) => value),
      goods.map(({ size }) => size),
    );
    panel.Refresh();
  });
  if (part.passed)
    Factory.SweepRelic(part.id, stepsOf(part), (...lists) => {
      panel.ShowTaken(lists.flatMap((list) => list.flatMap(({ award }) => award)));
    });
  else Factory.RequestMachiningNEW(part.id, shown);
}

function open(panel: Panel, part: Part): void {
  const { Factory } = APP.DATA;
  Factory.ReportAwards = null;
  Factory.GetBox(part.id, () => {
    panel.ShowTaken(bonusesOf(Factory));
  });
}

function partRow(panel: Panel, part: Part, i: number): PanelRow {
  const { Factory } = APP.DATA;
  const [isOpen, reason] = Factory.CheckLockStateNEW(part, i ? Factory.IndexParts(i - 1)!.id : 0);
  const isShown = Factory.PartID === part.id;
  const choose = () => {
    Factory.PartID = part.id;
    Factory.SelectPartViaServer(part.id);
    panel.Refresh();
  };
  return {
    picture: itemPath(part.imageID),
    rarity: part.rare,
    name: part.name,
    text: isOpen ? (part.passed ? '造过一台，手熟了' : '图纸在，手还生') : reason,
    progress: { now: part.value, all: part.max },
    goods: [{ value: part.imageID, size: 5 }],
    action: {
      text: isShown ? '正在造' : isOpen ? '造这台' : '图纸没到',
      tone: 'teal',
      go: isOpen && !isShown ? choose : undefined,
    },
  };
}

/** Machines that are built step by step. What happens on the way stands first. */
class BIZRelicMain extends withMode(
  (then) => APP.DATA.Factory.RequestFactory(then),
  (panel) => {
    const { Factory } = APP.DATA;
    Factory.CountDown();
    const part = Factory.GetParts(Factory.PartID) ?? Factory.IndexParts(0)!;
    const steps = stepsOf(part);
    const evns = Factory.GetAllEvns().flatMap(({ focus }) => focus ?? []);
    const isDone = part.value >= part.max;
    const { DropId = 0 } = PartsFactoryConfig.Get(part.id) ?? {};
    return {
      title: '零件厂',
      line: evns.length ? '车间里有动静，先去看看' : '拧满步数，机器就造好了',
      scene: 'factory',
      purse: [Stamina, ItemIDEnum.Gem],
      state: {
        text: part.name,
        note: `每步${Factory.MachiningCost}体力`,
        progress: { now: part.value, all: part.max, text: `${part.value}/${part.max}步` },
        next: { text: '造好一台有', goods: GetAwardsByDropId(DropId).slice(0, 3) },
      },
      rows: [
        ...evns.flatMap((evn) => happeningRows(panel, evn)),
        ...Factory.GetAllParts()
          .filter(({ id }) => Factory.PartIsAllowShown(id))
          .map((one, i) => partRow(panel, one, i)),
      ],
      next: isDone
        ? { text: '验收开箱', go: () => open(panel, part) }
        : { text: steps > 1 ? `连拧${steps}步` : '拧一步', go: () => build(panel, part) },
    };
  },
) {}

registerController('BIZRelicMain', BIZRelicMain);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZRelicMain: BIZRelicMain;
  }
}
