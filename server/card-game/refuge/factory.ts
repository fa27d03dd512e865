/*
 * Runs the factory: a player works on machines step by step, collects what a finished one gives,
 * and deals with events that turn up on the way. All of it shares one record per player,
 * `factories`. `runSteps` takes stamina, advances a machine and lets `randomEvent` add events;
 * collecting sets the machine back to zero and marks it as passed, which opens the next one.
 * Events are read through `eventsOf`, which first drops those that are over, and then settled by
 * `pay` or by a fight.
 */
import { item } from '../../../content/card-game/tables/ids.ts';
import { battleLife } from '../../../src/card-game/rules/camp.ts';
import { marketPrice, PARTS_OF_A_MACHINE } from '../../../src/card-game/rules/factory.ts';
import { amountsOf } from '../../../src/card-game/rules/goods.ts';
import type { FactoryEvent, Step } from '../../../src/card-game/rules/refuge-replies.ts';
import { experienceOf } from '../../../src/card-game/rules/stage-prices.ts';
import {
  FactoryEventsConfig,
  FactoryItemLabConfig,
  FactoryStageConfig,
  PartsFactoryConfig,
  QuestionConfig,
} from '../../../src/card-game/tables/camp.ts';
import { CharacterConfig } from '../../../src/card-game/tables/cards.ts';
import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { settingOf } from '../../../src/config/legacy/system-config.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { part } from '../../world/part.ts';
import type { Player } from '../../world/player.ts';
import { damageDone } from '../camps/damage.ts';
import { cast } from '../cast.ts';
import { areAllMet, checkFunction } from '../conditions.ts';
import { fightBattle, playStage } from '../first-team.ts';
import { type Amount, type Award, count, gain, goodsOf, spend } from '../goods.ts';
import { answerNamed } from '../named.ts';

// The factory. Each step costs stamina (`FactoryUseElectricPower`); there is no daily limit. A finished machine waits
// for the player; events leave after their `Duration`, and their offers are lost. The numbers are in
// `content/card-game/tables/modes/factory.ts`.

const factories = part('card factory', () => ({
  /** Finished steps by machine. */
  steps: {} as Record<number, number>,
  passed: [] as number[],
  chosen: 1,
  events: [] as FactoryEvent[],
  lastEvent: 0,
}));

const partRow = (id: number) => PartsFactoryConfig.Get(id) ?? refuse(Code.NOT_FOUND);

/** The player's events that haven't expired. */
function eventsOf(player: Player): FactoryEvent[] {
  const factory = factories.of(player);
  const now = player.world.clock.now();
  // The shortened list is stored, so finished events go at the next reading. Until then the reply
  // that finishes an event can still show it. The objects stay the same, and changes to a found
  // event are kept.
  factory.events = factory.events.filter(({ overtime, finish }) => !finish && overtime > now);
  return factory.events;
}

const stepOf = (player: Player, id: number): Step => ({ id, step: factories.of(player).steps[id] ?? 0 });

answerNamed('factory.C2S_RefugeFactoryGetInfo', (player) => {
  const { passed, chosen } = factories.of(player);
  // The chosen machine comes first in the reply, so it is left out of the rest.
  const others = PartsFactoryConfig.rows().filter(({ ID }) => ID !== chosen);
  return {
    hispassids: passed,
    step: [stepOf(player, chosen), ...others.map(({ ID }) => stepOf(player, ID))],
    event: eventsOf(player),
  };
});

answerNamed('factory.C2S_ChooseStage', (player, { stageid }) => {
  checkFunction(player, FunctionType.Factory);
  // Called only for its refusal of unknown machines. Whether the machine is open is checked when
  // work on it begins.
  partRow(stageid);
  factories.of(player).chosen = stageid;
  return { step: [stepOf(player, stageid)] };
});

// --- Steps

const MOST_EVENTS = 3;
/** Percentages: a step that starts an event, and one that gives diamonds. */
const [EVENTFUL, SECRET] = [18, 12];
const BOSS = 2;
function randomEvent(player: Player): FactoryEvent | undefined {
  const { random, clock } = player.world;
  const factory = factories.of(player);
  const known = eventsOf(player).map(({ type }) => type);
  const kinds = FactoryEventsConfig.rows().filter(({ EventType }) => !known.includes(EventType));
  // Kinds that are already waiting are left out, so no two events of a kind run at once. The dice
  // are rolled only if there is room for another event.
  if (!kinds.length || known.length >= MOST_EVENTS || random.from(1, 100) > EVENTFUL) return undefined;
  const { EventType: type, Duration } = random.pick(kinds);
  // The counter only goes up, so a later event can't be mistaken for one that is gone.
  const base = { id: ++factory.lastEvent, type, overtime: clock.now() + Duration, finish: false };
  const event: FactoryEvent = { ...base, ...contentOf(player, type) };
  factory.events.push(event);
  return event;
}

