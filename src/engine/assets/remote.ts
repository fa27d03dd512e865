/*
 * Builds an asset from a single file: the URL's ending picks the kind, `platform.files` loads the
 * contents, and the full URL stays the asset's address.
 */
import { platform } from '../platform/services.ts';
import type { Asset } from './asset.ts';

/** Loads a single file from any URL. Its extension decides the asset's type. */
export async function fetchRemote(url: string): Promise<Asset> {
  const file = url.replace(/[?#].*/, '');
  const named = { name: file.slice(file.lastIndexOf('/') + 1), address: url };
  switch (/\.(\w+)$/.exec(named.name)?.[1]?.toLowerCase()) {
    case 'json':
    case 'txt':
      return { type: 'json', ...named, json: await platform.files.json(url) };
    case 'png':
    case 'jpg':
    case 'jpeg':
    case 'webp': {
      const { width, height } = await platform.files.picture(url);
      return { type: 'picture', ...named, page: url, frame: [0, 0, width, height], width, height };
    }
    case 'mp3':
    case 'ogg':
    case 'wav':
      return { type: 'sound', ...named, file: url, length: await platform.files.sound(url) };
    default:
      throw new Error(`"${url}" is neither JSON nor a picture nor a sound by its ending`);
  }
}
