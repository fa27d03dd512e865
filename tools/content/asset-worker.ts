import { makeAsset, type Recipe } from './make-asset.ts';

/** The code of a worker process of `AssetWorkers`. */
process.on('message', async (recipe: Recipe) => {
  try {
    process.send!({ data: await makeAsset(recipe) });
  } catch (error) {
    process.send!({ error });
  }
});
