/*
 * Checks that an address holding the storage path moves to the given backend, while addresses of
 * other services and blobs come back unchanged.
 */
import { expect, it } from 'vitest'
import { fileAddress } from './fileAddress'

const path = '/storage/v1/object/public/product-media/org/soup/image.png?t=5'

// In the fifth row the path follows a question mark, so the pattern for the part before it fails.
it.each([
  [path, `https://till.example/backend${path}`],
  [`http://localhost:4700${path}`, `https://till.example/backend${path}`],
  [`https://old.example/backend${path}`, `https://till.example/backend${path}`],
  ['https://pictures.example/soup.png', 'https://pictures.example/soup.png'],
  [`https://pictures.example/?from=${path}`, `https://pictures.example/?from=${path}`],
  ['blob:http://localhost/1', 'blob:http://localhost/1'],
])('shows the file %s from its own backend', (stored, shown) => {
  expect(fileAddress(stored, 'https://till.example/backend')).toBe(shown)
})
