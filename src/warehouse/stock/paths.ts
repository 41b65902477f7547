export const COUNTS = '/dashboard/warehouse/inventory-count'
export const TRADE = '/dashboard/warehouse/b2b'
export const DOCUMENTATION = '/dokumentacja'
