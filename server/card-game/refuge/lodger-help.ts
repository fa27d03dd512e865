import { isMadeUp } from '../../features/people/made-up.ts';
import { madeUpNeighbours, neighbours } from '../../features/people/people.ts';
import { asTimePasses } from '../../world/passing.ts';
import type { Player } from '../../world/player.ts';
import { formOf } from '../camps/damage.ts';
import { pushNamed } from '../named.ts';
import { profiles } from '../player.ts';
import { bossOf, isBeaten, isHelper, type Lodger, lodgersOnServer } from './lodgers.ts';

/** Computer players who help after a call, and the seconds between them. */
const HELPERS = 4;
const HELP_INTERVAL = 60;
/** Share of the lodger's life that the best of them takes. */
const MADE_UP_DAMAGE = 0.1;

/** Sends the current state of a lodger to those players who are online. */
function sendLodger(lodger: Lodger, players: readonly Player[]): void {
  for (const one of players)
    if (one.isOnline && one.has(profiles.name))
      pushNamed(one, 'refuge.S2C_InvasionBoss', { boss: bossOf(lodger, one) });
}

const others = (player: Player) => neighbours(player).filter((one) => one !== player);

/** Damages a lodger. Its host and all helpers get its new state at once, the attacker by his reply. */
export function damageLodger(player: Player, lodger: Lodger, hurt: number): void {
  lodger.lefthp = Math.max(0, lodger.lefthp - hurt);
  lodger.blows[player.id] = (lodger.blows[player.id] ?? 0) + hurt;
  sendLodger(
    lodger,
    others(player).filter((one) => isHelper(lodger, one)),
  );
}

/** Makes a lodger visible to all players of the server. */
export function callNeighbours(player: Player, lodger: Lodger): void {
  if (lodger.called) return;
  lodger.called = player.world.clock.now();
  sendLodger(lodger, others(player));
}

/** Lets computer players attack the lodgers for which somebody has called. Players have to defeat them. */
asTimePasses((player) => {
  const { clock } = player.world;
  for (const lodger of lodgersOnServer(player)) {
    if (isBeaten(lodger) || !lodger.called || isMadeUp(lodger.host)) continue;
    const due = Math.min(HELPERS, Math.floor((clock.now() - lodger.called) / HELP_INTERVAL));
    if (due <= lodger.helped) continue;
    const people = madeUpNeighbours(player);
    for (; lodger.helped < due; lodger.helped++) {
      const helper = people[(lodger.id + 5 * lodger.helped) % people.length]!;
      const hurt = Math.round(lodger.totalhp * MADE_UP_DAMAGE * formOf(helper, clock.midnight()));
      lodger.lefthp = Math.max(1, lodger.lefthp - hurt);
    }
    sendLodger(
      lodger,
      neighbours(player).filter((one) => isHelper(lodger, one)),
    );
  }
});
