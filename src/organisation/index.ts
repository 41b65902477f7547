export { SellingMatter } from './branch/selling/SellingMatter'
export { suggestProductMatch } from './branch/b2b/suggestProductMatch'
export { buildKsefCredentialSchema, EMPTY_CONTRACTOR_MAPPING, getKsefDateLocale } from './settings/ksef/credentialRules'
