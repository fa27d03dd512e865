/*
 * Lists the interface nodes that can carry a red dot, and checks that these nodes exist. `place`
 * turns each short entry into a table row, where one row can stand for several similar nodes
 * through a "%s" in its path. `placesExist` fills in the same paths and looks up every resulting
 * node. `index.ts` registers it among the rules of the system tables, so a path has to change
 * together with the view that it points into.
 */
import { type Rule, seed } from '../seed.ts';

/** A node on which a red dot can appear, and the dot's offset from its middle. `args` replace the "%s" in the path. */
function place(id: number, path: string, offset: [number, number], scale = [1, 1], args: number[] = []) {
  // The table wants three factors for the scale, so a fixed 1 is added for depth: `[1.2, 1.2]`
  // becomes `[1.2, 1.2, 1]`. A negative factor mirrors the dot, as on the guild's button for
  // applications. `reference` is derived from the path and is empty when there is no "%s", so it
  // can't disagree with it. A path with "%s" needs `args`, as nothing else fills the gap.
  return { id, path, offset, scale: [...scale, 1], args, reference: path.includes('%s') ? [1] : [] };
}

/**
 * Arguments are the numbers in the nodes' names, and they don't always start at 0. The equipment
 * slots are numbered across both sides: 0 to 2 on the left and 3 to 5 on the right, while the
 * forge shows all six under one row. The chat's tabs with dots are 1 to 3.
 */
