/*
 * Opens an address in a new window and keeps hold of the latest one only, for close() to shut.
 */
import type { Browser } from '../../src/core/native/plugins'

let opened: Window | null = null

const browser: Browser = {
  open({ url }) {
    opened = window.open(url, '_blank')
    return opened ? Promise.resolve() : Promise.reject(new Error('The browser lets no window be opened'))
  },
  close() {
    opened?.close()
    return Promise.resolve()
  },
}

export default browser
