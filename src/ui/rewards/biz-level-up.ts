import { ResTablesConfig } from '../../config/res-tables-config.ts';
import { APP } from '../../core/app.ts';
import { audioManager } from '../../core/audio/audio-manager.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import { TimeUtil } from '../../core/time/time-util.ts';
import { tween } from '../../engine/clock/tween.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import { Skeleton } from '../../engine/motion/skeleton.ts';
import { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { registerController } from '../controller/registry.ts';
import { GetFunctionICON$ } from '../toolbox/icons.ts';
import { textOf } from '../toolbox/texts.ts';
import { at } from '../view/parts.ts';
import { rows } from '../view/rows.ts';
import { withView } from '../view/screen.ts';
import { TextChange } from '../widgets/text-change.ts';
import { TryShowBoughtCard } from './bought-cards.ts';
import { TryRecordLevelUp } from './held-level-up.ts';
import { land } from './hero-moves.ts';

const IS_OPEN = 10798; // 已开启
const OPENS_AT = 10743; // {0}级开启
/** Most rows that fit on the shortest phones. */
const MOST_ROWS = 7;
// Seconds
const FIRST_ICON = 0.25;
const ICON_INTERVAL = 0.1;

/**
 * Shows the player's new level, with the functions that it opens and those to come. Experience for each level:
 * `content/tables/growth/experience.ts`.
 */
export class BIZLevelUp extends withView({
  name: 'UILevelUp',
  load: () => resourceManager.resPrefabCommon.loadUILevelUp(),
  layer: 2,
  back: ['mask', 'content'],
  ui: {
    content: at('content', Node),
    oldLevel: Label,
    newLevel: Label,
    celebration: at('content/effect/gain', Skeleton),
    funcInfo: rows({
      flash: Node,
      icon: Sprite,
      funcName: Label,
      desc: Label,
      state: Label,
      look: at('', TextChange),
    }),
  },
}) {
  /** The old level, until the view is open. */
  private unseen: number | null = null;

  override OnActive(oldLevel: number, newLevel?: number): Promise<void> {
    this.unseen = oldLevel;
    return super.OnActive(oldLevel, newLevel);
  }

  override OnOpen(oldLevel: number, newLevel = APP.DATA.Role.level): void {
    const { ui } = this;
    this.unseen = null;
    audioManager.playEffect('sound_develop');
    ui.celebration.setAnimation(0, 'VFX_UI_Congratulation_Gain');
    ui.oldLevel.text = String(oldLevel);
    ui.newLevel.text = String(newLevel);
    const functions = ResTablesConfig.Ins.getTableFunOpen();
    const ids = functionsToShow(oldLevel, newLevel);
    ui.content.height += ids.length * ui.funcInfo.rowHeight;
    let opened = 0;
    ui.funcInfo.show(ids, (row, id) => {
      const { name, desc, openLv, openParam } = functions[id]!;
      const isReached = APP.DATA.Role.level >= openLv;
      const missing = openParam.map((each) => APP.Helper.ConditionHelper.GetConditionContentNew(...each));
      const isOpen = isReached && missing.every((text) => text === '');
      row.funcName.text = textOf(name);
      row.desc.text = textOf(desc);
      if (isOpen) row.state.text = textOf(IS_OPEN);
      else if (isReached) row.state.text = `${missing.join('')}开启`;
      else row.state.text = textOf(OPENS_AT, openLv);
      row.look.ChangeStatus(isOpen ? 1 : 0);
      row.icon.picture = null;
      GetFunctionICON$(id, row.icon);
      if (isOpen) present(row, FIRST_ICON + ICON_INTERVAL * opened++);
    });
  }

  /** If the player leaves while the view loads, the next screen shows the new level. */
  override OnPassive(): void {
    super.OnPassive();
    if (this.unseen !== null && APP.DATA.IsInGame) TryRecordLevelUp(this.unseen);
    TimeUtil.setTimeout(0, () => TryShowBoughtCard());
  }

  override GiveUp(): void {
    this.unseen = null;
    super.GiveUp();
  }
}

/** Lets the icon of a function that has just opened land with a flash, `delay` seconds after the view. */
function present({ icon, flash }: { icon: Sprite; flash: Node }, delay: number): void {
  land(icon.node, delay);
  tween(flash)
    .delay(delay)
    .call(() => {
      flash.active = true;
      audioManager.playEffect('reward');
    })
    .start();
}

/** Functions to list: those opened at levels that were skipped, then those listed for the new level. */
function functionsToShow(oldLevel: number, newLevel: number): number[] {
  const levels = ResTablesConfig.Ins.getTableByName('TableExp');
  const functions = ResTablesConfig.Ins.getTableFunOpen();
  const passed: number[] = [];
  for (let level = oldLevel + 1; level < newLevel; level++) {
    const opened = levels[level]?.funcShow.filter((id) => functions[id]!.openLv === level);
    passed.push(...(opened ?? []));
  }
  return [...passed, ...(levels[newLevel]?.funcShow ?? [])].slice(0, MOST_ROWS);
}

registerController('BIZLevelUp', BIZLevelUp);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZLevelUp: BIZLevelUp;
  }
}