export const places = seed('TableRedDotCtrl', [
  place(10010, 'UIBottom/bottom_area/btn_shop', [50, 40]),
  place(10011, 'UIBottom/bottom_area/btn_role', [50, 40]),
  place(10012, 'UIBottom/bottom_area/btn_battle', [50, 40]),
  place(10013, 'UIBottom/bottom_area/btn_core', [50, 40]),
  place(10014, 'UIBottom/bottom_area/btn_family', [50, 40]),
  place(10020, 'UIHomeNewNew/main_game_area/btnAfk', [54, 30]),
  place(10021, 'UIChapterAfk/content/btnGet', [80, 40], [1.2, 1.2]),
  place(10022, 'UIHomeNewNew/main_game_area/btnPreChapter', [-26, 28], [1.1, 1.1]),
  place(10023, 'UIHomeNewNew/main_game_area/btnNextChapter', [-26, 28], [1.1, 1.1]),
  place(20010, 'UIShop/tapRoot/tapBtn%s', [50, 30], [1, 1], [0, 1, 2, 3]),
  place(20011, 'UIShop/root/UIShopTap0/normal/btnTen', [90, 30], [1.1, 1.1]),
  place(20012, 'UIShop/root/UIShopTap0/advanced/btnTen', [90, 30], [1.1, 1.1]),
  place(30010, 'UIBag/up/equipRoot/leftRoot/EquipSlot%s', [50, 54], [1.1, 1.1], [0, 1, 2]),
  place(30011, 'UIBag/up/equipRoot/rightRoot/EquipSlot%s', [50, 54], [1.1, 1.1], [3, 4, 5]),
  place(30012, 'UIEquipForge/down/equipBg/root/equip%s', [50, 54], [1.1, 1.1], [0, 1, 2, 3, 4, 5]),
  place(30013, 'UIGemInlay/content/down/btnForge', [130, 40], [1.2, 1.2]),
  place(30014, 'UIBag/down/TapGroup/tap%s', [70, 25], [1.1, 1.1], [0, 1, 2]),
  place(30015, 'UIEquipDevelop/bottom/bg/tapRoot/tap%s', [33, 45], [1, 1], [0, 1]),
  place(30016, 'UIEquipQualityUp/down/equipBg/root/equip%s', [50, 54], [1.1, 1.1], [0, 1, 2, 3, 4, 5]),
  place(30020, 'UIBag/down/BtnSynthesis', [66, 25]),
  place(30030, 'UIBag/up/btnLayout/btnWeapon', [26, 28]),
  place(30031, 'UIWeapon/bottom_area/bg/tapGroup/BottomTap%s', [33, 45], [1, 1], [0, 1]),
  place(30032, 'UIWeaponUpgrade/content/mid/btnUp', [96, 40], [1.2, 1.2]),
  place(30033, 'UIWeaponUpgrade/top_area/btnAchievement', [25, 35], [1.1, 1.1]),
  place(30034, 'UIWeaponSkillEquip/content/down/BtnSynthesis', [66, 25]),
  place(30040, 'UIBag/up/btnLayout/btnCostume', [26, 28]),
  place(30041, 'UICostume/BottomBack/bg/tapRoot/BottomTap%s', [33, 45], [1, 1], [0, 1]),
  place(30050, 'UIBag/up/btnLayout/btnPartner', [26, 28]),
  place(30051, 'UIPartner/BottomBack/bg/tapRoot/BottomTap%s', [33, 45], [1, 1], [0]),
  place(30052, 'UIPartnerDevelop/content/tapRoot/tap%s', [80, 40], [1, 1], [0, 1]),
  place(40010, 'UICore/btnSkin', [45, 35]),
  place(40011, 'UICoreSkin/BottomBack/bg/tapRoot/BottomTap%s', [33, 45], [1, 1], [0, 1]),
  place(50010, 'UIBases/root/btnGacha', [-33, -52]),
  place(50011, 'UIBases/root/btnCanteen', [115, -40]),
  place(50020, 'UIBases/root/btnCompetition', [100, -45]),
  place(50030, 'UIBases/root/btnWall', [25, -45]),
  place(50031, 'UIWall/BottomBack/bg/tapRoot/BottomTap%s', [33, 45], [1, 1], [0, 1, 2]),
  place(50032, 'UIWallUp/content/mid/btnUp', [130, 40], [1.3, 1.3]),
  place(50033, 'UIFriend/root/tapGroup/btn_1', [64, 24]),
  place(50034, 'UIFriend/root/tapGroup/btn_4', [64, 24]),
  place(50035, 'UIFriend/root/typepanel0/one_key_get', [90, 36]),
  place(50036, 'UIFriend/root/typepanel1/one_key_get', [90, 36]),
  place(50037, 'UIHomeNewNew/right_area/content/friend', [34, 27]),
  place(50038, 'UIHomeNewNew/right_area/content/mission', [34, 27]),
  place(50039, 'UIHomeNewNew/right_area/content/email', [34, 27]),
  place(50040, 'UIHomeNewNew/main_game_area/chat_btn', [33, 34]),
  place(50041, 'UIChat/content/tapRoot/tap%s', [68, 36], [1, 1], [1, 2, 3]),
  place(50042, 'UIBases/root/btnMonster', [130, 22]),
  place(50043, 'UIBases/root/btnAdventure', [100, -7]),
  place(50044, 'UIBases/root/btnGuild', [80, -70]),
  place(50045, 'UIGang/content/gang_task', [35, 45]),
  place(50046, 'UIGang/content/gang_jx', [35, 45]),
  place(50047, 'UIGang/content/gang_boss', [35, 45]),
  place(50048, 'UIGang/content/gang_shop', [35, 45]),
  place(50049, 'UIGang/content/gang_tuan_shop', [35, 45]),
  place(50050, 'UIGang/content/gang_center', [35, 45]),
  place(50051, 'UIGang/btnApplication', [-40, 40], [-1, 1]),
  place(50052, 'UIGangBoss/up/btnReward', [30, 30], [1.1, 1.1]),
  place(50053, 'UIBases/root/btnRank', [50, -108]),
  place(50054, 'UIRank/down/btnAward', [140, 38], [1.15, 1.15]),
  place(50055, 'UIArena/bottom/self/afkAward', [55, 55]),
  place(50056, 'UIArena/bottom/self/btnChallenge', [85, 25]),
]);

/** Nodes with red dots exist in their views. */
export const placesExist: Rule = ({ TableRedDotCtrl }, at) => {
  for (const { id, path, args } of Object.values(TableRedDotCtrl)) {
    // A row with arguments is checked once for each of them: 20010 gives `tapBtn0` to `tapBtn3`.
    // Without arguments, the path is checked as it stands. `replace` with a string changes only
    // the first match, so a path can hold just one "%s".
    for (const filled of args.length ? args.map((arg) => path.replace('%s', String(arg))) : [path]) {
      // Every node of a row is checked under the same id and column, since the table has only the
      // one path.
      at('TableRedDotCtrl', id, 'path').pointsAtAsset('node', filled);
    }
  }
};
