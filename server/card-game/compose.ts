import { GetComposeNeedCount, pieceOf } from '../../src/card-game/rules/pieces.ts';
import { CharacterConfig } from '../../src/card-game/tables/cards.ts';
import { ResArmsConfig, SkinConfig } from '../../src/card-game/tables/goods.ts';
import { Code, refuse } from '../game/refusal.ts';
import { arms, cards, skins } from './belongings.ts';
import { checkCount } from './check-request.ts';
import { gain, spend } from './goods.ts';
import { answerNamed } from './named.ts';

// Makes cards and items out of pieces: `src/card-game/rules/pieces.ts` says how many. It costs nothing else and has no
// daily limit. Also puts on skins, which is free.

answerNamed('cs.C2S_SyntheticFragments', (player, { id, num }) => {
  const piece = pieceOf(id) ?? refuse(Code.NOT_FOUND);
  checkCount(num, Number.POSITIVE_INFINITY);
  // The player has at most one of each card and of each shared gear; further pieces make it grow
  const isSingle = CharacterConfig.Get(id) ?? ResArmsConfig.Get(id, 1);
  if (isSingle && (num > 1 || cards.of(player)[id] || arms.of(player)[id])) refuse(Code.USED_UP);
  spend(player, [[piece, num * GetComposeNeedCount(id)]]);
  gain(player, [[id, num]]);
});

answerNamed('cultivate.C2S_WearSkin', (player, { skin_id, flag, kid }) => {
  const { buyskins, wearoff, skin_ids } = skins.of(player);
  if (!cards.of(player)[kid]) refuse(Code.NOT_FOUND);
  if (flag && (SkinConfig.Get(skin_id)?.GirlID !== kid || !buyskins.includes(skin_id)))
    refuse(Code.NOT_FOUND);
  const worn = skin_ids.findIndex(({ knight_baseid }) => knight_baseid === kid);
  if (worn >= 0) skin_ids.splice(worn, 1);
  if (!flag) return;
  skin_ids.push({ knight_baseid: kid, skin_id });
  if (wearoff.includes(skin_id)) wearoff.splice(wearoff.indexOf(skin_id), 1);
});
