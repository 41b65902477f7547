import { defineConfig } from 'vitest/config'
import { alias } from '../vite.config.ts'

/** Whole roads through the built product, in a real browser. */
export default defineConfig({
  resolve: { alias },
  test: {
    include: ['e2e/**/*.road.ts'],
    globalSetup: 'e2e/prepare.ts',
    testTimeout: 60_000,
    hookTimeout: 60_000,
    // each road has a server and a browser of its own
    maxWorkers: 4,
  },
})
