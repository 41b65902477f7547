/*
 * Ties the paginated waste query to the shared register hook; the row type is inferred from that
 * query's result, so it follows the loader without a declaration of its own.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { RegisterView } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const wasteKey = 'haccp-waste-records'

const load = (page: PageOfBranch) => fetchRows(backendClient.call('get_haccp_waste_records_paginated', page))

export type WasteRecord = Awaited<ReturnType<typeof load>>[number]

export const useWasteRecords = (branchId: string, view: RegisterView) =>
  useRegisterRecords(wasteKey, branchId, view, load)
