import { createContext } from 'react'

/** Opens a register of this page by its name; null for one that the page does not have. */
export const Opening = createContext<(name: string) => (() => void) | undefined>(() => undefined)
