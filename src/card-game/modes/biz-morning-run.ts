import { withPlace } from '../panels/place.ts';
import type { PanelRow, PlaceRecord } from '../panels/record.ts';
import { asGained } from '../rules/goods.ts';
import { CHEER_REWARD, DAILY_CHEERS, WINNER_REWARD } from '../rules/morning-run.ts';
import { ActivityType } from '../tables/enums/modes.ts';
import {
  APP,
  EventType,
  eachSecond,
  Node,
  registerController,
  roughTime,
  showAwards,
  tween,
} from '../toolbox/index.ts';
import { CheerChip, Runner, WinnerReward } from './runner.ts';

const [THANKS] = CHEER_REWARD;
const PRIZE = asGained(WINNER_REWARD);
/** Pictures for what happens to a runner: a loose shoelace, the smell of breakfast, a nap, coffee. */
const EVENT_PICTURES = ['', 'item/running-shoe', 'item/bread', '', 'item/hot-beverage'];
const NAP = 3;
/** Jokes about how somebody runs, by player id. */
const RUNNING_STYLES = ['匀速做梦', '边跑边打盹', '见猫就问好', '跑反了再跑回来', '一路找早饭'];
const MEDALS = ['item/1st-place-medal', 'item/sports-medal', 'item/military-medal'];

/** X of the start and the finish in a lane, and the lane's slope. */
const [START, END, SLOPE] = [84, 440, 0.262];
/** Height of a runner and of his name above the lane, and the distance between both. */
const [RUNNER, NAME, BESIDE] = [54, 34, 148];
/** Names stand before their runners in the first half of the way, behind them in the second: there is more room. */
const HALFWAY = 0.5;

const waiting = (time: number) => `${roughTime(time - APP.TIME.Now())}后开跑`;

/** The present state of the run and of each runner. */
function runState() {
  const { ZombieRunaway: run, Activity } = APP.DATA;
  const { st = 0 } = Activity.GetActivityInfo(ActivityType.ZombieRunaway) ?? {};
  const now = APP.TIME.Now();
  const isRunning = Activity.isRunning(ActivityType.ZombieRunaway);
  const seconds = isRunning ? now - st : Number.POSITIVE_INFINITY;
  const length = run.ZombieRunawayData[0]?.EndPosXs.at(-1) || 1;
  const isOver = seconds >= run.FirstPlayerTime;
  const left = Math.max(0, DAILY_CHEERS - run.todaysupportcount);
  const field = run.RunawayPlayers.map((player, i) => {
    const way = run.ZombieRunawayData[i]!;
    const [place, event] = way.At(seconds);
    const isThere = place >= length - 0.01;
    return { player, place: isThere ? 1 : place / length, isThere, event, end: way.RunTime.at(-1) ?? 0 };
  });
  const ranked = [...field].sort((a, b) => b.place - a.place || a.end - b.end);
  const canCheer = isRunning && !isOver && left > 0;
  // Until the player has cheered for somebody, the large button suggests the leading runner
  const favourite = run.favourite || (canCheer ? (ranked[0]?.player.pos ?? 0) : 0);
  return { run, start: st > now ? st : 0, isRunning, isOver, left, field, ranked, canCheer, favourite };
}

type Field = ReturnType<typeof runState>;

function headline({ run, isRunning, isOver }: Field): string {
  if (isOver && run.champion) return `${run.champion}第一个到，已经睡了`;
  return isRunning ? '点谁就给谁加油，别吵醒邻居' : '跑道空着，只有鸽子在走';
}

/** Why the player can't cheer for this runner; if he can, how the runner runs. */
function runnerText({ isRunning, isOver, left }: Field, isThere: boolean, uid: number): string {
  if (isThere) return '到了，正趴着';
  if (isRunning && isOver) return '冠军有了，他还在跑';
  if (isRunning && !left) return '你今天喊哑了，明天再来';
  return RUNNING_STYLES[uid % RUNNING_STYLES.length]!;
}

/**
 * The morning run: several times a day, some players' figures race, and all others can cheer for them. Hours:
 * `content/card-game/tables/modes/races.ts`; cheers and rewards: `src/card-game/rules/morning-run.ts`. Cheers start
 * again at midnight. Who runs and who wins: `server/card-game/modes/morning-run.ts`.
 */
