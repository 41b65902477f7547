import type { ComponentType } from 'react'
import { lazyWithReload } from '@/core/routes'
import type { TextKey } from '@/core/texts'
import { CompaniesTab } from './companies/CompaniesTab'

/** The parts of the operator's page in their order, with the key of what each is called; `?tab=` names the open one. */
export const tabs: { value: string; label: TextKey; Content: ComponentType }[] = [
  { value: 'organizations', label: 'operator.tabs.organizations', Content: CompaniesTab },
  {
    value: 'invoices',
    label: 'operator.tabs.invoices',
    Content: lazyWithReload(() => import('./invoices/SaasInvoicesTab')),
  },
  {
    value: 'messages',
    label: 'operator.messages.tab',
    Content: lazyWithReload(() => import('./messages/MessagesTab')),
  },
  {
    value: 'partners',
    label: 'partnerProgram.admin.tab',
    Content: lazyWithReload(() => import('./partners/admin/PartnersAdminTab')),
  },
  {
    value: 'delivery',
    label: 'operator.tabs.delivery',
    Content: lazyWithReload(() => import('./delivery/HubriseOnboardingPanel')),
  },
  {
    value: 'settings',
    label: 'operator.tabs.settings',
    Content: lazyWithReload(() => import('./settings/AnalyticsSettings')),
  },
]
