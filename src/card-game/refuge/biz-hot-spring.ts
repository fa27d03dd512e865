/*
 * Lets the player choose cards for a bath, scatter petals, start it, wait or pay to end it, and
 * collect the reward. The state lives in `APP.DATA.HotSpring`: the choice of cards and petals
 * before a bath, and `GirlHotSpringInfo` for the bath itself. Its three checks, for a running
 * bath, a waiting reward and a finished day, decide which rows, next step and state text appear.
 * Handlers change that data and refresh the panel, and a timer redraws it when the state text
 * changes. Names such as `seat2` tie a row to its place in the scene.
 */
import { settingOf } from '../../config/legacy/system-config.ts';
import { playStory } from '../panels/biz-story.ts';
import { withPlace } from '../panels/place.ts';
import { type PanelRow, type PlaceRecord, type RecordScreen, waitingUntil } from '../panels/record.ts';
import { loveNeed } from '../rules/love.ts';
import { BATH_SECONDS, COINS_PER_BATH, HEAT_PRICE, LOVE_PER_BATH, PETALS } from '../rules/spring.ts';
import {
  APP,
  confirmPurchase,
  eachSecond,
  faceOf,
  ItemIDEnum,
  Label,
  madeOf,
  Node,
  PriceButton,
  registerController,
  Thing,
  tween,
} from '../toolbox/index.ts';

/**
 * `bathingRows` hands these out by index and starts over when they run out, so their number may
 * change freely as long as one is left.
 */
const WORDS = [
  '它说水温还是有点热',
  '黑眼圈好像淡了一点',
  '毛巾顶在头上，谁也别动',
  '泡皱了，说明泡到位了',
  '它在水里又睡着了',
];

/** A card's affection for the player. */
function affectionOf(id: number): { level: string; text: string } {
  // The card has to be in the bag: the result is taken apart without a check.
  const { cfg, loveLevel, loveExp } = APP.DATA.CardBag.Get(id)!;
  // A need of 0 is read as the highest level, so the text then leaves out the progress.
  const all = loveNeed(cfg, loveLevel);
  return all
    ? { level: `${loveLevel}级`, text: `好感${loveLevel}级，${loveExp}/${all}` }
    : { level: '满级', text: '好感满级' };
}

/**
 * The picture is more than decoration: `UpdateScene` takes a seat's row with a picture for a card
 * in the water.
 */
const faceAndName = (id: number) => ({ picture: faceOf(id), name: APP.DATA.CardBag.Get(id)!.cfg.name });

/** Factor of the rewards: petals in the water double them. */
const rewardFactor = (): number => (APP.DATA.HotSpring.GirlHotSpringInfo?.itemid ? 2 : 1);

/** Index of a bather's seat: that of his towel. If the towels have changed since, the bathers' order decides. */
function seatOf(kid: number): number {
  // With towels [7, 3, 9] and bathers [9, 7], card 9 sits at 2 and card 7 at 0. If 9 is no longer
  // among the towels, both go by their place in `kids`: 0 and 1. All bathers are checked, not just
  // this one, because mixing the two orders could put two cards on one seat. Needs a
  // `GirlHotSpringInfo`.
  const { GirlHotSpringInfo, RandomGirlIDs } = APP.DATA.HotSpring;
  const { kids } = GirlHotSpringInfo!;
  return (kids.every((id) => RandomGirlIDs.includes(id)) ? RandomGirlIDs : kids).indexOf(kid);
}

function take(panel: BIZHotSpring): void {
  const { HotSpring } = APP.DATA;
  // Worked out before the request, because the bath may be gone from the data by the time the
  // awards arrive.
  const seats = HotSpring.GirlHotSpringInfo!.kids.map(seatOf);
  HotSpring.GetShowerFinishedAwards((awards) => {
    panel.RaiseHearts(seats);
    panel.ShowTaken(awards);
  });
}

