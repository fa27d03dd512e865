/*
 * Runs the main screen of the abyss. Opening it wires the buttons and timers once, then `load`
 * fetches the data and `OnRefresh` redraws everything from `APP.DATA.Abysm`, so a later event only
 * has to load or refresh again. Because refreshes can come at any moment, the defeat scene keeps
 * its own state in `leaving`, and a redraw doesn't end it early. The countdown and the speeches
 * run on timers of their own labels, apart from the refreshes.
 */
import { settingOf } from '../../../config/legacy/system-config.ts';
import { DAY } from '../../../core/time/calendar.ts';
import { ScoreState } from '../../data/camp/abysm.ts';
import { isLit } from '../../data/red-points/red-points.ts';
import { CampsiteThrones as Right } from '../../tables/enums/modes.ts';
import { RedPointType as Type } from '../../tables/enums/red-points.ts';
import { ShopType } from '../../tables/enums/shops.ts';
import {
  APP,
  at,
  Button,
  CardFigure,
  cardView,
  cell,
  EventType,
  eachSecond,
  GetAwardsByDropId,
  GoodsRow,
  ImageChange,
  ifStaying,
  Label,
  Node,
  onClick,
  PriceButton,
  ProgressBar,
  registerController,
  ShowHowToPlay,
  shortCount,
  showAwards,
  toast,
  withView,
  word,
} from '../../toolbox/index.ts';
import { type AbyssBoss, currentBosses, nextLayer, untilRestart } from './bosses.ts';

/**
 * The speech texts are numbered from 0 to 19.
 */
const SPEECHES = 20;
/** Seconds that a defeated boss stays visible. */
const DEFEAT_SECONDS = 1.6;

/**
 * The abyss: the bosses of the layer that the camp has reached, the player's score and its next reward. Fights a day:
 * `AbyssAttackTimes` in `content/card-game/tables/camp.ts`. Its progress starts again each Monday. What counts as a
 * fight: `server/card-game/camps/abyss.ts`. Unlock level: `Abysm` in `content/card-game/tables/functions.ts`.
 */
