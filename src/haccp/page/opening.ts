import { createContext, use } from 'react'
import type { RegisterName } from './registers'

/** Opens a register of this page, at one of its parts when that is named. */
export type OpenRegister = (name: RegisterName, part?: string) => void

export const Opening = createContext<OpenRegister>(() => undefined)

export const useOpenRegister = () => use(Opening)
