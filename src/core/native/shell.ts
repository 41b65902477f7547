import type { ShellPlugins } from './plugins'

/**
 * What the native shell of tills and phones puts into the page before anything of the application runs. It also says "resume"
 * on the document whenever the application comes back to the foreground. On a computer it is a browser's window that lends the
 * page its devices, and no more.
 */
export interface NativeShell {
  platform: 'android' | 'ios' | 'desktop'
  /** Those that this device has. */
  plugins: Partial<ShellPlugins>
  /** Prints for stations that were made to practise at. */
  practicePrinter?: { ip: string; port: number }
}

declare global {
  interface Window {
    kelmoraShell?: NativeShell
  }
}

/** Whether the page may reach printers and other devices of this place. */
export const reachesDevices = (): boolean => typeof window !== 'undefined' && 'kelmoraShell' in window

/** Whether the application is installed, with files, updates and an identity of its own. */
export const isNativeShell = (): boolean => reachesDevices() && window.kelmoraShell?.platform !== 'desktop'

export const getPlatform = () => (isNativeShell() && window.kelmoraShell?.platform) || 'web'
