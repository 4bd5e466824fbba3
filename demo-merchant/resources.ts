import { appFile } from './app-files.ts';
import { mapTile } from './map-tiles.ts';
import type { Api } from './api.ts';
import { merchantLogo } from './merchant-logo.ts';
import { pictureOf } from './pictures.ts';
import { outletPhoto } from './received-outlets.ts';
import { wayPicture } from './road-routes.ts';
import type { Resource } from './send.ts';
import { videoFile } from './training-videos.ts';

const A_DAY = 'max-age=86400';

/** What is at an address: the logo, a map tile, a picture, or a file of the built app. */
export async function resourceAt(
  { merchant, memory }: Pick<Api, 'merchant' | 'memory'>,
  appFolder: string | undefined,
  path: string,
): Promise<Resource | undefined> {
  if (path === '/logo.png') return { type: 'image/png', content: merchantLogo(), keep: A_DAY };

  const way = /^\/pictures\/ways\/([\d.,-]+)\/([\d.,-]+)\.svg$/.exec(path);
  if (way) return { type: 'image/svg+xml', content: wayPicture(way[1] ?? '', way[2] ?? '') };

  const photo = /^\/photos\/outlets\/(\d+)\.jpg$/.exec(path);
  if (photo) return outletPhoto(memory, photo[1] ?? '');

  const video = /^\/videos\/(\d+)\.(mp4|jpg)$/.exec(path);
  if (video) return videoFile(video[1] ?? '', video[2] ?? '');

  const tile = /^\/light_all\/(\d+)\/(\d+)\/(\d+)(@2x)?\.png$/.exec(path);
  const picture = /^\/pictures\/(products|outlets|people)\/(\d+)\.svg$/.exec(path);
  if (tile ?? picture) {
    const content = tile
      ? mapTile(Number(tile[1]), Number(tile[2]), Number(tile[3]))
      : pictureOf(merchant, picture?.[1] ?? '', picture?.[2] ?? '');
    return content ? { type: 'image/svg+xml', content, keep: A_DAY } : undefined;
  }
  return appFolder ? appFile(appFolder, path) : undefined;
}
