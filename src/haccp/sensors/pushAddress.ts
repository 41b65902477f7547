import { BACKEND_URL } from '@/core/client/productSettings'

/** Where a wireless sensor sends its temperature; it fills in the last part by itself. */
export const pushAddress = (identifier: string | null) =>
  `${BACKEND_URL}/blebox_proxy.php?b=${identifier || 'ID_URZADZENIA'}&t={sensors.0.temperature_c}`
