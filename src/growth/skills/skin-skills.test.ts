/*
 * Plays a home game through the costume skills' page and checks that a refused request changes
 * neither the character's set nor the button, and that an accepted one changes both.
 */
import { beforeEach, expect, it } from 'vitest';
import { HomeGame, POPPED } from '../../../test/game/home-game.ts';
import { pass, tap } from '../../engine/testing.ts';
import { APP, Label, List } from '../../ui/index.ts';

const VIEW = 'UICostumeSkillEquip';
const COSTUME = 905020;

let game: HomeGame;

beforeEach(async () => {
  game = await HomeGame.start({ level: 60 });
});

it('equips and takes off the skills of owned costumes, after each reply', async () => {
  game.give([0, COSTUME, 1]);
  // The page lists only the cards of activated skins, so owning the costume would leave the list
  // empty.
  await game.ask('C2S_PetSkinAct', { petSkinId: COSTUME });
  await game.popUp('BIZCostumeSkillEquip');
  const on = () => APP.DATA.PetData.GetCharacter()!.petSkinSkills.size;
  const list = APP.GUI.Search(VIEW, 'content/down/panel/list')!.getComponent(List)!;
  // Looks up the first row again at each use, so the test doesn't depend on the same node
  // surviving a refresh.
  const button = () => list.content!.children[0]!.find('btnEquip')!;
  const caption = () => button().getChild('label')!.getComponent(Label)!.text;
  // The page updates its data in the reply's callback, so after a refusal the count stays 0 and
  // the caption still offers to equip.
  game.refusing.set('C2S_SkinSkillOnOff', 1002);
  await tap(button());
  await pass(2);
  expect([on(), caption()]).toEqual([0, '装备']);
  game.refusing.clear();
  await tap(button());
  await pass(POPPED);
  expect([on(), caption()]).toEqual([1, '卸下']);
});
