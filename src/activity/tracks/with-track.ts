import { ActivityManager, type ModuleTask, VipManager } from '../../data/index.ts';
import {
  at,
  type Bound,
  Button,
  cell,
  ItemUnit,
  Label,
  Node,
  onClick,
  type Parts,
  ProgressBar,
  rows,
  ShowItemDetails,
  StateButton,
  textOf,
  toast,
  View,
  type ViewOptions,
} from '../../ui/index.ts';
import { ACTIVITY_PARTS, ActivityScreen, type ActivityView } from '../activity-screen.ts';

const NOTHING_TO_CLAIM = 10795;
const BOUGHT = 10796;
const BUY = 10797;

const reward = cell({ button: at('', Button), award: ItemUnit, closed: Node });

const PARTS = {
  ...ACTIVITY_PARTS,
  /** A buy button for each paid track. */
  btnBuy: [StateButton] as const,
  btnGetAll: Button,
  scroll: rows({ pro: ProgressBar, num_liang: Node, pro_txt: Label, item: [reward] }),
};

type TrackView = ActivityView & Bound<typeof PARTS>;

/** The rewards of one level: the free one, then one for each paid track. All have the same condition. */
export type Level = readonly [free: ModuleTask, ...paid: ModuleTask[]];

const isOpen = ({ isFinish, tqId }: ModuleTask) => isFinish && VipManager.Ins.getTqIsOpen(tqId);
const canTake = (task: ModuleTask) => isOpen(task) && !task.isAward;

export interface TrackPage<P extends Parts = Parts> extends Omit<ViewOptions, 'ui' | 'mask'> {
  activity: number;
  /** The `sysType` of the free track's tasks, then those of the paid tracks. */
  tracks: readonly number[];
  /** A level's caption; by default its number. */
  nameOf?(target: number): string;
  /** Parts of the view besides the levels and their buttons. */
  ui?: P;
}

/**
 * Base of a page with levels such as a battle pass. Buying a paid track also unlocks its rewards for levels already
 * reached.
 */
export class TrackScreen<V extends TrackView = TrackView> extends ActivityScreen<V> {
  constructor(
    view: View,
    private readonly options: Pick<TrackPage, 'activity' | 'tracks' | 'nameOf'>,
  ) {
    super(view, () => options.activity);
  }

  override OnOpen(): void {
    super.OnOpen();
    onClick(this.ui.btnGetAll, () => this.claimAll());
  }

  override OnRefresh(): void {
    const { levels, ui } = this;
    if (!levels.length) return;
    this.showPrices(levels[0]!);
    ui.scroll.show(levels, (row, level, i) => {
      const [free] = level;
      const before = levels[i - 1]?.[0].comNum ?? 0;
      const share = (free.curNum - before) / (free.comNum - before);
      row.pro.node.active = i > 0;
      row.pro.progress = share;
      row.num_liang.active = share >= 1;
      row.pro_txt.text = this.options.nameOf?.(free.comNum) ?? String(free.comNum);
      for (const [place, task] of level.entries()) showReward(row.item[place]!, task);
    });
    // Scroll to the first reward to claim, otherwise to the first unfinished level.
    ui.scroll.list.scrollTo(levels.findIndex((level) => level.some(canTake) || !level[0].isFinish));
  }

  protected get levels(): readonly Level[] {
    const [free = [], ...paid] = this.options.tracks.map((sysType) =>
      this.tasks.filter((task) => task.sysType === sysType).sort((a, b) => a.id - b.id),
    );
    return free.map((task, i) => [task, ...paid.flatMap((track) => track[i] ?? [])]);
  }

  private showPrices([, ...paid]: Level): void {
    for (const [i, { tqId }] of paid.entries()) {
      const button = this.ui.btnBuy[i]!;
      const isBought = VipManager.Ins.getTqIsOpen(tqId);
      const price = VipManager.Ins.getCATqNowNumByTqCZId(tqId, 1);
      onClick(button.node, () => VipManager.Ins.buyTqFormId(tqId));
      button.Show(isBought ? textOf(BOUGHT) : price + textOf(BUY), !isBought);
    }
  }

  private claimAll(): void {
    const waiting = this.levels.flat().filter(canTake);
    if (waiting.length) {
      ActivityManager.getInstance().send_ID_C2S_OneKeyGetAchTaskAward(
        waiting.map(({ id, sysType, tarType }) => ({ id, ach_task: sysType, type: tarType })),
      );
    } else toast(NOTHING_TO_CLAIM, 2);
  }
}

function showReward(
  { button, award, closed }: Bound<{ reward: typeof reward }>['reward'],
  task: ModuleTask,
): void {
  const [, itemId = 0, count = 0] = task.awards[0] ?? [];
  const claim = () => ActivityManager.getInstance().send_ID_S2C_GetAchTaskAward(task);
  award.Show(itemId, count, canTake(task) ? claim : () => ShowItemDetails(itemId, true));
  award.SetSelect(isOpen(task) && task.isAward);
  award.SetRedShow(canTake(task));
  award.ShowEffect(canTake(task));
  // The lock covers only a corner, so that the prize stays visible.
  closed.active = !isOpen(task);
  onClick(button, claim);
  // Enabled before the track is bought, too: the server's refusal names what is missing.
  button.interactable = task.isWaiting;
}

/** Creates the controller of a page with levels: `registerController('BIZLevelFund', withTrack({ … }))`. */
export function withTrack<P extends Parts = Record<never, never>>({
  activity,
  tracks,
  nameOf,
  ui,
  ...options
}: TrackPage<P>): new () => TrackScreen<TrackView & Bound<P>> {
  const view: View = new View({ ...options, ui: { ...PARTS, ...ui } });
  return class extends TrackScreen<TrackView & Bound<P>> {
    constructor() {
      super(view, { activity, tracks, nameOf });
    }
  };
}
