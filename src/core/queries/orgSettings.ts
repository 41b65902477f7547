import { backendClient } from '@/core/client/backendClient'
import { fetchData } from './fetch'

/** What an organisation keeps under each key. */
interface OrgSettings {
  /** how the expense form enters VAT */
  expense_items_default_vat_mode: 'rate' | 'amount'
  /** which revenue the finance report counts: daily reports, invoices, sales at the till */
  report_finance_sources: { dr: boolean; inv: boolean; pos: boolean }
  /** the branches of the finance report; null for all */
  report_finance_branches: string[] | null
}

/** A small setting of the organisation; the fallback when there is none or it cannot be read. */
export async function loadOrgSetting<Key extends keyof OrgSettings>(
  organizationId: string,
  key: Key,
  fallback: OrgSettings[Key],
): Promise<OrgSettings[Key]> {
  const { data } = await backendClient
    .from('app_settings')
    .select(['value'])
    .eq('organization_id', organizationId)
    .eq('key', key)
    .maybeSingle()
  try {
    return data ? (JSON.parse(data.value) as OrgSettings[Key]) : fallback
  } catch {
    return fallback
  }
}

/** Keeps the setting; fails when the backend refuses it. */
export async function saveOrgSetting<Key extends keyof OrgSettings>(
  organizationId: string,
  key: Key,
  value: OrgSettings[Key],
): Promise<void> {
  const row = { organization_id: organizationId, key, value: JSON.stringify(value) }
  await fetchData(backendClient.from('app_settings').upsert(row, { onConflict: ['organization_id', 'key'] }))
}
