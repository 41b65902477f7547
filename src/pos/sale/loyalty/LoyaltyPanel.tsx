/*
 * Finds the guest of a sale by typed text or QR scan and shows their points or stamps together
 * with any applied code. The chosen guest and code belong to the parent and change only through
 * its callbacks; the panel itself keeps just whether the popover is open and which dialog is asked
 * for. Typed and scanned queries meet in one search function, which reports failures and tells the
 * form whether to clear its field. A branch without a programme gets nothing rendered.
 */
import { Gift, ScanLine, Search, X } from 'lucide-react'
import { type SyntheticEvent, useState } from 'react'
import { failureOf } from '@/core/queries'
import { ScannerDialog } from '@/core/scanning'
import { translate, useLanguage } from '@/core/texts'
import {
  Button,
  formatNumber,
  IconButton,
  notify,
  Popover,
  PopoverContent,
  PopoverTrigger,
  Progress,
  TextInput,
} from '@/core/ui'
import type { AppliedLoyaltyCode, LoyaltyCustomer } from '../cart/state'
import { CodeDialog } from './CodeDialog'
import { useLoyaltyLookup } from './useLoyaltyLookup'
import { useLoyaltyProgram } from './useLoyaltyProgram'

/** A Polish number as guests say it. */
const withPrefix = (query: string): string => {
  // Exactly nine digits get the country code: 123456789 becomes +48123456789. With spaces inside,
  // as in 123 456 789, or with a prefix already there, the text is only trimmed, and so are emails
  // and codes.
  const asked = query.trim()
  return /^\d{9}$/.test(asked) ? `+48${asked}` : asked
}

/**
 * Uses translate instead of the hook, because buttonText needs it outside a component.
 */
const pointsOf = ({ points_balance }: LoyaltyCustomer) =>
  translate('till.points', { count: formatNumber(points_balance) })

/**
 * Only the first word of the name fits the button; a missing or blank name falls back to the
 * general word for a guest. Three stamps of ten read as name (3/10), a points programme shows the
 * balance instead, and a stamp guest without an active card gets the name alone.
 */
export function buttonText(customer: LoyaltyCustomer | null): string {
  if (!customer) return 'Loyalty'
  const { full_name, program_type, active_card: card } = customer
  const name = full_name?.trim().split(/\s+/)[0] || translate('till.customer')
  if (program_type === 'points') return `${name} (${pointsOf(customer)})`
  return card ? `${name} (${card.stamps_collected}/${card.stamps_required})` : name
}

/**
 * Null for customer or appliedCode means none is chosen, and passing null to the callbacks removes
 * it.
 */
interface Props {
  branchId: string
  customer: LoyaltyCustomer | null
  appliedCode: AppliedLoyaltyCode | null
  onCustomerChange: (customer: LoyaltyCustomer | null) => void
  onCodeChange: (code: AppliedLoyaltyCode | null) => void
}

function SearchForm({
  isSearching,
  onSearch,
  onScan,
}: {
  isSearching: boolean
  /**
   * Resolves to true when the field may be emptied, false when the typed text should stay for
   * another try.
   */
  onSearch: (query: string) => Promise<boolean>
  onScan: () => void
}) {
  const { t } = useLanguage()
  const [query, setQuery] = useState('')
  const search = async (event: SyntheticEvent) => {
    event.preventDefault()
    // Blank text and a search already under way stop here, before anything is sent. The field is
    // cleared only after the answer, so a failed search does not cost the typing.
    if (query.trim() && !isSearching && (await onSearch(withPrefix(query)))) setQuery('')
  }
  return (
    <form className="grid gap-3" onSubmit={search}>
      <h3 className="text-lg font-semibold">{t('till.findGuest')}</h3>
      <div className="flex gap-2">
        <TextInput
          // oxlint-disable-next-line jsx-a11y/no-autofocus -- it was opened to enter this
          autoFocus
          autoComplete="off"
          aria-label={t('till.guestSuch')}
          placeholder={t('till.guestSuch')}
          value={query}
          onValueChange={setQuery}
        />
        <IconButton
          type="submit"
          icon={Search}
          label={t('common.search')}
          busy={isSearching}
          disabled={!query.trim()}
        />
        <IconButton icon={ScanLine} label={t('till.scanCode')} onClick={onScan} />
      </div>
      <p className="k-soft">{t('till.stampsFollow')}</p>
    </form>
  )
}

function Balance({ customer }: { customer: LoyaltyCustomer }) {
  const { t } = useLanguage()
  const { program_type, active_card: card, completed_cards: completed } = customer
  // Points are checked first, so a points guest never gets the stamp view, whatever card fields
  // came along.
  if (program_type === 'points')
    return (
      <p>
        <b className="text-2xl">{pointsOf(customer)}</b> {t('till.onAccount')}
      </p>
    )
  // A stamp guest with neither an active card nor a full one has nothing to show. Either alone is
  // enough: two full cards and no active one give just the line with the count.
  if (!card && !completed) return null
  return (
    <div>
      {card && (
        <Progress
          label={t('till.stamps')}
          value={card.stamps_collected}
          max={card.stamps_required}
          text={`${card.stamps_collected}/${card.stamps_required}`}
        />
      )}
      {completed > 0 && <p>{t('till.fullCards', { count: completed })}</p>}
    </div>
  )
}

