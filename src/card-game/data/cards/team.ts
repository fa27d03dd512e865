import { SystemConfig } from '../../../config/legacy/system-config.ts';
import { type EventCallback, EventManager } from '../../../core/events/event-manager.ts';
import { EventType } from '../../../core/events/event-type.ts';
import { APP } from '../../ground/app.ts';
import { registerRecord } from '../../ground/records.ts';
import { ask, askWithRetry, C2S, hear, S2C } from '../../ground/requests.ts';
import { word } from '../../ground/words.ts';
import type { AroundCard, Attributes, CardSheet } from '../../rules/card.ts';
import { cloneAttributes } from '../../rules/clones.ts';
import { placeOf } from '../../rules/equipment-key.ts';
import { fillPlaces, orderByRole, spotsOf } from '../../rules/formation.ts';
import { dealTeams, roundTeams } from '../../rules/rounds.ts';
import { sheetOf, teamPower, teamSheets } from '../../rules/sheet.ts';
import type { SquadUnlockConfig } from '../../tables/cards.ts';
import { TeamType } from '../../tables/enums/cards.ts';
import { ItemConfig } from '../../tables/goods.ts';
import type { TeamRecord, TeamTypeRecord } from '../../wire/records.ts';
import { attributeCache, dropAttributeCaches } from '../attribute-cache.ts';
import type { CardPiece } from '../worn/equipment.ts';
import type { Card } from './card.ts';

export interface TeamsOfType {
  teamtype: number;
  teamidonbattle: number;
  /** By team ids, from 1. */
  teams: Record<number, TeamRecord>;
  /** Worn equipment, by packed keys (`rules/equipment-key.ts`); `Value` is the piece's id. */
  equipment_team: Record<number, { Key: number; Value: number }>;
}

/** Team types with fixed names: "Team 1", "Team 2" … */
const NUMBERED = [TeamType.GROUP_ARENA_TEAM, TeamType.Magic_Cube];

const { MAIN_TEAM } = TeamType;

/** The player's level that opens each place of a team. */
const placeLevels = () => SystemConfig.Get('TeamPosUnlockLevels') ?? [];

/**
 * The player's teams. "The line-up" is the main team that is on battle. Its cards strengthen each other, and all
 * screens show them with these bonuses. Levels and prices that open further teams: `content/card-game/tables/teams.ts`;
 * places of a team: `TeamPosUnlockLevels` in `parameters.ts` beside it.
 */
export class Team {
  readonly data = new Map<number, TeamsOfType>();

  Listen(): void {
    hear(S2C('cultivate.FightKnight'), (teams) => {
      this.InitByServer(teams);
      EventManager.TriggerListener(EventType.OnNeedCheckRedPoint);
    });
    EventManager.AddListener(EventType.OnTeamInfoChange, this.onChange);
  }

  /** Raised when the player's level or his clones change: they count in a card's power, too. */
  private readonly onChange: EventCallback = () => dropAttributeCaches();

  /** Merges the record: fields that it leaves out stay as they are. */
  InitByServer({ teamtype, teamidonbattle, teams = [], equipment_team = [] }: TeamTypeRecord): void {
    const known = this.data.get(teamtype) ?? { teamtype, teamidonbattle: 0, teams: {}, equipment_team: {} };
    known.teamidonbattle = teamidonbattle ?? known.teamidonbattle;
    for (const team of teams) known.teams[team.teamid] = team;
    for (const entry of equipment_team) known.equipment_team[entry.Key] = entry;
    this.data.set(teamtype, known);
    dropAttributeCaches();
  }

  ClearData(): void {
    this.data.clear();
    dropAttributeCaches();
  }

  Clear(): void {
    EventManager.RemoveListener(EventType.OnTeamInfoChange, this.onChange);
    this.ClearData();
  }

  // --- Teams

  GetTeamsInfoByType(type: number): TeamsOfType | undefined {
    return this.data.get(type);
  }

  GetTeamOnBattle(type: number): number {
    return this.data.get(type)?.teamidonbattle ?? 0;
  }

  IsTeamOnBattle(type: number, teamId: number): boolean {
    return this.GetTeamOnBattle(type) === teamId;
  }

