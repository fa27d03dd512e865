import { attribute } from '../../../src/config/attributes.ts';
import { wake } from '../battle/skills/families.ts';
import { wall } from '../battle/skills/wall.ts';
import { goods, item, things } from '../ids.ts';
import { getWay, items, itemType } from '../items.ts';
import { levels, rowsOf, type Seed, seed } from '../seed.ts';
import { textBlock } from '../texts.ts';
import { NORMAL_SHOT } from './weapon.ts';

const { say, texts } = textBlock(24);

type Triple = [number, number, number];
type SkinTable = 'TableWeaponSkin' | 'TableWallSkin' | 'TableCoreSkin' | 'TableMainCharacterSkin';
type Skin = [id: number, name: string, desc: string, quality: number, figure: string, skill?: number];

interface SkinFamily {
  table: SkinTable;
  type: number;
  /** Of the skins in rewards and costs. */
  kind: number;
  /** What pays for a star in place of a copy of the skin. */
  material: number;
  /** Cards for the skills that the skins bring begin here. */
  cards: number;
  star: Triple;
  /** What everybody wears who has no skin. */
  plain?: Skin;
  skins: Skin[];
}

const look = (figure: string) => ({ showBag: 0, spinePath: [figure] });
const skills = new Map(rowsOf('skillTable', wall).map((skill) => [skill.id, skill]));

/** Skins with their stars. The first star comes with the skin; each further one takes a copy of it, or the material. */
function family({ table, type, kind, material, cards, star, plain, skins }: SkinFamily): Seed[] {
  const cardOf = (i: number) => cards + 10 * i;
  return [
    items(
      say,
      type,
      [...(plain ? [plain] : []), ...skins].map(([id, name, desc, quality, figure]) => [
        id,
        name,
        desc,
        quality,
        { ...look(figure), ...getWay(6001) },
      ]),
    ),
    seed(
      'skillSelectTable',
      skins.flatMap(([, , , , , skill], i) => {
        if (!skill) return [];
        const { bulletName, desc = '' } = skills.get(skill)!;
        return [{ id: cardOf(i), title: bulletName, skillId: skill, content: desc, toSkill: [wake(skill)] }];
      }),
    ),
    seed(
      table,
      skins.map(([id, , , , , skill], i) => ({ id, add_attrs: skill ? [[1, cardOf(i), 1]] : [] })),
    ),
    seed(
      `${table}Up`,
      skins.flatMap(([id, , , , , skill], i) =>
        levels(1, 5, (level) => ({
          id: 10_000 + 100 * (i + 1) + level,
          skinId: id,
          level,
          cost1: level > 1 ? [[kind, id, 1] as Triple] : [],
          cost2: level > 1 ? [things(material, 1)] : [],
          add_attrs: table === 'TableCoreSkin' && skill ? [star, [1, cardOf(i), 1] as Triple] : [star],
        })),
      ),
    ),
  ];
}

const weapons = family({
  table: 'TableWeaponSkin',
  type: itemType.weaponSkin,
  kind: goods.weaponSkin,
  material: item.weaponStar,
  cards: 0,
  star: NORMAL_SHOT,
  plain: [item.weapon, '学徒法杖', '入学时统一发的，丢了要扣学分。', 2, '4001_Mage'],
  skins: [
    [item.weapon + 1, '星愿法杖', '杖尖住着一颗流星，许愿请排队。', 4, '4002_Star'],
    [item.weapon + 2, '熔心权杖', '握柄常年四十度，冬天抢手，夏天烫手。', 5, '4003_Flame'],
    [item.weapon + 3, '霜语长杖', '凑近了听，它在小声抱怨天气热。', 6, '4004_Frost'],
  ],
});

const walls = family({
  table: 'TableWallSkin',
  type: itemType.wallSkin,
  kind: goods.wallSkin,
  material: item.wallStar,
  cards: 90002011,
  star: [0, attribute.wallBlood, 500],
  plain: [item.wall, '橡木栅栏', '村民们一晚上赶出来的，钉子还是借的。', 2, '1901_Fence'],
  skins: [
    [item.wall + 1, '风车城墙', '磨面防怪两不误，转快了还会刮台风。', 5, '1902_Windmill', 30240],
    [item.wall + 2, '机关铁壁', '齿轮比砖还多，按错按钮概不负责。', 6, '1903_Iron', 30250],
  ],
});

const cores = family({
  table: 'TableCoreSkin',
  type: itemType.coreSkin,
  kind: goods.coreSkin,
  material: item.coreStar,
  cards: 90001011,
  star: [0, attribute.critDamage, 100],
  plain: [item.core, '机甲小方', '从废品站捡回来的伙计，开机要拍三下。', 2, '2101_Robot'],
  skins: [
    [item.core + 1, '招财机甲', '左手招财，右手砸财，金币袋子从不离身。', 5, '2102_Lucky', 30270],
    [item.core + 2, '百弩机甲', '背后插满长箭，坐公交从来没人敢挤。', 6, '2103_Archer', 30260],
  ],
});

const costumes = family({
  table: 'TableMainCharacterSkin',
  type: itemType.costume,
  kind: goods.costume,
  material: item.costumeStar,
  cards: 90003011,
  star: [0, attribute.attack, 50],
  skins: [
    [905020, '星际旅人', '头盔是真的，飞船还在分期付款。', 4, '9002_Astronaut', 40020],
    [905030, '森林精灵', '树叶缝的披风，会跟着季节换颜色。', 5, '9003_Elf', 40010],
    [905040, '寒夜伯爵', '怕大蒜，怕早起，就是不怕怪物。', 6, '9004_Vampire', 40030],
  ],
});

export const skins = [...weapons, ...walls, ...cores, ...costumes, texts];
