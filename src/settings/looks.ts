import { C2S_ChangeRoleHead, C2S_WearFrame } from '../codec/index.ts';
import {
  APP,
  ask,
  CharacterBaseId,
  DEFAULT_FRAME,
  GetEnemyHeadIcon,
  GetFrameIcon,
  GetItemName,
  ResTablesConfig,
  type Sprite,
  textOf,
} from '../ui/index.ts';

/** A choice of looks that other players see: head pictures or frames. What brings them: `server/features/looks.ts`. */
export interface Look {
  all(): number[];
  worn(): number;
  isOwned(id: number): boolean;
  nameOf(id: number): string;
  draw(id: number, sprite: Sprite): void;
  /** `done` runs after the server has accepted. */
  wear(id: number, done: () => void): void;
}

const DEFAULT = 10703;
/** Item type of frames. */
const FRAMES = 48;

/** The character's own face, and those of its costumes. */
export const faces: Look = {
  all: () => {
    const costumes = Object.values(ResTablesConfig.Ins.getTableByName('TableMainCharacterSkin'));
    return [CharacterBaseId, ...costumes.map(({ id }) => id)];
  },
  worn: () => APP.DATA.Role.head,
  isOwned: (id) => id === CharacterBaseId || APP.DATA.Skin.GetIsHasSkin(id) !== null,
  nameOf: (id) => (id === CharacterBaseId ? textOf(DEFAULT) : GetItemName(id)),
  draw: GetEnemyHeadIcon,
  wear(id, done) {
    ask(C2S_ChangeRoleHead, { head: storedId(id, CharacterBaseId) }, (reply) => {
      APP.DATA.Role.head = reply.head || CharacterBaseId;
      done();
    });
  },
};

export const frames: Look = {
  all: () => ResTablesConfig.Ins.getItemsByType(FRAMES).map(({ id }) => id),
  worn: () => APP.DATA.Role.frame,
  isOwned: (id) => id === DEFAULT_FRAME || APP.DATA.HeadFrame.Dic.has(id),
  nameOf: GetItemName,
  draw: GetFrameIcon,
  wear(id, done) {
    ask(C2S_WearFrame, { frameId: storedId(id, DEFAULT_FRAME) }, (reply) => {
      APP.DATA.Role.frame = reply.frameId || DEFAULT_FRAME;
      done();
    });
  },
};

/** The server stores 0 for the default look. */
const storedId = (id: number, byDefault: number) => (id === byDefault ? 0 : id);
