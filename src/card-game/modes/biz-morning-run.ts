import { withMode } from '../panels/mode-panel.ts';
import type { PanelRow } from '../panels/panel.ts';
import { ActivityType } from '../tables/enums/modes.ts';
import { APP, EventType, eachSecond, registerController, roughTime } from '../toolbox/index.ts';

const CHEERS = 5;
/** What happens on a stretch: a shoelace, the smell of breakfast, a nap, coffee. */
const EVENTS = ['', 'item/running-shoe', 'item/bread', 'icon/zzz', 'item/hot-beverage'];
/** Everybody has his own way. */
const MANNERS = ['匀速做梦', '边跑边打盹', '见猫就问好', '跑反了再跑回来', '一路找早饭'];
const FACES = ['fox', 'owl', 'panda', 'rabbit', 'duck', 'hamster'];
const MEDALS = ['item/1st-place-medal', 'item/sports-medal', 'item/military-medal'];

const waiting = (time: number) => `${roughTime(time - APP.TIME.Now())}后开跑`;

/** Several times a day some players run, and the others cheer them on from their beds. */
class BIZZombieRunawayTrackView extends withMode(
  (then) => APP.DATA.ZombieRunaway.GetZombieRunawayData(then),
  () => {
    const { ZombieRunaway: run, Activity } = APP.DATA;
    const { st = 0 } = Activity.GetActivityInfo(ActivityType.ZombieRunaway) ?? {};
    const now = APP.TIME.Now();
    const isRunning = Activity.isRunning(ActivityType.ZombieRunaway);
    const seconds = isRunning ? now - st : Number.POSITIVE_INFINITY;
    const length = run.ZombieRunawayData[0]?.EndPosXs.at(-1) || 1;
    const isOver = seconds >= run.FirstPlayerTime;
    const left = CHEERS - run.todaysupportcount;
    const field = run.RunawayPlayers.map((player, i) => {
      const way = run.ZombieRunawayData[i]!;
      const [place, event] = way.At(seconds);
      return { player, place, event, end: way.RunTime.at(-1) ?? 0, face: FACES[i % FACES.length]! };
    }).sort((a, b) => b.place - a.place || a.end - b.end);
    return {
      title: '晨跑',
      line: isRunning ? '没睡醒的人，跑得最直' : '跑道空着，只有鸽子在走',
      scene: 'race',
      state: {
        text: isOver && run.champion ? '已经有人到了' : isRunning ? '正在跑' : '都回去睡了',
        hint: isOver && run.champion ? `冠军：${run.champion}` : '给谁加油，谁就醒一点',
        next: {
          text: `剩${left}声，喊中有赏`,
          goods: [
            { value: 2, size: 20 },
            { value: 102, size: 3 },
          ],
        },
      },
      rows: field.map(({ player, place, event, face }, i): PanelRow => {
        const isThere = place >= length - 0.01;
        const canCheer = isRunning && !isOver && left > 0;
        return {
          picture: isThere && i < MEDALS.length ? MEDALS[i]! : EVENTS[event] || `face/${face}`,
          rarity: Math.max(1, 4 - i),
          name: player.name,
          text: isThere ? '到了，正趴着' : MANNERS[player.uid % MANNERS.length]!,
          progress: { now: place, all: length, text: '' },
          action: isRunning
            ? {
                text: canCheer ? '加油' : isOver ? '跑完了' : '喊哑了',
                go: canCheer ? () => run.Support(player.pos, 1) : undefined,
              }
            : undefined,
        };
      }),
      next: isRunning ? undefined : { text: st > now ? waiting(st) : '回去睡', go: () => APP.BIZ.FallBack() },
    };
  },
) {
  override async OnActive(...args: unknown[]): Promise<void> {
    const { ZombieRunaway } = APP.DATA;
    const { OnRefreshSupportCountChange, OnActivityChange } = EventType;
    this.Listen(OnRefreshSupportCountChange, () => this.Show());
    // The next run begins, or this one is over
    this.Listen(OnActivityChange, () => this.Refresh());
    ZombieRunaway.OnSupportEnter();
    await super.OnActive(...args);
  }

  /** The camp and the home say that they want to see the track: there is nothing else here. */
  override OnOpen(_view?: number): void {
    eachSecond(this.ui.line, () => this.Show());
  }

  override OnPassive(): void {
    APP.DATA.ZombieRunaway.OnSupportOut();
    super.OnPassive();
  }
}

registerController('BIZZombieRunawayTrackView', BIZZombieRunawayTrackView);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZZombieRunawayTrackView: BIZZombieRunawayTrackView;
  }
}
