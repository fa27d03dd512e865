import { showFight } from '../data/modes/show-fight.ts';
import { type Evn, type Factory, Happening, type Part } from '../data/refuge/factory.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeam } from '../panels/with-team.ts';
import { PartsFactoryConfig } from '../tables/camp.ts';
import {
  APP,
  canPay,
  faceOf,
  GetAwardsByDropId,
  type Goods,
  ItemIDEnum,
  ifStaying,
  itemPath,
  plainName,
  registerController,
  showAwards,
  toast,
} from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

const { Stamina } = ItemIDEnum;
const MANY = 5;

/** What a fight in the factory has brought: a boss who still stands has at least lost something. */
function showEvent(evn: Evn, { report, awards, event }: BodyOf<'factory.S2C_RefugeEvent'>): void {
  const { lefthp = 0, totalhp = 0 } = event.battle ?? {};
  const isBoss = evn.type === Happening.Boss;
  showFight(evn.context.battleID, report, {
    result: 'BIZBattleResult_Relic',
    awards,
    outcome: isBoss ? totalhp - lefthp : undefined,
    words: isBoss && lefthp > 0 ? `它还剩${Math.ceil((100 * lefthp) / totalhp)}%，先喘口气` : undefined,
  });
}

/** One row an event; a quiz and a shop have one for each choice. */
function evnRows(panel: Panel, evn: Evn): PanelRow[] {
  const { Factory } = APP.DATA;
  const { context, type } = evn;
  const minutes = Math.ceil(evn.duration / 60);
  const run = (param: number, done?: (reply: BodyOf<'factory.S2C_RefugeEvent'>) => void) => () =>
    Factory.RequestExecute(evn, param, (reply) => {
      if (!done) showAwards(reply.awards);
      done?.(reply);
      panel.Refresh();
    });
  if (type === Happening.Stage || type === Happening.Boss) {
    const { imageID, costType, costNum, dropID, value = 0, max = 0 } = context;
    return [
      {
        picture: faceOf(imageID),
        rarity: type === Happening.Boss ? 3 : 2,
        name: evn.name,
        text: type === Happening.Boss ? '打不完的，下一拳接着算' : `零件箱被占了，还有${minutes}分钟`,
        ...(type === Happening.Boss && {
          progress: { now: value, all: max, text: `${Math.ceil((100 * value) / max)}%` },
        }),
        goods: GetAwardsByDropId(dropID).slice(0, 2),
        action: {
          text: '请它走',
          price: { value: costType, size: costNum },
          go: () =>
            withTeam(() =>
              Factory.RequestExecute(
                evn,
                0,
                ifStaying((reply) => showEvent(evn, reply)),
              ),
            ),
        },
      },
    ];
  }
  if (type === Happening.Quiz) {
    const goods = (context.itemIDs as number[]).map((value, i) => ({
      value,
      size: context.bonus[i] as number,
    }));
    const answer = (i: number) =>
      run(i + 1, ({ awards }) => {
        toast(i + 1 === context.correctIndex ? '答对了，厂长点了点头' : '答错了，厂长也不知道答案');
        showAwards(awards);
      });
    return (context.answers as string[]).map((text, i) => ({
      picture: i ? 'item/notebook' : 'item/megaphone',
      rarity: 1 + (i % 3),
      name: text,
      text: context.question,
      ...(i === 0 && { goods }),
      action: { text: '选它', go: answer(i) },
    }));
  }
  if (type === Happening.HalfShop)
    return (
      context.items as {
        uid: number;
        id: number;
        price: number;
        priceItemID: number;
        number: number;
        name: string;
        rare: number;
        sellStatus: number;
      }[]
    )
      .filter(({ sellStatus }) => !sellStatus)
      .map(({ uid, id, price, priceItemID, number, name, rare }) => ({
        picture: itemPath(id),
        rarity: rare,
        name: `${name} 半价`,
        text: `还有${minutes}分钟，老板在数秒`,
        goods: [{ value: id, size: number }],
        action: { text: '买', price: { value: priceItemID, size: Math.ceil(price / 2) }, go: run(uid) },
      }));
  const { imageID, rare, costType, costNum } = context;
  return [
    {
      picture: faceOf(imageID),
      rarity: rare,
      name: `${plainName(imageID)}来应聘`,
      text: `会拧螺丝，不会早起。还等${minutes}分钟`,
      goods: [{ value: imageID, size: 1 }],
      action: { text: '录用', price: { value: costType, size: costNum }, go: run(0) },
    },
  ];
}

const bonusesOf = ({ ReportAwards }: Factory): Goods[] =>
  Object.values(ReportAwards ?? {}).flatMap(({ awards }) => awards);

function build(panel: Panel, part: Part): void {
  const { Factory } = APP.DATA;
  if (!canPay([[Stamina, Factory.MachiningCost]])) return;
  const shown = (event?: object | null) => {
    const [best] = bonusesOf(Factory).filter(({ value }) => value === ItemIDEnum.Gem);
    if (event) toast('车间里有动静');
    else if (best) toast(`抽屉缝里有${best.size}颗钻石`);
    panel.Refresh();
  };
  if (part.passed)
    Factory.SweepRelic(part.id, MANY, (...lists) => {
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
    const steps = part.passed ? Math.min(MANY, part.max - part.value) : 1;
    const evns = Factory.GetAllEvns().flatMap(({ focus }) => focus ?? []);
    const isDone = part.value >= part.max;
    const { DropId = 0 } = PartsFactoryConfig.Get(part.id) ?? {};
    return {
      title: '零件厂',
      line: evns.length ? '车间里有动静，先去看看' : '流水线醒了，工人还没有',
      scene: 'factory',
      purse: [Stamina, ItemIDEnum.Gem],
      state: {
        text: part.name,
        note: `每步${Factory.MachiningCost}体力`,
        progress: { now: part.value, all: part.max, text: `${part.value}/${part.max}步` },
        next: { text: '造好一台有', goods: GetAwardsByDropId(DropId).slice(0, 3) },
      },
      rows: [
        ...evns.flatMap((evn) => evnRows(panel, evn)),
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
