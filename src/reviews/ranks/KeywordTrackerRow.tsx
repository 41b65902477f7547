/*
 * Draws one tracker as a list item, with its phrase, latest position, trend and sparkline, and the
 * tools to check, pause, delete and look back. The row itself uses the few results handed in by
 * its parent, while the history has a query of its own that starts when it is opened. Checking,
 * pausing and deleting run mutations whose outcome is not copied into local state, so new values
 * reach the row through its props.
 */
import { ChevronDown, ChevronUp, RefreshCw, Trash2 } from 'lucide-react'
import { useState } from 'react'
import { toPolishDay, writeDay, writeMoment } from '@/core/dates'
import { inBold, useLanguage } from '@/core/texts'
import { Button, confirm, IconButton, Switch, Table } from '@/core/ui'
import { RankPositionBadge, RankSparkline, RankTrendIcon } from './RankSigns'
import {
  type RankResult,
  type Tracker,
  useCheckRankNow,
  useDeleteKeywordTracker,
  useToggleKeywordTracker,
  useTrackerResults,
} from './useKeywordTrackers'

/** A phrase and where the branch stands for it. */
export function KeywordTrackerRow({ tracker, results }: { tracker: Tracker; results: readonly RankResult[] }) {
  const { t, locale } = useLanguage()
  const check = useCheckRankNow()
  const toggle = useToggleKeywordTracker()
  const remove = useDeleteKeywordTracker()
  const [isOpen, setOpen] = useState(false)
  const { id, keyword, location_name: from, check_frequency: frequency, is_active: isActive } = tracker
  // The results must come newest first for this to be the current standing. It is undefined for a
  // tracker without results, and the badge then says not found.
  const [newest] = results
  const ask = async () => {
    const question = {
      title: t('keywordRanks.deleteQuestion'),
      text: inBold(t('keywordRanks.deleteText', { keyword })),
      action: t('common.delete'),
      keep: t('common.cancel'),
    }
    // Deletion waits for the answer, and a falsy one leaves the tracker as it is.
    if (await confirm(question)) remove.mutate(id)
  }
  return (
    <li className="k-tracker" data-paused={isActive ? undefined : ''}>
      <div>
        <div>
          <b>{keyword}</b>
          <small>
            {from} · {t(`keywordRanks.${frequency}`).toLocaleLowerCase(locale)}
            {newest &&
              ` · ${t('keywordRanks.lastCheck', { moment: writeMoment(newest.checked_at, locale, { brief: true, year: false }) })}`}
          </small>
          {newest && newest.top3_names.length > 0 && (
            <small>{t('keywordRanks.top', { names: newest.top3_names.join(' · ') })}</small>
          )}
        </div>
        <span className="k-tracker__position">
          <RankPositionBadge found={newest?.found ?? false} position={newest?.position ?? null} />
          <RankTrendIcon results={results} />
        </span>
        <RankSparkline results={results} />
        <span className="k-tracker__tools">
          <IconButton
            icon={RefreshCw}
            label={t('keywordRanks.checkNow')}
            busy={check.isPending}
            onClick={() => check.mutate(id)}
          />
          <Switch
            aria-label={t('keywordRanks.isActive', { keyword })}
            value={isActive}
            onValueChange={(is_active) => toggle.mutate({ id, is_active })}
          />
          <IconButton icon={Trash2} label={t('keywordRanks.remove')} onClick={ask} />
          <IconButton
            icon={isOpen ? ChevronUp : ChevronDown}
            label={t('keywordRanks.history')}
            aria-expanded={isOpen}
            onClick={() => setOpen(!isOpen)}
          />
        </span>
      </div>
      {isOpen && <History trackerId={id} />}
    </li>
  )
}

/**
 * Both the first limit and the step by which it grows: 30, 60, 90.
 */
const page = 30

/**
 * Raises the limit instead of fetching a next page, so each step reads the list again from the
 * newest result. The button for older ones needs exactly as many rows as were asked for: 30 of 30
 * offers it, 22 of 30 does not. While 60 are loading, the former 30 stay on screen and the button
 * is gone, because 30 is not 60. A history of exactly 30 therefore offers it once more, in vain.
 */
function History({ trackerId }: { trackerId: string }) {
  const { t, locale } = useLanguage()
  // Closing the history unmounts it, so it opens with one page again.
  const [limit, setLimit] = useState(page)
  const found = useTrackerResults(trackerId, limit)
  return (
    <div className="py-3">
      <Table
        from={found}
        rows={found.data}
        empty={t('keywordRanks.noResults')}
        columns={[
          {
            key: 'date',
            head: t('keywordRanks.date'),
            phone: 'title',
            cell: ({ checked_at }) => writeDay(toPolishDay(checked_at), locale, { brief: true, year: false }),
          },
          {
            key: 'top',
            head: t('keywordRanks.topNames'),
            phone: 'meta',
            cell: ({ top3_names }) => top3_names.join(' · '),
          },
          {
            key: 'position',
            head: t('keywordRanks.rank'),
            phone: 'state',
            // The spread passes the whole result, of which the badge reads found and position.
            cell: (result) => <RankPositionBadge {...result} />,
          },
        ]}
      />
      {found.data?.length === limit && (
        <Button variant="plain" onClick={() => setLimit(limit + page)}>
          {t('keywordRanks.older')}
        </Button>
      )}
    </div>
  )
}
