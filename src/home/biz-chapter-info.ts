/*
 * Fills a pop-up with one chapter's monsters and rewards when it opens. The caller passes the
 * whole chapter: its `id` leads to the monsters, its `award` to the goods. A tap on a monster puts
 * its texts into a single panel shared by all rows, which a tap on the panel's mask hides again.
 */
import {
  at,
  GetChapterName,
  GetMonsterSpineAdditional,
  ItemUnit,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  rows,
  withPopUp,
} from '../ui/index.ts';
import { type Chapter, monstersOf } from './chapter-picture.ts';
import { rewardsByQuality } from './stage-rewards.ts';

/** A chapter's monsters, and the rewards for winning it: `content/tables/battle/stages/main.ts`. */
export class BIZChapterInfo extends withPopUp({
  name: 'UIChapterInfo',
  load: () => resourceManager.resPrefabHome.loadChapterInfo(),
  ui: {
    title: Label,
    monsters: at('content/monsterList/list', rows({ spine: Node, monsterName: Label })),
    rewards: at('content/itemList/list', rows({ item: at('', ItemUnit) })),
    monsterInfo: Node,
    infoMask: at('monsterInfo/mask', Node),
    infoName: at('monsterInfo/panel/monsterName', Label),
    desc: Label,
  },
}) {
  override OnOpen(chapter?: Chapter): void {
    const { ui } = this;
    if (!chapter) return;
    ui.title.text = GetChapterName(chapter.id);
    onClick(ui.infoMask, () => (ui.monsterInfo.active = false));
    this.RefreshShow(chapter);
  }

  private RefreshShow({ id, award }: Chapter): void {
    const kinds = ResTablesConfig.Ins.getTableByName('animalTable');
    this.ui.monsters.show(monstersOf(id), (row, monster) => {
      // A monster without a row in the table still gets its place in the list, with an empty name
      // and description.
      const { animalName = '', animalDesc = '' } = kinds[monster] ?? {};
      row.monsterName.text = animalName;
      // Empties the holder first, so that a row filled before doesn't keep its former monster's
      // figure.
      row.spine.destroyAllChildren();
      GetMonsterSpineAdditional(monster, row.spine);
      onClick(row.node, () => this.describe(animalName, animalDesc));
    });
    this.ui.rewards.show(rewardsByQuality(award), ({ item }, { id, count }) => item.ShowGoods(id, count));
  }

  private describe(name: string, description: string): void {
    const { monsterInfo, infoName, desc } = this.ui;
    infoName.text = name;
    desc.text = description;
    monsterInfo.active = true;
  }
}

// `BIZHome` and `BIZChapterSelect` open the pop-up by this string, so it must change together with
// their calls.
registerController('BIZChapterInfo', BIZChapterInfo);

declare module '../core/screens.ts' {
  interface Screens {
    BIZChapterInfo: BIZChapterInfo;
  }
}
