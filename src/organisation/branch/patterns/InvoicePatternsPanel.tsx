/*
 * Lists the invoice patterns of a branch with their next numbers and offers to add, edit, remove,
 * make default or set the counter. Four hooks share the same place: the patterns, their next
 * numbers, the patterns of other branches and the changes. The first decides what is drawn; the
 * next numbers and the notes on other branches fill in when they arrive. The menu items either
 * start a change directly or set opened, which decides on the dialog to show.
 */
import { Plus } from 'lucide-react'
import { useState } from 'react'
import { useModulePermissions } from '@/core/permissions'
import { useLanguage } from '@/core/texts'
import {
  ActionMenu,
  Badge,
  Button,
  confirm,
  DropdownMenuItem,
  EmptyState,
  Loaded,
  RecordHead,
  Row,
  Rows,
  useLast,
} from '@/core/ui'
import type { BranchPanelProps } from '../panel'
import { CounterDialog } from './CounterDialog'
import { type InvoicePattern, OFFERED_TYPES } from './numbering'
import { PatternDialog } from './PatternDialog'
import { useInvoicePatterns, useNextNumbers, usePatternChanges, usePatternsElsewhere } from './useInvoicePatterns'

/**
 * With the kind form, a null pattern means a new one; a counter is opened only from a row and so
 * has its pattern.
 */
type Opened = { kind: 'form' | 'counter'; pattern: InvoicePattern | null }

/** How the branch numbers its invoices, one pattern or more for each type. */
export default function InvoicePatternsPanel({ branchId, organizationId }: BranchPanelProps) {
  const { t } = useLanguage()
  // The two rights are separate: a row gets its menu with either of them, and each item in it
  // checks its own.
  const { canEdit, canDelete } = useModulePermissions('branches')
  const place = { branchId, organizationId }
  const patterns = useInvoicePatterns(place)
  // The flag is false while the patterns load and when there are none, since there is then no row
  // to show a number in. The result is looked up by pattern id.
  const next = useNextNumbers(place, Boolean(patterns.data?.length))
  const elsewhere = usePatternsElsewhere(place)
  const changes = usePatternChanges(place)
  const [opened, setOpened] = useState<Opened | null>(null)
  // a closing dialog keeps its words
  const last = useLast(opened)
  const close = () => setOpened(null)

  const remove = async ({ id, name }: InvoicePattern) => {
    const isSure = await confirm({
      title: t('invoicePatterns.confirmRemove', { name }),
      text: t('invoicePatterns.removeText'),
      action: t('invoicePatterns.remove'),
    })
    // Nothing is sent unless the user confirms; a dismissed question leaves the pattern as it is.
    if (isSure) changes.remove.mutate(id)
  }
  // The second line of a row: its type and pattern, and a notice when other branches number with
  // the very same pattern text.
  const noteOn = ({ pattern, invoice_type }: InvoicePattern) => {
    // Compares the pattern text alone, not the invoice type. A branch with two such patterns is
    // named once, as the Set drops repeats: A, A, B becomes "A, B". Until the other branches have
    // loaded, alike is undefined and no notice appears.
    const alike = elsewhere.data?.filter((other) => other.pattern === pattern).map(({ branches }) => branches?.name)
    return (
      <>
        {t(`invoicePatterns.types.${invoice_type}`)}, {pattern}
        {Boolean(alike?.length) && (
          <span className="block">{t('invoicePatterns.alike', { branches: [...new Set(alike)].join(', ') })}</span>
        )}
      </>
    )
  }
  // True as soon as one offered type has no pattern. Several patterns of one type don't make up
  // for another: two for the first type and none for the second still counts as lacking. It is
  // also true before the patterns have loaded, so the button below waits for patterns.data.
  const isLacking = OFFERED_TYPES.some((type) => !patterns.data?.some(({ invoice_type }) => invoice_type === type))
  // One button for two places: inside the empty state when there are no patterns, and beside the
  // add button when there are some but a type is lacking. The check for length > 0 there keeps it
  // from appearing twice. Both places require canEdit.
  const addUsual = <Button onClick={() => changes.addMissing.mutateAsync()}>{t('invoicePatterns.addUsual')}</Button>

  return (
    <section className="mt-10">
      <RecordHead title={t('invoicePatterns.title')}>{t('invoicePatterns.about')}</RecordHead>
      <Loaded from={patterns}>
        {(listed) =>
          listed.length === 0 ? (
            <EmptyState title={t('invoicePatterns.none')} action={canEdit && addUsual}>
              {t('invoicePatterns.noneText')}
            </EmptyState>
          ) : (
            <Rows large aria-label={t('invoicePatterns.title')}>
              {listed.map((pattern) => (
                <Row
                  key={pattern.id}
                  title={
                    <>
                      {pattern.name} {pattern.is_default && <Badge>{t('invoicePatterns.isDefault')}</Badge>}
                    </>
                  }
                  note={noteOn(pattern)}
                  value={<span title={t('invoicePatterns.next')}>{next.data?.[pattern.id]}</span>}
                >
                  {(canEdit || canDelete) && (
                    <ActionMenu label={t('invoicePatterns.actions', { name: pattern.name })}>
                      {canEdit && (
                        <>
                          <DropdownMenuItem onClick={() => setOpened({ kind: 'form', pattern })}>
                            {t('invoicePatterns.edit')}
                          </DropdownMenuItem>
                          {!pattern.is_default && (
                            <DropdownMenuItem onClick={() => changes.makeDefault.mutate(pattern.id)}>
                              {t('invoicePatterns.makeDefault')}
                            </DropdownMenuItem>
                          )}
                          <DropdownMenuItem onClick={() => setOpened({ kind: 'counter', pattern })}>
                            {t('invoicePatterns.setCounter')}
                          </DropdownMenuItem>
                        </>
                      )}
                      {canDelete && (
                        <DropdownMenuItem danger onClick={() => void remove(pattern)}>
                          {t('invoicePatterns.remove')}
                        </DropdownMenuItem>
                      )}
                    </ActionMenu>
                  )}
                </Row>
              ))}
            </Rows>
          )
        }
      </Loaded>
      {canEdit && patterns.data && (
        <div className="mt-4 flex flex-wrap gap-2">
          <Button icon={Plus} onClick={() => setOpened({ kind: 'form', pattern: null })}>
            {t('invoicePatterns.add')}
          </Button>
          {patterns.data.length > 0 && isLacking && addUsual}
        </div>
      )}
      <PatternDialog
        open={opened?.kind === 'form'}
        pattern={last?.kind === 'form' ? last.pattern : null}
        changes={changes}
        onClose={close}
      />
      {last?.kind === 'counter' && last.pattern && (
        <CounterDialog open={opened?.kind === 'counter'} pattern={last.pattern} changes={changes} onClose={close} />
      )}
    </section>
  )
}
