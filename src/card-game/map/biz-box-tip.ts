import {
  at,
  Button,
  cardView,
  copies,
  ImageChange,
  Label,
  onClick,
  registerController,
  withView,
  word,
} from '../toolbox/index.ts';

interface OpenedBox {
  /** Its place on the map, from 0, which decides its colour. */
  box: number;
  /** Stars that it needed. */
  goal: number;
}

/** Lists the boxes that a finished chapter has just opened. */
export class BIZBoxTip extends withView({
  name: 'UIBoxTip',
  load: cardView('map/UIBoxTip'),
  layer: 2,
  pop: 'content',
  ui: {
    stars: copies({ chest: ImageChange, text: Label }),
    mask: Button,
    btnGet: at('content/btnGet', Button),
  },
}) {
  /** `stages` has the numbers of stages with a box. */
  override OnOpen(stars: readonly OpenedBox[], stages: readonly number[], onConfirm: () => void): void {
    const { ui } = this;
    const opened = [
      ...stars.map(({ box, goal }) => ({ text: word('boxtips_star', goal), box })),
      ...stages.map((place) => ({ text: word('boxtips_stage', place), box: 0 })),
    ];
    ui.stars.show(opened, ({ chest, text }, each) => {
      chest.ShowImage(each.box);
      text.text = each.text;
    });
    for (const button of [ui.mask, ui.btnGet])
      onClick(button, () => {
        this.Leave();
        onConfirm();
      });
  }
}

registerController('BIZBoxTip', BIZBoxTip);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZBoxTip: BIZBoxTip;
  }
}
