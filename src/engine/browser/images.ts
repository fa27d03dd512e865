import { fetchFile } from './fetch-file.ts';

interface PackedImage {
  file: Blob;
  image: HTMLImageElement;
}

/** Loaded picture files. They are kept compressed, so that a texture page that was unloaded returns quickly. */
class Images {
  private readonly ready = new Map<string, PackedImage>();

  has(address: string): boolean {
    return this.ready.has(address);
  }

  /** Also decodes the picture, off the main thread. */
  async load(address: string): Promise<{ image: HTMLImageElement; bitmap: ImageBitmap }> {
    const known = this.ready.get(address);
    const file = known?.file ?? (await (await fetchFile(address)).blob());
    try {
      const [image, bitmap] = await Promise.all([known?.image ?? imageOf(file), createImageBitmap(file)]);
      this.ready.set(address, { file, image });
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
    image.onerror = () => reject(new Error('not a picture'));
    image.src = URL.createObjectURL(file);
  });
}

export const images = new Images();
