import { withPlace } from '../panels/place.ts';
import type { PanelRow, PlaceRecord } from '../panels/record.ts';
import { asGained } from '../rules/goods.ts';
import { CHAMPION_REWARD, isDecided, Race_Step as Step } from '../rules/race-battle.ts';
import {
  APP,
  bindParts,
  EventType,
  GoodsRow,
  ImageChange,
  ifShown,
  Label,
  Node,
  put,
  roughTime,
  Sprite,
  Thing,
} from '../toolbox/index.ts';
import { sleeperOf } from './race-players.ts';

/** Frames and notes of the view by a row's `rarity`: unknown, out, still in, unused, and the player himself. */
const FRAMES = [3, 1, 0, 0, 2];
const NOTES = [0, 1, 0, 0, 2];
/** The first seats of the board, which have their names written vertically. */
const VERTICAL_SEATS = 8;
/** Letters that fit on a vertical note. A tap shows the whole name. */
const VERTICAL_LETTERS = 6;

/** A player on the board. */
class Contender extends Thing {
  private readonly parts = bindParts(this.node, { plate: ImageChange, who: Label, frame: ImageChange });

  Lay(name: string, rarity = 0): void {
    const { plate, who, frame } = this.parts;
    who.text = name;
    plate.node.active = name !== '';
    plate.ShowImage(NOTES[rarity]!);
    frame.ShowImage(FRAMES[rarity]!);
  }
}

/** A player in the list, with a short text. */
class Entry extends Contender {
  private readonly words = bindParts(this.node, { worth: Label });

  LayRow({ name, text, rarity }: PanelRow): void {
    this.Lay(name, rarity);
    this.words.worth.text = text;
  }
}

const vertical = (name: string): string => {
  const letters = Array.from(name);
  const shown =
    letters.length > VERTICAL_LETTERS + 1 ? [...letters.slice(0, VERTICAL_LETTERS), '…'] : letters;
  return shown.join('\n');
};

export const untilNext = (): string => `${roughTime(APP.DATA.RaceBattle.GetRaceBattleStep())}后`;

export interface CupStage {
  /** Steps of the tournament during which this stage is shown. */
  steps: readonly Step[];
  load(then: () => void): void;
  describe(screen: Cup): PlaceRecord;
}

/** The board of the tournament: all matches of the final eight, or a list of players before and after them. */
export abstract class Cup extends withPlace({
  name: 'UICup',
  ui: {
    trophy: Thing,
    schedule: Thing,
    report: Thing,
    seat: [Contender],
    match: [Thing],
    entry: [Entry],
    wire: [ImageChange],
    versus: [Node],
    award: GoodsRow,
    champion: Sprite,
    bracket: Node,
    list: Node,
    soon: Label,
    stage: Label,
    hint: Label,
  },
}) {
  protected abstract readonly now: CupStage;

  override async OnActive(...args: unknown[]): Promise<void> {
    this.Listen(EventType.OnRaceBattleStatusChange, () => this.Refresh());
    this.Listen(EventType.OnRefreshSupportCountChange, () => this.Show());
    await super.OnActive(...args);
  }

  override OnRefresh(): void {
    super.OnRefresh();
    this.now.load(ifShown(() => this.Show()));
  }

  protected override makeRecord(): PlaceRecord {
    const { RaceBattle } = APP.DATA;
    const record = this.now.describe(this);
    if (this.now.steps.includes(RaceBattle.race_step)) return record;
    // Only players who have signed up see the preliminaries
    if (RaceBattle.race_step === Step.PreBattle && !RaceBattle.is_sign_up)
      return { ...record, state: { text: '预赛在打', hint: `${untilNext()}八强登场` }, next: undefined };
    return {
      ...record,
      state: { text: '这场过了', hint: '下一场已经开始，没人等你' },
      next: { text: '去下一场', go: () => RaceBattle.TryOpenRaceBattleUI() },
    };
  }

  protected override UpdateScene({ state, rows }: PlaceRecord): void {
    const { ui } = this;
    const seats = rows.filter(({ thing }) => thing === 'seat');
    const entries = rows.filter(({ thing }) => thing === 'entry');
    ui.award.Show(asGained(CHAMPION_REWARD));
    ui.bracket.active = seats.length > 0;
    ui.list.active = !seats.length;
    ui.stage.text = state.text;
    ui.hint.text = state.hint ?? '';
    ui.soon.text = `${state.text}\n${state.hint ?? ''}`;
    for (const [i, { name, rarity }] of seats.entries())
      ui.seat[i]!.Lay(rarity ? (i < VERTICAL_SEATS ? vertical(name) : name) : '', rarity);
    for (const [i, row] of entries.slice(0, ui.entry.length).entries()) {
      ui.entry[i]!.LayRow(row);
      placeNote(ui.entry[i]!.node, i, entries.length);
    }
    const { race, race_step_data, mvps } = APP.DATA.RaceBattle;
    for (const [i, wire] of ui.wire.entries()) {
      const match = race_step_data[race]?.find(({ id }) => id === i + 1);
      const isOver = match !== undefined && isDecided(match);
      wire.ShowImage(isOver ? (match.win_num >= 2 ? 1 : 2) : 0);
      ui.versus[i]!.active = match !== undefined && !isOver;
    }
    const last = seats.length ? 0 : mvps.find((one) => one.race === race)?.uid;
    put(ui.champion, last ? sleeperOf(last) : '');
  }
}

/** The area for notes: its upper edge and its height, from the scene's middle. */
const [TOP, HEIGHT] = [52, 544];
/** Distance between notes and their scale, by the number of columns. */
const NOTE_SIZES = { 1: [0, 1.4], 2: [250, 1.12], 4: [176, 1] } as const;

/** Places the `i`th of `count` notes: fewer notes are larger, and each row is centred. */
function placeNote(node: Node, i: number, count: number): void {
  const columns = count > 4 ? 4 : count > 1 ? 2 : 1;
  const [step, size] = NOTE_SIZES[columns];
  const row = Math.floor(i / columns);
  const inRow = Math.min(columns, count - row * columns);
  const x = ((i % columns) - (inRow - 1) / 2) * step;
  node.setPosition(x, TOP - (HEIGHT * (row + 0.5)) / Math.ceil(count / columns));
  node.setScale(size);
}
