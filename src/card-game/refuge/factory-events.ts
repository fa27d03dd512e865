/*
 * Turns a factory event into rows: the guest, and what the player can do about him. The kind of
 * event selects the builder, and the handlers of all builders end in Factory.RequestExecute with
 * the event and a choice number. That number is 0 for fights and recruits, the position of the
 * answer for a quiz and the uid of the item in a shop. Awards appear on the place itself, except
 * after a fight, where the battle screen gets them.
 */
import { showFight } from '../data/modes/show-fight.ts';
import type { Evn } from '../data/refuge/factory.ts';
import { EventKind } from '../data/refuge/factory-events.ts';
import type { PanelRow, RecordScreen } from '../panels/panel.ts';
import { withTeam } from '../panels/with-team.ts';
import { marketPrice } from '../rules/factory.ts';
import { type Amount, amountsOf, asGained } from '../rules/goods.ts';
import {
  APP,
  confirmPurchase,
  faceOf,
  facePath,
  GetAwardsByDropId,
  itemPath,
  plainName,
  toast,
  watchScreen,
} from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';
import type { Gained } from '../wire/records.ts';

type Reply = BodyOf<'factory.S2C_RefugeEvent'>;
/**
 * Narrows the union of events to one kind, so that its context has the fields of that kind.
 */
type Of<Type extends EventKind> = Extract<Evn, { type: Type }>;

/** Fights a guest. A boss keeps his wounds for the next fight. */
function fight(evn: Of<EventKind.Stage | EventKind.Boss>): void {
  const show = ({ report, awards, event }: Reply, isStaying: () => boolean) => {
    // The wounds come from the event in the reply, not from the one that was shown before. With
    // 1000 health in total and 255 left, the outcome is 745 and the text says 26%. Rounding up
    // keeps a living boss from being shown at 0%.
    const { lefthp = 0, totalhp = 0 } = event.battle ?? {};
    const isBoss = evn.type === EventKind.Boss;
    showFight(evn.context.battleID, report, {
      result: 'BIZBattleResult_Relic',
      awards,
      isStaying,
      skipRound: 0,
      ...(isBoss && { music: 'bgm_boss' }),
      outcome: isBoss ? totalhp - lefthp : undefined,
      words: isBoss && lefthp > 0 ? `它还剩${Math.ceil((100 * lefthp) / totalhp)}%，先喘口气` : undefined,
    });
  };
  const { costType, costNum } = evn.context;
  // Runs when withTeam calls it, so the screen is watched from the sending of the request, not
  // from the opening of the team choice.
  const send = () => {
    const isStaying = watchScreen();
    APP.DATA.Factory.RequestExecute(evn, 0, (reply) => show(reply, isStaying));
  };
  withTeam(send, [costType, costNum]);
}

/** A fight: the guest, and a row with the price and the rewards. */
function fightRows(evn: Of<EventKind.Stage | EventKind.Boss>): PanelRow[] {
  const { imageID, costType, costNum, dropID } = evn.context;
  // Shared by both rows, so touching the guest and pressing the button start the same fight.
  const go = () => fight(evn);
  const guest = { thing: 'guest', picture: faceOf(imageID), name: evn.name, action: { text: '', go } };
  const deal: PanelRow = {
    thing: 'deal',
    name: evn.name,
    text: '',
    goods: GetAwardsByDropId(dropID).slice(0, 3),
    action: { text: '请它走', price: { value: costType, size: costNum }, go },
  };
  // Returns before the health is read, which only a boss has in his context.
  if (evn.type === EventKind.Stage) return [{ ...guest, text: '这根面条真筋道' }, deal];
  const { value, max } = evn.context;
  const progress = { now: value, all: max, text: `还剩${Math.ceil((100 * value) / max)}%` };
  return [{ ...guest, text: '打不完的，下一拳接着算', progress }, deal];
}

/** A question, with a row for each answer. */
function quizRows(place: RecordScreen, evn: Of<EventKind.Quiz>): PanelRow[] {
  const { question, answers, correctIndex, itemIDs, bonus } = evn.context;
  // Returns a handler for one answer. Choices count from 1, as the rows pass the index plus one,
  // and correctIndex is compared on the same scale.
  const answer = (choice: number) => () =>
    APP.DATA.Factory.RequestExecute(evn, choice, ({ awards }) => {
      // The message depends on the comparison here, but the awards are those of the reply.
      toast(choice === correctIndex ? '答对了，厂长点了点头' : '答错了，厂长也不知道答案');
      place.ShowTaken(awards);
    });
  const goods = asGained(amountsOf(itemIDs, bonus));
  return [
    { thing: 'guest', picture: facePath('teacher'), name: '厂长提问', text: question, goods },
    ...answers.map((name, i) => ({
      thing: 'answer',
      name,
      text: '',
      action: { text: name, tone: 'blue' as const, go: answer(i + 1) },
    })),
  ];
}

/**
 * Returns a handler that asks for confirmation first; the request is sent only from the buy
 * callback. Goods and price serve the dialog, while the request carries just the event and the
 * choice.
 */
const buy = (place: RecordScreen, evn: Evn, choice: number, goods: Gained, price: Amount) => () =>
  confirmPurchase({
    goods: [goods],
    price: () => price,
    buy: () => APP.DATA.Factory.RequestExecute(evn, choice, ({ awards }) => place.ShowTaken(awards)),
  });

/**
 * Items already sold are left out, so a shop that has sold everything shows the shopkeeper alone.
 */
const shopRows = (place: RecordScreen, evn: Of<EventKind.HalfShop>): PanelRow[] => [
  { thing: 'guest', picture: facePath('shopkeeper'), name: evn.name, text: '半价，趁老板没醒' },
  ...evn.context.items
    .filter(({ sellStatus }) => !sellStatus)
    .map(({ uid, id, price, priceItemID: value, number, name }) => {
      // Computed once, so the row and the confirmation show the same price.
      const size = marketPrice(price);
      const go = buy(place, evn, uid, { value: id, size: number }, [value, size]);
      return {
        thing: 'offer',
        picture: itemPath(id),
        name,
        text: '',
        action: { text: `×${number}`, price: { value, size }, go },
      };
    }),
];

function recruitRows(place: RecordScreen, evn: Of<EventKind.Recruit>): PanelRow[] {
  const { imageID, costType, costNum } = evn.context;
  const name = plainName(imageID);
  const card = { value: imageID, size: 1 };
  // A recruit event has a single offer, hence choice 0. The card's id also supplies the name and
  // the face.
  const go = buy(place, evn, 0, card, [costType, costNum]);
  return [
    { thing: 'guest', picture: faceOf(imageID), name, text: '会拧螺丝，不会早起' },
    {
      thing: 'deal',
      name,
      text: '',
      goods: [card],
      action: { text: '录用', price: { value: costType, size: costNum }, go },
    },
  ];
}

/** The rows of an event in the factory: the guest, and what the player can do. */
export function eventRows(place: RecordScreen, evn: Evn): PanelRow[] {
  switch (evn.type) {
    case EventKind.Quiz:
      return quizRows(place, evn);
    case EventKind.HalfShop:
      return shopRows(place, evn);
    case EventKind.Recruit:
      return recruitRows(place, evn);
    // Stage and boss remain here. If another kind joined the union, this call would no longer pass
    // the type check until it got a case.
    default:
      return fightRows(evn);
  }
}
