/*
 * Sends cards on patrol through a fixed set of areas, drives bosses out of them and collects what
 * the patrols bring. An area's status decides what can be done: `stepOf` turns it into a label and
 * perhaps an action, which the area's row and the main button both use. `patrolRecord` gathers the
 * rows and picks the most urgent step, while `UpdateScene` draws signs, posts and road straight
 * from the records. Both read `APP.DATA.Patrol`, and a timer redraws them each second.
 */
import { withPlace } from '../panels/place.ts';
import type { PanelRow, PlaceRecord, RecordScreen } from '../panels/record.ts';
import { fightFor } from '../panels/with-team.ts';
import { AREAS, areaOf, type PatrolArea } from '../rules/patrol.ts';
import type { PatrolRecord } from '../rules/refuge-replies.ts';
import { PATROLSTATUS as Status } from '../tables/enums/modes.ts';
import {
  APP,
  eachSecond,
  ImageChange,
  Node,
  plainName,
  registerController,
  Thing,
  toast,
  word,
} from '../toolbox/index.ts';
import { hasLevelFor, Post, Sign, statusOf } from './patrol-posts.ts';

function fightBoss({ id, battle }: PatrolArea): void {
  // The area's id goes to the data object and its battle to the fight, so the two have to come
  // from the same `PatrolArea`.
  fightFor(battle, { result: 'BIZBattleResult' }, (show) => APP.DATA.Patrol.ChallengeBoss(id, show));
}

/** Lets the player choose a card that isn't on patrol. */
function chooseGuard(panel: RecordScreen, { id, name }: PatrolArea): void {
  const { CardBag, Patrol } = APP.DATA;
  // An area without a card adds undefined to this list, which matches no card id and so excludes
  // nobody.
  const busy = Object.values(Patrol.Areas).map(({ occupy }) => occupy?.uid);
  panel.Additive('BIZCardChoice', {
    title: `派谁去${name}`,
    note: '醒着的优先',
    cards: CardBag.Array.map((card) => card.id).filter((card) => !busy.includes(card)),
    choose: (card: number) => Patrol.Occupy(id, card, () => panel.Refresh()),
  });
}

/** Takes the patrol's reward. If the card has found a note, it stays for a secret task. */
function takeReward(panel: RecordScreen, { id }: PatrolArea): void {
  const { Patrol } = APP.DATA;
  // Read before the request, because the card may have left the record by the time the message
  // names it.
  const { uid = 0 } = Patrol.GetArea(id)?.occupy ?? {};
  Patrol.Draw(id, (awards) => {
    // The area is fetched again, as the task has to be judged by its state after the reward was
    // drawn.
    const secret = Patrol.secretTaskOf(Patrol.GetArea(id)!);
    if (secret) toast(word('patrol_secret_found', plainName(uid), word(`patrol_secret_${secret}`)));
    panel.ShowTaken(awards);
  });
}

function stepOf(panel: RecordScreen, area: PatrolArea, status: Status): { text: string; go?: () => void } {
  // A status without a case has a label but no `go`, and callers take the missing `go` as a sign
  // to offer no button.
  switch (status) {
    case Status.BOSS:
      return { text: '赶走它', go: () => fightBoss(area) };
    case Status.FREE:
      return { text: '派人', go: () => chooseGuard(panel, area) };
    case Status.COMPLETE:
      return { text: '接回来', go: () => takeReward(panel, area) };
    default:
      return { text: '在路上' };
  }
}

/** What the boss of each area says. */
const BOSS_LINES = ['这院子归我睡', '想吃？排我后面', '停这儿也收费', '敲钟先问过我'];

/** An area's sign, and the card or boss there. */
function areaRows(panel: RecordScreen, area: PatrolArea): PanelRow[] {
  const record = APP.DATA.Patrol.GetArea(area.id);
  const status = statusOf(record);
  const { name, id } = area;
  if (!record || status === Status.LOCK) {
    // There are two reasons for a lock: if the level is high enough, the area before is still to
    // be cleared; otherwise the text names the level needed. A locked area has just its sign,
    // without a row for the post.
    const text = hasLevelFor(record) ? '先把前一处的路走通' : `${area.level}级，走完上一处才开`;
    return [{ thing: `sign${id}`, name, text }];
  }
  // Without a patrol the text falls back to daily task 1.
  const task = `今天：${word(`patrol_daily_${record.occupy?.dailytask ?? 1}`)}`;
  const secret = APP.DATA.Patrol.secretTaskOf(record);
  // A secret task takes the place of the daily one in the text.
  const text = secret ? `纸条：${word(`patrol_secret_${secret}`)}` : task;
  // `go` is split off so that the row can leave out the whole action when there is none, instead
  // of showing a button that does nothing.
  const { go, ...step } = stepOf(panel, area, status);
  const { uid = 0 } = record.occupy ?? {};
  return [
    { thing: `sign${id}`, name, text: status === Status.BOSS ? '有人堵着门，说这儿是它的' : text },
    {
      thing: `post${id}`,
      name: uid ? plainName(uid) : name,
      text,
      // A boss has a speech bubble instead of a button's text
      ...(go && { action: { text: status === Status.BOSS ? '' : step.text, go } }),
    },
  ];
}