function contentOf({ world }: Player, type: number): Partial<FactoryEvent> {
  const { random } = world;
  if (type <= BOSS) {
    const { StageID, BattleID } = random.pick(FactoryStageConfig.rows());
    // A boss has twice the life of its battle: 10,000 if the battle has 5,000. Ordinary fights
    // don't use these numbers and get 0.
    const life = type === BOSS ? 2 * battleLife(BattleID) : 0;
    return { battle: { stage: StageID, lefthp: life, totalhp: life } };
  }
  if (type === 3) {
    const { id, answer } = random.pick(QuestionConfig.rows());
    // The right answer is kept with the event, where `pay` compares it with the player's.
    return { answer: { question: id, answer } };
  }
  if (type === 4)
    return { halfshop: { items: FactoryItemLabConfig.rows().map(({ Index }) => Index), status: [] } };
  // `Params1` lists the rarities that may be offered; `pay` finds the price at the same position
  // in `Params2`.
  const { Params1 } = FactoryEventsConfig.Get(5)!;
  const cards = cast().filter(({ Rarity }) => Params1.includes(Rarity));
  return { employ: { cardid: random.pick(cards).ID } };
}

/** Works on a machine for some steps, as far as it needs them and the stamina lasts. */
function runSteps(player: Player, id: number, num: number) {
  const factory = factories.of(player);
  const row = partRow(id);
  if (!areAllMet(player, row.OpenCondition, row.OpenParam1, row.OpenParam2)) refuse(Code.NOT_YET);
  // Machines open in order: machine 3 needs machine 2 to have been collected once. The first needs
  // none.
  if (id > 1 && !factory.passed.includes(id - 1)) refuse(Code.NOT_YET);
  const left = row.TotalStep - (factory.steps[id] ?? 0);
  // A full machine takes no more work until its goods are collected, which sets its steps to 0.
  if (left <= 0) refuse(Code.DONE);
  // Written this way round to refuse a missing number or NaN as well, which `num <= 0` would let
  // through.
  if (!(num > 0)) refuse(Code.NOT_FOUND);
  const price = settingOf('FactoryUseElectricPower');
  // With a price of 5, 23 stamina, 10 steps asked for and 8 left, this makes 4 steps for 20
  // stamina. With 3 stamina it still comes to one step, and the shortage is left to `spend`.
  const steps = Math.min(num, left, Math.max(1, Math.floor(count(player, item.stamina) / price)));
  const cost = price * steps;
  spend(player, [[item.stamina, cost]]);
  factory.steps[id] = (factory.steps[id] ?? 0) + steps;
  factory.chosen = id;
  // The client shows this experience by itself
  gain(player, [[item.experience, settingOf('FactoryAddEXP') * cost]]);
  const base = gain(player, [
    [item.screw, steps],
    [item.coin, 200 * steps],
  ]);
  // Each step has its own chance. Two hits among ten steps give 10 diamonds.
  const found = Array.from({ length: steps }, () => player.world.random.from(1, 100)).filter(
    (n) => n <= SECRET,
  );
  const secret = gain(player, [[item.diamond, 5 * found.length]]);
  // Rolled one after another, so each roll sees the events that earlier steps started and the
  // limit holds within one request too.
  const news = Array.from({ length: steps }, () => randomEvent(player)).flatMap((event) => event ?? []);
  return { base, secret, news };
}

const listed = (awards: Award[]) => (awards.length ? [{ award: awards }] : []);

answerNamed('factory.C2S_RefugeMachining', (player, { id, num, isfast }) => {
  checkFunction(player, FunctionType.Factory);
  if (isfast && !factories.of(player).passed.includes(id)) refuse(Code.NOT_YET);
  // Without `isfast` the number asked for is ignored and one step is made.
  const { base, secret, news } = runSteps(player, id, isfast ? num : 1);
  return {
    step: stepOf(player, id),
    baseaward: listed(base),
    secretaward: listed(secret),
    finishaward: [],
    bigsuccessaward: [],
    boxaward: [],
    bigaward: [],
    newevent: news,
  };
});

