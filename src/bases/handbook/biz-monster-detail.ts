/*
 * Fills a pop-up with the name, description and spine of one monster, all looked up from the id
 * given at opening; the monster handbook opens it under the key registered at the end.
 */
import {
  GetItemDes,
  GetItemName,
  GetMonsterSpine,
  Label,
  Node,
  registerController,
  resourceManager,
  withPopUp,
} from '../../ui/index.ts';

class BIZMonsterDetail extends withPopUp({
  name: 'UIMonsterDetail',
  load: () => resourceManager.resBases.loadMonsterDetail(),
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
