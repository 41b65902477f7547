import type { ComponentType } from 'react'
import { CompaniesTab } from './companies/CompaniesTab'

/** The parts of the operator's page in their order, with the key of what each is called; `?tab=` names the open one. */
export const tabs: { value: string; label: string; Content: ComponentType }[] = [
  { value: 'organizations', label: 'operator.tabs.organizations', Content: CompaniesTab },
]
