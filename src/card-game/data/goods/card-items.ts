import { ResTablesConfig } from '../../../config/res-tables-config.ts';
import { textTableName } from '../../../core/language/more-language-manager.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { hear, S2C } from '../../ground/requests.ts';
import { CARD_GAME } from '../../ground/views.ts';
import { ItemConfig } from '../../tables/goods.ts';

/** `type` of items that no list of the live game shows. */
const OF_THIS_GAME = 99;
/** The first text id of this game's items, which have a name and a description each. The live game's ids are lower. */
const FIRST_TEXT = 50_000_000;

const nameOf = (id: number) => FIRST_TEXT + 2 * id;

/**
 * While this game is open, its items are in the live game's bag and tables under their own ids. So
 * `ItemBag.GetCount`, its events, and widgets for names and goods work for both games.
 */
export class CardItems {
  Listen(): void {
    this.addRows();
    hear(S2C('cs.OpObject'), ({ all = [], insert = [], update = [], delete: gone = [] }) => {
      APP.DATA.ItemBag.OpData({ update: [...all, ...insert, ...update], delete: gone });
    });
  }

  private addRows(): void {
    const items = ResTablesConfig.Ins.getTableByName('TableItem');
    const texts = ResTablesConfig.Ins.getTableByName(textTableName());
    for (const { ID: id, name, desc, Icon, Rare } of ItemConfig.rows()) {
      texts[nameOf(id)] = { id: nameOf(id), tp: name };
      texts[nameOf(id) + 1] = { id: nameOf(id) + 1, tp: desc };
      items[id] = {
        id,
        name: nameOf(id),
        desc: nameOf(id) + 1,
        // The live game numbers the same colours from 2
        quality: Rare + 1,
        icon: `${CARD_GAME}:${Icon}`,
        type: OF_THIS_GAME,
        small_icon: '',
        ut: 0,
        useto: 0,
        zuoyong: '',
        showBag: 0,
        spinePath: [],
        effect_type: [],
        compose_effect: [],
        decompose: [],
        get_way: [],
        cost: [],
      };
    }
  }

  Clear(): void {
    const items = ResTablesConfig.Ins.getTableByName('TableItem');
    const texts = ResTablesConfig.Ins.getTableByName(textTableName());
    for (const { ID } of ItemConfig.rows()) {
      delete items[ID];
      delete texts[nameOf(ID)];
      delete texts[nameOf(ID) + 1];
      APP.DATA.ItemBag.Dic.delete(ID);
    }
  }
}

registerRecord('CardItems', CardItems);

declare module '../../ground/app.ts' {
  interface CardRecords {
    CardItems: CardItems;
  }
}
