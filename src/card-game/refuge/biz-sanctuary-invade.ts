/*
 * Lists the bosses in the player's own and the neighbours' homes, and lets the player fight them,
 * call for help and collect boxes and rewards. Bosses and ranks are loaded one after the other
 * before the panel builds its rows, and row buttons act through `APP.DATA.SanctuaryInvade`, which
 * hands awards back to the panel. All attacks share one path: choose a team, send the fight, play
 * its report. A separate pop-up announces a boss and either leads to this screen or runs the
 * callback left for its closing.
 */
import { showFight } from '../data/modes/show-fight.ts';
import { withMode } from '../panels/mode-panel.ts';
import type { Panel, PanelRow } from '../panels/panel.ts';
import { withTeam } from '../panels/with-team.ts';
import { BOSS_REWARD, DAILY_STRENGTH, DAMAGE_REWARD } from '../rules/invasion.ts';
import type { InfectionBoss } from '../rules/refuge-replies.ts';
import { BattleType } from '../tables/enums/fights.ts';
import { RandomBossConfig } from '../tables/stages.ts';
import {
  APP,
  faceOf,
  GetAwardsByDropId,
  onClick,
  registerController,
  SkippableQuestion,
  watchScreen,
  word,
} from '../toolbox/index.ts';
import type { BodyOf } from '../wire/messages.ts';

/**
 * The `status` of a boss that is gone but whose box can be opened. Such a boss stays in the list,
 * but can't be attacked.
 */
const BEATEN = 2;
/**
 * Kinds of attack, sent with the fight. The value of `ALL_OUT` also serves as the strength it
 * needs, which is why the large button compares the strength left with it.
 */
const [ONCE, ALL_OUT] = [1, 2];

/**
 * Nothing is sent until the team is chosen. The reply carries the report, the damage and the boss
 * after the fight, from which the result screen is filled.
 */
function attack(panel: Panel, { id, eventid, totalhp }: InfectionBoss, type: number): void {
  const { BattleID = 0 } = RandomBossConfig.Get(eventid) ?? {};
  withTeam(() => {
    const isStaying = watchScreen();
    const show = ({ report, hurt, boss, awards }: BodyOf<'cs.S2C_InfectionInvasionBattle'>) =>
      showFight(BattleID, report, {
        ...{ result: 'BIZBattleResult_Invade', type: BattleType.Invade, awards, outcome: hurt, isStaying },
        words: boss.lefthp ? word('invade_left', Math.ceil((100 * boss.lefthp) / totalhp)) : undefined,
      });
    APP.DATA.SanctuaryInvade.FightBoss(id, type, show, () => panel.Refresh(), type);
  });
}

/** A text about the neighbours' help. */
function helpOf({ uid, isshare, helpers }: InfectionBoss): string {
  // Helpers come first, whoever owns the boss. The later texts therefore apply only while nobody
  // has helped: first a neighbour's boss, then the player's own, shared or not.
  if (helpers) return `${helpers}位邻居拍过了，赶走都有箱子`;
  if (uid !== APP.DATA.Role.id) return '喊你来帮忙，赶走都有箱子';
  return isshare ? '邻居还在找拖鞋，你先拍' : '嗡嗡的，听得见找不着';
}

function bossRows(panel: Panel, boss: InfectionBoss): PanelRow[] {
  const { SanctuaryInvade } = APP.DATA;
  const { id, uid, name, eventid, lefthp, totalhp, status, isshare } = boss;
  // A boss missing from the table counts as rare 2, which the row shows as rarity 2 - 1 = 1. High
  // values are capped: rare 5 would give 4 and is shown as 3.
  const { BossID = 0, BossRare = 2 } = RandomBossConfig.Get(eventid) ?? {};
  const isOwn = uid === APP.DATA.Role.id;
  const isBeaten = status === BEATEN;
  const picture = faceOf(BossID);
  const row: PanelRow = {
    picture,
    rarity: Math.min(3, BossRare - 1),
    name: isOwn ? '住进你家的' : `住进${name}家的`,
    text: isBeaten ? '拎着枕头走了，落下一个箱子' : helpOf(boss),
    progress: { now: lefthp, all: totalhp, text: `${Math.ceil((100 * lefthp) / totalhp)}%` },
    goods: GetAwardsByDropId(BOSS_REWARD).slice(0, 2),
    action: isBeaten
      ? { text: '开箱', go: () => SanctuaryInvade.GetBoxAward(id, panel.ShowTaken) }
      : { text: '赶一下', tone: 'blue', go: () => attack(panel, boss, ONCE) },
  };
  // Only the player's own living boss that hasn't been shared yet gets the second row for calling
  // the neighbours.
  if (!isOwn || isBeaten || isshare) return [row];
  const share: PanelRow = {
    picture: 'item/megaphone',
    rarity: 1,
    name: '喊邻居来',
    text: '一起拍，赶走了人人有箱子',
    action: { text: '喊', tone: 'teal', go: () => SanctuaryInvade.ShareBoss(id, () => panel.Refresh()) },
  };
  return [row, share];
}

const ranking = (panel: Panel): PanelRow => ({
  picture: 'item/trophy',
  rarity: 4,
  name: '拍蚊榜',
  text: '今天谁拍得最响，哪个营地最吵',
  action: { text: '看看', tone: 'teal', go: () => panel.Additive('BIZInvadeRank') },
});

