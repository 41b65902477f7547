/*
 * Lists which supplier products are mapped to the branch's stock and lets the user add or delete
 * mappings. Status comes from the parent, and the stock products are read here to suggest a target
 * for each unmapped product. A row saves one pair, and the button above the rows saves all
 * suggestions at once. Both go through `changes.save`, so while one runs all save buttons are
 * disabled.
 */
import { Trash2 } from 'lucide-react'
import { useMemo, useState } from 'react'
import { useLanguage } from '@/core/texts'
import { Badge, Button, IconButton, Loaded, notify, RecordHead, Row, Rows, Section } from '@/core/ui'
import { ProductMappingRow, writeProduct } from './ProductMappingRow'
import { suggestProductMatch } from './suggestProductMatch'
import { type Pair, useBranchProducts, useMappingChanges, type useMappingStatus } from './useProductMappings'

/** What the products of the branch's suppliers are called in its own stock. */
export function ProductMappings({
  branchId,
  organizationId,
  mappings,
}: {
  branchId: string
  organizationId: string
  /**
   * The whole query rather than its data, because `Loaded` is given it as well.
   */
  mappings: ReturnType<typeof useMappingStatus>
}) {
  const { t } = useLanguage()
  const [isOpen, setIsOpen] = useState(true)
  // Folded, the section asks for no products, as the query is enabled only while it is open.
  const products = useBranchProducts(branchId, isOpen).data
  const changes = useMappingChanges({ branchId, organizationId })
  // Empty defaults let the heading render before there is data. The badge shows mapped out of
  // total, such as 4/9, and is left out at 0.
  const { mapped = [], unmapped = [], total = 0 } = mappings.data ?? {}
  // Maps the id of each unmapped product to the id of its likely match, or to null. Every name is
  // compared with the whole stock, so the result is kept until one of the two lists changes. It
  // depends on `mappings.data` because the default `unmapped` is a new array on each render.
  // Before the products arrive every suggestion is null, and it is worked out again once they are
  // there.
  const suggested = useMemo(
    () =>
      new Map(
        mappings.data?.unmapped.map(({ sourceId, sourceName }) => [
          sourceId,
          suggestProductMatch(sourceName, products ?? [])?.id ?? null,
        ]),
      ),
    [mappings.data, products],
  )
  // Drops the products without a match: of 5 unmapped with 3 matches, the button shows 3 and saves
  // 3 pairs. What is chosen by hand lives in its row and goes out with that row's own button.
  const suggestions: Pair[] = unmapped.flatMap((source) => {
    const targetId = suggested.get(source.sourceId)
    return targetId ? [{ source, targetId }] : []
  })
  // With nothing to suggest, no request is sent and the user is told why.
  const saveSuggestions = () =>
    suggestions.length ? changes.save.mutate(suggestions) : notify.error(t('branchB2B.noSuggestions'))

  return (
    <section className="mt-10">
      <RecordHead
        title={
          <span className="flex items-center gap-2">
            {t('branchB2B.mappings')}
            {total > 0 && (
              <Badge>
                {mapped.length}/{total}
              </Badge>
            )}
            <Button
              variant="plain"
              className="ml-auto text-sm"
              aria-expanded={isOpen}
              onClick={() => setIsOpen(!isOpen)}
            >
              {t(isOpen ? 'branchB2B.fold' : 'branchB2B.unfold')}
            </Button>
          </span>
        }
      >
        {t('branchB2B.mappingsText')}
      </RecordHead>
      {isOpen && (
        <Loaded from={mappings}>
          {() => (
            <>
              {unmapped.length > 0 && (
                <Section
                  title={`${t('branchB2B.unmapped')} (${unmapped.length})`}
                  tools={
                    <Button variant="plain" disabled={changes.save.isPending} onClick={saveSuggestions}>
                      {t('branchB2B.mapSuggested')} ({suggestions.length})
                    </Button>
                  }
                >
                  <ul>
                    {unmapped.map((source) => (
                      <ProductMappingRow
                        key={source.sourceId}
                        source={source}
                        products={products ?? []}
                        suggested={suggested.get(source.sourceId) ?? null}
                        isSaving={changes.save.isPending}
                        onSave={(targetId) => changes.save.mutate([{ source, targetId }])}
                      />
                    ))}
                  </ul>
                </Section>
              )}
              {mapped.length > 0 && (
                <Section title={`${t('branchB2B.mapped')} (${mapped.length})`}>
                  <Rows>
                    {mapped.map((entry) => (
                      <Row
                        key={entry.mappingId}
                        title={entry.sourceName}
                        note={`→ ${writeProduct(entry.targetName, entry.targetUnit)}`}
                      >
                        <IconButton
                          icon={Trash2}
                          label={t('branchB2B.removeMapping', { name: entry.sourceName })}
                          disabled={changes.remove.isPending}
                          onClick={() => changes.remove.mutate(entry.mappingId)}
                        />
                      </Row>
                    ))}
                  </Rows>
                </Section>
              )}
              {total === 0 && <p className="mt-4 text-soft">{t('branchB2B.noOrders')}</p>}
            </>
          )}
        </Loaded>
      )}
    </section>
  )
}
