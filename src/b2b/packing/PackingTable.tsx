import { useLanguage } from '@/core/texts'
import { formatNumber } from '@/core/ui'
import { describePackages } from '../shared/quantities'
import { OTHERS, type PackingItem, type PackingList, totalOf } from './packingList'
import './packing.css'

/** One row a product, one column a place; the total is what one carries from the shelf. */
export function PackingTable({ list: { branches, categories } }: { list: PackingList }) {
  const { t } = useLanguage()
  const items = categories.flatMap((category) => category.items)
  const places = new Map(items.map((item, index) => [item, index + 1]))
  const hasHeadings = categories.some(({ name }) => name !== OTHERS)
  return (
    <div className="k-scroll">
      <table className="k-table k-packing" aria-label={t('b2bPacking.summary')}>
        <thead>
          <tr>
            <th>#</th>
            <th>{t('b2bPacking.product')}</th>
            <th>{t('b2bPacking.unit')}</th>
            <th className="k-money">{t('b2bPacking.total')}</th>
            <th>{t('b2bPacking.packages')}</th>
            {branches.map(({ id, name }) => (
              <th key={id} className="k-money">
                {name}
              </th>
            ))}
          </tr>
        </thead>
        {categories.map((category) => (
          <tbody key={category.name}>
            {hasHeadings && (
              <tr className="k-table__group">
                <th colSpan={5 + branches.length} scope="rowgroup">
                  {category.name === OTHERS ? t('b2bPacking.others') : category.name}{' '}
                  <span className="k-count">{category.items.length}</span>
                </th>
              </tr>
            )}
            {category.items.map((item) => (
              <tr key={places.get(item)}>
                <td className="k-soft">{places.get(item)}</td>
                <td data-phone="title">
                  {item.productName} {item.sku && <b>({item.sku})</b>}
                </td>
                <td>{item.unit}</td>
                <td className="k-money" data-phone="sum">
                  <b>{formatNumber(item.totalQty)}</b> <span className="lg:hidden">{item.unit}</span>
                </td>
                <td className="k-soft" data-phone="meta" data-none={item.packageSize ? undefined : ''}>
                  {packagesOf(item)}
                </td>
                {branches.map(({ id, name }) => {
                  const quantity = item.branchQtys[id]
                  return (
                    <td
                      key={id}
                      className={quantity === undefined ? 'k-money k-soft' : 'k-money'}
                      data-phone={quantity === undefined ? undefined : 'share'}
                      data-before={name}
                    >
                      {quantity === undefined ? '—' : formatNumber(quantity)}
                    </td>
                  )
                })}
              </tr>
            ))}
          </tbody>
        ))}
        <tfoot>
          <tr>
            <td>{null}</td>
            <td colSpan={2}>{t('b2bPacking.total')}</td>
            <td className="k-money">{formatNumber(totalOf(items))}</td>
            <td>{null}</td>
            {branches.map(({ id }) => (
              <td key={id} className="k-money">
                {formatNumber(totalOf(items, id))}
              </td>
            ))}
          </tr>
        </tfoot>
      </table>
    </div>
  )
}

const packagesOf = ({ totalQty, packageSize, unit }: PackingItem) =>
  packageSize ? describePackages(totalQty, packageSize, unit, formatNumber) : '—'
