/*
 * Shows the history of sent messages page by page, with a search and a status filter. The filters
 * and the page number form the request, and the gateway does the filtering and returns one page
 * with the total. Missing names are then filled in from the employees' phones, and the total
 * decides how far one can turn.
 */
import { Check, CheckCheck, ChevronLeft, ChevronRight, CircleAlert } from 'lucide-react'
import { useState } from 'react'
import { useLanguage } from '@/core/texts'
import { EmptyState, IconButton, Loaded, PageTools, SearchInput, Select, SkeletonLines, usePageOf } from '@/core/ui'
import { useWaHistory } from '../gateway/messages'
import { useEmployeeWaPhones } from '../phones/useEmployeeWaPhones'
import { buildPhoneDirectory } from '../phones/waPhone'
import { WaHistoryItem } from './WaHistoryItem'

/**
 * Serves as the limit, the step of the offset and the divisor for the number of pages, which must
 * all agree.
 */
const HISTORY_PAGE_SIZE = 20

export function WaHistoryTab() {
  const { t } = useLanguage()
  const [phone, setPhone] = useState('')
  const [status, setStatus] = useState('')
  // The page number is tied to both filters through one key: "600" and "failed" give "600,failed".
  const [page, turnTo] = usePageOf([phone, status].join())
  // Page 1 starts at offset 0 and page 3 at 40. The hook leaves empty and zero values out of the
  // address, so the first page without filters sends just the limit.
  const found = useWaHistory({ phone, status, limit: HISTORY_PAGE_SIZE, offset: (page - 1) * HISTORY_PAGE_SIZE })
  // The list strips everything but digits from a message's phone before looking it up, so "+48 600
  // 100 100" is sought as "48600100100". A name that came with the message is kept.
  const names = buildPhoneDirectory(useEmployeeWaPhones().data ?? [])
  // Before the first answer these defaults stand in; later the hook keeps the previous page's data
  // while the next one loads.
  const { data: messages = [], total = 0 } = found.data ?? {}
  // A total of 41 gives 3 pages, and an empty history still counts as one, so the page number is
  // never above the number of pages there.
  const pages = Math.max(1, Math.ceil(total / HISTORY_PAGE_SIZE))
  // The empty value means no filter, and since it can't name a text, its label is looked up under
  // "all".
  const states = (['', 'sent', 'failed'] as const).map((value) => ({
    value: value as string,
    label: t(`notices.history.filter.${value || 'all'}`),
  }))
  return (
    <>
      <h2 className="k-sr">{t('notices.history.title')}</h2>
      <PageTools
        search={
          <SearchInput value={phone} onValueChange={setPhone} delay={250} placeholder={t('notices.history.search')} />
        }
        filters={
          <Select
            placeholder={t('common.status')}
            aria-label={t('common.status')}
            value={status}
            onValueChange={setStatus}
            options={states}
          />
        }
      />
      <Loaded from={found} skeleton={<SkeletonLines lines={5} />}>
        {() =>
          messages.length === 0 ? (
            <EmptyState title={t('notices.history.none')} />
          ) : (
            <>
              <ul className="wa-legend">
                <li>
                  <Check aria-hidden /> {t('notices.history.legend.sent')}
                </li>
                <li>
                  <CheckCheck aria-hidden /> {t('notices.history.legend.delivered')}
                </li>
                <li className="wa-read">
                  <CheckCheck aria-hidden /> {t('notices.history.legend.read')}
                </li>
                <li data-tone="wrong">
                  <CircleAlert aria-hidden /> {t('common.error')}
                </li>
              </ul>
              <ul className="wa-sent" aria-label={t('notices.history.title')}>
                {messages.map((message) => (
                  <WaHistoryItem
                    key={message.id}
                    message={{
                      ...message,
                      employee_name: message.employee_name || names.get(message.phone.replace(/\D/g, '')),
                    }}
                  />
                ))}
              </ul>
              <nav className="k-pages" aria-label={t('notices.history.pages')}>
                <p aria-live="polite">{t('notices.history.page', { total, page, pages })}</p>
                {pages > 1 && (
                  <>
                    <IconButton
                      icon={ChevronLeft}
                      label={t('notices.history.previous')}
                      disabled={page === 1}
                      onClick={() => turnTo(page - 1)}
                    />
                    <IconButton
                      icon={ChevronRight}
                      label={t('notices.history.next')}
                      disabled={page >= pages}
                      onClick={() => turnTo(page + 1)}
                    />
                  </>
                )}
              </nav>
            </>
          )
        }
      </Loaded>
    </>
  )
}
