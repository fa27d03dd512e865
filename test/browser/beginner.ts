import { expect, vi } from 'vitest';
import { energy } from '../../content/tables/ids.ts';
import { character } from '../../server/features/pets.ts';
import { progressOf } from '../../server/features/stages.ts';
import type { Servers } from '../../server/index.ts';
import { findOrCreateAccount, takeRole } from '../../server/login/accounts.ts';
import { areas } from '../../server/login/areas.ts';
import { playPast } from '../../server/pasts/play-past.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { attribute } from '../../src/config/attributes.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { Game } from './game.ts';
import { pageBrowser } from './page.ts';

const ACCOUNT = 'anna';
const FIRST_STAGE = 1010;

/**
 * Creates an account that has won the first stage and finished the tutorial. Its next battle is the first stage
 * again.
 */
export function createBeginner({ world }: Servers): Player {
  const role = world.act(() => takeRole(world, findOrCreateAccount(world, ACCOUNT), areas[1]!.ServerId));
  const player = world.player(role.player);
  playPast(player, { played: [0], stages: 1, saved: [energy(20)] });
  progressOf(player, BattleType.Main)!.lst_stage = FIRST_STAGE;
  return player;
}

/** Makes the character so strong that no enemy reaches the wall. */
export function makeInvincible(player: Player): void {
  vi.spyOn(tables.TablePet[character(player).baseId]!, 'base_Attr', 'get').mockReturnValue([
    [0, attribute.attack, 10_000],
    [0, attribute.wallBlood, 1000],
  ]);
}

/** Opens the start page, up to the start button. */
export async function openGame(servers: Servers): Promise<Game> {
  const size = { width: 375, height: 667 };
  const game = await Game.open(await pageBrowser(), servers, `/?account=${ACCOUNT}`, size);
  for (const button of ['btnClose', 'chBtn']) await game.tap(button);
  return game;
}

/** Signs in and starts a battle. */
export async function enterBattle(servers: Servers): Promise<Game> {
  const game = await openGame(servers);
  for (const button of ['startGame', 'btnStart']) await game.tap(button);
  return game;
}

/** Turns on automatic card picks. Cards that are offered before that cover the button, so it picks them. */
export async function pickAutomatically({ page }: Game): Promise<void> {
  const tapNext = async () => {
    const [button, card] = await page.evaluate(() => [
      window.inside.find('autoBtn', true),
      window.inside.find('skillSelect1', true),
    ]);
    const place = button ?? card;
    if (place) await page.mouse.click(place.x, place.y);
    return !!button;
  };
  await expect.poll(tapNext, { timeout: 120_000, interval: 300 }).toBe(true);
}
