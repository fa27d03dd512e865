import { createServer } from 'vite';
import { prepare } from './prepare.ts';

await prepare();
const page = await createServer();
await page.listen();
console.log('\nThe game is at:');
page.printUrls();
