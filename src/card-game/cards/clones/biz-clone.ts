/*
 * Builds the clones panel from the state in `APP.DATA.CardClone`: first a row for each listed
 * shift, then a row for each clone. Nothing is kept here between two builds. Starting a shift
 * passes a callback that refreshes the panel, so that its row, the count in the header and the
 * progress are worked out anew.
 */
import { comparatorOf } from '../../data/cards/helper/card-orders.ts';
import { type PanelRow, withPanel } from '../../panels/panel.ts';
import { NucleusConnectConfig } from '../../tables/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import {
  APP,
  FunctionType,
  GetPropertyNumber,
  itemPath,
  registerController,
  toast,
  word,
} from '../../toolbox/index.ts';

type Shift = InstanceType<typeof NucleusConnectConfig>;

/** A shift: a group of clones that gives all cards attributes once it is complete and started. */
function shiftRow({ ConnectID, NucleusID, PropTypes, PropValues }: Shift, refresh: () => void): PanelRow {
  const { CardClone } = APP.DATA;
  const all = NucleusID.length;
  // Counts entries of `NucleusID`, so progress reads 3 of 5 when three of five clones are held.
  const now = NucleusID.filter((id) => CardClone.IsHaveCell(id)).length;
  const isOn = CardClone.IsEffect(ConnectID);
  return {
    picture: 'item/dna',
    rarity: isOn ? 4 : 2,
    name: word('clone_shift', ConnectID),
    text: `全队${PropTypes.map((type, i) => GetPropertyNumber(type, PropValues[i]!)).join('，')}`,
    progress: { now, all, text: isOn ? '在岗' : undefined },
    action: isOn
      ? undefined
      : {
          text: '开工',
          tone: CardClone.CanEffect(ConnectID) ? 'gold' : 'blue',
          // Asks again at the tap instead of relying on the colour chosen above. The number in the
          // toast dates from when the row was built: 5 - 3 = 2 clones short.
          go: () =>
            CardClone.CanEffect(ConnectID)
              ? CardClone.Effective(ConnectID, refresh)
              : toast(word('clone_shift_short', all - now), 2),
        },
  };
}

/**
 * A clone not held keeps its name, but gets rarity 1 and a fixed text instead of its description.
 */
function cloneRow({ ID, name, desc, Rare }: InstanceType<typeof ItemConfig>): PanelRow {
  const isHeld = APP.DATA.CardClone.IsHaveCell(ID);
  return { picture: itemPath(ID), rarity: isHeld ? Rare : 1, name, text: isHeld ? desc : '还没来报到' };
}

/**
 * The clones that the player has, and their shifts. Clones are items, not cards. What a shift gives:
 * `content/card-game/tables/social.ts`. It has no unlock level.
 */
export class BIZClone extends withPanel((panel) => {
  const { CardClone } = APP.DATA;
  const shifts = NucleusConnectConfig.rows().filter((shift) => CardClone.ShowCloneHandBookList(shift));
  // `?? []` makes `flatMap` drop a cell whose id has no item row.
  const clones = CardClone.ShowCellList().flatMap(({ NucleusID }) => ItemConfig.Get(NucleusID) ?? []);
  // Counts within the listed shifts, so the progress can't exceed `shifts.length`.
  const on = shifts.filter(({ ConnectID }) => CardClone.IsEffect(ConnectID)).length;
  return {
    title: '分身',
    line: '本人在睡，分身在岗',
    scene: 'clones',
    state: { text: `${on}班在岗`, progress: { now: on, all: shifts.length }, picture: 'item/alarm-clock' },
    rows: [
      ...shifts.map((shift) => shiftRow(shift, () => panel.Refresh())),
      ...clones.sort(comparatorOf((a, b) => CardClone.Sort(a, b))).map(cloneRow),
    ],
    next: { text: '找分身', go: () => APP.Helper.ConditionHelper.Goto(FunctionType.CloneAct) },
  };
}) {}

registerController('BIZClone', BIZClone);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZClone: BIZClone;
  }
}
