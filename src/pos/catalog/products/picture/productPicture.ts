import { backendClient } from '@/core/client/backendClient'
import { compressImage, smallEnough } from '@/core/files'
import { fetchData } from '@/core/queries'

const BUCKET = 'product-media'
const PICTURE_TYPES = ['image/jpeg', 'image/png', 'image/webp']

/** Why a chosen file cannot become a picture, or nothing. */
export const refusePicture = ({ type }: Pick<File, 'type'>): string | null =>
  PICTURE_TYPES.includes(type) ? null : 'Dozwolone formaty: JPG, PNG, WEBP'

/** The picture as it can be stored; null when it stays too large, which the user has read by then. */
export const fitPicture = (file: File): Promise<File | null> =>
  smallEnough(file, 5, (size) => `Plik za duży (${(size / 1024 / 1024).toFixed(1)}MB). Max 5MB.`)

const picturePath = (organizationId: string, productId: string, fileName: string) =>
  `${organizationId}/${productId}/image.${fileName.split('.').at(-1) || 'jpg'}`

/** Beside each picture lies a small one for lists on guests' phones, three points for each of its 108. */
const SMALL_SIDE = 324
const smallPath = (path: string) => path.replace(/[^/]*$/, 'small')

/** Stores a picture in place of the former one and gives an address that no cache knows yet. */
export async function storePicture(organizationId: string, productId: string, file: File): Promise<string> {
  const path = picturePath(organizationId, productId, file.name)
  const files = backendClient.files(BUCKET)
  await fetchData(files.upload(smallPath(path), await compressImage(file, SMALL_SIDE), { overwrite: true }))
  await fetchData(files.upload(path, await compressImage(file), { overwrite: true }))
  return `${files.publicUrl(path)}?t=${Date.now()}`
}

/** The file behind an address, when it is this product's own; copies of a product show the picture of the first one. */
export function ownPicturePath(url: string, productId: string): string | null {
  const path = url.match(/product-media\/([^?]+)/)?.[1]
  return path?.includes(`/${productId}/`) ? decodeURIComponent(path) : null
}

export async function removePicture(url: string, productId: string): Promise<void> {
  const path = ownPicturePath(url, productId)
  // a file that stays behind harms nobody
  if (path) await backendClient.files(BUCKET).remove([path, smallPath(path)])
}

export const writePictureAddress = (productId: string, image_url: string | null) =>
  fetchData(
    backendClient.from('pos_products').update({ image_url, updated_at: new Date().toISOString() }).eq('id', productId),
  )
