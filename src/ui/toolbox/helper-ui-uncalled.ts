import * as levelUps from '../rewards/held-level-up.ts';
import * as rechargeRewards from '../rewards/recharge-rewards-uncalled.ts';
import * as rewards from '../rewards/show-ui-rewards.ts';
import * as attributes from './attributes.ts';
import * as cells from './cells.ts';
import * as moreCells from './cells-uncalled.ts';
import * as counts from './counts.ts';
import * as moreCounts from './counts-uncalled.ts';
import * as figures from './figures.ts';
import * as moreFigures from './figures-uncalled.ts';
import * as help from './how-to-play.ts';
import * as icons from './icons.ts';
import * as moreIcons from './icons-uncalled.ts';
import * as names from './names.ts';
import * as navigation from './navigation.ts';
import * as paths from './paths.ts';
import * as quality from './quality.ts';
import * as moreQualities from './quality-uncalled.ts';
import { shared } from './shared.ts';
import * as texts from './texts.ts';
import * as moreTexts from './texts-uncalled.ts';
import * as viewChores from './view-chores.ts';

/**
 * The toolbox as one object, `APP.Helper.UIHelper`. This client imports the functions instead. The object itself is
 * `shared`, so that its fields are the same everywhere.
 */
export const Helper_UI = Object.assign(
  shared,
  attributes,
  cells,
  moreCells,
  counts,
  moreCounts,
  figures,
  moreFigures,
  help,
  icons,
  moreIcons,
  levelUps,
  names,
  navigation,
  paths,
  quality,
  moreQualities,
  rechargeRewards,
  rewards,
  texts,
  moreTexts,
  viewChores,
);

type Toolbox = typeof Helper_UI;

declare module '../../core/app.ts' {
  interface UIHelper extends Toolbox {}
}
