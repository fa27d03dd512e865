import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { GachaType } from '../../core/enums/game.ts';
import { openGain } from '../controller/openings.ts';
import { shared } from '../toolbox/shared.ts';
import { rarestFirst, rarestLast } from './rarest-first.ts';

/** Goods as the server sends them: directly, or as the field `award` of a record. */
interface GrantedGoods {
  value?: number;
  size?: number;
}
export type Award = GrantedGoods | { award?: GrantedGoods };

/** Goods as views show them. */
export interface Reward {
  id: number;
  num: number;
}

/** Goods that have their own opening effect. */
export type Origin = 'gems' | 'advancedGems' | 'partner';

/**
 * Shows won items over the present screen. Awards of the same item are added up. With `merge` false, `list` holds
 * goods to be shown as they are. `showKind` 1 always uses the list, however many there are.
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
  const rewards = merge ? addUp(list as readonly Award[]) : (list as readonly Reward[]);
  open(rewards, null, layer, showKind);
}

/** Layer of the reward view, above most pop-ups in which the player claims something. */
const CLAIM_LAYER = 2;

/** Shows the rewards in a reply, unless it has none: `ask(C2S_OneKeyMail, {}, ({ awards }) => showAwards(awards))`. */
export function showAwards(awards: readonly Award[] = [], onClose: (() => void) | null = null): void {
  if (awards.length > 0) open(addUp(awards), onClose, Math.max(CLAIM_LAYER, APP.GUI.topPopUp), 0);
}

/** Shows drawn gems coming out of their pool's chest, the best one last. */
export function showDrawnGems(awards: readonly Award[], pool: 'gems' | 'advancedGems' = 'gems'): void {
  if (awards.length > 0)
    open(rarestLast(addUp(awards)), null, Math.max(CLAIM_LAYER, APP.GUI.topPopUp), 0, pool);
}

/** Shows a partner made from shards: his entrance, and then the reward. */
export function showSummonedPartner(awards: readonly Award[] = []): void {
  if (awards.length > 0) open(addUp(awards), null, Math.max(CLAIM_LAYER, APP.GUI.topPopUp), 0, 'partner');
}

/** Shows drawn partners, with a button for the next draw from `pool`. `againCallback` is passed on to that one. */
export function showDrawnPartners(
  awards: readonly Award[],
  pool: RowOf<'TableDrawCard'> | null = null,
  kind = GachaType.One,
  againCallback: (() => void) | null = null,
): void {
  if (awards.length === 0 || isHeld(addUp(awards))) return;
  const result = openGain(() => APP.BIZ.Additive('BIZGachaGetNewItem', awards, pool, kind, CLAIM_LAYER));
  if (result) Object.assign(result, { againCallback });
}

function open(
  rewards: readonly Reward[],
  onClose: (() => void) | null,
  layer: number | null,
  showKind: number,
  origin?: Origin,
): void {
  if (isHeld(rewards)) return;
  openGain(() => APP.BIZ.Additive('BIZGetItemNew', rewards, onClose, layer, showKind, origin));
}

/**
 * Keeps rewards for `tryShowHeldAwards` during a battle, which would go on below their view, and during the sign-in,
 * whose screen closes. Returns whether they don't show now. What arrives after the player was signed out is dropped:
 * another one may sign in next.
 */
function isHeld(rewards: readonly Reward[]): boolean {
  const screen = APP.BIZ.Focus?.Name;
  if (screen !== 'BIZBattle' && screen !== 'BIZLogin') return false;
  if (screen === 'BIZBattle' || APP.DATA.IsInGame) shared.lateRewards.push(...rewards);
  return true;
}

export function rewardOf(entry: Award): Reward {
  const { value: id = 0, size: num = 0 } = ('award' in entry ? entry.award : (entry as GrantedGoods)) ?? {};
  return { id, num };
}

function addUp(awards: readonly Award[]): Reward[] {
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
