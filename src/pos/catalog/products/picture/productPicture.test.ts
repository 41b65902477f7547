/*
 * Checks the rules for a product's picture without a backend or real compression: which types are
 * taken, what happens to large files, and which stored file belongs to a product.
 */
import { expect, it, vi } from 'vitest'
import { notify } from '@/core/ui'
import { fitPicture, ownPicturePath, refusePicture } from './productPicture'

vi.mock('@/core/client/backendClient', () => ({ backendClient: {} }))

/**
 * Hoisted, since vi.mock is moved above the imports and its factory needs shrink by then.
 */
const shrink = vi.hoisted(() => vi.fn())
vi.mock('@/core/files/fileCompression', () => ({ compressImage: shrink }))
const said = vi.spyOn(notify, 'error')

it.each([
  ['image/png', null],
  ['image/gif', 'Dozwolone formaty: JPG, PNG, WEBP'],
])('takes or refuses %s', (type, refusal) => expect(refusePicture({ type })).toBe(refusal))

it('takes a large photo once it is smaller, and says which size is too large', async () => {
  const photo = (megabytes: number) => new File([new Uint8Array(megabytes * 1024 * 1024)], 'pizza.jpg')
  // The 11 MB photo shrinks to 1 MB and is taken; the 12 MB one stays at 6 MB, over the limit of
  // 5, and gives null with the one notice.
  shrink.mockResolvedValueOnce(photo(1)).mockResolvedValueOnce(photo(6))
  expect((await fitPicture(photo(11)))?.size).toBe(1024 * 1024)
  expect(await fitPicture(photo(12))).toBeNull()
  expect(said.mock.calls).toEqual([['Plik za duży (6.0MB). Max 5MB.']])
})

// The first path loses its query and has %20 decoded; the second lies in the folder of p2.
it.each([
  ['https://x/storage/v1/object/public/product-media/org/p1/image.My%20File?t=5', 'org/p1/image.My File'],
  ['https://x/storage/v1/object/public/product-media/org/p2/image.png?t=5', null],
  ['https://elsewhere/p1/image.png', null],
])('removes the picture at %s only when it is the product’s own', (url, path) =>
  expect(ownPicturePath(url, 'p1')).toBe(path),
)
