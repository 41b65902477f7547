export { failureText } from './failureText'
export { fetchAllPages, fetchData, fetchRows } from './fetch'
export { loadOrgSetting, saveOrgSetting } from './orgSettings'
