import { Plus, Trash2 } from 'lucide-react'
import type { ReactNode } from 'react'
import { useLanguage } from '@/core/texts'
import { Button, IconButton } from '@/core/ui'

/** Several small entries of one record, each with fields of its own. */
export function Lines<Line>({
  title,
  hideTitle = false,
  addLabel,
  lines,
  onChange,
  newLine,
  least = 0,
  children,
}: {
  title: string
  /** Leaves the heading to what stands around it. */
  hideTitle?: boolean
  addLabel: string
  lines: Line[]
  onChange: (lines: Line[]) => void
  newLine: Line
  /** So many always stay. */
  least?: number
  children: (line: Line, change: (changes: Partial<Line>) => void) => ReactNode
}) {
  const { t } = useLanguage()
  return (
    <fieldset className="grid min-w-0 gap-3">
      <legend className={hideTitle ? 'k-sr' : 'k-label pb-1'}>{title}</legend>
      {lines.map((line, place) => (
        // nothing but its place tells a line from the next
        <div key={place} className="flex items-end gap-2">
          <div className="min-w-0 flex-1">
            {children(line, (changes) => onChange(lines.with(place, { ...line, ...changes })))}
          </div>
          {lines.length > least && (
            <IconButton
              icon={Trash2}
              label={t('haccp.removeLine')}
              onClick={() => onChange(lines.filter((_, other) => other !== place))}
            />
          )}
        </div>
      ))}
      <div>
        <Button icon={Plus} onClick={() => onChange([...lines, newLine])}>
          {addLabel}
        </Button>
      </div>
    </fieldset>
  )
}
