export { addOnce } from './addOnce'
export { failureOf, failureText, isUnheard, isUnreached } from './failureText'
export { fetchAllPages, fetchData, fetchRows, newestRow } from './fetch'
export { loadOrgSetting, saveOrgSetting } from './orgSettings'
