/*
 * Asks for consent before a saved set of gems replaces the present one, and lists the gems that
 * would be taken from their wearers. The pop-up changes no gems itself: the opener passes in
 * `ensure`, which runs when the player agrees. The list can be switched off for good, but the
 * question is still asked.
 */
import type { GemProgramme } from '../../data/worn/gem-programmes.ts';
import { APP, registerController, word } from '../../toolbox/index.ts';
import { pieceLines } from '../look/lines.ts';
import { WearPopUp, type WearPopUpRecord } from '../look/wear-pop-ups.ts';
import { featureById, featurePiece, gemById, gemPiece } from './card-gems.ts';

/** Key for "don't show the wearers again". */
const SEEN = 'GEM_CHANGE_ENSURE';

/** Asks before a saved set of gems is put on, and shows which cards lose gems by it. */
export class BIZGemChangeEnsure extends WearPopUp {
  private programme!: GemProgramme;
  private ensure!: () => void;

  override OnOpen(programme: GemProgramme, ensure: () => void): void {
    Object.assign(this, { programme, ensure });
  }

  protected override makeRecord(): WearPopUpRecord {
    const { programme } = this;
    const feature = featureById(programme.gemfeature);
    // IDs that no longer lead to a gem, or stand for an empty slot, drop out.
    const gems = programme.gems.flatMap((id) => gemById(id) ?? []);
    // The feature gem goes last, so it is the title picture only if the set has no other gem.
    const all = [...gems.map(gemPiece), ...(feature ? [featurePiece(feature)] : [])];
    const worn = all.filter(({ wearer }) => wearer);
    const shown = APP.DATA.RedMarks.IsSee(SEEN) ? [] : worn;
    return {
      title: '换上？',
      piece: all[0] ?? { item: 0 },
      name: programme.name,
      note: word('ExclusiveGem_44'),
      lines: shown.length
        ? [
            { head: '要从它们身上拿' },
            ...pieceLines(shown),
            {
              hint: word('gem_wearers_again'),
              button: '别再说',
              go: () => {
                // Must be recorded before the refresh, since `makeRecord` reads the mark to decide
                // whether to show the list.
                APP.DATA.RedMarks.RecordSee(SEEN);
                this.Refresh();
              },
            },
          ]
        : [],
      actions: [this.leaveTo('算了', () => {}, 'teal'), this.leaveTo('换上', this.ensure, 'gold')],
    };
  }
}

registerController('BIZGemChangeEnsure', BIZGemChangeEnsure);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGemChangeEnsure: BIZGemChangeEnsure;
  }
}
