import { Panel, type PanelRecord } from '../panels/panel.ts';
import { APP, ItemIDEnum, registerController } from '../toolbox/index.ts';
import { BIZCapsules } from './biz-capsules.ts';
import { BIZFlip } from './biz-flip.ts';
import { type BoardLook, boardRows, takeAll, timeLeft } from './board-rows.ts';
import { events, lookOf, nameOf } from './events.ts';

/** The share of rewards that the player has taken. For an event that only sells: the number of offers. */
function stateOf(boards: readonly BoardLook[]): PanelRecord['state'] {
  const steps = boards.flatMap(({ board }) => APP.DATA.EventBoards.steps(board));
  const rewards = steps.filter(({ price }) => !price);
  const [note, picture] = [timeLeft(boards), 'item/wrapped-gift'];
  if (!rewards.length) {
    const open = steps.filter(({ state }) => state === 'open').length;
    if (!open) return { text: '现在没得买', note, hint: '老板在后面打盹', picture };
    return { text: `${open}样在卖`, note, hint: '每样就这么几份', picture };
  }
  const ready = rewards.filter(({ state }) => state === 'ready').length;
  const taken = rewards.filter(({ state }) => state === 'over').length;
  const all = rewards.length;
  return {
    text: ready ? `有${ready}份等你领` : taken < all ? '还差一点' : '都领过了',
    note,
    progress: { now: taken, all, text: `已领${taken}/${all}` },
    picture,
  };
}

/**
 * The page of an event: its rewards and offers. Events with a capsule machine or a screen of their own open this as a
 * second page. Prices and needs: `src/card-game/rules/events/steps.ts`; when limits and rewards start again:
 * `boards.ts` beside it.
 */
export class BIZEvent extends Panel {
  event = 'week';

  override OnOpen(event = this.event): void {
    this.event = event;
    for (const { board } of lookOf(event).boards) APP.DATA.EventBoards.LookAt(board);
  }

  protected override makeRecord(): PanelRecord {
    const look = lookOf(this.event);
    const { line, scene, purse, boards, machine } = look;
    const ticket = machine && APP.DATA.EventBoards.box(machine).ticket;
    const rows = boards.flatMap((board) => boardRows(this, board));
    return {
      title: nameOf(look),
      line,
      scene,
      purse: purse ?? (ticket ? [ticket, ItemIDEnum.Gem] : undefined),
      state: stateOf(boards),
      rows,
      sells: rows.some(({ action }) => action?.go && action.price),
      next: takeAll(this, boards),
    };
  }
}

/** A screen for one event, under a name of its own. Ignores its opener's arguments. */
const screenOf = (event: string) =>
  lookOf(event).machine
    ? class extends BIZCapsules {
        override OnOpen(): void {
          super.OnOpen(event);
        }
      }
    : class extends BIZEvent {
        override OnOpen(): void {
          super.OnOpen(event);
        }
      };

registerController('BIZEvent', BIZEvent);
// Tables open events by these names
for (const key of Object.keys(events))
  registerController(`BIZEvent_${key}`, lookOf(key).screen ? BIZFlip : screenOf(key));
registerController('BIZLotteryMachine', screenOf('lottery'));
registerController('BIZRedEquipExchange', screenOf('wardrobe'));
registerController('BIZCloneActShop', screenOf('clones'));
registerController('BIZCloneActExchange', screenOf('clones'));
registerController('BIZPetActExchange', screenOf('pets'));
registerController('BIZOperation_DailyRecharge', screenOf('spending'));
registerController('BIZOperation_TotalPayGift', screenOf('spending'));

type EventScreens = { [Key in keyof typeof events as `BIZEvent_${Key}`]: Panel };

declare module '../../core/screens.ts' {
  interface Screens extends EventScreens {
    BIZEvent: BIZEvent;
    BIZLotteryMachine: BIZCapsules;
    BIZRedEquipExchange: BIZCapsules;
    BIZCloneActShop: BIZCapsules;
    BIZCloneActExchange: BIZCapsules;
    BIZPetActExchange: BIZCapsules;
    BIZOperation_DailyRecharge: BIZEvent;
    BIZOperation_TotalPayGift: BIZEvent;
  }
}
