import { createContext, use } from 'react'

/**
 * Gives what opens a register of this page by its name, at one of its parts when that is named; nothing for a register that
 * the page does not have.
 */
export const Opening = createContext<(name: string, part?: string) => (() => void) | undefined>(() => undefined)

export const useOpenRegister = () => use(Opening)
