import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { Helper_Bag } from '../../../data/account/helper-bag.ts';
import { APP } from '../../ground/app.ts';
import { registerHelper } from '../../ground/records.ts';
import { askWithRetry, C2S } from '../../ground/requests.ts';
import { toast } from '../../ground/toast.ts';
import { word } from '../../ground/words.ts';
import { GetComposeNeedCount, GetDebrisComposeNeedCount } from '../../rules/pieces.ts';
import { ItemMinorType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import { FastGet } from '../../toolbox/navigation.ts';
import { showAwards } from '../../toolbox/show-awards.ts';
import type { Gained } from '../../wire/records.ts';
import type { CardPiece } from '../worn/equipment.ts';
import * as compose from './compose.ts';
import { held } from './items.ts';
import * as orders from './sort-orders.ts';

type Done = (reply: { award: Gained[] }) => void;

/** The default callback: shows the gained items. */
const showGained: Done = ({ award }) => showAwards(award);

/** The live game's helper, which also knows the goods of this game. */
export class CardBagHelper extends Helper_Bag {
  static readonly GetConfigOrderingNum = orders.GetConfigOrderingNum;

  readonly ItemBagSort = orders.ItemBagSort;
  readonly ItemBagSortRare = orders.ItemBagSortRare;
  readonly EquBagSort = orders.EquBagSort;
  readonly EquipGradeSort = orders.EquipGradeSort;
  readonly EquDressSort = orders.EquDressSort;
  readonly EquipmentPieceSort = orders.EquipmentPieceSort;
  readonly ExclusiveBagSort = orders.ExclusiveBagSort;
  readonly GemBagSort = orders.GemBagSort;
  readonly FeatureGemBagSort = orders.FeatureGemBagSort;
  readonly CardPieceSort = orders.CardPieceSort;
  readonly PatrolCard = orders.PatrolCard;

  readonly GetComposeNeedCount = GetComposeNeedCount;
  readonly GetDebrisComposeNeedCount = GetDebrisComposeNeedCount;
  readonly IsDebrisCanCompose = compose.IsDebrisCanCompose;
  readonly IsPieceNumCanAwake = compose.IsPieceNumCanAwake;
  readonly IsPieceNumCansynthesis = compose.IsPieceNumCansynthesis;

  // --- Equipment

  /** Whether a piece of equipment can turn into the next one; with `hasToast` a toast says what is missing. */
  IsEquipmentCanRefit({ level, cfg }: CardPiece, hasToast = false): boolean {
    const missing = [
      level < cfg.MaxLevel && 'equip_not_max_level',
      !cfg.AfterReform && 'equip_refit_already_max',
      cfg.CostItem.some((id, i) => held(id) < cfg.CostNum[i]!) && 'equip_not_enought_item',
      APP.DATA.Player.level < cfg.LevelCondition && 'role_level_not_enought',
    ].find(Boolean);
    if (missing && hasToast) toast(word(missing));
    return !missing;
  }

  /** The wearer's place in the team. */
  GetEquipmentTeamPos({ ownerId = 0 }: CardPiece): number {
    return APP.DATA.Team.GetLineupIndex(ownerId);
  }

  // --- The use of items

  /** Uses an item. A dialog opens where the player can choose the content or the amount. */
  UseItem(id: number, done?: Done, alwaysAsks = false): void {
    const choose = (group: number, target: number, amount: number) =>
      this.SendUseSelectBox(id, amount, group, target, done);
    const kind = ItemConfig.Get(id)?.MinorType;
    if (kind === ItemMinorType.Box_Choose) APP.BIZ.Additive('BIZUseSelectBox', id, choose);
    else if (kind === ItemMinorType.GIRL_Choose) {
      APP.BIZ.Additive('BIZUseSelectBox', id, choose, word('red_girl_choose_desc'));
    } else if (kind === ItemMinorType.Skin_Choose) APP.BIZ.Additive('BIZUseSelectSkinBox', id, choose);
    else if (held(id) > 1 || alwaysAsks) {
      APP.BIZ.Additive('BIZUseItemNormal', id, (amount: number) => this.SendUseNormalItem(id, amount, done));
    } else if (kind !== ItemMinorType.BindItem || hasCounterpart(id)) this.SendUseNormalItem(id, 1, done);
  }

  SendUseNormalItem(id: number, amount: number, done: Done = showGained): void {
    askWithRetry(C2S('cs.UseItem'), { id, amount }, done);
  }

  SendUseSelectBox(id: number, amount: number, group: number, target: number, done: Done = showGained): void {
    askWithRetry(C2S('cs.UseSelectBox'), { id, amount, group, target }, done);
  }

  // Not called in this client

  /** true, or false with the highest possible level. */
  IsEquipmentCanLevelUp({ level, cfg }: CardPiece): true | [false, highest: number] {
    return cfg.MaxLevel > level || [false, cfg.MaxLevel];
  }
}

/** Some items open only together with a second one. Without that one, a toast leads to its sources. */
function hasCounterpart(id: number): boolean {
  const pair = ['AssociatedTreasureBox', 'AssociatedTreasureBox2']
    .map((name) => SystemConfig.Get(name) ?? [])
    .find((ids) => ids.includes(id));
  const other = pair?.find((one) => one !== id);
  if (other === undefined || held(other) > 0) return true;
  const name = ItemConfig.Get(other)?.name ?? '';
  APP.Tips.Show_AutoClose(word('less_item', name), 1, () => FastGet(other));
  return false;
}

registerHelper('BagHelper', CardBagHelper);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    BagHelper: CardBagHelper;
  }
}
