/** A signed order stays readable at this size, and its upload gets through on a weak line. */
export const longestSide = 1600;

/** Draws a camera picture upright and small. */
export async function smallPicture(photo: Blob): Promise<Blob> {
  try {
    const full = await createImageBitmap(photo);
    const scale = Math.min(1, longestSide / Math.max(full.width, full.height));
    const canvas = new OffscreenCanvas(
      Math.round(full.width * scale),
      Math.round(full.height * scale),
    );
    const drawing = canvas.getContext('2d');
    if (!drawing) return photo;
    drawing.imageSmoothingQuality = 'high';
    drawing.drawImage(full, 0, 0, canvas.width, canvas.height);
    full.close();
    return await canvas.convertToBlob({ type: 'image/jpeg', quality: 0.7 });
  } catch {
    // A phone short of memory: a large photo is better than none.
    return photo;
  }
}
