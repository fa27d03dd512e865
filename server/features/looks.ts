import { item } from '../../content/tables/ids.ts';
import { answer } from '../game/answers.ts';
import { Code, refuse } from '../game/refusal.ts';
import { frames } from './bag.ts';
import { costumes } from './skins.ts';
import { users } from './user.ts';

// The head and frame that other players see: free to change at any time. 0 is the default, which everybody has. Faces
// come with costumes, frames from shops (`content/tables/goods/shops.ts`) and gift codes.
answer('C2S_ChangeRoleHead', (player, { head }) => {
  const face = head === item.character ? 0 : head;
  if (face && !costumes.of(player)[face]) refuse(Code.NOT_FOUND);
  users.of(player).head = face;
  return { head: face };
});

answer('C2S_WearFrame', (player, { frameId }) => {
  const frame = frameId === item.frame ? 0 : frameId;
  if (frame && !frames.of(player)[frame]) refuse(Code.NOT_FOUND);
  users.of(player).frame = frame;
  return { frameId: frame };
});