class BIZZombieRunawayTrackView extends withPlace({
  name: 'UIMorningRun',
  sync: (then) => APP.DATA.ZombieRunaway.GetZombieRunawayData(then),
  ui: {
    runner: [Runner],
    cheer: [CheerChip],
    stake: [WinnerReward],
    lane: [Node],
    golden: Node,
    confetti: Node,
  },
}) {
  override async OnActive(...args: unknown[]): Promise<void> {
    const { ZombieRunaway } = APP.DATA;
    const { OnRefreshSupportCountChange, OnActivityChange } = EventType;
    this.Listen(OnRefreshSupportCountChange, () => this.Show());
    // The next run begins, or this one ends
    this.Listen(OnActivityChange, () => this.Refresh());
    ZombieRunaway.OnSupportEnter();
    await super.OnActive(...args);
  }

  /** Callers pass the number of a view. This screen has only one. */
  override OnOpen(_view?: number): void {
    eachSecond(this.ui.line, () => this.Show());
  }

  override OnPassive(): void {
    APP.DATA.ZombieRunaway.OnSupportOut();
    super.OnPassive();
  }

  protected override makeRecord(): PlaceRecord {
    const now = runState();
    const { run, start, isRunning, left, field, canCheer, favourite } = now;
    const rows = field.flatMap(({ player, isThere }): PanelRow[] => {
      const row = {
        name: player.name,
        text: runnerText(now, isThere, player.uid),
        ...(canCheer && { action: { text: '', go: () => this.Cheer(player.pos) } }),
      };
      return [
        { thing: 'runner', ...row },
        { thing: 'cheer', ...row },
        { thing: 'stake', name: '喊中有赏', text: '给他喊过，他又第一个到，就归你', goods: PRIZE },
      ];
    });
    const again: PlaceRecord['next'] = {
      text: run.favourite ? '再喊一声' : '喊一声',
      note: `今天还剩${left}声`,
      go: () => this.Cheer(favourite),
    };
    const home = { text: start ? waiting(start) : '回去睡', go: () => APP.BIZ.FallBack() };
    return {
      title: '晨跑',
      line: headline(now),
      state: { text: isRunning ? '正在跑' : '都回去睡了' },
      rows,
      next: isRunning ? (canCheer ? again : undefined) : home,
      isDone: left === 0,
    };
  }

  /** Cheers for a runner: shows confetti at once, and the reward when the reply arrives. */
  private Cheer(pos: number): void {
    const { ZombieRunaway: run, ItemBag } = APP.DATA;
    const i = run.RunawayPlayers.findIndex((player) => player.pos === pos);
    const runner = this.ui.runner[i];
    if (!runner) return;
    const { confetti, lane } = this.ui;
    const [x, y] = [lane[i]!.x + runner.node.x, lane[i]!.y + runner.node.y];
    runner.Hop();
    confetti.active = true;
    confetti.opacity = 255;
    confetti.setPosition(x, y + 110);
    tween(confetti)
      .to(1.2, { y: y + 60 }, 'sineOut')
      .to(0.5, { y: y + 30, opacity: 0 })
      .start();
    const before = ItemBag.GetCount(THANKS);
    run.Support(pos, 1, () => {
      const size = ItemBag.GetCount(THANKS) - before;
      const thanks = size > 0 ? [{ value: THANKS, size }] : [];
      this.source = runner.node;
      if (this.IsActive) this.RaiseAwards(thanks, () => {});
      else showAwards(thanks);
    });
  }

  protected override UpdateScene(): void {
    const { runner, cheer, stake, lane, golden } = this.ui;
    const { isRunning, field, ranked, canCheer, favourite } = runState();
    golden.active = false;
    for (const [i, { player, place, isThere, event }] of field.entries()) {
      const isFavourite = player.pos === favourite;
      const medal = isThere ? MEDALS[ranked.indexOf(field[i]!)] : undefined;
      const x = START + (END - START) * place;
      runner[i]!.node.setPosition(x, x * SLOPE + RUNNER);
      const side = place < HALFWAY ? 1 : -1;
      const isAwake = isRunning && !isThere && event !== NAP;
      runner[i]!.Lay(isAwake, medal ?? EVENT_PICTURES[event] ?? '', side === 1 ? -1 : 1);
      const nameX = x + side * BESIDE;
      cheer[i]!.node.setPosition(nameX, nameX * SLOPE + NAME);
      cheer[i]!.Lay(player.name, canCheer, isFavourite);
      stake[i]!.Lay(PRIZE, isFavourite);
      if (!isFavourite) continue;
      golden.active = true;
      golden.setPosition(lane[i]!.x, lane[i]!.y);
    }
  }
}

registerController('BIZZombieRunawayTrackView', BIZZombieRunawayTrackView);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZZombieRunawayTrackView: BIZZombieRunawayTrackView;
  }
}
