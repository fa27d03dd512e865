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

/** Gets no list for all, and an empty one for a choice. */
export type OnFilter = (list: [] | null) => void;

interface FilterOptions extends Pick<ViewOptions, 'name' | 'load'> {
  /** What is filtered. */
  type: ItemMajorType;
  nameOf(choice: number): string;
}

const ABOVE = 20;
const PARTS = {
  panel: Node,
  choices: at('panel/content/Button', [cell({ select: Node, look: at('', TextChange) })]),
};

/** Choices beside the button that opened them: all, or one of the places that gems or runes are for. */
export function withFilter({ type, nameOf, ...options }: FilterOptions): new () => Screen & {
  /** Writes the choice on the button, too. */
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
