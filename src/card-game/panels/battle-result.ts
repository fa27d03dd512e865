import { Widget } from '../../engine/layout/widget.ts';
import {
  at,
  audioManager,
  Button,
  copies,
  GetEnemyHeadIcon,
  ImageChange,
  Label,
  Node,
  onClick,
  ProgressBar,
  Sprite,
  withView,
} from '../../ui/index.ts';
import { canGrow } from '../data/cards/step.ts';
import { unlockedAt } from '../data/player/new-level.ts';
import { APP } from '../ground/app.ts';
import { cardView } from '../ground/views.ts';
import { word } from '../ground/words.ts';
import type { BattleAnalyse } from '../rules/battle-analyse.ts';
import { CharacterConfig } from '../tables/cards.ts';
import { FunctionType } from '../tables/enums/functions.ts';
import { ItemIDEnum } from '../tables/enums/items.ts';
import { ExpConfig } from '../tables/stages.ts';
import { shortCount } from '../toolbox/plain-texts.ts';
import { Crew, faceOf, type Goods, GoodsRow, itemPath, put } from '../toolbox/widgets/index.ts';
import { CARD_PAGES } from './card-pages.ts';

/** Function id of the shop, the same in both games. */
const SHOP = 1004;
/** Seconds in which the result ignores taps: a second tap on the skip button would close it unseen. */
const COVERED = 0.5;
/** Seconds before the replay button works. */
const REPLAY_BUTTON_DELAY = 2;

const GOODS_IN_ROW = 5;
/** Heights of the result sheet: with the player alone, with a line of text, and for each row of goods. */
const SHEET_HEIGHT = { player: 168, bare: 244, row: 120 };
const TEAM_RISE = 96;

const WON = {
  title: '胜利',
  caption: '战利品',
  words: [
    '对手说下次一定早起',
    '收工，还赶得上早饭',
    '我都没怎么睁眼',
    '是他们先躺下的',
    '赢了，能回去睡了吗',
  ],
};
/** For fights in which only the damage counts. */
const HURT = { ...WON, title: '打完了' };
const LOST = {
  title: '没打过',
  caption: '先去补补',
  words: ['没睡醒打的，不算', '是枕头先动的手', '回去躺会儿，再来'],
};

/** A fight of other players, which the player has watched. */
const WATCHED = { title: '看完了', caption: '', words: ['打的人累，看的人也困了'] };

/** Opens the growth page of the team's strongest card that can still grow, or else the list of cards. */
function growStrongest(): void {
  const { Helper, DATA, BIZ } = APP;
  const team = DATA.Team.lineup.filter((card) => card !== undefined).sort((a, b) => b.ce - a.ce);
  const card = team.find(canGrow);
  if (!card) Helper.ConditionHelper.Goto(FunctionType.CardLevelUp);
  else if (Helper.ConditionHelper.IsFunctionOpen(FunctionType.CardLevelUp))
    BIZ.Active('BIZCardHome', team, card.uniqueId, CARD_PAGES.growth);
}

interface Way {
  name: string;
  picture: string;
  go(): void;
}

/**
 * Screens where the player can strengthen the team, shown after a defeat. Without a core the third leads to the shop,
 * without equipment the fourth to the team.
 */
function waysToStrengthen(): Way[] {
  const { ConditionHelper } = APP.Helper;
  const [core] = APP.DATA.ExclusiveBag.Array;
  const to = (id: number, picture: string, go = () => ConditionHelper.Goto(id)): Way => {
    return { name: word(`function_name_${id}`), picture, go };
  };
  return [
    to(FunctionType.Gacha, 'home/draws'),
    to(FunctionType.CardLevelUp, 'place/cards', growStrongest),
    core && ConditionHelper.IsFunctionOpen(FunctionType.ExclusiveCore, true)
      ? to(FunctionType.ExclusiveCore, itemPath(core.id))
      : to(SHOP, 'place/shop', () => APP.BIZ.Active('BIZCardShop')),
    ConditionHelper.IsFunctionOpen(FunctionType.Equipment, true)
      ? to(FunctionType.Equipment, 'icon/power')
      : { name: '队伍', picture: 'place/team', go: () => APP.BIZ.Active('BIZTeam') },
  ];
}

interface ResultData {
  outcome?: boolean | number;
  stars?: number;
  gold?: number;
  experience?: number;
  level?: number;
  words?: string;
  lesson?: string;
  items?: readonly Goods[];
  team?: readonly number[];
  speaker?: string | undefined;
  rounds?: readonly BattleAnalyse[];
  fighter?: string;
}