class BIZAbysm extends withView({
  name: 'UIAbysmMain',
  load: cardView('camp/UIAbysmMain'),
  layer: 2,
  isFull: true,
  back: ['content/shelf/btnBack'],
  ui: {
    img_Bg: ImageChange,
    stateText: Label,
    txt_CountDown: Label,
    notice: Label,
    btnModify: Button,
    boss: [
      cell({
        figure: CardFigure,
        chest: Node,
        name: Label,
        life: ProgressBar,
        lifeText: at('life/text', Label),
        struck: Node,
      }),
    ],
    talk: Node,
    mutter: Label,
    btn_Box: Button,
    boxRed: at('content/signs/btn_Box/dot', Node),
    btn_Integral: Button,
    scoreRed: at('content/signs/btn_Integral/dot', Node),
    btn_Rank: Button,
    btn_Preview: Button,
    btn_Shop: Button,
    btn_Team: Button,
    teamRed: at('content/signs/btn_Team/dot', Node),
    tips: Label,
    loop: GoodsRow,
    btnGet: PriceButton,
    txt_LastNumber: Label,
    nextStage: Label,
    btnDes: Button,
  },
}) {
  /**
   * IDs of the bosses whose defeat is playing now. Their figures stay visible through refreshes
   * until the timer in `playDefeat` removes the ID.
   */
  private readonly leaving = new Set<number>();

  override OnOpen(): void {
    const { ui } = this;
    const { Abysm } = APP.DATA;
    // An ID left over from an earlier opening would keep a figure where the boxes belong.
    this.leaving.clear();
    // `LostCamp` leads a player who was expelled during a fight to the list of camps
    if (!APP.DATA.Campsite.GetSelfCampsite()) return;
    // Without a boss record there is nothing to draw, so the screen closes before it sets up
    // listeners and timers.
    if (!Abysm.AbysmNotifyBoss) {
      toast(word('join_camp_frist'));
      this.Leave();
      return;
    }
    this.Listen(EventType.OnRefreshAbysmMain, () => this.load());
    // Opening a box changes the red points
    this.Listen(EventType.OnNeedCheckRedPoint, () => this.Refresh());
    onClick(ui.btnDes, () => ShowHowToPlay(word('abysm_7')));
    onClick(ui.btnModify, () => this.Additive('BIZModifyRecruit', this, 4));
    onClick(ui.btn_Box, () => this.Additive('BIZAbysmBox'));
    // The score and ranking screens read loaded data, so they open from the callback of the
    // request.
    onClick(ui.btn_Integral, () =>
      Abysm.GetAbysmTaskData(ifStaying(() => APP.BIZ.Active('BIZAbysmIntegral'))),
    );
    onClick(ui.btn_Rank, () => Abysm.GetAbysmRankData(ifStaying(() => this.Additive('BIZAbysmRank'))));
    onClick(ui.btn_Preview, () => this.Additive('BIZAbysmPreview'));
    onClick(ui.btn_Shop, () => APP.BIZ.Active('BIZCardShop', ShopType.Camp_Normal));
    onClick(ui.btn_Team, () => {
      // `OnRefresh` hides the dot on the team button once this is 1.
      APP.PlayerPrefsManager.SetInt(Abysm.First_In_Team_Key, 1);
      APP.BIZ.Active('BIZAbysmTeam');
    });
    ui.talk.active = false;
    eachSecond(ui.txt_CountDown, () => this.countDown());
    // Removes timers left from an earlier opening, so that speeches don't run on two schedules at
    // once.
    ui.mutter.unscheduleAllCallbacks();
    ui.mutter.schedule(() => this.showSpeech(), settingOf('AbyssRandomTalkTimes'));
    Abysm.SetAttackKey();
    this.load(() => this.showIntroduction());
  }

  /** Loads the abyss again: other members may have reached the next layer. */
  private load(done?: () => void): void {
    APP.DATA.Abysm.AbysmAllNeedData(() => {
      // The answer may arrive after the player has left the screen.
      if (!this.IsActive) return;
      this.Refresh();
      done?.();
    });
  }

  /** Opens the rules on the first visit, and the list of layers on the first one of each week. */
  private showIntroduction(): void {
    const { NetworkHelper } = APP.Helper;
    const { Aybsm } = NetworkHelper.DataEnum;
    const { Abysm } = APP.DATA;
    NetworkHelper.whenLoaded((notes) => {
      if (!this.IsActive) return;
      if (notes[Aybsm]) {
        if (Abysm.isNewWeek) this.Additive('BIZAbysmPreview');
        return;
      }
      NetworkHelper.SetClietDataNew(Aybsm, 1);
      // The list of layers makes this call when it opens. On a first visit the rules take its
      // place, so the call is made here.
      Abysm.NoteWeek();
      ShowHowToPlay(word('abysm_7'));
    });
  }

  override OnRefresh(): void {
    const { ui } = this;
    const { Abysm, Campsite } = APP.DATA;
    const monster = Abysm.AbysmNotifyBoss?.monster;
    if (!monster) return;
    const { stage, layer } = monster;
    // Layers count from 1, the background images from 0.
    ui.img_Bg.ShowImage(layer - 1);
    ui.stateText.text = word('abysm_1', stage, layer);
    const next = nextLayer(stage, layer);
    ui.nextStage.text = next ? word('abysm_8') + word('abysm_1', ...next) : word('abysm_9');
    const notify = Abysm.AbysmPlayerData?.notify;
    // Only `null` gives the fixed notice; an empty or missing one gives the default text.
    ui.notice.text = notify === null ? '深渊远征公告' : notify || word('abysm_notice_default');
    ui.btnModify.node.active = Campsite.IsHaveThrone(Right.Opreating_AutoAdit);
    const { left, all } = Abysm.fightsToday();
    ui.txt_LastNumber.text = word('abysm_left', left, all);
    // The view needs a cell for each boss of the layer, because `showBoss` takes `ui.boss[place]`
    // without a check.
    for (const [i, boss] of currentBosses().entries()) this.showBoss(i, boss);
    ui.scoreRed.active = isLit(Type.AbysmIntegral);
    ui.boxRed.active = isLit(Type.AbysmBox);
    ui.teamRed.active = !APP.PlayerPrefsManager.GetInt(Abysm.First_In_Team_Key, 0);
    this.showScore();
  }

  private showBoss(place: number, boss: AbyssBoss): void {
    const { figure, chest, name, life, lifeText, struck, node } = this.ui.boss[place]!;
    const { Config, full, left, isAlreadySuppress, isBig, showsDamage } = boss;
    // With 300 of 1000 health left, an ordinary boss shows 300/1000 and its bar shrinks with each
    // fight. One with `showsDamage` shows 700/1000, and its bar grows.
    const shown = showsDamage ? full - left : left;
    figure.Show(Config.Monster);
    // `playDefeat` is called for defeated bosses only, as it may start the scene. While it returns
    // true, the figure stays and the chest is hidden.
    const isGone = isAlreadySuppress && !this.playDefeat(place, boss);
    figure.node.active = !isGone;
    chest.active = isGone;
    name.text = Config.name;
    life.progress = shown / full;
    const amounts = `${shortCount(shown)}/${shortCount(full)}`;
    const text = showsDamage ? word('abysm_taken', amounts) : amounts;
    lifeText.text = isAlreadySuppress ? word('abysm_gave_up') : text;
    struck.active =
      !isAlreadySuppress && !!APP.DATA.Abysm.AbysmPlayerData?.player.atkboss.includes(Config.ID);
    // Set on each refresh, because the target changes with the boss's defeat. A defeated main boss
    // still opens its details, the others open their boxes.
    onClick(node, () => {
      if (isAlreadySuppress && !isBig) this.Additive('BIZAbysmBox', Config.ID);
      else this.Additive('BIZAbysmBossDetail', Config.ID);
    });
  }

  /** Plays a boss's defeat once, if it happened since the player's last visit; after it, the boxes take its place. */
  private playDefeat(place: number, { Config: { ID }, isBig }: AbyssBoss): boolean {
    const { Abysm } = APP.DATA;
    const { figure, life } = this.ui.boss[place]!;
    const seen = Abysm.AbysmPlayerData?.player.playcarton_mid;
    // The main boss gets no scene, and without a player record nothing can be noted. For an ID
    // already seen, the answer is true only while its scene is still running.
    if (isBig || !seen || seen.includes(ID)) return this.leaving.has(ID);
    // The local list changes at once, so that a refresh during the scene can't start it a second
    // time.
    seen.push(ID);
    this.leaving.add(ID);
    Abysm.PlayCarton(ID);
    // The figure falls after 0.8 seconds. After 1.6 the ID leaves `leaving`, and the refresh puts
    // the chest in its place.
    life.scheduleOnce(() => figure.Play('dead'), DEFEAT_SECONDS / 2);
    life.scheduleOnce(() => {
      this.leaving.delete(ID);
      this.Refresh();
    }, DEFEAT_SECONDS);
    return true;
  }

  /** Shows the first reward that can be claimed, else the next one to reach. */
  private showScore(): void {
    const { ui } = this;
    const { Abysm } = APP.DATA;
    const rewards = Abysm.scoreRewards();
    // Once all rewards are drawn, the last one stays on view. Only an empty list shows nothing.
    const shown =
      rewards.find(({ state }) => state === ScoreState.Ready) ??
      rewards.find(({ state }) => state === ScoreState.Low) ??
      rewards.at(-1);
    if (!shown) return;
    const { row, state } = shown;
    ui.tips.text = word('abysm_score', Abysm.AbysmPlayerData?.player.score ?? 0, row.AllScore);
    ui.loop.Show(GetAwardsByDropId(row.ItemGroup));
    const draw = () =>
      Abysm.GetAbysmIntegralReward(row.AllScore, ({ awards }) => {
        showAwards(awards);
        // Moves the display on to the next reward once this one is drawn.
        this.Refresh();
      });
    ui.btnGet.Show({
      text: word(state === ScoreState.Drawn ? 'getted' : 'getten_piece'),
      go: state === ScoreState.Ready ? draw : undefined,
    });
  }

  private countDown(): void {
    // `APP.TIME.Now()` counts seconds, while `Date` takes milliseconds. On a Monday at 04:00 with
    // a reset hour of 5, `untilRestart` first gets 169 hours, takes off a full week and returns
    // 3600.
    const left = untilRestart(new Date(APP.TIME.Now() * 1000), settingOf('AllResetTime'));
    this.ui.txt_CountDown.text = word(
      'abysm_activity_restart_countdown',
      left > DAY ? APP.TIME.S2DH(left) : APP.TIME.S2HMS(left),
    );
  }

  /** Shows a speech bubble above a random boss that isn't defeated. */
  private showSpeech(): void {
    const { ui } = this;
    // Keeps the places of the bosses, not their order among those awake: if only the middle one of
    // three is defeated, this is [0, 2].
    const awake = currentBosses().flatMap(({ isAlreadySuppress }, i) => (isAlreadySuppress ? [] : [i]));
    // If all are defeated, `awake` is empty and the index becomes -1, which finds no cell, so
    // nobody speaks.
    const speaker = ui.boss[awake[Math.floor(Math.random() * awake.length)] ?? -1]?.node;
    if (!speaker) return;
    const { x, y, height } = speaker;
    Object.assign(ui.talk, { active: true, x: 0.9 * x, y: y + height / 2 + 12 });
    ui.mutter.text = word(`abysm_random_talk_${Math.floor(Math.random() * SPEECHES)}`);
    ui.mutter.scheduleOnce(() => {
      ui.talk.active = false;
    }, settingOf('AbyssRandomTalkLastTimes') - 1);
  }
}

registerController('BIZAbysm', BIZAbysm);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAbysm: BIZAbysm;
  }
}
