/*
 * Holds four read-only lists that share the view of `Notes`. On opening, each maps config rows or
 * item ids to notes with a picture, name and text, and passes them to `showNotes` with a title.
 * Two of them also mark the notes already reached, by comparing the row's level with the one
 * passed in.
 */
import type { Card } from '../../data/cards/card.ts';
import { Notes } from '../../panels/notes.ts';
import { talentRows } from '../../rules/talents.ts';
import { BuffDesc, CharacterConfig, HeartLevelConfig, HeartPassiveConfig } from '../../tables/cards.ts';
import {
  GetPropertyNumber,
  itemPath,
  passiveText,
  plainName,
  registerController,
  word,
} from '../../toolbox/index.ts';

/** Lists all buffs of fights. */
export class BIZBuffDesc extends Notes {
  override OnOpen(): void {
    this.showNotes(
      word('all_buffs'),
      BuffDesc.rows().map((row) => ({
        picture: `buff/${row.BuffIcon}`,
        name: row.BuffName,
        text: row.BuffDesc,
      })),
    );
  }
}

/** Lists all talents of a card. */
export class BIZTalentAdvancePreview extends Notes {
  /**
   * Talents up to the card's `upgradelevel` count as done: at 3, those with `GiftType` 1 to 3.
   */
  override OnOpen({ id, upgradelevel }: Card): void {
    const rows = talentRows(id);
    this.showNotes(
      word('all_talents'),
      rows.map((row) => ({
        picture: `talent/${row.Icon}`,
        name: row.name,
        text: passiveText(row),
        isDone: row.GiftType <= upgradelevel,
      })),
    );
  }
}

/** Lists what each level of a heart's entry gives. */
export class BIZGirlFlow_info extends Notes {
  override OnOpen(entry: number, level: number, cardId: number, _isPreview?: boolean): void {
    // An unknown card falls back to rarity 0.
    const rare = CharacterConfig.Get(cardId)?.Rarity2 ?? 0;
    // Passives are found by card and then entry, while the levels below are found by entry and
    // then rarity. A card without passives still lists its attributes.
    const passives = Object.values(HeartPassiveConfig.data?.[cardId]?.[entry] ?? {});
    // A level that has no row for this rarity adds nothing to the list.
    const rows = Object.values(HeartLevelConfig.data?.[entry] ?? {}).flatMap(
      (byRarity) => byRarity[rare] ?? [],
    );
    // Level 0 is left out. Each note joins the attributes of its level with the passives of that
    // same level. With `level` 3, the notes Lv.1 to Lv.3 are done.
    this.showNotes(
      word(`girl_flow_title_${entry}`),
      rows
        .filter(({ HeartLevel }) => HeartLevel > 0)
        .map(({ HeartLevel, PropTypes, PropValues }) => ({
          picture: 'icon/heart',
          name: `Lv.${HeartLevel}`,
          text: [
            ...PropTypes.map((type, i) => GetPropertyNumber(type, PropValues[i]!)),
            ...passives.filter((row) => row.Level === HeartLevel).map(passiveText),
          ].join('，'),
          isDone: HeartLevel <= level,
        })),
    );
  }
}

/** Lists items that were decomposed automatically, because the player already has them. */
export class BIZAutoDecompose extends Notes {
  /**
   * An id that occurs twice gets two notes.
   */
  override OnOpen(ids: readonly number[]): void {
    this.showNotes(
      word('auto_decomposed'),
      ids.map((id) => ({ picture: itemPath(id), name: plainName(id), text: word(`item_des_${id}`) })),
    );
  }
}

registerController('BIZAutoDecompose', BIZAutoDecompose);
registerController('BIZBuffDesc', BIZBuffDesc);
registerController('BIZTalentAdvancePreview', BIZTalentAdvancePreview);
registerController('BIZGirlFlow_info', BIZGirlFlow_info);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZAutoDecompose: BIZAutoDecompose;
    BIZBuffDesc: BIZBuffDesc;
    BIZTalentAdvancePreview: BIZTalentAdvancePreview;
    BIZGirlFlow_info: BIZGirlFlow_info;
  }
}
