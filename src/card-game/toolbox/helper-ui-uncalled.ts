/*
 * Merges the toolbox's modules into one object and registers it as `UIHelper` when this module is
 * loaded. The spreads run from top to bottom, so if two modules export the same name, the later
 * one wins. An export added to a module that is spread here becomes a member by itself, while
 * `pools-uncalled.ts` gives only the two functions named.
 */
import { APP } from '../ground/app.ts';
import { addToHelper } from '../ground/records.ts';
import * as colors from './colors.ts';
import * as moreColors from './colors-uncalled.ts';
import * as displays from './displays-uncalled.ts';
import * as figures from './figures.ts';
import * as moreFigures from './figures-uncalled.ts';
import * as holdings from './holdings.ts';
import * as icons from './icons.ts';
import * as moreIcons from './icons-uncalled.ts';
import * as groups from './item-groups.ts';
import * as moreGroups from './item-groups-uncalled.ts';
import * as names from './names.ts';
import * as moreNames from './names-uncalled.ts';
import * as navigation from './navigation.ts';
import * as moreNavigation from './navigation-uncalled.ts';
import * as others from './others-uncalled.ts';
import * as passives from './passive-texts.ts';
import * as morePassives from './passive-texts-uncalled.ts';
import { Pictures } from './pictures-by-path.ts';
import * as plainTexts from './plain-texts-uncalled.ts';
import { GetCloneSkillEFF, GetCloneSkillEFFName } from './pools-uncalled.ts';
import * as stars from './stars-uncalled.ts';
import * as sweep from './sweep.ts';
import * as texts from './texts-by-key-uncalled.ts';
import * as viewChores from './view-chores-uncalled.ts';

/** The toolbox as members of `APP.Helper.UIHelper`, which keeps those of the live game. Screens import the functions. */
const functions = {
  ...Pictures,
  ...moreFigures.Figures,
  ...colors,
  ...moreColors,
  ...displays,
  ...figures,
  ...moreFigures,
  ...holdings,
  ...icons,
  ...moreIcons,
  ...groups,
  ...moreGroups,
  ...names,
  ...moreNames,
  ...navigation,
  ...moreNavigation,
  ...others,
  ...passives,
  ...morePassives,
  ...plainTexts,
  ...stars,
  ...sweep,
  ...texts,
  ...viewChores,
  ...viewChores.Ignored,
  GetCloneSkillEFF,
  GetCloneSkillEFFName,
  // These three look up `APP.PowerNews` at each call, so it needn't exist yet while the object is
  // built, and its methods keep their `this`.
  ShowPowerChange: () => APP.PowerNews.ShowPowerChange(),
  ClearPowerChange: () => APP.PowerNews.ClearPowerChange(),
  ForceUpdatePower: () => APP.PowerNews.ForceUpdatePower(),
};

addToHelper('UIHelper', functions);

/**
 * Adds the type only; the member itself comes from the call above. `typeof functions` keeps the
 * two in step without a list to maintain.
 */
declare module '../ground/app.ts' {
  interface CardHelpers {
    UIHelper: typeof functions;
  }
}
