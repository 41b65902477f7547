// What the plugins of the native shell can do. The last ones are empty: the room that uses such a device states it there,
// declare module '@/core/native/plugins' { interface NFC { isSupported: () => Promise<{ isSupported: boolean }> } }

export interface Subscription {
  remove: () => Promise<void>
}

/** The answer to a plugin's call that came after Android had thrown away the page that asked. */
export interface RestoredResult {
  pluginId: string
  methodName: string
  success: boolean
  data?: unknown
}

export interface AppEvents {
  appUrlOpen: { url: string }
  appRestoredResult: RestoredResult
  appStateChange: { isActive: boolean }
}

export interface App {
  getInfo: () => Promise<{ version: string; build: string }>
  addListener: <Name extends keyof AppEvents>(
    event: Name,
    hear: (payload: AppEvents[Name]) => void,
  ) => Promise<Subscription>
}

export interface Browser {
  /** Shows an address outside the application. */
  open: (options: { url: string }) => Promise<void>
  close: () => Promise<void>
}

export interface Photo {
  base64String?: string
  /** "jpeg", "png" … */
  format?: string
}

export interface Camera {
  /** Lets the user take a picture or choose one; fails when he gives none. */
  getPhoto: (options: { quality: number; width: number }) => Promise<Photo>
}

export interface Device {
  getId: () => Promise<{ identifier: string }>
}

export interface TcpSocket {
  connect: (options: { ipAddress: string; port: number }) => Promise<{ client: number }>
  send: (options: { client: number; data: string; encoding: 'hex' | 'utf8' }) => Promise<void>
  /** Each byte is one character; empty when nothing came within the time. */
  read: (options: { client: number; expectLen: number; timeout: number }) => Promise<{ result?: string; data?: string }>
  disconnect: (options: { client: number }) => Promise<void>
}

export interface NovitusPrinter {}
export interface EServiceTerminal {}
export interface GPTomApp2App {}
export interface NFC {}

export interface ShellPlugins {
  App: App
  Browser: Browser
  Camera: Camera
  Device: Device
  TcpSocket: TcpSocket
  NovitusPrinter: NovitusPrinter
  EServiceTerminal: EServiceTerminal
  GPTomApp2App: GPTomApp2App
  NFC: NFC
}
