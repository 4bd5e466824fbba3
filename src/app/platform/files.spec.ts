import 'fake-indexeddb/auto';
import { beforeEach, describe, expect, it } from 'vitest';
import { BrowserFiles, fileMissing } from './files';

const text = async (content: Blob) => new TextDecoder().decode(await content.arrayBuffer());

describe('files of the browser', () => {
  let files: BrowserFiles;
  beforeEach(() => (files = new BrowserFiles()));

  it('keeps a copy when the camera file it came from is removed', async () => {
    await files.write(files.cacheFolder, '1.jpg', new Blob(['a photo']));
    await files.copy(files.cacheFolder, '1.jpg', files.dataFolder, '2.jpg');
    await files.remove(files.cacheFolder, '1.jpg');

    expect(await files.exists(files.cacheFolder, '1.jpg')).toBe(false);
    await expect(files.read(files.cacheFolder, '1.jpg')).rejects.toEqual(fileMissing);
    // Another start of the app finds it too.
    expect(await text(await new BrowserFiles().read(files.dataFolder, '2.jpg'))).toBe('a photo');
  });

  it.each([
    ['data/', '../secret'],
    ['data/', 'a/b.jpg'],
    ['data/', 'a\\b.jpg'],
    ['data/', '..'],
    ['data/', ''],
    ['../', 'a.jpg'],
    ['', 'a.jpg'],
  ])('refuses the folder "%s" with the name "%s"', async (folder, name) => {
    const refusal = expect.objectContaining({ name: 'InvalidFileName', status: 0 });
    await expect(files.write(folder, name, new Blob())).rejects.toEqual(refusal);
    await expect(files.copy('data/', 'a.jpg', folder, name)).rejects.toBeDefined();
    await expect(files.remove(folder, name)).rejects.toEqual(refusal);
  });
});