  GetTeamInfo(type: number = MAIN_TEAM, teamId = this.GetTeamOnBattle(type)): TeamRecord | undefined {
    const team = this.data.get(type)?.teams[teamId];
    return team && NUMBERED.includes(type) ? { ...team, name: word('home_team', teamId) } : team;
  }

  /** The teams that can fight: the one on battle, and all without an empty place. */
  GetValidBattleTeams(type: number): TeamRecord[] {
    return Object.values(this.data.get(type)?.teams ?? {})
      .filter(({ teamid, baseids }) => this.IsTeamOnBattle(type, teamid) || baseids.every(Boolean))
      .flatMap(({ teamid }) => this.GetTeamInfo(type, teamid) ?? []);
  }

  /** What screens show for a team that the player has never filled. */
  GetEmptyTeam({ ID, Code }: InstanceType<typeof SquadUnlockConfig>): TeamRecord {
    return { teamid: ID, name: word(String(Code)), baseids: noCards(), formation: noCards() };
  }

  GetValidCardNum(type?: number, teamId?: number): number {
    return this.GetTeamInfo(type, teamId)?.baseids.filter(Boolean).length ?? 0;
  }

  // --- Cards in teams

  CardContains(
    cardId: number,
    type?: number,
    teamId?: number,
  ): [isThere: true, position: number] | [isThere: false, position?: undefined] {
    const position = this.GetTeamInfo(type, teamId)?.baseids.indexOf(cardId) ?? -1;
    return position < 0 ? [false] : [true, position];
  }

  CardIsLineUp(cardId: number, type?: number, teamId?: number): boolean {
    return this.CardContains(cardId, type, teamId)[0];
  }

  CardInsIsLineUp(cardId: number, type?: number, teamId?: number): boolean {
    return this.CardIsLineUp(cardId, type, teamId);
  }

  // --- The line-up

  /** Number of places, including those that are still closed. */
  get lineupNum(): number {
    return placeLevels().length;
  }

  /** The cards by places, from 0; undefined for an empty place. */
  get lineup(): (Card | undefined)[] {
    return (this.GetTeamInfo()?.baseids ?? []).map((id) => APP.DATA.CardBag.Get(id));
  }

  private get cards(): Card[] {
    return this.lineup.filter((card) => card !== undefined);
  }

  get lineupCount(): number {
    return this.cards.length;
  }

  get teamName(): string {
    return this.GetTeamInfo()?.name ?? '';
  }

  /** For each spot of the field the place that stands on it; see `rules/formation.ts`. */
  get formations(): number[] {
    return spotsOf(this.GetTeamInfo()?.formation ?? []);
  }

  /** The player's level that opens a place. */
  levelOf(place: number): number {
    return placeLevels()[place] ?? 0;
  }

  /** Number of places that the player's level has opened. */
  get openPlaces(): number {
    return placeLevels().filter((level) => level <= APP.DATA.Player.level).length;
  }

  /** Whether the line-up shows this character, also as a clone. */
  CardIsLineUpIncludeClone(shownId: number): boolean {
    return this.cards.some(({ cfg }) => cfg.ID === shownId);
  }

  /** The card's place, from 0; also 0 for a card outside the line-up. */
  GetLineupIndex(uniqueId: number): number {
    return Math.max(
      0,
      this.lineup.findIndex((card) => card?.uniqueId === uniqueId),
    );
  }

  /** Whether the line-up wears at least `count` pieces of at least this rarity. */
  EquipCountEnough(count: number, rarity: number): boolean {
    const pieces = this.cards.flatMap((card) => this.equipmentOf(card));
    return pieces.filter(({ id }) => (ItemConfig.Get(id)?.Rare ?? 0) >= rarity).length >= count;
  }

  /** Whether `count` cards of the line-up have at least this awakening level; without `count`, all of them. */
  AllLineupAwakeLevel(level: number, count = 0): boolean {
    const { cards } = this;
    return cards.filter(({ awakeLevel }) => awakeLevel >= level).length >= (count || cards.length);
  }

  // --- Equipment

