/*
 * Checks which files are accepted as slides and as logos, and the paths they are stored under.
 */
import { expect, it } from 'vitest'
import { logoPath, mediaPath, refuseLogo, refuseMedia } from './mediaFiles'

const MB = 1024 * 1024

// The size limit itself still passes; one byte more is refused, although the rounded message then
// reads 5.0MB. A video within its own limit is a slide but not a logo.
it.each([
  ['a.png', 'image/png', 5 * MB, null, null],
  ['a.png', 'image/png', 5 * MB + 1, 'a.png: Za duży (5.0MB). Max 5MB.', 'Max 5MB'],
  ['a.mp4', 'video/mp4', 50 * MB, null, 'Dozwolone formaty: JPG, PNG, WEBP'],
  ['a.mp4', 'video/mp4', 60 * MB, 'a.mp4: Za duży (60.0MB). Max 50MB.', 'Dozwolone formaty: JPG, PNG, WEBP'],
  ['a.gif', 'image/gif', 1, 'a.gif: Dozwolone formaty: JPG, PNG, WEBP, MP4, WEBM', 'Dozwolone formaty: JPG, PNG, WEBP'],
])('%s (%s, %i bytes) as a slide: %s, as a logo: %s', (name, type, size, slide, logo) => {
  expect([refuseMedia({ name, type, size }), refuseLogo({ name, type, size })]).toEqual([slide, logo])
})

it.each([
  ['Pizza.PNG', 'image/png', 'png', 'PNG'],
  ['from camera', 'image/jpeg', 'jpg', 'from camera'],
  ['clip.mov', 'video/mp4', 'mp4', 'mov'],
  ['dot.', 'image/webp', 'jpg', 'png'],
])('%s (%s) is kept as .%s, as a logo as .%s', (name, type, slide, logo) => {
  const file = { name, type, size: 1 }
  // The name is random, so only its 36 characters and the ending can be matched.
  expect(mediaPath({ organizationId: 'org', configId: 'setup' }, file)).toMatch(
    new RegExp(`^org/setup/[\\w-]{36}\\.${slide}$`),
  )
  // A logo's path has no random part and can be compared whole.
  expect(logoPath('org', 'branch', file)).toBe(`org/logo/branch.${logo}`)
})
