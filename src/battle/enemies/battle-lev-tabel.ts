/*
 * Turns one row of wave data into the wave's times, factors and list of enemies to show. The
 * constructor parses the text of enemies right away, choosing among alternative kinds and turning
 * shares into frames, so a finished wave is just read. Entries that can't be used are logged and
 * left out instead of throwing.
 */
import type { StageAnimal } from '../../codec/index.ts';
import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { BattleType } from '../../core/enums/game.ts';
import { DataHandle } from '../core/data-handle.ts';
import { MyTS } from '../core/my-ts.ts';
import { type AnimalShowStru, inLine, scattered, together } from './animal-show-stru.ts';
import { BOTTLE } from './animal-tabel.ts';
import type { AnimalUps } from './battle-animal-stru.ts';

interface WaveEntry {
  animalId: number;
  /**
   * How many enemies of this kind the entry brings, not a number of kinds.
   */
  counts: number;
  show: AnimalShowStru;
}

/** One wave of a level. Its enemies, times and factors: `content/tables/battle/stages/waves.ts`. */
export class BattleLevTabel {
  readonly id: number;
  readonly wave: number;
  readonly waveCue: string;
  /** A card pick follows when the wave's enemies are killed. */
  readonly isShowSelectSkill: boolean;
  readonly startFrame: number;
  readonly endFrame: number;
  readonly ups: AnimalUps;
  readonly entries: readonly WaveEntry[];

  constructor(row: RowOf<'battleAnimalTable'> | StageAnimal) {
    const { id = 0, wave = 0, waveCue = '', startFrame = 0, endFrame = 0 } = row;
    this.id = id;
    this.wave = wave;
    this.waveCue = waveCue;
    this.isShowSelectSkill = String(row.isShowSelectSkill) === '1';
    this.startFrame = startFrame;
    this.endFrame = endFrame;
    this.ups = {
      bloodUp: multiplier(row.bloodUp),
      damageUp: multiplier(row.damageUp),
      armorUp: multiplier(row.armorUp),
      reduceDamageUp: multiplier(row.reduceDamageUp),
      dodgeUp: multiplier(row.dodgeUp),
    };
    // Must stay last: parsing reads `id`, `startFrame` and `endFrame` from this object.
    this.entries = this.read(row.animals ?? '');
  }

  /**
   * Parses "kinds:count" or "kinds:count:shares", joined by "_". The shares are places in the wave's time and in the
   * field's width.
   */
  private read(text: string): WaveEntry[] {
    const entries: WaveEntry[] = [];
    // Splitting an empty text would give one empty part, which would be read as kind 0; so it
    // becomes an empty list.
    for (const [index, part] of (text ? text.split('_') : []).entries()) {
      const [kinds = '', count, shares] = part.split(':');
      const ids = kinds.split('|').map(Number);
      // A bottle outside the free mode ends the parsing: entries before it stay, those after it
      // are dropped, too.
      if (ids.includes(BOTTLE) && MyTS.battleType !== BattleType.FreeMode) {
        MyTS.error('非自由模式，不应该有id = 50的Animal');
        break;
      }
      // A single kind uses up no random number. With "1|2:10:0,0.5" and frames 100 to 300, kind 1
      // or 2 is drawn, and its 10 enemies get `together(100, 200)`.
      const animalId = ids.length === 1 ? ids[0]! : this.choose(ids, index + 1);
      const counts = Number(count);
      if (ResTablesConfig.Ins.getTableByName('animalTable')[animalId])
        entries.push({ animalId, counts, show: this.readShow(counts, shares) });
      else MyTS.error('找不到Animal：', animalId, '，', this.id);
    }
    return entries;
  }

  /** Chooses a kind by a random number of the server. `position`: the entry's place in the text, from 1. */
  private choose(ids: number[], position: number): number {
    const random = DataHandle.getVIPRandomStru();
    // Reports the number drawn along with the wave, the place and the count of choices that it
    // decided.
    DataHandle.useRandom(2, 'animal id', this.id, position, random.id, random.value, ids.length);
    return ids[random.index(ids.length)]!;
  }

  private readShow(counts: number, text?: string): AnimalShowStru {
    const { startFrame, endFrame } = this;
    const shares = text?.split(',').map(Number) ?? [];
    const [from = 0, to = 0, fromSide = 0, toSide = 0] = shares;
    const at = (share: number) => startFrame + (endFrame - startFrame) * share;
    if (shares.length === 2) return together(at(from), at(to));
    if (shares.length === 4) return inLine(counts, at(from), at(to), fromSide, toSide);
    // One, three or more than four shares are logged, then treated like none: scattered over the
    // wave's whole time.
    if (shares.length) MyTS.error('配置有误：', this.id);
    return scattered(startFrame, endFrame);
  }

  /**
   * Bottles are included; `getBottleCounts` gives their part.
   */
  getAnimalCounts(): number {
    return this.entries.reduce((sum, { counts }) => sum + counts, 0);
  }

  getBottleCounts(): number {
    return this.entries.reduce((sum, { animalId, counts }) => sum + (animalId === BOTTLE ? counts : 0), 0);
  }
}

/**
 * The row holds a change in thousandths: 250 gives 1.25, -200 gives 0.8, and a missing value
 * leaves the factor at 1.
 */
const multiplier = (thousandths = 0) => 1 + thousandths / 1000;
