import { activity } from './activity/index.ts';
import { battle } from './battle/index.ts';
import { goods } from './goods/index.ts';
import { growth } from './growth/index.ts';
import type { Folder } from './seed.ts';
import { social } from './social/index.ts';
import { system } from './system/index.ts';
import { text } from './text/index.ts';

export const folders: Folder[] = [battle, goods, growth, activity, social, system, text];
