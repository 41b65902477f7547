/*
 * Loads a branch's cooling records by handing the shared register hook a key and a page loader;
 * the record type is derived from that loader, so it follows the backend function.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { RegisterView } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const coolingKey = 'haccp-cooling-records'

const load = (page: PageOfBranch) => fetchRows(backendClient.call('get_haccp_cooling_records_paginated', page))

export type CoolingRecord = Awaited<ReturnType<typeof load>>[number]

export const useCoolingRecords = (branchId: string, view: RegisterView) =>
  useRegisterRecords(coolingKey, branchId, view, load)
