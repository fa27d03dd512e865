import {
  APP,
  BagList,
  type BagRecord,
  Button,
  onClick,
  registerController,
  resourceManager,
  ShowItemDetail,
  withView,
} from '../ui/index.ts';

/** What is merged. Five of a kind become one of the next quality. */
export enum SynthesisType {
  Gem = 0,
  Rune = 1,
}

/**
 * Lists what would be merged, and asks the player to confirm. Merging costs nothing else and has no limit; what comes
 * out is decided in `server/features/growth/merging.ts`.
 */
class BIZSynthesis extends withView({
  name: 'UISynthesis',
  load: () => resourceManager.resPrefabBag.loadUISynthesis(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose', 'content/btnCancel'],
  ui: { itemList: BagList, btnConfirm: Button },
}) {
  override OnOpen(piles: readonly BagRecord[], _unused?: null, type = SynthesisType.Gem): void {
    const { itemList, btnConfirm } = this.ui;
    itemList.onTap = ({ data }) => ShowItemDetail(data!.id);
    itemList.Show(piles);
    const { GemHelper } = APP.Helper;
    onClick(btnConfirm, () => {
      if (type === SynthesisType.Gem) GemHelper.SendGemCompose(piles, () => this.Leave());
      else GemHelper.SendRuneCompose(piles, () => this.Leave());
    });
  }
}

registerController('BIZSynthesis', BIZSynthesis);

declare module '../core/screens.ts' {
  interface Screens {
    BIZSynthesis: BIZSynthesis;
  }
}
