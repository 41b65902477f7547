/*
 * Lets the user arrange the widgets in a sheet: order, visibility and, for some, size. A change to
 * a row makes a new layout with the helpers of placement and goes to updateLayout; nothing is kept
 * in the components themselves. Saving, resetting and closing are left to the layout object that
 * the dashboard hands in, which also tells whether the sheet is open. WidgetLayoutEditor splits
 * the widgets by area, and AreaRows draws one list for each area that has entries.
 */
import { useLanguage } from '@/core/texts'
import { ActionBar, Button, OrderedRows, Sheet, SheetContent, Switch } from '@/core/ui'
import type { Widget } from '../widget'
import { inOrder, nextSize, type WidgetPlacement, withEntry, withSequence } from './placement'
import { TemplatePicker } from './templates/TemplatePicker'
import type { DashboardWidgetLayout } from './useDashboardWidgetLayout'

/** As the dashboard has them, from top to bottom on a phone. What one is asked always comes first of what waits. */
const groups = [
  { title: 'dashboard.waitsForYou', areas: ['asks', 'waits'] },
  { title: 'dashboard.layoutEditor.howItGoes', areas: ['now'] },
] as const

/** Beside the dashboard, which shows every change at once. */
export function WidgetLayoutEditor({
  widgets,
  layout: { layout, isEditMode, isSaving, close, updateLayout, resetToDefault, saveLayout },
}: {
  /** those that the user may see */
  widgets: readonly Widget[]
  /**
   * The dashboard gives the same object to the grid, which is why a change is seen there before it
   * is saved.
   */
  layout: DashboardWidgetLayout
}) {
  const { t } = useLanguage()
  // The permitted widgets of all areas, while a sequence holds those of one area; withSequence is
  // given both.
  const listed = new Set(widgets.map(({ id }) => id))
  return (
    <Sheet open={isEditMode} onOpenChange={(open) => !open && close()}>
      <SheetContent
        title={t('dashboard.layoutEditor.title')}
        description={t('dashboard.layoutEditor.hint')}
        foot={
          <ActionBar>
            <Button variant="plain" className="mr-auto px-0" disabled={isSaving} onClick={resetToDefault}>
              {t('dashboard.layoutEditor.reset')}
            </Button>
            <Button disabled={isSaving} onClick={close}>
              {t('dashboard.layoutEditor.cancel')}
            </Button>
            <Button variant="primary" busy={isSaving} onClick={saveLayout}>
              {t(isSaving ? 'dashboard.layoutEditor.saving' : 'dashboard.layoutEditor.save')}
            </Button>
          </ActionBar>
        }
      >
        <TemplatePicker layout={layout} onApply={updateLayout} />
        {groups.map(({ title, areas }) => (
          <section key={title}>
            <h3 className="mt-4">{t(title)}</h3>
            {areas.map((area) => (
              <AreaRows
                key={area}
                label={t(title)}
                widgets={widgets.filter((widget) => widget.area === area)}
                layout={layout}
                onSequence={(sequence) => updateLayout(withSequence(layout, listed, sequence))}
                onChange={(id, change) => updateLayout(withEntry(layout, id, change))}
              />
            ))}
          </section>
        ))}
      </SheetContent>
    </Sheet>
  )
}

/**
 * One list to reorder, holding a single area, so a row cannot be dragged from 'asks' to 'waits'
 * although both stand under one heading.
 */
function AreaRows({
  label,
  widgets,
  layout,
  onSequence,
  onChange,
}: {
  label: string
  widgets: readonly Widget[]
  /**
   * The whole layout, also with entries of other areas; the rows are picked from it below.
   */
  layout: readonly WidgetPlacement[]
  /**
   * Gets the ids of this area only, in their new order.
   */
  onSequence: (ids: string[]) => void
  /**
   * Gets just the fields that change, as { visible: false }.
   */
  onChange: (id: string, change: Partial<WidgetPlacement>) => void
}) {
  const { t } = useLanguage()
  const byId = new Map(widgets.map((widget) => [widget.id, widget]))
  // Hidden widgets are not filtered out as in the grid, or nobody could switch them on again.
  const entries = inOrder(layout, new Set(byId.keys()))
  const nameOf = ({ id }: WidgetPlacement) => t('dashboard.widgets', id)
  // Without entries the list is left out, but the heading above it belongs to the group and stays.
  if (entries.length === 0) return null
  return (
    <OrderedRows
      aria-label={label}
      items={entries}
      rowHeight={48}
      nameOf={nameOf}
      onReorder={(next) => onSequence(next.map(({ id }) => id))}
    >
      {(entry) => {
        // The lookup relies on the entries having been picked by the keys of this same map.
        const { Icon, area } = byId.get(entry.id)!
        return (
          <>
            <Icon aria-hidden className="size-5 flex-none text-soft" />
            <span className={entry.visible ? 'grow text-sm' : 'grow text-sm text-soft'}>{nameOf(entry)}</span>
            {/* what waits stands in one column, whatever its size */}
            {area === 'now' && (
              <Button
                variant="plain"
                title={t(`dashboard.layoutEditor.resize.${entry.size}`)}
                onClick={() => onChange(entry.id, { size: nextSize(entry.size) })}
              >
                {t(`dashboard.layoutEditor.size.${entry.size}`)}
              </Button>
            )}
            <Switch
              aria-label={`${t('dashboard.layoutEditor.show')}: ${nameOf(entry)}`}
              value={entry.visible}
              onValueChange={(visible) => onChange(entry.id, { visible })}
            />
          </>
        )
      }}
    </OrderedRows>
  )
}