  /** The pieces that a team wears, by its places. */
  private equipmentAt(type: number, teamId: number): CardPiece[][] {
    const worn = Object.values(this.data.get(type)?.equipment_team ?? {}).flatMap(({ Key, Value }) => {
      const place = placeOf(Key);
      const piece = APP.DATA.CardEquipment.Get(Value);
      return place?.teamId === teamId && piece ? [{ ...place, piece }] : [];
    });
    return noCards().map((_, i) => worn.filter(({ position }) => position === i).map(({ piece }) => piece));
  }

  private readonly equipment = attributeCache(() => {
    const places = this.equipmentAt(MAIN_TEAM, this.GetTeamOnBattle(MAIN_TEAM));
    return new Map(this.lineup.flatMap((card, i) => (card ? [[card, places[i] ?? []] as const] : [])));
  });

  /** Empty for a card outside the line-up. */
  equipmentOf(card: Card): CardPiece[] {
    return this.equipment().get(card) ?? [];
  }

  /** The card of the line-up that wears each piece. */
  readonly wearers = attributeCache(
    () =>
      new Map(
        [...this.equipment()].flatMap(([{ uniqueId }, pieces]) =>
          pieces.map((piece) => [piece, uniqueId] as const),
        ),
      ),
  );

  // --- Attributes and power

  private around(cards: readonly Card[]): AroundCard {
    return {
      playerLevel: APP.DATA.Player.level,
      sameRace: (race) => countRace(cards, race),
      lent: [cloneAttributes(APP.DATA.Player.cloneconnects)],
      holds: (...condition) => APP.Helper.ConditionHelper.IsCompositeConditionEnough(...condition),
    };
  }

  private readonly sheets = attributeCache(() => this.sheetsOf(this.cards, [...this.equipment().values()]));

  private sheetsOf(cards: readonly Card[], equipment: readonly CardPiece[][]): Map<Card, CardSheet> {
    const sheets = teamSheets(
      cards.map((card, i) => card.asGrownCard(equipment[i])),
      this.around(cards),
    );
    return new Map(cards.map((card, i) => [card, sheets[i]!]));
  }

  /** Results for cards outside the line-up. Lists sort by them, so they are kept until something grows. */
  private readonly alone = attributeCache(() => new Map<Card, CardSheet>());

  /** Includes the bonuses of the other cards for a card in the line-up; any other card counts alone. */
  sheetOf(card: Card): CardSheet {
    const known = this.sheets().get(card) ?? this.alone().get(card);
    if (known) return known;
    const sheet = sheetOf(card.asGrownCard(), { ...this.around([]), sameRace: undefined });
    this.alone().set(card, sheet);
    return sheet;
  }

  /** The line-up's power. */
  GetCE(): number {
    return teamPower([...this.sheets().values()]);
  }

  /** The power of any team. Pass `cardIds` to compute it with other cards in its places. */
  GetTeamCE(type: number, teamId: number, cardIds?: readonly number[]): number {
    return teamPower([...this.sheetsIn(type, teamId, cardIds).values()]);
  }

  private sheetsIn(type: number, teamId: number, cardIds?: readonly number[]): Map<Card, CardSheet> {
    const team = this.GetTeamInfo(type, teamId);
    if (!team) return new Map();
    const places = this.equipmentAt(type, teamId);
    const standing = (cardIds ?? team.baseids).flatMap((id, i) => {
      const card = APP.DATA.CardBag.Get(id);
      return card ? [{ card, equipment: places[i] ?? [] }] : [];
    });
    return this.sheetsOf(
      standing.map(({ card }) => card),
      standing.map(({ equipment }) => equipment),
    );
  }

  // --- Requests. The server sends the changed teams before its reply

  /** Pass null for `card` to empty the place. `atEnd` also runs after a refusal or a lost reply. */
  SetLineUp(
    tarpos: number,
    card: Pick<Card, 'id'> | null,
    done?: () => void,
    teamtype: number = MAIN_TEAM,
    teamid = this.GetTeamOnBattle(teamtype),
    atEnd?: () => void,
  ): void {
    ask(C2S('cultivate.KnightOnBattle'), { teamtype, teamid, tarpos, baseid: card?.id ?? 0 }, done, atEnd);
  }

