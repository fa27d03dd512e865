import {
  cardView,
  copies,
  ImageChange,
  Label,
  registerController,
  withPopUp,
  word,
} from '../toolbox/index.ts';

interface OpenedBox {
  /** Its place on the map, from 0, which decides its colour. */
  box: number;
  /** Stars that it needed. */
  goal: number;
}

/** Lists the boxes that a finished chapter has just opened. */
export class BIZBoxTip extends withPopUp({
  name: 'UIBoxTip',
  load: cardView('map/UIBoxTip'),
  close: 'content/btnGet',
  ui: { stars: copies({ chest: ImageChange, text: Label }) },
}) {
  private onConfirm?: () => void;

  /** `stages` has the numbers of stages with a box. */
  override OnOpen(stars: readonly OpenedBox[], stages: readonly number[], onConfirm: () => void): void {
    this.onConfirm = onConfirm;
    const opened = [
      ...stars.map(({ box, goal }) => ({ text: word('boxtips_star', goal), box })),
      ...stages.map((place) => ({ text: word('boxtips_stage', place), box: 0 })),
    ];
    this.ui.stars.show(opened, ({ chest, text }, each) => {
      chest.ShowImage(each.box);
      text.text = each.text;
    });
  }

  override Leave(): void {
    super.Leave();
    this.onConfirm?.();
  }
}

registerController('BIZBoxTip', BIZBoxTip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZBoxTip: BIZBoxTip;
  }
}
