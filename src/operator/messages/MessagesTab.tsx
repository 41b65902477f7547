/*
 * Lists the messages a page at a time and opens the chosen one in a drawer. The tab holds the page
 * number and the opened message; the query depends on the page alone, and the table and the pager
 * draw on the same result. The drawer gets the row that was opened, so nothing more is fetched for
 * it.
 */
import { useState } from 'react'
import { formatMoment } from '@/core/dates'
import { useLanguage } from '@/core/texts'
import { EmptyState, Pages, Table } from '@/core/ui'
import { writeField } from './fields'
import { MessageDetails } from './MessageDetails'
import { MESSAGES_PAGE_SIZE, type OperatorMessage, useMessages } from './useMessages'

/** What visitors of the website wrote, and which companies are new. */
export default function MessagesTab() {
  const { t } = useLanguage()
  const [page, setPage] = useState(1)
  // Holds the row itself, not its id, so an opened message stays as it was when the list is
  // renewed.
  const [shown, setShown] = useState<OperatorMessage | null>(null)
  const found = useMessages(page)
  return (
    <>
      <Table
        aria-label={t('operator.messages.tab')}
        rows={found.data?.messages}
        from={found}
        onOpen={setShown}
        empty={<EmptyState title={t('operator.messages.none')}>{t('operator.messages.noneText')}</EmptyState>}
        columns={[
          {
            key: 'from',
            head: t('operator.messages.from'),
            phone: 'title',
            // Only a missing value passes on to the next one; an empty string would be shown as it
            // is.
            cell: ({ told }) => <b>{told.company ?? told.name ?? told.email ?? t('operator.messages.nobody')}</b>,
            second: ({ told }) => told.email,
          },
          {
            key: 'about',
            head: t('operator.messages.about'),
            phone: 'meta',
            className: 'k-grows',
            cell: ({ kind }) => t(`operator.messages.kind.${kind}`),
            // The sender's own words come first, then the problem he named; a message with nothing
            // but a plan shows the name of the package.
            second: ({ told }) => told.message ?? told.pain_point ?? (told.plan && writeField('plan', told.plan)),
          },
          {
            key: 'when',
            head: t('operator.messages.when'),
            phone: 'state',
            cell: ({ created_at }) => formatMoment(created_at),
          },
        ]}
      />
      <Pages
        from={found}
        page={page}
        pageSize={MESSAGES_PAGE_SIZE}
        total={found.data?.total ?? 0}
        onPageChange={setPage}
      />
      <MessageDetails message={shown} onClose={() => setShown(null)} />
    </>
  )
}
