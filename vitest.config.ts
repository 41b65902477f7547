import { defineConfig } from 'vitest/config'
import { buildInfo } from './platform/build/buildInfo.ts'
import { alias } from './vite.config.ts'

const house = { resolve: { alias }, plugins: [buildInfo()] }

/** Screens and their helpers run in a made-up browser, everything behind the wall in Node.js; files run side by side. */
export default defineConfig({
  test: {
    projects: [
      {
        ...house,
        test: {
          name: 'application',
          environment: 'happy-dom',
          include: ['src/**/*.test.{ts,tsx}'],
          exclude: ['**/*.backend.test.ts'],
          testTimeout: 20_000,
        },
      },
      {
        ...house,
        test: {
          name: 'backend',
          include: ['src/**/*.backend.test.ts', 'platform/**/*.test.ts'],
          globalSetup: 'platform/backend/testing/prepare.ts',
          // long enough for a machine that does other things as well
          testTimeout: 60_000,
          hookTimeout: 60_000,
        },
      },
    ],
  },
})
