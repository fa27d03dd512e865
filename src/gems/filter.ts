import {
  APP,
  at,
  cell,
  ItemMajorType,
  Label,
  Node,
  onClick,
  type Screen,
  TextChange,
  type ViewOptions,
  withView,
} from '../ui/index.ts';

/** Receives null for "all", otherwise an empty list; the choice itself is in `GemHelper`. */
export type OnFilter = (list: [] | null) => void;

interface PlaceFilterOptions extends Pick<ViewOptions, 'name' | 'load'> {
  /** Gems or runes. */
  type: ItemMajorType;
  nameOf(choice: number): string;
}

const ABOVE = 20;
const PARTS = {
  panel: Node,
  choices: at('panel/content/Button', [cell({ select: Node, look: at('', TextChange) })]),
};

/** A small menu beside the button that opened it. It filters gems or runes by the place that they fit. */
export function withFilter({ type, nameOf, ...options }: PlaceFilterOptions): new () => Screen & {
  /** Opens the menu. The choice also becomes the button's caption. */
  offer(button: Node, callback: OnFilter): void;
} {
  return class extends withView({ ...options, layer: 1, back: ['mask'], ui: PARTS }) {
    offer(button: Node, callback: OnFilter): void {
      const { GemHelper } = APP.Helper;
      const { panel, choices } = this.ui;
      const { x, y } = APP.GUI.GetNodePosInUISpace(button);
      panel.setPosition(x, y + ABOVE);
      const current = type === ItemMajorType.Gem ? GemHelper.screen_Index : GemHelper.screen_Index_Rune;
      choices.forEach(({ node, select, look }, choice) => {
        select.active = choice === current;
        look.ChangeStatus(Number(choice === current));
        onClick(node, () => {
          if (choice === current) return;
          GemHelper.SaveScreenIndex(choice, type);
          callback(choice ? [] : null);
          this.Leave();
          button.getChild('Label')!.getComponent(Label)!.text = nameOf(choice);
        });
      });
    }
  };
}
