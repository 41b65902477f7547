export { suggestProductMatch } from './branch/b2b/suggestProductMatch'
export { requirementsInForce } from './branch/staffing/requirements'
