import type { Part } from '../data/refuge/factory.ts';
import type { PanelRow, RecordScreen } from '../panels/panel.ts';
import {
  APP,
  affordableTimes,
  ImageChange,
  ItemIDEnum,
  Label,
  madeOf,
  Node,
  put,
  Sprite,
} from '../toolbox/index.ts';

const MAX_STEPS = 5;

/** Steps that one tap builds: several at once for a machine that was built before. */
export function stepsOf({ passed, max, value }: Part): number {
  const left = Math.min(MAX_STEPS, max - value);
  return passed ? affordableTimes([ItemIDEnum.Stamina, APP.DATA.Factory.MachiningCost], left) : 1;
}

/** The machine that is being built. */
export const currentPart = (): Part => {
  const { Factory } = APP.DATA;
  return Factory.GetParts(Factory.PartID) ?? Factory.IndexParts(0)!;
};

/** Whether a machine can be built, and the reason if not. */
const lockOf = (part: Part): [isOpen: boolean, reason: string] => {
  const { Factory } = APP.DATA;
  return Factory.CheckLockStateNEW(part, Factory.GetParts(part.id - 1)?.id ?? 0);
};

/** Frames of a plan's paper. */
const PAPERS = { open: 0, chosen: 1, locked: 2 };

/** The plan of a machine on the wall. */
export class Plan extends madeOf({ paper: ImageChange, outcome: Sprite, lock: Node, words: Label }) {
  Show(part: Part): void {
    const { id, name } = part;
    const state = id === currentPart().id ? 'chosen' : lockOf(part)[0] ? 'open' : 'locked';
    const { paper, outcome, lock, words } = this.ui;
    paper.ShowImage(PAPERS[state]);
    put(outcome, `factory/thing${id}`);
    outcome.node.opacity = state === 'locked' ? 110 : 255;
    lock.active = state === 'locked';
    words.text = name;
  }
}

/** A tap chooses the machine to build, or shows why it is locked. */
export function planRow(place: RecordScreen, part: Part): PanelRow {
  const { Factory } = APP.DATA;
  const [isOpen, reason] = lockOf(part);
  const row = { thing: 'plan', name: part.name };
  if (!isOpen) return { ...row, text: reason };
  if (part.id === currentPart().id)
    return { ...row, text: part.passed ? '造过一台，手熟了' : '图纸在，手还生' };
  const go = () => {
    Factory.PartID = part.id;
    Factory.SelectPartViaServer(part.id);
    place.Refresh();
  };
  return { ...row, text: '', action: { text: '', go } };
}
