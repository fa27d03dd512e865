/** Before the first test: what changed in the messages and in the content is built. */
export { prepare as setup } from '../tools/prepare.ts';
