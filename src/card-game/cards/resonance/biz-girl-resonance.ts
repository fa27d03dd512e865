import { type Step, stepOf } from '../../data/cards/step.ts';
import { withPlace } from '../../panels/place.ts';
import type { PanelRow, PlaceRecord, RecordScreen } from '../../panels/record.ts';
import { placePrice } from '../../rules/resonance.ts';
import {
  APP,
  askWithRetry,
  C2S,
  CardFigure,
  confirmPurchase,
  ImageChange,
  Label,
  Node,
  plainName,
  registerController,
  Thing,
  tween,
  word,
} from '../../toolbox/index.ts';
import { Room } from './room.ts';

const LEVEL_PAGE = 1;
/** Rooms of the house, with or without a bed. */
const ROOMS = 6;

/** Gives a room to a card. Without a card (0), its guest moves out. */
const setGuest = (screen: RecordScreen, pos: number, baseid: number) =>
  askWithRetry(C2S('cultivate.ResonanceOnBattle'), { pos, baseid }, () => screen.Refresh());

function choose(screen: RecordScreen, pos: number): void {
  const { Resonance } = APP.DATA;
  const [level] = Resonance.GetMinResonance();
  const cards = Resonance.possibleGuests().sort((a, b) => b.cfg.Rarity - a.cfg.Rarity || b.level - a.level);
  APP.BIZ.Additive('BIZCardChoice', {
    title: '谁来跟着长',
    note: `躺下就是${level}级，一口饭都不用吃`,
    cards: cards.map(({ id }) => id),
    choose: (id) => setGuest(screen, pos, id),
  });
}

/** The rows of a room: the room itself, and if it has a guest, the alarm clock that makes him leave. */
function roomRows(screen: RecordScreen, pos: number, baseid: number): PanelRow[] {
  const card = APP.DATA.CardBag.Get(baseid);
  const thing = `room${pos}`;
  if (card) {
    const name = plainName(baseid);
    const wake = { text: '', go: () => setGuest(screen, pos, 0) };
    return [
      { thing, name, text: `自己${card.originLevel}级，现在${card.level}级` },
      { thing: `alarm${pos}`, name: '闹钟', text: `一响，${name}就搬出去`, action: wake },
    ];
  }
  const name = `${pos}号铺位`;
  if (!APP.DATA.Resonance.possibleGuests().length) return [{ thing, name, text: '空着，还没有人比他矮' }];
  const action = { text: '住进来', go: () => choose(screen, pos) };
  return [{ thing, name, text: '空着，被子还是热的', action }];
}

/** Rooms without a bed. Only the first of them can be bought. */
function unbuiltRows(screen: RecordScreen, built: number): PanelRow[] {
  const next = () => placePrice(APP.DATA.Resonance.GetBuyCount());
  const price = next();
  const buy = () => askWithRetry(C2S('cultivate.ResonanceUnlockPos'), {}, () => screen.Refresh());
  return Array.from({ length: ROOMS - built }, (_, i) => {
    const thing = `room${built + i + 1}`;
    if (i || !price) return { thing, name: '还没有床', text: '先搭左边的' };
    return {
      thing,
      name: '再搭一个铺位',
      text: '床板现成的，差几颗钉子',
      action: {
        text: '搭一个',
        price: { value: price[0], size: price[1] },
        go: () => confirmPurchase({ goods: '一个铺位', price: next, buy }),
      },
    };
  });
}

/** The strongest cards. The level of the weakest of them is lent to all guests. */
function strongestRows(): PanelRow[] {
  const cards = APP.DATA.Resonance.ResonanceGirls();
  return cards.map((card, i) => {
    const isWeakest = i === cards.length - 1;
    const name = plainName(card.id);
    return {
      thing: isWeakest ? 'weakest' : 'strong',
      name,
      text: `${word('HonorLevel', card.awakeLevel)}。${isWeakest ? '他长一级，全楼长一级' : '带大家一起长'}`,
      action: {
        text: `${name}${card.level}级`,
        tone: isWeakest ? 'coral' : 'teal',
        go: () => APP.BIZ.Active('BIZCardHome', cards, card.uniqueId, LEVEL_PAGE),
      },
    };
  });
}