/** Coupons are also for guests who have no card yet. */
function Code({
  appliedCode,
  onCodeChange,
  onEnterCode,
}: Pick<Props, 'appliedCode' | 'onCodeChange'> & { onEnterCode: () => void }) {
  const { t } = useLanguage()
  return appliedCode ? (
    <p className="flex items-center justify-between">
      <b>{appliedCode.name}</b>
      <IconButton icon={X} variant="plain" label={t('till.removeCode')} onClick={() => onCodeChange(null)} />
    </p>
  ) : (
    <Button icon={Gift} onClick={onEnterCode}>
      {t('till.rewardOrCoupon')}
    </Button>
  )
}

function Customer({
  customer,
  appliedCode,
  onCustomerChange,
  onCodeChange,
  onEnterCode,
}: Omit<Props, 'customer' | 'branchId'> & { customer: LoyaltyCustomer; onEnterCode: () => void }) {
  const { t } = useLanguage()
  // The code goes with the guest. Left behind, it would stay on the sale for whoever is chosen
  // next.
  const remove = () => {
    onCustomerChange(null)
    onCodeChange(null)
  }
  return (
    <div className="grid gap-3">
      <div className="flex items-start justify-between gap-2">
        <div>
          <h3 className="text-lg font-semibold">{customer.full_name || t('till.customer')}</h3>
          <p className="k-soft">{t('till.visits', { phone: customer.phone, count: customer.total_visits })}</p>
        </div>
        <IconButton icon={X} variant="plain" label={t('till.removeGuest')} onClick={remove} />
      </div>
      <Balance customer={customer} />
      <p className="k-soft">{t(customer.program_type === 'points' ? 'till.pointsCounted' : 'till.stampCounted')}</p>
      <Code {...{ appliedCode, onCodeChange, onEnterCode }} />
    </div>
  )
}

/** Whose sale it is for the loyalty programme, and the reward that the guest takes with it. */
export function LoyaltyPanel(props: Props) {
  const { t } = useLanguage()
  const { branchId, customer, onCustomerChange, onCodeChange } = props
  // Undefined until the first answer arrives, so the panel stays hidden while loading as well as
  // when the answer is no.
  const { data: hasProgram } = useLoyaltyProgram(branchId)
  const { isSearching, isValidating, searchCustomer, validateCode } = useLoyaltyLookup(branchId)
  const [isOpen, setOpen] = useState(false)
  // a dialog takes its place until it is answered
  const [asked, setAsked] = useState<'code' | 'scan' | null>(null)
  // Must stay below the hooks above: React needs the same hooks in the same order on each render,
  // also when the answer turns from unknown to yes.
  if (!hasProgram) return null

  // Takes the not-found message from the caller, as a typed query and a scanned code are worded
  // differently. It catches what searchCustomer throws, so callers need no handling of their own.
  const search = async (query: string, failure: string) => {
    try {
      const found = await searchCustomer(query)
      // The answer belongs to a guest who is gone: no message and no change to the sale, but true,
      // so that the old query leaves the field.
      if (found === 'left') return true
      if (found === 'several') notify.error(t('till.severalGuests'))
      else if (found) onCustomerChange(found)
      else notify.error(failure)
      // True only for a found guest. The text 'several' is no object, while null is one for typeof
      // and needs its own check.
      return typeof found === 'object' && found !== null
    } catch (error) {
      // Status 0 gets the advice to carry on without a card; other failures are put into words by
      // failureOf.
      notify.error((error as { status?: number }).status === 0 ? t('till.guestsUnreachable') : failureOf(error))
      return false
    }
  }
  return (
    <div className="grid flex-1">
      <Popover open={isOpen && !asked} onOpenChange={setOpen}>
        <PopoverTrigger>
          <Button icon={Gift} aria-pressed={customer !== null} data-pressed={customer ? '' : undefined}>
            {buttonText(customer)}
          </Button>
        </PopoverTrigger>
        <PopoverContent className="w-96 max-w-[calc(100vw-1rem)]">
          {customer ? (
            <Customer {...props} customer={customer} onEnterCode={() => setAsked('code')} />
          ) : (
            <div className="grid gap-3">
              <SearchForm
                isSearching={isSearching}
                onSearch={(query) => search(query, t('till.guestNotFound'))}
                onScan={() => setAsked('scan')}
              />
              <Code {...props} onEnterCode={() => setAsked('code')} />
            </div>
          )}
        </PopoverContent>
      </Popover>
      <CodeDialog
        open={asked === 'code'}
        onClose={() => setAsked(null)}
        onApply={onCodeChange}
        isValidating={isValidating}
        validateCode={validateCode}
      />
      <ScannerDialog
        title={t('till.scanGuest')}
        description={t('till.pointCamera')}
        formats={['qr_code']}
        open={asked === 'scan'}
        onClose={() => setAsked(null)}
        onScanned={(text) => {
          // Clearing this first closes the scanner and lets the popover return while the search
          // runs. The scanned text is searched as read, without the phone prefix, and the result
          // is ignored because there is no field to empty.
          setAsked(null)
          void search(text, t('till.codeNotFound'))
        }}
      />
    </div>
  )
}
