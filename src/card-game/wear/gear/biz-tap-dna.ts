import { by } from '../../data/goods/orders.ts';
import type { DNAImprint } from '../../data/worn/imprints.ts';
import { registerCardTab } from '../../panels/card-pages.ts';
import { FunctionType } from '../../tables/enums/functions.ts';
import { ItemConfig } from '../../tables/goods.ts';
import {
  APP,
  askOnce,
  C2S,
  GetColorById,
  GetHaveColorStr,
  GetInbornDescribe,
  registerController,
  word,
} from '../../toolbox/index.ts';
import { type PageTold, WearPage } from '../look/page.ts';
import { ChoiceList } from '../look/sheet.ts';

export const imprintText = ({ cfg }: DNAImprint): string =>
  GetInbornDescribe(cfg.PassiveType, cfg.PassiveTarget, cfg.PassiveParams);

const nameOf = (id: number) => ItemConfig.Get(id)?.name ?? '';

const hasFree = () => APP.DATA.DNAImprintBag.Array.some(({ ownerid }) => !ownerid);

function mark(knightid: number, pos: number, markid: number, done: () => void): void {
  askOnce(C2S('cultivate.UserMarkChange'), { knightid, pos, markid }, done);
}

/** Marks that life has left on a card. */
export class BIZTapDNA extends WearPage {
  protected override tell(): PageTold {
    const { card, chosen, changed } = this;
    const { DNAImprintBag } = APP.DATA;
    const imprints = card.markids.map((uid) => DNAImprintBag.GetDNA(uid));
    const now = imprints[chosen];
    const waits = hasFree();
    return {
      slots: imprints.map((imprint) => ({
        item: imprint?.id ?? 0,
        note: imprint ? nameOf(imprint.id) : '',
        hasNews: !imprint && waits,
      })),
      lines: [
        { head: '印记', note: `${imprints.filter(Boolean).length}/${imprints.length}` },
        ...imprints.flatMap((imprint) =>
          imprint
            ? [{ told: GetHaveColorStr(`${nameOf(imprint.id)}　${imprintText(imprint)}`), isReached: true }]
            : [],
        ),
        ...(imprints.some(Boolean) ? [] : [{ text: word('no_imprints_on') }]),
      ],
      actions: [
        ...(now
          ? [{ text: '洗掉', tone: 'coral' as const, go: () => mark(card.id, chosen, 0, changed) }]
          : []),
        {
          text: now ? '换一个' : '盖一个',
          tone: 'gold',
          go: () => APP.BIZ.Additive('BIZImprintChoice', card.id, chosen, changed),
        },
      ],
    };
  }
}

/** The imprints that a card could carry, free ones first. */
export class BIZImprintChoice extends ChoiceList {
  private cardId = 0;
  private place = 0;
  private done!: () => void;

  override OnOpen(cardId: number, place: number, done: () => void): void {
    Object.assign(this, { cardId, place, done });
  }

  protected override tell() {
    const { cardId, place, done } = this;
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
        name: GetColorById(imprint.id, nameOf(imprint.id)),
        text: imprintText(imprint),
        action: {
          text: imprint.ownerid ? '借来' : '盖上',
          tone: 'green' as const,
          go: () =>
            mark(cardId, place, imprint.uid, () => {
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
  hasNews: ({ markids }) => markids.includes(0) && hasFree(),
  isOpen: () => APP.Helper.ConditionHelper.IsFunctionOpen(FunctionType.DNAImprint),
});

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZTapDNA: BIZTapDNA;
    BIZImprintChoice: BIZImprintChoice;
  }
}
