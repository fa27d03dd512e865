import { AbyssLayerConfig } from '../../tables/camp.ts';
import {
  APP,
  at,
  cardView,
  copies,
  GoodsCell,
  ImageChange,
  Label,
  Node,
  registerController,
  rows,
  shortCount,
  withPopUp,
  word,
} from '../../toolbox/index.ts';

/** Formats an amount from the table: "0-500-2000" has its minimum second and its maximum third. */
export const amountText = (amount: string): string =>
  amount
    .split('-')
    .slice(1, 3)
    .map((part) => shortCount(Number(part)))
    .join('~');

/**
 * Lists the layers of all stages with their rewards, and marks the camp's present one. Layers and rewards:
 * `AbyssLayerConfig` in `content/card-game/tables/camp.ts`.
 */
class BIZAbysmPreview extends withPopUp({
  name: 'UIAbysmPreview',
  load: cardView('camp/UIAbysmPreview'),
  layer: 3,
  ui: {
    loopScroll: rows({
      look: at('', ImageChange),
      state: Label,
      now: Node,
      loop: copies({ cell: GoodsCell, num: Label }),
    }),
  },
}) {
  override OnOpen(): void {
    APP.DATA.Abysm.NoteWeek();
  }

  override OnRefresh(): void {
    const { stage, layer } = APP.DATA.Abysm.AbysmNotifyBoss?.monster ?? {};
    const layers = AbyssLayerConfig.rows().toSorted((a, b) => a.Diff - b.Diff || a.Layer - b.Layer);
    this.ui.loopScroll.show(layers, ({ look, state, now, loop }, { Diff, Layer, Reward, Num }) => {
      const isHere = Diff === stage && Layer === layer;
      look.ShowImage(Number(isHere));
      state.text = word('abysm_1', Diff, Layer);
      now.active = isHere;
      loop.show(Reward, ({ cell, num }, item, i) => {
        cell.Show({ value: item, size: 1 }, '');
        num.text = amountText(Num[i] ?? '');
      });
    });
  }
}

registerController('BIZAbysmPreview', BIZAbysmPreview);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysmPreview: BIZAbysmPreview;
  }
}
