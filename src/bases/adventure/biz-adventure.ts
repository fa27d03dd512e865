import { Layout } from '../../engine/layout/layout.ts';
import {
  APP,
  at,
  Button,
  FunctionType,
  ItemIDEnum,
  Node,
  onClick,
  registerController,
  resourceManager,
  ScrollView,
  ShowAssets,
  UIRoleHead,
  withView,
} from '../../ui/index.ts';
import { ModeCard } from './mode-card.ts';

const MODES = {
  abyss: FunctionType.AbyssChallenge,
  mutation: FunctionType.Mutation,
  worldBoss: FunctionType.WorldBoss,
  maze: FunctionType.Maze,
  freeMode: FunctionType.FreeMode,
} as const;

/** All shops of the open modes, with a tab each. */
const EVERY_SHOP = 0;

/** Battles beside the main line, those that open first on top. */
class BIZAdventure extends withView({
  name: 'UIAdventure',
  load: () => resourceManager.resBases.loadUIAdventure(),
  layer: 2,
  back: ['BottomBack/bg/CommonBack'],
  ui: {
    abyss: ModeCard,
    mutation: ModeCard,
    worldBoss: ModeCard,
    maze: ModeCard,
    freeMode: ModeCard,
    actScroll: ScrollView,
    cards: at('actScroll/layout', Layout),
    assets: Node,
    UIRoleInfo: UIRoleHead,
    btnShop: Button,
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    const { DIAMOND, POWER, COIN } = ItemIDEnum;
    const types = Object.values(MODES);
    ShowAssets(ui, ui.assets, [DIAMOND, POWER, COIN]);
    const cards = Object.entries(MODES).map(([name, type]) => {
      const card = ui[name as keyof typeof MODES];
      card.Show(type);
      return card;
    });
    cards.sort((a, b) => a.openLevel - b.openLevel);
    for (const [i, { node }] of cards.entries()) ui.cards.node.insertChild(node, i);
    ui.cards.updateLayout();
    ui.btnShop.node.active = types.some((type) => APP.Helper.ConditionHelper.IsFunctionOpenNew(type, true));
    onClick(ui.btnShop, () => APP.BIZ.Additive('BIZGameplayStore', EVERY_SHOP));
    this.showGuided(cards);
  }

  /** The guide points at one card, and the player can't scroll it away. */
  private showGuided(cards: readonly ModeCard[]): void {
    const asked = APP.GUIDE.STEP?.overMethods.find(({ name }) => name === 'NewFuncChecked');
    const { actScroll, cards: layout } = this.ui;
    actScroll.enabled = !asked;
    const place = cards.findIndex(({ type }) => type === Number(asked?.args?.[0]));
    if (place > 0) actScroll.scrollToOffset(0, place * (cards[place]!.node.height + layout.spacingY));
  }
}

registerController('BIZAdventure', BIZAdventure);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZAdventure: BIZAdventure;
  }
}
