/*
 * Starts the game's servers, then Vite for the page, and prints its addresses.
 */
import { createServer } from 'vite';
import { prepare } from './prepare.ts';

await prepare();
// Imported only now, because `prepare` generates files for it.
const { startServers } = await import('../server/index.ts');
await startServers({ storage: '.data', debug: true }).catch((error) => {
  // Only a taken port gets the short message; other errors keep their stack trace.
  if (error.code !== 'EADDRINUSE') throw error;
  console.error(`Port ${error.port} is taken: does the game run already?`);
  process.exit(1);
});
const page = await createServer();
await page.listen();
console.log('\nThe game is at:');
page.printUrls();
