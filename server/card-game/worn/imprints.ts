import { FunctionType } from '../../../src/card-game/tables/enums/functions.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { cards, imprints } from '../belongings.ts';
import { checkFunction } from '../conditions.ts';
import { answerNamed } from '../named.ts';

// Puts imprints on cards and takes them off, for free. Their effects: `DNAImprintConfig` in
// `content/card-game/tables/bonds.ts`.

answerNamed('cultivate.C2S_UserMarkChange', (player, { knightid, pos, markid }) => {
  checkFunction(player, FunctionType.DNAImprint);
  const card = cards.of(player)[knightid] ?? refuse(Code.NOT_FOUND);
  const before = imprints.of(player)[card.markids[pos] ?? refuse(Code.NO_PLACE)];
  const imprint = markid ? (imprints.of(player)[markid] ?? refuse(Code.NOT_FOUND)) : undefined;
  if (before) before.knightid = 0;
  // An imprint has one wearer: the previous one loses it
  const owner = imprint && cards.of(player)[imprint.knightid];
  if (owner) owner.markids = owner.markids.map((id) => (id === markid ? 0 : id));
  if (imprint) imprint.knightid = knightid;
  card.markids[pos] = markid;
});
