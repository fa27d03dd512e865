import { createServer, type Server } from 'node:http';
import type { Faults } from '../faults.ts';
import { Refusal } from '../game/refusal.ts';
import type { World } from '../world/world.ts';
import { actions, type Login } from './actions.ts';
import { isRebate, rebate } from './rebates.ts';

interface LoginAnswer {
  /** 1 is success. */
  ret: number;
  desc: string;
  data?: unknown;
}

/** Answers "…/api/?action=…" with JSON. Allows requests from pages of other origins. */
export function loginServer(world: World, faults: Faults, gamePort: number): Server {
  return createServer((request, response) => {
    const [path, query] = request.url!.split('?', 2);
    const values = new URLSearchParams(query);
    const name = values.get('action') ?? '';
    response.setHeader('Access-Control-Allow-Origin', '*');
    response.setHeader('Access-Control-Allow-Headers', '*');
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end();
    } else if (isRebate(path!)) {
      response.setHeader('Content-Type', 'application/json; charset=utf-8');
      response.end(JSON.stringify(rebate(world, path!, (key) => values.get(key) ?? '')));
    } else if (path !== '/api/' || !Object.hasOwn(actions, name)) {
      console.log('login server: no action', path, name);
      response.writeHead(404).end();
    } else {
      const fault = faults.take(name);
      if (typeof fault === 'string') {
        response.destroy();
        return;
      }
      const answer =
        fault === undefined
          ? answerTo(name, { world, gamePort }, values)
          : { ret: fault, desc: '', data: {} };
      response.setHeader('Content-Type', 'application/json; charset=utf-8');
      response.end(JSON.stringify(answer));
    }
  });
}

function answerTo(action: string, login: Login, values: URLSearchParams): LoginAnswer {
  try {
    const data = login.world.act(() => actions[action]!(login, (key) => values.get(key) ?? ''));
    return { ret: 1, desc: '', data };
  } catch (error) {
    if (error instanceof Refusal) return { ret: error.code, desc: '', data: {} };
    console.error('login server:', action, error);
    return { ret: 0, desc: '', data: {} };
  }
}
