import { BattleType } from '../../core/enums/game.ts';
import { EventString, GameEvent } from '../core/game-event.ts';
import { fightRandom } from '../core/local-random.ts';
import { MyTS } from '../core/my-ts.ts';
import type { AnimalManager } from './animal-manager.ts';
import { halfWidth } from './animal-show-stru.ts';
import { BOTTLE } from './animal-tabel.ts';
import type { BattleAnimalStru } from './battle-animal-stru.ts';
import type { BattleLevTabel } from './battle-lev-tabel.ts';

/** Number of columns in which bottles appear. */
const BOTTLE_COLUMNS = 5;

/**
 * The waves of a level: when enemies appear, and when the battle is won: all have appeared and are gone. Fights with a
 * world boss or a guild boss end by time instead (`BOSS_FIGHT_SECONDS` in `src/config/limits.ts`). How many enemies a
 * wave has, when it begins (`startFrame`) and at which side they appear: `content/tables/battle/stages/waves.ts`.
 * Enemies come from above the upper edge. In free mode a wave begins when the bottles of the last one are gone, and its
 * time counts from there. The wall is then healed completely, and all enemies on the field die. A bottle that
 * reaches the wall is lost with its card.
 */
export class Waves {
  /** Frames since the level began; in free mode, since the wave began. */
  private addAnimalFrame = 0;
  private current = 0;
  private destroyedBottles = 0;
  /** Enemies that are still to appear, by frame. */
  private readonly pending = new Map<number, BattleAnimalStru[]>();

  constructor(
    private readonly waves: readonly BattleLevTabel[],
    private readonly manager: AnimalManager,
  ) {
    this.enter(0);
  }

  /** Runs one frame. Returns the enemies that appear in it. */
  run(): readonly BattleAnimalStru[] {
    this.isToNextBattleLevTabel();
    const frame = this.addAnimalFrame++;
    const spawns = this.pending.get(frame);
    if (!spawns) return NOBODY;
    this.pending.delete(frame);
    return spawns.reverse();
  }

  /** All enemies have appeared and are gone. */
  isOver(): boolean {
    return !this.next && this.isCleared();
  }

  destroyBottle(): void {
    this.destroyedBottles++;
  }

  private get next(): BattleLevTabel | undefined {
    return this.waves[this.current + 1];
  }

  private isCleared(): boolean {
    return this.pending.size === 0 && MyTS.animalCounts === 0;
  }

  private isToNextBattleLevTabel(): void {
    if (!this.next) return;
    if (MyTS.battleType !== BattleType.FreeMode) {
      if (this.addAnimalFrame >= this.next.startFrame) this.enter(this.current + 1);
      return;
    }
    const wave = this.waves[this.current]!;
    const bottles = wave.getBottleCounts();
    if (bottles ? this.destroyedBottles < bottles : !this.isCleared()) return;
    this.addAnimalFrame = 0;
    if (bottles) GameEvent.dispathEvent(EventString.WallBloodFull, wave.wave);
    this.enter(this.current + 1);
    if (bottles) this.manager.killCurBattleLevAnimal();
  }

  private enter(index: number): void {
    const wave = this.waves[index]!;
    this.current = index;
    MyTS.curBattleWave = wave.wave;
    if (MyTS.battleType === BattleType.FreeMode) {
      MyTS.skillSelectCounts = wave.getBottleCounts();
      this.destroyedBottles = 0;
      GameEvent.dispathEvent(EventString.BornBottleSkillSelectTabel, this.manager);
    }
    if (wave.waveCue) GameEvent.dispathEvent(EventString.ShowWaveCue, wave.waveCue);
    this.generateCurWaveAnimal(wave);
  }

  private generateCurWaveAnimal({ id, ups, endFrame, entries }: BattleLevTabel): void {
    for (const { animalId, counts, show } of entries) {
      const columns = animalId === BOTTLE ? bottleColumns() : [];
      for (let i = 0; i < counts; i++) {
        const posX = show.getAnimalPosX(i) ?? columns.splice(fightRandom.index(columns.length), 1)[0];
        const spawn: BattleAnimalStru = { id: animalId, levAnimalId: id, ups, skillSelectTabel: null, posX };
        if (animalId === BOTTLE) GameEvent.dispathEvent(EventString.SetBottleSkillSelectTabel, spawn);
        const frame = show.getAnimalFrame(i);
        if (frame > endFrame) MyTS.error('帧数有误，当前帧数：', frame, '，总帧数：', endFrame);
        // An enemy that is late appears at once. Otherwise the wave would never end.
        this.add(spawn, Math.max(frame, this.addAnimalFrame));
      }
    }
  }

  private add(spawn: BattleAnimalStru, frame: number): void {
    const others = this.pending.get(frame);
    if (others) others.push(spawn);
    else this.pending.set(frame, [spawn]);
  }
}

const NOBODY: readonly BattleAnimalStru[] = [];

function bottleColumns(): number[] {
  const gap = (2 * halfWidth()) / BOTTLE_COLUMNS;
  return Array.from({ length: BOTTLE_COLUMNS }, (_, i) => gap * (i + 0.5) - halfWidth());
}