/** The secret task that is under way. */
function noteRow(records: readonly PatrolRecord[]): PanelRow[] {
  const { Patrol } = APP.DATA;
  // Takes the first secret task under way, since the scene has one `note`.
  const record = records.find((one) => Patrol.CheckStatus(one) === Status.SPECIALDOING);
  if (!record) return [];
  const text = `${areaOf(record.id)!.name}：${word(`patrol_secret_${Patrol.secretTaskOf(record)}`)}`;
  return [{ thing: 'note', name: '捡到纸条', text, hasNews: true }];
}

function patrolRecord(panel: RecordScreen): PlaceRecord {
  const { Patrol } = APP.DATA;
  const records = Object.values(Patrol.Areas);
  // Finds the first area with a status. With a boss in area 1 and a finished patrol in area 2, the
  // list below asks for `COMPLETE` first, so the main button belongs to area 2.
  const of = (status: Status) => records.find((record) => Patrol.CheckStatus(record) === status);
  // Patrols that have returned first, then areas without one, then bosses
  const [status, record] =
    [Status.COMPLETE, Status.FREE, Status.BOSS]
      .map((one) => [one, of(one)] as const)
      .find(([, found]) => found) ?? [];
  const area = record && areaOf(record.id);
  // With nothing to collect, to fill or to fight, no area is found, and the record has no next
  // step.
  const step = area && stepOf(panel, area, status!);
  // Looked up apart from the main step: a boss has the headline even while the button collects a
  // reward elsewhere. His line is found by id minus 1, so ids have to start at 1.
  const boss = of(Status.BOSS);
  // Counts each area that has a card, whatever its status.
  const walking = records.filter(({ occupy }) => occupy?.uid).length;
  const text = walking ? `${walking}人在外，灯都亮着` : '夜里总得有人走走';
  return {
    title: '巡逻',
    line: boss ? BOSS_LINES[boss.id - 1]! : text,
    state: { text },
    rows: [...AREAS.flatMap((one) => areaRows(panel, one)), ...noteRow(records)],
    next: step?.go && { text: `${area!.name}：${step.text}`, go: step.go, thing: `post${area!.id}` },
  };
}

/** Distance from the speaker's middle up to the speech bubble. */
const BUBBLE_HEIGHT = 116;

/**
 * Patrols of cards. Areas with their levels, times and rewards: `src/card-game/rules/patrol.ts`. No price, no daily
 * limit; rewards wait. Cards on patrol can fight, too. Unlock level of all patrols: `Patrol` in
 * `content/card-game/tables/functions.ts`.
 */
class BIZPatrol extends withPlace({
  name: 'UIPatrol',
  sync: (then) => APP.DATA.Patrol.Sync(then),
  ui: {
    ...{ post1: Post, post2: Post, post3: Post, post4: Post },
    ...{ sign1: Sign, sign2: Sign, sign3: Sign, sign4: Sign },
    note: Thing,
    road: [Node],
    home: [ImageChange],
    lineBubble: Node,
    tree: Node,
  },
}) {
  override OnOpen(): void {
    eachSecond(this.ui.line, () => {
      // Outdated data calls for a refresh; otherwise drawing what is there again keeps the times
      // current.
      if (APP.DATA.Patrol.isOutdated()) this.Refresh();
      else this.Show();
    });
  }

  protected override makeRecord(): PlaceRecord {
    return patrolRecord(this);
  }

  protected override UpdateScene(): void {
    const { ui } = this;
    // These lists give the numbered objects the index of `AREAS`, so both orders must agree. A
    // fifth area would need a post, a sign, a piece of road and a home as well.
    const posts = [ui.post1, ui.post2, ui.post3, ui.post4];
    const signs = [ui.sign1, ui.sign2, ui.sign3, ui.sign4];
    // The tree speaks unless the loop finds a boss.
    let speaker = ui.tree;
    for (const [i, area] of AREAS.entries()) {
      const record = APP.DATA.Patrol.GetArea(area.id);
      const status = statusOf(record);
      const isOpen = status !== Status.LOCK;
      ui.road[i]!.active = isOpen;
      ui.home[i]!.ShowImage(isOpen ? 1 : 0);
      signs[i]!.Lay(area, record);
      // The `!` relies on `statusOf` giving `LOCK` for an area without a record. Signs are laid in
      // either case, so `Sign` has to cope with a missing one.
      if (isOpen) posts[i]!.Lay(area, record!);
      if (status === Status.BOSS) speaker = posts[i]!.node;
    }
    // Comes after the loop, when the speaker is settled. For a speaker at a height of -40 the
    // bubble sits at 76.
    ui.lineBubble.setPosition(speaker.x, speaker.y + BUBBLE_HEIGHT);
  }
}

registerController('BIZPatrol', BIZPatrol);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZPatrol: BIZPatrol;
  }
}
