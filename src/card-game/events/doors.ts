import type { PanelRow } from '../panels/panel.ts';
import { APP } from '../toolbox/index.ts';
import { type EventLook, hasNews, lookOf } from './events.ts';

/** Rows that lead to events, first to the one that was asked for and those where something waits. */
export function doors(keys: readonly string[], kind?: number): PanelRow[] {
  const isAsked = ({ kinds = [] }: EventLook) => kinds.some((each) => each === kind);
  return keys
    .map((key) => ({ key, look: lookOf(key), isNew: hasNews(lookOf(key)) }))
    .map((door) => ({ ...door, rank: 2 * Number(isAsked(door.look)) + Number(door.isNew) }))
    .sort((a, b) => b.rank - a.rank)
    .map(({ key, look: { title, line, picture }, isNew }, i) => ({
      picture,
      rarity: isNew ? 4 : 1 + (i % 3),
      name: title,
      text: line,
      action: {
        text: isNew ? '有礼' : '看看',
        tone: isNew ? 'green' : 'teal',
        go: () => APP.BIZ.Active('BIZEvent', key),
      },
    }));
}
