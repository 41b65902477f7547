import { Ellipsis, SlidersHorizontal } from 'lucide-react'
import type { ReactNode } from 'react'
import { writeDays } from '@/core/dates'
import { Button, IconButton } from '../buttons/Button'
import { Select } from '../choices/Select'
import { cx } from '../cx'
import { DateRangeInput, type DateRangeInputProps } from '../dates/DateInput'
import { Field } from '../fields/Field'
import { Drawer, DrawerContent, SheetTrigger } from '../floating/Sheet'
import { useLeaving } from '../forms/useLeaving'
import { useKitTexts } from '../texts/KitTexts'
import { useAfterFrame } from './useAfterFrame'
import { useFolding } from './useFolding'

/** Which branch a page is about. Nobody is asked who has only one. */
export type PageBranch = {
  branches: readonly { id: string; name: string }[]
  /** Null, or an empty text, while none is chosen. */
  value: string | null
  /** The page may show all of them at once, which is null; a text says so in its own words. */
  any?: true | string
  // a method, so that pages of one branch need not think of null
  onValueChange(this: void, branch: string | null): void
}

/**
 * What narrows a page, always in this order and form, left of what one does there. Where it does not fit into one line the first
 * of it stays in sight, the rest opens by a button, and a line says which branch and days are chosen there.
 */
export type PageToolsProps = {
  /** A DayStepper or a MonthStepper, where the page shows one day or month. */
  when?: ReactNode
  /** A SearchInput. */
  search?: ReactNode
  branch?: PageBranch
  /** From one day to another, for lists that go on. */
  period?: Omit<DateRangeInputProps, 'className' | 'ref'>
  /** Selects for all else. */
  filters?: ReactNode
  /** Plain buttons: download, print, settings. */
  tools?: ReactNode
  /** A Button with an icon for what is done nearly as often as the action; narrow screens keep it in sight as its icon. */
  second?: ReactNode
  /** The one green action of the screen: a primary Button with an icon. */
  action?: ReactNode
}

function BranchSelect({ branches, value, any, onValueChange }: PageBranch) {
  const texts = useKitTexts()
  // another branch takes the place of all that the page shows, with what was typed there
  const mayLeave = useLeaving()
  const own = branches.map(({ id, name }) => ({ value: id as string | null, label: name }))
  const all = { value: null, label: typeof any === 'string' ? any : texts.allBranches }
  return (
    <Select<string | null>
      aria-label={texts.branch}
      placeholder={texts.chooseBranch}
      value={value || null}
      onValueChange={(chosen) => void mayLeave(document.body).then((may) => may && onValueChange(chosen))}
      options={any ? [all, ...own] : own}
    />
  )
}

export function PageTools({
  when,
  search,
  branch: asked,
  period,
  filters,
  tools,
  second,
  action,
  className,
}: PageToolsProps & { className?: string }) {
  const texts = useKitTexts()
  const isDue = useAfterFrame()
  const branch = asked && asked.branches.length > 1 ? asked : undefined
  const parts = [isDue, when, search, branch, period, filters, tools, second, action]
  const bar = useFolding(parts.map((part) => (part ? 1 : 0)).join(''))
  if (!when && !search && !branch && !period && !filters && !tools && !second && !action) return null

  const leads = !when && !search
  const folded = { branch: leads ? undefined : branch, period: leads && !branch ? undefined : period }
  const hasFolded = Boolean(folded.branch ?? folded.period ?? filters)
  const more = hasFolded ? texts.filters : texts.more
  const said = [
    folded.branch?.branches.find(({ id }) => id === folded.branch?.value)?.name,
    folded.period?.value && writeDays(folded.period.value.from, folded.period.value.to, texts.locale),
  ].filter(Boolean)
  const saidBelow = said.length > 0 && <p className="k-tools__said">{said.join(', ')}</p>
  if (!isDue)
    return (
      <>
        <div className={cx('k-tools min-h-control', className)} />
        {saidBelow}
      </>
    )
  return (
    <>
      <div ref={bar} className={cx('k-tools', className)}>
        {when}
        {search}
        {(branch ?? period ?? filters) && (
          <div className="k-tools__filters" data-leads={leads && (branch ?? period) ? '' : undefined}>
            {branch && <BranchSelect {...branch} />}
            {period && <DateRangeInput aria-label={texts.period} {...period} />}
            {filters}
          </div>
        )}
        {(hasFolded || tools) && (
          <Drawer>
            <SheetTrigger>
              <Button className="k-tools__filter" icon={hasFolded ? SlidersHorizontal : Ellipsis} title={more}>
                {more}
              </Button>
            </SheetTrigger>
            <DrawerContent title={more}>
              <div className="k-lines">
                {folded.branch && (
                  <Field label={texts.branch}>
                    <BranchSelect {...folded.branch} />
                  </Field>
                )}
                {folded.period && (
                  <Field label={texts.period}>
                    <DateRangeInput {...folded.period} />
                  </Field>
                )}
                {filters}
                {tools}
              </div>
            </DrawerContent>
          </Drawer>
        )}
        {(tools || second || action) && (
          <div className="k-tools__end">
            {tools}
            {tools && (
              <Drawer>
                <SheetTrigger>
                  <IconButton className="k-tools__more" icon={Ellipsis} label={texts.more} />
                </SheetTrigger>
                <DrawerContent title={texts.more}>
                  <div className="k-lines">{tools}</div>
                </DrawerContent>
              </Drawer>
            )}
            {second && <div className="k-tools__second">{second}</div>}
            {action}
          </div>
        )}
      </div>
      {saidBelow}
    </>
  )
}
