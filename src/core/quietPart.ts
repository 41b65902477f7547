import { type ComponentType, lazy } from 'react'
import { pause } from '@/core/waiting'

const PAUSE_MS = 15_000

async function untilThere<Module>(load: () => Promise<Module>): Promise<Module> {
  for (;;) {
    try {
      return await load()
    } catch (error) {
      console.warn('A part of the page comes later:', error)
      await pause(PAUSE_MS)
    }
  }
}

/** A part that nobody has asked for, and that comes later. As long as its code cannot be had, the page goes on without it. */
// oxlint-disable-next-line typescript/no-explicit-any -- whatever the part takes
export const quietPart = <Part extends ComponentType<any>>(load: () => Promise<{ default: Part }>) =>
  lazy(() => untilThere(load))