/** Rows for the cards in the water. */
function bathingRows(panel: BIZHotSpring): PanelRow[] {
  const { HotSpring } = APP.DATA;
  // When the reward is ready, each bather gets the same action, and one tap collects for the whole
  // bath.
  const isDone = HotSpring.IsCanGetShowerAward();
  return HotSpring.GirlHotSpringInfo!.kids.map((id, i) => ({
    ...faceAndName(id),
    thing: `seat${seatOf(id)}`,
    text: WORDS[i % WORDS.length]!,
    goods: [{ value: ItemIDEnum.FriendCoin, size: COINS_PER_BATH * rewardFactor() }],
    ...(isDone && { action: { text: '', go: () => take(panel) } }),
  }));
}

/** Rows for the cards that wait with a towel, each beside its seat. The player chooses who bathes. */
function waitingRows(panel: RecordScreen): PanelRow[] {
  const { HotSpring } = APP.DATA;
  // `i` is the place in `RandomGirlIDs`, the same index that `seatOf` looks up, so a card keeps
  // its seat when it goes from the rack into the water.
  const { SelectShowerGirlIDs: chosen, RandomGirlIDs } = HotSpring;
  return RandomGirlIDs.flatMap((id, i): PanelRow[] => {
    const go = () => {
      // Assigns a new array and leaves the old one alone, so `chosen` stays what this drawing
      // showed until the refresh builds new handlers. With [3, 7] chosen, a tap on 7 leaves [3],
      // and a tap on 9 gives [3, 7, 9].
      HotSpring.SelectShowerGirlIDs = chosen.includes(id)
        ? chosen.filter((other) => other !== id)
        : [...chosen, id];
      panel.Refresh();
    };
    const seat = { thing: `seat${i}`, name: faceAndName(id).name };
    // A chosen card has one row, with a picture on its seat and no towel. It looks like a bather
    // before the bath has started, and a tap takes it out again.
    if (chosen.includes(id))
      return [{ ...seat, ...faceAndName(id), text: '已经把脚伸进去了', action: { text: '', go } }];
    const { level, text } = affectionOf(id);
    const waits = ['毛巾叠好了，就差一句请', '在池边站了十分钟'][i % 2]!;
    // A waiting card has two rows with the same action: the free seat, which has no picture, and
    // the towel, which shows the card and its affection.
    return [
      { ...seat, text: waits, action: { text: '下水', go } },
      {
        ...faceAndName(id),
        thing: `towel${i}`,
        text: `${text}。${waits}`,
        progress: { now: 0, all: 1, text: level },
        action: { text: '', go },
      },
    ];
  });
}

/** Petals, which double the rewards, and hot water, which ends the bath at once. */
function waterRows(panel: RecordScreen): PanelRow[] {
  const { HotSpring, ItemBag } = APP.DATA;
  const isBusy = HotSpring.IsGirlShowering();
  // This is the player's choice for a bath, while `rewardFactor` reads the item of the bath in
  // `GirlHotSpringInfo`. The two are separate values.
  const hasPetals = HotSpring.SelectShowertemID === PETALS;
  const scatter = () => {
    HotSpring.SelectShowertemID = hasPetals ? 0 : PETALS;
    panel.Refresh();
  };
  // Petals can be put in or taken out only between baths, and while one is left today. Taking them
  // out needs no stock; scattering needs at least one in the bag.
  const canScatter = !isBusy && !HotSpring.IsTodayShowerFinished();
  // Hot water is of use only between the start and the end of a bath. At other times the button
  // keeps its text and price but has no action.
  const canHeat = isBusy && !HotSpring.IsCanGetShowerAward();
  const heat = () =>
    confirmPurchase({
      goods: '一池热水',
      price: () => [ItemIDEnum.Gem, HEAT_PRICE],
      buy: () => HotSpring.Heat(() => panel.Refresh()),
    });
  return [
    {
      thing: 'heat',
      name: '加热水',
      text: '水一热，马上就泡好',
      action: {
        text: '加热水',
        price: { value: ItemIDEnum.Gem, size: HEAT_PRICE },
        ...(canHeat && { go: heat }),
      },
    },
    {
      thing: 'scatter',
      name: '撒一把郁金香',
      text: '水香一倍，好感也翻一倍',
      action: {
        text: hasPetals ? (isBusy ? '撒过了' : '捞起来') : '撒花瓣',
        ...(hasPetals ? { tone: 'teal' } : { price: { value: PETALS, size: 1 } }),
        ...(canScatter && (hasPetals || ItemBag.GetCount(PETALS) > 0) && { go: scatter }),
      },
    },
  ];
}

