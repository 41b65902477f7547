/*
 * Loads the temperature readings of a branch by page, for one device or, with a null device id,
 * without naming one.
 */
import { backendClient } from '@/core/client/backendClient'
import { fetchRows } from '@/core/queries'
import type { RegisterView } from '../registers/period'
import { type PageOfBranch, useRegisterRecords } from '../registers/useRegisterRecords'
import { readingsKey } from './useCurves'

const load = (page: PageOfBranch, p_device_id: string | null) =>
  fetchRows(backendClient.call('get_haccp_temperature_readings_paginated', { ...page, p_device_id }))

export type Reading = Awaited<ReturnType<typeof load>>[number]

/**
 * The device id goes both into the call and to useRegisterRecords, beside the shared readingsKey.
 */
export const useReadings = (branchId: string, deviceId: string | null, view: RegisterView) =>
  useRegisterRecords(readingsKey, branchId, view, (page) => load(page, deviceId), deviceId)