/**
 * The result of a fight. The code that opens it then sets what it shows and what its buttons do:
 *
 *     const result = APP.BIZ.Additive('BIZBattleResult_Tower', battleId, isWin);
 *     result?.ShowRewards(awards);
 *     if (result) result.onBack = () => this.goOn();
 */
export class BattleResult extends withView({
  name: 'UICardResult',
  load: cardView('panels/UICardResult'),
  layer: 3,
  ui: {
    stars: Node,
    star: [ImageChange],
    title: Label,
    ribbon: ImageChange,
    team: Crew,
    place: at('content/team', Widget),
    zzz: Node,
    confetti: Node,
    spoils: Node,
    face: Sprite,
    level: Label,
    gain: Label,
    exp: ProgressBar,
    expText: at('content/spoils/player/exp/text', Label),
    words: Label,
    /** The same text at another position, for results without experience. */
    lesson: Label,
    line: at('content/spoils/player/line', Node),
    caption: Label,
    goods: GoodsRow,
    advice: copies({ picture: Sprite, name: at('name', Label) }),
    btnDetail: Button,
    btnReplay: Button,
    btnBack: Button,
    cover: Node,
  },
}) {
  /** Seconds in which taps have no effect. */
  protected readonly coveredFor: number = COVERED;
  /** Handles the back button. Without it, the result closes. */
  onBack: (() => void) | null = null;
  /** Replays the fight. Without it, there is no replay button. */
  onPlayback: (() => void) | null = null;
  /** What to show. It is usually set before the view is loaded. */
  private readonly data: ResultData = {};
  /** Picks one of the lines, the same each time this result refreshes. */
  private readonly lineIndex = Math.floor(Math.random() * 60);

  /** `outcome` is whether the fight was won, or the damage dealt. `OnRefresh` reads it, too. */
  override OnOpen(_fight?: unknown, outcome?: boolean | number): void {
    const { ui } = this;
    const isLost = (this.data.outcome ?? outcome) === false;
    audioManager.playEffect(isLost ? 'Lose' : 'Victory');
    onClick(ui.btnBack, () => this.goBack());
    onClick(ui.btnDetail, () => this.Additive('BIZBattleStatistics', ...(this.data.rounds ?? [])));
    onClick(ui.btnReplay, () => this.onPlayback?.());
    ui.scheduleOnce(() => {
      ui.cover.active = false;
    }, this.coveredFor);
    ui.btnReplay.interactable = false;
    ui.scheduleOnce(() => {
      ui.btnReplay.interactable = true;
    }, REPLAY_BUTTON_DELAY);
  }

  private goBack(): void {
    if (this.onBack) this.onBack();
    else this.Leave();
  }

  /** Without its pictures, it goes back as its button does: the fight below can't continue. */
  override GiveUp(): void {
    this.goBack();
  }

  override OnRefresh(_fight?: unknown, outcome?: boolean | number): void {
    const { ui, data } = this;
    const { CardSkins, Team } = APP.DATA;
    data.outcome ??= outcome ?? true;
    if (data.fighter) put(ui.face, faceOf(data.team?.find(Boolean) ?? 0));
    else GetEnemyHeadIcon(APP.DATA.Role.head, ui.face);
    const isLost = data.outcome === false;
    const own = Team.lineup.map((card) => (card ? CardSkins.GetCardSkin(card.id) : 0));
    ui.team.Show(data.team ?? own, isLost);
    const isWon = data.outcome === true;
    const isOwnDefeat = isLost && !data.fighter;
    const { title, caption, words: lines } = data.fighter ? WATCHED : isLost ? LOST : isWon ? WON : HURT;
    const words = lines[this.lineIndex % lines.length]!;
    ui.title.text = title;
    ui.ribbon.ShowImage(isLost ? 1 : 0);
    const damage = typeof data.outcome === 'number' ? `一共打了${shortCount(data.outcome)}点伤害` : undefined;
    const said = data.speaker ? `${data.speaker}：${words}` : words;
    const text = data.words ?? damage ?? (isLost ? data.lesson : undefined) ?? said;
    ui.zzz.active = isLost;
    ui.confetti.active = isWon;
    const { stars } = data;
    ui.stars.active = stars !== undefined;
    for (const [i, star] of ui.star.entries()) star.ShowImage(i < (stars ?? 0) ? 1 : 0);
    ui.gain.text = data.experience ? `+${data.experience} 经验` : '';
    const { level } = data;
    const hasLevel = level !== undefined && !isLost;
    ui.exp.node.active = hasLevel;
    ui.words.text = hasLevel ? text : '';
    ui.lesson.text = hasLevel ? '' : text;
    if (hasLevel) this.showLevel(level);
    else ui.level.text = data.fighter ?? APP.DATA.Role.name;
    const gold = data.gold ? [{ value: ItemIDEnum.Coin, size: data.gold }] : [];
    const goods = [...gold, ...(data.items ?? [])];
    ui.goods.Show(goods);
    const rows = isOwnDefeat ? 1 : Math.ceil(goods.length / GOODS_IN_ROW);
    ui.caption.text = rows ? caption : '';
    const hasMore = rows > 0 || hasLevel;
    ui.line.active = hasMore;
    ui.spoils.height = hasMore ? SHEET_HEIGHT.bare + rows * SHEET_HEIGHT.row : SHEET_HEIGHT.player;
    // Moves the team up to make room for further rows of goods.
    ui.place.centerY = Math.max(0, rows - 1) * TEAM_RISE;
    ui.place.updateAlignment();
    this.showAdvice(isOwnDefeat);
    ui.btnReplay.node.active = this.onPlayback !== null;
  }

  private showLevel(level: number): void {
    const { ui } = this;
    const { exp } = APP.DATA.Player;
    const need = ExpConfig.Get(level)?.Exp;
    // Less experience than this fight has given means that the level has risen
    const hasRisen = exp < (this.data.experience ?? 0);
    const opened = hasRisen ? unlockedAt(level) : '';
    if (opened) ui.words.text = opened;
    APP.DATA.Player.SeeLevel();
    ui.level.text = hasRisen ? `升到${level}级！` : `等级 ${level}`;
    ui.exp.progress = need ? exp / need : 1;
    ui.expText.text = need ? `${exp}/${need}` : '满级';
  }

  /** Shows the screens of `advice` after a defeat. */
  private showAdvice(isLost: boolean): void {
    this.ui.advice.show(isLost ? waysToStrengthen() : [], ({ node, picture, name }, way) => {
      put(picture, way.picture);
      name.text = way.name;
      onClick(node, way.go);
    });
  }

  private update(news: ResultData): void {
    Object.assign(this.data, news);
    this.Refresh();
  }

  /** The team that has fought, if it isn't the main team: cards or their skins by places, 0 for an empty place. */
  ShowTeam(team: readonly number[]): void {
    this.update({ team });
  }

  /** The name of the fighter, if it isn't the player. The first card of the team is shown as his portrait. */
  ShowFighter(fighter: string): void {
    this.update({ fighter });
  }

  /** The card that says the line of text. */
  ShowSpeaker(card: number | null): void {
    this.update({ speaker: CharacterConfig.Get(card ?? 0)?.name });
  }

  /** The outcome, if it wasn't passed when the result was opened. */
  SetOutcome(outcome: boolean | number): void {
    this.update({ outcome });
  }

  /** Statistics of a fight of several rounds. */
  ShowRounds(rounds: readonly BattleAnalyse[]): void {
    this.update({ rounds });
  }

  ShowStars(stars = 0): void {
    this.update({ stars });
  }

  ShowGold(gold: number): void {
    this.update({ gold });
  }

  ShowExp(experience: number): void {
    this.update({ experience });
  }

  ShowLevel(level: number, _gained?: number): void {
    this.update({ level });
  }

  /** A hint for the player, shown after a defeat. */
  ShowLesson(lesson: string): void {
    this.update({ lesson });
  }

  /** Replaces the line of text above the goods. */
  SetDesc(words: string): void {
    this.update({ words });
  }

  ShowItems(ids: readonly number[], counts: readonly number[]): void {
    this.update({ items: ids.map((value, i) => ({ value, size: counts[i] ?? 1 })) });
  }

  /** Takes gold, experience and items from the award list of a reply. */
  ShowRewards(awards: readonly Goods[]): void {
    const sizeOf = (item: number) => awards.find(({ value }) => value === item)?.size ?? 0;
    const items = awards.filter(({ value }) => value !== ItemIDEnum.Coin && value !== ItemIDEnum.UserExp);
    this.update({ gold: sizeOf(ItemIDEnum.Coin), experience: sizeOf(ItemIDEnum.UserExp), items });
    this.ShowLevel(APP.DATA.Player.level);
  }

  // Not called in this client

  SetExp(experience: number): void {
    this.update({ experience });
  }
}
