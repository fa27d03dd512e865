// Start of the paths of pictures and figures in the resources. A name or number follows directly.

export const ItemIconPath = 'Textures/ItemIcon/';
export const EquipIconPath = 'Textures/EquipIcon/';
/** Large pictures of equipment. */
export const EquipImagePath = 'Textures/EquipImage/';
export const GemIconPath = 'Textures/GemIcon/';
export const GemMiniIconPath = 'Textures/GemIcon/MiniIcon/pic_setgems_';
/** Icons of equipment parts, and of rune slots: "lv" and the level. */
export const GemPartIconPath = 'Textures/GemIcon/PartIcon/';
export const GemPartBg = 'Textures/GemIcon/PartBg/pic_icon_small_equipment_di';

export const QualityPath = 'Quality/pic_Qualitybox_';
export const QualityBannerPath = 'Quality/pic_Equipment_frame_';
export const QualityTextBgPath = 'Quality/pic_pzmz_';
export const QualitySkillBgPath = 'Quality/pic_jny_';

export const SkillIconPath = 'Textures/SkillIcon/';
export const HeadPath = 'Textures/HeadIcon/';
export const HeadFramePath = 'Textures/FrameIcon/';
export const ActivityIconPath = 'Textures/ActivityIcon/';
export const FunctionICONPath = 'Textures/FunctionIcon/';
export const DevelopFeedbackTextruePath = 'Textures/Text/develop_';
export const RoleCostumeCardPath = 'Textures/Image/';
export const GuildIconPath = 'Textures/GuildIcon/pic_qz_';

export const RoleSpinePath = 'Role/';
export const WeaponSpinePath = 'Role/Weapon/';
export const WallPath = 'Wall/';
export const MonsterSpinePath = 'Animal/';
export const OtherSpinePath = 'Pet/';
