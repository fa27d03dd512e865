/*
 * Picks at most one newly unlocked function and shows it as a tappable row. `Init` asks
 * `firstNewFunction` for it, hands its id and screens to `MsgHandler`, and then draws the strip.
 * Whether a function was visited is read from flags in `PlayerPrefsManager`; the code here reads
 * these flags and doesn't set them.
 */
import { FunctionType as LiveFunction } from '../../core/enums/function-type.ts';
import { Sprite } from '../../engine/look/sprite.ts';
import type { Node } from '../../engine/node/node.ts';
import { Label } from '../../engine/text/label.ts';
import { onClick } from '../../ui/nodes/clicks.ts';
import { Copies } from '../../ui/view/copies.ts';
import { APP } from '../ground/app.ts';
import { functionPicture } from '../ground/places.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { FunctionOpenConfig, LvFuncShowConfig } from '../tables/stages.ts';
import { put } from '../toolbox/widgets/index.ts';

/** Further screens that count as a visit to a function. */
const OTHER_SCREENS: Partial<Record<number, string>> = {
  [LiveFunction.Mission]: 'BIZWarToken',
  // `BIZCampJoin` is the list of camps, for players without one
  [FunctionType.Camp]: 'BIZCampsiteMap',
  [FunctionType.CampBoss]: 'BIZCamp/BIZBaseBossClose',
  [FunctionType.Factory]: 'BIZRelicExplore/BIZRelicMain',
};

interface NewFunction {
  id: number;
  details: string;
  screens: string[];
}

/**
 * One visited screen is enough. The flag's key joins the id and the screen's name without a
 * separator, so whatever writes it has to build the same string. An empty list of screens counts
 * as not visited.
 */
const wasOpened = ({ id, screens }: NewFunction) =>
  screens.some((name) => APP.PlayerPrefsManager.GetInt(`function_tip_home_${id}${name}`, 0) === 1);

/** The unlocked function of the lowest level that the player hasn't visited yet. */
function firstNewFunction(): NewFunction | undefined {
  const { ConditionHelper } = APP.Helper;
  // The player's own level is excluded: at level 5, the rows of levels 1 to 4 are searched. Levels
  // without a row are passed over.
  for (let level = 1; level < APP.DATA.Player.level; level++) {
    const row = LvFuncShowConfig.Get(level);
    // Texts, function ids and screen names of a row belong together by position: the second part
    // between the bars describes the second id.
    const lines = row?.Details.split('|') ?? [];
    for (const [i, id] of (row?.HomeFunctionID ?? []).entries()) {
      const screens = [row!.BIZName[i], OTHER_SCREENS[id]].filter(
        (name) => name !== undefined && name !== '',
      ) as string[];
      const news = { id, details: lines[i] ?? '', screens };
      // Returning here ends both loops, so later functions wait until this one has been visited.
      if (ConditionHelper.IsFunctionOpen(id, true) && !wasOpened(news)) return news;
    }
  }
  return undefined;
}

/** The strip that announces a newly unlocked function. Its node holds the template of a row. */
export class BIZFunctionTips {
  private readonly rows: Copies<{ icon: typeof Sprite; name: typeof Label; news: typeof Label }>;

  static make(node: Node): BIZFunctionTips {
    return new BIZFunctionTips(node);
  }

  constructor(node: Node) {
    this.rows = new Copies(node, { icon: Sprite, name: Label, news: Label });
  }

  Init(): void {
    const { MsgHandler, ConditionHelper } = APP.Helper;
    const news = firstNewFunction();
    const listed = news ? [news] : [];
    MsgHandler.CacheActiveBIZ();
    // Ids and screens are parallel lists. With nothing new both are empty, and the call is still
    // made.
    MsgHandler.CacheOpenFunctionID(
      listed.map(({ id }) => id),
      listed.map(({ screens }) => screens),
    );
    // An empty list shows no row, so the strip needs no separate case for hiding.
    this.rows.show(listed, ({ node, icon, name, news }, { id, details }) => {
      put(icon, functionPicture(id));
      name.text = FunctionOpenConfig.Get(id)?.name ?? '';
      news.text = details;
      onClick(node, () => ConditionHelper.Goto(id));
    });
  }
}
