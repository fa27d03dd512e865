import { controllerByName, registerController } from '../../ui/controller/registry.ts';
import { type Names, namesOf } from '../wire/names.ts';

/**
 * Screens that others open already. Until somebody registers a name, the panel answers for it; whoever does takes it
 * out of this list.
 */
const TO_COME = `
  BIZCardShop
  BIZAcitivityExchange 
  BIZBattleStory BIZBuyEmoji BIZBuyGiftMul
  BIZBuyItemDetails BIZBuyItemDetailsActivity BIZBuySkin BIZCDK 
   BIZChatArea BIZCloneActExchange
  BIZCloneActShop 
  BIZDungeon_Elite BIZDungeon_EliteBoss BIZDungeon_EliteStage 
  BIZExchangeItem 
  BIZFindInvadeBoss BIZFriendRequst  
  BIZGemRolePreivew BIZGetEmoji 
  BIZGetHeadFrame BIZGetItem_Ten BIZGiftDetail 
  BIZLotteryBigAward BIZLotteryMachine
  BIZOperation
  BIZOperation_DailyRecharge BIZOperation_PowerSprintGift BIZOperation_TotalPayGift BIZPetActExchange
  BIZPhoneBinding BIZPopAutoRecoveryReward BIZPopCardDetails
  BIZPopLimitSkinSell BIZPresentSkin
  BIZRaceBattle_BattleReport BIZRaceBattle_Champion BIZRaceBattle_EightBattle BIZRaceBattle_FirstShowUI
  BIZRaceBattle_PreBattle BIZRaceBattle_Schedule BIZRaceBattle_SignUp BIZRecharge BIZRechargeAward
  BIZRedEquipExchange BIZRelicMain BIZSanctuaryInvade
  BIZSelectFriend  
  BIZSevenDays BIZShare BIZShopTicket
   BIZSuperSweepInfo BIZSweepInfo 
    BIZTeamArenaBattleResult BIZTeamArenaMain 
   BIZThirtyCards BIZUrgentAssist
   BIZWarToken BIZTraining BIZPatrol BIZExpedition BIZShelter BIZMemories BIZZombieRunawayTrackView
`;

/** Once all screens that there are have registered themselves. */
export function answerForTheRest(standIn: (name: string) => Parameters<typeof registerController>[1]): void {
  for (const name of namesOf(TO_COME)) if (!controllerByName(name)) registerController(name, standIn(name));
}

type ToCome = Record<Names<typeof TO_COME>, true>;

declare module '../../core/screens.ts' {
  interface ScreensToCome extends ToCome {}
}
