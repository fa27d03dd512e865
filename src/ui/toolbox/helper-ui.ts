import * as levelUps from '../rewards/held-level-up.ts';
import * as rewards from '../rewards/show-ui-rewards.ts';
import * as attributes from './attributes.ts';
import * as cells from './cells.ts';
import * as counts from './counts.ts';
import * as figures from './figures.ts';
import * as help from './how-to-play.ts';
import * as icons from './icons.ts';
import * as names from './names.ts';
import * as navigation from './navigation.ts';
import * as paths from './paths.ts';
import * as quality from './quality.ts';
import { shared } from './shared.ts';
import * as texts from './texts.ts';
import * as viewChores from './view-chores.ts';

/**
 * The toolbox as one object, `APP.Helper.UIHelper`. This client imports the functions instead. The object itself is
 * `shared`, so that its fields are the same everywhere. `helper-ui-uncalled.ts` adds more functions during the sign-in.
 */
export const Helper_UI = Object.assign(
  shared,
  attributes,
  cells,
  counts,
  figures,
  help,
  icons,
  levelUps,
  names,
  navigation,
  paths,
  quality,
  rewards,
  texts,
  viewChores,
);

type Toolbox = typeof Helper_UI;

declare module '../../core/app.ts' {
  interface UIHelper extends Toolbox {}
}
