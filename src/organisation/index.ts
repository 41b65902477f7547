export { suggestProductMatch } from './branch/b2b/suggestProductMatch'
export { requirementsInForce } from './branch/staffing/requirements'
export { buildKsefCredentialSchema, EMPTY_CONTRACTOR_MAPPING, getKsefDateLocale } from './settings/ksef/credentialRules'
