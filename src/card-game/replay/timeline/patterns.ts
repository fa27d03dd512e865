import type { Clip, Timeline } from './action.ts';
import { clip } from './action.ts';
import {
  Action_Effect2_Teleport_Go2Caster,
  Action_Effect2_Teleport_Go2Scene,
  Action_Effect2_Teleport_Go2Supporter,
  Action_Effect2_Teleport_Go2Target,
  Action_Effect3_Track_Caster2Target,
} from './effects.ts';
import {
  Action_Function_Over,
  Action_Judgment_Target2Death,
  Action_Judgment_Target2Heal,
  Action_Judgment_Target2Hit,
} from './judgement.ts';
import {
  Action_AllActors_Go2Back,
  Action_Caster_Anime,
  Action_Caster_Go2Back,
  Action_Caster_Go2Position,
  Action_Caster_Go2Primary,
  Action_Supporter_Anime,
  Action_Supporter_Go2Back,
  Action_Supporter_Go2Position,
} from './movement.ts';
import type { Vector } from './params.ts';
import { Action_Environment_SkillFeature, Action_SE_Play } from './scene.ts';

/** How a skill is presented: a normal attack, a rage skill, or a combined skill of two fighters. */
export type SkillKind = 'plain' | 'rage' | 'combined';

/** What a timeline is made for. */
export interface SkillShape {
  hits: number;
  weight: SkillKind;
}

// Values of the enumerations in `movement.ts` and `params.ts`
const MOVE = 1;
const FIELD_CENTRE = 3;
const ENEMY_CENTRE = 2;
const BODY = 5;
const FEET = 6;
const none = undefined;
/** Offset from a target, so that neither fighter covers the other. */
const BESIDE = [26, 0, 112] as const;
/** Offsets of two fighters in the middle of the field. */
const LEFT = [0, 0, -88] as const;
const RIGHT = [0, 0, 88] as const;

/** Seconds from the swing to the hit, between two hits, and after the last hit until the next attack. */
const SECONDS_SWINGING = 0.15;
const SECONDS_BETWEEN_HITS = 0.15;
const SECONDS_AFTER = 0.14;

/** Seconds that a special skill's caster shows before it acts. */
const PREPARATION: Readonly<Record<SkillKind, number>> = { plain: 0, rage: 0.42, combined: 0.72 };

function preparation(weight: SkillKind): Clip[] {
  if (weight === 'plain') return [];
  const own = [
    clip(0, Action_SE_Play, 'superStart'),
    clip(0, Action_Caster_Anime, 'rage'),
    clip(0, Action_Effect2_Teleport_Go2Caster, 'charge', none, PREPARATION[weight] + 0.1, FEET),
  ];
  if (weight === 'rage') return own;
  return [
    ...own,
    clip(0, Action_Environment_SkillFeature, false),
    clip(0.06, Action_Supporter_Anime, 'rage'),
    clip(0.06, Action_Effect2_Teleport_Go2Supporter, 'charge', none, PREPARATION[weight], FEET),
  ];
}

/** The clips of all hits, with their effects on the targets, and of the targets' deaths. */
function hitClips(
  { hits, weight }: SkillShape,
  first: number,
  light: string,
): { clips: Clip[]; end: number } {
  const times = Array.from({ length: Math.max(1, hits) }, (_, i) => first + i * SECONDS_BETWEEN_HITS);
  const end = times.at(-1)!;
  const effect = weight === 'plain' ? light : `${light}$burst`;
  return {
    end,
    clips: [
      ...times.flatMap((time) => [
        clip(time, Action_Effect2_Teleport_Go2Target, effect, none, 0.32, BODY),
        clip(time, Action_Judgment_Target2Hit),
      ]),
      clip(end + 0.05, Action_Judgment_Target2Death),
    ],
  };
}

/** The clips that end a skill: its fighters idle, and the timeline is over. */
function endClips(weight: SkillKind, end: number): Clip[] {
  const last = end + (weight === 'plain' ? SECONDS_AFTER : SECONDS_AFTER + 0.2);
  return [
    clip(last - 0.06, Action_Caster_Anime, 'idle', true),
    ...(weight === 'combined'
      ? [
          clip(last - 0.06, Action_Supporter_Anime, 'idle', true),
          clip(last - 0.05, Action_Environment_SkillFeature, true),
        ]
      : []),
    clip(last, Action_Function_Over),
  ];
}

