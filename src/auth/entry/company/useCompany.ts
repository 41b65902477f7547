import { useRef, useState } from 'react'
import { productSetting } from '@/core/client/productSettings'
import { COMPANY_REGISTER, findCompany, type RegisteredCompany } from '@/core/companyRegister'
import type { Company } from '../../account/signUp'
import { isValidNip, nipIn } from '@/core/nip'

const register = productSetting('VAT_REGISTER_URL') || COMPANY_REGISTER

const unknown: RegisteredCompany = { name: '', regon: '', address: '', postalCode: '', city: '' }

export interface CompanyEntry extends RegisteredCompany {
  nip: string
  isLookingUp: boolean
  /** why the company is not known */
  message: string | null
  /** the register could not tell the name, so it is typed */
  isNameTyped: boolean
}

const empty: CompanyEntry = { ...unknown, nip: '', isLookingUp: false, message: null, isNameTyped: false }

/** What the account needs to know of the company; what is not known is left out. */
export function companyOf({ nip, name, regon, address, city, postalCode }: CompanyEntry): Company {
  const told = (text: string) => text.trim() || undefined
  return {
    nip: nipIn(nip) ?? '',
    name: name.trim(),
    regon: told(regon),
    address: told(address),
    city: told(city),
    postal_code: told(postalCode),
  }
}

/** The company of a new account: its tax number is typed, and the register tells the rest. */
export function useCompany() {
  const [entry, setEntry] = useState(empty)
  /** an answer counts only while the number in the field is still the one that was asked for */
  const asked = useRef(0)
  const change = (changes: Partial<CompanyEntry>) => setEntry((known) => ({ ...known, ...changes }))

  function enterNip(nip: string): void {
    asked.current++
    setEntry({ ...empty, nip })
  }

  async function lookUp(): Promise<void> {
    const round = ++asked.current
    const digits = nipIn(entry.nip)
    if (!digits || !isValidNip(digits)) {
      const message = digits ? 'Nieprawidłowa suma kontrolna NIP' : null
      return setEntry({ ...empty, nip: entry.nip, message })
    }
    change({ isLookingUp: true, message: null })
    const found = await findCompany(register, digits).then(
      (company) =>
        company
          ? { ...company, isNameTyped: false }
          : { message: 'Nie znaleziono firmy w rejestrze MF — wpisz nazwę ręcznie' },
      () => ({ message: 'Nie udało się pobrać danych — wpisz nazwę firmy ręcznie' }),
    )
    if (round !== asked.current) return
    setEntry((known) => {
      // a name that somebody has typed already stays
      const byHand = { ...unknown, name: known.isNameTyped ? known.name : '', isNameTyped: true }
      return { ...known, ...('name' in found ? found : { ...byHand, ...found }), isLookingUp: false }
    })
  }

  return { entry, enterNip, lookUp, enterName: (name: string) => change({ name }) }
}

export type CompanyForm = ReturnType<typeof useCompany>
