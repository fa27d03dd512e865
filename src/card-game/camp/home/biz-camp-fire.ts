/*
 * Builds the campfire panel from data loaded in sequence: daily tasks, red packets and help. The
 * loader stores the tasks in the module variable `tasks`, and the panel function reads it together
 * with `APP.DATA.Campsite` when it describes the panel. `taskRow` and `bagRow` turn the data into
 * rows whose button depends on the state of the entry. A second screen, opened from a packet's
 * row, lists those who took from it.
 */
import { unlockLevel } from '../../ground/places.ts';
import { withMode } from '../../panels/mode-panel.ts';
import { Notes } from '../../panels/notes.ts';
import type { Panel, PanelRow } from '../../panels/panel.ts';
import { RED_PACKET_PRICE, RED_PACKETS_A_DAY } from '../../rules/camp.ts';
import {
  APP,
  ask,
  askWithRetry,
  C2S,
  confirm,
  EventType,
  FunctionType,
  GetItemName,
  ItemIDEnum,
  ifShown,
  itemPath,
  registerController,
  word,
} from '../../toolbox/index.ts';
import type { CampTask, RedBag } from '../../wire/camp.ts';
import { helpRows, loadHelp } from './camp-help.ts';

/** Picture of each camp task, and the function where it is done; task ids begin at 1. */
const TASKS = [
  ['item/crossed-swords', FunctionType.CampBoss],
  ['item/ladder', FunctionType.Abysm],
  ['item/open-book', FunctionType.CampAnswer],
] as const;

/** Duration of the scroll to a new red packet. */
const SCROLL_SECONDS = 0.3;

/**
 * Shared by the loader, the rows and the claim handler. A reply replaces the whole list, which
 * outlives a closed panel.
 */
let tasks: readonly CampTask[] = [];

/**
 * The button follows the first case that fits: already taken, finished, open, locked. With a
 * target of 3, a count of 3 offers the goods and a count of 2 leads to the function, if that is
 * open. `isTaken` comes first because a finished task would otherwise offer its goods again.
 */
function taskRow(panel: Panel, task: CampTask): PanelRow {
  const { taskid, process: now, target: all, isTaken, awards: goods } = task;
  // Task 1 takes entry 0. An id beyond the table, such as 4, would make the destructuring throw,
  // so a new task needs an entry in `TASKS` first.
  const [picture, id] = TASKS[taskid - 1]!;
  const { ConditionHelper } = APP.Helper;
  const take = () =>
    askWithRetry(C2S('camp.CampTaskGetAward'), { taskid }, (reply) => {
      tasks = reply.tasks;
      panel.ShowTaken(reply.awards);
    });
  return {
    picture,
    rarity: 2,
    name: word(`camp_task_${taskid}`, all),
    text: word(`camp_task_text_${taskid}`),
    progress: { now, all },
    goods,
    action: isTaken
      ? { text: word('getted') }
      : now >= all
        ? { text: word('getten_piece'), go: take }
        : ConditionHelper.IsFunctionOpen(id, true)
          ? { text: word('camp_task_go'), tone: 'teal', go: () => ConditionHelper.Goto(id) }
          : { text: word('chapter_level', unlockLevel(id)) },
  };
}

function bagRow(panel: Panel, { id, RedPaperName, SenderName, isRewardGetted, left }: RedBag): PanelRow {
  const open = () => askWithRetry(C2S('camp.RecieveRedBag'), { id }, ({ awards }) => panel.ShowTaken(awards));
  const look = () => void panel.Additive('BIZCampRedBag', id);
  // A packet with 3 left that the player has already opened still gets the text with the number,
  // but its button only shows the takers.
  const isMine = !isRewardGetted && left > 0;
  return {
    picture: 'item/wrapped-gift',
    rarity: isMine ? 4 : 1,
    name: RedPaperName,
    text: word(left ? 'camp_bag_text' : 'camp_bag_empty', SenderName, left),
    action: isMine
      ? { text: word('camp_bag_open'), go: open }
      : { text: word('camp_bag_look'), tone: 'teal', go: look },
  };
}

