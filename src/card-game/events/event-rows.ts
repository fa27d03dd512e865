import { functionPicture, unlockLevel } from '../ground/places.ts';
import type { PanelRow } from '../panels/panel.ts';
import { APP } from '../toolbox/index.ts';
import { deedTexts } from './deed-texts.ts';
import { type EventLook, hasGift, hasNews, isOpen, isRunning, nameOf } from './events.ts';

type Looks = Readonly<Record<string, EventLook>>;

/**
 * The number of rewards to take, else the next task. If that only unlocks another offer, those on sale come first.
 * Events that only sell show their usual line.
 */
function summaryOf({ boards, line }: EventLook): string {
  const { EventBoards } = APP.DATA;
  // Boards that open by a purchase count only after it
  const steps = boards.flatMap(({ board }) => (EventBoards.isOpen(board) ? EventBoards.steps(board) : []));
  const ready = steps.filter(({ state }) => state === 'ready').length;
  if (ready) return `${ready}份等你领`;
  const next = steps.find(({ state, deed }) => state === 'far' && deed);
  if (!next) return line;
  const onSale = next.price ? steps.filter(({ state }) => state === 'open').length : 0;
  if (onSale) return `${onSale}样在卖`;
  return `${deedTexts[next.deed!](next.needs ?? 0)}，${next.price ? '就有得买' : '送一份'}`;
}

/** A row for each open event. Those of the requested kind come first, then those with rewards or new offers. */
export function eventRows(looks: Looks, kind?: number): PanelRow[] {
  const isAsked = ({ kinds = [] }: EventLook) => kinds.some((each) => each === kind);
  return Object.entries(looks)
    .filter(([, look]) => isOpen(look))
    .map(([key, look]) => ({ key, look, isNew: hasNews(look) }))
    .map((row) => ({ ...row, rank: 2 * Number(isAsked(row.look)) + Number(row.isNew) }))
    .sort((a, b) => b.rank - a.rank)
    .map(({ key, look, isNew }, i) => ({
      picture: functionPicture(look.opensWith),
      rarity: isNew ? 4 : 1 + (i % 3),
      name: nameOf(look),
      text: summaryOf(look),
      action: {
        text: hasGift(look) ? '有礼' : isNew ? '上新' : '看看',
        tone: isNew ? 'green' : 'teal',
        go: () => APP.BIZ.Active(look.screen ?? (look.machine ? 'BIZCapsules' : 'BIZEvent'), key),
      },
    }));
}

/** A row for the event that unlocks next. */
export function nextEventRow(looks: Looks): PanelRow[] {
  const closed = Object.values(looks).filter((look) => !isOpen(look) && isRunning(look));
  return closed
    .sort((a, b) => unlockLevel(a.opensWith) - unlockLevel(b.opensWith))
    .slice(0, 1)
    .map((look) => ({
      picture: functionPicture(look.opensWith),
      rarity: 1,
      name: nameOf(look),
      text: `升到${unlockLevel(look.opensWith)}级开门`,
      action: { text: '还早' },
    }));
}
