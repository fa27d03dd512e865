import type { Card } from '../../data/cards/card.ts';
import { firstStep, type PanelRecord, type PanelRow, withPanel } from '../../panels/panel.ts';
import { placePrice } from '../../rules/resonance.ts';
import { APP, askOnce, C2S, faceOf, plainName, registerController, word } from '../../toolbox/index.ts';

const LEVEL_PAGE = 1;

/** The cards that weaker ones can learn from, and the places in which they do. */
export class BIZGirlResonance extends withPanel((panel) => {
  const { Resonance, CardBag } = APP.DATA;
  const [level, awake] = Resonance.GetMinResonance();
  const done = () => panel.Refresh();
  const seat = (pos: number, baseid: number) =>
    askOnce(C2S('cultivate.ResonanceOnBattle'), { pos, baseid }, done);

  /** Whoever has grown further by himself would only lose. */
  const canGain = ({ id, originLevel }: Card) =>
    originLevel < level && !Resonance.isResonanceGirl(id) && !Resonance.isPositionGirl(id);

  const learners = CardBag.Array.filter(canGain);
  const choose = (pos: number) =>
    APP.BIZ.Additive('BIZCardChoice', {
      title: '谁来跟着长',
      note: `坐下就是${level}级，一口饭都不用吃`,
      cards: learners.sort((a, b) => b.cfg.Rarity - a.cfg.Rarity || b.level - a.level).map(({ id }) => id),
      choose: (id) => seat(pos, id),
    });

  const places = Resonance.PositionGirls()
    .reverse()
    .map(({ pos, baseid }): PanelRow => {
      const card = CardBag.Get(baseid);
      if (!card) {
        return {
          picture: 'item/bed',
          rarity: 1,
          name: `${pos}号铺位`,
          text: learners.length ? '空着，被子还是热的' : '空着，还没有人比他矮',
          action: learners.length ? { text: '请人', tone: 'green', go: () => choose(pos) } : undefined,
        };
      }
      return {
        picture: faceOf(baseid),
        rarity: card.cfg.Rarity,
        name: plainName(baseid),
        text: `自己${card.originLevel}级，现在${card.level}级`,
        action: { text: '请出来', tone: 'coral', go: () => seat(pos, 0) },
      };
    });

  const price = placePrice(Resonance.GetBuyCount());
  const more: PanelRow[] = price
    ? [
        {
          picture: 'item/hammer',
          rarity: 1,
          name: '再搭一个铺位',
          text: '床板现成的，差几颗钉子',
          action: {
            text: '搭',
            price: { value: price[0], size: price[1] },
            go: () => askOnce(C2S('cultivate.ResonanceUnlockPos'), {}, done),
          },
        },
      ]
    : [];

  const weakest = Resonance.ResonanceGirls().at(-1);
  const feed: PanelRecord['next'] = weakest && {
    text: `先喂${plainName(weakest.id)}`,
    go: () => APP.BIZ.Active('BIZCardHome', Resonance.ResonanceGirls(), weakest.uniqueId, LEVEL_PAGE),
  };

  const sources = Resonance.ResonanceGirls().map(
    (card): PanelRow => ({
      picture: faceOf(card.id),
      rarity: card.cfg.Rarity,
      name: plainName(card.id),
      text: `${card.level}级，${word('HonorLevel', card.awakeLevel)}。带大家一起长`,
    }),
  );

  return {
    title: '共鸣',
    line: '强的带着弱的，弱的躺着变强',
    scene: 'bunks',
    state: {
      text: `${level}级`,
      note: word('HonorLevel', awake),
      hint: weakest && `强的里${plainName(weakest.id)}最矮，他说了算`,
    },
    rows: [...places, ...more, ...sources],
    next: firstStep(places) ?? (learners.length ? undefined : feed),
  };
}) {}

registerController('BIZGirlResonance', BIZGirlResonance);

declare module '../../../core/screens.ts' {
  interface Screens {
    BIZGirlResonance: BIZGirlResonance;
  }
}
