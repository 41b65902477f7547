export { DashboardLayout } from './DashboardLayout'
export { ScrollToTop } from './ScrollToTop'