/** Percentage of finished machines that give their goods twice. */
const LUCKY = 20;

answerNamed('factory.C2S_RefugeGetAward', (player, { id }) => {
  checkFunction(player, FunctionType.Factory);
  const factory = factories.of(player);
  const row = partRow(id);
  if ((factory.steps[id] ?? 0) < row.TotalStep) refuse(Code.NOT_YET);
  // Must be known before the machine is added to `passed`, or the reward for the first time would
  // never be given.
  const isFirst = !factory.passed.includes(id);
  if (isFirst) factory.passed.push(id);
  // Emptied before the reply is built, so that `stepOf` reports 0 and the machine can be built
  // again.
  factory.steps[id] = 0;
  const isLucky = player.world.random.from(1, 100) <= LUCKY;
  return {
    step: stepOf(player, id),
    awards: gain(player, [...goodsOf(player, row.DropId), [row.ItemID, PARTS_OF_A_MACHINE]]),
    firstpassaward: isFirst ? gain(player, goodsOf(player, row.FirstPass)) : [],
    bigsuccessaward: isLucky ? gain(player, goodsOf(player, row.DropId)) : [],
  };
});

// --- Events

function pay(player: Player, event: FactoryEvent, param: number): Amount[] {
  if (event.answer) {
    // A wrong answer ends the event as well, for 500 coins. There is no second try.
    event.finish = true;
    const { Params2, Params3 } = FactoryEventsConfig.Get(event.type)!;
    const isRight = param === event.answer.answer;
    return isRight ? amountsOf(Params2, Params3) : [[item.coin, 500]];
  }
  if (event.halfshop) {
    const { items, status } = event.halfshop;
    const row = FactoryItemLabConfig.Get(param);
    if (!row || !items.includes(param)) refuse(Code.NOT_FOUND);
    if (status.includes(param)) refuse(Code.TAKEN);
    // Paid before the item is marked as sold, so a refused payment leaves it on offer. The event
    // ends once everything in it is bought.
    spend(player, [[row.CurrencyType, marketPrice(row.Price)]]);
    status.push(param);
    event.finish = status.length === items.length;
    return [[row.Item, row.Num]];
  }
  const { cardid } = event.employ ?? refuse(Code.NOT_FOUND);
  const { Params1, Params2 } = FactoryEventsConfig.Get(event.type)!;
  // If `Params1` were 3, 4 and `Params2` 200, 500, a card of rarity 4 would be at position 1 and
  // cost 500 diamonds.
  spend(player, [[item.diamond, Params2[Params1.indexOf(CharacterConfig.Get(cardid)!.Rarity)] ?? 0]]);
  event.finish = true;
  return [[cardid, 1]];
}

answerNamed('factory.C2S_RefugeEvent', (player, { id, param }) => {
  checkFunction(player, FunctionType.Factory);
  // Events that have expired or are finished are already gone from this list, so they can't be
  // settled twice.
  const event = eventsOf(player).find((one) => one.id === id) ?? refuse(Code.CLOSED);
  if (!event.battle) return { awards: gain(player, pay(player, event, param)), event };
  const row = FactoryStageConfig.Get(event.battle.stage)!;
  const stage = { CostType: row.CostType, CostCnt: row.CostNum[0] ?? 0, BattleID: row.BattleID };
  if (event.type !== BOSS) {
    const { report, awards, suc } = playStage(player, stage, () => goodsOf(player, row.Dropid));
    // After a defeat the event stays, and the player can try again until it expires.
    event.finish = suc;
    return { report, awards, event };
  }
  // The boss keeps its damage until the event expires
  spend(player, [[stage.CostType, stage.CostCnt]]);
  const report = fightBattle(player, row.BattleID);
  // Damage adds up over fights, whoever wins them. A boss with 10,000 life has 6,000 left after
  // 4,000 damage; another 7,000 stops at 0 and finishes it.
  event.battle.lefthp = Math.max(0, event.battle.lefthp - damageDone(report));
  event.finish = event.battle.lefthp === 0;
  // The boss's own goods come with the blow that ends it. Attempts before that give 1000 coins,
  // and experience comes with both.
  const goods = event.finish ? goodsOf(player, row.Dropid) : [[item.coin, 1000] as const];
  return { report, awards: gain(player, [...goods, experienceOf(stage)]), event };
});
