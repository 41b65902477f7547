/**
 * Holds the dashboard path of the contractors in one place.
 */
export const list = '/dashboard/contractors'
