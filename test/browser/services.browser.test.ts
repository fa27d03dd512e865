/*
 * Checks the browser's platform services for requests, sockets, storage and sound in a real page.
 * A small local server answers HTTP requests with their method and path, and echoes socket
 * messages. Functions given to `page.evaluate` run in the page, where `platform` exists; only
 * plain values go in and come back, and the tests compare those.
 */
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
    // The request stays open without a reply, so only the caller's time limit can end it.
    if (request.url === '/never') return;
    response.statusCode = request.url === '/missing' ? 404 : 200;
    response.end(`${request.method} ${request.url}`);
  });
  // Echoes every message, followed by one of its own.
  new WebSocketServer({ server }).on('connection', (socket) => {
    socket.on('message', (data) => {
      // Three messages follow each other, so two are still to come when the page closes the socket
      // at the first one.
      socket.send(data);
      socket.send('text');
      socket.send(data);
    });
  });
  await new Promise<void>((resolve) => server.listen(0, '127.0.0.1', resolve));
  address = `127.0.0.1:${(server.address() as AddressInfo).port}`;
});

afterAll(() => {
  // Ends connections that are still open, which `close` would wait for.
  server.closeAllConnections();
  server.close();
});

test('HTTP requests return every reply, whatever its status, and fail without one', async () => {
  const page = await open('test/browser/services.ts');
  const results = await page.evaluate(async (address) => {
    const { http } = platform;
    return [
      await http.request({ url: `http://${address}/here?a=1` }),
      await http.request({ url: `http://${address}/missing`, method: 'POST', body: 'x' }),
      await http.request({ url: `http://${address}/never`, timeout: 100 }).catch(() => 'too late'),
    ];
  }, address);
  // Status 404 is an ordinary result; only the request without a reply is rejected, after 100 ms.
  expect(results).toEqual([
    { status: 200, text: 'GET /here?a=1' },
    { status: 404, text: 'POST /missing' },
    'too late',
  ]);
});

test('a socket sends and receives bytes, and reports nothing after it is closed', async () => {
  const page = await open('test/browser/services.ts');
  const told = await page.evaluate(
    (address) =>
      new Promise<string[]>((resolve) => {
        const told: string[] = [];
        const socket = platform.sockets.open(`ws://${address}`, {
          open() {
            told.push('open');
            // A view that starts at the second byte of its buffer: sending the whole buffer would
            // echo 0,1,2,3 instead of 1,2,3.
            socket.send(new Uint8Array([0, 1, 2, 3]).subarray(1));
          },
          message(data) {
            told.push(`message ${new Uint8Array(data)}`);
            socket.close();
            // Leaves time for late messages or a close event, which would show up in the list.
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

test('stored values survive a reload', async () => {
  const page = await open('test/browser/services.ts');
  await page.evaluate(() => platform.store.set('name', '守城'));
  await page.reload();
  // The script has to run again after the reload before `platform` can be used.
  await page.waitForFunction(() => document.title === 'ready');
  expect(await page.evaluate(() => [platform.store.get('name'), platform.store.get('other')])).toEqual([
    '守城',
    null,
  ]);
});

/** A WAV file of half a second with a constant value, so that the measured level is the playback volume. */
function pressure(): number[] {
  const samples = 4000;
  // The samples stay 0, which in 8-bit WAV is the lowest value, -1; silence would be 128. At 8000
  // samples a second, 4000 last half a second.
  const file = Buffer.alloc(44 + samples);
  file.write('RIFF');
  // The size that follows "RIFF" leaves out the first 8 bytes: 44 + 4000 - 8 = 4036.
  file.writeUInt32LE(36 + samples, 4);
  file.write('WAVEfmt ', 8);
  file.writeUInt32LE(16, 16);
  file.writeUInt16LE(1, 20);
  file.writeUInt16LE(1, 22);
  file.writeUInt32LE(8000, 24);
  file.writeUInt32LE(8000, 28);
  file.writeUInt16LE(1, 32);
  file.writeUInt16LE(8, 34);
  file.write('data', 36);
  file.writeUInt32LE(samples, 40);
  return [...file];
}

// A busy machine may fade late, so one bad measurement isn't a fault
test("music changes without a gap, and the same sound started twice at once isn't louder", {
  retry: 2,
}, async () => {
  const page = await open('test/browser/services.ts');
  // Browsers play sound only after a first click.
  await page.mouse.click(10, 10);
  const heard = await page.evaluate(async (bytes) => {
    let meter: AnalyserNode | null = null;
    const { connect } = AudioNode.prototype;
    // Whatever is connected to the speakers is also connected to one meter, which adds up all
    // sounds. Calling the original `connect` for the meter avoids recursion.
    AudioNode.prototype.connect = function (this: AudioNode, to: AudioNode) {
      if (to instanceof AudioDestinationNode) {
        meter ??= new AnalyserNode(to.context, { fftSize: 32 });
        Reflect.apply(connect, this, [meter]);
      }
      return Reflect.apply(connect, this, [to]);
    } as typeof connect;
    const listen = async (seconds: number) => {
      const levels: number[] = [];
      const wave = new Float32Array(32);
      for (const end = performance.now() + 1000 * seconds; performance.now() < end; ) {
        await new Promise((resolve) => setTimeout(resolve, 10));
        meter!.getFloatTimeDomainData(wave);
        // The wave is constant and negative, so the absolute value of one sample is the volume.
        levels.push(Math.abs(wave[0]!));
      }
      return [Math.min(...levels), Math.max(...levels)];
    };
    const url = URL.createObjectURL(new Blob([new Uint8Array(bytes)]));
    const seconds = await platform.files.sound(url);
    const track = { loop: true, length: seconds, volume: 0.5, from: 0, fade: 0.4 };
    const first = platform.sound.play(url, track);
    // The result is dropped: this only lets the first fade-in end.
    await listen(1);
    first.stop();
    const next = platform.sound.play(url, track);
    // The old track fades out while the new one fades in. Halfway, 0.25 + 0.25 still makes 0.5; a
    // gap would lower the minimum.
    const change = await listen(1);
    next.stop();
    // Waits until the music has faded out, or it would add to the effects.
    await listen(1);
    const effect = { loop: false, length: seconds, volume: 0.3, from: 0 };
    // Three starts at once must measure 0.3; added up they would reach 0.9.
    for (let i = 0; i < 3; i++) platform.sound.play(url, effect);
    // Only the maximum counts for the effect, since it ends after half a second and silence
    // follows.
    return [seconds, ...change, (await listen(1))[1]];
  }, pressure());
  // With one digit of precision, each value may be off by less than 0.05.
  expect(heard).toEqual([0.5, 0.5, 0.5, 0.3].map((value) => expect.closeTo(value, 1)));
});
