import { type Names, namesOf } from './names.ts';
import { PACKAGES } from './packages.ts';

type Whole<T extends string> = T extends `${'C2S' | 'S2C'}_${string}` ? T : `${'C2S' | 'S2C'}_${T}`;
/** Full names of a package's messages: "cultivate.C2S_DrawCard". */
export type NamesIn<Package extends string, Topics extends string> = `${Package}.${Whole<Names<Topics>>}`;

/** A topic with a prefix is one message; without one it is a request and its reply. */
export const namesIn = (name: string, topics: string): string[] =>
  namesOf(topics)
    .flatMap((topic) => (/^(C2S|S2C)_/.test(topic) ? topic : [`C2S_${topic}`, `S2C_${topic}`]))
    .map((message) => `${name}.${message}`);

/** The reply has the name of its request with another prefix. Its number may differ. */
export const replyName = (request: string): string => request.replace('.C2S_', '.S2C_');

const numbers = new Map<string, number>();
for (const [name, runs] of Object.entries(PACKAGES)) {
  for (const [first, topics] of Object.entries(runs)) {
    for (const [i, message] of namesIn(name, topics).entries()) numbers.set(message, Number(first) + i);
  }
}
const requests = [...numbers].filter(([name]) => name.includes('.C2S_'));
const replies = new Set(requests.map(([name]) => replyName(name)));

/** Numbers by which code refers to the card game's messages. Frames carry those of `wireIds` instead. */
export const MsgIds = {
  /** For example "cs.C2S_Flush" to 10011. */
  nameDic: Object.fromEntries(numbers) as Readonly<Record<string, number | undefined>>,
  idDic: Object.fromEntries([...numbers].map(([name, id]) => [id, name])) as Readonly<
    Record<number, string | undefined>
  >,
  /** From a request's number to its reply's. A few requests have no reply. */
  pairIDs: Object.fromEntries(
    requests.flatMap(([name, id]) => {
      const reply = numbers.get(replyName(name));
      return reply ? [[id, reply]] : [];
    }),
  ) as Readonly<Record<number, number | undefined>>,
  /** Messages that the server sends without a request. */
  needListenNames: [...numbers.keys()].filter((name) => name.includes('.S2C_') && !replies.has(name)),
};