/** Cards with enough affection for a new story. Each can be heard once. */
function storyRows(panel: RecordScreen): PanelRow[] {
  const { CardBag, HotSpring } = APP.DATA;
  return CardBag.Array.flatMap(({ id }) => {
    const story = HotSpring.nextStory(id);
    if (!story) return [];
    const listen = () =>
      playStory(`Date/${story}`, (isHeard) => {
        // A story that was broken off brings neither reward nor mark.
        if (!isHeard) return;
        HotSpring.GetWatchStoryAward(id, story, (awards) => {
          // The mark is set after the awards have come, so a request without an answer leaves the
          // story unmarked.
          APP.PlayerPrefsManager.SetInt(String(story), 1);
          panel.ShowTaken(awards);
        });
      });
    const text = `有句话想单独跟你说。${affectionOf(id).text}`;
    // The scene has a single `teller`, so the rows of several cards with a story all name the same
    // object.
    return { ...faceAndName(id), thing: 'teller', text, hasNews: true, action: { text: '', go: listen } };
  });
}

const invite = () => void APP.BIZ.Active('BIZGachaMain');

function nextStep(panel: BIZHotSpring): PlaceRecord['next'] {
  const { HotSpring } = APP.DATA;
  const { GirlHotSpringInfo, SelectShowerGirlIDs: chosen, RandomGirlIDs } = HotSpring;
  // Has to come before the next check: if a finished bath still counts as running, that check
  // would return undefined and there would be no button to collect with.
  if (HotSpring.IsCanGetShowerAward())
    return { text: '全部领取', go: () => take(panel), thing: `seat${seatOf(GirlHotSpringInfo!.kids[0]!)}` };
  if (HotSpring.IsGirlShowering() || HotSpring.IsTodayShowerFinished()) return undefined;
  // Without a choice, all waiting cards bathe. With two chosen the button counts them, 2位下水; with
  // none it says 都下水.
  const kids = chosen.length ? chosen : RandomGirlIDs;
  if (!kids.length) return { text: '先去请人', go: invite };
  const start = () =>
    HotSpring.StartShower(kids, HotSpring.SelectShowertemID, () => {
      // The choice is cleared when the start has been answered, so it isn't lost if no answer
      // comes.
      HotSpring.SelectShowerGirlIDs = [];
      panel.Refresh();
    });
  return { text: chosen.length ? `${chosen.length}位下水` : '都下水', go: start };
}

/** The remaining time of a bath, or how many baths are left today. */
function stateText(): string {
  const { HotSpring } = APP.DATA;
  // Without any bath on record the count is 0, so the full number for the day is left.
  const { count = 0, overtime = 0 } = HotSpring.GirlHotSpringInfo ?? {};
  if (HotSpring.IsCanGetShowerAward()) return '泡好了，一起上来';
  if (HotSpring.IsGirlShowering()) return `大家${waitingUntil(overtime, BATH_SECONDS).text}`;
  if (HotSpring.IsTodayShowerFinished()) return '水凉了，明天再泡';
  // With a setting of 3 and a count of 1, this says 2.
  return `今天还能泡${settingOf('DailyShowerNum') - count}次`;
}

/** The water before a seat, and the heart above a guest who is done. */
class SeatEffects extends madeOf({ wave: Node, love: Node, fond: Label, flown: Node }) {
  Show(isIn: boolean, isReady: boolean): void {
    const { wave, love, fond } = this.ui;
    wave.active = isIn;
    love.active = isReady;
    fond.text = `+${LOVE_PER_BATH * rewardFactor()}`;
  }

