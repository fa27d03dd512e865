import { createServer, type Server } from 'node:http';
import type { AddressInfo } from 'node:net';
import { afterAll, beforeAll, expect, test } from 'vitest';
import { WebSocketServer } from 'ws';
import type { PlatformServices } from '../../src/engine/platform/platform.ts';
import { open } from './page.ts';

declare const platform: PlatformServices;

let server: Server;
let address: string;

beforeAll(async () => {
  server = createServer((request, response) => {
    response.setHeader('access-control-allow-origin', '*');
    if (request.url === '/never') return;
    response.statusCode = request.url === '/missing' ? 404 : 200;
    response.end(`${request.method} ${request.url}`);
  });
  // Sends back what it gets, and a word of its own after each.
  new WebSocketServer({ server }).on('connection', (socket) => {
    socket.on('message', (data) => {
      socket.send(data);
      socket.send('text');
      socket.send(data);
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  server.closeAllConnections();
  server.close();
});

test('requests end with a reply, whatever its status, or fail', async () => {
  const page = await open('test/browser/services.ts');
  const results = await page.evaluate(async (address) => {
    const { http } = platform;
    return [
      await http.request({ url: `http://${address}/here?a=1` }),
      await http.request({ url: `http://${address}/missing`, method: 'POST', body: 'x' }),
      await http.request({ url: `http://${address}/never`, timeout: 100 }).catch(() => 'too late'),
    ];
  }, address);
  expect(results).toEqual([
    { status: 200, text: 'GET /here?a=1' },
    { status: 404, text: 'POST /missing' },
    'too late',
  ]);
});

test('a socket carries bytes, and says nothing more once it is closed', async () => {
  const page = await open('test/browser/services.ts');
  const told = await page.evaluate(
    (address) =>
      new Promise<string[]>((resolve) => {
        const told: string[] = [];
        const socket = platform.sockets.open(`ws://${address}`, {
          open() {
            told.push('open');
            socket.send(new Uint8Array([0, 1, 2, 3]).subarray(1));
          },
          message(data) {
            told.push(`message ${new Uint8Array(data)}`);
            socket.close();
            setTimeout(() => resolve(told), 200);
          },
          error: () => told.push('error'),
          close: () => told.push('close'),
        });
      }),
    address,
  );
  expect(told).toEqual(['open', 'message 1,2,3']);
});

test('what is stored outlives the page', async () => {
  const page = await open('test/browser/services.ts');
  await page.evaluate(() => platform.store.set('name', '守城'));
  await page.reload();
  await page.waitForFunction(() => document.title === 'ready');
  expect(await page.evaluate(() => [platform.store.get('name'), platform.store.get('other')])).toEqual([
    '守城',
    null,
  ]);
});

test('sounds tell their length, and play once the player has touched the page', async () => {
  const page = await open('test/browser/services.ts');
  await page.mouse.click(10, 10);
  const seconds = await page.evaluate(async () => {
    const samples = 4000;
    const file = new DataView(new ArrayBuffer(44 + samples));
    const write = (at: number, text: string) =>
      [...text].forEach((char, i) => {
        file.setUint8(at + i, char.charCodeAt(0));
      });
    write(0, 'RIFF');
    file.setUint32(4, 36 + samples, true);
    write(8, 'WAVEfmt ');
    file.setUint32(16, 16, true);
    file.setUint16(20, 1, true);
    file.setUint16(22, 1, true);
    file.setUint32(24, 8000, true);
    file.setUint32(28, 8000, true);
    file.setUint16(32, 1, true);
    file.setUint16(34, 8, true);
    write(36, 'data');
    file.setUint32(40, samples, true);
    const url = URL.createObjectURL(new Blob([file]));
    const seconds = await platform.files.sound(url);
    const sound = platform.sound.play(url, { loop: true, length: 0.5, volume: 0.5, from: 0.1 });
    sound.setVolume(1);
    sound.stop();
    return seconds;
  });
  expect(seconds).toBeCloseTo(0.5);
});
