/*
 * Runs the camp's main screen: it marks what has news, shows who is asleep and leads to the other
 * places. `OnOpen` ties events and clicks to methods, then loads members and red packets, or sends
 * a player without a camp home. Replies and events meet in `OnRefresh`, which redraws from
 * `APP.DATA`. The signs of timed events are also redrawn every second, because they depend on the
 * clock.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { attempt } from '../../../core/utils/attempt.ts';
import { showDialog } from '../../../net/feedback.ts';
import { isAnyLit } from '../../data/red-points/red-points.ts';
import { ActivityType as Kind } from '../../tables/enums/modes.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { ShopType } from '../../tables/enums/shops.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  EventType,
  eachSecond,
  FunctionType,
  figureOf,
  ItemIDEnum,
  Label,
  NOT_LOADED,
  Node,
  onClick,
  Purse,
  registerController,
  TEAM_POWER,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';

/**
 * The number of texts, with keys from `camp_mumble_1` to `camp_mumble_4`. A further text needs
 * both its key and a higher number here.
 */
const SPEECHES = 4;
/** Seconds that a sleeper's speech bubble stays. */
const SPEECH_SECONDS = 2;

/**
 * Clicks leave `isSilent` false; `OnRefresh` passes true, as it merely decides whether a button is
 * visible.
 */
const isOpen = (id: FunctionType, isSilent = false): boolean =>
  APP.Helper.ConditionHelper.IsFunctionOpen(id, isSilent);

/**
 * Takes seconds, which `Date` needs as milliseconds, and gives the device's local time. Only the
 * minutes are padded: five past nine is "9:05".
 */
const clockOf = (time: number): string => {
  const date = new Date(time * 1000);
  return `${date.getHours()}:${String(date.getMinutes()).padStart(2, '0')}`;
};

