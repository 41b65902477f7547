import { keepPreviousData, useQuery } from '@tanstack/react-query'
import { backendClient } from '@/core/client/backendClient'
import { fetchData, fetchRows } from '@/core/queries'
import { useReach } from '../../lists/useReach'
import { isGone } from '../record/status'

const SHOWN = 50

/** What somebody may find broken: what is sold or destroyed is not offered. */
export function useReportable(search: string) {
  const { isKnown, isNowhere, key, asked, onlyOf } = useReach('equipment')
  return useQuery({
    queryKey: ['equipment-list-for-issue', ...key, search],
    queryFn: async () => {
      if (isNowhere) return []
      const found = await fetchRows(
        backendClient.call('get_organization_equipment_paginated', {
          ...asked,
          p_assigned_to_user_id: onlyOf,
          p_limit: SHOWN,
          p_offset: 0,
          p_search_query: search || null,
        }),
      )
      return found.filter(({ status }) => !isGone(status))
    },
    enabled: isKnown,
    placeholderData: keepPreviousData,
  })
}

/** Sent again with the same id after a lost answer, it is still one fault. */
export const reportFault = (id: string, equipmentId: string, description: string) =>
  fetchData(
    backendClient.call('report_equipment_fault', {
      p_id: id,
      p_equipment_id: equipmentId,
      p_description: description,
    }),
  )
