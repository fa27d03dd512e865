import { Code, refuse } from '../game/refusal.ts';
import { cards, history } from './belongings.ts';
import { answerNamed } from './named.ts';
import { profiles } from './player.ts';

// Stores which card the player's home screen shows, and which new cards he has looked at. Both are free.

answerNamed('useract.C2S_ThemedGirl', (player, { girl }) => {
  if (!cards.of(player)[girl]) refuse(Code.NOT_FOUND);
  profiles.of(player).defaulthome = girl;
});

answerNamed('useract.C2S_NewGirlsClick', (player, { girlbaseid }) => {
  const entry = history.of(player)[girlbaseid] ?? refuse(Code.NOT_FOUND);
  entry.value = 0;
});
