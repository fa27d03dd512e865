/*
 * Shows two columns of fighters, one for each side, under tabs for numbers, buffs and pets.
 * `OnOpen` chooses the fights and the tabs, and each tap then runs `show`, which fills both
 * columns anew from the same `rounds`. Nothing is counted here except the largest number, which
 * sets the scale of the bars.
 */
import {
  at,
  GetFormatCountStr,
  Label,
  Node,
  ProgressBar,
  registerController,
  rows,
  Sprite,
  TapGroup,
} from '../../../ui/index.ts';
import { APP } from '../../ground/app.ts';
import { cardView } from '../../ground/views.ts';
import { word } from '../../ground/words.ts';
import type { BattleAnalyse, Statistics } from '../../rules/battle-analyse.ts';
import { BattleEnemyConfig } from '../../tables/stages.ts';
import { withPopUp } from '../../toolbox/index.ts';
import { rarityOf } from '../../toolbox/names.ts';
import { Pictures } from '../../toolbox/pictures-by-path.ts';
import { facePath, put } from '../../toolbox/widgets/index.ts';
import { GetActorPrefabShownNames, nameOf } from '../stage/figures.ts';

/**
 * The values are the positions of the tabs. `Pets` must stay last, as the tab is removed by
 * lowering the count.
 */
enum Tab {
  Numbers,
  Buffs,
  Pets,
}

/** Rows that fit without scrolling: a whole team. */
const ROWS = 6;

const MEMBER = {
  tile: Sprite,
  face: Sprite,
  name: Label,
  deed: ProgressBar,
  number: at('deed/text', Label),
  facts: Label,
  state: Node,
  stateText: at('state/text', Label),
};

/**
 * Statistics of a fight: what each fighter of both sides has done. They are counted in
 * `src/card-game/rules/battle-analyse.ts`.
 */
class BIZBattleStatistics extends withPopUp({
  name: 'UIBattleStatistics',
  load: cardView('replay/UIBattleStatistics'),
  layer: 4,
  ui: { tabs: TapGroup, sides: Node, ours: rows(MEMBER), theirs: rows(MEMBER) },
}) {
  /**
   * One entry for each fight. `show` joins them, so a fighter that took part in two fights has two
   * rows.
   */
  private rounds: readonly BattleAnalyse[] = [];

  /** Without arguments it shows the fight that was replayed last. */
  override OnOpen(...rounds: BattleAnalyse[]): void {
    const { tabs } = this.ui;
    this.rounds = rounds.length ? rounds : [APP.BattleHandler.BattleAnalyze];
    tabs.OnClick = (tab) => this.show(tab);
    const hasPets = this.rounds.some(
      ({ AttackPetStatistics, DefensePetStatistics }) =>
        AttackPetStatistics.length + DefensePetStatistics.length > 0,
    );
    // 3 tabs with pets on either side, otherwise 2.
    tabs.SetCount(hasPets ? Tab.Pets + 1 : Tab.Pets);
    // `OnClick` has to be set by now, as nothing else in `OnOpen` leads to `show`.
    tabs.SetTags(Tab.Numbers);
  }

  private show(tab: Tab): void {
    const { sides, ours, theirs } = this.ui;
    const isPets = tab === Tab.Pets;
    const left = this.rounds.flatMap((one) => one[isPets ? 'AttackPetStatistics' : 'AttackActorStatistics']);
    const right = this.rounds.flatMap(
      (one) => one[isPets ? 'DefensePetStatistics' : 'DefenseActorStatistics'],
    );
    // The longer side decides: 4 against 8 fighters gives 6 rows, and the rest are reached by
    // scrolling.
    const shown = Math.min(ROWS, Math.max(left.length, right.length));
    // The last row needs no spacing below it.
    sides.height = shown * ours.rowHeight - ours.list.spacingY;
    // Both sides share one scale, so that their bars can be compared. Without any members this is
    // -Infinity, but then no row uses it.
    const most = Math.max(
      ...[...left, ...right].flatMap(({ AttackNumber, CureNumber }) => [AttackNumber, CureNumber]),
    );
    for (const [list, members] of [
      [ours, left],
      [theirs, right],
    ] as const) {
      list.show(members, (row, member) => {
        // A cure only shows for a fighter without damage: 30 damage and 200 cured show as 30,
        // though the 200 still counts for the scale.
        const number = member.AttackNumber || member.CureNumber;
        Pictures.GetItemBlock(
          BattleEnemyConfig.Get(member.ActorID)?.Rare ?? rarityOf(member.ActorID),
          row.tile,
        );
        put(row.face, facePath(GetActorPrefabShownNames({ base_id: member.ActorID, pos: member.Pos })));
        // Pets have no state of life here: they are never grey, and their state is hidden below.
        row.face.isGrey = !member.isPet && !member.isAlived;
        row.name.text = nameOf(member.ActorID);
        // The number is a child of the bar, so the other tabs hide both.
        row.deed.node.active = tab === Tab.Numbers;
        // With 50 of at most 200 the bar is a quarter full. If nobody did anything, `most` is 0
        // and the bar stays empty instead of dividing by it.
        row.deed.progress = most ? number / most : 0;
        row.number.text = `${!member.AttackNumber && member.CureNumber ? '治疗 ' : ''}${GetFormatCountStr(number)[0]}`;
        // The pets' tab shows buffs too, not lasting damage.
        row.facts.text = (tab === Tab.Numbers ? lastingDamage(member) : buffCounts(member)).join('  ');
        row.state.active = !member.isPet;
        row.stateText.text = member.isAlived ? '还站着' : '躺下了';
      });
    }
  }
}

/** Damage that a fighter has taken from three kinds of lasting effects. */
const lastingDamage = ({ FushiNumber, CibaoNumber, PoisonNumber }: Statistics): string[] =>
  (
    [
      ['起床气', FushiNumber],
      ['静电', CibaoNumber],
      ['隔夜饭', PoisonNumber],
    ] as const
  ).flatMap(([name, number]) => (number ? [`${name} -${GetFormatCountStr(number)[0]}`] : []));

/**
 * The kind of buff is part of the text's key, so each counted kind needs its own text.
 */
const buffCounts = ({ Buffs }: Statistics): string[] =>
  [...Buffs].map(([kind, count]) => word(`battle_statistics_${kind}`, count));

registerController('BIZBattleStatistics', BIZBattleStatistics);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZBattleStatistics: BIZBattleStatistics;
  }
}
