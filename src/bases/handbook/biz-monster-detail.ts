import {
  GetItemDes,
  GetItemName,
  GetMonsterSpine,
  Label,
  Node,
  registerController,
  resourceManager,
  withView,
} from '../../ui/index.ts';

class BIZMonsterDetail extends withView({
  name: 'UIMonsterDetail',
  load: () => resourceManager.resBases.loadMonsterDetail(),
  layer: 2,
  pop: 'content',
  back: ['mask', 'content/btnClose'],
  ui: { spine: Node, monsterName: Label, desc: Label },
}) {
  override OnOpen(monster: number): void {
    this.ui.monsterName.text = GetItemName(monster);
    this.ui.desc.text = GetItemDes(monster);
    GetMonsterSpine(monster, this.ui.spine);
  }
}

registerController('BIZMonsterDetail', BIZMonsterDetail);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZMonsterDetail: BIZMonsterDetail;
  }
}
