/*
 * Importing this module copies the functions of seven more modules onto the existing `Helper_UI`
 * object and widens the type `UIHelper` to match.
 */
import * as rechargeRewards from '../rewards/recharge-rewards-uncalled.ts';
import * as cells from './cells-uncalled.ts';
import * as counts from './counts-uncalled.ts';
import * as figures from './figures-uncalled.ts';
import { Helper_UI } from './helper-ui.ts';
import * as icons from './icons-uncalled.ts';
import * as quality from './quality-uncalled.ts';
import * as texts from './texts-uncalled.ts';

/**
 * Where two modules export the same name, the later spread wins.
 */
const functions = { ...cells, ...counts, ...figures, ...icons, ...quality, ...rechargeRewards, ...texts };
Object.assign(Helper_UI, functions);

type Functions = typeof functions;

declare module '../../core/app.ts' {
  interface UIHelper extends Functions {}
}
