/*
 * Puts the card ids and two functions on `window`, for a script that drives the page from outside.
 * `showCards` replaces the overlay and starts a new `CardRow`, which the clock then runs on its
 * updates. `areCardsReady` polls the outcome: the row has come, and no picture node under an
 * active parent is empty.
 */
import { CardRow } from '../../src/battle/cards/card-row.ts';
import { SkillSelectTabel } from '../../src/battle/cards/skill-select-tabel.ts';
import { ResTablesConfig } from '../../src/config/res-tables-config.ts';
import { BattleType } from '../../src/core/enums/game.ts';
import { assetLoader } from '../../src/core/resources/asset-loader.ts';
import { Bundle_Name } from '../../src/core/resources/bundle-name.ts';
import { instantiate } from '../../src/engine/assets/instantiate.ts';
import { clock } from '../../src/engine/clock/clock.ts';
import type { Node } from '../../src/engine/node/node.ts';
import { stage } from '../../src/engine/node/scene.ts';
import './page.ts';

/** The page of `cards.ts`: shows skill cards as a battle does, without one. */
const rows = Object.values(ResTablesConfig.Ins.getTableByName('skillSelectTable'));
const cards = rows.map((row) => new SkillSelectTabel(row)).filter(({ weight, counts }) => weight && counts);
const battle = await assetLoader.loadRes('battle/uiBattle', 'prefab', null, Bundle_Name.UI);

let overlay: Node | null = null;
let row: CardRow | null = null;
let haveCome = false;
clock.on('update', () => {
  // Stays true until the next `showCards`, whatever `run` returns later.
  if (row?.run() === 'come') haveCome = true;
});

Object.assign(window, {
  cardIds: cards.map(({ id }) => id),
  /** All cards are in place, with their pictures. */
  areCardsReady: () =>
    haveCome &&
    [...overlay!.descendants()].every(
      ({ name, children, parent }) => name !== 'picture' || !parent!.active || children.length > 0,
    ),
  /** Three cards are shown as in most battles, four as in the abyss. */
  showCards(ids: readonly number[]) {
    overlay?.destroy();
    // Without this reset, `areCardsReady` could still answer for the row before.
    haveCome = false;
    const view = instantiate(battle);
    overlay = view.find('elements/cueScene')!;
    const isAbyss = ids.length > 3;
    row = new CardRow(view, isAbyss ? BattleType.Abyss : BattleType.Main);
    const parts = (names: string[]) => names.map((name) => overlay!.getChild(name)!);
    // Four cards hide `refreshSkill` and keep `confirm`; three do the reverse.
    for (const node of parts(['type2Mode', 'autoSelect', isAbyss ? 'refreshSkill' : 'confirm']))
      node.active = false;
    overlay.active = true;
    stage.addChild(overlay);
    // Takes only ids from `cardIds`; another one would put undefined into the row.
    row.enter(ids.map((id) => cards.find((card) => card.id === id)!));
  },
});
