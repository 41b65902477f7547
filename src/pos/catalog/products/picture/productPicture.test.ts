import { expect, it, vi } from 'vitest'
import { ownPicturePath, refusePicture } from './productPicture'

vi.mock('@/core/client/backendClient', () => ({ backendClient: {} }))

it.each([
  ['image/png', 5 * 1024 * 1024, null],
  ['image/jpeg', 6 * 1024 * 1024, 'Plik za duży (6.0MB). Max 5MB.'],
  ['image/gif', 10, 'Dozwolone formaty: JPG, PNG, WEBP'],
])('takes or refuses %s of %i bytes', (type, size, refusal) => expect(refusePicture({ type, size })).toBe(refusal))

it.each([
  ['https://x/storage/v1/object/public/product-media/org/p1/image.My%20File?t=5', 'org/p1/image.My File'],
  ['https://x/storage/v1/object/public/product-media/org/p2/image.png?t=5', null],
  ['https://elsewhere/p1/image.png', null],
])('removes the picture at %s only when it is the product’s own', (url, path) =>
  expect(ownPicturePath(url, 'p1')).toBe(path),
)
