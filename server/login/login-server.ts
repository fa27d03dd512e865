/*
 * Answers HTTP requests for the login actions and the rebate page with JSON. A request first
 * passes the page check, then gets its CORS headers, and only then is its URL taken apart and
 * matched to a handler. Failures inside a handler still become an ordinary JSON reply, with the
 * result in its `ret` or `code`.
 */
import { createServer, type Server } from 'node:http';
import type { Faults } from '../faults.ts';
import { Refusal } from '../game/refusal.ts';
import { isAllowedPage } from '../origins.ts';
import type { World } from '../world/world.ts';
import { type Ask, actions, type Login } from './actions.ts';
import { failure, isRebate, type RebateAnswer, rebate } from './rebates.ts';

interface LoginAnswer {
  /** 1 is success. */
  ret: number;
  desc: string;
  data?: unknown;
}

/** Answers "…/api/?action=…" and the requests of the rebate page with JSON. */
export function loginServer(world: World, faults: Faults, gamePort: number): Server {
  return createServer((request, response) => {
    const { origin } = request.headers;
    if (!isAllowedPage(request.headers)) {
      response.writeHead(403).end();
      return;
    }
    // Set before the OPTIONS branch, because the preflight reply needs these headers too.
    if (origin) {
      response.setHeader('Access-Control-Allow-Origin', origin);
      response.setHeader('Access-Control-Allow-Headers', '*');
      response.setHeader('Vary', 'Origin');
    }
    if (request.method === 'OPTIONS') {
      response.writeHead(204).end();
      return;
    }
    // Text after a second "?" is dropped: "/api/?a=1?b=2" leaves the query "a=1".
    const [path, query] = request.url!.split('?', 2);
    const values = new URLSearchParams(query);
    const ask = (key: string) => values.get(key) ?? '';
    const send = (answer: unknown) => {
      response.setHeader('Content-Type', 'application/json; charset=utf-8');
      response.end(JSON.stringify(answer));
    };
    // `Object.hasOwn` below keeps inherited names such as "toString" from being called as actions.
    const name = ask('action');
    if (isRebate(path!)) {
      send(rebateAnswer(world, path!, ask));
    } else if (path !== '/api/' || !Object.hasOwn(actions, name)) {
      console.log('login server: no action', path, name);
      response.writeHead(404).end();
    } else {
      // With a fault the action doesn't run: a string cuts the connection without a reply, any
      // other value is sent as `ret`.
      const fault = faults.take(name);
      if (typeof fault === 'string') response.destroy();
      else if (fault !== undefined) send({ ret: fault, desc: '', data: {} });
      else send(answerTo(name, { world, gamePort }, ask));
    }
  });
}

/**
 * A refusal keeps its own code, while any other error is logged and becomes 0.
 */
function answerTo(action: string, login: Login, ask: Ask): LoginAnswer {
  try {
    return { ret: 1, desc: '', data: login.world.act(() => actions[action]!(login, ask)) };
  } catch (error) {
    if (error instanceof Refusal) return { ret: error.code, desc: '', data: {} };
    console.error('login server:', action, error);
    return { ret: 0, desc: '', data: {} };
  }
}

function rebateAnswer(world: World, path: string, ask: Ask): RebateAnswer {
  try {
    return rebate(world, path, ask);
  } catch (error) {
    console.error('login server:', path, error);
    return failure('服务器开小差了，请稍后再试');
  }
}