/** Runs to the enemy, strikes, and returns. */
export function melee(measure: SkillShape): Timeline {
  const begin = PREPARATION[measure.weight];
  const first = begin + 0.14 + SECONDS_SWINGING;
  const { clips, end } = hitClips(measure, first, 'slash$impact');
  const swings = Array.from({ length: Math.max(1, measure.hits) }, (_, i) =>
    clip(first - SECONDS_SWINGING + i * SECONDS_BETWEEN_HITS, Action_Caster_Anime, 'atk1'),
  );
  return {
    lines: [
      preparation(measure.weight),
      [
        clip(begin, Action_Effect2_Teleport_Go2Caster, 'dust', none, 0.35, FEET),
        clip(begin, Action_Caster_Go2Primary, MOVE, true, 0.15, none, BESIDE),
        ...swings,
        clip(end + 0.1, Action_Caster_Go2Back, MOVE, true, 0.2),
      ],
      ...(measure.weight === 'combined' ? [supporterClips(begin, first, end)] : []),
      clips,
      endClips(measure.weight, end),
    ],
  };
}

/** Shoots from the own place. */
export function shot(measure: SkillShape): Timeline {
  const begin = PREPARATION[measure.weight];
  const flight = 0.24;
  const first = begin + 0.1 + flight;
  const { clips, end } = hitClips(measure, first, 'impact');
  const shots = Array.from({ length: Math.max(1, measure.hits) }, (_, i) => [
    clip(begin + i * SECONDS_BETWEEN_HITS, Action_Caster_Anime, 'atk1'),
    clip(begin + 0.1 + i * SECONDS_BETWEEN_HITS, Action_SE_Play, 'bulletThrow'),
    clip(
      begin + 0.1 + i * SECONDS_BETWEEN_HITS,
      Action_Effect3_Track_Caster2Target,
      'shot',
      BODY,
      BODY,
      flight,
      flight,
    ),
  ]);
  return { lines: [preparation(measure.weight), shots.flat(), clips, endClips(measure.weight, end)] };
}

/** Strikes all enemies from the middle of the field. */
export function area(measure: SkillShape): Timeline {
  const begin = PREPARATION[measure.weight];
  const first = begin + 0.18 + SECONDS_SWINGING;
  const { clips, end } = hitClips(measure, first, 'impact');
  return {
    lines: [
      preparation(measure.weight),
      [
        clip(begin, Action_Effect2_Teleport_Go2Caster, 'dust', none, 0.35, FEET),
        clip(
          begin,
          Action_Caster_Go2Position,
          MOVE,
          FIELD_CENTRE,
          true,
          0.18,
          none,
          measure.weight === 'combined' ? LEFT : none,
        ),
        clip(first - SECONDS_SWINGING, Action_Caster_Anime, 'atk1'),
        clip(first, Action_SE_Play, 'bulletBlast'),
        clip(first, Action_Effect2_Teleport_Go2Scene, 'wave', none, 0.6, ENEMY_CENTRE),
        clip(end + 0.1, Action_Caster_Go2Back, MOVE, true, 0.2),
      ],
      ...(measure.weight === 'combined' ? [supporterClips(begin, first, end, RIGHT)] : []),
      clips,
      endClips(measure.weight, end),
    ],
  };
}

/** Cures allies and oneself. */
export function cure({ hits, weight }: SkillShape): Timeline {
  const begin = PREPARATION[weight];
  const first = begin + SECONDS_SWINGING;
  const times = Array.from({ length: Math.max(1, hits) }, (_, i) => first + i * SECONDS_BETWEEN_HITS);
  const end = times.at(-1)!;
  return {
    lines: [
      preparation(weight),
      [clip(begin, Action_Caster_Anime, 'atk1'), clip(first, Action_SE_Play, 'cardTaken')],
      [clip(first, Action_Effect2_Teleport_Go2Target, 'hearts', none, 0.7, FEET)],
      times.map((time) => clip(time, Action_Judgment_Target2Heal)),
      endClips(weight, end + 0.1),
    ],
  };
}

/** The supporter of a combined skill strikes from the middle of the field. */
const supporterClips = (begin: number, first: number, end: number, place?: Vector): Clip[] => [
  clip(begin, Action_Supporter_Go2Position, MOVE, FIELD_CENTRE, true, 0.15, none, place),
  clip(first - SECONDS_SWINGING, Action_Supporter_Anime, 'atk1'),
  clip(end + 0.1, Action_Supporter_Go2Back, MOVE, true, 0.2),
];

/** Both camps run in. */
export const opening: Timeline = {
  lines: [[clip(0, Action_AllActors_Go2Back, 0.55), clip(0.7, Action_Function_Over)]],
};
