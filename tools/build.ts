import { build } from 'vite';
import { prepare } from './prepare.ts';

await prepare();
await build();