/**
 * The campfire: the camp's daily tasks, red packets from members, and help among them. Tasks and goods:
 * `server/card-game/camps/tasks-and-red-bags.ts`. Tasks start again at midnight. Red packets and help:
 * `src/card-game/rules/camp.ts`.
 */
class BIZCampFire extends withMode(
  (then) => {
    const { Campsite } = APP.DATA;
    ask(C2S('camp.CampTaskInfo'), {}, (reply) => {
      tasks = reply.tasks;
      // `then` is handed on last, so it cannot run before the tasks are stored and `GetRedBags`
      // has called back.
      Campsite.GetRedBags(() => loadHelp(then));
    });
  },
  (panel) => {
    const { redBags, sentRedBags } = APP.DATA.Campsite;
    // Item id first, then the amount. Both are only displayed here; the request itself carries no
    // price.
    const [value, size] = RED_PACKET_PRICE;
    const done = tasks.filter(({ process, target }) => process >= target).length;
    const send = () =>
      askWithRetry(
        C2S('camp.SendRedBag'),
        {},
        ifShown(() => {
          // Redraws first, so that the scroll acts on the refreshed list.
          panel.Refresh();
          // The new packet is the first row
          panel.ui.rows.list.scrollTo(0, SCROLL_SECONDS);
        }),
      );
    const treat = () => confirm(word('camp_bag_sure', size, GetItemName(value)), send);
    return {
      title: word('camp_fire'),
      line: word('camp_fire_line'),
      scene: 'camp',
      purse: [ItemIDEnum.Gem, ItemIDEnum.CampCoin],
      state: {
        text: word('camp_fire_today'),
        progress: { now: done, all: tasks.length || 1 },
        next: { text: word('camp_fire_each'), goods: tasks[0]?.awards ?? [] },
      },
      rows: [
        ...redBags.map((bag) => bagRow(panel, bag)),
        ...tasks.map((task) => taskRow(panel, task)),
        ...helpRows(panel),
        {
          picture: itemPath(ItemIDEnum.Gem),
          rarity: 3,
          name: word('camp_bag_send'),
          text: word('camp_bag_send_text'),
          action:
            sentRedBags < RED_PACKETS_A_DAY
              ? { text: word('camp_bag_treat'), price: { value, size }, go: treat }
              : { text: word('camp_bag_treated') },
        },
      ],
    };
  },
) {
  /**
   * The listeners are set before the wait, so an event that arrives during `super.OnActive` is not
   * missed.
   */
  override async OnActive(...args: unknown[]): Promise<void> {
    // Pieces that members give change the camp's record, too: its popularity
    for (const event of [EventType.OnRedBagNotify, EventType.OnBaseSetNewName])
      this.Listen(event, () => this.Refresh());
    await super.OnActive(...args);
  }
}

/** Lists who has received how much from a red packet. */
class BIZCampRedBag extends Notes {
  override OnOpen(id: number): void {
    this.showNotes(word('camp_bag_luck'), []);
    ask(C2S('camp.LookRedBag'), { id }, ({ takers }) => {
      if (!this.IsActive) return;
      // Sizes 5, 20 and 12 become 20, 12 and 5, and only index 0 gets the text for the most. Among
      // equal sizes the first in the reply wins, as the sort is stable.
      const notes = takers
        .toSorted((a, b) => b.size - a.size)
        .map(({ name, value, size }, i) => ({
          picture: itemPath(value),
          name: `${name} ${size}`,
          text: word(i ? 'camp_bag_got' : 'camp_bag_most'),
        }));
      this.showNotes(word('camp_bag_luck'), notes);
    });
  }
}

registerController('BIZCampFire', BIZCampFire);
registerController('BIZCampRedBag', BIZCampRedBag);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampFire: BIZCampFire;
    BIZCampRedBag: BIZCampRedBag;
  }
}
