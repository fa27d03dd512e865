/*
 * Shows the imprints on a card, one line per place, and lets the player put on, swap or remove
 * them. The page hands the card, the place and its own `changed` callback to a pop-up that lists
 * the candidates. Both screens send their changes through `mark`. After a choice the pop-up closes
 * itself and then calls the callback, so the page below can update.
 */
import { by } from '../../data/goods/sort-orders.ts';
import type { DNAImprint } from '../../data/worn/imprints.ts';
import { registerCardTab } from '../../panels/card-pages.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import {
  APP,
  askWithRetry,
  C2S,
  GetColoredName,
  passiveText,
  registerController,
  word,
} from '../../toolbox/index.ts';
import type { Line } from '../look/lines.ts';
import { WearPage, type WearPageRecord } from '../look/wear-page.ts';
import { ChoiceList } from '../look/wear-pop-ups.ts';

const imprintText = ({ cfg }: DNAImprint): string => passiveText(cfg);

/**
 * An `ownerid` of 0 means that no card wears the imprint.
 */
const hasFree = () => APP.DATA.DNAImprintBag.Array.some(({ ownerid }) => !ownerid);

/**
 * One request serves both directions: an imprint's `uid` puts it on, and 0 clears the place. `pos`
 * counts from 0, like the index in `markids`.
 */
function mark(knightid: number, pos: number, markid: number, done: () => void): void {
  askWithRetry(C2S('cultivate.UserMarkChange'), { knightid, pos, markid }, done);
}

/**
 * The card home's page of imprints: each gives a passive. Values: `content/card-game/tables/bonds.ts`. Putting them on
 * and taking them off is free. Number of places: `markids` in `server/card-game/making.ts`. Unlock level: `DNAImprint`
 * in `content/card-game/tables/functions.ts`.
 */
export class BIZTapDNA extends WearPage {
  protected override makeRecord(): WearPageRecord {
    // Looked up once for the whole page, as the answer is the same for every free place.
    const waits = hasFree();
    return {
      lines: this.card.markids.map((uid, place) => {
        // `markids` holds the `uid` of single imprints, while `imprint.id` is the kind, used for
        // names and pictures. A place for which the bag finds no imprint is drawn as free.
        const imprint = APP.DATA.DNAImprintBag.GetDNA(uid);
        return imprint ? this.worn(imprint, place) : this.free(place, waits);
      }),
    };
  }

  private worn(imprint: DNAImprint, place: number): Line {
    return {
      place: { item: imprint.id, go: () => this.choose(place) },
      name: GetColoredName(imprint.id),
      about: imprintText(imprint),
      actions: [
        { text: '洗掉', tone: 'coral', go: () => mark(this.card.id, place, 0, this.changed) },
        { text: '换一个', tone: 'blue', go: () => this.choose(place) },
      ],
    };
  }

  /**
   * Places count from 0 but their texts from 1, so place 0 reads `imprint_place_1`. With `markids`
   * of [7, 0, 0], place 1 gets the golden button and place 2 a green one.
   */
  private free(place: number, hasNews: boolean): Line {
    return {
      place: { item: 0, hasNews, go: () => this.choose(place) },
      name: word(`imprint_place_${place + 1}`),
      about: word('no_imprint_there'),
      // Only the first free place has a golden button
      actions: [
        {
          text: '盖一个',
          tone: place === this.card.markids.indexOf(0) ? 'gold' : 'green',
          go: () => this.choose(place),
        },
      ],
    };
  }

  /**
   * Picking a place opens the list at once. `changed` is passed without its object, so it must
   * work when called on its own.
   */
  protected override choose(place: number): void {
    APP.BIZ.Additive('BIZImprintChoice', this.card.id, place, this.changed);
  }
}

/** Imprints for a card, those without a wearer first. */
class BIZImprintChoice extends ChoiceList {
  private cardId = 0;
  private place = 0;
  private done!: () => void;

  /**
   * Has to run before `makeRecord`, which reads all three values; the initial zeros name no real
   * card.
   */
  override OnOpen(cardId: number, place: number, done: () => void): void {
    Object.assign(this, { cardId, place, done });
  }

  protected override makeRecord() {
    const { cardId, place, done } = this;
    // Leaves out what this card already wears. Free imprints sort as 0 and worn ones as 1, then
    // the negated `Rare` puts higher values first, and `id` settles ties. A free one of rarity 3
    // thus comes before a worn one of rarity 5. `filter` copies, so the bag keeps its order.
    const imprints = APP.DATA.DNAImprintBag.Array.filter(({ ownerid }) => ownerid !== cardId).sort(
      by(
        ({ ownerid }) => Number(ownerid > 0),
        ({ cfg }) => -cfg.Rare,
        ({ id }) => id,
      ),
    );
    return {
      title: '印记',
      nothing: word('no_imprints'),
      choices: imprints.map((imprint) => ({
        piece: { item: imprint.id, wearer: imprint.ownerid },
        name: GetColoredName(imprint.id),
        text: imprintText(imprint),
        action: {
          text: imprint.ownerid ? '借来' : '盖上',
          tone: 'green' as const,
          // Taking an imprint from another card uses the same request, without naming the former
          // wearer.
          go: () =>
            mark(cardId, place, imprint.uid, () => {
              // Runs only when the request is through, so the list stays open until then.
              this.Leave();
              done();
            }),
        },
      })),
    };
  }
}

registerController('BIZTapDNA', BIZTapDNA);
registerController('BIZImprintChoice', BIZImprintChoice);
registerCardTab({
  index: 7,
  screen: 'BIZTapDNA',
  name: '印记',
  picture: 'tab/imprint',
  // Needs both an empty place and an imprint nobody wears; one that could be taken from another
  // card doesn't count.
  hasNews: ({ markids }) => markids.includes(0) && hasFree(),
  opensWith: FunctionType.DNAImprint,
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapDNA: BIZTapDNA;
    BIZImprintChoice: BIZImprintChoice;
  }
}
