import { APP } from '../../core/app.ts';
import { ItemIDEnum } from '../../core/enums/item-id.ts';
import { GameSocket } from '../../net/socket/game-socket.ts';
import { rarestLast } from '../../ui/rewards/rarest-first.ts';

/** What a draw has brought of these can't be told: energy also grows by itself, and diamonds may have paid for the draw. */
const UNCERTAIN: readonly number[] = [ItemIDEnum.POWER, ItemIDEnum.DIAMOND];

interface Gain {
  value: number;
  size: number;
}

/**
 * Shows what a request has brought although its reply was lost:
 *
 *     askOnce(C2S_CardLuckDraw, { id }, ({ pawards }) => show(pawards), showIfLost(show));
 */
export function showIfLost(show: (gains: Gain[]) => void): (isAnswered: boolean) => void {
  const gainsSince = watchGains();
  const player = APP.DATA.Role.id;
  return (isAnswered) => {
    const socket = GameSocket.Ins;
    if (isAnswered || socket.state === 'live') return;
    // The link broke, perhaps after the server had answered.
    socket.whenLive(() => {
      if (APP.DATA.Role.id === player) show(gainsSince());
    });
  };
}

/**
 * Remembers what the player owns of all goods that draws can bring. The returned function lists what he has got since,
 * the best last: the results of a draw whose reply was lost.
 */
function watchGains(): () => Gain[] {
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
  const { GemsBag, ItemBag, EquipmentBag, PetData } = APP.DATA;
  const items = ItemBag.Array.filter(({ id }) => !UNCERTAIN.includes(id));
  const counts = new Map([...GemsBag.Array, ...items].map(({ id, num }) => [id, num]));
  for (const { id } of EquipmentBag.Array) counts.set(id, (counts.get(id) ?? 0) + 1);
  for (const id of PetData.PetBag.keys()) counts.set(id, 1);
  return counts;
}
