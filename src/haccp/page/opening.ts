import { createContext, use } from 'react'

/** Gives what opens a register of this page by its name; nothing for one that the page does not have. */
export const Opening = createContext<(name: string) => (() => void) | undefined>(() => undefined)

export const useOpenRegister = () => use(Opening)
