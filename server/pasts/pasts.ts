import {
  anyEquip,
  anyGem,
  anyRune,
  coins,
  diamonds,
  energy,
  item,
  shardOf,
  supplies,
  things,
} from '../../content/tables/ids.ts';
import type { Goods } from '../features/goods.ts';
import type { Player } from '../world/player.ts';
import { ask } from './ask.ts';

/** What an account that has already played has done. */
export interface Past {
  /** The days on which he played, as days ago, the first one first. */
  played: number[];
  /** Main stages won on each of these days. */
  stages: number;
  /** Products of the recharge table that he has bought. */
  paid?: number[];
  /** Goods from events and shops, which he spends on upgrades. */
  had?: Goods[];
  /** What he does at the end. */
  did?(player: Player): void;
  /** Goods that he still has. */
  saved?: Goods[];
  /** His past in the card game, which fills this in. */
  cards?(player: Player): void;
}

/** Partners and arcane skills. */
const COMPANIONS = [101010, 101050, 101060, 401010, 401020, 401030];
/** Skins for the character, the weapon, the wall and the core. */
const SKINS = [905020, 905030, item.weapon + 1, item.weapon + 2, item.wall + 1, item.core + 1];

/** Materials for a step or two of each upgrade. `times` multiplies the needs of the first week. */
const materials = (times: number): Goods[] =>
  Object.entries({
    [item.anyPartMaterial]: 90,
    [item.anyScroll]: 2600,
    [item.crystal]: 100,
    [item.weaponWood]: 40,
    [item.brick]: 20,
    [item.partnerFood]: 10,
  }).map(([id, count]) => things(Number(id), count * times));

/** Pasts by the letters with which an account's name begins: "week", "week2", "grown" and so on. */
const pasts = {
  // The seventh day: the wall and partners were unlocked recently, and there are goods to try everything.
  week: {
    played: [6, 5, 4, 3, 2, 1],
    stages: 4,
    had: [things(item.experience, 6500)],
    saved: [
      things(anyEquip(3), 3),
      // Better than the piece worn.
      things(anyEquip(4), 1),
      things(anyGem(1), 30),
      things(anyRune(1), 5),
      ...materials(1),
      // One to wear, and one for its second star.
      things(item.weapon + 1, 2),
      // Enough to make the first partner.
      things(shardOf(101010), 50),
      things(supplies(1), 2),
    ],
  },
  grown: {
    played: [29, 25, 21, 17, 13, 9, 6, 3, 2, 1],
    stages: 5,
    // Both month cards twice, and some diamonds.
    paid: [1001, 1002, 1001, 1002, 300],
    had: [
      things(item.experience, 250_000),
      coins(3_000_000),
      ...COMPANIONS.map((id) => things(id, 4)),
      ...SKINS.map((id) => things(id, 3)),
      things(anyRune(4), 30),
      things(item.partnerFood, 5000),
      things(item.weaponWood, 2000),
      things(item.brick, 3000),
      things(item.wallPlan, 50),
    ],
    did(player) {
      const guild = { guild_name: '铁壁战团', declaration: '城在人在，饭也在。', icon: 1 };
      ask(player, 'C2S_CreateGuild', { ...guild, isCheck: true });
      ask(player, 'C2S_GetAwardsCode', { awards_code: 'XINGGUI' });
      ask(player, 'C2S_WearFrame', { frameId: item.frame + 1 });
    },
    saved: [
      diamonds(50_000),
      coins(1_000_000),
      energy(100),
      ...materials(20),
      ...[item.bossCoin, item.abyssCoin, item.freeModeCoin, item.guildCoin].map((id) => things(id, 10_000)),
      things(item.arenaCoin, 200_000),
      ...[item.gemTicket, item.fineGemTicket, item.partnerTicket].map((id) => things(id, 12)),
      ...[item.weapon + 3, item.wall + 2, item.core + 2, 905040].map((id) => things(id, 2)),
      things(shardOf(101040), 60),
      things(item.frame + 1, 1),
      things(anyEquip(5), 12),
      things(anyGem(4), 20),
      things(anyRune(5), 10),
      things(supplies(2), 5),
    ],
  },
} satisfies Record<string, Past>;

export type PastName = keyof typeof pasts;

export function pastOf(name: PastName): Past;
export function pastOf(account: string): Past | null;
export function pastOf(account: string): Past | null {
  const [kind = ''] = account.match(/^[a-z]+/) ?? [];
  return Object.hasOwn(pasts, kind) ? pasts[kind as PastName] : null;
}
