/*
 * Turns a factory event into rows for a list panel, where each row carries its own picture, rarity
 * and action. The kind of event selects the builder: a quiz gives a question and its answers, a
 * shop a row for each unsold item, a recruit or a fight a single row. The handlers end in
 * Factory.RequestExecute; awards are then shown by the panel, or by the battle screen after a
 * fight.
 */
import { showFight } from '../data/modes/show-fight.ts';
import type { Evn } from '../data/refuge/factory.ts';
import { Happening } from '../data/refuge/factory-events.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeam } from '../panels/with-team.ts';
import { asGained, sideBySide } from '../rules/goods.ts';
import { APP, faceOf, GetAwardsByDropId, ifStaying, itemPath, plainName, toast } from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

type Reply = BodyOf<'factory.S2C_RefugeEvent'>;
type Of<Type extends Happening> = Extract<Evn, { type: Type }>;

/** A boss who still stands has at least lost something. */
function fight(evn: Of<Happening.Stage | Happening.Boss>): void {
  const show = ({ report, awards, event }: Reply) => {
    // Without battle data both values are 0. For a boss the outcome is the health he has lost in
    // all: 800 in total with 300 left gives 500, and the text says 38%, rounded up from 37.5.
    const { lefthp = 0, totalhp = 0 } = event.battle ?? {};
    const isBoss = evn.type === Happening.Boss;
    showFight(evn.context.battleID, report, {
      result: 'BIZBattleResult_Relic',
      awards,
      outcome: isBoss ? totalhp - lefthp : undefined,
      words: isBoss && lefthp > 0 ? `它还剩${Math.ceil((100 * lefthp) / totalhp)}%，先喘口气` : undefined,
    });
  };
  // The wrapper is made when the team choice calls back, so it covers the wait for the reply.
  withTeam(() => APP.DATA.Factory.RequestExecute(evn, 0, ifStaying(show)));
}

/**
 * Rounds up, so a started minute counts in full: a duration of 61 gives 2.
 */
const minutesOf = ({ duration }: Evn) => Math.ceil(duration / 60);

function fightRow(evn: Of<Happening.Stage | Happening.Boss>): PanelRow {
  const { imageID, costType, costNum, dropID } = evn.context;
  // The part common to both kinds. A stage adds the time that is left, a boss the health that is
  // left.
  const row = {
    picture: faceOf(imageID),
    name: evn.name,
    goods: GetAwardsByDropId(dropID).slice(0, 2),
    action: { text: '请它走', price: { value: costType, size: costNum }, go: () => fight(evn) },
  };
  if (evn.type === Happening.Stage)
    return { ...row, rarity: 2, text: `零件箱被占了，还有${minutesOf(evn)}分钟` };
  const { value, max } = evn.context;
  const progress = { now: value, all: max, text: `${Math.ceil((100 * value) / max)}%` };
  return { ...row, rarity: 3, text: '打不完的，下一拳接着算', progress };
}

/** The question, and below it one for each answer. */
function quizRows(panel: Panel, evn: Of<Happening.Quiz>): PanelRow[] {
  const { question, answers, correctIndex, itemIDs, bonus } = evn.context;
  // Returns a handler for one answer. The rows pass the index plus one, so the first answer is
  // choice 1, which is also how correctIndex counts.
  const answer = (choice: number) => () =>
    APP.DATA.Factory.RequestExecute(evn, choice, ({ awards }) => {
      toast(choice === correctIndex ? '答对了，厂长点了点头' : '答错了，厂长也不知道答案');
      panel.ShowTaken(awards);
    });
  const goods = asGained(sideBySide(itemIDs, bonus));
  // The question has no action of its own. The rarity of the answers runs 1, 2, 3 and starts over.
  return [
    { picture: 'item/megaphone', rarity: 3, name: '厂长提问', text: question, goods },
    ...answers.map((name, i) => ({
      picture: 'item/notebook',
      rarity: 1 + (i % 3),
      name,
      text: `${'甲乙丙丁'[i]}师傅是这么说的`,
      action: { text: '选它', go: answer(i + 1) },
    })),
  ];
}

/**
 * Sends the request as soon as the button is pressed. The choice is the uid of a shop item, or 0
 * for a recruit.
 */
const buy = (panel: Panel, evn: Evn, choice: number) => () =>
  APP.DATA.Factory.RequestExecute(evn, choice, ({ awards }) => panel.ShowTaken(awards));

/**
 * Gives an empty list once everything is sold. The price is half of the listed one, rounded up: 15
 * becomes 8.
 */
const shopRows = (panel: Panel, evn: Of<Happening.HalfShop>): PanelRow[] =>
  evn.context.items
    .filter(({ sellStatus }) => !sellStatus)
    .map(({ uid, id, price, priceItemID, number, name, rare }) => ({
      picture: itemPath(id),
      rarity: rare,
      name: `${name} 半价`,
      text: `还有${minutesOf(evn)}分钟，老板在数秒`,
      goods: [{ value: id, size: number }],
      action: {
        text: '买',
        price: { value: priceItemID, size: Math.ceil(price / 2) },
        go: buy(panel, evn, uid),
      },
    }));

function recruitRow(panel: Panel, evn: Of<Happening.Recruit>): PanelRow {
  // The image id doubles as the id of the card that is shown as goods.
  const { imageID, rare, costType, costNum } = evn.context;
  return {
    picture: faceOf(imageID),
    rarity: rare,
    name: `${plainName(imageID)}来应聘`,
    text: `会拧螺丝，不会早起。还等${minutesOf(evn)}分钟`,
    goods: [{ value: imageID, size: 1 }],
    action: { text: '录用', price: { value: costType, size: costNum }, go: buy(panel, evn, 0) },
  };
}

/** What has happened in the factory, and what the player can do about it. */
export function happeningRows(panel: Panel, evn: Evn): PanelRow[] {
  // Single rows are wrapped, so the caller gets an array for each kind. Stage and boss are what is
  // left for the default.
  switch (evn.type) {
    case Happening.Quiz:
      return quizRows(panel, evn);
    case Happening.HalfShop:
      return shopRows(panel, evn);
    case Happening.Recruit:
      return [recruitRow(panel, evn)];
    default:
      return [fightRow(evn)];
  }
}
