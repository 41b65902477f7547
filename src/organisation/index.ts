export { suggestProductMatch } from './branch/b2b/suggestProductMatch'
export { buildKsefCredentialSchema, EMPTY_CONTRACTOR_MAPPING, getKsefDateLocale } from './settings/ksef/credentialRules'
