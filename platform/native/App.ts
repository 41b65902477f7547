import { APP_BUILD_ID, APP_VERSION } from '../../src/core/build'
import type { App } from '../../src/core/native/plugins'

/** A browser opens addresses by loading the page, and loses what was under way when it closes one. */
const app: App = {
  getInfo: () => Promise.resolve({ version: APP_VERSION, build: APP_BUILD_ID.slice(0, 8) }),
  addListener: () => Promise.resolve({ remove: () => Promise.resolve() }),
}

export default app
