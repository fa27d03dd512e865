/*
 * Turns the factory events of the server into the data that their screens show. `contentOf` picks
 * a maker by the event's type, and the maker joins the few fields from the server with config rows
 * and texts. An event carries its details in a field that depends on its kind, and a maker relies
 * on that field being filled. Ask `isKnownEvent` before `contentOf`, since a type without a maker
 * would throw.
 */
import { APP } from '../../ground/app.ts';
import { word } from '../../ground/words.ts';
import type { FactoryEvent } from '../../rules/refuge-replies.ts';
import {
  FactoryEventsConfig,
  FactoryItemLabConfig,
  FactoryStageConfig,
  QuestionConfig,
} from '../../tables/camp.ts';
import { ActivableFetterConfig, CharacterConfig } from '../../tables/cards.ts';
import { ItemIDEnum } from '../../tables/enums/items.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { GetItemGroupShowIDs } from '../../toolbox/item-groups.ts';
import { GetCardName, GetColoredName } from '../../toolbox/names.ts';

/** Kinds of events in the factory. */
export enum EventKind {
  /**
   * The numbers go on from 1 to 5 and are compared with the `type` that the server sends, so the
   * order of the members matters.
   */
  Stage = 1,
  Boss,
  Quiz,
  HalfShop,
  Recruit,
}

type PartOf<Name extends 'battle' | 'answer' | 'halfshop' | 'employ'> = NonNullable<FactoryEvent[Name]>;

export function MakeStage({ stage }: Pick<PartOf<'battle'>, 'stage'>) {
  // The stage must have a row, as the lines below read it without a check.
  const row = FactoryStageConfig.Get(stage)!;
  // `chip` is filled only if the dropped id is that of a card; for other goods it is null.
  const items = GetItemGroupShowIDs(row.Dropid).map(({ id, number }) => ({
    ...{ id, number },
    chip: CharacterConfig.Get(id)?.Chip ?? null,
    rare: ItemConfig.Get(id)?.Rare ?? 0,
  }));
  const { StageID, ShowBoss, CostType, CostNum, BattleID } = row;
  return {
    ...{ id: StageID, imageID: ShowBoss, costType: CostType, costNum: CostNum[0] ?? 0 },
    ...{ battleID: BattleID, dropID: row.Dropid, items },
  };
}

export function MakeBoss(battle: PartOf<'battle'>) {
  // A boss is a stage with health: the tables give the stage, the server what is left and the
  // total.
  return { ...MakeStage(battle), value: battle.lefthp, max: battle.totalhp };
}

export function MakeQuiz({ question, answer }: PartOf<'answer'>) {
  // A question without a row gives empty texts, so there are four answers in either case.
  const { content = '', a = '', b = '', c = '', d = '' } = QuestionConfig.Get(question) ?? {};
  const { Params2 = [], Params3 = [] } = FactoryEventsConfig.Get(EventKind.Quiz) ?? {};
  return {
    ...{ question: content, answers: [a, b, c, d], selectIndex: -1, correctIndex: answer },
    ...{ itemIDs: Params2, bonus: Params3 },
  };
}

/** Items at half price. */
export function MakePromote({ items: ids, status }: PartOf<'halfshop'>) {
  const items = ids.map((uid) => {
    // `uid` is the key of the offer and `Item` the thing sold. `status` is searched by `uid`, so
    // two offers of the same item are marked separately.
    const { Item, CurrencyType, Price, Num } = FactoryItemLabConfig.Get(uid)!;
    const { Rare = 0 } = ItemConfig.Get(Item) ?? {};
    return {
      ...{ uid, id: Item, priceItemID: CurrencyType, price: Price, number: Num, rare: Rare, discount: 0.5 },
      name: word(`item_name_${Item}`),
      isPiece: CharacterConfig.rows().some(({ Chip }) => Chip === Item),
      sellStatus: status.includes(uid) ? 1 : 0,
    };
  });
  return { items };
}

/** A card that the player can hire. */
export function MakeRecruit({ cardid }: PartOf<'employ'>) {
  const { Rarity = 0 } = CharacterConfig.Get(cardid) ?? {};
  // The two lists run in parallel: with `Params1` [3, 4] and `Params2` [100, 200], a card of
  // rarity 4 costs 200. A rarity that isn't listed costs 0.
  const { Params1 = [], Params2 = [] } = FactoryEventsConfig.Get(EventKind.Recruit) ?? {};
  // Collects the links that cards of the line-up have to the offered card. Empty places and links
  // to other cards give an empty list, which `flatMap` drops.
  const links = APP.DATA.Team.lineup.flatMap((card) =>
    (card?.cfg.ActivableFetters ?? []).flatMap((id) => {
      const fetter = ActivableFetterConfig.Get(id);
      if (!fetter?.Targets.includes(cardid)) return [];
      // Only the first property of a link is shown, its value as a whole percentage: 0.25 becomes
      // 25.
      const [type = 0] = fetter.PropTypes;
      return {
        cardName: GetColoredName(card!.id),
        typeName: word(`link_${id}`),
        attrName: word(`attr_name_${type}`),
        value: Math.floor((fetter.PropValues[0] ?? 0) * 100),
      };
    }),
  );
  return {
    ...{ costType: ItemIDEnum.Gem, imageID: cardid, rare: Rarity, links },
    costNum: Params2[Params1.indexOf(Rarity)] ?? 0,
    cardName: GetCardName(cardid),
    tips: word(`card_intro_${cardid}`),
  };
}

/** Functions that build the data of an event's screen, by kind. */
const makers = {
  [EventKind.Stage]: ({ battle }: FactoryEvent) => MakeStage(battle!),
  [EventKind.Boss]: ({ battle }: FactoryEvent) => MakeBoss(battle!),
  [EventKind.Quiz]: ({ answer }: FactoryEvent) => MakeQuiz(answer!),
  [EventKind.HalfShop]: ({ halfshop }: FactoryEvent) => MakePromote(halfshop!),
  [EventKind.Recruit]: ({ employ }: FactoryEvent) => MakeRecruit(employ!),
};

/**
 * A union with one member per kind, so that checking `type` also tells the compiler which
 * `context` it has.
 */
export type EventContent = {
  [Type in EventKind]: { type: Type; context: ReturnType<(typeof makers)[Type]> };
}[EventKind];

export const isKnownEvent = ({ type }: FactoryEvent): boolean => type in makers;

export const contentOf = (event: FactoryEvent): EventContent => {
  const type = event.type as EventKind;
  // The cast is needed because the compiler can't connect the chosen maker with `type`; both come
  // from the same value here.
  return { type, context: makers[type](event) } as EventContent;
};
