/*
 * Shows the village and leads from its houses to the other screens. `HOUSES` links each house to
 * the function that unlocks it, and both the grey look and the check on a tap read from it. Guild
 * and adventure need data from the server first, so their screens open in the reply's callback.
 */
import { GangManager } from '../data/index.ts';
import {
  APP,
  at,
  Button,
  cell,
  EventType,
  FunctionType,
  GuildQuery,
  ItemIDEnum,
  ifStaying,
  Node,
  onClick,
  RankType,
  registerController,
  resourceManager,
  ShowAssets,
  Sprite,
  Villagers,
  withView,
} from '../ui/index.ts';
import { requestRanking } from './world-boss/ranking.ts';

const house = cell({ button: at('', Button), build: Sprite });

/** The function that must be unlocked to enter each house. */
const HOUSES = {
  btnMonster: FunctionType.MonsterIllust,
  btnGacha: FunctionType.PartnerGacha,
  btnWall: FunctionType.WallDevelop,
  btnRank: FunctionType.Rank,
  btnCanteen: FunctionType.Canteen,
  btnGuild: FunctionType.Guild,
  btnCompetition: FunctionType.Competition,
  btnAdventure: FunctionType.Adventure,
} as const;
/**
 * Taken from the keys of `HOUSES`, so a new house needs an entry there and a part of the same name
 * in `ui`.
 */
type House = keyof typeof HOUSES;

/** The player's base: each house opens a part of the game. Unlock levels: `content/tables/system/functions.ts`. */
class BIZBases extends withView({
  name: 'UIBases',
  load: () => resourceManager.resBases.load(),
  layer: 1,
  hidesBackground: true,
  ui: {
    btnMonster: house,
    btnGacha: house,
    btnWall: house,
    btnRank: house,
    btnCanteen: house,
    btnGuild: house,
    btnCompetition: house,
    btnAdventure: house,
    assets: Node,
    folk: Villagers,
  },
}) {
  override OnOpen(): void {
    ShowAssets(this.ui, this.ui.assets, [ItemIDEnum.DIAMOND, ItemIDEnum.COIN]);
    this.bindHouse('btnMonster', () => this.Additive('BIZMonsterIllust'));
    this.bindHouse('btnGacha', () => this.Additive('BIZDrawCard'));
    this.bindHouse('btnWall', () => this.Additive('BIZWall'));
    this.bindHouse('btnRank', () => this.Additive('BIZRank'));
    this.bindHouse('btnCanteen', () => this.Additive('BIZCanteen'));
    this.bindHouse('btnGuild', () => this.visitGuild());
    this.bindHouse('btnCompetition', () => this.AdditiveFallBack('BIZCompetition'));
    this.bindHouse('btnAdventure', () => this.openAdventure());
    // A new level may unlock houses, so their colours are worked out again while the screen is
    // open.
    this.Listen(EventType.OnLevelChange, () => this.Refresh());
  }

  /** Locked houses are grey. */
  override OnRefresh(): void {
    this.ui.folk.Show();
    for (const [name, type] of Object.entries(HOUSES)) {
      // Asks silently, since this is only for drawing. The check on a tap leaves that flag out.
      this.ui[name as House].build.isGrey = !APP.Helper.ConditionHelper.IsFunctionOpenNew(type, true);
    }
  }

  private bindHouse(name: House, open: () => void): void {
    onClick(this.ui[name].button, () => {
      // Checked at each tap and not when binding, so a house unlocked in the meantime opens
      // without binding it again.
      if (APP.Helper.ConditionHelper.IsFunctionOpenNew(HOUSES[name])) open();
    });
  }

  private visitGuild(): void {
    const guilds = GangManager.getInstance();
    if (!guilds.isJoinGang) {
      // The reply comes some time after the tap, so the callback is wrapped in `ifStaying`, as are
      // the others here that wait for the server.
      const open = ifStaying(() => this.Additive('BIZJoinGang'));
      guilds.C2S_QuieryGuild(GuildQuery.List, '', 0, open);
      return;
    }
    guilds.C2S_QueryGuildMall(ifStaying(() => this.AdditiveFallBack('BIZGang')));
  }

  /** Requests the world boss's ranking first: its card shows the player's place. */
  private openAdventure(): void {
    const { Rank } = APP.DATA;
    const isKnown = Rank.Dic[RankType.WorldBoss] !== undefined;
    // A ranking that is already stored isn't requested again here. While the boss is locked, the
    // hub opens without one, and its card shows no place.
    if (isKnown || !APP.Helper.ConditionHelper.IsFunctionOpenNew(FunctionType.WorldBoss, true)) {
      this.AdditiveFallBack('BIZAdventure');
      return;
    }
    requestRanking(ifStaying(() => this.AdditiveFallBack('BIZAdventure')));
  }
}

registerController('BIZBases', BIZBases);

declare module '../core/screens.ts' {
  interface Screens {
    BIZBases: BIZBases;
  }
}
