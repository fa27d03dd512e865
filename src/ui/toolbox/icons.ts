import { ResTablesConfig } from '../../config/res-tables-config.ts';
import type { RowOf } from '../../config/tables/index.ts';
import { APP } from '../../core/app.ts';
import { CharacterBaseId } from '../../core/enums/default-looks.ts';
import { DevelopType, ItemMajorType } from '../../core/enums/game.ts';
import { Bundle_Name } from '../../core/resources/bundle-name.ts';
import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import { assets } from '../../engine/assets/assets.ts';
import type { Sprite } from '../../engine/look/sprite.ts';
import {
  ActivityIconPath,
  DevelopFeedbackTextruePath,
  EquipIconPath,
  EquipImagePath,
  FunctionICONPath,
  GemIconPath,
  GemMiniIconPath,
  GemPartBg,
  GemPartIconPath,
  GuildIconPath,
  HeadFramePath,
  HeadPath,
  ItemIconPath,
  QualityPath,
  RoleCostumeCardPath,
  SkillIconPath,
} from './paths.ts';

type Item = RowOf<'TableItem'>;
type Target = Sprite | null | undefined;
type Coming = Promise<Picture | null>;

/** Shown instead of a missing picture. */
const MISSING_PICTURE = `${ItemIconPath}0`;

const getItem = (id: number | string) => ResTablesConfig.Ins.getItemData(id);

/** Splits a path with a bundle, such as "card-game:item/waffle". */
export function splitPath(path: string): [path: string, bundle: string] {
  const [bundle, inner] = path.includes(':') ? path.split(':') : [Bundle_Name.RESOURCES, path];
  return [inner!, bundle!];
}

/**
 * The path, or `otherwise` if there is no such picture. Decided before loading, so that a late fallback can't replace
 * a newer picture.
 */
function pathOrDefault(path: string, otherwise = MISSING_PICTURE): string {
  const [inner, bundle] = splitPath(path);
  return assets.has(`${bundle}:${inner}`, 'picture') ? path : otherwise;
}

/** Loads a picture into a sprite. Doesn't show or hide its node. */
function loadInto(path: string, sprite: Target): Coming {
  const [inner, bundle] = splitPath(path);
  return resourceManager.putSprite$(inner, sprite, bundle);
}

// --- Items

function itemPath({ type, icon }: Item): string {
  if (icon.includes(':')) return icon;
  if (type === ItemMajorType.Equip) return EquipIconPath + icon;
  return (type === ItemMajorType.Gem || type === ItemMajorType.Rune ? GemIconPath : ItemIconPath) + icon;
}

export function itemIcon(item: Item | undefined): string {
  return item ? pathOrDefault(itemPath(item)) : MISSING_PICTURE;
}

/** The player's own partners have a quality that grows. */
function qualityOf({ id, type, quality }: Item): number {
  return (type === ItemMajorType.PET && APP.DATA.PetData.GetPetQuality(id)?.qu) || quality;
}

/** Sets the icon of an item and, in a second sprite, the frame of its quality. */
export function GetItemIcon$(
  item: number | string | Item,
  _unused?: unknown,
  icon?: Target,
  frame?: Target,
): Promise<[icon: Picture | null, frame: Picture | null]> {
  const row = typeof item === 'object' ? item : getItem(item);
  const back = row && frame ? loadInto(QualityPath + qualityOf(row), frame) : null;
  return Promise.all([loadInto(itemIcon(row), icon), back]);
}

/** The large picture of an equipment. */
export function GetEquipImage$({ icon }: Item, target: Target): Coming {
  return loadInto(pathOrDefault(EquipImagePath + icon), target);
}

/** The card-sized picture of a costume. */
export async function GetRoleCard$(itemId: number, card: Target, frame: Target): Promise<void> {
  const item = getItem(itemId);
  if (!item) return;
  await Promise.all([
    loadInto(QualityPath + item.quality, frame),
    loadInto(pathOrDefault(RoleCostumeCardPath + item.icon), card),
  ]);
}

// --- Gems

/** The icon of the equipment part for which a gem is made. */
export async function GetGemPartIcon$(gemId: number, part: Target, back: Target): Promise<void> {
  const gem = ResTablesConfig.Ins.getTableByName('TableGem')[gemId];
  const item = getItem(gemId);
  if (gem && item)
    await Promise.all([loadInto(GemPartIconPath + gem.part, part), loadInto(GemPartBg + item.quality, back)]);
}

/** The small icon of the gem in a slot, or of an empty slot. */
export function GetGemMiniIcon$(sprite: Target, gemId?: number | null): Coming {
  const item = gemId ? getItem(gemId) : undefined;
  if (gemId && !item) console.error(`Gem id: ${gemId} config not exist.`);
  return resourceManager.loadSprite$(GemMiniIconPath + (item?.quality ?? 0), sprite);
}

// --- Players

/** A player's head icon (not an enemy's). 0 is the default head. */
export function GetEnemyHeadIcon(headId: number, sprite: Target): Coming {
  const head = headId || CharacterBaseId;
  return loadInto(pathOrDefault(HeadPath + head, itemIcon(getItem(head))), sprite);
}

/** The frame around a player's head. */
export async function GetFrameIcon(frameId: number, sprite: Target): Coming {
  const item = getItem(frameId);
  return item ? loadInto(pathOrDefault(HeadFramePath + item.icon, itemIcon(item)), sprite) : null;
}

// --- Skills, functions, activities, praise

export async function GetSkillIcon$(skillId: number, sprite: Target): Coming {
  const skill = ResTablesConfig.Ins.getTableByName('skillTable')[skillId];
  return skill ? loadInto(pathOrDefault(SkillIconPath + skill.icon), sprite) : null;
}

export function GetFunctionICON$(functionId: number, sprite: Target): void {
  const icon = ResTablesConfig.Ins.getTableFunOpen()[functionId]?.icon;
  if (icon) resourceManager.loadSprite$(FunctionICONPath + icon, sprite);
}

/** A guild's badge by its number. */
export function GetGuildIcon(badge: number, sprite: Target): Coming {
  return loadInto(GuildIconPath + badge, sprite);
}

export function GetActivityIcon(iconId: number, sprite: Target): Coming {
  return loadInto(pathOrDefault(ActivityIconPath + iconId, itemIcon(getItem(iconId))), sprite);
}

const UPGRADE_PICTURES = {
  [DevelopType.ItemActive]: 'jhcg',
  [DevelopType.QualityUp]: 'pzts',
  [DevelopType.StrenghUp]: 'qhcg',
  [DevelopType.LevelUp]: 'sjcg',
  [DevelopType.StarUp]: 'sxcg',
} as const;

/** The picture that praises an upgrade. */
export function GetDevelopFeedbackTex$(kind: DevelopType, sprite?: Target): Coming {
  return loadInto(DevelopFeedbackTextruePath + UPGRADE_PICTURES[kind], sprite);
}
