/** The pages of a branch's menu by their addresses: /menu/<branch>, /menu/<branch>/table/<table>, … */
export function readAddress(path: string) {
  const [branchId = '', page = '', tableId] = path.replace(/^\/menu\/?/, '').split('/')
  return { branchId, page, tableId: page === 'table' && tableId ? tableId : undefined }
}
