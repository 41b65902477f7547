import type { Page } from 'playwright-core'

export const dataUrl = (picture: Buffer, type: string) => `data:image/${type};base64,${picture.toString('base64')}`

/** Without a font for them, signs such as those of allergens are empty boxes. */
export const hasColourfulSigns = (page: Page): Promise<boolean> =>
  page.evaluate(() => {
    const canvas = new OffscreenCanvas(20, 20).getContext('2d')!
    canvas.fillText('🥚🌾', 0, 15)
    const points = canvas.getImageData(0, 0, 20, 20).data
    return points.some((value, place) => place % 4 === 0 && value !== points[place + 2])
  })

/** As sharp as fits into so many kilobytes; a screen drawn without any loss is often small enough. */
export async function pack(page: Page, png: Buffer, limit: number): Promise<Buffer> {
  const packed = await page.evaluate(
    async ([address, most]) => {
      const picture = await createImageBitmap(await (await fetch(address)).blob())
      const canvas = new OffscreenCanvas(picture.width, picture.height)
      canvas.getContext('2d')!.drawImage(picture, 0, 0)
      let file!: Blob
      for (const quality of [1, 0.92, 0.88, 0.84, 0.8, 0.76, 0.72, 0.68, 0.64, 0.6, 0.55, 0.5, 0.4, 0.3]) {
        file = await canvas.convertToBlob({ type: 'image/webp', quality })
        if (file.size <= most) break
      }
      return new Promise<string>((resolve) => {
        const reader = new FileReader()
        reader.addEventListener('load', () => resolve(reader.result as string))
        reader.readAsDataURL(file)
      })
    },
    [dataUrl(png, 'png'), limit * 1000] as const,
  )
  return Buffer.from(packed.split(',')[1]!, 'base64')
}

/**
 * The share of a picture that looks different from another one. Both are compared in fields of four by four points, whose
 * shade a changed digit changes, and a letter's edge that another browser draws softer does not.
 */
export const difference = (page: Page, one: Buffer, other: Buffer, type = 'webp'): Promise<number> =>
  page.evaluate(
    async (addresses) => {
      const [first, second] = await Promise.all(
        addresses.map(async (address) => {
          const picture = await createImageBitmap(await (await fetch(address)).blob())
          const width = Math.ceil(picture.width / 4)
          const height = Math.ceil(picture.height / 4)
          const small = new OffscreenCanvas(width, height).getContext('2d')!
          small.imageSmoothingQuality = 'high'
          small.drawImage(picture, 0, 0, width, height)
          return { size: `${picture.width}×${picture.height}`, fields: small.getImageData(0, 0, width, height).data }
        }),
      )
      if (first!.size !== second!.size) return 1
      let changed = 0
      for (let at = 0; at < first!.fields.length; at += 4)
        if ([0, 1, 2].some((colour) => Math.abs(first!.fields[at + colour]! - second!.fields[at + colour]!) > 24))
          changed++
      return (changed * 4) / first!.fields.length
    },
    [dataUrl(one, type), dataUrl(other, type)],
  )
