import { vi } from 'vitest'

const { waitFor } = vi

/** Whoever waits for something without saying how long does not give up after a second. */
vi.waitFor = (callback, options) =>
  waitFor(callback, typeof options === 'number' ? options : { timeout: 15_000, ...options })
