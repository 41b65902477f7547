import { useState } from 'react'
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const protocolsKey = 'haccp-ddd-protocols'

const load = ({ p_branch_id, p_limit, p_offset }: PageOfBranch) =>
  fetchRows(backendClient.call('get_haccp_ddd_protocols_paginated', { p_branch_id, p_limit, p_offset }))

export type Protocol = Awaited<ReturnType<typeof load>>[number]

/** A company comes a few times a year, so all its visits are one list. */
export function useProtocols(branchId: string) {
  const [page, setPage] = useState(1)
  const view = { period: null, page, setPage }
  return { view, protocols: useRegisterRecords(protocolsKey, branchId, view, load) }
}
