import { SkinKind } from '../../../src/core/enums/game.ts';
import { answer } from '../../game/answers.ts';
import { Code, refuse } from '../../game/refusal.ts';
import { Parameter, parameter, tables } from '../../tables.ts';
import { character } from '../pets.ts';
import { coreSkins, costumes, wallSkins } from '../skins.ts';

/**
 * By kind of skin: the list of equipped skills in the character's record, and the parameter that limits their number.
 */
const KINDS = {
  [SkinKind.Core]: {
    skins: coreSkins,
    table: 'TableCoreSkin',
    list: 'coreSkinSkills',
    limit: Parameter.CoreSkills,
  },
  [SkinKind.Wall]: {
    skins: wallSkins,
    table: 'TableWallSkin',
    list: 'wallSkinSkills',
    limit: Parameter.WallSkills,
  },
  [SkinKind.Costume]: {
    skins: costumes,
    table: 'TableMainCharacterSkin',
    list: 'petSkinSkills',
    limit: Parameter.CostumeSkills,
  },
} as const;

const OFF = 1;

/** Equips a skin's skill or takes it off, free and at any time. `skillId` is the skill's card. */
answer('C2S_SkinSkillOnOff', (player, { tp, skillId, skinTp }) => {
  const { skins, table, list, limit } = KINDS[skinTp as SkinKind] ?? refuse(Code.NOT_FOUND);
  const hero = character(player);
  const others = (hero[list] ?? []).filter(({ K }) => K !== skillId);
  hero[list] = others;
  if (tp === OFF) return { tp, skillId, skinTp };
  const skin = Object.values(tables[table]).find(({ add_attrs }) => add_attrs[0]?.[1] === skillId);
  if (!skin || !skins.of(player)[skin.id]?.ac) refuse(Code.NOT_FOUND);
  if (others.length >= parameter(limit)) refuse(Code.NO_PLACE);
  hero[list] = [...others, { K: skillId, V: 1 }];
  return { tp, skillId, skinTp };
});