/** What raises the lent level next. Other steps don't. */
const VERBS: Partial<Record<Step, string>> = { feed: '喂', wake: '叫醒' };

/** The lent level when the player last saw the house. */
let seenLevel = 0;

/**
 * The resonance, shown as a house: weak cards that sleep in its rooms have the level of the weakest among the strongest
 * cards. Prices of rooms: `ResonancePlaceCost` in `content/card-game/tables/parameters.ts`. Moving in and out is free,
 * at any time. Which cards lend their level: `src/card-game/rules/resonance.ts`. Unlock level: `Command` in
 * `content/card-game/tables/functions.ts`.
 */
export class BIZGirlResonance extends withPlace({
  name: 'UIDorm',
  ui: {
    ...{ room1: Room, room2: Room, room3: Room, room4: Room, room5: Room, room6: Room },
    ...{ alarm1: Thing, alarm2: Thing, alarm3: Thing, alarm4: Thing, alarm5: Thing, alarm6: Thing },
    strong: [Thing],
    weakest: Thing,
    figure: [CardFigure],
    wall: [ImageChange],
    sign: Node,
    level: Label,
    star: [Node],
  },
}) {
  protected override makeRecord(): PlaceRecord {
    const { Resonance } = APP.DATA;
    const places = Resonance.PositionGirls().reverse();
    const rooms = places.flatMap(({ pos, baseid }) => roomRows(this, pos, baseid));
    const wardens = strongestRows();
    const free = rooms.find(({ thing, action }) => thing?.startsWith('room') && action);
    const weakest = wardens.at(-1);
    const [lender] = Resonance.ResonanceGirls().slice(-1);
    const verb = lender && VERBS[stepOf(lender)];
    const raise = verb && weakest && { text: verb + weakest.name, go: weakest.action!.go!, thing: 'weakest' };
    return {
      title: '共鸣',
      line: '我最矮，我说了算',
      state: { text: `全楼${Resonance.GetMinResonance()[0]}级` },
      rows: [...rooms, ...unbuiltRows(this, places.length), ...wardens],
      next: free ? { text: '请人住进来', go: free.action!.go!, thing: free.thing! } : raise || undefined,
      idle: '全楼都长到头了',
    };
  }

  protected override UpdateScene({ state }: PlaceRecord): void {
    const { ui } = this;
    const { Resonance, CardBag } = APP.DATA;
    const [level, awake] = Resonance.GetMinResonance();
    const places = Resonance.PositionGirls().reverse();
    const before = seenLevel && seenLevel < level ? seenLevel : level;
    seenLevel = level;
    ui.level.text = state.text;
    for (const [i, star] of ui.star.entries()) star.active = i < awake;
    const rooms = [ui.room1, ui.room2, ui.room3, ui.room4, ui.room5, ui.room6];
    for (const [i, room] of rooms.entries()) {
      const place = places[i];
      ui.wall[i]!.node.active = !place;
      ui.wall[i]!.ShowImage(i > places.length ? 1 : 0);
      if (place) room.LayBed(CardBag.Get(place.baseid), before);
      else room.LayBoards(i === places.length);
    }
    const wardens = Resonance.ResonanceGirls();
    const [weakest] = wardens.slice(-1);
    for (const [i, card] of [wardens[0], wardens[1], weakest].entries())
      if (card) ui.figure[i]!.ShowDressed(card.id);
    if (before < level)
      tween(ui.sign)
        .to(0.2, { scaleX: 1.2, scaleY: 1.2 })
        .to(0.3, { scaleX: 1, scaleY: 1 }, 'backOut')
        .start();
  }
}

registerController('BIZGirlResonance', BIZGirlResonance);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlResonance: BIZGirlResonance;
  }
}
