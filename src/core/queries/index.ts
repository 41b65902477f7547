export { addOnce } from './addOnce'
export { failureText, isUnreached } from './failureText'
export { fetchAllPages, fetchData, fetchRows, newestRow } from './fetch'
export { loadOrgSetting, saveOrgSetting } from './orgSettings'
