import { settingOf } from '../../../config/legacy/SystemConfig.ts';
import { APP } from '../../ground/app.ts';
import { lend } from '../../ground/slots.ts';
import { coreCap } from '../../rules/cores.ts';
import { levelCap } from '../../rules/levels.ts';
import { CharactorLevelDataConfig } from '../../tables/cards.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { EquipmentConfig, SkinConfig } from '../../tables/goods.ts';
import type { Card } from '../cards/card.ts';

/** How far things can grow. */
export class Helper_System {
  PlayerLevelMax(): number {
    return settingOf('ExpLevelLimit');
  }

  /** Before it has to awaken again; without a card, the highest that any can reach. */
  CardCurrentMaxLevel(card?: Card | null): number {
    return card ? levelCap(card.cfg.Rarity, card.awakeLevel) : this.PlayerLevelMax();
  }

  /** The end of its curve. */
  CardTotalMaxLevel({ cfg }: Card): number {
    return Object.keys(CharactorLevelDataConfig.data?.[cfg.LevelQ] ?? {}).length;
  }

  EquipmentCurrentMaxLevel(equipmentId: number): number {
    return EquipmentConfig.Get(equipmentId)?.MaxLevel ?? 0;
  }

  EquipmentTotalMaxLevel(): number {
    return settingOf('EquipLevelLimit');
  }

  /** Of a core: one that can turn red goes on growing. */
  ExlusiveTotalMaxAwakeLevel(rarity: number, coreId: number): number {
    const turnsRed = APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.RedExclusive, true);
    return coreCap(coreId, turnsRed, rarity);
  }

  /** The player's level that opens the exchange. */
  ExchangeShopOpenLevel(): number {
    return settingOf('ExchangeShopOpenLevel');
  }

  ShowSkinTag(skinId: number): boolean {
    return SkinConfig.Get(skinId)?.Ultimate === 1;
  }
}

lend('SystemHelper', Helper_System);

declare module '../../ground/app.ts' {
  interface CardHelpers {
    SystemHelper: Helper_System;
  }
}
