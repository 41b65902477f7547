import { useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { EmployeeHere } from '../documents/kinds'

/** What the company has lent to the employee and not taken back. */
export const useEquipment = ({ userId, organizationId }: EmployeeHere) =>
  useQuery({
    queryKey: ['employee-equipment', userId, organizationId],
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
          .is('return_date', null)
          .order('assigned_date', 'desc'),
      ),
  })
