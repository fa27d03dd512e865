/*
 * Keeps a registry of nodes handed to `persist`, with shortcuts for audio, music and sockets.
 * `add` fills the shortcuts and the two source getters read them, so both give null until a
 * matching node has been added.
 */
import type { Node } from '../../engine/node/node.ts';
import { persist } from '../../engine/node/scene.ts';
import { AudioSource } from '../../engine/sound/audio-source.ts';

/** The nodes that survive a change of scene. `add` recognises each by how its name starts. */
export class PersistantRootNode {
  readonly nodeArr: Node[] = [];
  audioNode: Node | null = null;
  musicNode: Node | null = null;
  socketNode: Node | null = null;

  get musicSource(): AudioSource | null {
    return this.musicNode?.getComponent(AudioSource) ?? null;
  }

  get soundSource(): AudioSource | null {
    return this.audioNode?.getComponent(AudioSource) ?? null;
  }

  add(node: Node): void {
    // A repeated node is neither listed nor persisted twice.
    if (this.nodeArr.includes(node)) return;
    this.nodeArr.push(node);
    persist(node);
    // A later node whose name starts the same way takes over the shortcut, while both stay in
    // `nodeArr`.
    if (node.name.startsWith('audio')) this.audioNode = node;
    if (node.name.startsWith('music')) this.musicNode = node;
    if (node.name.startsWith('socket')) this.socketNode = node;
  }
}

export const persistantRootNode = new PersistantRootNode();
