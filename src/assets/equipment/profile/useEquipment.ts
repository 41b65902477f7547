import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'

const readEquipment = (id: string) =>
  fetchData(
    backendClient
      .from('equipment')
      .select([
        '*',
        { branches: ['name'] },
        { expenses: ['id', 'invoice_number', 'expense_date', { contractor_names: ['company_name'] }] },
      ])
      .eq('id', id)
      .maybeSingle(),
  )
export type EquipmentRecord = NonNullable<Awaited<ReturnType<typeof readEquipment>>>

/** A piece with its branch and the purchase it came from, as far as the reader may see that. */
export const useEquipment = (id: string, mayRead: boolean) =>
  useQuery({ queryKey: ['equipment', id], queryFn: () => readEquipment(id), enabled: mayRead, staleTime: 60_000 })

/** The papers of the purchase that it came from. */
export const useInvoiceFiles = (expenseId: string) =>
  useQuery({
    queryKey: ['expense-attachments', expenseId],
    queryFn: () =>
      fetchRows(backendClient.from('expense_attachments').select().eq('expense_id', expenseId).order('created_at')),
  })

/** A piece goes with all that belongs to it, files included, or nothing goes. */
export const deleteEquipment = (id: string) => fetchData(backendClient.from('equipment').delete().eq('id', id))
