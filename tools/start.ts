import { createServer } from 'vite';
import { prepare } from './prepare.ts';

await prepare();
// Its codec may have been made just now.
const { startServers } = await import('../server/index.ts');
await startServers({ storage: '.data', debug: true }).catch((error) => {
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${error.port} is taken: does the game run already?`);
  process.exit(1);
});
const page = await createServer();
await page.listen();
console.log('\nThe game is at:');
page.printUrls();
