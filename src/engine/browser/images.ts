import { fetchFile } from './fetch-file.ts';

/**
 * Picture files that have arrived. They stay packed, and are unpacked when a texture is made of them, so that a page
 * which has left the screen can come back at once.
 */
class Images {
  private readonly ready = new Map<string, HTMLImageElement>();

  find(address: string): HTMLImageElement | null {
    return this.ready.get(address) ?? null;
  }

  /** For the first time it comes unpacked as well: that takes none of the game's own time. */
  async load(address: string): Promise<{ image: HTMLImageElement; bitmap: ImageBitmap }> {
    const file = await (await fetchFile(address)).blob();
    try {
      const [image, bitmap] = await Promise.all([imageOf(file), createImageBitmap(file)]);
      this.ready.set(address, image);
      return { image, bitmap };
    } catch (error) {
      throw new Error(`picture "${address}" can't be read`, { cause: error });
    }
  }
}

function imageOf(file: Blob): Promise<HTMLImageElement> {
  const image = new Image();
  return new Promise((resolve, reject) => {
    image.onload = () => resolve(image);
    image.onerror = () => reject(new Error('it is no picture'));
    image.src = URL.createObjectURL(file);
  });
}

export const images = new Images();
