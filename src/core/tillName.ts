import { getBrowserId } from './native/browserId'
import { windowName } from './windowName'

function browser(): string {
  try {
    return getBrowserId()
  } catch {
    // the window's own name tells it apart, too, but for two shells
    return ''
  }
}

/** Tells this window from those of all devices, also after a reload. */
export const tillName = async (): Promise<string> => `${browser()}:${await windowName()}`
