import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import { APP } from '../ground/app.ts';
import { CARD_GAME } from '../ground/views.ts';
import { NucleusConfig } from '../tables/cards.ts';
import { type Names, namesOf } from '../wire/names.ts';
import { figureOf, itemPath } from './widgets/pictures.ts';

type OnLoaded = ((figure: Node) => void) | null;

/** By its name. In a parent that has a size it is as large as it may be, with its feet on the parent. */
export const showFigure = (name: string, parent: Node, onLoaded?: OnLoaded): Node =>
  stand(`figure/${name}`, parent, onLoaded);

/** What a fight is lit with: "slash", "burst", "charge". */
export const GetEffect = (name: string, parent: Node, onLoaded?: OnLoaded): Node =>
  stand(`fight/${name}`, parent, onLoaded);

export const GetCoreBattlePrefab = GetEffect;

/** The light behind a clone's cell; other goods have none. */
export const GetItemUIEffect = (itemId: number, parent: Node): Node | null =>
  NucleusConfig.Get(itemId) ? GetEffect('charge', parent) : null;

function stand(path: string, parent: Node, onLoaded?: OnLoaded): Node {
  const fit = (figure: Node) => {
    const { width, height } = parent;
    if (width && height) figure.setScale(Math.min(1, width / figure.width, height / figure.height));
    onLoaded?.(figure);
  };
  return resourceManager.loadSpineHumanPrefab(path, parent, fit, CARD_GAME);
}

/** A card's figure, or that of a skin or a boss, in a new node which is there at once. */
export const GetCharacterQSpine = (id: number, parent: Node, onLoaded?: OnLoaded): Node =>
  showFigure(figureOf(id), parent, onLoaded);

/** As the player has dressed it. */
export const GetCharacterWithSkinQSpine = (cardId: number, parent: Node, onLoaded?: OnLoaded): Node =>
  GetCharacterQSpine(APP.DATA.CardSkins.GetCardSkin(cardId), parent, onLoaded);

// Nobody has a second figure for larger places: the one cast grows with them.
export const GetCharacterSpine = GetCharacterQSpine;
export const GetCharacterWithSkinSpine = GetCharacterWithSkinQSpine;

/** Gives the figure once it stands there. */
export const GetCharacterSpine$ = (id: number, parent: Node): Promise<Node> =>
  new Promise((resolve) => GetCharacterQSpine(id, parent, resolve));

/** The figure that is there already, or a new one. */
export const GetCharacterWithSkinQSpineOri = (id: number, parent: Node, given?: Node | null): Node =>
  given ?? GetCharacterQSpine(id, parent);
export const GetCharacterWithRedSkinQSpine = GetCharacterWithSkinQSpineOri;

// --- Whatever else stands somewhere, by its number

/** Whatever comes on wheels. */
const carPath = () => 'item/racing-car';

type Stand = (id: number, parent: Node) => Node;

function each<Text extends string>(stand: Stand, names: Text): Record<Names<Text>, Stand> {
  return Object.fromEntries(namesOf(names).map((name) => [name, stand])) as Record<Names<Text>, Stand>;
}

const effects =
  (name: string): Stand =>
  (_id, parent) =>
    GetEffect(name, parent);

const things =
  (path: (id: number) => string): Stand =>
  (id, parent) => {
    const node = resourceManager.loadSprite(path(id), CARD_GAME);
    parent.addChild(node);
    return node;
  };

/** `Figures.GetHotspringFoam(1, ui.water)` */
export const Figures = {
  ...each(
    GetCharacterQSpine,
    `GetCharacterQSpineDirect GetPetQSpine GetPetActQSpine GetSeasonCharacterSpine GetCommonActivitySpine
    GetHotSpringPrefab GetHotspringGirlHeadBack GetHotspringGirlHeadFront GetHotspringGirlBodyBack
    GetHotspringGirlBodyFront LoadDefendSanctuaryEnemy GetRelicPrefab`,
  ),
  ...each(effects('charge'), 'GetTeamAFKEFF_BG GetBattlePassActiveEFF_Back GetDynamicHeadFrame'),
  ...each(
    effects('awaken'),
    'GetTeamAFK_Middle GetTeamAFK_Forward GetBattlePassActiveEFF_Front GetTilePrefabs',
  ),
  ...each(effects('puff'), 'GetHotspringFoam'),
  ...each(things(itemPath), 'GetFurniturePrefab GetLimitThemePrefab GetSeasonDynamicEmoji GetWarTokenPrefab'),
  ...each(things(carPath), 'GetCarSpine GetAirDrop'),
};

/** The light around whoever has a clone's skill. */
export const GetCloneSkillEFFName = (isBehind: boolean): string => (isBehind ? 'charge' : 'awaken');
export const GetCloneSkillEFF = (isBehind: boolean): Node =>
  APP.Pool.pool_Eff.Get(GetCloneSkillEFFName(isBehind));
