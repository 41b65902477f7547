import { afterEach, beforeEach, expect, it, vi } from 'vitest'

const devices: Device[] = []
let started = 0

class Device {
  currentTime = 0
  destination = {}
  isAwake = false
  /** what wakes it once somebody has touched the page */
  touch: () => void = () => undefined
  /**
   * Has to come after `touch`: the promise puts its own resolver there at once, and a later
   * initial value would overwrite it.
   */
  touched = new Promise<void>((resolve) => (this.touch = resolve))
  constructor() {
    devices.push(this)
  }
  async resume() {
    await this.touched
    this.isAwake = true
  }
  async suspend() {
    this.isAwake = false
  }
}

class Part extends EventTarget {
  gain = { setValueAtTime: () => undefined, exponentialRampToValueAtTime: () => undefined }
  connect = (next: unknown) => next
  start = () => started++
  /**
   * The tone ends 100 ms after `stop` is called, whatever time it was given.
   */
  stop = () => setTimeout(() => this.dispatchEvent(new Event('ended')), 100)
}

beforeEach(() => {
  vi.useFakeTimers()
  vi.stubGlobal('AudioContext', Device)
  vi.stubGlobal('OscillatorNode', Part)
  vi.stubGlobal('GainNode', Part)
})
afterEach(() => {
  vi.useRealTimers()
  vi.unstubAllGlobals()
})

it('sounds from one device, which sleeps in between, and says nothing late', async () => {
  // Loading the module already schedules a first wake, so it is imported only once the fake timers
  // and classes are in place.
  const { playTones } = await import('./tones')
  playTones([{ hz: 600, at: 0 }], 0.1)
  await vi.advanceTimersByTimeAsync(60_000)
  // The tone was asked for a minute ago, far beyond the two seconds allowed, so the touch wakes
  // the device but starts nothing.
  devices[0]!.touch()
  await vi.advanceTimersByTimeAsync(1000)
  expect({ started, isAwake: devices[0]!.isAwake }).toEqual({ started: 0, isAwake: false })

  playTones([{ hz: 600, at: 0 }], 0.1)
  playTones([{ hz: 800, at: 0 }], 0.1)
  await vi.advanceTimersByTimeAsync(50)
  // After 50 ms both tones have started and neither has ended. The device may sleep only when the
  // last of them is over.
  expect({ started, isAwake: devices[0]!.isAwake }).toEqual({ started: 2, isAwake: true })
  await vi.advanceTimersByTimeAsync(1000)
  expect({ devices: devices.length, isAwake: devices[0]!.isAwake }).toEqual({ devices: 1, isAwake: false })
})
