import { GetItemName } from '../../../ui/toolbox/names.ts';
import { word } from '../../ground/words.ts';
import { RaceLampConfig } from '../../tables/draws.ts';
import { GetColoredName, GetUserNameByMilitary } from '../../toolbox/names.ts';
import type { WorldEvent } from '../../wire/talk.ts';

/** Cards or items in a list such as "91003,91005". */
const idsIn = (list = ''): number[] => list.split(',').filter(Boolean).map(Number);

const things = (list = ''): string =>
  idsIn(list)
    .map((id) => GetColoredName(id))
    .join('、');

/** The server counts ranks from 0. */
const player = (name = '', rank = '0'): string => GetUserNameByMilitary(Number(rank) + 1, name);

type Values = (param: readonly string[]) => string[];

const first =
  (count: number): Values =>
  (param) =>
    param.slice(0, count);

const DRAWN = 30;

/** Values for the placeholders of an announcement, by the `Type` of its row. */
const values: Readonly<Record<number, Values>> = {
  [DRAWN]: ([name, rank, cards, pool]) =>
    cards ? [player(name, rank), word(`pool_name_${pool}`), things(cards)] : [],
  113: ([name, rank, event, cards]) => [player(name, rank), word(`three_act_name_${event}`), things(cards)],
  120: first(2),
  121: first(3),
  130: first(1),
  131: first(2),
  151: ([name, rank, one, other]) => [player(name, rank), things(one), things(other)],
  203: ([name, rank, one, other]) => [
    player(name, rank),
    GetItemName(Number(one)),
    GetItemName(Number(other)),
  ],
  205: ([name, rank, thing]) => [player(name, rank), things(thing)],
};
/** First and last `Type` of announcements of race winners. Each winner is sent as "name|rank". */
const RACES = [132, 135] as const;

/** The text of an announcement; empty if there is nothing to show. */
export function announcementLine({ eventtype, param }: WorldEvent): string {
  const row = RaceLampConfig.Get(eventtype);
  if (!eventtype || !row) return '';
  const { Type, Words } = row;
  if (Type >= RACES[0] && Type <= RACES[1]) {
    const [race, ...winners] = param;
    const names = winners.map((winner) => player(...(winner.split('|') as [string, string])));
    return Words.replace('[race]', word(`race_${race}`)).replace('[name]', names.join('、'));
  }
  const others: Values = ([name, rank, , cards]) => [player(name, rank), things(cards)];
  const parts = (values[Type] ?? others)(param);
  return parts.length ? parts.reduce((text, part) => text.replace('%s', () => part), Words) : '';
}

/** The cards that an announcement names. */
export const cardsIn = ({ eventtype, param }: WorldEvent): number[] =>
  idsIn(param[RaceLampConfig.Get(eventtype)?.Type === DRAWN ? 2 : 3]);
