/*
 * Shows a program's coupons in a table, where a code can be copied, a coupon deleted after a
 * question and a new one added in a drawer. LoyaltyPage supplies the program, whose id leads to
 * the query and on to the drawer. The table derives its texts from each row through the helpers in
 * coupon, so state, worth and last day are worked out while drawing. Whether the drawer is open is
 * kept here and not in the drawer.
 */
import { Copy, Plus, Ticket, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { copyText } from '@/core/copyText'
import { shortDay } from '@/core/dates'
import { afterPage } from '@/core/routes'
import { useLanguage } from '@/core/texts'
import {
  Button,
  type Column,
  confirm,
  EmptyState,
  formatWhole,
  IconButton,
  Loaded,
  notify,
  RecordHead,
  Table,
} from '@/core/ui'
import { LoyaltyPage } from '../shared/LoyaltyPage'
import { useLoyaltyChange } from '../shared/useLoyaltyChange'
import { type Coupon, lastDayOf, stateOf, worthOf } from './coupon'
import { deleteCoupon, useLoyaltyCoupons } from './useLoyaltyCoupons'

/**
 * Imported dynamically, so the form and what only it needs stay out of the list's own chunk. The
 * second function picks from the props whether the drawer is open.
 */
const NewCoupon = afterPage(
  async () => (await import('./NewCoupon')).NewCoupon,
  ({ open }) => open,
)

export default function LoyaltyCoupons() {
  return <LoyaltyPage part="coupons">{({ id }) => <Coupons programId={id} />}</LoyaltyPage>
}

function Code({ code }: Pick<Coupon, 'code'>) {
  const { t } = useLanguage()
  // Copying can fail, and copyText then gives something falsy. Both outcomes are told, since a
  // silent failure would leave an older text on the clipboard to be pasted by mistake.
  const copy = async () =>
    (await copyText(code)) ? notify.success(t('loyalty.coupons.copied')) : notify.error(t('loyalty.coupons.notCopied'))
  return (
    <button
      type="button"
      className="inline-flex min-h-control items-center gap-2 font-semibold tracking-wider"
      title={t('loyalty.coupons.copy', { code })}
      onClick={copy}
    >
      {code}
      <Copy aria-hidden className="size-4 text-soft" />
    </button>
  )
}

/**
 * Keeps the query, the deletion and the drawer together, so that the heading, the empty table and
 * the drawer share them.
 */
function Coupons({ programId }: { programId: string }) {
  const { t } = useLanguage()
  const found = useLoyaltyCoupons(programId)
  const [isAdding, setAdding] = useState(false)
  // Hands over 'loyalty-coupons', the first part of the list's key, along with the text for a
  // finished deletion.
  const remove = useLoyaltyChange(deleteCoupon, 'loyalty-coupons', t('loyalty.coupons.deleted'))
  // The question names the coupon, as rows look alike, and the deletion starts only after a yes.
  const ask = async ({ id, name }: Coupon) => {
    const question = { title: t('loyalty.coupons.askDelete'), text: name, action: t('loyalty.coupons.delete') }
    if (await confirm(question)) remove.mutate(id)
  }
  // Rebuilt with each drawing, so the heads follow the language. The phone values give each cell
  // its place on a narrow screen.
  const columns: Column<Coupon>[] = [
    {
      key: 'name',
      head: t('common.name'),
      phone: 'title',
      cell: ({ name }) => <b>{name}</b>,
      second: (coupon) => {
        // Null when the coupon has no last day, and the line then says that it doesn't end.
        const day = lastDayOf(coupon)
        return day ? `${t('loyalty.coupons.until')} ${shortDay(day)}` : t('loyalty.coupons.noEnd')
      },
    },
    { key: 'code', head: t('loyalty.coupons.code'), phone: 'meta', cell: ({ code }) => <Code code={code} /> },
    { key: 'worth', head: t('loyalty.coupons.discount'), number: true, phone: 'sum', cell: worthOf },
    {
      key: 'uses',
      head: t('loyalty.coupons.uses'),
      number: true,
      phone: 'meta',
      // Uses so far against the most allowed, such as 3/10.
      cell: ({ times_used, max_uses }) => `${formatWhole(times_used)}/${formatWhole(max_uses)}`,
    },
    {
      key: 'state',
      head: t('loyalty.coupons.state'),
      phone: 'state',
      // The result of stateOf is part of the text's key, so a new state needs a text under
      // coupons.states as well.
      cell: (coupon) => <span className="k-soft">{t(`loyalty.coupons.states.${stateOf(coupon)}`)}</span>,
    },
    {
      key: 'delete',
      head: t('common.delete'),
      tools: true,
      // The label carries the coupon's name, because an icon alone would read the same in every
      // row to a screen reader.
      cell: (coupon) => (
        <IconButton
          variant="plain"
          icon={Trash2}
          label={`${t('loyalty.coupons.delete')}: ${coupon.name}`}
          onClick={() => ask(coupon)}
        />
      ),
    },
  ]
  // One button for two places: the empty table shows it when there are no coupons, and the heading
  // in the other cases. While the list loads its length is undefined, which isn't 0, so the
  // heading has it then too.
  const add = (
    <Button variant="primary" icon={Plus} onClick={() => setAdding(true)}>
      {t('loyalty.coupons.new')}
    </Button>
  )
  // The drawer stands outside Loaded, so it can be opened whatever the state of the list. The
  // heading counts 0 until the rows arrive.
  return (
    <>
      <RecordHead
        title={`${t('loyalty.parts.coupons')} (${found.data?.length ?? 0})`}
        tools={found.data?.length !== 0 && add}
      />
      <Loaded from={found}>
        {(coupons) => (
          <Table
            aria-label={t('loyalty.parts.coupons')}
            rows={coupons}
            columns={columns}
            pageSize={50}
            empty={
              <EmptyState icon={Ticket} title={t('loyalty.coupons.none')} action={add}>
                {t('loyalty.coupons.addFirst')}
              </EmptyState>
            }
          />
        )}
      </Loaded>
      <NewCoupon programId={programId} open={isAdding} onClose={() => setAdding(false)} />
    </>
  )
}