  /** Lets the heart rise and disappear. */
  RaiseHeart(): void {
    // The rising heart is a node of its own, laid over `love`. Thus a redraw can hide `love` at
    // once while the other one is still on its way.
    const { love, flown } = this.ui;
    // A flight ends inactive, transparent and 150 higher, so all three are put back before the
    // next one.
    flown.active = true;
    flown.opacity = 255;
    flown.setPosition(love.x, love.y);
    tween(flown)
      .to(0.7, { y: love.y + 150, opacity: 0 }, 'quadOut')
      .call(() => {
        flown.active = false;
      })
      .start();
  }
}

/** Distance from the rack's middle down to the headline while towels hang there. */
const BELOW_TOWELS = 102;

/**
 * The hot spring. Seats, duration and prices: `src/card-game/rules/spring.ts`; baths a day: `DailyShowerNum` in
 * `content/card-game/tables/modes/memories.ts`. They start again at midnight; the reward of a finished bath waits. All
 * cards may bathe. It opens with the refuge: `Recovery` in `content/card-game/tables/functions.ts`.
 */
class BIZHotSpring extends withPlace({
  name: 'UIHotSpring',
  ui: {
    ...{ seat0: Thing, seat1: Thing, seat2: Thing, seat3: Thing, seat4: Thing },
    ...{ towel0: Thing, towel1: Thing, towel2: Thing, towel3: Thing, towel4: Thing },
    around: [SeatEffects],
    free: [Node],
    teller: Thing,
    heat: PriceButton,
    scatter: PriceButton,
    petals: Node,
    rack: Node,
    today: Label,
    secret: Label,
  },
}) {
  override OnOpen(): void {
    const { HotSpring } = APP.DATA;
    HotSpring.Init();
    HotSpring.GetRandomGirlIDs();
    let shown = '';
    eachSecond(this.ui.today, () => {
      const now = stateText();
      // Redraws when the text differs from the one noted last, such as when a bath ends, so rows
      // and buttons follow without a tap.
      if (shown && now !== shown) this.Show();
      shown = now;
    });
  }

  protected override makeRecord(): PlaceRecord {
    const { HotSpring } = APP.DATA;
    // A running bath goes before a finished day, in the headline and in the rows. During the day's
    // last bath both may hold, and the bathers must stay visible.
    const isBusy = HotSpring.IsGirlShowering();
    const isOver = HotSpring.IsTodayShowerFinished();
    return {
      title: '温泉',
      line: isBusy ? '毛巾都在池子里' : isOver ? '毛巾都拿回去洗了' : '请几位下水，到点来接人',
      purse: [ItemIDEnum.Gem, PETALS],
      state: { text: stateText() },
      rows: [
        ...(isBusy ? bathingRows(this) : isOver ? [] : waitingRows(this)),
        ...waterRows(this),
        ...storyRows(this),
      ],
      next: nextStep(this),
      isDone: isOver,
      idle: isBusy ? '都泡着呢，到点再来' : undefined,
    };
  }

  protected override UpdateScene({ state, rows }: PlaceRecord): void {
    const { HotSpring } = APP.DATA;
    const { around, free, petals, today, secret, line, rack } = this.ui;
    // The headline makes room below the rack while at least one towel hangs there, and moves up to
    // the rack's own height when the last is gone.
    line.node.y = rack.y - (rows.some(({ thing }) => thing?.startsWith('towel')) ? BELOW_TOWELS : 0);
    for (const [i, each] of around.entries()) {
      const seat = rows.find(({ thing }) => thing === `seat${i}`);
      // A seat has three states: a row with a picture is a card in the water, a row without one is
      // a free place, and no row hides both.
      const isIn = seat?.picture !== undefined;
      free[i]!.active = seat !== undefined && !isIn;
      each.Show(isIn, isIn && HotSpring.IsCanGetShowerAward());
    }
    petals.active = HotSpring.SelectShowertemID === PETALS;
    today.text = state.text;
    secret.text = '有句话…';
  }

  /** Lets the hearts above these seats rise. */
  RaiseHearts(seats: readonly number[]): void {
    // This runs after an answer that may come late, so a missing `ui` is passed over, as is an
    // index without a seat.
    for (const seat of seats) this.ui?.around[seat]?.RaiseHeart();
  }
}

registerController('BIZHotSpring', BIZHotSpring);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZHotSpring: BIZHotSpring;
  }
}
