/*
 * Puts the functions named beside each class on its prototype, built by `ignored` from the
 * space-separated names. Nothing is exported: importing the module does the work, and instances
 * that exist already get the functions too.
 */
import { Helper_Audio } from '../../core/audio/helper-audio.ts';
import { ignored } from '../wire/names.ts';
import { CampsiteContent, CampsiteMission } from './camp/campsite-content-uncalled.ts';
import { CloneItemBag } from './cards/clones.ts';
import { LoveContent } from './cards/love-uncalled.ts';
import { Dungeons } from './map/dungeons.ts';
import { GMActivityManager } from './schedule/gm-activities.ts';
import { OneWeekFund, WeekAndMonth } from './shops/week-gifts.ts';
import { ChatContent } from './talk/chat-content.ts';

// Functions of the game's interface without an effect here: what they would store or load comes by itself, or isn't
// kept.

const names = [
  [Helper_Audio, 'StopAll Stop Play'],
  [CampsiteContent, 'Blessing FinishMission'],
  [CampsiteMission, 'TestData InsertData'],
  [CloneItemBag, 'GetCell GetCloneHandbookData'],
  [LoveContent, 'OnEchoLevelUp'],
  [Dungeons, 'GetShownChapters SwitchGirlBG'],
  [GMActivityManager, 'TransCalendarConfig GetActivityCopyStore'],
  [OneWeekFund, 'OWFundActivityInfoListenAlways'],
  [WeekAndMonth, 'RefreshDataAuto'],
  [ChatContent, 'UpdateAndSavePriChat AutoClearPriChat'],
] as const;

// `Object.assign` replaces a prototype method of the same name, so list no name that its class
// implements itself.
for (const [{ prototype }, functions] of names) Object.assign(prototype, ignored(functions));
