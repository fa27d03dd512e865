import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import type { FunctionType } from '../../core/enums/function-type.ts';
import { EventType } from '../../core/events/event-type.ts';
import { ScrollView } from '../../engine/controls/scroll-view.ts';
import { Layout } from '../../engine/layout/layout.ts';
import { Node } from '../../engine/node/node.ts';
import { onClick } from '../nodes/clicks.ts';
import { CURRENCIES, ShowAssets } from '../toolbox/cells.ts';
import { at, type Report } from '../view/parts.ts';
import { type Screen, withView } from '../view/screen.ts';
import type { ViewOptions } from '../view/view.ts';
import { UIRoleHead } from '../widgets/ui-role-head.ts';
import { type Mode, ModeCard } from './mode-card.ts';

/** First argument of `BIZGameplayStore`: a tab for each open mode. */
const ALL_SHOPS = 0;
/** Guide entries that lead to modes which have just opened. */
const NEW_MODE_GUIDES = [1003, 1004, 1005];

/** The cards of a hub, by the names of their nodes. */
class ModeCards {
  readonly byName: ReadonlyMap<string, ModeCard>;

  static make(node: Node, report: Report): ModeCards {
    return new ModeCards(node, report);
  }

  private constructor(
    private readonly node: Node,
    report: Report,
  ) {
    this.byName = new Map(node.children.map((card) => [card.name, ModeCard.make(card, report)]));
  }

  /** Sorts the cards by the levels at which they open. */
  sort(levels: Readonly<Record<string, number>>): void {
    const levelOf = ({ name }: Node) => levels[name] ?? 0;
    [...this.node.children]
      .sort((a, b) => levelOf(a) - levelOf(b))
      .forEach((card, index) => {
        card.siblingIndex = index;
      });
    this.node.getComponent(Layout)?.updateLayout();
  }
}

export interface ModeHubOptions extends Pick<ViewOptions, 'name' | 'load'> {
  /** The modes by the names of their cards' nodes. */
  modes: Readonly<Record<string, Mode>>;
}

/** Base class of a screen that lists modes, such as the adventures. Its view is made with `modeHub`. */
export function withModes({ modes, ...options }: ModeHubOptions): new () => Screen {
  const entries = Object.entries(modes);
  const levelOf = ({ type }: Mode) => ResTablesConfig.Ins.getFunctionOpenLevel(type);
  const isOpen = ({ type }: Mode) => APP.Helper.ConditionHelper.IsFunctionOpenNew(type, true);

  return class extends withView({
    ...options,
    layer: 2,
    isFull: true,
    back: ['BottomBack/bg/CommonBack'],
    ui: {
      UIRoleInfo: UIRoleHead,
      assets: Node,
      btnShop: Node,
      actScroll: ScrollView,
      cards: at('actScroll/layout', ModeCards),
    },
  }) {
    /**
     * How far the player had scrolled when he left for a battle, after which this screen opens again. Doesn't count where
     * the guide has scrolled to: it may lead to another card next.
     */
    private scrolled = 0;

    override OnOpen(): void {
      const { ui } = this;
      ShowAssets(ui, ui.assets, CURRENCIES);
      ui.btnShop.active = entries.some(([, mode]) => isOpen(mode));
      onClick(ui.btnShop, () => APP.BIZ.Additive('BIZGameplayStore', ALL_SHOPS));
      ui.cards.sort(Object.fromEntries(entries.map(([name, mode]) => [name, levelOf(mode)])));
      // The count of a battle's challenges may arrive late. Pop-ups over this screen needn't refresh.
      this.Listen(EventType.OnServerTold, this.OnRefresh);
      ui.actScroll.scrollToOffset(0, this.scrolled);
      this.scrollToGuided(guidedMode());
    }

    override OnPassive(): void {
      if (this.ui?.isOpen) this.scrolled = this.ui.actScroll.enabled ? this.ui.actScroll.offsetY : 0;
      super.OnPassive();
    }

    override OnRefresh(): void {
      for (const [name, mode] of entries) this.ui.cards.byName.get(name)?.Show(mode);
    }

    /** Scrolls to the card at which the guide points, and locks the scrolling. */
    private scrollToGuided(type: FunctionType | null): void {
      const name = entries.find(([, mode]) => mode.type === type)?.[0];
      const card = name && this.ui.cards.byName.get(name)?.node;
      if (!card) return;
      const { actScroll } = this.ui;
      actScroll.scrollToOffset(0, -card.y - card.height / 2);
      actScroll.enabled = false;
    }
  };
}

/** The mode that the guide wants the player to open. */
function guidedMode(): FunctionType | null {
  const step = APP.GUIDE.IsGuiding ? APP.GUIDE.STEP : null;
  if (!step || !NEW_MODE_GUIDES.includes(step.entry)) return null;
  const condition = step.overMethods.find(({ name }) => name === 'NewFuncChecked');
  return condition ? Number(condition.args?.[0]) : null;
}
