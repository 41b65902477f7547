export { DashboardLayout } from './DashboardLayout'
