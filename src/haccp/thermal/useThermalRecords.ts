/*
 * Loads the heat treatments of a branch by page through a backend function, under a key that the
 * form and the tab also use for their writes.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { RegisterView } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'

export const thermalKey = 'haccp-thermal-records'

const load = (page: PageOfBranch) => fetchRows(backendClient.call('get_haccp_thermal_processing_paginated', page))

/**
 * Follows the rows the function returns, not the table.
 */
export type ThermalRecord = Awaited<ReturnType<typeof load>>[number]

export const useThermalRecords = (branchId: string, view: RegisterView) =>
  useRegisterRecords(thermalKey, branchId, view, load)
