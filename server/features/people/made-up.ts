// Computer-run players: how strong they are, and when they are online. How strong the arena's robots are:
// `../arena/defence.ts`. What these players do in guilds: `../guild/made-up-members.ts`; as friends: `../friends.ts`.

import { equipOf, item } from '../../../content/tables/ids.ts';
import { BattleType } from '../../../src/core/enums/game.ts';
import { areas, openedAt } from '../../login/areas.ts';
import { tables } from '../../tables.ts';
import { DAY, HOUR } from '../../world/clock.ts';
import { updateDerived } from '../../world/derived.ts';
import type { Player } from '../../world/player.ts';
import type { World } from '../../world/world.ts';
import type { Piece } from '../bag.ts';
import { cores } from '../core.ts';
import { character } from '../pets.ts';
import { NATURES, qualityStep } from '../pieces.ts';
import { costumes } from '../skins.ts';
import { progressOf } from '../stages.ts';
import { users } from '../user.ts';
import { walls } from '../wall.ts';

/** Made-up players: computer-run neighbours on each server, the strongest first. */
const NAMES = [
  '城头看日落',
  '一箭又一箭',
  '夜猫不加班',
  '老墙根的猫',
  '清风半两',
  '铁锅炖怪物',
  '小满_',
  '守到天亮再睡',
  'Leo在修墙',
  '南山有雨',
  '糖醋小排骨',
  '第七号哨兵',
  '云边的木木',
  '今天也没掉装备',
  '阿九要变强',
  '橘子汽水',
  '不吃香菜',
  '北门保安队长',
  'Mia酱',
  '慢慢来比较快',
  '二十三度半',
  '萝卜蹲',
  '新手请多关照',
  '路过的鱼',
];

/** First id of the made-up players. Real players' ids start at 100001. */
const FIRST_ID = 900_001;
const IDS_PER_SERVER = 100;

const COSTUMES = [item.character, 905020, 905030, 905040];
/** Shifted after each round, so that members of one guild (every fourth by rank) look different. */
const costumeOf = (rank: number) => COSTUMES[(rank + Math.floor(rank / COSTUMES.length)) % COSTUMES.length]!;

/** The highest level that a made-up player reaches. */
const HIGHEST_LEVEL = 80;
/** Level of the strongest one at the end of the first day. */
const FIRST_DAY_LEVEL = 15;
/** Age in days of a server that isn't in the list. */
const DEFAULT_AGE = 30;

export const isMadeUp = (id: number) => id >= FIRST_ID;

/** Rank among the made-up players of a server, from 0. */
export const rankOf = (id: number) => (id - FIRST_ID) % IDS_PER_SERVER;

/** When a server's made-up players began to play. */
function beginOf(world: World, server: number): number {
  const area = areas.find(({ ServerId }) => ServerId === server);
  return area ? openedAt(world, area) : world.clock.now() - DEFAULT_AGE * DAY;
}

/** Level of a server's strongest made-up player. Levels come ever more slowly, as for real players. */
export function bestLevel(world: World, server: number): number {
  const days = Math.max(0, world.clock.now() - beginOf(world, server)) / DAY;
  return Math.min(HIGHEST_LEVEL, Math.round(FIRST_DAY_LEVEL * Math.cbrt(1 + days)));
}

/** Creates a server's made-up players, or raises them to the levels that fit the server's age. */
export function updateMadeUpPlayers(world: World, server: number): number[] {
  const at = areas.findIndex(({ ServerId }) => ServerId === server);
  const area = areas[at];
  const best = bestLevel(world, server);
  const create_time = beginOf(world, server);
  return NAMES.map((name, i) => {
    const player = world.player(FIRST_ID + IDS_PER_SERVER * (at + 1) + i);
    const level = Math.round(best * (1 - i / (NAMES.length + 4)));
    const costume = costumeOf(i);
    Object.assign(users.of(player), {
      name,
      level,
      sid: server,
      server_name: area?.ServerName ?? '',
      create_time,
      head: costume,
      frame: i < 3 ? item.frame + 1 : item.frame,
    });
    dress(player, costume);
    grow(player, level);
    // Replies of the same request already show his power.
    updateDerived(player);
    return player.id;
  });
}

function dress(player: Player, costume: number): void {
  character(player).skinId = costume;
  costumes.of(player)[costume] = { id: costume, star: 1, on: 1, ac: 1 };
  cores.of(player).skinId = item.core;
}

const PARTS = [1, 2, 3, 4, 5, 6];
const LINES = [BattleType.Main, BattleType.Abyss, BattleType.Mutation, BattleType.FreeMode];
/** From this level on, a made-up player has stages passed in all battle modes. */
const ALL_MODES_LEVEL = 10;

/** Gives a made-up player the equipment, upgrades and stages of his level. */
function grow(player: Player, level: number): void {
  const hero = character(player);
  hero.wpStren = level;
  hero.stren = PARTS.map((k) => ({ k, v: level }));
  hero.equips = PARTS.map((part) => pieceAt(level, part));
  walls.of(player).lv = Math.ceil(level / 2);
  for (const line of level < ALL_MODES_LEVEL ? [BattleType.Main] : LINES) {
    // Without the placeholder row for unknown stages, which brings nothing
    const stages = Object.values(tables.battleInfoTable).filter(
      ({ functionId, award }) => functionId === line && award > 0,
    );
    // The square root: the first stages are passed quickly.
    const { id } = stages[Math.floor((stages.length - 1) * Math.sqrt(level / HIGHEST_LEVEL))]!;
    const lftTm = users.of(player).create_time;
    Object.assign(progressOf(player, line)!, { stage_id: id, lst_stage: id, lftTm });
  }
}

function pieceAt(level: number, part: number): Piece {
  const quality = Math.ceil(level / 12);
  const piece = { id: part, base_id: equipOf(Math.ceil(level / 10), part, quality), num: 1, quality, lv: 0 };
  const attrkey = qualityStep(piece).extra_attr.map(([k]) => ({ k, v: 1 + ((k + part) % NATURES) }));
  return { ...piece, attrkey };
}

/** 0 while a made-up player is online, otherwise when he left. Each is online for two hours out of six. */
export function offlineSince({ id, world }: Player): number {
  const time = world.clock.now();
  const sinceComing = (time + id * HOUR) % (6 * HOUR);
  return sinceComing < 2 * HOUR ? 0 : time - sinceComing + 2 * HOUR;
}
