import { backendClient } from '@/core/client/backendClient'

/**
 * The name that a record keeps of its contractor, who may be deleted: `kept` unless another one is chosen. Null when that
 * one's cannot be read.
 */
export async function contractorName(
  chosen: string | null,
  before: string | null | undefined,
  kept: string,
): Promise<string | null> {
  if (!chosen || chosen === before) return kept
  const { data } = await backendClient.from('contractor_names').select(['company_name']).eq('id', chosen).maybeSingle()
  return data?.company_name ?? null
}