/** The next reward for today's damage, and one for the number of fights if it is ready. */
function rewardRows(panel: Panel): PanelRow[] {
  const { SanctuaryInvade } = APP.DATA;
  const missions = Object.values(SanctuaryInvade.DicInvadeMissions);
  // A reward that is ready (2) goes before one still in progress (0). Only the ready one gets an
  // action on its button; if neither exists, the row is left out.
  const mission = missions.find(({ status }) => status === 2) ?? missions.find(({ status }) => status === 0);
  const due = SanctuaryInvade.dueCountReward();
  return [
    ...(due
      ? [
          {
            picture: 'item/package',
            rarity: 3,
            name: `拍满${due.Times}轮`,
            text: '手都红了，奖你一个大的',
            goods: GetAwardsByDropId(due.Drop).slice(0, 2),
            action: {
              text: '领取',
              go: () => SanctuaryInvade.GetMissionFinishedAward(due.Times, panel.ShowTaken),
            },
          },
        ]
      : []),
    ...(mission
      ? [
          {
            picture: 'item/trophy',
            rarity: 2,
            name: `第${mission.id}轮掌声`,
            text: '拍到算你的，没拍到算热身',
            progress: { now: mission.now, all: mission.all },
            goods: GetAwardsByDropId(DAMAGE_REWARD).slice(0, 2),
            action: {
              text: '领取',
              go:
                mission.status === 2
                  ? () => SanctuaryInvade.DamageAward(mission.id, panel.ShowTaken)
                  : undefined,
            },
          },
        ]
      : []),
  ];
}

/**
 * Bosses that invade refuges. Strength a day, until midnight: `src/card-game/rules/invasion.ts`; rewards for damage:
 * `server/card-game/refuge/invasion.ts`; which bosses come, and their life: `lodgers.ts` beside it. Calling neighbours
 * is free; who comes: `lodger-help.ts` beside it. Unlock level: `Intrusion` in `content/card-game/tables/functions.ts`.
 */
class BIZSanctuaryInvade extends withMode(
  (then) => APP.DATA.SanctuaryInvade.GetAllBosses(() => APP.DATA.SanctuaryInvade.GetRanks(1, then)),
  (panel) => {
    const { SanctuaryInvade, Player, Role } = APP.DATA;
    const { bosses, MyRanks, SanctuaryInvadeInfo } = SanctuaryInvade;
    // Being in the list only decides whether a rank is shown. The rank itself comes from
    // `SanctuaryInvadeInfo` and counts from 0, so 0 reads as first.
    const own = MyRanks.find(({ uid }) => uid === Role.id);
    const here = bosses.filter(({ status }) => status !== BEATEN);
    // The large button aims at the living boss with the least life: of 300 and 50 left, the one
    // with 50. `toSorted` makes a copy, so the rows keep the order of `bosses`.
    const next = here.toSorted((a, b) => a.lefthp - b.lefthp)[0];
    // May exceed the daily amount; the bar is then capped at `DAILY_STRENGTH`, while the text
    // shows the real number.
    const left = Player.infectioncount;
    return {
      title: '蚊子来袭',
      line: '拍走有奖，喊上邻居更快',
      scene: 'invasion',
      state: {
        text: here.length ? `还有${here.length}只` : '终于安静',
        note: own ? `拍蚊榜第${SanctuaryInvadeInfo.rank + 1}` : '还没上榜',
        progress: { now: Math.min(left, DAILY_STRENGTH), all: DAILY_STRENGTH, text: `还有${left}份力气` },
        next: { text: '赶走一只有', goods: GetAwardsByDropId(BOSS_REWARD).slice(0, 3) },
      },
      rows: [...bosses.flatMap((boss) => bossRows(panel, boss)), ...rewardRows(panel), ranking(panel)],
      next:
        next && left >= ALL_OUT
          ? { text: '使劲拍（两份力）', go: () => attack(panel, next, ALL_OUT) }
          : undefined,
    };
  },
) {}

/** Announces an invading boss. */
class BIZFindInvadeBoss extends SkippableQuestion {
  /** Whether the player has ticked "not again today". */
  isCheck = false;
  /**
   * Runs when the pop-up closes without the player having pressed OK.
   */
  onQuit: (() => void) | null = null;

  /**
   * The text depends on the owner: the player's own boss was found, while for a neighbour's boss
   * the neighbour's name is given too.
   */
  override OnOpen({ eventid, uid, name }: InfectionBoss): void {
    const { ui } = this;
    const { BossID = 0 } = RandomBossConfig.Get(eventid) ?? {};
    const boss = word(`enemy_name_${BossID}`);
    ui.text.text = uid === APP.DATA.Role.id ? word('invade_found', boss) : word('invade_called', name, boss);
    onClick(ui.btnOK, () => {
      // Dropped before the other screen opens, because the pop-up's closing would otherwise still
      // run it.
      this.onQuit = null;
      APP.BIZ.Active('BIZSanctuaryInvade');
    });
  }

  override OnPassive(): void {
    // The pop-up may close before its view has loaded
    this.isCheck = this.ui?.notToday.isChecked ?? false;
    // Comes after the tick is stored, so that the base class finds the current value.
    super.OnPassive();
    const { onQuit } = this;
    // Cleared before the call, so that it runs only once even if it leads to another closing.
    this.onQuit = null;
    onQuit?.();
  }
}

registerController('BIZSanctuaryInvade', BIZSanctuaryInvade);
registerController('BIZFindInvadeBoss', BIZFindInvadeBoss);

declare module '../../core/screens.ts' {
  interface Screens {
    BIZSanctuaryInvade: BIZSanctuaryInvade;
    BIZFindInvadeBoss: BIZFindInvadeBoss;
  }
}