  /** Fills the team with the strongest cards, tanks in front. Returns false when they stand like that already. */
  SetBestLineUp(
    done?: () => void,
    teamtype: number = MAIN_TEAM,
    teamid = this.GetTeamOnBattle(teamtype),
  ): boolean {
    const { baseids = noCards(), formation: before = [] } = this.GetTeamInfo(teamtype, teamid) ?? {};
    const all = fillPlaces(baseids, before, this.strongest(this.openPlaces), this.openPlaces);
    const formation = orderByRole(all, before);
    if (String([all, formation]) === String([baseids, spotsOf(before)])) return false;
    const body = { teamtype, teamid, tarpos: 0, baseid: 0, all, formation };
    ask(C2S('cultivate.KnightOnBattle'), body, done);
    return true;
  }

  /**
   * Deals the strongest cards to all teams of a fight with several rounds, so that the teams are about equally
   * strong.
   */
  SetBestRounds(teamtype: number, done?: () => void): void {
    const ids = roundTeams(teamtype);
    const teams = dealTeams(this.strongest(ids.length * this.openPlaces), ids.length);
    for (const [i, teamid] of ids.entries()) {
      const all = fillPlaces(noCards(), [], teams[i]!, this.openPlaces);
      const formation = orderByRole(all, []);
      const isLast = i === ids.length - 1;
      ask(
        C2S('cultivate.KnightOnBattle'),
        { teamtype, teamid, tarpos: 0, baseid: 0, all, formation },
        isLast ? done : undefined,
      );
    }
  }

  /** Ids of the strongest cards, each computed alone and without equipment. */
  private strongest(count: number): number[] {
    const power = (card: Card) =>
      sheetOf(card.asGrownCard([]), { ...this.around([]), sameRace: undefined }).ce;
    const ranked = APP.DATA.CardBag.Array.map((card) => ({ id: card.id, power: power(card) }));
    return ranked
      .sort((a, b) => b.power - a.power)
      .slice(0, count)
      .map(({ id }) => id);
  }

  /**
   * Swaps two spots of the field, counted from 1. `done` also runs after a refusal, so that the screen can undo the
   * move.
   */
  ChangeFormation(
    from: number,
    to: number,
    teamtype: number = MAIN_TEAM,
    teamid = this.GetTeamOnBattle(teamtype),
    done?: () => void,
  ): void {
    ask(
      C2S('cultivate.KnightTeamDeploy'),
      { oldpos: from - 1, targetpos: to - 1, teamtype, teamid },
      undefined,
      done,
    );
  }

  ChangeName(name: string, teamtype: number, teamid: number, done?: () => void): void {
    ask(C2S('cultivate.ChangeTeamName'), { name, teamtype, teamid }, done);
  }

  SetTeamOnBattle(teamtype: number, teamid: number, done?: () => void): void {
    ask(C2S('cultivate.SetOnBattleTeam'), { teamtype, teamid }, done);
  }

  C2S_UnlockTeam(teamtype: number, teamid: number, done?: () => void): void {
    askWithRetry(C2S('cultivate.UnlockTeam'), { teamtype, teamid }, done);
  }

  // Not called in this client

  CardIsInAnyTeam(cardId: number): boolean {
    return [...this.data.values()].some(({ teams }) =>
      Object.values(teams).some(({ baseids }) => baseids.includes(cardId)),
    );
  }

  get validArrangement(): number[] {
    return this.cards.map(({ id }) => id);
  }

  readonly GetValidArrangement = (): number[] => this.validArrangement;
  readonly GetCardByBaseID = (cardId: number): Card | undefined => this.cards.find(({ id }) => id === cardId);
  readonly GetSameRaceCount = (race: number): number => countRace(this.cards, race);

  get ce(): number {
    return this.GetCE();
  }

  /** The attributes of a card in that team. */
  GetTempCardAttrs(
    type: number,
    teamId: number,
    cardId: number,
    cardIds?: readonly number[],
  ): Attributes | undefined {
    const card = APP.DATA.CardBag.Get(cardId);
    return card && this.sheetsIn(type, teamId, cardIds).get(card)?.attributes;
  }
}

const noCards = () => [0, 0, 0, 0, 0, 0];

const countRace = (cards: readonly Card[], race: number) =>
  cards.filter(({ cfg }) => cfg.Race === race).length;

registerRecord('Team', Team);

declare module '../../ground/app.ts' {
  interface CardRecords {
    Team: Team;
  }
}
