import { lazy, type ComponentType } from 'react'

/** What the page offers, in this order; each is given the chosen branch, or an empty text while there is none. */
export const registers = {
  dashboard: { label: 'haccp.tabDashboard', Register: lazy(() => import('../dashboard/DashboardTab')) },
  temperature: { label: 'haccp.tabTemperature', Register: lazy(() => import('../temperature/TemperatureRegisterTab')) },
  delivery: { label: 'haccp.tabDelivery', Register: lazy(() => import('../delivery/DeliveryControlTab')) },
  cleanliness: { label: 'haccp.tabCleanliness', Register: lazy(() => import('../cleanliness/CleanlinessRegisterTab')) },
  thermal: { label: 'haccp.tabThermal', Register: lazy(() => import('../thermal/ThermalProcessingTab')) },
  cooling: { label: 'haccp.tabCooling', Register: lazy(() => import('../cooling/CoolingRecordsTab')) },
  waste: { label: 'haccp.tabWaste', Register: lazy(() => import('../waste/WasteRegisterTab')) },
  ddd: { label: 'haccp.tabDDD', Register: lazy(() => import('../pests/PestControlTab')) },
  documents: { label: 'haccp.tabDocuments', Register: lazy(() => import('../documents/HaccpDocumentationTab')) },
  alerts: { label: 'haccp.tabAlerts', Register: lazy(() => import('../alerts/HaccpAlertsTab')) },
  export: { label: 'haccp.tabExport', Register: lazy(() => import('../report/HaccpExportTab')) },
} satisfies Record<string, { label: string; Register: ComponentType<{ branchId: string; part?: string }> }>

export type RegisterName = keyof typeof registers
export const registerNames = Object.keys(registers) as RegisterName[]
export const registerNamed = (name: string | null) => registerNames.find((known) => known === name)
