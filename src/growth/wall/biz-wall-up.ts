/*
 * Shows the wall's level, figure and attributes, and buys the next level. `Levels` reads the
 * current level through a callback, so everything follows the wall's record: a tap checks the
 * costs, sends the request, stores the level from the reply and refreshes the tab.
 */
import { C2S_WallStren } from '../../codec/index.ts';
import {
  APP,
  askOnce,
  at,
  attribute,
  DevelopType,
  EventType,
  GetItemName,
  GetLevelText,
  GetWallDisplay,
  Label,
  Node,
  onClick,
  ResTablesConfig,
  registerController,
  resourceManager,
  withView,
} from '../../ui/index.ts';
import { AttributeRow } from '../strengthen/attribute-row.ts';
import { LEVEL_PARTS, Levels } from '../strengthen/levels.ts';

/**
 * Upgrades the wall by one level at a time. Highest level, costs and gains: `content/tables/growth/wall.ts`. Levels
 * can't be taken back.
 */
class BIZWallUp extends withView({
  name: 'UIWallUp',
  load: () => resourceManager.resBases.loadWall(),
  layer: 1,
  // The reply to a change of skin may come after the player has switched to this tab.
  refreshOn: [EventType.OnNeedCheckRedPoint],
  ui: {
    ...LEVEL_PARTS,
    wallName: Label,
    wall: Node,
    levelLine: at('content/up/level', Node),
    level: at('content/up/level/text', Label),
    life: at('content/up/attrs/attr1', AttributeRow),
    defence: at('content/up/attrs/attr2', AttributeRow),
  },
}) {
  private levels!: Levels;
  /** The skin whose figure is shown. */
  private skin = 0;

  override OnOpen(): void {
    const { Wall } = APP.DATA;
    const rows = ResTablesConfig.Ins.getTableByName('TableWallIntensify');
    // The level is passed as a function because it changes while the tab is open: at level 0
    // `next` is row 1, and after an upgrade row 2.
    this.levels = new Levels(this.ui, rows, () => Wall.GetWallCurLv());
    // No skin has been drawn yet, so the first refresh draws the figure.
    this.skin = 0;
    onClick(this.ui.btnUp.node, () => this.strengthen());
  }

  override OnRefresh(): void {
    const { ui, levels } = this;
    const { Wall } = APP.DATA;
    const level = Wall.GetWallCurLv();
    const skin = Wall.GetWallCurSkinId()!;
    ui.wallName.text = GetItemName(skin);
    // Refreshes also come from events, so the figure is rebuilt only for another skin. Without
    // removing the old children, figures would pile up.
    if (skin !== this.skin) {
      ui.wall.destroyAllChildren();
      GetWallDisplay(ui.wall, skin);
      this.skin = skin;
    }
    ui.levelLine.active = level > 0;
    ui.level.text = GetLevelText(level);
    levels.Show();
    const sums = Wall.Wall?.attrs ?? {};
    // Undefined at the highest level, which hides the added values in both rows.
    const gains = levels.next?.add_attrs;
    ui.life.Show(sums, attribute.wallBlood, gains);
    ui.defence.Show(sums, attribute.wallDefence, gains);
  }

  private strengthen(): void {
    // The button can still be tapped at the highest level, so this keeps a request from being
    // sent.
    if (!this.levels.next) return;
    const { lacking } = this.ui.costList;
    if (lacking) {
      APP.Tips.ShowItemNotEnough(lacking);
      return;
    }
    askOnce(C2S_WallStren, {}, ({ wpLv }) => {
      // Must come before the refresh, which reads the level back from the record.
      if (wpLv) APP.DATA.Wall.UpdateWallLv(wpLv);
      this.Refresh();
      APP.Tips.DevelopFeedback(DevelopType.LevelUp);
    });
  }
}

registerController('BIZWallUp', BIZWallUp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZWallUp: BIZWallUp;
  }
}
