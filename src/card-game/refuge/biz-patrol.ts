import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { waitingUntil } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { AREAS, areaOf, type PatrolArea } from '../rules/patrol.ts';
import { PATROLSTATUS as Status } from '../tables/enums/modes.ts';
import { APP, faceOf, plainName, registerController } from '../toolbox/index.ts';

const COIN = 1;

function drive({ id, battle }: PatrolArea): void {
  fightFor(battle, { result: 'BIZBattleResult' }, (show) => APP.DATA.Patrol.ChallengeBoss(id, show));
}

/** Those who aren't on their way already. */
function send(panel: Panel, { id, name }: PatrolArea): void {
  const { CardBag, Patrol } = APP.DATA;
  const busy = Object.values(Patrol.Areas).map(({ occupy }) => occupy?.uid);
  panel.Additive('BIZCardChoice', {
    title: `派谁去${name}`,
    note: '醒着的优先',
    cards: CardBag.Array.map((card) => card.id).filter((card) => !busy.includes(card)),
    choose: (card: number) => Patrol.Occupy(id, card, () => panel.Refresh()),
  });
}

function take(panel: Panel, area: PatrolArea): void {
  APP.DATA.Patrol.Draw(area.id, panel.ShowTaken);
}

function stepOf(panel: Panel, area: PatrolArea, status: Status): { text: string; go?: () => void } {
  switch (status) {
    case Status.BOSS:
      return { text: '赶走它', go: () => drive(area) };
    case Status.FREE:
      return { text: '派人', go: () => send(panel, area) };
    case Status.COMPLETE:
      return { text: '接回来', go: () => take(panel, area) };
    default:
      return { text: status === Status.LOCK ? '锁着' : '在路上' };
  }
}

const TEXTS: Partial<Record<Status, string>> = {
  [Status.BOSS]: '有人堵着门，说这儿是它的',
  [Status.FREE]: '路灯亮着，就差个人',
  [Status.COMPLETE]: '走完一圈，口袋里叮当响',
};

function areaRow(panel: Panel, area: PatrolArea): PanelRow {
  const { Patrol } = APP.DATA;
  const record = Patrol.GetArea(area.id);
  const status = record ? Patrol.CheckStatus(record) : Status.LOCK;
  const { uid = 0, dailytask_endTime: end = 0 } = record?.occupy ?? {};
  return {
    picture: uid ? faceOf(uid) : status === Status.BOSS ? faceOf(leaderOf(area.battle)) : 'item/flashlight',
    rarity: status === Status.LOCK ? 0 : area.id - 1,
    name: area.name,
    text:
      status === Status.DOING
        ? `${plainName(uid)}边走边打哈欠`
        : status === Status.LOCK
          ? `${area.level}级，走完上一处才开`
          : (TEXTS[status] ?? ''),
    ...(status === Status.DOING && { progress: waitingUntil(Number(end), area.round) }),
    goods: [{ value: COIN, size: area.coins }],
    action: stepOf(panel, area, status),
  };
}

class BIZPatrol extends withMode(
  (then) => APP.DATA.Patrol.Sync(then),
  (panel) => {
    const { Patrol } = APP.DATA;
    const records = Object.values(Patrol.Areas);
    const of = (status: Status) => records.find((record) => Patrol.CheckStatus(record) === status);
    // Who has come back first, then where somebody could go
    const [status, record] =
      [Status.COMPLETE, Status.FREE, Status.BOSS]
        .map((one) => [one, of(one)] as const)
        .find(([, found]) => found) ?? [];
    const area = record && areaOf(record.id);
    const step = area && stepOf(panel, area, status!);
    const free = records.filter(({ bossChalenged }) => bossChalenged).length;
    const walking = records.filter(({ occupy }) => occupy?.uid).length;
    return {
      title: '巡逻',
      line: '挑块地方派人，走完来收东西',
      scene: 'trip',
      state: {
        text: `${walking}人在外`,
        note: `守着${free}处`,
        progress: { now: free, all: AREAS.length, text: `${free}/${AREAS.length}处` },
        ...(area && { next: { text: `${area.name}一圈有`, goods: [{ value: COIN, size: area.coins }] } }),
      },
      rows: AREAS.map((one) => areaRow(panel, one)),
      next: step?.go && { text: `${area!.name}：${step.text}`, go: step.go },
    };
  },
) {}

registerController('BIZPatrol', BIZPatrol);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZPatrol: BIZPatrol;
  }
}
