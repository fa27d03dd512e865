import {
  type Bound,
  CostList,
  type Gain,
  GetLevelText,
  Label,
  Node,
  rows,
  StateButton,
  textOf,
} from '../../ui/index.ts';

/** Columns that the tables of the wall's and the weapon's levels share. */
export interface LevelRow {
  intensify_level: number;
  intensify_consume: readonly (readonly [type: number, itemId: number, count: number])[];
  add_attrs: readonly Gain[];
  desc: number;
  showDesc: number;
}

export const LEVEL_PARTS = {
  btnUp: StateButton,
  costList: CostList,
  list: rows({ level: Label, desc: Label, mask: Node }),
};

const HIGHEST = 10087;

/** The part of a tab that upgrades something level by level: the next level's costs, and the milestones ahead. */
export class Levels<Row extends LevelRow = LevelRow> {
  private readonly milestones: LevelRow[];

  constructor(
    private readonly ui: Bound<typeof LEVEL_PARTS>,
    private readonly rows: Readonly<Record<number, Row>>,
    private readonly current: () => number,
  ) {
    this.milestones = Object.values(rows).filter(({ showDesc }) => showDesc !== 0);
  }

  /** Undefined at the highest level. */
  get next(): Row | undefined {
    return this.rows[this.current() + 1];
  }

  upTo(level: number): Row[] {
    return Object.values(this.rows).filter(({ intensify_level }) => intensify_level <= level);
  }

  Show(): void {
    const { ui, next } = this;
    const level = this.current();
    ui.btnUp.Show(next ? '升级' : textOf(HIGHEST), next !== undefined);
    ui.costList.Show(next?.intensify_consume);
    ui.list.show(this.milestones, (row, { intensify_level, desc }) => {
      row.level.text = GetLevelText(intensify_level);
      row.desc.text = textOf(desc);
      row.mask.active = intensify_level > level;
    });
  }
}
