import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow, Progress } from '../panels/panel.ts';
import { waitingUntil } from '../panels/panel.ts';
import { fightFor } from '../panels/with-team.ts';
import { leaderOf } from '../rules/enemy.ts';
import { AREAS, areaOf, type PatrolArea, secretReward } from '../rules/patrol.ts';
import type { PatrolRecord } from '../rules/refuge-replies.ts';
import { PATROLSTATUS as Status } from '../tables/enums/modes.ts';
import {
  APP,
  eachSecond,
  faceOf,
  type Goods,
  plainName,
  registerController,
  toast,
  word,
} from '../toolbox/index.ts';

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

/** Whoever has found a note on the way stays for its secret task. */
function take(panel: Panel, { id }: PatrolArea): void {
  const { Patrol } = APP.DATA;
  const { uid = 0 } = Patrol.GetArea(id)?.occupy ?? {};
  Patrol.Draw(id, (awards) => {
    const secret = Patrol.secretTaskOf(Patrol.GetArea(id)!);
    if (secret) toast(word('patrol_secret_found', plainName(uid), word(`patrol_secret_${secret}`)));
    panel.ShowTaken(awards);
  });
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

/** What there is to do in an area, or who is in the way. */
function textOf(area: PatrolArea, status: Status, record: PatrolRecord | undefined): string {
  if (status === Status.LOCK || !record) return `${area.level}级，走完上一处才开`;
  if (status === Status.BOSS) return '有人堵着门，说这儿是它的';
  const secret = APP.DATA.Patrol.secretTaskOf(record);
  if (secret) return `纸条：${word(`patrol_secret_${secret}`)}`;
  return `今天：${word(`patrol_daily_${record.occupy?.dailytask ?? 1}`)}`;
}

const goodsOf = (area: PatrolArea, record: PatrolRecord | undefined): Goods =>
  record && APP.DATA.Patrol.secretTaskOf(record) ? secretReward(area) : { value: COIN, size: area.coins };

function progressOf(area: PatrolArea, { occupy }: PatrolRecord): Progress {
  const [secret] = Object.values(occupy?.secrettask ?? {});
  return secret
    ? waitingUntil(Number(secret.secrettask_endTime), area.secret)
    : waitingUntil(Number(occupy?.dailytask_endTime), area.round);
}

function areaRow(panel: Panel, area: PatrolArea): PanelRow {
  const { Patrol } = APP.DATA;
  const record = Patrol.GetArea(area.id);
  const status = record ? Patrol.CheckStatus(record) : Status.LOCK;
  const { uid = 0 } = record?.occupy ?? {};
  const isOut = status === Status.DOING || status === Status.SPECIALDOING;
  return {
    picture: uid ? faceOf(uid) : status === Status.BOSS ? faceOf(leaderOf(area.battle)) : 'item/flashlight',
    rarity: status === Status.LOCK ? 0 : area.id - 1,
    name: area.name,
    text: textOf(area, status, record),
    ...(isOut && { progress: progressOf(area, record!) }),
    goods: [goodsOf(area, record)],
    action: stepOf(panel, area, status),
    hasNews: [Status.BOSS, Status.FREE, Status.COMPLETE].includes(status),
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
        ...(area && { next: { text: `${area.name}一圈有`, goods: [goodsOf(area, record)] } }),
      },
      rows: AREAS.map((one) => areaRow(panel, one)),
      next: step?.go && { text: `${area!.name}：${step.text}`, go: step.go },
    };
  },
) {
  override OnOpen(): void {
    eachSecond(this.ui.line, () => {
      if (APP.DATA.Patrol.isOutdated()) this.Refresh();
      else this.Show();
    });
  }
}

registerController('BIZPatrol', BIZPatrol);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZPatrol: BIZPatrol;
  }
}
