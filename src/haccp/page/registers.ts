/*
 * Lists the registers of the page, and derives from that one table their type, their order and the
 * lookup by name. Each register is imported inside a function, so its code can be loaded apart
 * from the page, which shows a fallback in the meantime. The keys also serve as the tab names in
 * the address, so renaming one breaks links that use it.
 */
import type { ComponentType } from 'react'
import type { TextKey } from '@/core/texts'
import { partOfScreen } from '@/core/ui'

/** What the page offers, in this order; each is given the chosen branch, or an empty text while there is none. */
export const registers = {
  dashboard: { label: 'haccp.tabDashboard', Register: partOfScreen(() => import('../dashboard/DashboardTab')) },
  temperature: {
    label: 'haccp.tabTemperature',
    Register: partOfScreen(() => import('../temperature/TemperatureRegisterTab')),
  },
  delivery: { label: 'haccp.tabDelivery', Register: partOfScreen(() => import('../delivery/DeliveryControlTab')) },
  cleanliness: {
    label: 'haccp.tabCleanliness',
    Register: partOfScreen(() => import('../cleanliness/CleanlinessRegisterTab')),
  },
  thermal: { label: 'haccp.tabThermal', Register: partOfScreen(() => import('../thermal/ThermalProcessingTab')) },
  cooling: { label: 'haccp.tabCooling', Register: partOfScreen(() => import('../cooling/CoolingRecordsTab')) },
  waste: { label: 'haccp.tabWaste', Register: partOfScreen(() => import('../waste/WasteRegisterTab')) },
  ddd: { label: 'haccp.tabDDD', Register: partOfScreen(() => import('../pests/PestControlTab')) },
  documents: {
    label: 'haccp.tabDocuments',
    Register: partOfScreen(() => import('../documents/HaccpDocumentationTab')),
  },
  alerts: { label: 'haccp.tabAlerts', Register: partOfScreen(() => import('../alerts/HaccpAlertsTab')) },
  export: { label: 'haccp.tabExport', Register: partOfScreen(() => import('../report/HaccpExportTab')) },
} as const satisfies Record<string, { label: TextKey; Register: ComponentType<{ branchId: string; part?: string }> }>

export type RegisterName = keyof typeof registers
/**
 * Object.keys gives plain strings, hence the cast. The order is that of the table, as long as no
 * key looks like a whole number, since such keys would come first.
 */
export const registerNames = Object.keys(registers) as RegisterName[]
/**
 * Turns a text from the address into a known name: 'waste' gives 'waste', while null or an unknown
 * word gives undefined, and usePlace then falls back to the tab before or the dashboard.
 */
export const registerNamed = (name: string | null) => registerNames.find((known) => known === name)
