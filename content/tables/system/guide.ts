// The tutorial's steps: when each starts, what it asks for, what it says. How they run: `src/guide/biz-guider.ts`. They
// bring no rewards.

import type { RowSeedOf } from '../../../src/config/tables/index.ts';
import { seed } from '../seed.ts';

type Row = RowSeedOf<'TableGuide'>;
type Step = Omit<Row, 'id' | 'entry' | 'step' | 'nextEntry' | 'nextStep'>;

/** The steps of one tutorial, each followed by the next. */
function tutorial(number: number, steps: Step[]): Row[] {
  return steps.map((step, i) => {
    const last = i === steps.length - 1;
    return {
      id: number * 10 + i + 1,
      entry: number,
      step: i + 1,
      nextEntry: last ? 0 : number,
      nextStep: last ? 0 : i + 2,
      ...step,
    };
  });
}

/** A tutorial that leads through screens to something that the player hasn't done yet. */
function lesson(
  number: number,
  steps: [start: string, over: string, operation: string, ...controls: [string, ...string[]]][],
) {
  return tutorial(
    number,
    steps.map(([startCondition, overCondition, operation, ...paths], i) => ({
      startCondition,
      overCondition,
      operation,
      focus: paths[0].slice(0, paths[0].indexOf('/')),
      paths,
      delay: 0.5,
      save: i + 1,
    })),
  );
}

const tab = (button: string) => `UIBottom/bottom_area/${button}`;

/** A tutorial that leads to a mode when it is unlocked. */
function introduceMode(number: number, mode: number, card: string) {
  return lesson(number, [
    [
      `NewFuncCheckedNot(${mode})&&NotFocus(BIZBases)`,
      `NewFuncCheckedNot(${mode})&&Focus(BIZBases)`,
      'Click',
      tab('btn_family'),
    ],
    [
      'Focus(BIZBases)&&NotFocus(BIZAdventure)',
      'Focus(BIZAdventure)',
      'Click(BIZBases)',
      'UIBases/root/btnAdventure',
    ],
    [
      'Focus(BIZAdventure)',
      `NewFuncChecked(${mode})`,
      'Click(BIZAdventure)',
      `UIAdventure/actScroll/layout/${card}/btnChallenge`,
    ],
  ]);
}

const HOME = 'UIHomeNewNew/main_game_area';
const CHEST = `${HOME}/passInfo/box_1`;
/** Visible while the chest can be opened. */
const SHINE = `${CHEST}/effect`;

const takeChest = lesson(991, [
  [
    `ChestTakenNot&&Focus(BIZHome)&&ShowsNot(${SHINE})`,
    `ChestReached(${SHINE})`,
    'Click',
    `${HOME}/btnPreChapter`,
  ],
  [`ChestTakenNot&&Shows(${SHINE})`, 'ChestTaken', 'Click', CHEST],
  // Forward again, or the next battle would repeat the stage of the chest.
  [
    'ChestTaken&&Focus(BIZHome)',
    'ChestTaken&&Focus(BIZHome)&&ShowsOldStageNot',
    'Click',
    `${HOME}/btnNextChapter`,
  ],
]);

const wearEquipment = lesson(992, [
  ['EquipWornNot&&NotFocus(BIZBag)', 'EquipWornNot&&Focus(BIZBag)', 'Click', tab('btn_role')],
  [
    'Focus(BIZBag)&&NotFocus(BagTap1)&&NotFocus(BIZEquipCompare)',
    'Focus(BagTap1)',
    'Click(BIZBag)',
    'UIBag/down/TapGroup/tap1',
  ],
  [
    'Focus(BagTap1)&&NotFocus(BIZEquipCompare)',
    'Focus(BIZEquipCompare)',
    'BIZActiveListen(BIZEquipCompare)',
    'UIBag/down/Items/itemList/view/items/BagUnit',
  ],
  [
    'Focus(BIZEquipCompare)',
    'EquipWorn',
    'Click(BIZEquipCompare)',
    'UIEquipCompare/content/curSelectRoot/btnReplace',
  ],
]);

const raiseSkill = lesson(993, [
  ['SkillRaisedNot&&NotFocus(BIZCore)', 'SkillRaisedNot&&Focus(BIZCore)', 'Click', tab('btn_core')],
  [
    'Focus(BIZCore)&&NotFocus(BIZCoreUp)',
    'Focus(BIZCoreUp)',
    'BIZActiveListen(BIZCoreUp)',
    // On the first skill that can be upgraded
    'UICore/list/view/content/skill/redDot',
  ],
  ['Focus(BIZCoreUp)', 'SkillRaised', 'Click(BIZCoreUp)', 'UICoreUp/content/btnUp'],
]);

// The hand finds a skill by its red dot, but points at the middle of the skill: at the dot it would cover the next one.
raiseSkill[1]!.offset = [-66, -64, 0];

const inlayGem = lesson(1001, [
  ['GemInlayedNot&&NotFocus(BIZBag)', 'GemInlayedNot&&Focus(BIZBag)', 'Click', tab('btn_role')],
  [
    'Focus(BIZBag)&&Focus(BagTap0)&&NotFocus(BIZGemDetail)',
    'Focus(BIZGemDetail)',
    'BIZActiveListen(BIZGemDetail)',
    'UIBag/down/Items/itemList/view/items/BagUnit',
  ],
  [
    'Focus(BIZGemDetail)',
    'GemInlayed',
    'Click(BIZGemDetail)',
    'UIBag/down/Items/RootDetailInfo/UIGemDetail/left/down/btnRoot/btnInlay',
  ],
]);

