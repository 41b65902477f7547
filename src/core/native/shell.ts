import type { ShellPlugins } from './plugins'

/**
 * What the native shell of tills and phones puts into the page before anything of the application runs. It also says "resume"
 * on the document whenever the application comes back to the foreground.
 */
export interface NativeShell {
  platform: 'android' | 'ios'
  /** Those that this device has. */
  plugins: Partial<ShellPlugins>
}

declare global {
  interface Window {
    kelmoraShell?: NativeShell
  }
}

export const isNativeShell = (): boolean => typeof window !== 'undefined' && 'kelmoraShell' in window

export const getPlatform = () => window.kelmoraShell?.platform ?? 'web'
