import type { Node } from '../../../engine/node/node.ts';
import { APP } from '../../ground/app.ts';
import { addToHelper } from '../../ground/records.ts';
import { experienceIn } from '../../rules/gems.ts';
import { GemConfig, GemFeatureConfig } from '../../tables/goods.ts';
import { canFillGemSlot } from './gem-slots.ts';
import type { CardGem } from './gems.ts';

function showStars(stars: Node, isLit: (star: number) => boolean): void {
  stars.active = true;
  for (const star of stars.children) star.active = isLit(Number(star.name.replace('star_', '')));
}

const questions = {
  /** The experience that a gem was fed, and what the gem itself is worth. */
  GetGemExp: (gem: CardGem): [fed: number, own: number] => [experienceIn(gem), gem.cfg.Exp],

  /** Shows a gem's quality as a row of stars, whose names are their numbers. */
  ShowNormalStars: (gemId: number, stars: Node): void =>
    showStars(stars, (star) => star <= (GemConfig.Get(gemId)?.GemQuality ?? 0)),
  /** Shows the one picture of a feature gem's quality: "star_3". */
  ShowFeatureStars: (gemId: number, stars: Node): void =>
    showStars(stars, (star) => star === GemFeatureConfig.Get(gemId)?.FeatureQuality),

  ShowRedot: canFillGemSlot,
  /** How brightly a card glows: one of the player's, or of the `other` player whose team is shown. */
  GemBrightLevel(cardId: number, other?: unknown): number {
    const card = other ? APP.Helper.OtherTeamHelper.cardBag.get(cardId) : APP.DATA.CardBag.Get(cardId);
    return card?.GemBrightLevel ?? 0;
  },
};

addToHelper('GemHelper', questions);

type Questions = typeof questions;

declare module './gem-requests.ts' {
  interface GemFunctions extends Questions {}
}
