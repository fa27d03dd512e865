import { makeAsset, type Recipe } from './make-asset.ts';

/** A process of `AssetWorkers`. */
process.on('message', async (recipe: Recipe) => {
  try {
    process.send!({ data: await makeAsset(recipe) });
  } catch (error) {
    process.send!({ error });
  }
});
