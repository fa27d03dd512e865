import { settingOf } from '../../../config/legacy/system-config.ts';
import { APP } from '../../ground/app.ts';
import { registerHelper } from '../../ground/records.ts';
import { coreCap } from '../../rules/cores.ts';
import { levelCap } from '../../rules/levels.ts';
import { CharactorLevelDataConfig } from '../../tables/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { EquipmentConfig, SkinConfig } from '../../tables/goods.ts';
import type { Card } from '../cards/card.ts';

/** Highest levels of the player, cards, equipment and cores. */
export class Helper_System {
  PlayerLevelMax(): number {
    return settingOf('ExpLevelLimit');
  }

  /** The highest level before the card's next awakening; without a card, the highest level of all. */
  CardCurrentMaxLevel(card?: Card | null): number {
    return card ? levelCap(card.cfg.Rarity, card.awakeLevel) : this.PlayerLevelMax();
  }

  EquipmentCurrentMaxLevel(equipmentId: number): number {
    return EquipmentConfig.Get(equipmentId)?.MaxLevel ?? 0;
  }

  EquipmentTotalMaxLevel(): number {
    return settingOf('EquipLevelLimit');
  }

  /** The highest level of a core. It is higher for one that can turn red. */
  ExlusiveTotalMaxAwakeLevel(rarity: number, coreId: number): number {
    const turnsRed = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.RedExclusive, true);
    return coreCap(coreId, turnsRed, rarity);
  }

  ShowSkinTag(skinId: number): boolean {
    return SkinConfig.Get(skinId)?.Ultimate === 1;
  }

  // Not called in this client

  /** The highest level in the card's table of attributes. */
  CardTotalMaxLevel = ({ cfg }: Card): number =>
    Object.keys(CharactorLevelDataConfig.data?.[cfg.LevelQ] ?? {}).length;
  ExchangeShopOpenLevel = (): number => settingOf('ExchangeShopOpenLevel');
}

registerHelper('SystemHelper', Helper_System);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    SystemHelper: Helper_System;
  }
}
