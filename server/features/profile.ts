/*
 * Answers a client that looks at a player, by gathering what other features keep about that person
 * into a single reply. The person is looked up first, and everything else is read from him, not
 * from the player who asks.
 */
import { answer } from '../game/answers.ts';
import { lastMainStageWon } from './battle/results.ts';
import { cores } from './core.ts';
import { findPerson, publicProfile } from './people/people.ts';
import { character, gemPlans } from './pets.ts';
import { coreSkins, costumes, wallSkins, weaponSkins } from './skins.ts';
import { walls } from './wall.ts';

/** The public growth of another player. An empty reply makes the client say that there is no such player. */
answer('C2S_GetBattleUser', (player, { target_id, type }) => {
  // The id may also be the asking player's own; he is then shown like anyone else.
  const person = findPerson(player.world, target_id);
  if (!person) return { type };
  const hero = character(person);
  // `schPid` of the character names the gem plan in use. Without a plan of that `idx` the list of
  // gems is empty.
  const plan = gemPlans.of(person).find(({ idx }) => idx === hero.schPid);
  return {
    type,
    simple_user: {
      user: { id: person.id, ...publicProfile(person) },
      pets: [{ ...hero, jewells: plan?.jewells ?? [] }],
      core: cores.of(person),
      wall: walls.of(person),
      coreSkins: Object.values(coreSkins.of(person)),
      wpSkins: Object.values(weaponSkins.of(person)),
      petSkins: Object.values(costumes.of(person)),
      wallSkin: Object.values(wallSkins.of(person)),
      stageId: lastMainStageWon(person),
    },
  };
});
