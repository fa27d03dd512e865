import { APP } from '../../core/app.ts';
import { rarestLast } from '../../ui/rewards/rarest-first.ts';

/** Type of coins, energy and other goods that also grow by themselves. */
const CURRENCY = 15;

interface Gain {
  value: number;
  size: number;
}

/**
 * Remembers what the player owns of all goods that draws can bring. The returned function lists what he has got since,
 * the best last: the results of a draw whose reply was lost.
 */
export function watchGains(): () => Gain[] {
  const before = owned();
  return () => {
    const gains = [...owned()].map(([id, num]) => ({ id, num: num - (before.get(id) ?? 0) }));
    const goods = rarestLast(gains.filter(({ num }) => num > 0));
    const isPartner = ({ id }: { id: number }) => Number(APP.DATA.PetData.GetIsHasPet(id));
    return goods
      .toSorted((a, b) => isPartner(a) - isPartner(b))
      .map(({ id, num }) => ({ value: id, size: num }));
  };
}

function owned(): Map<number, number> {
  const { GemsBag, ItemBag, PetData } = APP.DATA;
  const items = ItemBag.Array.filter(({ cfg }) => cfg.type !== CURRENCY);
  const counts = [...GemsBag.Array, ...items].map(({ id, num }) => [id, num] as const);
  return new Map([...counts, ...[...PetData.PetBag.keys()].map((id) => [id, 1] as const)]);
}
