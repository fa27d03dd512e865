/*
 * Answers whether the conditions named in the guide's table hold at this moment. allHold takes
 * parsed calls, looks each name up in checks and passes on the first argument alone. The answers
 * are read afresh from the player's data, the stored guide marks and the screens now open, so
 * nothing is cached here and repeated calls may differ. Progress uses the result both to start
 * steps and to skip those already done.
 */
import { SkillType } from '../config/kinds.ts';
import { ResTablesConfig } from '../config/res-tables-config.ts';
import { APP, type Controller } from '../core/app.ts';
import { GuidePrefs } from '../core/enums/guide-prefs.ts';
import { type Call, Syntax } from '../core/text/syntax.ts';
import { earnedChests } from '../data/stages/chests.ts';
import type { Screen } from '../ui/view/screen.ts';
import { find } from './controls.ts';

type Check = (argument?: string | number) => boolean;

const BATTLE = 'BIZBattle';
/** Controllers that the bag hides instead of closing. */
const BAG_DETAILS = ['BIZGemDetail', 'BIZRuneDetail'];

/**
 * Without a character there is nothing to count, so the player counts as wearing nothing.
 */
const isWearing = (): boolean => Object.keys(APP.DATA.PetData.GetCharacter()?.equips ?? {}).length > 0;
const hasRaisedSkill = (): boolean =>
  [...(APP.DATA.Core.Core?.skills.values() ?? [])].some((level) => level > 1);

/**
 * Looks at main skills only, while hasRaisedSkill accepts a level above 1 in any skill.
 */
const canRaiseSkill = (): boolean =>
  Object.values(ResTablesConfig.Ins.getTableByName('skillTable')).some(
    ({ id, type }) => type === SkillType.main && APP.DATA.Core.CanSkillLevelUp(id),
  );

const wins = () => [...APP.DATA.Stage.StageClearData.values()];
const hasTakenChest = (): boolean => wins().some(({ rd }) => rd.includes(1));
/**
 * Tells only that some cleared stage has earned a chest, not whether it was taken. ChestTakenNot
 * and ChestReached therefore ask hasTakenChest first.
 */
const isChestWaiting = (): boolean => wins().some(({ hpRate }) => earnedChests(hpRate) > 0);

/**
 * A focused screen without chapter data gives undefined and so never counts as showing an old
 * stage. Without a highest stage the comparison is with 0. If the highest stage is 12, then 11 is
 * old and 12 is not.
 */
function showsOldStage(): boolean {
  const home = APP.BIZ.Focus as (Controller & { SelectChapterData?: { id: number } }) | null;
  const shown = home?.SelectChapterData?.id;
  return shown !== undefined && shown < (APP.DATA.Stage.highestStage?.id ?? 0);
}

const hasDone = (key: string): boolean => APP.GUIDE.GetGuidePlayerPrefs(key) > 0;

/** Conditions by their names in `TableGuide`. A step starts, or counts as done, when all of its conditions hold. */
const checks: Record<string, Check> = {
  Focus: (name) => name === undefined || isOpen(String(name)),
  NotFocus: (name) => name === undefined || !isOpen(String(name)),

  /** Whether the node at this path is visible. */
  Shows: (path) => isShown(String(path)),
  ShowsNot: (path) => !isShown(String(path)),

  ChestTaken: hasTakenChest,
  // Not the plain opposite of ChestTaken: before any chest is earned both are false, so a step
  // waiting for either one stays back. The other pairs that also ask whether the player can act
  // now work the same way.
  ChestTakenNot: () => !hasTakenChest() && isChestWaiting(),
  /** Whether the first chest was taken, or can be: then the node at this path is visible. */
  ChestReached: (path) => hasTakenChest() || (isChestWaiting() && isShown(String(path))),

  /** Whether the home screen shows the newest stage, or none. */
  ShowsOldStageNot: () => !showsOldStage(),

  EquipWorn: isWearing,
  EquipWornNot: () => !isWearing() && APP.DATA.EquipmentBag.Array.length > 0,

  SkillRaised: hasRaisedSkill,
  SkillRaisedNot: () => !hasRaisedSkill() && canRaiseSkill(),

  GemInlayed: () => hasDone(GuidePrefs.GUIDE_FIRST_INLAYED_GEM),
  GemInlayedNot: () =>
    !hasDone(GuidePrefs.GUIDE_FIRST_INLAYED_GEM) &&
    APP.DATA.GemsBag.Array.some(({ id }) => APP.Helper.GemHelper.CheckInlayRed(id)),

  EquipForged: () => hasDone(GuidePrefs.GUIDE_FIRST_FORGED_EQUIP),
  EquipForgedNot: () => !hasDone(GuidePrefs.GUIDE_FIRST_FORGED_EQUIP) && APP.DATA.PetData.CanEquipStrengh(),

  WeaponSkillEquiped: () => hasDone(GuidePrefs.GUIDE_FIRST_INLAYED_RUNE),
  WeaponSkillEquipedNot: () =>
    !hasDone(GuidePrefs.GUIDE_FIRST_INLAYED_RUNE) && APP.DATA.PetData.CanWearRune(),

  /** Neither condition holds for a locked mode. */
  NewFuncChecked: (id) => !isMode(id) || (isModeOpen(id) && hasTried(id)),
  // An id outside 5000 to 5999, or none at all, fulfils both conditions. For an open mode exactly
  // one of the two holds, depending on its stored mark.
  NewFuncCheckedNot: (id) => !isMode(id) || (isModeOpen(id) && !hasTried(id)),

  // Holds only while the battle screen has the focus. A battle id without a row in the table gives
  // false instead of failing on functionId.
  EnteredBattle: (kind) => {
    const battle = ResTablesConfig.Ins.getTableByName('battleInfoTable')[APP.GUIDE.battleId];
    return APP.BIZ.Focus?.Name === BATTLE && battle !== undefined && battle.functionId === kind;
  },
};

/** Whether all conditions hold. Unknown names count as fulfilled. */
export const allHold = (conditions: readonly Call[]): boolean =>
  conditions.every(({ name, args }) => checks[name]?.(args?.[0]) ?? true);

const isShown = (path: string): boolean => find(Syntax.Path2Sturcture(path)) !== null;

const isMode = (id?: string | number): id is number => typeof id === 'number' && id >= 5000 && id <= 5999;
const isModeOpen = (id: number): boolean => APP.Helper.ConditionHelper.IsFunctionOpenNew(id, true);
/**
 * The id is appended to the key, so each mode has a mark of its own.
 */
const hasTried = (id: number): boolean => hasDone(GuidePrefs.GUIDE_FUNC_CHECKED + id);

function isOpen(name: string): boolean {
  const trunk = APP.BIZ.Focus;
  // Ordinary screens count as open if they have the focus or are an active branch below the
  // focused one. Without any focus nothing is open.
  if (!BAG_DETAILS.includes(name)) return !!trunk && (trunk.Name === name || hasBranch(trunk, name));
  // A hidden bag detail remains a branch of the bag, so its node's visibility decides.
  const detail = trunk?.Name === 'BIZBag' ? (trunk.GetBranch(name) as Screen | null) : null;
  return !!detail?.ui?.node.active;
}

function hasBranch(owner: Controller, name: string): boolean {
  // The search also descends into inactive branches; only the branch with the wanted name has to
  // be active itself.
  const branches = [...owner.BranchDic.values(), ...owner.BranchFallBackDic.values()];
  return branches.some((branch) => (branch.Name === name && branch.IsActive) || hasBranch(branch, name));
}
