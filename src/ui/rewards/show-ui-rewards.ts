import { APP } from '../../core/app.ts';
import { rarestFirst } from './rarest-first.ts';

/** Goods as the server grants them, also as part of something larger. */
interface Granted {
  value?: number;
  size?: number;
}
export type Award = Granted | { award?: Granted };

/** Goods as they are shown. */
export interface Reward {
  id: number;
  num: number;
}

/**
 * Shows what the player has won, over the present screen. Awards of the same item become one; what is no award of the
 * server's is shown as it stands when `merge` is false. `showKind` 1 keeps to a plain list, however many there are.
 */
export function ShowUIRewards(
  awards: readonly Award[],
  layer?: number | null,
  merge?: true,
  showKind?: number,
): void;
export function ShowUIRewards(
  rewards: readonly Reward[],
  layer: number | null,
  merge: false,
  showKind?: number,
): void;
export function ShowUIRewards(
  list: readonly Award[] | readonly Reward[],
  layer: number | null = null,
  merge = true,
  showKind = 0,
): void {
  const rewards = merge ? merged(list as readonly Award[]) : (list as readonly Reward[]);
  APP.BIZ.Additive('BIZGetItemNew', rewards, null, layer, showKind);
}

/** Most pop-ups stand on it: whoever claims something in one sees it above that. */
const CLAIMS = 2;

/** What the server has given for a claim, if it was anything. */
export function showAwards(awards: readonly Award[] = [], onClose: (() => void) | null = null): void {
  if (awards.length > 0)
    APP.BIZ.Additive('BIZGetItemNew', merged(awards), onClose, Math.max(CLAIMS, APP.GUI.topPopUp), 0);
}

export function rewardOf(entry: Award): Reward {
  const { value: id = 0, size: num = 0 } = ('award' in entry ? entry.award : (entry as Granted)) ?? {};
  return { id, num };
}

function merged(awards: readonly Award[]): Reward[] {
  const rewards = new Map<number, Reward>();
  for (const entry of awards) {
    const { id, num } = rewardOf(entry);
    const known = rewards.get(id);
    if (num <= 0) continue;
    if (known) known.num += num;
    else rewards.set(id, { id, num });
  }
  return rarestFirst([...rewards.values()]);
}
