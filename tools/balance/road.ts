import { item, mainStage } from '../../content/tables/ids.ts';
import { fightUser } from '../../server/features/battle/fight-user.ts';
import { results } from '../../server/features/battle/results.ts';
import { ENERGY } from '../../server/features/battle/start.ts';
import { count } from '../../server/features/goods.ts';
import { progressOf } from '../../server/features/stages.ts';
import { ask } from '../../server/pasts/ask.ts';
import { grow } from '../../server/pasts/grow.ts';
import { tables } from '../../server/tables.ts';
import type { Player } from '../../server/world/player.ts';
import { Random } from '../../server/world/random.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { HomeGame } from '../../test/game/home-game.ts';
import { type Fought, Hands } from './hands.ts';

const HOUR = 3600;
const DAY = 24 * HOUR;
const FIRST_DAY = new Date('2024-05-14T00:00').getTime() / 1000;
/** Hours at which the player finds time for the game: by then most of the energy has come back. */
const SESSIONS = [12, 17, 22];
const BATTLE = HOUR / 12;
/** After so many defeats in a row the player sweeps what is won, in place of fighting on. */
const ENOUGH = 3;
const MOST_DAYS = 30;

/** What else is fought once it is open, and how often a day. */
const OTHERS: [line: BattleType, times: number][] = [
  [BattleType.FreeMode, 2],
  [BattleType.Mutation, 3],
  [BattleType.WorldBoss, 1],
  [BattleType.GuildBoss, 1],
  [BattleType.Abyss, 2],
];
/** A run through the abyss begins that many levels below the best one. */
const ABYSS_BACK = 3;

export interface Attempt extends Fought {
  /** From the first, which is 1. */
  day: number;
  level: number;
  attack: number;
}

/** One player's way through the first main stages, with the growth that the rewards allow. */
export class Road {
  private now = FIRST_DAY;

  private constructor(
    private readonly player: Player,
    private readonly hands: Hands,
    private readonly last: number,
    private readonly tell: (attempt: Attempt) => void,
  ) {
    player.world.clock.now = () => this.now;
  }

  static async walk(seed: number, last: number, tell: (attempt: Attempt) => void): Promise<void> {
    const { player } = await HomeGame.start({ seed });
    const road = new Road(player, new Hands(new Random(seed)), last, tell);
    for (let day = 0; day < MOST_DAYS; day++) {
      for (const hour of SESSIONS) {
        road.now = FIRST_DAY + day * DAY + hour * HOUR;
        if (hour === SESSIONS[0]) await road.fightOthers();
        await road.fightOn();
        if (road.isOver) return;
      }
    }
  }

  private get isOver(): boolean {
    return !!results.of(this.player)[mainStage(this.last)]?.hpRate;
  }

  private async fightOthers(): Promise<void> {
    for (const [line, times] of OTHERS) {
      for (let i = 0; i < times; i++) await this.fight(line);
    }
  }

  /** Along the main line, while there is energy. */
  private async fightOn(): Promise<void> {
    ask(this.player, 'C2S_KeepAlive', {});
    ask(this.player, 'C2S_GetOfflineAward', {});
    let defeats = 0;
    while (!this.isOver && count(this.player, item.energy) >= ENERGY) {
      if (defeats >= ENOUGH && ask(this.player, 'C2S_SwpStage', {})) continue;
      const { stage, won } = (await this.fight(BattleType.Main))!;
      defeats = won ? 0 : defeats + 1;
      ask(this.player, 'C2S_StageBoxAward', { stage_id: stage });
      ask(this.player, 'C2S_GetStageServerReward', { id: stage });
    }
  }

  private async fight(line: BattleType): Promise<Fought | null> {
    const { player } = this;
    grow(player);
    const { user, pets } = fightUser(player);
    const { v: attack = 0 } = pets![0]!.attrs!.find(({ k }) => k === 'attack')!;
    const fought = await this.hands.fight(player, nextStage(player, line));
    const day = 1 + Math.floor((this.now - FIRST_DAY) / DAY);
    if (fought) this.tell({ ...fought, day, level: user!.level!, attack });
    this.now += BATTLE;
    return fought;
  }
}

function nextStage(player: Player, line: BattleType): number {
  const frontier = progressOf(player, line)!.stage_id;
  if (line !== BattleType.Abyss) return frontier;
  const level = Math.max(1, tables.battleInfoTable[frontier]!.levId - ABYSS_BACK);
  const rows = Object.values(tables.battleInfoTable);
  return rows.find(({ functionId, levId }) => functionId === line && levId === level)!.id;
}
