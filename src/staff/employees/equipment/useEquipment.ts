/*
 * Reads an employee's equipment assignments in one company, the latest first, each joined with its
 * piece and the name of the piece's branch.
 */
import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { getPolishToday } from '@/core/dates'
import { fetchRows } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'

/** What the company has lent to the employee by today and not taken back by today. */
export const useEquipment = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['employee-equipment', userId, organizationId],
    // With today as 10 May, a return on 10 May is already out, while one on 11 May or none at all
    // is in. The day is taken at each fetch and is not part of the key.
    queryFn: () =>
      fetchRows(
        backendClient
          .from('equipment_assignments')
          .select([
            '*',
            {
              equipment: [
                'id',
                'unique_code',
                'equipment_type',
                'brand',
                'model',
                'serial_number',
                'status',
                { branches: ['name'] },
              ],
            },
          ])
          .eq('user_id', userId)
          .eq('organization_id', organizationId)
          .lte('assigned_date', getPolishToday())
          .or((held) => held.is('return_date', null).gt('return_date', getPolishToday()))
          .order('assigned_date', 'desc'),
      ),
  })