const forgeEquipment = lesson(1002, [
  ['EquipForgedNot&&NotFocus(BIZBag)', 'EquipForgedNot&&Focus(BIZBag)', 'Click', tab('btn_role')],
  [
    'Focus(BIZBag)&&NotFocus(BIZGemInlay)',
    'Focus(BIZGemInlay)',
    'BIZActiveListen(BIZGemInlay,可以锻造了，点它！)',
    'UIBag/up/equipRoot/leftRoot/EquipSlot%s',
    'UIBag/up/equipRoot/rightRoot/EquipSlot%s',
  ],
  [
    'Focus(BIZGemInlay)&&NotFocus(BIZEquipForge)',
    'Focus(BIZEquipForge)',
    'Click(BIZGemInlay,点这里去锻造！)',
    'UIGemInlay/content/down/btnForge',
  ],
  [
    'Focus(BIZEquipForge)',
    'EquipForged',
    // Above the button, the bubble would cover the price.
    'Click(BIZEquipForge,一键锻造，攻击更高！,beside)',
    'UIEquipForge/down/btnQuickBoost',
  ],
]);

const equipRune = lesson(1006, [
  [
    'WeaponSkillEquipedNot&&NotFocus(BIZBag)',
    'WeaponSkillEquipedNot&&Focus(BIZBag)',
    'Click',
    tab('btn_role'),
  ],
  [
    'Focus(BIZBag)&&NotFocus(BIZWeapon)&&NotFocus(BIZWeaponSkillEquip)',
    'Focus(BIZWeapon)',
    'Click(BIZBag)',
    'UIBag/up/btnLayout/btnWeapon',
  ],
  [
    'Focus(BIZWeapon)&&NotFocus(BIZWeaponSkillEquip)',
    'Focus(BIZWeaponSkillEquip)',
    'Click(BIZWeapon)',
    'UIWeapon/bottom_area/bg/tapGroup/BottomTap2',
  ],
  [
    'Focus(BIZWeaponSkillEquip)&&NotFocus(BIZRuneDetail)',
    'Focus(BIZRuneDetail)',
    'BIZActiveListen(BIZRuneDetail)',
    'UIWeaponSkillEquip/content/down/Items/itemList/view/items/BagUnit',
  ],
  [
    'Focus(BIZRuneDetail)',
    'WeaponSkillEquiped',
    'Click(BIZRuneDetail)',
    'UIWeaponSkillEquip/content/down/Items/RootDetailInfo/UIRuneDetail/right/down/btnRoot/btnInlay',
  ],
]);

const inBattle = (kind: number) => `Focus(BIZBattle)&&EnteredBattle(${kind})`;
const MAIN = 1;
const FREE_MODE = 5;

/** A line of dialogue with a portrait. Use full-width commas in it, as half-width ones separate the arguments. */
const says = (portrait: 'Role' | 'Core', line: string): Step => ({
  operation: `Dialogue(1,${line},${portrait})`,
  focus: 'UIGuideDialogue',
  delay: 0.2,
  mask: 1,
});

const firstLines: Step[] = [
  says('Role', '法术学院可没教过，一个人怎么对付一群怪物！'),
  says('Core', '机甲小方开机成功。正在清点敌人……结论：很多。'),
  says('Role', '很多是多少？算了，你负责开火，我负责不让你停下！'),
  says('Core', '成交。开战前先挑一张技能卡，之后每打倒一批怪物，再挑一张。'),
  says('Role', '那要是选错了呢？'),
  says('Core', '没有选错的技能，只有没守住的城墙。挑吧，它们要来了！'),
];

/** Introduces a super bullet when the player can fire it for the first time. */
const superBullet = (number: number, button: number, line: string, name: string) =>
  tutorial(number, [
    { ...says('Core', line), startCondition: inBattle(MAIN), isTrigger: 1 },
    {
      operation: `Dialogue(2,点这里，发射${name}！)`,
      focus: 'TDStart',
      delay: 0.2,
      isTrigger: 1,
      paths: [`TDStart/uiNode/uiBattle/power/plusWidget/plusBtn${button}`],
    },
  ]);

const battles = [
  tutorial(
    2001,
    firstLines.map((line, i) => ({
      ...line,
      startCondition: i === 0 ? inBattle(MAIN) : '',
      maskAfter: i < firstLines.length - 1 ? 1 : 0,
    })),
  ),
  superBullet(2002, 2, '能量已满！「超威弹」可以上膛了：个头大，专打硬骨头。', '超威弹'),
  superBullet(2005, 3, '新弹种「散射弹」到货！怪物扎堆的时候，一把撒出去。', '散射弹'),
  superBullet(2006, 4, '新弹种「贯穿弹」到货！排着队来的，一枪穿过去。', '贯穿弹'),
  superBullet(2007, 5, '新弹种「弹射弹」到货！撞墙就拐弯，哪边都躲不掉。', '弹射弹'),
  tutorial(2003, [
    {
      startCondition: inBattle(FREE_MODE),
      operation: 'Slide(0,按住屏幕左右滑动，瞄准瓶子！)',
      focus: 'TDStart',
      delay: 0.2,
      paths: ['TDStart/uiNode/uiBattle/role'],
    },
  ]),
  tutorial(2004, [
    {
      ...says('Core', '辛苦啦！回去强化一番，下一仗更轻松！'),
      startCondition: inBattle(MAIN),
      isTrigger: 1,
    },
  ]),
];

export const guide = seed('TableGuide', [
  ...takeChest,
  ...wearEquipment,
  ...raiseSkill,
  ...inlayGem,
  ...forgeEquipment,
  ...introduceMode(1003, 5001, 'abyss'),
  ...introduceMode(1004, 5005, 'mutation'),
  ...introduceMode(1005, 5006, 'freeMode'),
  ...equipRune,
  ...battles.flat(),
]);
