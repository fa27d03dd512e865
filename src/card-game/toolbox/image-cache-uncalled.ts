import { assetLoader } from '../../core/resources/asset-loader.ts';
import type { Picture } from '../../engine/assets/asset.ts';
import { clock } from '../../engine/clock/clock.ts';
import { registerService } from '../ground/records.ts';
import { CARD_GAME } from '../ground/views.ts';
import { faceOf } from './widgets/pictures.ts';

type Take = (picture: Picture) => void;

/** Seconds between two loads. Fast scrolling requests more faces than are shown. */
const PACE = 0.02;

/** What the cache holds. */
export enum TYPE {
  Card = 1,
}

/** Loads the faces of cards for long lists, the latest request first. */
export class IMGCache {
  private time = 0;
  private readonly known = new Map<number, Picture>();
  private readonly asked: number[] = [];
  /** The latest callback for each card. List cells are reused, so earlier callbacks are outdated. */
  private readonly waiting = new Map<number, Take>();

  /** Calls `take` at once if the picture is loaded. */
  Load(_type: TYPE, cardId: number, take: Take): void {
    const picture = this.known.get(cardId);
    if (picture) {
      take(picture);
      return;
    }
    this.asked.push(cardId);
    this.waiting.set(cardId, take);
  }

  async Update(_type: TYPE, seconds: number): Promise<void> {
    if (!this.asked.length) return;
    this.time += seconds;
    if (this.time < PACE) return;
    this.time = 0;
    const cardId = this.asked.pop()!;
    const picture = this.known.get(cardId) ?? (await this.AsyncLoad(faceOf(cardId)));
    if (!picture) return;
    this.known.set(cardId, picture);
    this.waiting.get(cardId)?.(picture);
    this.waiting.delete(cardId);
  }

  Clear(_type: TYPE): void {
    this.time = 0;
    this.asked.length = 0;
    this.known.clear();
    this.waiting.clear();
  }

  AsyncLoad(path: string): Promise<Picture | null> {
    return assetLoader.loadRes(path, 'picture', null, CARD_GAME).catch(() => null);
  }
}

export class Caches {
  readonly IMGCache = new IMGCache();
  private stop = () => {};

  Listen(): void {
    this.stop = clock.on('update', (seconds) => void this.IMGCache.Update(TYPE.Card, seconds));
  }

  Clear(): void {
    this.stop();
    this.IMGCache.Clear(TYPE.Card);
  }
}

registerService('Caches', Caches);

declare module '../ground/app.ts' {
  interface CardServices {
    Caches?: Caches;
  }
}
