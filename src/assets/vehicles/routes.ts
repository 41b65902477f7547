/*
 * Ties the four vehicle addresses to screens that are imported on demand, all inside one module
 * wrapper.
 */
import { moduleRoute, type RoomRoutes } from '@/core/routes'

/**
 * Adding and editing share this screen; only the path for editing carries an id.
 */
const form = () => import('./form/VehicleForm')
const wrapper = moduleRoute('vehicles')

export default [
  { path: '/dashboard/vehicles', screen: () => import('./list/Vehicles'), wrapper },
  { path: '/dashboard/vehicles/new', screen: form, wrapper },
  { path: '/dashboard/vehicles/:id', screen: () => import('./profile/VehicleProfile'), wrapper },
  { path: '/dashboard/vehicles/:id/edit', screen: form, wrapper },
] satisfies RoomRoutes
