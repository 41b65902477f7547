import { fileURLToPath } from 'node:url'
import { defineConfig } from 'vitest/config'
import { buildInfo } from './platform/build/buildInfo.ts'
import { alias } from './vite.config.ts'

const house = { resolve: { alias }, plugins: [buildInfo()] }

// long enough for a machine that does other things as well; what holds is seen at once all the same
const patient = {
  setupFiles: ['platform/build/patience.ts'],
  expect: { poll: { timeout: 15_000 } },
  testTimeout: 120_000,
  hookTimeout: 120_000,
  // the output names a test that held only at its second try
  retry: 1,
}

const patientScreens = fileURLToPath(new URL('platform/build/patientScreens.ts', import.meta.url))

/** Screens and their helpers run in a made-up browser, everything behind the wall in Node.js; files run side by side. */
export default defineConfig({
  test: {
    projects: [
      {
        ...house,
        test: {
          name: 'application',
          environment: 'happy-dom',
          // each file has a window and modules of its own, as in a process of its own, but needs no new process
          pool: 'vmForks',
          alias: [{ find: /^@testing-library\/react$/, replacement: patientScreens }],
          include: ['src/**/*.test.{ts,tsx}'],
          exclude: ['**/*.backend.test.ts'],
          ...patient,
        },
      },
      {
        ...house,
        test: {
          name: 'backend',
          include: ['src/**/*.backend.test.ts', 'platform/**/*.test.ts'],
          globalSetup: 'platform/backend/testing/prepare.ts',
          ...patient,
        },
      },
    ],
  },
})
