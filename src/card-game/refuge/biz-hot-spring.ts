import { settingOf } from '../../config/legacy/SystemConfig.ts';
import { playStory } from '../panels/biz-story.ts';
import { type Panel, type PanelRow, waitingUntil, withPanel } from '../panels/panel.ts';
import { loveNeed } from '../rules/love.ts';
import { BATH, HEAT_PRICE, LOVE, PETALS, SEATS } from '../rules/spring.ts';
import { APP, faceOf, registerController } from '../toolbox/index.ts';

const DIAMOND = 2;
const FRIEND_COIN = 54;
const WORDS = [
  '它说水温还是有点热',
  '黑眼圈好像淡了一点',
  '毛巾顶在头上，谁也别动',
  '泡皱了，说明泡到位了',
  '它在水里又睡着了',
];

const love = (id: number): Pick<PanelRow, 'progress'> => {
  const card = APP.DATA.CardBag.Get(id)!;
  const all = loveNeed(card.cfg, card.loveLevel);
  const now = all ? card.loveExp : 1;
  return { progress: { now, all: all || 1, text: all ? `${card.loveLevel}级 ${now}/${all}` : '好感满级' } };
};

const plain = (id: number) => {
  const { name, Rarity } = APP.DATA.CardBag.Get(id)!.cfg;
  return { picture: faceOf(id), rarity: Rarity, name };
};

/** Each of those in the water. */
function bathers(panel: Panel): PanelRow[] {
  const { HotSpring } = APP.DATA;
  const { kids, overtime, itemid } = HotSpring.GirlHotSpringInfo!;
  const isDone = HotSpring.IsCanGetShowerAward();
  const times = itemid ? 2 : 1;
  return kids.map((id, i) => ({
    ...plain(id),
    text: WORDS[i % WORDS.length]!,
    progress: isDone ? { now: 1, all: 1, text: '泡好了' } : waitingUntil(overtime, BATH),
    goods: [{ value: FRIEND_COIN, size: 5 * times }],
    action: isDone
      ? { text: '领取', go: () => take(panel) }
      : {
          text: '加热水',
          price: { value: DIAMOND, size: HEAT_PRICE },
          go: () => HotSpring.Heat(() => panel.Refresh()),
        },
  }));
}

function take(panel: Panel): void {
  APP.DATA.HotSpring.GetShowerFinishedAwards(panel.ShowTaken);
}

/** Those who have come with a towel, and what may float in the water. */
function guests(panel: Panel): PanelRow[] {
  const { HotSpring } = APP.DATA;
  const { SelectShowerGirlIDs: chosen, RandomGirlIDs } = HotSpring;
  const turn = (id: number) => {
    HotSpring.SelectShowerGirlIDs = chosen.includes(id)
      ? chosen.filter((other) => other !== id)
      : [...chosen, id];
    panel.Refresh();
  };
  const hasPetals = HotSpring.SelectShowertemID === PETALS;
  const scatter = () => {
    HotSpring.SelectShowertemID = hasPetals ? 0 : PETALS;
    panel.Refresh();
  };
  const canScatter = hasPetals || APP.DATA.ItemBag.GetCount(PETALS) > 0;
  return [
    ...RandomGirlIDs.map((id, i): PanelRow => {
      const isIn = chosen.includes(id);
      return {
        ...plain(id),
        text: isIn ? '已经把脚伸进去了' : ['毛巾叠好了，就差一句请', '在池边站了十分钟'][i % 2]!,
        ...love(id),
        action: { text: isIn ? '先别下' : '下水', tone: isIn ? 'teal' : 'green', go: () => turn(id) },
      };
    }),
    {
      picture: 'item/tulip',
      rarity: 3,
      name: '撒一把郁金香',
      text: '水香一倍，好感也翻一倍',
      action: {
        text: hasPetals ? '捞起来' : '撒',
        tone: hasPetals ? 'teal' : 'blue',
        ...(!hasPetals && { price: { value: PETALS, size: 1 } }),
        go: canScatter ? scatter : undefined,
      },
    },
  ];
}

/** Whoever is fond enough of the player tells something, once. */
function dates(panel: Panel): PanelRow[] {
  const { CardBag, HotSpring } = APP.DATA;
  return CardBag.Array.flatMap(({ id }) => {
    const story = HotSpring.storyOf(id);
    if (!story) return [];
    const listen = () =>
      playStory(`Date/${story}`, (isHeard) => {
        if (!isHeard) return;
        HotSpring.GetWatchStoryAward(id, story, (awards) => {
          APP.PlayerPrefsManager.SetInt(String(story), 1);
          panel.ShowTaken(awards);
        });
      });
    return { ...plain(id), text: '有句话想单独跟你说', ...love(id), action: { text: '听听', go: listen } };
  });
}

const invite = () => void APP.BIZ.Active('BIZGachaMain');

class BIZHotSpring extends withPanel((panel) => {
  const { HotSpring } = APP.DATA;
  const isBusy = HotSpring.IsGirlShowering();
  const isReady = HotSpring.IsCanGetShowerAward();
  const { count = 0, overtime = 0 } = HotSpring.GirlHotSpringInfo ?? {};
  const all = settingOf('DailyShowerNum');
  const { SelectShowerGirlIDs: chosen, RandomGirlIDs } = HotSpring;
  const isOver = HotSpring.IsTodayShowerFinished();
  const kids = chosen.length ? chosen : RandomGirlIDs;
  const start = () =>
    HotSpring.StartShower(kids, HotSpring.SelectShowertemID, () => {
      HotSpring.SelectShowerGirlIDs = [];
      panel.Refresh();
    });
  return {
    title: '温泉',
    line: '请几位下水，到点来接人',
    scene: 'spring',
    purse: [DIAMOND, PETALS],
    state: {
      text: isReady ? '泡好了' : isBusy ? '正在泡' : isOver ? '水凉了' : `空${SEATS}个位子`,
      note: `今天 ${count}/${all}`,
      progress: isBusy
        ? { ...waitingUntil(overtime, BATH), ...(isReady && { text: '起来吧' }) }
        : { now: all - count, all, text: `还能泡${all - count}次` },
      next: { text: `每位好感+${LOVE}`, goods: [{ value: FRIEND_COIN, size: 5 }] },
    },
    rows: [...(isBusy ? bathers(panel) : isOver ? [] : guests(panel)), ...dates(panel)],
    next:
      !kids.length && !isBusy && !isOver
        ? { text: '先去请人', go: invite }
        : isReady
          ? { text: '全部领取', go: () => take(panel) }
          : isBusy || isOver || !kids.length
            ? undefined
            : { text: chosen.length ? `${chosen.length}位下水` : '都下水', go: start },
    isDone: isOver,
  };
}) {
  override OnOpen(): void {
    const { HotSpring } = APP.DATA;
    HotSpring.Init();
    HotSpring.GetRandomGirlIDs();
    // What is left of it counts down by minutes
    let shown: string | undefined;
    this.ui.note.schedule(() => {
      const { overtime = 0 } = HotSpring.GirlHotSpringInfo ?? {};
      const now = waitingUntil(overtime, BATH).text;
      if (now !== shown && shown) this.Refresh();
      shown = now;
    }, 1);
  }
}

registerController('BIZHotSpring', BIZHotSpring);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZHotSpring: BIZHotSpring;
  }
}
