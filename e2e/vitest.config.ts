import { defineConfig } from 'vitest/config'
import { alias } from '../vite.config.ts'

/** Whole roads through the built product, in a real browser. */
export default defineConfig({
  resolve: { alias },
  test: {
    include: ['e2e/**/*.road.ts'],
    globalSetup: 'e2e/prepare.ts',
    // four servers and browsers run at once, on a machine that may do other things as well
    testTimeout: 600_000,
    hookTimeout: 180_000,
    expect: { poll: { timeout: 15_000 } },
    // each road has a server and a browser of its own
    maxWorkers: 4,
  },
})