/** The camp's ground. Its tents and places open the lobby, shop, campfire, quiz, boss, abyss and morning run. */
class BIZCampsiteMap extends withView({
  name: 'UICampsiteMap',
  load: cardView('camp/UICampsiteMap'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    purse: Purse,
    title: Label,
    line: Label,
    btnLobby: Button,
    knocking: at('content/ground/btnLobby/active', Node),
    knockText: at('content/ground/btnLobby/active/text', Label),
    btnShop: Button,
    btnFire: Button,
    redBag: at('content/ground/fire/active', Node),
    btnAnswer: Button,
    quizNews: at('content/ground/btnAnswer/active', Node),
    quizText: at('content/ground/btnAnswer/active/text', Label),
    btnBoss: Button,
    root: CardFigure,
    bossNews: at('content/ground/btnBoss/active', Node),
    bossText: at('content/ground/btnBoss/active/text', Label),
    btnAbysm: Button,
    abyssNews: at('content/ground/btnAbysm/active', Node),
    abyssText: at('content/ground/btnAbysm/active/text', Label),
    btnZombie: Button,
    runNews: at('content/ground/btnZombie/active', Node),
    runText: at('content/ground/btnZombie/active/text', Label),
    sleeper: [Button],
    talk: Node,
    words: Label,
  },
}) {
  override OnOpen(): void {
    const { ui } = this;
    this.Listen(EventType.OnCampDataChange, () => {
      // The camp can vanish while the map is open, for instance when the player is removed. The
      // screen is left from the dialog's callback, after the message.
      if (!this.camp) showDialog(word('forced_camp'), () => this.Leave());
    });
    // Members may have joined, or gone online
    this.Listen(EventType.OnBaseSetNewName, () => this.countMembers());
    for (const event of [EventType.OnActivityChange, EventType.OnNeedCheckRedPoint])
      this.Listen(event, () => this.Refresh());
    onClick(ui.btnLobby, () => this.Additive('BIZCampsiteLobby'));
    this.Listen(EventType.OnRedBagNotify, () => this.Refresh());
    onClick(ui.btnFire, () => APP.BIZ.Active('BIZCampFire'));
    onClick(ui.btnShop, () => APP.BIZ.Active('BIZCardShop', ShopType.Camp_Normal));
    onClick(ui.btnAbysm, () => this.openAbyss());
    onClick(ui.btnBoss, () => this.openBoss());
    onClick(ui.btnZombie, () => this.openRun());
    onClick(ui.btnAnswer, () => isOpen(FunctionType.CampAnswer) && APP.BIZ.Active('BIZBaseAnswer'));
    for (const [i, sleeper] of ui.sleeper.entries()) onClick(sleeper, () => this.showSpeech(i));
    ui.talk.active = false;
    // The loads below make sense only with a camp. Listeners and clicks are tied before this test,
    // so a reply finds them in place.
    if (this.camp) {
      APP.DATA.Activity.TryShowCacheEndMsg(Kind.CampBoss);
      APP.DATA.Abysm.LookForNews();
      this.countMembers();
      this.lookForRedBags();
    }
    // Other screens can lead here when the player has no camp any more
    else this.leaveWithoutCamp();
    // The change from a start time to "running" comes with the clock, without any event to listen
    // for.
    eachSecond(ui.line, () => this.showEvents());
  }

  /**
   * Needs both the player's membership and the camp's record; if either is missing the result is
   * falsy, and callers treat that as no camp.
   */
  private get camp() {
    const { Campsite } = APP.DATA;
    return Campsite.GetSelfCampsite() && Campsite.camp;
  }

  private lookForRedBags(): void {
    APP.DATA.Campsite.GetRedBags(() => this.Refresh());
  }

  private countMembers(): void {
    APP.DATA.Campsite.GetAllCampMember(() => this.Refresh());
  }

  /**
   * Goes home at once and shows the message there, while the listener in `OnOpen` waits for its
   * dialog.
   */
  private leaveWithoutCamp(): void {
    void APP.BIZ.FallBack(APP.BIZ.HOME);
    showDialog(word('forced_camp'));
  }

  override OnRefresh(): void {
    const { ui, camp } = this;
    // A late reply can ask for a redraw after the camp is gone. The old picture then stays until
    // the screen is left.
    if (!camp) return;
    ui.purse.Show([ItemIDEnum.Gem, ItemIDEnum.CampCoin, TEAM_POWER]);
    ui.title.text = camp.name;
    const { memberUid } = APP.DATA.Campsite;
    // Counts members whose `offline` is 0. Before the list has loaded this is 0 too, so the code
    // below tests `memberUid` before trusting it.
    const awake = (memberUid ?? []).filter(({ offline }) => !offline).length;
    const line = awake ? word('camp_awake', camp.cnt, awake) : word('camp_asleep_all', camp.cnt);
    ui.line.text = memberUid ? line : NOT_LOADED;
    // Shows one sleeper for each member who is offline, as far as there are nodes. With 10 members
    // and 8 awake, sleepers 0 and 1 are visible. Without the test for null, the whole camp would
    // seem asleep during loading.
    for (const [i, { node }] of ui.sleeper.entries())
      node.active = memberUid !== null && i < camp.cnt - awake;
    // A failed look at the red packets hides their marker and lets the rest of the redraw go on.
    ui.redBag.active = attempt('red bags', () => APP.DATA.Campsite.hasRedBag()) ?? false;
    ui.knocking.active = camp.applies > 0;
    ui.knockText.text = word('camp_knock', camp.applies);
    const { Activity } = APP.DATA;
    ui.btnBoss.node.active = !Activity.ActivityIsClose(Kind.CampBoss);
    ui.root.ShowFigure(figureOf(Activity.GetNowCampBossID() ?? 0));
    ui.abyssNews.active = isAnyLit([Type.AbysmAttack, Type.AbysmIntegral, Type.AbysmBox]);
    ui.abyssText.text = word('camp_abyss_news');
    ui.btnAbysm.node.active = APP.Helper.ConditionHelper.IsFunctionCanShow(FunctionType.Abysm);
    // Visible once the function is unlocked, even while no run is open; `openRun` tests that on
    // the click.
    ui.btnZombie.node.active = isOpen(FunctionType.ZombieRunaway, true);
    this.showEvents();
  }

  /** Shows which events are running, and when the next ones start. */
  private showEvents(): void {
    const { ui } = this;
    const signs = [
      [Kind.CampBoss, ui.bossNews, ui.bossText],
      [Kind.CampExam, ui.quizNews, ui.quizText],
      [Kind.ZombieRunaway, ui.runNews, ui.runText],
    ] as const;
    for (const [kind, node, label] of signs) {
      const event = APP.DATA.Activity.GetActivityInfo(kind);
      // An event that is known but not closed has its sign lit before it starts too, and the label
      // then gives the hour.
      node.active = !!event && !event.isclose;
      if (!event) continue;
      label.text = APP.DATA.Activity.isRunning(kind)
        ? word('camp_running')
        : word('camp_starts_at', clockOf(event.st));
    }
  }

  /**
   * One bubble serves all sleepers, so a click on another moves it there.
   */
  private showSpeech(sleeper: number): void {
    const { ui } = this;
    const { x, y } = ui.sleeper[sleeper]!.node;
    // A sleeper at x 100, y -50 puts the bubble at x 72, y 42.
    Object.assign(ui.talk, { active: true, x: x * 0.72, y: y + 92 });
    // The text moves on every 7 seconds, and neighbours say different things. Sleeper 2 at time
    // 700 gives (2 + 100) % 4 = 2, so `camp_mumble_3`.
    ui.words.text = word(`camp_mumble_${1 + ((sleeper + Math.floor(APP.TIME.Now() / 7)) % SPEECHES)}`);
    // Drops the timer of an earlier click, which would otherwise hide the new bubble before its
    // two seconds are over.
    ui.words.unscheduleAllCallbacks();
    ui.words.scheduleOnce(() => {
      ui.talk.active = false;
    }, SPEECH_SECONDS);
  }

  private openAbyss(): void {
    // The server's age is tested first and has its own message; the player's unlock counts only
    // after that.
    if (APP.TIME.GetServerOpenDay() < settingOf('AbyssOpenDay')) toast(word('abysm_unstart'), 1);
    else if (isOpen(FunctionType.Abysm)) APP.BIZ.Active('BIZAbysm');
  }

  private openBoss(): void {
    if (!isOpen(FunctionType.CampBoss)) return;
    // A boss that is not running still has a screen of its own, so the click is not refused.
    APP.BIZ.Active(APP.DATA.Activity.isRunning(Kind.CampBoss) ? 'BIZBaseBoss' : 'BIZBaseBossClose');
  }

  private openRun(): void {
    // Tests whether the event is open before the player's unlock, so a closed run gives the same
    // message to everyone.
    if (!APP.DATA.ZombieRunaway.ZombieRunawayIsOpen()) toast(word('zombierun_not_open'));
    else if (isOpen(FunctionType.ZombieRunaway)) APP.BIZ.Active('BIZZombieRunawayTrackView', 1);
  }
}

registerController('BIZCampsiteMap', BIZCampsiteMap);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZCampsiteMap: BIZCampsiteMap;
  }
}
