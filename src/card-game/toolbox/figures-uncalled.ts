import { resourceManager } from '../../core/resources/resource-manager.ts';
import type { Node } from '../../engine/node/node.ts';
import { APP } from '../ground/app.ts';
import { CARD_GAME } from '../ground/views.ts';
import { NucleusConfig } from '../tables/cards.ts';
import { type Names, namesOf } from '../wire/names.ts';
import { GetCharacterQSpine, type OnLoaded, showPrefab } from './figures.ts';
import { itemPath } from './widgets/pictures.ts';

/** An effect of fights: "slash", "burst" or "charge". */
export const GetEffect = (name: string, parent: Node, onLoaded?: OnLoaded): Node =>
  showPrefab(`fight/${name}`, parent, onLoaded);
export const GetCoreBattlePrefab = GetEffect;

/** The light behind a clone's cell; null for other goods, which have none. */
export const GetItemUIEffect = (itemId: number, parent: Node): Node | null =>
  NucleusConfig.Get(itemId) ? GetEffect('charge', parent) : null;

/** One of the player's own cards, in the skin that it wears. */
export const GetCharacterWithSkinQSpine = (cardId: number, parent: Node, onLoaded?: OnLoaded): Node =>
  GetCharacterQSpine(APP.DATA.CardSkins.GetCardSkin(cardId), parent, onLoaded);

// Cards have no second, larger figure: the one there is scales.
export const GetCharacterSpine = GetCharacterQSpine;
export const GetCharacterWithSkinSpine = GetCharacterWithSkinQSpine;

/** Resolves with the figure once it is loaded. */
export const GetCharacterSpine$ = (id: number, parent: Node): Promise<Node> =>
  new Promise((resolve) => GetCharacterQSpine(id, parent, resolve));

/** The `given` figure, or else a new one. */
export const GetCharacterWithSkinQSpineOri = (id: number, parent: Node, given?: Node | null): Node =>
  given ?? GetCharacterQSpine(id, parent);
export const GetCharacterWithRedSkinQSpine = GetCharacterWithSkinQSpineOri;

/** Shows the card that speaks at the end of a fight, beside its place in the result's view. */
export function ShowBattleResultSpine(view: Node, hasWon: boolean): Node | null {
  const place = view.find(hasWon ? 'win/spine_Win' : 'lose/spine_Lose');
  const card = APP.BattleHandler?.randomGirlID;
  if (!place || !card) return null;
  const figure = GetCharacterSpine(card, place);
  figure.setPosition(hasWon ? 800 : -900, 0);
  return figure;
}

type Getter = (id: number, parent: Node) => Node;

/** The same getter under several names. */
function each<Text extends string>(getter: Getter, names: Text): Record<Names<Text>, Getter> {
  return Object.fromEntries(namesOf(names).map((name) => [name, getter])) as Record<Names<Text>, Getter>;
}

const effects =
  (name: string): Getter =>
  (_id, parent) =>
    GetEffect(name, parent);

const items =
  (path: (id: number) => string): Getter =>
  (id, parent) => {
    const node = resourceManager.loadSprite(path(id), CARD_GAME);
    parent.addChild(node);
    return node;
  };

/** Figures, effects and objects by their numbers: `Figures.GetHotspringFoam(1, ui.water)`. */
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
  ...each(
    items(itemPath),
    'GetFurniturePrefab GetLimitThemePrefab GetDynamicEmoji GetSeasonDynamicEmoji GetWarTokenPrefab',
  ),
  ...each(
    items(() => 'item/racing-car'),
    'GetCarSpine GetAirDrop',
  ),
};
