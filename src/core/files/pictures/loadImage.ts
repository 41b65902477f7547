/** Decodes a picture in the page; fails when the browser cannot read it. */
export async function loadImage(file: Blob): Promise<HTMLImageElement> {
  const image = new Image()
  const url = URL.createObjectURL(file)
  image.src = url
  try {
    await image.decode()
    return image
  } catch {
    throw new Error('Nie udało się załadować obrazu')
  } finally {
    URL.revokeObjectURL(url)
  }
}
