import * as levelUps from '../rewards/held-level-up.ts';
import * as rechargeRewards from '../rewards/recharge-rewards.ts';
import * as rewards from '../rewards/show-ui-rewards.ts';
import * as attributes from './attributes.ts';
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

/**
 * The toolbox as one object, for layers that can't import it. It is the object that holds the shared fields, so that all
 * see the same.
 */
export const Helper_UI = Object.assign(
  shared,
  attributes,
  counts,
  figures,
  help,
  icons,
  levelUps,
  names,
  navigation,
  paths,
  quality,
  rechargeRewards,
  rewards,
  texts,
);

type Toolbox = typeof Helper_UI;

declare module '../../core/app.ts' {
  interface UIHelper extends Toolbox {}
}
