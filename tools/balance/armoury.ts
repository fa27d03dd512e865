import type { RowOf, Rows } from '../../src/config/tables/index.ts';

type Skill = RowOf<'skillTable'>;
export type Card = RowOf<'skillSelectTable'>;

const HERO_SHOT = 10010;
const CHAIN = 10170;
const DRAGON = 10250;
const MAIN = 3;
const ALL_NATURES = 6;
const FIRST_SKILL = 300;
const THOUSAND = 1000;

/** Enemies that a bullet of that family touches at each of its ticks, in a crowd. */
const REACH: Record<number, number> = {
  14: 1,
  15: 2.2,
  16: 0.85,
  17: 0.9,
  18: 1.3,
  21: 2.5,
  22: 0.8,
  23: 0.9,
  24: 1.8,
  26: 3,
  27: 2.5,
  130: 1.4,
  200: 2,
};
const AREAS = new Set([15, 18, 21, 22, 23, 24, 130, 200]);
/** The hero walks to the next target, and shoots on the way. */
const HERO_AIM = 0.6;
const AIM = 0.9;
/** Chance of another enemy behind the one that was hit. */
const BEHIND = 0.5;
const ROLLING_TICKS = 15;
/** Share of touches that kill. */
const KILLS = 0.15;

/**
 * The player's skills with the cards that were picked, and roughly what damage they do in a frame, as multiples of the
 * attack. Control of enemies doesn't count.
 */
export class Armoury {
  private readonly rows: Map<number, Skill & Record<string, unknown>>;
  readonly active: number[] = [];

  constructor(skills: Rows<'skillTable'>) {
    this.rows = new Map(Object.values(skills).map((row) => [row.id, { ...row }]));
  }

  /** Gives what takes the card back. */
  apply(card: Card): () => void {
    const undo = card.toSkill.map((effect) => {
      const [mark = '', column = '', value = '', handle = ''] = effect.split('_');
      return this.change(Number(mark), column, Number(value), Number(handle));
    });
    return () => {
      for (const one of undo.toReversed()) one();
    };
  }

  private change(mark: number, column: string, value: number, handle: number): () => void {
    if (handle === 1) {
      this.active.push(mark);
      return () => this.active.pop();
    }
    const targets =
      mark >= FIRST_SKILL
        ? [this.rows.get(mark)!]
        : [...this.rows.values()].filter(
            ({ nature, type }) => type >= MAIN && (mark === nature || mark === ALL_NATURES),
          );
    const key = handle === 2 ? `${column}Up` : column;
    const before = targets.map((row) => row[key]);
    for (const row of targets) {
      const base = (row[key] as number | undefined) ?? THOUSAND;
      row[key] = handle === 4 ? value : base + value;
    }
    return () => {
      targets.forEach((row, i) => {
        row[key] = before[i];
      });
    };
  }

  private factor(row: Skill & Record<string, unknown>, column: string): number {
    return ((row[`${column}Up`] as number) ?? THOUSAND) / THOUSAND;
  }

  /** Damage in a frame of the skill's own rhythm. */
  power(id: number): number {
    const row = this.rows.get(id)!;
    const sustained = row.otherSetting.includes('isSustain') ? row.damageFrames : 0;
    const cycle = row.attackFrequency * this.factor(row, 'attackFrequency') + sustained;
    return (row.totalAttackCounts * this.shot(row)) / cycle;
  }

  get total(): number {
    return this.active.reduce((sum, id) => sum + this.power(id), this.power(HERO_SHOT));
  }

  private shot(row: Skill & Record<string, unknown>): number {
    if (!row.isActive && row.type === 99) return 0;
    const bullets = row.id === CHAIN || row.id === DRAGON ? 1 : Math.max(1, row.bulletCounts);
    const links = row.id === CHAIN ? row.bulletCounts : 1;
    const aim = row.type <= 2 ? HERO_AIM : AIM;
    const touches = this.touches(row) * links * (row.collisionType <= 2 ? aim : 1);
    const strength = (row.damage / THOUSAND) * this.factor(row, 'damage') * this.lasting(row);
    const let_off = (ids: number[]) => ids.reduce((sum, id) => sum + this.shot(this.rows.get(id)!), 0);
    const special =
      row.id === DRAGON
        ? let_off(row.specialSkillArr.slice(0, 1)) +
          row.bulletCounts * 0.6 * let_off(row.specialSkillArr.slice(1))
        : row.id === CHAIN
          ? links * let_off(row.specialSkillArr)
          : 0;
    // The further bullets of a fan find somebody less often
    return (
      (1 + 0.6 * (bullets - 1)) *
      (touches * strength +
        aim * let_off(row.firstHitTriggerArr) +
        touches * let_off(row.hitTriggerArr) +
        let_off(row.overTriggerArr) +
        KILLS * touches * let_off(row.animalDieArr) +
        special)
    );
  }

  /** What a hit goes on doing: burns and bleeds. */
  private lasting(row: Skill): number {
    const burn = row.stateType === 4 ? (row.combustionoValue * row.stateFrames) / row.stateFrequency : 0;
    const bleed = row.bloodValue ? (row.bloodValue * row.bloodFrames) / row.bloodFrequency : 0;
    const chance = (probability: number) => probability / THOUSAND;
    return (
      1 + (burn / THOUSAND) * chance(row.stateProbability) + (bleed / THOUSAND) * chance(row.bloodProbability)
    );
  }

  private touches(row: Skill & Record<string, unknown>): number {
    const family = row.collisionType;
    if (family <= 2) return 1 + BEHIND * Math.min(row.hitCounts - 1, 4);
    const reach = REACH[family] ?? 0;
    const scale = AREAS.has(family) ? (row.bulletScale / THOUSAND) * this.factor(row, 'bulletScale') : 1;
    const ticks =
      family === 23
        ? ROLLING_TICKS
        : row.damageFrequency && !row.otherSetting.includes('damageOnce')
          ? Math.ceil(row.damageFrames / row.damageFrequency)
          : 1;
    const crossed = row.id === CHAIN && row.specialSkill ? 1.4 : 1;
    return reach * scale * ticks * crossed;
  }
}
