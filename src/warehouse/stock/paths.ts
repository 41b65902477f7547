/**
 * Builds the path of a product's page from its id.
 */
export const productPage = (id: string) => `/dashboard/warehouse/${id}`
export const COUNTS = '/dashboard/warehouse/inventory-count'
export const DOCUMENTATION = '/dokumentacja'
